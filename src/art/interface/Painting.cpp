/*
 * Paints contours by measuring how far each nearby pixel's centre lies from them. Paint brings the
 * contour from canvas units to pixels, builds a distance field for the window it can touch, turns
 * distance into coverage, and blends the brush's colour over what is there. The painting keeps
 * floating-point colours multiplied by their alpha, top row first, until ToPixels turns the rows
 * over.
 */
#include "art/interface/Painting.h"

#include "platform/device/Memory.h"
#include "platform/maths/Scalar.h"

namespace Tevo::Art {
namespace {

/// The pixels from `Left` and `Top` up to, but without, `Right` and `Bottom`.
struct Window {
  int Left, Top, Right, Bottom;

  // Rounds outward, then clamps to the limit. A contour wholly outside gives an empty window, and
  // the loops over it do nothing.
  static Window Around(Vector2 low, Vector2 high, float margin, const Window& limit) {
    return {Clamp(FloorToInt(low.x - margin), limit.Left, limit.Right),
            Clamp(FloorToInt(low.y - margin), limit.Top, limit.Bottom),
            Clamp(CeilToInt(high.x + margin), limit.Left, limit.Right),
            Clamp(CeilToInt(high.y + margin), limit.Top, limit.Bottom)};
  }
  int IndexOf(int x, int y) const { return (y - Top) * (Right - Left) + x - Left; }
};

/// How far each pixel of a window lies from a contour, negative inside a filled one. Exact up to `reach`.
class DistanceField {
 public:
  // The squares start at the reach squared, so pixels farther off read as exactly the reach.
  DistanceField(const Contour& contour, bool isFilled, float reach, const Window& window)
      : _window(window), _squares(window.IndexOf(window.Left, window.Bottom), reach * reach), _turns(_squares.size()) {
    for (const std::vector<Vector2>& chain : contour.Chains) {
      // A fill also joins the last point to the first. A line does not, but a chain of one point
      // still gets one line, to itself, and shows as a dot.
      const size_t lines = isFilled || chain.size() == 1 ? chain.size() : chain.size() - 1;
      for (size_t i = 0; i < lines; ++i) {
        const Vector2 from = chain[i], to = chain[(i + 1) % chain.size()];
        MeasureTo(from, to, reach);
        if (isFilled) NoteCrossings(from, to);
      }
    }
    for (int y = window.Top; y < window.Bottom; ++y) {
      for (int x = window.Left + 1; x < window.Right; ++x)
        _turns[window.IndexOf(x, y)] += _turns[window.IndexOf(x - 1, y)];
    }
  }

  float At(int x, int y) const {
    const int index = _window.IndexOf(x, y);
    return _turns[index] != 0 ? -std::sqrt(_squares[index]) : std::sqrt(_squares[index]);
  }

 private:
  void MeasureTo(Vector2 from, Vector2 to, float reach) {
    const Window near = Window::Around(glm::min(from, to), glm::max(from, to), reach, _window);
    const float alongX = to.x - from.x, alongY = to.y - from.y;
    // The lower bound avoids a division by zero for a line without length.
    const float perLength = 1 / std::max(alongX * alongX + alongY * alongY, 1e-12f);
    for (int y = near.Top; y < near.Bottom; ++y) {
      float* square = _squares.data() + _window.IndexOf(near.Left, y);
      for (int x = near.Left; x < near.Right; ++x, ++square) {
        const float dx = x + 0.5f - from.x, dy = y + 0.5f - from.y;
        // Clamping to the line's ends measures from the end point beyond them, which makes the
        // ends round.
        const float t = Clamp01((dx * alongX + dy * alongY) * perLength);
        const float offX = dx - t * alongX, offY = dy - t * alongY;
        *square = std::min(*square, offX * offX + offY * offY);
      }
    }
  }

  /// Marks where the line crosses each row; summed along the row, the marks count the contour's turns round each pixel.
  void NoteCrossings(Vector2 from, Vector2 to) {
    // Takes the rows whose centres lie from the upper end up to, but without, the lower. A corner
    // shared by two lines is thus counted once, and a level line crosses no row.
    const int firstRow = std::max(_window.Top, CeilToInt(std::min(from.y, to.y) - 0.5f));
    const int endRow = std::min(_window.Bottom, CeilToInt(std::max(from.y, to.y) - 0.5f));
    for (int y = firstRow; y < endRow; ++y) {
      const float crossing = Lerp(from.x, to.x, InverseLerp(from.y, to.y, y + 0.5f));
      // In a shape from x 3 to 7, the marks fall on columns 3 and 7 and cancel out, so columns 3
      // to 6 are inside. A crossing left of the window is marked in its first column, as it still
      // counts for the whole row.
      const int x = std::max(_window.Left, CeilToInt(crossing - 0.5f));
      if (x < _window.Right) _turns[_window.IndexOf(x, y)] += to.y > from.y ? 1 : -1;
    }
  }

  Window _window;
  std::vector<float> _squares;
  std::vector<int> _turns;
};

float CoverageAt(float distance, float blur) {
  // Both forms give one half on the contour itself. The sharp one falls from full to none within
  // one pixel; the blurred one still has about 0.02 at a distance equal to the blur.
  return blur > 0 ? 0.5f * std::erfc(distance * std::sqrt(2.f) / blur) : Clamp01(0.5f - distance);
}

}  // namespace

int Painting::SideFor(float units, float pixelsPerUnit) {
  return Clamp(RoundToInt(units * pixelsPerUnit), 1, LargestSide);
}

Painting::Painting(const Rect& view, float pixelsPerUnit)
    : _width(SideFor(view.Width, pixelsPerUnit)),
      _height(SideFor(view.Height, pixelsPerUnit)),
      _origin(view.Min()),
      _pixelsPerUnit(pixelsPerUnit) {
  const size_t count = static_cast<size_t>(_width) * _height;
  _pixels.reserve(count);
  // Comes between reserve and resize, as it needs the address but should precede the first writing
  // to the memory.
  Memory::PreferLargePages(_pixels.data(), count * sizeof(Color));
  _pixels.resize(count);
}

void Painting::Paint(const Contour& contour, const Brush& brush) {
  const Contour inPixels = contour.Placed(_pixelsPerUnit, 0, {}, -_origin * _pixelsPerUnit);
  const float swell = brush.LineWidth / 2 * _pixelsPerUnit, blur = brush.Blur * _pixelsPerUnit;
  // Covers the swelling, the blur's tail, of which about 0.001 is left at 1.5 times the blur, and
  // a pixel for the smooth edge. A smaller reach would cut the shape off visibly.
  const float reach = swell + blur * 1.5f + 1;
  const Rect bounds = inPixels.Bounds();
  const Window window = Window::Around(bounds.Min(), bounds.Max(), reach, {0, 0, _width, _height});
  const DistanceField field(inPixels, brush.Fills, reach, window);
  std::optional<DistanceField> spared;
  // The same contour moved down by the edge is taken away below, which leaves a crescent at the
  // top; moved up, it leaves one at the bottom.
  if (brush.Edge != 0) spared.emplace(inPixels.Shifted({0, brush.Edge * _pixelsPerUnit}), brush.Fills, reach, window);

  for (int y = window.Top; y < window.Bottom; ++y) {
    const Color color =
        Lerp(brush.Top, brush.Bottom.value_or(brush.Top), InverseLerp(bounds.Y, bounds.YMax(), y + 0.5f));
    for (int x = window.Left; x < window.Right; ++x) {
      float coverage = CoverageAt(field.At(x, y) - swell, blur);
      if (spared) coverage = std::max(0.f, coverage - CoverageAt(spared->At(x, y) - swell, blur));
      const float alpha = coverage * color.a;
      Color& pixel = _pixels[y * _width + x];
      // Coverage 0.5 and colour alpha 0.8 make 0.4: a clear pixel gets the colour times 0.4, while
      // an eraser leaves 0.6 of what was there.
      pixel = pixel * (1 - alpha) + (brush.Erases ? Colors::Clear : color.WithAlpha(1) * alpha);
    }
  }
}

Pixels Painting::ToPixels() const {
  Pixels pixels(_width, _height);
  auto pixel = _pixels.begin();
  // The first row kept goes to the highest y, since y counts upward in the result.
  for (int y = _height - 1; y >= 0; --y)
    for (int x = 0; x < _width; ++x) pixels.Set(x, y, *pixel++);
  return pixels;
}

}  // namespace Tevo::Art
