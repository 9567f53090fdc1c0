// The places among houses: station, market and gate.
#include <cmath>

#include "art/city/Blocks.h"
#include "art/city/Roofs.h"
#include "art/city/Street.h"
#include "art/kit/Dice.h"
#include "art/places/Places.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// The heights of the hall count from y = 0, not from the platform; Station lifts only the
// furniture by PlatformHeight.
constexpr float PlatformHeight = 6, HallWall = -72, HallEaves = 58;
constexpr Vector3 SquareMiddle{-90, 0, 105};

/// A peg of a person, 10 high.
Shape Bystander(int number, Detail detail) {
  const int round = ByDetail(detail, 8, 6, 6);
  const Rgb skins[] = {Hex(0xF2B894), Hex(0xA8683F), Hex(0xE0A070)};
  // The hair is coloured while the head is still centred on the origin, so .7 is measured from its
  // middle; only then is it moved up. Skin goes by threes and hair by twos, which makes six
  // different heads. A negative number would read outside `skins`.
  return Lathe({{2.1f, 0}, {1.9f, 4.5f}, {.8f, 6.4f}}, round)
      .Paint(Lite(Neon(number), .2f))
      .Add(Ball(2, round)
               .Paint(skins[number % 3])
               .Dip([](Vector3 at) { return .7f - at.y; }, number % 2 ? Ink : Timber)
               .Move(0, 7.9f, 0));
}

/// Readable from both ways along the track.
Shape HangingClock(float radius) {
  // Built with a radius of 1 and scaled at the end. The case is .18 deep on either side of the
  // middle, the dial lies at -.22 and the hands at -.26, so each layer shows before the last.
  Shape face = Plate(Disc(.82f, 12)).Paint(Cream, .8f).Move(0, 0, -.22f);
  face.Add(Plate(Rectangle(.14f, .66f))
               .Move(0, .26f, 0)
               .Add(Plate(Rectangle(.5f, .14f)).Move(.18f, 0, 0))
               .Paint(Ink)
               .Move(0, 0, -.26f));
  return Extrude(Disc(1, 12), .36f).Paint(Ink).Add(face).Add(Shape(face).Rotate(Y, 180)).Scale(radius);
}

/// Half an arch of the hall's roof, with four points at least.
Path RibAt(HallStyle style, float z, Detail detail) {
  // At x = -34 the three shapes are all above 125: about 130, 139 and 127. That keeps them over
  // the flights that pass through the hall.
  Outline arc;
  if (style == HallStyle::Mansard)
    arc = {{HallWall, HallEaves}, {-64, 90}, {-52, 112}, {-38, 128}, {0, 138}};
  else if (style == HallStyle::Pointed)
    arc = {{HallWall, HallEaves}, {-69, 84}, {-58, 110}, {-38, 136}, {0, 170}};
  else
    AppendArc(arc, {0, HallEaves}, {-HallWall, 78}, 180, 90, ByDetail(detail, 8, 6, 4));
  // The first point is the foot of the wall and the second the eaves. Hall counts on this order
  // when it glazes from rib[1] on.
  Path rib{{HallWall, 0, z}};
  for (const Vector2& point : arc) rib.emplace_back(point, z);
  return rib;
}

/// Roofs on mushroom posts over the platform alone.
Shape Canopies(const City& city, Detail detail) {
  // The roof has its valley at x = -57, 49 high, exactly where the mushroom posts end. Being a
  // bare surface, it needs the reversed copy as a ceiling. Its edge stops at -37.5, short of the
  // lanes.
  const Shape roof = Moulding({{HallWall, 56}, {-57, 49}, {-38, 58}});
  Shape canopies = Shape(roof).Paint(Lite(city.Livery, .25f)).Add(Shape(roof).TurnInsideOut().Paint(Cream, .3f));
  canopies.Add(Moulding({{-38.5f, 60}, {-37.5f, 57}}).Paint(city.LiveryDip));
  for (int i = 0; i < 4; ++i)
    canopies.Add(Lathe({{1.5f, 0}, {1.3f, 38}, {5, 49}}, ByDetail(detail, 8, 6, 5))
                     .Paint(city.Livery, .15f)
                     .Band(Y, 0, 7, Cream)
                     .Move(-57, 0, 22.5f + 45 * i));
  return canopies;
}

Shape Hall(const City& city, Detail detail) {
  Shape hall = Bank({{-120, 0}, {-120, HallEaves}, {HallWall, HallEaves}, {HallWall, 0}});
  hall.Paint(Lite(city.Wall(2), .35f)).Dip(16, city.GroundFloor);
  for (int i = 0; i < 4; ++i) {
    const float z = 22.5f + 45 * i;
    if (city.Stations != HallStyle::Canopies)
      hall.Add(Tube(RibAt(city.Stations, z, detail), 2.3f, {.Segments = 4, .Ends = TubeEnds::Open})
                   .Paint(city.Livery, .15f));
    // Windows sit midway between the ribs. For the last one that is 157.5 + 22.5 = 180, so it is
    // put back by a stretch to the near end, where it covers the joint with the stretch before.
    hall.Add(Plate(Arch(26, 32, ByDetail(detail, 6, 4, 3)))
                 .Paint(LampLight, .8f)
                 .Rotate(Y, -90)
                 .Move(HallWall + .3f, 38, z + 22.5f - (i == 3 ? StretchLength : 0)));
  }
  // Canopies have neither ribs nor glass, so this has to come before the roof is glazed.
  if (city.Stations == HallStyle::Canopies) return hall.Add(Canopies(city, detail));
  // The roof is glazed only halfway up, so that the sky stays in view.
  const Path rib = RibAt(city.Stations, 0, Detail::Middle);
  // Reads rib[1] to rib[4], hence at least four points after the foot. The fixed detail above
  // matters as well: with eight steps in the arc, three panes would end lower than with six.
  for (int i = 1; i < 4; ++i) {
    const Shape panes = Moulding({rib[i + 1], rib[i]}).Paint(Lite(city.SkyTop, i % 2 ? .55f : .75f), .7f);
    hall.Add(panes).Add(Shape(panes).TurnInsideOut());
  }
  return hall;
}

Shape Awning(Rgb paint, Detail detail) {
  Shape awning;
  // Keep these odd. With 7 the middle stripe is number 3 and the awning lies evenly from -13 to
  // 13; an even count would shift it by half a stripe.
  const int stripes = ByDetail(detail, 7, 7, 3);
  for (int i = 0; i < stripes; ++i) {
    awning.Add(Extrude({{-8.5f, 13}, {8.5f, 13}, {8.5f, 14.6f}, {0, 21}, {-8.5f, 14.6f}}, 26.f / stripes)
                   .Paint(i % 2 ? Cream : paint, .25f)
                   .Move(0, 0, (i - stripes / 2) * 26.f / stripes));
  }
  return awning;
}

Shape Parasols(Rgb paint, Detail detail) {
  Shape parasol;
  // An even number, so that cream and paint alternate all the way round and no two equal wedges
  // meet.
  const int wedges = ByDetail(detail, 10, 8, 6);
  for (int i = 0; i < wedges; ++i) {
    const Vector2 a = OnCircle(360.f * i / wedges) * 8.5f, b = OnCircle(360.f * (i + 1) / wedges) * 8.5f;
    parasol.Add(
        Shape().AddTriangle({{0, 19, 0}}, {{b.x, 14, b.y}}, {{a.x, 14, a.y}}).Paint(i % 2 ? Cream : paint, .3f));
  }
  parasol.Add(Shape(parasol).TurnInsideOut()).Add(Bar({0, 5, 0}, {0, 20, 0}, .7f).Paint(Timber));
  // The two are 14 apart but 17 wide, so one is raised by 1.5 to pass over the other. The copy is
  // taken before the original moves.
  return Shape(parasol).Move(1, 0, -7).Add(parasol.Move(1, 1.5f, 7));
}

Shape Tent(Rgb paint) {
  // The square tent is stretched along z to about 12.8 either way, enough to cover a counter 22
  // long. The ball is added after that and so stays round.
  return SquareLathe({{9.5f, 12}, {9.5f, 14}, {4, 18.5f}, {0, 27}})
      .Scale({.95f, 1, 1.35f})
      .Paint(paint, .2f)
      .Band(Y, 11, 14, Cream)
      .Add(Ball(1.1f, 5).Paint(Sun, .4f).Move(0, 27.4f, 0));
}

/// A flat roof with a row of lanterns along its front.
Shape LanternRoof(const City& city, Rgb paint, Detail detail) {
  Shape roof = Block({17, 1.8f, 27}).Paint(city.GroundFloor).Band(Y, 1, 3, paint).Move(0, 14, 0);
  // Lanterns 5.4 apart hang at x = 8, just inside the front edge at 8.5. Their tops are at 13.6, a
  // little below the slab.
  for (int i = -2; i <= 2; ++i)
    roof.Add(Ball({1.7f, 2, 1.7f}, ByDetail(detail, 8, 6, 4))
                 .Paint(i % 2 ? Hex(0xF2643C) : LampLight, .9f)
                 .Move(8, 11.6f, i * 5.4f));
  return roof;
}

Shape StallRoof(const City& city, Rgb paint, Detail detail) {
  switch (city.Markets) {
    case StallStyle::Awnings: return Awning(paint, detail);
    case StallStyle::Parasols: return Parasols(paint, detail);
    case StallStyle::Tents: return Tent(paint);
    case StallStyle::Lanterns: return LanternRoof(city, paint, detail);
  }
  return {};
}

Shape Stall(const City& city, int number, Detail detail) {
  const Rgb paint = number % 2 ? Rgb(city.Livery) : Neon(number);
  Shape stall = Block({11, 5, 22}).Paint(Lite(Timber, .3f)).Add(StallRoof(city, paint, detail));
  // Parasols bring their own poles, which stand on the counter. The other roofs need these two
  // posts at the front.
  if (city.Markets != StallStyle::Parasols)
    for (const float z : {-11.f, 11.f}) stall.Add(Bar({6, 0, z}, {6, 13, z}, .7f).Paint(Cream));
  if (detail == Detail::Far) return stall;
  // Small shrubs in three colours serve as heaps of goods. They stand at 5, the top of the
  // counter.
  for (int i = -1; i <= 1; ++i) stall.Add(Shrub(Neon(number + i + 2), 3, Detail::Far).Move(2, 5, i * 7.f));
  return stall;
}

/// A line that sags between two points, with the flags, lanterns or bulbs of the city's markets.
Shape Garland(StallStyle style, Vector3 from, Vector3 to, int pieces) {
  // The line is lowest in the middle, by 28 / 4 = 7, however long it is. Share 0 and share 1 give
  // the two ends exactly, so garlands with a common end meet. Without pieces the loop below does
  // not run, and nothing is divided by zero.
  const auto pointAt = [&](int i) {
    const float share = float(i) / pieces;
    return glm::mix(from, to, share) + Axis::Down * 28.f * share * (1 - share);
  };
  const auto lamp = [](float size, Rgb paint) {
    return SquareLathe({{0, -size}, {size, 0}, {0, size}}).Paint(paint, .9f);
  };
  Shape flags, lamps;
  for (int i = 0; i < pieces; ++i) {
    const Vector3 a = pointAt(i), b = pointAt(i + 1), middle = (a + b) / 2.f;
    // Only the bulbs get a visible line. Lanterns hang 2.5 below the middle of their piece, and
    // flags fill the whole piece from one point to the next, with the tip 5.5 lower.
    if (style == StallStyle::Lanterns)
      lamps.Add(lamp(2.1f, i % 2 ? Hex(0xF2643C) : LampLight).Move(middle + Axis::Down * 2.5f));
    else if (style == StallStyle::Parasols)
      lamps.Add(lamp(1.2f, LampLight).Move(middle + Axis::Down * 1.f)).Add(Bar(a, b, .35f).Paint(Ink));
    else
      flags.Add(Shape().AddTriangle({a}, {b}, {middle + Axis::Down * 5.5f}).Paint(Neon(i), .7f));
  }
  // The flags are added as they are, then turned in place and added again, so they show from both
  // sides. Lamps are closed bodies and need no second copy.
  return lamps.Add(flags).Add(flags.TurnInsideOut());
}

}  // namespace

Model Fan(int number) {
  // One arm from shoulder to hand; mirroring adds the other. It takes the same paint as the body
  // of Bystander and ends below the top of the head.
  const Shape arm = Capsule({1.4f, 5.4f, 0}, {3.2f, 9, 0}, .55f, 5).Paint(Lite(Neon(number), .2f)).Mirror();
  return {Bystander(number, Detail::Near).Add(arm)};
}

Model Station(const City& city, int variant, Detail detail) {
  // The points at -37 and -34 lie on the flat top, at the two edges of the cream line painted
  // below.
  Shape station = Bank({{HallWall, PlatformHeight},
                        {-37, PlatformHeight},
                        {-34, PlatformHeight},
                        {-KerbEdge, PlatformHeight},
                        {-KerbEdge, BedHeight}});
  station.Paint(Lite(city.Pavement, .45f)).Band(X, -37, -34, Cream).Dip(4.6f, city.GroundFloor);
  station.Add(Hall(city, detail)).Add(Outskirts(PavementHeight, -120).Paint(city.Pavement));

  Shape furniture = Bar({-42, 0, 0}, {-42, 26, 0}, 1.2f).Paint(Ink);
  if (variant % 2)
    furniture.Add(HangingClock(5.5f).Move(-42, 30, 0));
  else
    furniture.Add(Box({17, 7, 1.6f}).Paint(city.Livery, .4f).Band(Y, -1, 1, Cream).Move(-42, 27, 0));
  // The move to z = 90 takes only the post with its clock or sign. The ornament is added
  // afterwards and keeps its own place, on one side of the post or the other depending on the
  // variant.
  furniture.Move(0, 0, 90).Add(BuildOrnament(city.Ornament, detail).Move(-58, 0, variant % 2 ? 40 : 140));
  Dice dice(variant + 3);
  for (int i = 0; i < 7 && detail != Detail::Far; ++i) {
    // People stand 25 apart along the platform and no closer than x = -40, behind the cream line.
    const Vector3 place(dice.Between(-52, -40), 0, 10 + 25.f * i);
    furniture.Add(Bystander(i + variant, detail).Move(place));
    if (i % 2) furniture.Add(Block({2, 3.4f, 4.6f}).Paint(city.Wall(i)).Move(place + Vector3(1, 0, -5)));
  }
  if (detail == Detail::Near) furniture.Add(Bench(city.Livery).Move(-56, 0, 100));
  // The furniture was set out on y = 0 and is now lifted onto the platform. The hall stays as it
  // is, since its walls begin at the ground.
  return {station.Add(furniture.Move(0, PlatformHeight, 0))};
}

Model Market(const City& city, int variant, Detail detail) {
  Shape market = Kerb(city).Add(Outskirts(PavementHeight, -35).Paint(Lite(city.Pavement, .4f)));
  Shape fair;
  for (int i = 0; i < 4; ++i) {
    const float z = 22.5f + 45 * i;
    // Counting on from 4 * variant gives the second variant other colours than the first. The
    // stalls stand alternately at -47 and -52, which breaks up the row.
    fair.Add(Stall(city, 4 * variant + i, detail).Move(i % 2 ? -47 : -52, 0, z));
    if (detail != Detail::Far) fair.Add(Bystander(i + 2 * variant, detail).Move(-39.5f, 0, z + 19));
    if (i % 2) fair.Add(CityTree(city, i + variant, 19, std::max(detail, Detail::Middle)).Move(-76, 0, z));
  }
  for (const float z : {45.f, 135.f}) {
    // From each pole, garlands run 45 both ways along the track and drop by 3. Those of the poles
    // at 45 and 135 therefore meet at z = 90, at a height of 41, and the outer ones meet the
    // neighbouring stretch in the same manner.
    const Vector3 top(-36.5f, 44, z);
    // The garland over the track goes to x = 0 and is met there by that of the other side. Its end
    // at 69 stays below the 72 allowed over the lanes.
    fair.Add(Bar({top.x, 0, z}, top, 1.1f).Paint(Cream))
        .Add(Garland(city.Markets, top, {-96, 44, z}, 10))
        .Add(Garland(city.Markets, top, top + Axis::Forward * 45.f + Axis::Down * 3.f, 7))
        .Add(Garland(city.Markets, top, top + Axis::Back * 45.f + Axis::Down * 3.f, 7))
        .Add(Garland(city.Markets, top, {0, 69, z}, 7));
  }
  return {market.Add(fair.Move(0, PavementHeight, 0))};
}

Model Square(const City& city, Detail detail) {
  Shape square = Outskirts(0, -35).Paint(Lite(city.Pavement, .35f));
  const int round = ByDetail(detail, 20, 16, 10);
  // The cream disc fills the lawn's ring exactly, so the two can share one height without
  // overlapping. With a radius of 52 around x = -90 the ring ends at -38, just before the edge of
  // the square at -35.
  square.Add(Lathe({{52, .3f}, {44, .3f}}, round)
                 .Paint(city.Lawn)
                 .Add(Lathe({{44, .3f}, {0, .3f}}, round).Paint(Cream))
                 .Move(SquareMiddle));
  for (const float z : {12.f, 168.f}) {
    // The z of the tree doubles as its number, so the two, 12 and 168, need not look alike.
    square.Add(CityTree(city, int(z), 21, std::max(detail, Detail::Middle)).Move(-146, 0, z));
    if (detail != Detail::Far) square.Add(StreetLamp(detail).Move(-37, 0, z));
  }
  for (int i = 0; i < 5 && detail != Detail::Far; ++i)
    square.Add(Shrub(Lite(Neon(i), .2f), 3, Detail::Middle).Move(-42 - 9.f * i, 0, 26));
  // Lifted before the kerb is added, which already has its own height.
  return {square.Move(0, PavementHeight, 0).Add(Kerb(city))};
}

Model SquareLandmark(const City& city, int number) {
  // Without this the remainder below would divide by zero.
  if (city.Landmarks.empty()) return {};
  Shape landmark = BuildLandmark(city.Landmarks[number % city.Landmarks.size()], {90, 150});
  // Taken from the right edge alone, so the landmark has to be centred on x = 0. One from -40 to
  // 40 is moved to -80 to 0 if even, or to 0 to 80 if odd, and touches the origin either way.
  const float halfWidth = landmark.MinAndMax().second.x;
  return {landmark.Move(number % 2 ? halfWidth : -halfWidth, 0, 0)};
}

Model Gate(const City& city) {
  constexpr float Depth = 16;
  // The left half of the beam: along its top at 71, then back under it on an arc from 44 at the
  // kerb to 62 in the middle. The top stays below the 72 allowed over the lanes.
  Outline half{{0, 71}, {-KerbEdge, 71}};
  AppendArc(half, {0, 44}, {KerbEdge, 18}, 180, 90, 6);
  Shape gate = Extrude(half, Depth).Paint(city.Wall(1)).Band(Y, 68, 72, Cream);
  gate.Add(Block({22, 78, Depth + 6}, 1)
               .Paint(city.Wall(0))
               .Band(Y, 72, 79, Cream)
               .Dip(12, city.GroundFloor)
               .Move(-42, 0, 0));
  // The tower is 22 deep, so its front lies at -11 and the windows stand .3 before it.
  for (const float y : {26.f, 50.f}) gate.Add(Plate(Arch(8, 14)).Paint(LampLight, .8f).Move(-42, y, -Depth / 2 - 3.3f));
  gate.Add(Roof(city, 0, Detail::Near).Scale(.52f).Move(-42, 78, -Depth / 2 - 2));
  // The clock hangs in the middle of the track, so it is added after the mirroring, or there would
  // be two in one place. From 61.4 to 70.6 it covers nearly the whole height of the beam there.
  return {gate.Mirror().Add(HangingClock(4.6f).Move(0, 66, -Depth / 2 - .5f))};
}

}  // namespace Tevo::Art
