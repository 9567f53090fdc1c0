/*
 * Shares the metal coats, stars and discs of the items, all modelled around the origin. A coat's
 * `bottom` and `top` are heights at the moment of coating, so a shape is best coated before it is
 * turned or moved.
 */
#include "art/items/Gilding.h"

#include <algorithm>

#include "art/kit/Solids.h"

namespace Tevo::Art {

Shape Plated(Shape shape, Metal metal, float bottom, float top) {
  // Metal is the index, so the rows must keep the order of the enum. Each holds the deep tone,
  // then the bright one.
  static constexpr std::uint32_t Tones[][2] = {
      {0xB8622F, 0xF2A76B}, {0x93A7C4, 0xF0F5FA}, {0xFFA51F, 0xFFDD5E}, {0x4CB8F0, 0xC9F7FF}};
  const auto& [deep, bright] = Tones[int(metal)];
  return shape.Paint({}, .22f).Gradient(Hex(deep), Hex(bright), bottom, top);
}

Shape Glint(Vector3 place, float radius) {
  return Extrude(Star(4, radius, radius * .3f), radius * .15f).Paint(Hex(0xFFFDF2), 1).Move(place);
}

Shape SoftStar(float radius, float depth) {
  return Extrude(Fillet(Star(5, radius, radius * .55f), radius * .2f), depth, std::min(depth * .3f, radius * .08f));
}

Shape Puck(float radius, float depth, int segments) {
  // The edge takes 70% of half the depth, but at most a quarter of the radius, so a flat face
  // remains. For a radius of 1.6 and a depth of .7 it is .245, and the face ends at 1.355.
  const float half = depth / 2, edge = std::min(half * .7f, radius * .25f), flat = radius - edge;
  return Lathe({{0, -half},
                {flat * .95f, -half},
                {flat, -half},
                {radius, edge - half},
                {radius, half - edge},
                {flat, half},
                {flat * .95f, half},
                {0, half}},
               segments)
      .Rotate(X, 90);
}

Shape Gem() {
  Shape gem = Lathe({{0, -1}, {1, .1f}, {.62f, .55f}, {0, .55f}}, 8);
  // Each facet has one flat tone, which glows enough to outweigh the smooth light.
  for (Triangle& facet : gem.Triangles) {
    const Vector3 facing = glm::normalize(facet.AreaNormal());
    // Brightest towards +y and -x: a facet that faces straight up gets .92, one that faces down
    // .08. Between +y and -x the sum can reach 1.08, hence the clamp.
    const float light = .5f + .42f * facing.y - .4f * facing.x;
    for (Corner& corner : facet.Corners)
      corner.Paint = {glm::mix(Hex(0x2E9BE6), Hex(0xE4FDFF), std::clamp(light, 0.f, 1.f)), .8f};
  }
  return gem;
}

}  // namespace Tevo::Art
