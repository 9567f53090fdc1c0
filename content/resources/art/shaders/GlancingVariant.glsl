#define GLANCING
