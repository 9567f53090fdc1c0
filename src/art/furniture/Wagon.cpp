/*
 * Builds a rail wagon out of simple solids at three levels of detail. From afar, `Likeness` alone
 * makes it from stacked blocks and flat patches; otherwise `Body` makes the long part and either
 * `Nose` or `Door` closes the end that looks towards -z. These parts agree on a space in which
 * that end lies at z = 0, x runs across and y up. A moving nose adds a light at any distance,
 * while the shadow is for near wagons only. Paint covers what a shape holds at that moment, so
 * parts are painted before they are added to others.
 */
#include "art/furniture/Wagon.h"

#include "art/kit/Lights.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// `Likeness` paints its cream band from 8.7 to 9.9, which is this belt height give or take .6, so
// change both together.
constexpr float Width = 17.6f, Length = 66.5f, BeltHeight = 9.3f;
// The lamp on the +x side; mirroring gives the other. Nose, likeness and beam share it, so the
// glow stays on the lamps at every detail.
const Vector3 LampPlace{5.4f, 11.9f, 0};

struct Livery {
  Rgb Body, Dip;
};

Livery LiveryOf(const City& city, int index) {
  // Indices repeat in threes: 4 leaves 1 and gets the cream body. Whatever leaves neither 1 nor 2,
  // negative numbers included, ends at the city's own livery.
  if (index % 3 == 1) return {Hex(0xF6E6CA), city.Livery};
  if (index % 3 == 2) return {Lite(city.Livery, .45f), city.GroundFloor};
  return {city.Livery, city.LiveryDip};
}

/// A framed pane that looks towards -z.
Shape Pane(const Outline& frame, float rounding, float glassScale, Detail detail) {
  // Near corners get finer as they get rounder: a rounding of 2.6 passes int(4.16) = 4, and 1.8
  // passes 2.
  const Outline outline = Fillet(frame, rounding, detail == Detail::Near ? int(rounding * 1.6f) : 1);
  // The gradient runs from -top to top, so a frame must be centred on y = 0 and end with a point
  // on its upper edge. The windscreen ends at y = 4.6.
  const float top = frame.back().y;
  Shape glass = Plate(outline).Paint({}, .25f).Gradient(Hex(0x24506E), Hex(0x8FD0D6), -top, top);
  if (detail == Detail::Near)
    glass.Dip([](Vector3 at) { return at.x - .6f * at.y + 3.4f; }, Hex(0xA5DDE0), .25f);  // The sky, mirrored.
  Shape border =
      detail == Detail::Near ? Extrude(outline, 1.2f, .3f).DropFacing(Axis::Forward).Move(0, 0, .6f) : Plate(outline);
  // The glass is shrunk about its middle and then set slightly in front, or it would share a plane
  // with the flat border.
  return border.Paint(Cream, .15f).Add(glass.Scale(glassScale).Move(0, 0, -.15f));
}

// Modelled about its own middle, so that windows and wheels can be placed evenly, and pushed back
// by half its length at the very end.
Shape Body(const Livery& livery, Detail detail) {
  const bool near = detail == Detail::Near;
  const auto block = [&](Vector3 size, float radius) {
    return near ? RoundedBox(size, radius) : ClosedSlab(size, radius / 2);
  };
  Shape body = RoundedBox({Width, 24, Length}, 3, near ? 2 : 1).Move(0, 15.4f, 0);
  body.Gradient(Dark(livery.Body, .92f), Lite(livery.Body, .15f), 9, 26).Dip(BeltHeight, livery.Dip);
  // The strip is .6 wider than the body, so it stands out by .3 on each side and hides the line
  // where the two paints meet.
  body.Add(Extrude(Fillet(Rectangle(Width + .6f, Length + .6f), 3.6f, near ? 3 : 1), 1.1f, near ? .3f : 0)
               .Rotate(X, 90)
               .Paint(Cream, .15f)
               .Move(0, BeltHeight, 0));
  body.Add(block({Width - 1.6f, 1.6f, Length - 1}, .75f)
               .Gradient(Dark(Mint, .95f), Lite(Mint, .1f), -.8f, .8f)
               .Move(0, 27.1f, 0));
  body.Add(Box({Width - 5, 3, Length - 6}).Paint(Dark(Ink, .8f)).Move(0, 2.9f, 0));
  for (const float z : {-20.f, 0.f, 20.f}) body.Add(Slab({10.5f, .3f, 13}, .2f).Paint(Lite(Mint, .55f)).Move(0, 28, z));

  Shape side;
  // Panes look towards -z, so this one is turned to face +x, the side on which it is placed.
  const Shape window = Pane(Rectangle(10.4f, 8.4f), 1.8f, .83f, detail).Rotate(Y, -90);
  for (const float z : {-21.f, -7.f, 7.f, 21.f}) side.Add(Shape(window).Move(Width / 2 + .25f, 17.4f, z));
  Shape wheel = Lathe({{2.6f, -.6f}, {2.6f, .5f}, {2.2f, .9f}, {1.1f, .9f}}, 10).Paint(Ink);
  wheel.Add(Lathe({{1.1f, .9f}, {0, 1.3f}}, 10).Paint(Cream));
  // Further off, one plain profile with 6 sides replaces both the tyre and its cream hub.
  if (!near) wheel = Lathe({{2.6f, -.6f}, {2.6f, .7f}, {0, .9f}}, 6).Paint(Ink);
  // Lathes turn about y. This lays the axle along x with the hub outwards.
  wheel.Rotate(Z, -90);
  for (const float z : {-25.f, -18.5f, 18.5f, 25.f}) side.Add(Shape(wheel).Move(6.9f, 2.9f, z));
  return body.Add(side.Mirror()).Move(0, 0, Length / 2);
}

/// The diagonals say: solid, go round.
Shape Bumper(Detail detail) {
  Shape bumper = detail == Detail::Near ? RoundedBox({14.6f, 4.2f, 2.4f}, .65f) : Box({14.6f, 4.2f, 2.4f});
  bumper.DropFacing(Axis::Forward).Paint(Ink);
  // Each dip paints everything on one side of its slanted line, so the lines must go from right to
  // left. At mid-height, 4 inks up to x = 7 and 3 then creams up to 5.25, which leaves an ink
  // stripe 1.75 wide. Odd negative numbers leave -1, which still picks cream.
  for (int i = 4; i >= -4; --i)
    bumper.Dip([=](Vector3 at) { return at.x - i * 1.75f - at.y * .55f; }, i % 2 ? Cream : Ink, .15f);
  return bumper.Move(0, 5.9f, .3f);
}

Shape Nose(const Livery& livery, bool moving, Detail detail) {
  const int segments = detail == Detail::Near ? 14 : 6;
  Shape lamp = Ball({1.55f, 1.55f, .7f}, segments);
  if (moving)
    lamp.Paint(Hex(0xFFF3B8), 1);
  else
    lamp.Paint(Dark(livery.Dip, .9f)).Dip(-.1f, Hex(0xB9CBD2));  // Half closed: asleep.
  lamp.Move(0, 0, -1.1f)
      .Add(Lathe({{2.05f, -1}, {2.05f, .8f}, {1.6f, 1.2f}, {0, 1.2f}}, segments).Rotate(X, -90).Paint(Ink));
  // The lamp moves to its place before the stub is added, because the stub's ends are already
  // given in the nose's space.
  lamp.Move(LampPlace).Add(Capsule({4.5f, 3, 2}, {4.5f, 3, -.4f}, .9f, 1.2f, segments / 2 + 1).Paint(Ink));

  Shape nose =
      Pane({{-6.2f, -4.6f}, {6.2f, -4.6f}, {5.7f, 4.6f}, {-5.7f, 4.6f}}, 2.6f, .86f, detail).Move(0, 19.2f, -.4f);
  nose.Add(lamp.Mirror()).Add(Bumper(detail));
  if (!moving) return nose.Add(Capsule({-1.6f, 25.2f, .3f}, {1.6f, 25.2f, .3f}, .7f, 8).Paint(Cream));
  return nose.Add(Ball({1.4f, 2, 1.4f}, segments).Paint(Sun, 1).Dip(.5f, Ink).Move(0, 28, 3));
}

Shape Door(const Livery& livery, Detail detail) {
  // Plate and pane lie at -.15 and -.45, so that neither flat layer flickers through the other.
  return Plate(Fillet(Rectangle(8, 14), 1.5f, 2))
      .Paint(livery.Dip)
      .Move(0, 17, -.15f)
      .Add(Pane(Rectangle(5.6f, 6), 1.4f, .8f, detail).Move(0, 19.5f, -.45f))
      .Add(Bumper(detail));
}

/// From afar: blocks, with all else painted on.
Shape Likeness(const Livery& livery, WagonStyle style) {
  // A slice of the wagon between two heights. Its far end is left out.
  const auto layer = [](float width, float bottom, float top) {
    return Slab({width, top - bottom, Length}, 0).DropFacing(Axis::Forward).Move(0, (bottom + top) / 2, Length / 2);
  };
  const auto patch = [](float width, float height, Rgb paint) {
    return Plate(Rectangle(width, height)).Paint(paint, .25f);
  };
  const Rgb glass = Hex(0x5A93A8);
  Shape wagon = layer(Width - 3, 0, 3.4f).Paint(Ink).Add(layer(Width, 3.4f, 8.7f).Paint(livery.Dip));
  // The upward faces go before the roof is added, so the roof keeps its own while the covered ones
  // below cost nothing.
  wagon.Add(layer(Width, 8.7f, 9.9f).Paint(Cream))
      .Add(layer(Width, 9.9f, 26.4f).Paint(livery.Body))
      .DropFacing(Axis::Up);
  wagon.Add(layer(Width, 26.4f, 28).Paint(Mint)).Add(patch(14.6f, 4.2f, Ink).Move(0, 5.9f, -.3f));
  // Four stripes at x = -6.1, -2.6, .9 and 4.4. With their slant they reach from -7.3 to 7.3,
  // exactly the width of the dark patch.
  for (int i = -2; i < 2; ++i)
    wagon.Add(Plate({{-1.2f, -2.1f}, {.6f, -2.1f}, {2.9f, 2.1f}, {1.1f, 2.1f}})
                  .Paint(Cream)
                  .Move(i * 3.5f + .9f, 5.9f, -.6f));
  // The body's windows end up at 12.25, 26.25, 40.25 and 54.25, so they hardly shift when the
  // detail changes.
  for (const float z : {12.f, 26.f, 40.f, 54.f})
    wagon.Add(patch(9.4f, 7.6f, glass).Rotate(Y, -90).Move(Width / 2 + .3f, 17.4f, z).Mirror());
  if (!style.HasNose) return wagon.Add(patch(8, 14, livery.Dip).Move(0, 17, -.3f));
  const Shape lamp =
      Plate(Disc(2, 6)).Paint(style.IsMoving ? Hex(0xFFF3B8) : Ink, 1).Move(LampPlace).Move(0, 0, -.3f).Mirror();
  return wagon.Add(lamp)
      .Add(patch(12, 9.2f, Cream).Move(0, 19.2f, -.3f))
      .Add(patch(10.2f, 7.6f, glass).Move(0, 19.2f, -.6f));
}

/// Light on the rails says: it moves.
Shape Beam() {
  // Four lines across the beam, dark at the outer two. Along the way they spread to 1.6 times
  // their distance and fade out: the outer ones go from 9 to 14.4.
  constexpr float Reach = 62, Across[] = {-9, -4, 4, 9}, Strength[] = {0, .7f, .7f, 0};
  const auto corner = [&](int across, float along) {
    return Corner{{Across[across] * (1 + .6f * along), 1, -Reach * along},
                  {Hex(0xFFE08A), Strength[across] * (1 - along)}};
  };
  Shape beam;
  for (int step = 0; step < 4; ++step) {
    const float from = step / 4.f, to = from + .25f;
    for (int i = 0; i < 3; ++i) beam.AddQuad(corner(i, to), corner(i, from), corner(i + 1, from), corner(i + 1, to));
  }
  return beam.Add(Halo(6, Hex(0xFFE08A), .7f).Move(LampPlace).Move(0, 0, -2.2f).Mirror());
}

}  // namespace

Model Wagon(const City& city, WagonStyle style, Detail detail) {
  const Livery livery = LiveryOf(city, style.Livery);
  Model wagon{detail == Detail::Far ? Likeness(livery, style) : Body(livery, detail)};
  if (detail == Detail::Near) wagon.Shadow = BlockShadow(18, Length).Move(0, ShadowHeight, Length / 2);
  if (detail != Detail::Far)
    wagon.Solid.Add(style.HasNose ? Nose(livery, style.IsMoving, detail) : Door(livery, detail));
  if (style.HasNose && style.IsMoving) wagon.Light = Beam();
  return wagon.Move(0, 0, .5f);
}

}  // namespace Tevo::Art
