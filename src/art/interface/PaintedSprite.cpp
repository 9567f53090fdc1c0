#include "art/interface/PaintedSprite.h"

#include "art/interface/SpriteSheets.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

Vector4 EdgesOf(const Padding& padding) { return {padding.Left, padding.Bottom, padding.Right, padding.Top}; }

}  // namespace

void PaintedSprite::Describe(TypeBuilder<PaintedSprite>& type) { type.Base<Sprite>(); }

void PaintedSprite::HandleLoad() {
  const Frame frame = FrameOfPainting();
  const Vector2 outside(frame.Outside.Left, frame.Outside.Top);
  Painting painting(Rect::FromMinMax(-outside, frame.Size + frame.Outside.Total() - outside), frame.PixelsPerUnit);
  Paint(painting);

  const SpriteSheets::Place place = ModuleOf<SpriteSheets>().Add(painting);
  SetPicture(place.Sheet, place.Region);
  SetFlags(HideFlags::KeptWhenUnused);  // Its room in the sheet is never given back.
  PixelsPerUnit = 100 * frame.PixelsPerUnit;
  Overhang = EdgesOf(frame.Outside) * frame.PixelsPerUnit;
  Border = frame.Fixed == Padding() ? Vector4() : Overhang + EdgesOf(frame.Fixed) * frame.PixelsPerUnit;
}

}  // namespace Tevo::Art
