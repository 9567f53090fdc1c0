#define TEXTURED
