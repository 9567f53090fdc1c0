/*
 * Models what streams, stands or spins at a figure's back, and says where it is fastened.
 * FigureFlyer gets the parts of the chosen kind from PartsOf and ties them to the torso, the first
 * flyer bone and the rotor. Moving parts are drawn from the origin towards -z, and FlyerMount
 * carries their bones to AnchorOf; still parts that belong at the anchor are moved there here.
 * Shapes change in place, so the order of paint, move and mirror decides what a step touches.
 */
#include "art/figures/Flyers.h"

#include <cmath>
#include <utility>

#include "art/figures/Body.h"
#include "art/figures/Skeleton.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// The fastening is measured from the hips, the others from the anchor.
struct FlyerParts {
  Shape Fastening, Streaming, Spinning;
};

/// Runs straight back, in enough pieces to bend smoothly.
Path Trailing(float length) { return Smooth({{}, {0, 0, -length / 2}, {0, 0, -length}}, 7); }

/// Narrow at its knot, with a dipped end, and rippled by `ripple` units.
Shape Ribbon(float length, float width, float ripple, Rgb paint, Rgb dip) {
  // Flatness turns the half thickness into the half width: for a width of 1.8 it is .9 / .17,
  // about 5.3. The dip takes the last fifth, from z = -5.28 on a length of 6.6.
  constexpr float HalfThickness = .17f;
  return Tube(Trailing(length), HalfThickness, {.Flatness = width / 2 / HalfThickness, .Up = Axis::Up})
      .Paint(paint)
      .Dip([=](Vector3 point) { return point.z + length * .8f; }, dip)
      .Warp([=](Vector3 point) {
        // At the knot the ribbon has 45% of its width and no ripple; both reach their full size
        // 2.2 units back.
        const float opened = glm::smoothstep(0.f, 2.2f, -point.z);
        return Vector3(point.x * glm::mix(.45f, 1.f, opened), point.y + ripple * opened * std::sin(point.z * 1.7f),
                       point.z);
      });
}

/// Both are tipped to show their faces to a camera behind and above.
Shape TwoEnds(float length, float width, Rgb paint, Rgb dip) {
  return Ribbon(length, width, .2f, paint, dip)
      .Rotate(Z, 32)
      .Add(Ribbon(length * .68f, width * .85f, -.2f, Dark(paint, .9f), dip).Rotate(Z, 25).Rotate(X, -24).Rotate(Y, 14));
}

FlyerParts Scarf(Rgb paint, Rgb dip) {
  const Path overChest = Smooth({{.85f, 2.7f, 1.35f}, {1, 1.9f, 1.55f}, {.95f, 1, 1.62f}}, 3);
  // The ball hides the knot at the anchor, where the ribbons begin once the mount has moved their
  // bone.
  return {Collar(paint)
              .Add(Ball(.66f, 10).Paint(paint).Move(AnchorOf(FlyerKind::Scarf)))
              .Add(Tube(overChest, .17f, {.Flatness = 3.6f}).Paint(paint).Dip(1.35f, dip)),
          TwoEnds(6.6f, 1.8f, paint, dip)};
}

FlyerParts ApronStrings(Rgb paint, Rgb dip) {
  // Mirror doubles the one loop. The middle ball joins afterwards, for it sits on the centre line.
  Shape bow = Ball({.95f, .55f, .35f}, 10).Rotate(Z, 24).Move(.9f, .25f, 0).Mirror().Add(Ball(.42f, 8));
  return {bow.Paint(paint).Move(AnchorOf(FlyerKind::ApronStrings)), TwoEnds(5.4f, 1.2f, paint, dip)};
}

FlyerParts Hose(Rgb paint, Rgb dip) {
  Shape hose = Tube(Trailing(6.2f), .4f, {.Up = Axis::Up}).Paint(paint);
  // The first stripe covers z from -1.3 to -.85, the fourth from -5.2 to -4.75. The thick end is
  // added after the loop and stays plain.
  for (int stripe = 1; stripe <= 4; ++stripe) hose.Band(Z, -1.3f * stripe, .45f - 1.3f * stripe, dip);
  return {Ball(.7f, 10).Paint(dip).Move(AnchorOf(FlyerKind::Hose)),
          hose.Add(Capsule({0, 0, -6}, {0, 0, -6.4f}, .55f, 8).Paint(dip))};
}

FlyerParts Tail(Rgb paint, Rgb spines) {
  // Falls from 1.05 at the root to .23 at the tip. The spines use it too: at .3 the radius is .80,
  // so the foot is at y = .65, sunk .15 into the tail.
  const auto radiusAt = [](float along) { return 1.05f * (1 - along * .78f); };
  constexpr float Length = 4.8f;
  Shape tail = Tube(Trailing(Length), radiusAt, {.Segments = 10, .Up = Axis::Up}).Coat(paint, -1, 1);
  for (const float along : {.3f, .55f, .8f}) {
    const Vector3 foot(0, radiusAt(along) - .15f, -Length * along);
    tail.Add(Capsule(foot, foot + Vector3(0, .7f, -.2f), .42f, .16f, 6).Paint(spines));
  }
  // Parts that are not named stay empty: a tail has nothing fixed to the torso and nothing that
  // spins.
  return {.Streaming = tail};
}

FlyerParts Braid(Rgb hair, Rgb bead) {
  Shape braid;
  for (int knot = 0; knot < 6; ++knot) {
    // The balls shrink from .95 to .65 but are .95 apart, so neighbours overlap and leave no gap.
    const float radius = .95f - .06f * knot;
    braid.Add(Ball(radius, 10).Coat(hair, -radius, radius).Move(knot % 2 ? .14f : -.14f, 0, -.95f * knot));
  }
  return {.Streaming = braid.Add(Ball(.62f, 10).Paint(bead, .3f).Move(0, 0, -5.6f))};
}

FlyerParts WindUpKey(Rgb paint, Rgb shaft) {
  return {.Spinning = Ring(.9f, .32f, 14, 8)
                          .Paint(paint)
                          .Move(1.25f, 0, -1.6f)
                          .Mirror()
                          .Add(Capsule({}, {0, 0, -1.6f}, .32f, 8).Paint(shaft))};
}

Shape Twine(float length, float radius, Rgb paint) {
  return Tube(Trailing(length), radius, {.Segments = 4, .Up = Axis::Up}).Paint(paint);
}

/// Turns what was drawn in the xy plane so that its x runs back along the flyer, tipped like the ribbons.
Shape AlongFlyer(Shape shape) { return shape.Rotate(Y, 90).Rotate(Z, -38); }

FlyerParts Cape(Rgb paint, Rgb hem) {
  // The sides hang lower than the middle: at x = 1.95, half the width, by .1 * 1.95 * 1.95, or
  // .38.
  const Shape cape = Ribbon(5, 3.9f, .16f, paint, hem).Warp([](Vector3 point) {
    return point - Vector3(0, .1f * point.x * point.x, 0);
  });
  return {.Streaming = Shape(cape).Rotate(Z, 20)};
}

FlyerParts Kite(Rgb paint, Rgb dip) {
  Shape kite =
      Extrude(Fillet({{-2.1f, 0}, {.5f, -1.45f}, {1.6f, 0}, {.5f, 1.45f}}, .25f, 2), .3f, .08f).Paint(paint, .15f);
  // The cuts run along y = 0 and x = .5, the lines where the product in the dip changes sign. It
  // is negative in two opposite fields, which take the second colour. These are the outline's own
  // coordinates, so all this has to come before the move.
  kite.Cut([](Vector3 point) { return point.y; }).Cut([](Vector3 point) { return point.x - .5f; });
  kite.Dip([](Vector3 point) { return point.y * (point.x - .5f); }, dip, .15f).Move(5.4f, 0, 0);
  for (const float x : {1.2f, 2.4f})
    kite.Add(Ball({.28f, .42f, .2f}, 6)
                 .Paint(dip)
                 .Move(0, .36f, 0)
                 .Add(Ball({.28f, .42f, .2f}, 6).Paint(paint).Move(0, -.36f, 0))
                 .Move(x, 0, 0));
  // The twine is drawn along z already and so joins after the turn. Its 3.6 units reach past the
  // near corner of the kite, at 5.4 - 2.1 = 3.3.
  return {.Streaming = AlongFlyer(kite).Add(Twine(3.6f, .13f, Cream))};
}

FlyerParts Brush(Rgb fur, Rgb tip) {
  // The tube swells from .48 at the root to 1.35 near the middle and shrinks to .24 at the tip.
  const auto radiusAt = [](float along) { return .2f + 1.15f * OnCircle(14 + 164 * along).y; };
  Shape brush = Tube(Trailing(5.4f), radiusAt, {.Segments = 10, .Up = Axis::Up}).Coat(fur, -1, 1);
  return {.Streaming = brush.Dip([](Vector3 point) { return point.z + 3.7f; }, tip)};
}

FlyerParts Bees(Rgb ribbon, Rgb dip) {
  Shape swarm = Ribbon(2.6f, 1, .1f, ribbon, dip).Rotate(Z, 32);
  // The bees are 1.4 apart but about 1.5 long, so they also swerve to alternate sides to keep
  // clear of each other.
  for (const Vector3& place : {Vector3(.4f, .6f, -3.5f), Vector3(-.4f, -.5f, -4.9f), Vector3(.2f, .5f, -6.3f)})
    swarm.Add(Bee().Scale(.8f).Move(place));
  return {.Streaming = swarm};
}

FlyerParts Vine(Rgb green, Rgb fruit) {
  Shape leaves;
  // A leaf is moved out by .85 before its turn, so it swings about its stalk and not about its
  // middle. The stalks stand at 1, 2, 3 and 4.
  for (int leaf = 0; leaf < 4; ++leaf)
    leaves.Add(Ball({.95f, .5f, .18f}, 8)
                   .Move(.85f, 0, 0)
                   .Coat(green, -.5f, .5f)
                   .Rotate(Z, leaf % 2 ? 52 : -52)
                   .Move(1 + 1.f * leaf, 0, 0));
  return {.Streaming = AlongFlyer(leaves)
                           .Add(Twine(5.4f, .2f, Dark(green, .8f)))
                           .Add(Ball({.85f, .75f, .8f}, 10).Coat(fruit, -.8f, .8f).Move(0, 0, -5.7f))};
}

/// The wings stand still; the long tails of the lower pair stream.
FlyerParts Wings(Rgb paint, Rgb spots) {
  Shape wing = Ball({2.2f, 1.35f, .2f}, 12)
                   .Paint(paint, .15f)
                   .Add(Ball({.62f, .62f, .26f}, 8).Paint(spots, .5f).Move(.8f, 0, 0));
  // The upper wing is lifted before the lower one joins, so those 20 degrees do not reach the
  // lower one. The later turn, mirror and move take both.
  wing.Move(2.1f, 0, 0)
      .Rotate(Z, 20)
      .Add(Ball({1.45f, .9f, .18f}, 8).Paint(Dark(paint, .9f)).Move(1.4f, 0, 0).Rotate(Z, -36));
  return {wing.Rotate(Y, 14).Mirror().Move(AnchorOf(FlyerKind::Wings)),
          Ribbon(4.6f, .9f, .2f, paint, spots).Rotate(Z, 32)};
}

FlyerParts Rainbow(Rgb oneEdge, Rgb otherEdge) {
  Shape bands;
  // Gives the offsets -.72, 0 and .72, as exchange hands out the old value and stores the next. A
  // band is 2 * .19 * 2.3, about .87, wide, so neighbours overlap.
  float x = -.72f;
  for (const Rgb& paint : {oneEdge, Lite(Sun, .2f), otherEdge})
    bands.Add(Tube(Trailing(6.4f), .19f, {.Segments = 6, .Flatness = 2.3f, .Up = Axis::Up})
                  .Paint(paint, .35f)
                  .Move(std::exchange(x, x + .72f), 0, 0));
  // Acts on the three bands together, so they fan out from 40% of their width at the root to 110%
  // four units back.
  bands.Warp(
      [](Vector3 point) { return point * Vector3(glm::mix(.4f, 1.1f, glm::smoothstep(0.f, 4.f, -point.z)), 1, 1); });
  return {Collar(oneEdge), bands.Rotate(Z, 32)};
}

FlyerParts Bolt(Rgb light, Rgb tip) {
  const Outline zigzag{{0, -.3f},   {2.2f, -.1f}, {1.9f, -1.1f}, {4.3f, -.3f}, {4, -1.2f}, {6.8f, .5f},
                       {4.7f, .1f}, {5, 1.1f},    {2.7f, .3f},   {3, 1.3f},    {0, .3f}};
  // The outline is 6.8 long and lies along z after AlongFlyer, so the cream takes what is beyond
  // 5.2. The second flyer paint goes to the collar.
  Shape bolt = AlongFlyer(Extrude(zigzag, .4f).Paint(light, .8f)).Slice(1);
  return {Collar(tip), bolt.Dip([](Vector3 point) { return point.z + 5.2f; }, Cream, 1)};
}

FlyerParts Bunting(Rgb paint, Rgb other) {
  Shape flags;
  // The flags hang at 1.5, 2.9, 4.3 and 5.7. The last ends at 6.38, within the 6.6 of the twine.
  for (int flag = 0; flag < 4; ++flag)
    flags.Add(Extrude({{-.68f, 0}, {0, -1.6f}, {.68f, 0}}, .25f, .06f)
                  .Paint(flag % 2 ? other : paint, .2f)
                  .Move(1.5f + 1.4f * flag, 0, 0));
  return {.Streaming = AlongFlyer(flags).Add(Twine(6.6f, .15f, Cream))};
}

FlyerParts Bubbles(Rgb paint, Rgb other) {
  Shape bubbles;
  for (int bubble = 0; bubble < 5; ++bubble) {
    // Radii grow from .42 to .94, and the gaps between centres along z from 1.05 to 1.65, so the
    // larger bubbles do not touch.
    const float radius = .42f + .13f * bubble, side = bubble % 2 ? .4f : -.4f;
    bubbles.Add(Ball(radius, 10)
                    .Paint(bubble % 2 ? other : paint, .35f)
                    .Move(side, side, -.6f - (.95f + .1f * bubble) * bubble));
  }
  return {.Streaming = bubbles};
}

FlyerParts PartsOf(const FigureLook& look) {
  const auto& [paint, dip] = look.FlyerPaints;
  switch (look.Flyer) {
    case FlyerKind::Scarf: return Scarf(paint, dip);
    case FlyerKind::ApronStrings: return ApronStrings(paint, dip);
    case FlyerKind::Hose: return Hose(paint, dip);
    case FlyerKind::Tail: return Tail(paint, dip);
    case FlyerKind::Braid: return Braid(paint, dip);
    case FlyerKind::WindUpKey: return WindUpKey(paint, dip);
    case FlyerKind::Cape: return Cape(paint, dip);
    case FlyerKind::Kite: return Kite(paint, dip);
    case FlyerKind::Brush: return Brush(paint, dip);
    case FlyerKind::Bees: return Bees(paint, dip);
    case FlyerKind::Vine: return Vine(paint, dip);
    case FlyerKind::Wings: return Wings(paint, dip);
    case FlyerKind::Rainbow: return Rainbow(paint, dip);
    case FlyerKind::Bolt: return Bolt(paint, dip);
    case FlyerKind::Bunting: return Bunting(paint, dip);
    case FlyerKind::Bubbles: return Bubbles(paint, dip);
  }
  // Reached for a value outside the enum, which gives three empty shapes.
  return {};
}

}  // namespace

// Serves the still parts here and the bones in FlyerMount. Both need the same place, or a flyer
// would come away from its fastening. Kinds without a fastening need an anchor too, for what
// moves.
Vector3 AnchorOf(FlyerKind kind) {
  switch (kind) {
    case FlyerKind::Rainbow:
    case FlyerKind::Bolt:
    case FlyerKind::Scarf: return {.8f, 3.05f, -1.65f};
    case FlyerKind::Vine:
    case FlyerKind::ApronStrings: return {0, 1.2f, -1.6f};
    case FlyerKind::Bubbles:
    case FlyerKind::Hose: return {.5f, 3.5f, -2.3f};
    case FlyerKind::Brush:
    case FlyerKind::Tail: return {0, 1, -1};
    case FlyerKind::Braid: return {.2f, 3.8f, -1.9f};
    case FlyerKind::WindUpKey: return {0, 1.7f, -1.2f};
    case FlyerKind::Cape: return {0, 2.9f, -1.45f};
    case FlyerKind::Kite:
    case FlyerKind::Bees:
    case FlyerKind::Bunting: return {.5f, 2.4f, -1.3f};
    case FlyerKind::Wings: return {0, 1.9f, -1.5f};
  }
  return {};
}

Shape Bee() {
  // The ball is long in y and is laid along z before it gets its bands, which are measured on z.
  Shape bee =
      Ball({.62f, .95f, .62f}, 8).Rotate(X, 90).Paint(Sun, .2f).Band(Z, -.5f, -.2f, Ink).Band(Z, .15f, .42f, Ink);
  // A wing is moved out first so that it tilts about its root; the mirror takes the wing and not
  // the body.
  return bee.Add(
      Ball({.55f, .14f, .36f}, 6).Paint(Cream, .6f).Move(.5f, 0, 0).Rotate(Z, 40).Move(.1f, .5f, 0).Mirror());
}

Shape FigureFlyer(const FigureLook& look) {
  const FlyerParts parts = PartsOf(look);
  return At(Bone::Torso, parts.Fastening).Add(At(Bone::Flyer1, parts.Streaming)).Add(At(Bone::Rotor, parts.Spinning));
}

}  // namespace Tevo::Art
