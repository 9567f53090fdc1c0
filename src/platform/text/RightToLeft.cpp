/*
 * Judges the reading direction of texts and uses FriBidi to bring a line into display order.
 * InDisplayOrder keeps parallel arrays, one entry per character as written; each FriBidi step
 * needs the results of those before it, so their order is fixed. At the end `order` tells which
 * written place stands at each drawn position.
 */
#include "platform/text/RightToLeft.h"

#include <fribidi.h>

#include <algorithm>
#include <numeric>

#include "platform/text/Unicode.h"

namespace Platform {
namespace {

constexpr char32_t FirstRightToLeftLetter = 0x590;
constexpr char32_t RightToLeftMark = 0x200F;

bool IsRightToLeft(char32_t character) {
  return character >= FirstRightToLeftLetter && FRIBIDI_IS_RTL(fribidi_get_bidi_type(character));
}

}  // namespace

std::string MarkRightToLeft(std::string_view text) {
  std::string marked;
  if (HasRightToLeftLetters(ToUtf32(text))) AppendCodePoint(marked, RightToLeftMark);
  return marked.append(text);
}

bool HasRightToLeftLetters(std::u32string_view text) { return std::ranges::any_of(text, IsRightToLeft); }

bool ReadsFromRight(std::u32string_view text) {
  // The mark decides alone, wherever it stands.
  if (text.find(RightToLeftMark) != text.npos) return true;
  const auto isLetter = [](char32_t character) { return FRIBIDI_IS_LETTER(fribidi_get_bidi_type(character)); };
  // Three right-to-left letters of five give 6 > 5, so true. A tie, or a text without letters,
  // gives false.
  return 2 * std::ranges::count_if(text, IsRightToLeft) > std::ranges::count_if(text, isLetter);
}

std::vector<DrawnCharacter> InDisplayOrder(std::u32string_view line, bool readsFromRight) {
  const auto count = static_cast<FriBidiStrIndex>(line.size());
  std::vector<FriBidiChar> characters(line.begin(), line.end());
  std::vector<FriBidiCharType> types(count);
  std::vector<FriBidiBracketType> brackets(count);
  std::vector<FriBidiLevel> levels(count);
  std::vector<FriBidiArabicProp> joins(count);
  std::vector<FriBidiStrIndex> order(count);
  // FriBidi rearranges this list, so it must start as the written order, which also remains if the
  // levels cannot be computed.
  std::iota(order.begin(), order.end(), 0);
  FriBidiParType direction = readsFromRight ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
  constexpr FriBidiFlags Flags = FRIBIDI_FLAGS_DEFAULT | FRIBIDI_FLAGS_ARABIC;

  fribidi_get_bidi_types(characters.data(), count, types.data());
  fribidi_get_bracket_types(characters.data(), count, types.data(), brackets.data());
  if (fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data())) {
    fribidi_get_joining_types(characters.data(), count, joins.data());
    fribidi_join_arabic(types.data(), count, levels.data(), joins.data());
    // Replaces characters in place with joined or mirrored forms, so a drawn character can differ
    // from the one at its Place in the line.
    fribidi_shape(Flags, levels.data(), count, joins.data(), characters.data());
    // It gives 0 when memory runs out; the text then shows in the order of writing.
    [[maybe_unused]] const FriBidiLevel highest =
        fribidi_reorder_line(Flags, types.data(), count, 0, direction, levels.data(), nullptr, order.data());
  }

  // Can end up shorter than the line, since fillers and marks are left out; Place still leads back
  // to the written character.
  std::vector<DrawnCharacter> drawn;
  for (const FriBidiStrIndex place : order) {
    // The second letter of a ligature leaves a filler behind.
    if (characters[place] != FRIBIDI_CHAR_FILL && characters[place] != RightToLeftMark)
      drawn.push_back({characters[place], place, FRIBIDI_LEVEL_IS_RTL(levels[place]) != 0});
  }
  return drawn;
}

}  // namespace Platform
