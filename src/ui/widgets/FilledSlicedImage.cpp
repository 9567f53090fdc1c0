#include "ui/widgets/FilledSlicedImage.h"

#include <algorithm>
#include <array>

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

namespace {

/// The four lines of a nine-slice grid along one axis, and which of the three slices between them are drawn.
struct SliceLines {
  std::array<float, 4> Places, Uvs;
  int First = 0, End = 3;

  /// Borders that do not fit shrink in proportion until they meet.
  SliceLines(float start, float size, float startBorder, float endBorder, std::array<float, 4> uvs) : Uvs(uvs) {
    const float shrink = startBorder + endBorder > size ? size / (startBorder + endBorder) : 1;
    Places = {start, start + startBorder * shrink, start + size - endBorder * shrink, start + size};
  }

  /// Shortens the slice that holds the cut, crops its picture in proportion, and leaves out the slices beyond it.
  void Fill(float amount, bool fromStart) {
    const float cut = std::lerp(Places[0], Places[3], fromStart ? amount : 1 - amount);
    const int slice = fromStart ? (cut >= Places[1]) + (cut >= Places[2]) : (cut > Places[1]) + (cut > Places[2]);
    const int moved = slice + fromStart;
    const float length = Places[slice + 1] - Places[slice];
    if (length > 0) Uvs[moved] = std::lerp(Uvs[slice], Uvs[slice + 1], (cut - Places[slice]) / length);
    Places[moved] = cut;
    (fromStart ? End : First) = moved;
  }
};

}  // namespace

void FilledSlicedImage::Describe(TypeBuilder<FilledSlicedImage>& type) { type.Base<Image>(); }

void FilledSlicedImage::BuildMesh(GraphicMesh& mesh) {
  if (!Sprite()) return Image::BuildMesh(mesh);
  if (FillAmount() <= .001f || !Sprite()->Texture()) return;

  const Rect place = DrawnRect(), outer = Sprite()->OuterUv(), inner = Sprite()->InnerUv();
  const Vector4 border = Sprite()->Border / PixelsPerUnit();
  SliceLines x(place.X, place.Width, border.x, border.z, {outer.X, inner.X, inner.XMax(), outer.XMax()});
  SliceLines y(place.Y, place.Height, border.y, border.w, {outer.Y, inner.Y, inner.YMax(), outer.YMax()});
  if (FillMethod() == Platform::FillMethod::Horizontal) x.Fill(FillAmount(), FillOrigin() == 0);
  if (FillMethod() == Platform::FillMethod::Vertical) y.Fill(FillAmount(), FillOrigin() == 0);

  for (int column = x.First; column < x.End; ++column) {
    for (int row = y.First; row < y.End; ++row) {
      if (border == Vector4() && (column != 1 || row != 1)) continue;
      mesh.AddQuad(Rect::FromMinMax({x.Places[column], y.Places[row]}, {x.Places[column + 1], y.Places[row + 1]}),
                   Rect::FromMinMax({x.Uvs[column], y.Uvs[row]}, {x.Uvs[column + 1], y.Uvs[row + 1]}), Color());
    }
  }
}

}  // namespace Tevo::Components::UI
