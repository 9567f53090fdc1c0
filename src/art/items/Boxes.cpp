/*
 * Builds each box as a body and a lid that already stand in their closed places, so that Closed()
 * need only join them. Parcel makes the square boxes, which the super and the mini box then alter;
 * the token box repeats its heights with six sides.
 */
#include "art/items/Boxes.h"

#include "art/items/Gilding.h"
#include "art/kit/Lettering.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

Shape BoxBow(Rgb ribbon) {
  Shape bow = Ball({1.2f, .65f, .52f}, 10).Rotate(Z, 28).Move(1.1f, 2.9f, 0).Mirror();
  return bow.Add(Ball(.52f, 8).Move(0, 2.62f, 0)).Paint(ribbon);
}

/// What shows when the lid is off.
Shape GlowingInside(const Outline& opening) {
  return Plate(opening).Rotate(X, 90).Paint(Hex(0xFFF0B8), 1).Move(0, 1.72f, 0);
}

LootBox Parcel(Rgb paper, Rgb ribbon, Rgb mark) {
  Shape body = RoundedBox({5.25f, 4.6f, 5.25f}, 1.15f, 2).Coat(paper, -2, 2).Band(X, -.95f, .95f, ribbon);
  // The face lies at 5.25 / 2 = 2.625, so at 2.73 the mark stands out of it.
  body.Add(OnBothFaces(Lettering("?", .24f).Scale(1.2f).Paint(mark, .3f).Move(0, -.3f, 0), 2.73f)).Move(0, -.63f, 0);
  Shape lid = RoundedBox({5.8f, 1.35f, 5.8f}, .58f).Paint(Lite(paper, .15f)).Band(X, -.95f, .95f, ribbon);
  // The body reaches up to 2.3 - .63 = 1.67, just under the glowing plate at 1.72. The lid spans
  // about .9 to 2.26, so it hides the plate until it flies off.
  return {body.Add(GlowingInside(Fillet(Rectangle(3.6f, 3.6f), .8f))), lid.Move(0, 1.58f, 0).Add(BoxBow(ribbon))};
}

}  // namespace

LootBox PlainBox() { return Parcel(Sky, Sun, Ink); }

LootBox SuperBox() {
  LootBox box = Parcel(Sun, Ink, Cream);
  // The studs sit at the height of the lid, whose faces lie at 2.9.
  for (const float x : {-2.f, 0.f, 2.f})
    box.Lid.Add(OnBothFaces(Ball(.47f, 8).Paint(Cream, .5f).Move(x, 1.6f, 0), 2.9f));
  return box;
}

LootBox MiniBox() {
  LootBox box = Parcel(Mint, Cream, Ink);
  // The body is flattened more than the lid, so its top sinks further and the lid has to follow it
  // down.
  return {box.Body.Scale({.82f, .7f, .82f}), box.Lid.Scale(.82f).Move(0, -.15f, 0)};
}

LootBox TokenBox() {
  const auto sixSided = [](float radius, float height) {
    return Extrude(Fillet(Disc(radius, 6), .7f), height, .3f).Rotate(X, 90);
  };
  Shape body = sixSided(3.3f, 4.6f).Coat(Violet, -2, 2).Dip(-1.6f, Dark(Violet, .72f));
  body.Add(OnBothFaces(Extrude(Fillet(Star(4, 1.6f, .62f), .25f, 2), .5f, .1f).Paint(Cream, .5f), 2.9f));
  // The plate is added after the body has moved, as it brings its own height.
  return {body.Move(0, -.63f, 0).Add(GlowingInside(Disc(2.7f, 6))),
          Gilded(sixSided(3.7f, 1.35f), -1, .6f).Move(0, 1.6f, 0).Add(BoxBow(Cream))};
}

}  // namespace Tevo::Art
