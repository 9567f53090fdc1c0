/*
 * Turns characters into positioned glyphs, paragraph by paragraph. Shape cuts the source at its
 * line breaks, and AddParagraph sends each piece to AddGlyphs, directly or, if it holds
 * right-to-left letters, by way of AddReorderedGlyphs. It then marks where lines may start. Digits
 * are styled last, over the finished glyphs. Glyphs end up in reading order and point back to
 * their characters, which the break rules and the digit rules both rely on.
 */
#include "platform/ui/fonts/ShapedText.h"

#include <algorithm>

#include "platform/text/RightToLeft.h"

namespace Platform {
namespace {

constexpr float DigitWidth = 0.66f;
constexpr float DigitGroupGap = 0.2f;

bool Within(char32_t character, char32_t first, char32_t last) { return character >= first && character <= last; }
bool IsDigit(char32_t character) { return Within(character, '0', '9'); }
bool IsSpace(char32_t character) { return character == ' ' || character == 0x3000 || character == 0x200B; }

/// Chinese and Japanese are written without spaces, and a line may end after nearly any character.
bool IsIdeographic(char32_t character) {
  return Within(character, 0x2E80, 0x9FFF) || Within(character, 0xF900, 0xFAFF) || Within(character, 0xFF00, 0xFFEF);
}

// The order of the tests matters. No line starts with a space, so spaces hang on the line before;
// after a space a break is always allowed. A hyphen allows one unless a digit follows, which keeps
// "-5" whole.
bool MayBreakBetween(char32_t before, char32_t after) {
  constexpr std::u32string_view NeverFirst = U"、。，．！？：；）」』】》ー々ゃゅょっャュョッ.,!?:;)";
  constexpr std::u32string_view NeverLast = U"（「『【《(";
  if (IsSpace(after)) return false;
  if (IsSpace(before)) return true;
  if (before == '-') return !IsDigit(after);
  return (IsIdeographic(before) || IsIdeographic(after)) && NeverFirst.find(after) == NeverFirst.npos &&
         NeverLast.find(before) == NeverLast.npos;
}

int FaceFor(char32_t character, const std::vector<Typeface>& faces) {
  const auto face =
      std::find_if(faces.begin(), faces.end(), [&](const Typeface& each) { return each.File->Has(character); });
  // A character that no face has goes to the first one, so the list must not be empty; Shape sees
  // to that.
  return face == faces.end() ? 0 : static_cast<int>(face - faces.begin());
}

/// Shapes characters as they are drawn, each run of one face in one go. `first` is where their line begins.
void AddGlyphs(ShapedText& text, std::u32string_view drawn, int first) {
  for (size_t runStart = 0; runStart < drawn.size();) {
    const int faceIndex = FaceFor(drawn[runStart], text.Faces);
    size_t runEnd = runStart + 1;
    while (runEnd < drawn.size() && FaceFor(drawn[runEnd], text.Faces) == faceIndex) ++runEnd;
    const Typeface& face = text.Faces[faceIndex];
    // The span is used up before the next run is shaped, since that call overwrites it. Glyphs
    // count characters from the start of their run: with a run at 5 in a line at 10, the run's
    // character 2 becomes 17.
    for (const FontGlyph& glyph : face.File->Shape({&drawn[runStart], runEnd - runStart})) {
      const int character = static_cast<int>(runStart) + glyph.Character;
      // Glyphs without an advance, such as combining marks, get no spacing, which would push the
      // next letter further off. The spacing is added unscaled.
      const float spacing = glyph.Advance > 0 ? face.LetterSpacing : 0;
      text.Glyphs.push_back({glyph.Id, faceIndex, first + character, glyph.Advance * face.Scale + spacing,
                             glyph.Offset * face.Scale, IsSpace(drawn[character])});
    }
    runStart = runEnd;
  }
}

/// Shapes a line with right-to-left letters as it is drawn, and puts its glyphs back into the order of reading.
void AddReorderedGlyphs(ShapedText& text, std::u32string_view line, int first, bool readsFromRight) {
  const std::vector<DrawnCharacter> characters = InDisplayOrder(line, readsFromRight);
  std::u32string drawn;
  for (const DrawnCharacter& character : characters) drawn += character.Character;
  const auto firstGlyph = std::ssize(text.Glyphs);
  // Passing 0 makes Character an index into the drawn order for now, which the loop below uses to
  // look up the true place.
  AddGlyphs(text, drawn, 0);
  // Taken only after the glyphs were added, as growing the vector would leave a span dangling.
  const auto glyphs = std::span(text.Glyphs).subspan(firstGlyph);
  for (int index = 0; index < std::ssize(glyphs); ++index) {
    ShapedText::Glyph& glyph = glyphs[index];
    const DrawnCharacter& character = characters[glyph.Character];
    glyph.Character = first + character.Place;
    glyph.ReadsFromRight = character.ReadsFromRight;
    glyph.DrawnPlace = index;
  }
  // Line breaking needs reading order; DrawnPlace keeps the way back. A stable sort leaves several
  // glyphs of one character in their drawn order.
  std::ranges::stable_sort(glyphs, {}, &ShapedText::Glyph::Character);
}

void AddParagraph(ShapedText& text, int first, int end, bool readsFromRight) {
  const std::u32string& characters = text.Source.Characters;
  const std::u32string_view line = std::u32string_view(characters).substr(first, end - first);
  const bool isReordered = HasRightToLeftLetters(line);
  ShapedText::Paragraph paragraph{.First = static_cast<int>(text.Glyphs.size()),
                                  .ReadsFromRight = isReordered && readsFromRight};
  isReordered ? AddReorderedGlyphs(text, line, first, readsFromRight) : AddGlyphs(text, line, first);
  paragraph.End = static_cast<int>(text.Glyphs.size());
  for (int i = paragraph.First + 1; i < paragraph.End; ++i) {
    const int before = text.Glyphs[i - 1].Character, after = text.Glyphs[i].Character;
    // Glyphs that share a character are not parted. The first glyph of a paragraph is skipped,
    // since it starts a line anyway.
    text.Glyphs[i].MayStartLine = before != after && MayBreakBetween(characters[before], characters[after]);
  }
  text.Paragraphs.push_back(paragraph);
}

// Walks backwards to count the digits that follow each one. In "1234567" the 4 has three to its
// right and the 1 has six, so gaps open after both: 1 234 567.
void StyleDigits(ShapedText& text, DigitStyle style) {
  const std::u32string& characters = text.Source.Characters;
  int digitsToTheRight = 0;
  for (auto glyph = text.Glyphs.rbegin(); glyph != text.Glyphs.rend(); ++glyph) {
    if (!IsDigit(characters[glyph->Character])) continue;
    // For the last character this reads the terminating null of the string, which is no digit.
    digitsToTheRight = IsDigit(characters[glyph->Character + 1]) ? digitsToTheRight + 1 : 0;
    if (style.EqualWidths) {
      // Centres the digit in its new width: an advance of 0.5 moves it right by 0.08. This must
      // come before the group gap, which would otherwise be overwritten.
      glyph->Offset.x += (DigitWidth - glyph->Advance) / 2;
      glyph->Advance = DigitWidth;
    }
    if (style.Grouped && digitsToTheRight > 0 && digitsToTheRight % 3 == 0) glyph->Advance += DigitGroupGap;
  }
}

}  // namespace

ShapedText ShapedText::Of(RichText source, std::vector<Typeface> faces, DigitStyle digits) {
  ShapedText text{std::move(source), std::move(faces)};
  text.Shape(digits);
  return text;
}

void ShapedText::Shape(DigitStyle digits) {
  Glyphs.clear();
  Paragraphs.clear();
  const std::u32string& characters = Source.Characters;
  if (Faces.empty() || characters.empty()) return;
  // The direction is settled once for the whole text, so a paragraph does not choose its own.
  const bool readsFromRight = HasRightToLeftLetters(characters) && ReadsFromRight(characters);
  // The comparison includes the end, so that a text ending in '\n' gets a last, empty paragraph.
  for (size_t first = 0; first <= characters.size();) {
    const size_t end = std::min(characters.find('\n', first), characters.size());
    AddParagraph(*this, static_cast<int>(first), static_cast<int>(end), readsFromRight);
    first = end + 1;
  }
  StyleDigits(*this, digits);
}

}  // namespace Platform
