#include "art/figures/Flyers.h"

#include <cmath>

#include "art/figures/Body.h"
#include "art/figures/Skeleton.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

/// The fastening is measured from the hips, the others from the anchor.
struct FlyerParts {
  Shape Fastening, Streaming, Spinning;
};

/// Runs straight back, in enough pieces to bend smoothly.
Path Trailing(float length) { return Smooth({{}, {0, 0, -length / 2}, {0, 0, -length}}, 7); }

/// Narrow at its knot, with a dipped end, and rippled by `ripple` units.
Shape Ribbon(float length, float width, float ripple, Rgb paint, Rgb dip) {
  constexpr float HalfThickness = .17f;
  return Tube(Trailing(length), HalfThickness, {.Flatness = width / 2 / HalfThickness, .Up = Axis::Up})
      .Paint(paint)
      .Dip([=](Vector3 point) { return point.z + length * .8f; }, dip)
      .Warp([=](Vector3 point) {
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
  return {Collar(paint)
              .Add(Ball(.66f, 10).Paint(paint).Move(AnchorOf(FlyerKind::Scarf)))
              .Add(Tube(overChest, .17f, {.Flatness = 3.6f}).Paint(paint).Dip(1.35f, dip)),
          TwoEnds(6.6f, 1.8f, paint, dip)};
}

FlyerParts ApronStrings(Rgb paint, Rgb dip) {
  Shape bow = Ball({.95f, .55f, .35f}, 10).Rotate(Z, 24).Move(.9f, .25f, 0).Mirror().Add(Ball(.42f, 8));
  return {bow.Paint(paint).Move(AnchorOf(FlyerKind::ApronStrings)), TwoEnds(5.4f, 1.2f, paint, dip)};
}

FlyerParts Hose(Rgb paint, Rgb dip) {
  Shape hose = Tube(Trailing(6.2f), .4f, {.Up = Axis::Up}).Paint(paint);
  for (int stripe = 1; stripe <= 4; ++stripe) hose.Band(Z, -1.3f * stripe, .45f - 1.3f * stripe, dip);
  return {Ball(.7f, 10).Paint(dip).Move(AnchorOf(FlyerKind::Hose)),
          hose.Add(Capsule({0, 0, -6}, {0, 0, -6.4f}, .55f, 8).Paint(dip))};
}

FlyerParts Tail(Rgb paint, Rgb spines) {
  const auto radiusAt = [](float along) { return 1.05f * (1 - along * .78f); };
  constexpr float Length = 4.8f;
  Shape tail = Tube(Trailing(Length), radiusAt, {.Segments = 10, .Up = Axis::Up}).Coat(paint, -1, 1);
  for (const float along : {.3f, .55f, .8f}) {
    const Vector3 foot(0, radiusAt(along) - .15f, -Length * along);
    tail.Add(Capsule(foot, foot + Vector3(0, .7f, -.2f), .42f, .16f, 6).Paint(spines));
  }
  return {.Streaming = tail};
}

FlyerParts Braid(Rgb hair, Rgb bead) {
  Shape braid;
  for (int knot = 0; knot < 6; ++knot) {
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

FlyerParts PartsOf(const FigureLook& look) {
  const auto& [paint, dip] = look.FlyerPaints;
  switch (look.Flyer) {
    case FlyerKind::Scarf: return Scarf(paint, dip);
    case FlyerKind::ApronStrings: return ApronStrings(paint, dip);
    case FlyerKind::Hose: return Hose(paint, dip);
    case FlyerKind::Tail: return Tail(paint, dip);
    case FlyerKind::Braid: return Braid(paint, dip);
    case FlyerKind::WindUpKey: return WindUpKey(paint, dip);
  }
  return {};
}

}  // namespace

Vector3 AnchorOf(FlyerKind kind) {
  switch (kind) {
    case FlyerKind::Scarf: return {.8f, 3.05f, -1.65f};
    case FlyerKind::ApronStrings: return {0, 1.2f, -1.6f};
    case FlyerKind::Hose: return {.5f, 3.5f, -2.3f};
    case FlyerKind::Tail: return {0, 1, -1};
    case FlyerKind::Braid: return {.2f, 3.8f, -1.9f};
    case FlyerKind::WindUpKey: return {0, 1.7f, -1.2f};
  }
  return {};
}

Shape FigureFlyer(const FigureLook& look) {
  const FlyerParts parts = PartsOf(look);
  return At(Bone::Torso, parts.Fastening).Add(At(Bone::Flyer1, parts.Streaming)).Add(At(Bone::Rotor, parts.Spinning));
}

}  // namespace Tevo::Art
