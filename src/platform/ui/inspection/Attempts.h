#pragma once

#include <functional>
#include <optional>
#include <string>

namespace Platform {

/// Why something cannot be done yet, as a clause such as "'Buy' is covered by Dialog/Scrim"; `nullopt` for success.
using Obstacle = std::optional<std::string>;
/// Something that a player tries before each frame, until it succeeds.
using Attempt = std::function<Obstacle()>;

/// Driving the interface by the names of its objects, for input scripts and tests. `ScreenState::Find` says what a
/// name means; where several objects have it, the first that is not covered is taken.
namespace Attempts {

/// After so many frames, whoever waits for an attempt gives up.
inline constexpr int MostFrames = 1200;
/// The finger is down in one frame and up in the next.
inline constexpr int FramesOfAPress = 2;

/// The object is shown, its middle is not covered, and no blocker is up.
Attempt See(std::string name);
/// As `See`, and a label on or below it shows a text that contains `text`.
Attempt Read(std::string name, std::string text);
/// No object of that name is shown, covered or not.
Attempt SeeNo(std::string name);
/// Scrolls the object into view, waits until it is seen and has come to rest, and taps its middle with finger 0.
Attempt Press(std::string name);

}  // namespace Attempts
}  // namespace Platform
