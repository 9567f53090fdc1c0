#pragma once

#include <string>
#include <string_view>

#include "core/files/FileUtility.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Utilities {

namespace MenuItemUtility {

/// "Tools/Bundles/Pack" becomes "Tools->Bundles->Pack".
inline std::string ConvertToMenuPathWithArrows(std::string_view path) {
  return Replace(FileUtility::ConvertToPathWithBackSlashes(path), "\\", "->");
}

}  // namespace MenuItemUtility

/// The progress bar of authoring tools. The running game has none.
namespace ProgressBarUtility {

constexpr bool IsAvailable() { return false; }
constexpr bool HasProgressBar() { return false; }
inline void DisplayProgressBar(std::string_view /*title*/, std::string_view /*info*/, float /*progress*/) {}
inline void DisplayCancelableProgressBar(std::string_view /*title*/, std::string_view /*info*/, float /*progress*/) {}
inline void ClearProgressBar() {}
inline void ClearProgressBarAfterDelay(float /*delayInSeconds*/) {}

}  // namespace ProgressBarUtility

namespace ThreadUtility {

/// Does nothing: a frame is never held up on purpose.
inline void BlockMainThread(float /*delayTime*/) {}

}  // namespace ThreadUtility
}  // namespace Tevo::Components::Utilities
