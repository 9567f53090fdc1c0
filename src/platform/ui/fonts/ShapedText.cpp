#include "platform/ui/fonts/ShapedText.h"

#include <algorithm>

namespace Platform {
namespace {

constexpr float DigitWidth = 0.66f;
constexpr float DigitGroupGap = 0.2f;

bool Within(char32_t character, char32_t first, char32_t last) { return character >= first && character <= last; }
bool IsDigit(char32_t character) { return Within(character, '0', '9'); }
bool IsSpace(char32_t character) { return character == ' ' || character == 0x3000 || character == 0x200B; }

bool IsArabicPresentationForm(char32_t character) {
  return Within(character, 0xFB50, 0xFDFF) || Within(character, 0xFE70, 0xFEFC);
}

/// Chinese and Japanese are written without spaces, and a line may end after nearly any character.
bool IsIdeographic(char32_t character) {
  return Within(character, 0x2E80, 0x9FFF) || Within(character, 0xF900, 0xFAFF) || Within(character, 0xFF00, 0xFFEF);
}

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
  return face == faces.end() ? 0 : static_cast<int>(face - faces.begin());
}

/// Shapes characters that all come from one face.
void AddRun(ShapedText& text, int faceIndex, int first, int end) {
  const Typeface& face = text.Faces[faceIndex];
  const std::u32string& characters = text.Source.Characters;
  for (const FontGlyph& glyph : face.File->Shape({&characters[first], static_cast<size_t>(end - first)})) {
    const int character = first + glyph.Character;
    const float spacing = glyph.Advance > 0 ? face.LetterSpacing : 0;
    text.Glyphs.push_back({glyph.Id, faceIndex, character, glyph.Advance * face.Scale + spacing,
                           glyph.Offset * face.Scale, IsSpace(characters[character])});
  }
}

void MarkLineStarts(ShapedText& text, const ShapedText::Paragraph& paragraph) {
  for (int i = paragraph.First + 1; i < paragraph.End; ++i) {
    ShapedText::Glyph& before = text.Glyphs[paragraph.ReadsFromRight ? i : i - 1];
    ShapedText::Glyph& after = text.Glyphs[paragraph.ReadsFromRight ? i - 1 : i];
    after.MayStartLine =
        before.Character != after.Character &&
        MayBreakBetween(text.Source.Characters[before.Character], text.Source.Characters[after.Character]);
  }
}

void AddParagraph(ShapedText& text, int first, int end) {
  const std::u32string& characters = text.Source.Characters;
  ShapedText::Paragraph paragraph{.First = static_cast<int>(text.Glyphs.size())};
  for (int runStart = first; runStart < end;) {
    const int face = FaceFor(characters[runStart], text.Faces);
    int runEnd = runStart + 1;
    while (runEnd < end && FaceFor(characters[runEnd], text.Faces) == face) ++runEnd;
    AddRun(text, face, runStart, runEnd);
    runStart = runEnd;
  }
  paragraph.End = static_cast<int>(text.Glyphs.size());
  paragraph.ReadsFromRight =
      std::any_of(characters.begin() + first, characters.begin() + end, IsArabicPresentationForm);
  MarkLineStarts(text, paragraph);
  text.Paragraphs.push_back(paragraph);
}

void StyleDigits(ShapedText& text, DigitStyle style) {
  const std::u32string& characters = text.Source.Characters;
  int digitsToTheRight = 0;
  for (auto glyph = text.Glyphs.rbegin(); glyph != text.Glyphs.rend(); ++glyph) {
    if (!IsDigit(characters[glyph->Character])) continue;
    digitsToTheRight = IsDigit(characters[glyph->Character + 1]) ? digitsToTheRight + 1 : 0;
    if (style.EqualWidths) {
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
  for (size_t first = 0; first <= characters.size();) {
    const size_t end = std::min(characters.find('\n', first), characters.size());
    AddParagraph(*this, static_cast<int>(first), static_cast<int>(end));
    first = end + 1;
  }
  StyleDigits(*this, digits);
}

}  // namespace Platform
