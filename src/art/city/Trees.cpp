/*
 * Builds trees and shrubs from lathed, tubed and ball shapes. `Tree` picks a style, modelled with
 * its foot on the origin, and scales the finished shape, so the measures in the style functions
 * hold for the usual size. A `Trunk` ends inside the leaves or branches above it, which hides its
 * open top. Detail sets the number of sides and which extras are added.
 */
#include "art/city/Trees.h"

#include "art/city/Blocks.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// All are modelled at this size.
constexpr float UsualSize = 13;

// Trunks halve this and some lathes take 2 off, so 6 is the least that still gives a trunk three
// sides.
int Roundness(Detail detail) { return ByDetail(detail, 12, 8, 6); }

Shape Trunk(float height, Detail detail) {
  Shape trunk = Lathe({{1.1f, 0}, {.8f, height}}, Roundness(detail) / 2).Paint(Timber);
  return detail == Detail::Far ? trunk : trunk.Dip(2.6f, Cream);
}

Shape Crown(Rgb leaves, Vector3 radii, int segments) {
  return Ball(radii, segments).Gradient(Dark(leaves, .82f), Lite(leaves, .3f), -radii.y, radii.y);
}

Shape BallTree(Rgb leaves, Detail detail) {
  Shape tree = Trunk(11, detail).Add(Crown(leaves, {5.5f, 5.2f, 5.5f}, Roundness(detail)).Move(0, 13.6f, 0));
  if (detail == Detail::Far) return tree;
  const int segments = ByDetail(detail, 8, 6, 6);
  return tree.Add(Crown(leaves, Vector3(3.3f), segments).Move(2.5f, 10.6f, -3.6f))
      .Add(Crown(leaves, Vector3(2.8f), segments).Move(.5f, 11.2f, 4.4f));
}

Shape Palm(Rgb leaves, Detail detail) {
  const Vector3 top{2.5f, 25, 0};
  Shape palm =
      Tube(Smooth({{0, 0, 0}, {.8f, 12, 0}, top}, ByDetail(detail, 3, 1, 1)), [](float t) { return 1.3f - .5f * t; },
           {.Segments = Roundness(detail) / 2, .Ends = TubeEnds::Open});
  palm.Paint(Hex(0xC98A5A));
  // Along the frond the radius starts at .5, swells to .85 where `t` is .4, and narrows to .15 at
  // the tip.
  const Shape frond =
      Tube(Smooth({{0, 0, 0}, {4.5f, 2.4f, 0}, {9, -2, 0}}, ByDetail(detail, 2, 1, 1)),
           [](float t) { return .15f + .7f * OnCircle(30 + 150 * t).y; },
           {.Segments = ByDetail(detail, 4, 3, 3), .Flatness = 2.8f, .Up = Axis::Up, .Ends = TubeEnds::Open})
          .Gradient(Dark(leaves, .85f), Lite(leaves, .25f), -2, 2.4f);
  const int fronds = ByDetail(detail, 7, 7, 5);
  // The tilt comes before the turn about y, so alternate fronds are raised along their own length,
  // whichever way they point.
  for (int i = 0; i < fronds; ++i)
    palm.Add(Shape(frond).Rotate(Z, i % 2 * 14.f).Rotate(Y, 360.f * i / fronds).Move(top));
  return palm;
}

Shape Cypress(Rgb leaves, Detail detail) {
  return Lathe({{0, 3}, {3.2f, 5.5f}, {3.7f, 12}, {2.4f, 22}, {0, 31}}, Roundness(detail) - 2)
      .Gradient(Dark(leaves, .8f), Lite(leaves, .2f), 3, 31)
      .Add(Trunk(5, detail));
}

Shape Fir(Rgb leaves, Detail detail) {
  Shape fir = Trunk(5, detail);
  for (int tier = 0; tier < 3; ++tier) {
    // The tiers start at 4, 9.6 and 15.2 and end at 15, 19.6 and 24.2, so the lower tips are
    // hidden in the tier above.
    Shape boughs = Lathe({{6.6f - 1.6f * tier, 0}, {0, 11.f - tier}}, Roundness(detail) - 2).Paint(leaves);
    // Painted before the move, so 3 counts from the tier's own foot; 12 lies beyond the highest
    // tip, at 11.
    if (detail != Detail::Far || tier == 2) boughs.Band(Y, 3, 12, Hex(0xFFFBF4));
    fir.Add(boughs.Move(0, 4 + 5.6f * tier, 0));
  }
  return fir;
}

Shape Umbrella(Rgb leaves, Detail detail) {
  return Trunk(11, detail)
      .Add(Bar({0, 10, 0}, {-1, 21, 3}, 1.1f).Add(Bar({0, 10, 0}, {1.5f, 17, -5}, .9f)).Paint(Timber))
      .Add(Crown(leaves, {8.5f, 2.4f, 9.5f}, Roundness(detail)).Move(-1, 22, 3))
      .Add(Crown(leaves, {5, 1.7f, 5.5f}, ByDetail(detail, 8, 6, 4)).Move(1.5f, 17.6f, -5.5f));
}

Shape UsualTree(TreeStyle style, Rgb leaves, Detail detail) {
  switch (style) {
    case TreeStyle::Ball: return BallTree(leaves, detail);
    case TreeStyle::Palm: return Palm(leaves, detail);
    case TreeStyle::Cypress: return Cypress(leaves, detail);
    case TreeStyle::Fir: return Fir(leaves, detail);
    case TreeStyle::Umbrella: return Umbrella(leaves, detail);
  }
  // Reached by a value outside the enumeration, which gives an empty tree.
  return {};
}

}  // namespace

Shape Tree(TreeStyle style, Rgb leaves, float size, Detail detail) {
  return UsualTree(style, leaves, detail).Scale(size / UsualSize);
}

Shape Shrub(Rgb leaves, float radius, Detail detail) {
  // Shaped with a radius of about 1 and scaled last, so the gradient's limits suit a shrub of
  // whatever size.
  return Lathe({{.9f, 0}, {1, .4f}, {.65f, .9f}, {0, 1.1f}}, Roundness(detail) - 2)
      .Gradient(Dark(leaves, .82f), Lite(leaves, .25f), 0, 1.1f)
      .Scale(radius);
}

}  // namespace Tevo::Art
