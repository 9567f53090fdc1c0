/*
 * Sets a landmark on an oval island before an upright disc of sky, with a paler sun and a cream
 * frame.
 */
#include "art/items/CityBadge.h"

#include "art/kit/Solids.h"

namespace Tevo::Art {

Shape CityBadge(Landmark landmark, std::uint32_t sky, std::uint32_t land) {
  using namespace Paints;
  Shape backdrop = Plate(Disc(6, 40)).Paint({}, 1).Gradient(Lite(Hex(sky), .6f), Hex(sky), -5, 4);
  backdrop.Add(Plate(Disc(2.1f, 28)).Paint(Lite(Sun, .45f), 1).Move(2.5f, 1.6f, -.05f))
      .Add(Ring(6, .42f, 40, 8).Paint(Cream));
  Shape island = Lathe({{0, -1.5f}, {4.4f, -1.5f}, {5.3f, -.9f}, {5.3f, -.3f}, {4.9f, 0}, {0, 0}}, 32);
  island.Paint(Hex(land)).Dip(-.6f, Cream).Scale({1, 1, .75f});
  // The island is 5.3 * .75 = 3.975 deep on either side, so at z 4.6 the middle of the backdrop
  // stands behind it.
  return island.Add(BuildLandmark(landmark, {9.2f, 11})).Add(backdrop.Rotate(X, 12).Move(0, 2.9f, 4.6f));
}

}  // namespace Tevo::Art
