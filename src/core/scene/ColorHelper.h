/*
 * Converts colors from and to HTML-style text through ParseColor and ToHexRgba.
 */
#pragma once

#include "platform/fwd.h"
#include "platform/maths/Color.h"

namespace Tevo::Common::ColorHelper {

// A text that ParseColor gives no color for yields fallbackColor instead of an error.
inline Color ParseHTMLColor(std::string_view htmlColor, Color fallbackColor = Colors::White) {
  return ParseColor(htmlColor).value_or(fallbackColor);
}

/// "RRGGBBAA", without a hash sign.
inline std::string ConvertToHTMLColor(Color color) { return ToHexRgba(color); }

}  // namespace Tevo::Common::ColorHelper
