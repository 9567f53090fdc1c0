#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "platform/headless/LaunchOptions.h"

namespace Platform {

/// What the platform has to know of a game to run it.
struct Program {
  std::string Title;
  /// Also names the folder of the player's data.
  std::string Identifier;
  /// Called once the engine stands, before the first frame, with the scene that was asked for or an empty text. What it
  /// throws ends the program.
  std::function<void(const std::string& scene)> Start;
  /// The scene that takes the game's place in a window when another copy uses the same saves. Without one, the program
  /// ends at once.
  std::string AlreadyOpenScene = {};
  /// What is wrong with the screen as it stands, a sentence each: the input script's command `audit`.
  std::function<std::vector<std::string>()> AuditScreen = nullptr;
};

/// Runs a program as its command line asks, in a window or headless, and returns its exit code.
/// Whatever keeps it from starting is one line on the console.
int Launch(const Program& program, std::span<const std::string> arguments);

}  // namespace Platform
