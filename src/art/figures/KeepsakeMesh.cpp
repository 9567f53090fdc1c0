/*
 * Models the small objects that a figure holds and turns the chosen one into a mesh. Each builder
 * assembles its shape around the origin, where the hand is, and Generate picks the builder by
 * _kind and passes the result through Finish. The order of calls matters throughout: a Paint, Dip
 * or Band colours what has been added so far, while pieces added later keep their own paint.
 * Pieces are likewise turned and scaled about the origin, so a turn before a move spins a piece in
 * place and one after it swings the piece around.
 */
#include "art/figures/KeepsakeMesh.h"

#include <cmath>

#include "art/items/Gilding.h"
#include "art/kit/Finish.h"
#include "art/kit/Solids.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

const Rgb Wood = Hex(0xA8683F), Steel = Hex(0xD5E0EA), Honey = Hex(0xF2A01E);

// The stick begins .9 below the origin, so that the hand closes around it and not around its end.
Shape Stick(Rgb paint, float length, float radius = .24f) {
  return Capsule({0, -.9f, 0}, {0, length, 0}, radius, 8).Paint(paint);
}

// Built with its flap and seal towards -z, just proud of the face at -.1, and then turned round to
// show them towards +z.
Shape Letter() {
  Shape letter = RoundedBox({3, 2, .2f}, .1f).Paint(Cream);
  const Shape flap = Tube({{-1.35f, .85f, -.12f}, {0, -.15f, -.12f}, {1.35f, .85f, -.12f}}, .07f, {.Segments = 4});
  letter.Add(Shape(flap).Paint(Sky)).Add(Ball({.4f, .4f, .14f}, 12).Paint(Coral).Move(0, -.1f, -.14f));
  return letter.Rotate(Y, 180).Move(0, 1.1f, 0);
}

Shape Whisk() {
  Shape whisk = Stick(Coral, .9f, .3f).Band(Y, .6f, 1.3f, Cream);
  // A ring crosses the axis twice, so three rings at 60 degrees give six evenly spaced wires.
  // Stretched to a half height of 1.08 around y 2.1, they start at 1.02, inside the rounded end of
  // the handle.
  for (const float turn : {0.f, 60.f, 120.f})
    whisk.Add(Ring(.72f, .1f, 16, 4).Scale({1, 1.5f, 1}).Rotate(Y, turn).Paint(Steel, .2f).Move(0, 2.1f, 0));
  return whisk;
}

Shape Anchor() {
  Outline arms;
  // From 190 to 350 degrees the arc runs through 270, the lowest point, at y -2.4 - 1.5 = -3.9.
  AppendArc(arms, {0, -2.4f}, {1.7f, 1.5f}, 190, 350, 10);
  Shape anchor = Capsule({0, -.5f, 0}, {0, -3.8f, 0}, .26f, 8)
                     .Add(Capsule({-1, -1.2f, 0}, {1, -1.2f, 0}, .22f, 8))
                     .Add(Tube(ToPath(arms), .28f, {.Segments = 8}))
                     .Add(Ball(.48f, 8).Move(1.75f, -2.5f, 0).Mirror());
  // The ring joins after the paint and the dip, so it stays ink. Scaling about the origin keeps it
  // in the hand.
  return anchor.Paint(Sun).Dip(-2.9f, Coral).Add(Ring(.5f, .18f, 14).Paint(Ink)).Scale(.82f);
}

Shape IceCream() {
  return Lathe({{0, -1.5f}, {.16f, -1.5f}, {.85f, .8f}, {0, .8f}}, 12)
      .Paint(Hex(0xE0A458))
      .Band(Y, .45f, .9f, Wood)
      .Add(Ball(.95f).Paint(Hex(0xF59AB0)).Move(0, 1.25f, 0))
      .Add(Ball(.78f).Paint(Cream).Dip(-.1f, Mint, {.4f, 0}).Move(0, 2.35f, 0))
      .Add(Ball(.3f, 10).Paint(Coral).Move(0, 3.2f, 0));
}

Shape Fan() {
  Shape fan;
  constexpr int Blades = 9;
  // Blades / 2 is 4 in whole numbers, so the blades spread from -72 to 72 degrees. Every other one
  // lies .08 further forward, which keeps the overlapping faces of neighbours apart.
  for (int i = 0; i < Blades; ++i)
    fan.Add(Extrude(Fillet({{-.12f, 0}, {.12f, 0}, {.5f, 2.5f}, {-.5f, 2.5f}}, .1f, 2), .14f)
                .Paint(i % 2 ? Sun : Hex(0xD9477E))
                .Move(0, .2f, i % 2 * .08f)
                .Rotate(Z, 18.f * (i - Blades / 2)));
  // Both functions measure the distance from the grip, so the colours change along circles across
  // all the blades, at 2.25 and 1.15. Their signs are opposite: one colours outwards from its
  // circle, the other inwards.
  return fan.Dip([](Vector3 at) { return 2.25f - std::hypot(at.x, at.y); }, Cream)
      .Dip([](Vector3 at) { return std::hypot(at.x, at.y) - 1.15f; }, Wood)
      .Add(Ball(.3f, 10).Paint(Sun));
}

Shape Spanner() {
  Shape spanner = RoundedBox({.62f, 3, .4f}, .16f).Move(0, .9f, 0);
  // The larger ring, .62, goes to the upper end and the smaller, .42, to the lower.
  for (const float y : {-.8f, 2.7f}) spanner.Add(Ring(y > 0 ? .62f : .42f, .26f, 14, 6).Move(0, y, 0));
  return spanner.Paint(Steel).Dip(.2f, Coral);
}

Shape Pinwheel() {
  Shape wheel;
  const Rgb paints[] = {Coral, Sun, Mint, Sky};
  // The turn of 12 degrees about y pitches each sail before it goes to its quarter. After the turn
  // about z it would only lean the whole wheel as one flat sheet.
  for (int i = 0; i < 4; ++i)
    wheel.Add(Extrude({{0, 0}, {1.5f, .1f}, {1.25f, 1.25f}}, .16f).Paint(paints[i]).Rotate(Y, 12).Rotate(Z, 90.f * i));
  return Stick(Cream, 2.3f, .15f).Add(wheel.Add(Ball(.28f, 10).Paint(Cream)).Move(0, 2.4f, .32f));
}

Shape Drumstick() {
  return Stick(Hex(0xE9C690), 2.6f, .17f).Dip(-.2f, Ink).Add(Ball(.32f, 10).Paint(Cream).Move(0, 2.7f, 0));
}

Shape Sceptre() {
  return Gilded(Stick(Sun, 2.2f, .2f), -1, 2)
      .Add(Ball(.34f, 10).Paint(Coral).Move(0, 2.2f, 0))
      .Add(Gilded(SoftStar(1.05f, .5f), -1, 1).Move(0, 3.1f, 0));
}

// The cap, glass and base share their heights, -1.2 and -2.6, so the stack has no gaps; change
// them in pairs.
Shape Lantern() {
  return Ring(.5f, .13f, 14, 6)
      .Paint(Ink)
      .Add(Lathe({{0, -1.2f}, {1.05f, -1.2f}, {.3f, -.5f}, {0, -.45f}}, 12).Paint(Coral))
      .Add(Lathe({{0, -2.6f}, {.75f, -2.6f}, {.8f, -1.2f}, {0, -1.2f}}, 12).Paint(Hex(0xFFE9A8), 1))
      .Add(Lathe({{0, -3.1f}, {.95f, -3.1f}, {.95f, -2.6f}, {0, -2.6f}}, 12).Paint(Ink));
}

Shape HoneyDipper() {
  Shape dipper = Stick(Wood, 1.7f, .19f);
  // The first and last discs are narrower, as i % 3 is 0 for 0 and 3. They stand .38 apart and are
  // .4 thick, so they just overlap.
  for (int i = 0; i < 4; ++i)
    dipper.Add(Ball({i % 3 ? .75f : .55f, .2f, i % 3 ? .75f : .55f}, 12).Move(0, 1.9f + .38f * i, 0).Paint(Wood));
  return dipper.Dip([](Vector3 at) { return 2.45f - at.y + .5f * at.x; }, Honey, .15f);
}

Shape WateringCan() {
  Shape can = Lathe({{0, -2.8f}, {1, -2.8f}, {.85f, -1.1f}, {0, -1.1f}}, 14).Paint(Sky).Dip(-2.1f, Cream, {0, .3f});
  // The spout rises by 1.3 and reaches forward by 1.3, hence the 45 degrees of the rose at its
  // end.
  can.Add(Capsule({0, -2.3f, .7f}, {0, -1, 2}, .3f, .2f, 8).Paint(Sky))
      .Add(Ball({.5f, .2f, .5f}, 10).Rotate(X, 45).Paint(Sun).Move(0, -.95f, 2.1f));
  return can.Add(Ring(.85f, .16f, 16, 6).Rotate(Y, 90).Move(0, -.8f, 0).Paint(Ink));
}

Shape Moon() {
  Outline arc;
  AppendArc(arc, {0, 0}, {1, 1}, -130, 130, 16);
  // Tapers the crescent: .1 at both ends, where the sine is 0, and .52 in the middle.
  const auto thickness = [](float share) { return .1f + .42f * std::sin(share * glm::pi<float>()); };
  return Stick(Cream, 1.7f, .16f)
      .Add(Tube(ToPath(arc), thickness, {.Segments = 10}).Paint(Hex(0xFFE9A8), .8f).Rotate(Z, 20).Move(0, 2.8f, 0));
}

Shape Umbrella() {
  Outline hook;
  // The arc starts at (0, .2), exactly where the straight shaft begins, and curls over to (1, .2).
  AppendArc(hook, {.5f, .2f}, {.5f, .5f}, 180, 0, 8);
  return Tube(ToPath(hook), .17f, {.Segments = 6})
      .Add(Capsule({0, .2f, 0}, {0, -1.2f, 0}, .17f, 6))
      .Paint(Wood)
      .Add(Lathe({{0, -4.5f}, {.12f, -4.5f}, {.62f, -1.9f}, {.4f, -1.1f}, {0, -1}}, 10)
               .Paint(Coral)
               .Dip(-3.2f, Sun, {.5f, 0})
               .Band(Y, -2.1f, -1.8f, Cream))
      .Scale(.75f);
}

Shape SkiPole() {
  return Capsule({0, .7f, 0}, {0, -3.2f, 0}, .14f, 8)
      .Paint(Steel)
      .Dip(-1.8f, Sky)
      .Add(Capsule({0, .8f, 0}, {0, -.3f, 0}, .26f, 8).Paint(Ink))
      .Add(Ring(.6f, .13f, 14, 6).Rotate(X, 90).Paint(Coral).Move(0, -2.7f, 0));
}

}  // namespace

void KeepsakeMesh::Describe(TypeBuilder<KeepsakeMesh>& type) {
  // The field is registered under a string, which does not change along with the member when that
  // is renamed.
  type.Base<Mesh>();
  type.Field("_kind", &KeepsakeMesh::_kind);
}

std::vector<MeshLevel> KeepsakeMesh::Generate() const {
  const auto build = [](Keepsake kind) -> Shape {
    switch (kind) {
      case Keepsake::Letter: return Letter();
      case Keepsake::Whisk: return Whisk();
      case Keepsake::Anchor: return Anchor();
      case Keepsake::IceCream: return IceCream();
      case Keepsake::Fan: return Fan();
      case Keepsake::Spanner: return Spanner();
      case Keepsake::Pinwheel: return Pinwheel();
      case Keepsake::Drumstick: return Drumstick();
      case Keepsake::Sceptre: return Sceptre();
      case Keepsake::Lantern: return Lantern();
      case Keepsake::HoneyDipper: return HoneyDipper();
      case Keepsake::WateringCan: return WateringCan();
      case Keepsake::Moon: return Moon();
      case Keepsake::Umbrella: return Umbrella();
      case Keepsake::SkiPole: return SkiPole();
    }
    // Every Keepsake has a case, so only a value outside the enum gets here, and it yields an
    // empty shape.
    return {};
  };
  return {{Finish(build(_kind))}};
}

}  // namespace Tevo::Art
