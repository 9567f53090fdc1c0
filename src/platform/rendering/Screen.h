#pragma once

#include <string>

#include "platform/maths/Rect.h"
#include "platform/rendering/fwd.h"

/// What the game is drawn on: a window, or a surface that nobody sees. Pixels count from the bottom left.
namespace Platform::Screen {

int Width();
int Height();
Vector2 Size();
/// 540 by 960 until a window or a test says otherwise.
void SetSize(int width, int height);

/// Dots per inch; 0 when unknown.
float Density();
void SetDensity(float density);

/// The part that nothing covers: the whole screen unless one was set.
Rect SafeArea();
void SetSafeArea(Rect area);

/// Draws the scene as it stands, `scale` times as wide and high as the screen. This works in runs without pixels too.
Pixels Capture(int scale = 1);
/// Stores a PNG file of the current frame once it is complete. A failure is written to the console.
void SaveCapture(std::string path, int scale = 1);

}  // namespace Platform::Screen
