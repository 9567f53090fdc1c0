#include "art/city/Street.h"

#include "art/kit/Dice.h"
#include "art/kit/Lights.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float BedHeight = -.9f;
constexpr float KerbEdge = 31, KerbWidth = 4, HouseFronts = 50;

/// A level rectangle from one corner to the other, seen from above.
Shape Ground(float height, Vector2 min, Vector2 max) {
  return Shape().AddQuad({min.x, height, min.y}, {min.x, height, max.y}, {max.x, height, max.y},
                         {max.x, height, min.y});
}

Shape Strip(float height, float left, float right) {
  Shape strip;
  for (float z = 0; z < StretchLength; z += BendStep) strip.Add(Ground(height, {left, z}, {right, z + BendStep}));
  return strip;
}

/// Draws a cross-section, listed from left to right over its top, along the whole stretch.
Shape Moulding(const Outline& section) {
  Shape moulding;
  for (float z = 0; z < StretchLength; z += BendStep)
    for (std::size_t i = 1; i < section.size(); ++i)
      moulding.AddQuad({section[i - 1], z}, {section[i - 1], z + BendStep}, {section[i], z + BendStep},
                       Vector3(section[i], z));
  return moulding;
}

Shape Palm(Rgb leaves, float height, Detail detail) {
  const Vector3 top{2.5f, height * 1.9f, 0};
  Shape palm = Tube(Smooth({{0, 0, 0}, {.8f, height * .9f, 0}, top}, 3), [](float t) { return 1.3f - .5f * t; },
                    {.Segments = 6, .Ends = TubeEnds::Open});
  palm.Paint(Hex(0xC98A5A)).Dip(3, Cream);
  const Shape frond = Tube(Smooth({{0, 0, 0}, {4.5f, 2.4f, 0}, {9, -2, 0}}, detail == Detail::Near ? 3 : 1),
                           [](float t) { return .15f + .6f * OnCircle(30 + 150 * t).y; },
                           {.Segments = 4, .Flatness = 2.6f, .Up = Axis::Up, .Ends = TubeEnds::Open})
                          .Gradient(Dark(leaves, .85f), Lite(leaves, .25f), -2, 2.4f);
  for (int i = 0; i < 7; ++i) palm.Add(Shape(frond).Rotate(Z, i % 2 * 14.f).Rotate(Y, 360.f * i / 7).Move(top));
  return palm;
}

Shape BallTree(Rgb leaves, float height, float radius, Detail detail) {
  const int segments = detail == Detail::Near ? 14 : detail == Detail::Middle ? 10 : 6;
  const auto crown = [&](float size, int roundness) {
    return Ball({size, size * .95f, size}, roundness).Gradient(Dark(leaves, .82f), Lite(leaves, .3f), -size, size);
  };
  Shape tree = Lathe({{1.1f, 0}, {.8f, height}}, segments / 2 + 1).Paint(Hex(0x8A5A4A)).Dip(2.6f, Cream);
  tree.Add(crown(radius, segments).Move(0, height * .8f + radius * .55f, 0));
  if (detail == Detail::Far) return tree;
  return tree.Add(crown(radius * .6f, segments - 4).Move(radius * .45f, height * .8f, -radius * .65f))
      .Add(crown(radius * .5f, segments - 4).Move(radius * .1f, height * .85f, radius * .8f));
}

/// Leans its light towards +x.
Shape StreetLamp(Detail detail) {
  const int segments = detail == Detail::Near ? 8 : 4;
  const Path post{{0, 0, 0}, {0, 10, 0}, {0, 21, 0}, {.5f, 25, 0}, {2.4f, 27, 0}, {4, 26, 0}};
  return Tube(Smooth(post, detail == Detail::Near ? 2 : 1), .5f, {.Segments = segments, .Ends = TubeEnds::Open})
      .Add(Lathe({{1.1f, 0}, {1, 3}, {.4f, 4}}, segments))
      .Paint(Ink)
      .Band(Y, 4.5f, 6.5f, Cream)
      .Add(Ball(1.8f, segments + 2)
               .Paint(Hex(0xFFE9A8), .95f)
               .Dip([](Vector3 at) { return .9f - at.y; }, Ink)
               .Move(4, 24.6f, 0));
}

/// Looks towards +x.
Shape Bench(Rgb paint) {
  Shape bench =
      Slab({3, .8f, 9}, .3f).Move(0, 2.4f, 0).Add(Slab({.8f, 2.6f, 9}, .3f).Move(-1.5f, 4.2f, 0)).Paint(paint);
  for (const float z : {-3.2f, 3.2f}) bench.Add(Slab({2.8f, 2.2f, .9f}, .2f).Paint(Ink).Move(-.2f, 1.1f, z));
  return bench;
}

Shape Paving(const City& city) {
  const float kerbBack = -KerbEdge - KerbWidth;
  Shape paving = Moulding({{kerbBack, PavementHeight},
                           {kerbBack + .6f, 2.6f},
                           {-KerbEdge - .9f, 2.6f},
                           {-KerbEdge, 1.7f},
                           {-KerbEdge, BedHeight}});
  paving.Paint(Lite(city.Pavement, .6f)).Dip(.7f, city.GroundFloor);
  for (int i = 0; i < 16; ++i) {
    const float z = i * StretchLength / 16;
    paving.Add(Ground(PavementHeight, {-HouseFronts, z}, {kerbBack, z + StretchLength / 16})
                   .Paint(Lite(city.Pavement, i % 2 ? .16f : .26f)));
  }
  // Reaches far out behind the houses, for a runner in flight looks over them.
  return paving.Add(Strip(PavementHeight, -400, -HouseFronts).Paint(city.Pavement));
}

}  // namespace

Model Rails(const City& city, Detail detail) {
  const Rgb sleeperPaint = Rgb(city.TrackBed) * Rgb(.77f, .75f, .82f);
  const Shape sleeper = detail == Detail::Near ? Slab({15.5f, 1, 4.2f}, .4f).Move(0, -.55f, 0)
                                               : Ground(-.2f, {-7.75f, -2.6f}, {7.75f, 2.6f});
  Model rails;
  Dice dice(1);
  for (int i = 0; i < 16; ++i) {
    const float wear = dice.Between(.96f, 1.05f);
    rails.Solid.Add(Shape(sleeper).Paint(sleeperPaint * wear).Move(0, 0, (i + .5f) * StretchLength / 16));
  }
  Shape rail = Moulding({{-.62f, .45f}, {-.4f, .85f}, {.4f, .85f}, {.62f, .45f}}).Paint(Hex(0xF4D3AE));
  if (detail != Detail::Far) {
    rail.Add(Moulding({{-1, BedHeight}, {-.62f, .45f}}).Mirror().Paint(Dark(sleeperPaint, .85f)));
  }
  rails.Solid.Add(rail.Move(5.6f, 0, 0).Mirror());
  return rails;
}

Model TrackBed(const City& city) {
  Model bed;
  // Paler paths between the lanes make the three easy to tell apart.
  for (const float lane : {-20.f, 0.f, 20.f})
    bed.Solid.Add(Strip(BedHeight, lane - 8.8f, lane + 8.8f).Paint(city.TrackBed));
  bed.Solid.Add(
      Strip(BedHeight, 8.8f, 11.2f).Add(Strip(BedHeight, 28.8f, KerbEdge)).Mirror().Paint(Lite(city.TrackBed, .16f)));

  Dice dice(4);
  for (const float z : {32.f, 92.f, 152.f}) {
    const Vector3 left{-KerbEdge, ShadowHeight / 2, z}, right{KerbEdge, ShadowHeight / 2, z - 26};
    const Vector3 width{0, 0, dice.Between(13, 25)};
    bed.Shadow.Add(Shape().AddQuad(left, left + width, right + width, right).Paint(Hex(0xFFD58A), .3f));
  }
  return bed;
}

Model Pavement(const City& city, int variant, Detail detail) {
  Model side{Paving(city)};
  Dice dice(variant);
  for (int i = 0; i < 4; ++i) {
    const float z = 22.5f + 45 * i;
    const float height = dice.Between(11, 16), radius = dice.Between(4.8f, 6), ripeness = dice.Between(0, .3f);
    const Rgb leaves = glm::mix(Rgb(city.Leaves), Lite(Sun, .3f), ripeness);
    const Shape tree =
        city.Trees == TreeStyle::Palm ? Palm(leaves, height, detail) : BallTree(leaves, height, radius, detail);
    side.Solid.Add(Shape(tree).Move(-41, PavementHeight, z));
    if (detail == Detail::Near) side.Shadow.Add(RoundShadow(6.5f, .35f).Move(-41, PavementHeight + ShadowHeight, z));
  }
  if (detail == Detail::Far) return side;
  for (const float z : {45.f, 135.f}) side.Solid.Add(StreetLamp(detail).Move(-36.5f, PavementHeight, z));
  if (detail == Detail::Near) side.Solid.Add(Bench(city.Livery).Move(-39, PavementHeight, 90));
  return side;
}

}  // namespace Tevo::Art
