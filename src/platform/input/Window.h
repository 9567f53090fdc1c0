#pragma once

#include <string>

namespace Platform::Window {

/// Opens the game's window, which lasts as long as the engine. From then on frames are shown in it, its size is the
/// screen's, its mouse, fingers and keys are the input, and closing it asks the application to quit.
/// Throws an Error of one plain sentence when there is no display or no fit graphics driver.
/// It fits the desktop, unless it is told to take the size that the screen has now.
void Open(const std::string& title, bool keepsScreenSize = false);

}  // namespace Platform::Window
