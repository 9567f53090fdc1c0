/*
 * Builds the ground of one stretch of street and what stands on it. A stretch runs from z = 0
 * along +z for `StretchLength`, and its pieces are spaced so that copies join end to end. Surfaces
 * go into a model's `Solid`, while see-through shadows and strips of sunlight go into its
 * `Shadow`. `Pavement` puts the smaller shapes together on the left, at negative x, and leaves
 * more of them out as the detail falls.
 */
#include "art/city/Street.h"

#include "art/city/Blocks.h"
#include "art/kit/Dice.h"
#include "art/kit/Lights.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float KerbBack = KerbEdge + 4, HouseFronts = 50;
// `Weeds` finds the gaps between sleepers with this number too, so both change together.
constexpr int SleepersInAStretch = 16;

Shape Daisy(float height) {
  Shape flower = Ball({.16f, .16f, .1f}, 6).Paint(Sun, .4f);
  // Each petal is moved out before it is turned, so six of them at 60 degrees close the circle.
  for (int i = 0; i < 6; ++i) flower.Add(Plate(Disc(.15f, 6)).Paint(Cream, .6f).Move(.27f, 0, 0).Rotate(Z, 60.f * i));
  return flower.Rotate(X, 35).Move(0, height, -.1f).Add(Bar({}, {0, height, 0}, .07f).Paint(Hex(0x4FA970)));
}

Shape Tuft() {
  Shape tuft;
  for (const float lean : {-42.f, -14.f, 12.f, 38.f})
    tuft.Add(Lathe({{.1f, 0}, {.17f, .5f}, {0, 1.2f}}, 4).Rotate(Z, lean));
  return tuft.Coat(Hex(0x5FB070), 0, 1);
}

/// What stands to the left throws bars across the track, as slanted as the sun's strips of light.
Shape BarsOfShadow(RailShadow shadow) {
  constexpr int Bars = 8;
  // The rails' tops are at .85, so a height of 1 clears them. `TrackBed` slants its strips of
  // light by the same 26.
  constexpr float OverRails = 1, Slant = 26, Darkness = .5f, SoftEdge = 1.5f;
  const bool begins = shadow == RailShadow::Begins || shadow == RailShadow::BeginsAndEnds;
  const bool ends = shadow == RailShadow::Ends || shadow == RailShadow::BeginsAndEnds;
  Shape bars;
  for (int i = 0; i < Bars; ++i) {
    const float share = (i + .5f) / Bars, width = i % 2 ? 3 : 7;
    // The fade goes by the bar's middle: with `Begins` the opacity climbs from about .03 to .47,
    // with `Ends` it falls likewise, and with both it peaks near .12. `clear` keeps the plum, so
    // that soft edges lose opacity without changing hue.
    const Vector4 dark(Plum, Darkness * (begins ? share : 1) * (ends ? 1 - share : 1)), clear(Plum, 0);
    const auto addStrip = [&, z = share * StretchLength](float from, float to, Vector4 first, Vector4 last) {
      bars.AddQuad({{-KerbEdge, OverRails, z + from}, first}, {{-KerbEdge, OverRails, z + to}, last},
                   {{KerbEdge, OverRails, z + to - Slant}, last}, {{KerbEdge, OverRails, z + from - Slant}, first});
    };
    addStrip(-SoftEdge, 0, clear, dark);
    addStrip(0, width, dark, dark);
    addStrip(width, width + SoftEdge, dark, clear);
  }
  return bars;
}

}  // namespace

Model Rails(const City& city, RailShadow shadow, Detail detail) {
  const Rgb sleeperPaint = Rgb(city.TrackBed) * Rgb(.77f, .75f, .82f);
  const Shape sleeper = detail == Detail::Near ? Slab({15.5f, 1, 4.2f}, .4f).Move(0, -.55f, 0)
                                               : Ground(-.2f, {-7.75f, -2.6f}, {7.75f, 2.6f});
  Model rails;
  Dice dice(1);
  for (int i = 0; i < SleepersInAStretch; ++i) {
    const float wear = dice.Between(.96f, 1.05f);
    // The half step centres a sleeper in its sixteenth of the stretch. That leaves half a gap at
    // either end, and an even rhythm across the joint.
    rails.Solid.Add(
        Shape(sleeper).Paint(sleeperPaint * wear).Move(0, 0, (i + .5f) * StretchLength / SleepersInAStretch));
  }
  Shape rail = detail == Detail::Far ? Strip(.85f, -.62f, .62f)
                                     : Moulding({{-.62f, .45f}, {-.4f, .85f}, {.4f, .85f}, {.62f, .45f}});
  rail.Paint(Hex(0xF4D3AE));
  if (detail != Detail::Far) {
    rail.Add(Moulding({{-1, BedHeight}, {-.62f, .45f}}).Mirror().Paint(Dark(sleeperPaint, .85f)));
  }
  // The rail is moved first, so that mirroring makes the second one on the other side of the lane.
  rails.Solid.Add(rail.Move(5.6f, 0, 0).Mirror());
  if (shadow != RailShadow::None) rails.Shadow = BarsOfShadow(shadow);
  return rails;
}

Model TrackBed(const City& city) {
  Model bed;
  // Paler paths between the lanes make the three easy to tell apart.
  for (const float lane : {-20.f, 0.f, 20.f})
    bed.Solid.Add(Strip(BedHeight, lane - 8.8f, lane + 8.8f).Paint(city.TrackBed));
  // The paths fill exactly what the lanes leave: 20 - 8.8 = 11.2 and 20 + 8.8 = 28.8. Another lane
  // width has to change these as well.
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

Model Weeds(const City& city) {
  Shape weeds;
  Dice dice(9);
  for (int i = 0; i < 72; ++i) {
    const float x = dice.Between(-12, 10), along = dice.Between(-3, 3), size = dice.Between(.7f, 1.2f);
    // Out of nine, five are pebbles, two are plain tufts and two are tufts with a daisy.
    Shape weed =
        i % 9 < 5 ? Ball({.55f, .35f, .45f}, 6).Paint(Lite(city.TrackBed, size - .6f)).Rotate(Y, 50.f * i) : Tuft();
    if (i % 9 > 6) weed.Add(Daisy(1.5f));
    // `i % 4 % 3` runs 0, 1, 2, 0, so the gap nearest to z = 0 gets half of the weeds and the next
    // two a quarter each.
    weeds.Add(weed.Scale(size).Move(x, BedHeight, along - (1 + i % 4 % 3) * StretchLength / SleepersInAStretch));
  }
  return {weeds};
}

Shape Kerb(const City& city) {
  return Moulding({{-KerbBack, PavementHeight}, {-KerbBack + .6f, 2.6f}, {-KerbEdge - .9f, 2.6f}, {-KerbEdge, 1.2f}})
      .Paint(Lite(city.Pavement, .6f))
      .Add(Moulding({{-KerbEdge, 1.2f}, {-KerbEdge, BedHeight}}).Paint(city.GroundFloor));
}

Shape StreetLamp(Detail detail) {
  const bool isNear = detail == Detail::Near;
  const Path post{{0, 0, 0}, {0, 19, 0}, {.5f, 25, 0}, {2.4f, 27, 0}, {4, 26, 0}};
  Shape lamp = Tube(Smooth(post, isNear ? 2 : 1), .5f, {.Segments = isNear ? 6 : 3, .Ends = TubeEnds::Open});
  if (isNear) lamp.Add(Lathe({{1.1f, 0}, {1, 3}, {.4f, 4}}, 6));
  // The bulb reaches up to 26.4 and so covers the open end of the post at 26.
  return lamp.Paint(Ink).Add(Ball(1.8f, isNear ? 8 : 6).Paint(Hex(0xFFE9A8), .95f).Move(4, 24.6f, 0));
}

Shape Bench(Rgb paint) {
  Shape bench =
      Slab({3, .8f, 9}, .3f).Move(0, 2.4f, 0).Add(Slab({.8f, 2.6f, 9}, .3f).Move(-1.5f, 4.2f, 0)).Paint(paint);
  for (const float z : {-3.2f, 3.2f}) bench.Add(Slab({2.8f, 2.2f, .9f}, .2f).Paint(Ink).Move(-.2f, 1.1f, z));
  return bench;
}

Shape CityTree(const City& city, int seed, float size, Detail detail) {
  Dice dice(seed);
  // Both draws are made whatever the detail, so a tree keeps its size and hue when its detail
  // changes.
  const float growth = dice.Between(.9f, 1.15f), ripeness = dice.Between(0, .25f);
  return Tree(city.Trees, glm::mix(Rgb(city.Leaves), Lite(Sun, .3f), ripeness), size * growth, detail);
}

Model Pavement(const City& city, int variant, Detail detail) {
  Model side{Kerb(city).Add(Outskirts(PavementHeight, -HouseFronts).Paint(city.Pavement))};
  // Even numbers, so that the two paints still alternate across the joint with the next stretch.
  const int flagstones = ByDetail(detail, 16, 16, 4);
  for (int i = 0; i < flagstones; ++i) {
    const float length = StretchLength / flagstones;
    side.Solid.Add(Ground(PavementHeight, {-HouseFronts, i * length}, {-KerbBack, (i + 1) * length})
                       .Paint(Lite(city.Pavement, i % 2 ? .16f : .26f)));
  }
  for (int i = 0; i < 4; ++i) {
    const Vector3 place(-41, PavementHeight, 22.5f + 45 * i);
    // Even variants have the ornament in the second place, odd ones in the third. Four seeds are
    // set aside for each variant, so that two variants share no tree.
    side.Solid.Add(i == 1 + variant % 2 ? BuildOrnament(city.Ornament, detail).Move(place)
                                        : CityTree(city, 4 * variant + i, 13, detail).Move(place));
    if (detail == Detail::Near) side.Shadow.Add(RoundShadow(6.5f, .35f).Move(place + Axis::Up * ShadowHeight));
  }
  if (detail == Detail::Far) return side;
  // Each lamp is halfway between two places, as 45 is between 22.5 and 67.5.
  for (const float z : {45.f, 135.f}) side.Solid.Add(StreetLamp(detail).Move(-36.5f, PavementHeight, z));
  if (detail == Detail::Near) side.Solid.Add(Bench(city.Livery).Move(-39, PavementHeight, 4));
  return side;
}

}  // namespace Tevo::Art
