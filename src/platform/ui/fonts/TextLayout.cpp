/*
 * Breaks shaped text into lines, measures them and places the glyphs. LineBreaker works in ems on
 * one paragraph at a time, and its lines go to a visitor. MeasuresOf only counts and sums them;
 * LayOut measures first, because alignment needs the total height, then walks the same lines again
 * to set the pens. FittingFontSize measures repeatedly at different sizes, with no need to shape
 * the text again.
 */
#include "platform/ui/fonts/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "platform/base/FunctionRef.h"

namespace Platform {
namespace {

constexpr float Slack = 0.01f;  // A text always fits a box that was made to its own measure.

/// The glyphs `First` up to, but without, `End`, and their width in ems.
struct Line {
  int First = 0;
  int End = 0;
  float Width = 0;
  bool ReadsFromRight = false;
};

class LineBreaker {
 public:
  LineBreaker(const ShapedText& text, const ShapedText::Paragraph& paragraph, float room)
      : _text(text), _paragraph(paragraph), _count(paragraph.End - paragraph.First), _room(room) {}

  /// Returns whether a word had to be cut.
  bool ForEachLine(FunctionRef<void(const Line&)> visit) {
    int start = 0;
    // Runs at least once, so an empty paragraph still yields a line and takes up height.
    do {
      const int next = StartOfLineAfter(start);
      // Spaces at a break count for neither line's width. The last line of a paragraph keeps its
      // own.
      int end = next;
      while (next < _count && end > start && At(end - 1).IsSpace) --end;
      visit(LineOf(start, end));
      start = next;
    } while (start < _count);
    return _cutAWord;
  }

 private:
  const ShapedText::Glyph& At(int step) const { return _text.Glyphs[_paragraph.First + step]; }

  // Finds where the next line begins. With room for 5 and glyphs 1 wide, "abc defg" overflows at
  // the e; the last chance was the d, so the line ends before it. Without such a chance the word
  // is cut at the glyph that overflows.
  int StartOfLineAfter(int start) {
    float width = 0;
    int lastChance = start;
    for (int step = start; step < _count; ++step) {
      const ShapedText::Glyph& glyph = At(step);
      if (glyph.MayStartLine) lastChance = step;
      width += glyph.Advance;
      // Spaces may overhang, and marks without an advance stay with their letter. The first glyph
      // is accepted however wide it is, or the line would never advance.
      if (width <= _room || glyph.IsSpace || glyph.Advance == 0 || step == start) continue;
      if (lastChance > start) return lastChance;
      _cutAWord = true;
      return step;
    }
    return _count;
  }

  Line LineOf(int start, int end) const {
    Line line{_paragraph.First + start, _paragraph.First + end, 0, _paragraph.ReadsFromRight};
    for (int step = start; step < end; ++step) line.Width += At(step).Advance;
    return line;
  }

  const ShapedText& _text;
  const ShapedText::Paragraph& _paragraph;
  int _count;
  float _room;
  bool _cutAWord = false;
};

/// Returns whether a word had to be cut.
bool ForEachLine(const ShapedText& text, const TextBox& box, FunctionRef<void(const Line&)> visit) {
  // Widths are in ems, so the box is divided by the font size. Endless room leaves only the breaks
  // between paragraphs.
  const float room = box.Wraps ? (box.Size.x + Slack) / box.FontSize : TextBox::Endless;
  bool cutsAWord = false;
  for (const ShapedText::Paragraph& paragraph : text.Paragraphs)
    cutsAWord |= LineBreaker(text, paragraph, room).ForEachLine(visit);
  return cutsAWord;
}

// An endless box has nothing to share out; infinity times a share of 0 would give NaN.
float SpareRoom(float room, float used) { return std::isinf(room) ? 0 : room - used; }

std::optional<float> LargestFit(const ShapedText& text, TextBox box, float smallest, float largest) {
  const auto fitsAt = [&](float size) {
    box.FontSize = size;
    return TextLayout::MeasuresOf(text, box).Fits(box.Size);
  };
  if (fitsAt(largest)) return largest;
  if (!fitsAt(smallest)) return std::nullopt;
  // Halves the range while `smallest` fits and `largest` does not, until no whole size lies
  // between. From 10 to 20, with 13 as the last to fit, it tries 15, 12, 13 and 14.
  while (std::ceil(largest) - std::floor(smallest) > 1) {
    const float middle = std::floor((std::floor(smallest) + std::ceil(largest)) / 2);
    (fitsAt(middle) ? smallest : largest) = middle;
  }
  return smallest;
}

}  // namespace

TextLayout TextLayout::Of(const ShapedText& text, const TextBox& box) {
  TextLayout layout;
  layout.LayOut(text, box);
  return layout;
}

TextLayout TextLayout::MeasuresOf(const ShapedText& text, const TextBox& box) {
  TextLayout layout{.FontSize = box.FontSize};
  // LineCount stays 0 here, which LayOut takes as its sign to stop. It also keeps a size of 0 out
  // of the division by it.
  if (text.Paragraphs.empty() || box.FontSize <= 0) return layout;

  layout.BreaksAWord = ForEachLine(text, box, [&](const Line& line) {
    ++layout.LineCount;
    layout.Size.x = std::max(layout.Size.x, line.Width * box.FontSize);
  });
  const Typeface& face = text.Faces.front();
  const float lineHeight = box.LineHeight * box.FontSize;
  // With a line of 24 and capitals of 14 this gives 19, which leaves 5 above the capitals and 5
  // below the baseline. The first face decides for the whole text.
  layout.LineAscent = (lineHeight + face.File->CapitalHeight() * face.Scale * box.FontSize) / 2;
  layout.Size.y = lineHeight * layout.LineCount;
  return layout;
}

void TextLayout::LayOut(const ShapedText& text, const TextBox& box) {
  TextLayout measures = MeasuresOf(text, box);
  // Carries the old buffer through the assignment below, so its capacity is used again.
  measures.Glyphs.swap(Glyphs);
  *this = std::move(measures);
  Glyphs.clear();
  if (LineCount == 0) return;

  Glyphs.reserve(text.Glyphs.size());
  const Vector2 share = SpareRoomBefore(box.Align);
  // y points up from the top of the box, so baselines are negative and sink with each line.
  float baseline = -SpareRoom(box.Size.y, Size.y) * share.y - LineAscent;
  ForEachLine(text, box, [&](const Line& line) {
    // Text that wraps and is aligned left begins where its script does.
    const bool startsAtRight = line.ReadsFromRight && box.Wraps && share.x == 0;
    float pen = SpareRoom(box.Size.x, line.Width * box.FontSize) * (startsAtRight ? 1 : share.x);
    const auto firstOfLine = std::ssize(Glyphs);
    for (int i = line.First; i < line.End; ++i) Glyphs.push_back({i});
    const auto glyphs = std::span(Glyphs).subspan(firstOfLine);
    // Only now, within a finished line, do glyphs go from reading order to drawn order. Where no
    // right-to-left letters occur, DrawnPlace is 0 throughout and the index decides.
    std::ranges::sort(glyphs, {},
                      [&](const Glyph& glyph) { return std::pair(text.Glyphs[glyph.Index].DrawnPlace, glyph.Index); });
    for (Glyph& glyph : glyphs) {
      glyph.Pen = {pen, baseline};
      pen += text.Glyphs[glyph.Index].Advance * box.FontSize;
    }
    baseline -= box.LineHeight * box.FontSize;
  });
}

bool TextLayout::Fits(Vector2 boxSize) const {
  // One line may use the air above and below its letters.
  const float height = LineCount == 1 ? FontSize : Size.y;
  return !BreaksAWord && Size.x <= boxSize.x + Slack && height <= boxSize.y + Slack;
}

float FittingFontSize(const ShapedText& text, TextBox box, float smallest, float largest) {
  smallest = std::min(smallest, largest);
  TextBox unwrapped = box;
  unwrapped.Wraps = false;
  // For a largest size of 24 this gives 20, so sizes 20 to 24 are tried on unwrapped lines.
  // Rounding up can pass a tiny `largest`, hence the min below.
  const float smallestUnwrapped = std::max(smallest, std::ceil(largest * 0.8f));
  if (const auto size = LargestFit(text, unwrapped, std::min(smallestUnwrapped, largest), largest)) return *size;
  if (const auto size = LargestFit(text, box, smallest, largest)) return *size;

  // Sooner than cut a word in two, it goes below its smallest size, down to half of it.
  box.FontSize = smallest;
  // If no word is cut, the text is merely too tall, and shrinking stops here.
  if (!TextLayout::MeasuresOf(text, box).BreaksAWord) return smallest;
  // From here on height no longer counts, only whether the words stay whole. If even half the size
  // cuts one, the smallest size stands.
  box.Size.y = TextBox::Endless;
  return LargestFit(text, box, std::ceil(smallest / 2), smallest).value_or(smallest);
}

}  // namespace Platform
