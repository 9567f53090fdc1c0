#define LIVELY
