#pragma once

#include <string>
#include <string_view>
#include <vector>

// Texts are stored and passed on as they are written and spoken. Only who draws one brings it into display order.
namespace Platform {

/// Begins a text that has right-to-left letters with an invisible mark, so that it reads from the right as a whole,
/// also on the device, when a name in Latin letters comes first or longer ones are put into it.
std::string MarkRightToLeft(std::string_view text);

bool HasRightToLeftLetters(std::u32string_view text);
/// For a text with the mark, or with more right-to-left letters than others.
bool ReadsFromRight(std::u32string_view text);

struct DrawnCharacter {
  char32_t Character = 0;
  int Place = 0;  ///< In the line as it is written.
  bool ReadsFromRight = false;
};

/// The characters of one line as they stand from left to right. Arabic letters take their joined forms, and vowel marks
/// follow their letter.
std::vector<DrawnCharacter> InDisplayOrder(std::u32string_view line, bool readsFromRight);

}  // namespace Platform
