/*
 * Makes flat shapes whose corners differ in opacity, so that the blend between corners produces
 * the fade. An inner part holds the strength and a border around it runs out to 0.
 */
#include "art/kit/Lights.h"

#include "art/kit/Outlines.h"

namespace Tevo::Art {
namespace {

/// A disc in the xy plane that has `shoulder` of its opacity left at half its radius.
Shape FadingDisc(float radius, Rgb paint, float opacity, float shoulder) {
  constexpr int Segments = 20;
  const auto corner = [&](int segment, float reach, float share) {
    return Corner{{OnCircle(360.f * segment / Segments) * radius * reach, 0}, {paint, opacity * share}};
  };
  Shape disc;
  // The inner fan falls from full opacity to the shoulder, the outer ring from there to 0.
  for (int i = 0; i < Segments; ++i) {
    disc.AddTriangle(corner(0, 0, 1), corner(i + 1, .5f, shoulder), corner(i, .5f, shoulder));
    disc.AddQuad(corner(i, .5f, shoulder), corner(i + 1, .5f, shoulder), corner(i + 1, 1, 0), corner(i, 1, 0));
  }
  return disc;
}

}  // namespace

Shape BlockShadow(float width, float depth, float opacity) {
  constexpr float Spread = 3.5f, Overlap = 1;
  // Core and edge are joined point by point, so both need the same number of corners and steps.
  // For a width of 10 they are 9 and 17 wide, which leaves 4 on each side for the fade.
  const Outline core = Fillet(Rectangle(width - Overlap, depth - Overlap), Overlap, 3);
  const Outline edge = Fillet(Rectangle(width + 2 * Spread, depth + 2 * Spread), Spread + Overlap, 3);
  const auto corner = [](Vector2 point, float alpha) { return Corner{{point.x, 0, point.y}, {Paints::Plum, alpha}}; };
  Shape shadow;
  for (std::size_t i = 0; i < core.size(); ++i) {
    const std::size_t next = (i + 1) % core.size();
    shadow.AddTriangle(corner({}, opacity), corner(core[next], opacity), corner(core[i], opacity));
    shadow.AddQuad(corner(core[i], opacity), corner(core[next], opacity), corner(edge[next], 0), corner(edge[i], 0));
  }
  return shadow.Move(1.2f, 0, -2);  // Away from the low sun.
}

Shape RoundShadow(float radius, float opacity) { return FadingDisc(radius, Paints::Plum, opacity, .8f).Rotate(X, 90); }

Shape Halo(float radius, Rgb paint, float strength) { return FadingDisc(radius, paint, strength, .3f); }

}  // namespace Tevo::Art
