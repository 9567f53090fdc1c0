/*
 * Keeps the screen's size, density and safe area in one module that all these functions share, and
 * passes captures on to the graphics module.
 */
#include "platform/rendering/Screen.h"

#include "platform/rendering/Graphics.h"
#include "platform/rendering/Pixels.h"

namespace Platform::Screen {
namespace {

struct Facts : Module {
  int Width = 540, Height = 960;
  float Density = 0;
  std::optional<Rect> SafeArea;
};

}  // namespace

int Width() { return ModuleOf<Facts>().Width; }
int Height() { return ModuleOf<Facts>().Height; }
Vector2 Size() { return Vector2(Width(), Height()); }

void SetSize(int width, int height) {
  // Neither side can become 0, so dividing by one is possible: 0 is stored as 1, and 20000 as
  // 16384.
  ModuleOf<Facts>().Width = glm::clamp(width, 1, Pixels::MaxSide);
  ModuleOf<Facts>().Height = glm::clamp(height, 1, Pixels::MaxSide);
}

float Density() { return ModuleOf<Facts>().Density; }
void SetDensity(float density) { ModuleOf<Facts>().Density = density; }

// Without a set area this follows each change of size; one that was set stays as it is.
Rect SafeArea() { return ModuleOf<Facts>().SafeArea.value_or(Rect::FromMinMax({}, Size())); }
void SetSafeArea(Rect area) { ModuleOf<Facts>().SafeArea = area; }

Pixels Capture(int scale) { return ModuleOf<Graphics>().Capture(scale); }
void SaveCapture(std::string path, int scale) { ModuleOf<Graphics>().SaveCapture(std::move(path), scale); }

}  // namespace Platform::Screen
