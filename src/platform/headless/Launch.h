#pragma once

#include <functional>
#include <span>
#include <string>

#include "platform/headless/LaunchOptions.h"

namespace Platform {

/// What the platform has to know of a game to run it.
struct Program {
  std::string Title;
  /// Also names the folder of the player's data.
  std::string Identifier;
  /// Called once the engine stands, before the first frame. What it throws ends the program.
  std::function<void(const LaunchOptions&)> Start;
};

/// Runs a program as its command line asks, in a window or headless, and returns its exit code.
/// Whatever keeps it from starting is one line on the console.
int Launch(const Program& program, std::span<const std::string> arguments);

}  // namespace Platform
