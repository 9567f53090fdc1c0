#pragma once

#include <string>
#include <vector>

namespace Tevo::Components::UI {

/// What is wrong with the screen as it stands, a line for each finding, which begins with the object's path.
///
/// Texts must be translated and filled in, fit their rectangles, be large enough, and lie whole on the screen.
/// Buttons must lie where a finger reaches them, and have a touch area of 144 units. What lies under a popup's scrim
/// is not expected to be reached, nor what has been scrolled out of its list.
std::vector<std::string> AuditScreen();

}  // namespace Tevo::Components::UI
