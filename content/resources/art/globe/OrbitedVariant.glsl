#define ORBITED
