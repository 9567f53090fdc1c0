#pragma once

#include <string>
#include <string_view>

namespace Platform {

/// Prepares a right-to-left text for a label, which draws from left to right: Arabic letters take their joined forms
/// and each line comes in display order. Vowel marks stay behind their letter; numbers, Latin words and placeholders
/// such as `{0:0.##}` stay readable; `<tag>` and `</tag>` stay around their text.
/// A line without right-to-left letters comes back unchanged.
std::string ShapeRightToLeft(std::string_view text);

}  // namespace Platform
