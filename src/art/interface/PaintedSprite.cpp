#include "art/interface/PaintedSprite.h"

#include <cstring>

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
    return times > factor * Unnoticed && 2 * factor * std::max(Size().x, Size().y) <= Painting::LargestSide;
  };
  if (!needsMoreThan(1)) return this;
  const float factor = needsMoreThan(2) ? 4 : 2;
  Handle<Sprite>& copy = factor == 4 ? _fourfold : _twofold;
  if (copy) return copy;

  // On a texture of its own, so that no shared sheet has to be sent to the graphics card again.
  const Painting painting = PaintedAt(FrameOfPainting().PixelsPerUnit * factor);
  Pixels pixels(painting.Width(), painting.Height());
  std::memcpy(pixels.Bytes.data(), painting.Pixels().data(), pixels.Bytes.size());
  copy = Sprite::Create(SpriteSheets::TextureOf(std::move(pixels)));
  copy->SetFlags(HideFlags::KeptWhenUnused);
  return copy;
}

Painting PaintedSprite::PaintedAt(float pixelsPerUnit) const {
  const Frame frame = FrameOfPainting();
  const Vector2 outside(frame.Outside.Left, frame.Outside.Top);
  Painting painting(Rect::FromMinMax(-outside, frame.Size + frame.Outside.Total() - outside), pixelsPerUnit);
  Paint(painting);
  return painting;
}

void PaintedSprite::HandleLoad() {
  const Frame frame = FrameOfPainting();
  const SpriteSheets::Place place = ModuleOf<SpriteSheets>().Add(PaintedAt(frame.PixelsPerUnit));
  SetPicture(place.Sheet, place.Region);
  SetFlags(HideFlags::KeptWhenUnused);  // Its room in the sheet is never given back.
  PixelsPerUnit = 100 * frame.PixelsPerUnit;
  Overhang = EdgesOf(frame.Outside) * frame.PixelsPerUnit;
  Border = frame.Fixed == Padding() ? Vector4() : Overhang + EdgesOf(frame.Fixed) * frame.PixelsPerUnit;
}

}  // namespace Tevo::Art
