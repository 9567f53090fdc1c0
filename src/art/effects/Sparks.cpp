/*
 * Builds the meshes of particles, one function for each: it shapes an outline or a solid around
 * the origin and paints it. The functions share no state.
 */
#include "art/effects/Sparks.h"

#include "art/kit/Lights.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {

Model Sparkle() { return {Extrude(Star(4, 1, .24f), .05f).Paint(Hex(0xFFF6D2), 1)}; }

Model SwipeArrow() {
  // `rim` pushes the outline outwards. The ink copy is larger but only .2 thick instead of .3, so
  // it shows as a border while the arrow's faces stand out from it.
  const auto arrow = [](float rim) {
    const float shaft = .55f + rim, wing = 1.5f + 2.2f * rim, tail = -1.9f - rim, neck = .2f - rim,
                tip = 1.9f + 1.6f * rim;
    return Fillet({{-shaft, tail}, {shaft, tail}, {shaft, neck}, {wing, neck}, {0, tip}, {-wing, neck}, {-shaft, neck}},
                  .25f + rim);
  };
  return {Extrude(arrow(0), .3f).Paint(Paints::Sun, 1).Add(Extrude(arrow(.16f), .2f).Paint(Paints::Ink, 1))};
}

Model BurstRing() { return {Ring(3, .55f, 32).Paint(Hex(0xFFD75E), 1)}; }

Model Pill() { return {Capsule({0, -.35f, 0}, {0, .35f, 0}, .1f, .17f, 8).Paint(Rgb(1), .8f)}; }

Model Puff() { return {Ball(1, 10).Paint(Rgb(1), .6f)}; }

Model Flake() { return {Plate(Disc(1, 9)).Paint(Rgb(1), .8f)}; }

Model Petal() {
  return {Plate({{0, -1}, {.5f, -.2f}, {.4f, .6f}, {0, 1}, {-.4f, .6f}, {-.5f, -.2f}}).Paint(Rgb(1), .6f)};
}

Model Sliver() {
  constexpr float HalfWidth = .008f;
  // The tail is as white as the head but has no opacity, so the strip fades without darkening.
  const Vector4 head(1), tail(1, 1, 1, 0);
  return {Shape().AddQuad({{-HalfWidth, -.5f, 0}, tail}, {{-HalfWidth, .5f, 0}, head}, {{HalfWidth, .5f, 0}, head},
                          {{HalfWidth, -.5f, 0}, tail})};
}

Model Glow() { return {Halo(1, Rgb(1), 1)}; }

}  // namespace Tevo::Art
