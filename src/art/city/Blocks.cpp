/*
 * Builds simple scenery pieces by placing kit solids or stringing quads together. Moulding carries
 * the most: it sweeps a section along a whole stretch, and Bank and Outskirts are made from it.
 */
#include "art/city/Blocks.h"

#include <cmath>

namespace Tevo::Art {

Rgb Neon(unsigned index) {
  constexpr std::uint32_t Paints[] = {0xFF5FA2, 0x3FC8E8, 0xFFB62E, 0x8FD94A, 0xF2643C};
  return Hex(Paints[index % std::size(Paints)]);
}

Shape Block(Vector3 size, float chamfer) { return Slab(size, chamfer).Move(0, size.y / 2, 0); }

Shape Bar(Vector3 from, Vector3 to, float thickness) {
  return Tube({from, to}, thickness * .7f, {.Segments = 4, .Ends = TubeEnds::Open});
}

// Four segments put the corners on the axes, at the profile's radius r. The turn makes flat sides
// face the axes instead, at r / sqrt(2), and the scale brings them back out to r.
Shape SquareLathe(const Outline& profile) {
  const float diagonal = std::sqrt(2.f);
  return Lathe(profile, 4).Rotate(Y, 45).Scale({diagonal, 1, diagonal});
}

Shape Ground(float height, Vector2 min, Vector2 max) {
  return Shape().AddQuad({min.x, height, min.y}, {min.x, height, max.y}, {max.x, height, max.y},
                         {max.x, height, min.y});
}

Shape Moulding(const Outline& section) {
  constexpr float Step = StretchLength / 4;  // Short enough to follow the bend of the world.
  Shape moulding;
  for (float z = 0; z < StretchLength; z += Step)
    for (std::size_t i = 1; i < section.size(); ++i)
      moulding.AddQuad({section[i - 1], z}, {section[i - 1], z + Step}, {section[i], z + Step}, Vector3(section[i], z));
  return moulding;
}

Shape Bank(const Outline& section) {
  Shape end;
  for (std::size_t i = 1; i < section.size(); ++i)
    end.AddQuad({section[i - 1].x, BedHeight, 0}, {section[i - 1], 0}, {section[i], 0},
                Vector3(section[i].x, BedHeight, 0));
  // The end is copied before it is flipped, as the same shape closes both z = 0 and the far end.
  return Moulding(section).Add(end).Add(Shape(end).Scale({1, 1, -1}).Move(0, 0, StretchLength));
}

// Fog is worked out at the corners, so it takes a few of them on the way.
Shape Outskirts(float height, float edge) {
  return Moulding({{-1600, height}, {-700, height}, {-300, height}, {edge, height}});
}

}  // namespace Tevo::Art
