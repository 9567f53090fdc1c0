/*
 * Paints a button-like plate with round corners, just large enough to be stretched. The frame is
 * worked out from the radius, lip and shadow, and Paint uses the same size for the face. Layers go
 * from back to front: shadow, lip, face, light, foot and rim, each left out when its blur or
 * height is zero.
 */
#include "art/interface/Plate.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

constexpr float Air = 4;  // Round the face, for its smooth edge.
/// The length of the middle. A longer one would have to be squeezed into low buttons, and blur their sides.
constexpr float Stretch = 2;

}  // namespace

void Plate::Band::Describe(TypeBuilder<Band>& type) {
  type.Field("Tint", &Band::Tint);
  type.Field("Height", &Band::Height);
}

void Plate::Haze::Describe(TypeBuilder<Haze>& type) {
  type.Field("Tint", &Haze::Tint);
  type.Field("Drop", &Haze::Drop);
  type.Field("Blur", &Haze::Blur);
}

void Plate::Describe(TypeBuilder<Plate>& type) {
  type.Base<PaintedSprite>();
  type.Field("Radius", &Plate::Radius);
  type.Field("Top", &Plate::Top);
  type.Field("Bottom", &Plate::Bottom);
  type.Field("Light", &Plate::Light);
  type.Field("Foot", &Plate::Foot);
  type.Field("Rim", &Plate::Rim);
  type.Field("Lip", &Plate::Lip);
  type.Field("Shadow", &Plate::Shadow);
}

PaintedSprite::Frame Plate::FrameOfPainting() const {
  const float reach = std::ceil(Shadow.Blur * 1.2f);
  const float side = std::max(Air, reach);
  // The shadow moves down, so it needs less room above and more below. Blur 10 and drop 3 reach
  // 12, which gives 9 above and at least 15 below.
  const Padding outside{side, side, std::max(Air, reach - Shadow.Drop),
                        std::max(Lip.Height + Air, reach + Shadow.Drop)};
  // Radius 20 makes a box of 42 by 42, with 20 fixed at each edge and 2 left to stretch.
  return {Vector2(2 * Radius + Stretch), outside, {Radius, Radius, Radius, Radius}};
}

void Plate::Paint(Painting& painting) const {
  const Rect box = Rect::FromMinMax({}, FrameOfPainting().Size);
  const Contour face = Contour::Box(box, Radius);
  if (Shadow.Blur > 0) painting.Paint(face.Shifted({0, Shadow.Drop}), {.Top = Shadow.Tint, .Blur = Shadow.Blur});
  if (Lip.Height > 0) painting.Paint(face.Shifted({0, Lip.Height}), {Lip.Tint});
  painting.Paint(face, {Top, Bottom});
  if (Light.Height > 0) painting.Paint(face, {.Top = Light.Tint, .Edge = Light.Height});
  if (Foot.Height > 0) painting.Paint(face, {.Top = Foot.Tint, .Edge = -Foot.Height});
  if (Rim.Height > 0) {
    // Half the rim's width inward, the line's outer side meets the face's edge. A rim of 2 on
    // radius 20 runs along radius 19.
    const float inset = Rim.Height / 2;
    painting.Paint(Contour::Box(Rect::FromMinMax(box.Min() + inset, box.Max() - inset), Radius - inset),
                   {.Top = Rim.Tint, .Fills = false, .LineWidth = Rim.Height});
  }
}

}  // namespace Tevo::Art
