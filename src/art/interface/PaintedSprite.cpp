/*
 * Reserves a place in a shared sheet when the sprite loads, and leaves the painting to a function
 * that the sheet runs later. The derived class supplies the frame and the shapes. Magnified adds
 * sharper copies with textures of their own, painted from the same description at a higher
 * density.
 */
#include "art/interface/PaintedSprite.h"

#include "art/interface/SpriteSheets.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

Vector4 EdgesOf(const Padding& padding) { return {padding.Left, padding.Bottom, padding.Right, padding.Top}; }

}  // namespace

void PaintedSprite::Describe(TypeBuilder<PaintedSprite>& type) { type.Base<Sprite>(); }

Handle<Sprite> PaintedSprite::Magnified(float times) {
  constexpr float Unnoticed = 1.2f;
  const auto needsMoreThan = [&](float factor) {
    // The doubled factor is the density of the copy. With a longest side of 600, twice gives 1200
    // and fits, but four times gives 2400, so the twofold copy is the limit.
    return times > factor * Unnoticed && 2 * factor * std::max(Size().x, Size().y) <= Painting::LargestSide;
  };
  if (!needsMoreThan(1)) return this;
  const float factor = needsMoreThan(2) ? 4 : 2;
  LateSprite& copy = factor == 4 ? _fourfold : _twofold;
  if (!copy.HasBegun()) {
    copy.Begin([this, factor] { return PaintedAt(FrameOfPainting().PixelsPerUnit * factor); });
  }
  const Handle<Sprite> sharper = copy.Get();
  return sharper ? sharper : Handle<Sprite>(this);
}

Rect PaintedSprite::ViewOf(const Frame& frame) {
  const Vector2 outside(frame.Outside.Left, frame.Outside.Top);
  // A box 96 wide with 4 outside on each side is seen from -4 to 100.
  return Rect::FromMinMax(-outside, frame.Size + frame.Outside.Total() - outside);
}

Pixels PaintedSprite::PaintedAt(float pixelsPerUnit) const {
  Painting painting(ViewOf(FrameOfPainting()), pixelsPerUnit);
  Paint(painting);
  return painting.ToPixels();
}

void PaintedSprite::HandleLoad() {
  const Frame frame = FrameOfPainting();
  const Vector2 view = ViewOf(frame).Size();
  // Painting rounds its sides with the same function, so the pixels fill exactly the region
  // ordered here.
  const glm::ivec2 size(Painting::SideFor(view.x, frame.PixelsPerUnit), Painting::SideFor(view.y, frame.PixelsPerUnit));
  const auto [sheet, corner] = ModuleOf<SpriteSheets>().CellFor(size);
  SetPicture(sheet, sheet->Add(*this, corner, size, [this, frame] { return PaintedAt(frame.PixelsPerUnit); }));
  SetFlags(HideFlags::KeptWhenUnused);  // Its room in the sheet is never given back.
  PixelsPerUnit = 100 * frame.PixelsPerUnit;
  Overhang = EdgesOf(frame.Outside) * frame.PixelsPerUnit;
  // Borders count from the picture's edge, so they include the overhang: 4 outside and 10 fixed at
  // density 1.5 make 21 pixels.
  Border = frame.Fixed == Padding() ? Vector4() : Overhang + EdgesOf(frame.Fixed) * frame.PixelsPerUnit;
}

void PaintedSprite::HandleUnload() {
  // The workers read this sprite's description.
  _twofold.Wait();
  _fourfold.Wait();
}

}  // namespace Tevo::Art
