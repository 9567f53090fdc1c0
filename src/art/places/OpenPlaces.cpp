// The places under a wide sky: park, bridge and yard.
#include <cmath>

#include "art/city/Blocks.h"
#include "art/city/Street.h"
#include "art/kit/Dice.h"
#include "art/places/Places.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// Bridge piers, the quay and its pylons all start from this level, so they stand in the same
// water.
constexpr float WaterLevel = -14;

Rgb WaterOf(const City& city) { return glm::mix(Hex(0x2FA8C8), Rgb(city.SkyTop), .35f); }

Shape Fountain(const City& city, Detail detail) {
  const int round = ByDetail(detail, 14, 10, 6);
  // A profile gives radius and height. One that runs inwards at a single height, such as the water
  // at 2.2, becomes a flat disc seen from above. Each paint covers what has been added so far, so
  // the cream has to come before the water.
  return Lathe({{19, 0}, {19, 3}, {16.5f, 3}, {16.5f, 2}}, round)
      .Add(Lathe({{3, 2}, {2, 10}, {9, 13}, {0, 13}}, round))
      .Paint(Cream)
      .Add(Lathe({{16.5f, 2.2f}, {0, 2.2f}}, round).Paint(WaterOf(city), .5f))
      .Add(Lathe({{1, 13}, {1.6f, 22}, {5, 25}, {3.5f, 29}, {0, 30}}, round).Paint(Lite(WaterOf(city), .65f), .7f));
}

Shape Kite(int number) {
  // The second paint takes the half where the function is negative, here x < 0.
  const Shape sail = Plate({{0, -8}, {5, 2}, {0, 6}, {-5, 2}})
                         .Paint(Cream, .6f)
                         .Dip([](Vector3 at) { return at.x; }, Neon(number), .6f);
  // The string is added after the sail has been tilted, so it needs the tilted place of the lowest
  // corner: (0, -8) turned by -20 degrees is about (-2.7, -7.5). It ends 66 lower than the kite's
  // origin, which is how high Park hangs the kite, so it reaches the ground.
  return Shape(sail)
      .Add(Shape(sail).TurnInsideOut())
      .Rotate(Z, -20)
      .Add(Bar({-2.7f, -7.5f, 0}, {-22, -66, 0}, .3f).Paint(Cream, .6f));
}

Shape SailingBoat(Rgb paint) {
  const Shape sails =
      Plate({{1, 6}, {15, 6}, {1, 38}}).Paint(Cream, .5f).Add(Plate({{-13, 6}, {-1, 6}, {-1, 31}}).Paint(paint, .4f));
  // The hull begins at y = 0, so moving the boat to the water level sets it on the surface. Only
  // the flat sails need a reversed copy.
  return Extrude({{-12, 0}, {11, 0}, {18, 5}, {-15, 5}}, 9).Paint(paint).Add(sails).Add(Shape(sails).TurnInsideOut());
}

// One span of a bridge, in the plane of x = 0.

Shape BowSpan(Rgb paint, Detail detail) {
  const int bays = ByDetail(detail, 12, 8, 6);
  Path bow;
  Shape span;
  for (int i = 0; i <= bays; ++i) {
    const float share = float(i) / bays;
    // A parabola that starts and ends at 2 and reaches 2 + 220 / 4 = 57 in the middle. At a
    // quarter of the way it is 43.25 high.
    bow.emplace_back(0, 2 + 220 * share * (1 - share), share * StretchLength);
    // The ends get no hanger: there the bow is at 2 as well, and the bar would have no length.
    if (i > 0 && i < bays) span.Add(Bar({0, 2, bow.back().z}, bow.back(), .8f));
  }
  // The bow lies in the plane of x = 0, so the x axis is at right angles to it at every point and
  // serves as a steady up direction for the tube.
  return span.Paint(Cream, .3f)
      .Add(Tube(bow, 2.6f, {.Segments = 4, .Up = Axis::Right, .Ends = TubeEnds::Open}).Paint(paint, .15f));
}

/// Two cables that hang from a tower in the middle.
Shape SuspensionSpan(const City& city, Detail detail) {
  constexpr float Middle = StretchLength / 2;
  // The cable is at 13 at both ends, at 27.5 halfway to the tower and at 71 on it. The curve is
  // level at the ends, so it passes into the next stretch without a kink.
  const auto cableAt = [](float z) { return 13 + 58 * std::pow(std::abs(z - Middle) / Middle - 1, 2.f); };
  // Keep these even: only then does a joint fall on the tower in the middle, and the cable reaches
  // its full height of 71.
  const int bays = ByDetail(detail, 12, 8, 4);
  Shape span, hangers;
  for (int i = 0; i < bays; ++i) {
    const float from = StretchLength * i / bays, to = StretchLength * (i + 1) / bays;
    span.Add(Bar({0, cableAt(from), from}, {0, cableAt(to), to}, 2));
    if (i > 0 && detail != Detail::Far) hangers.Add(Bar({0, 2, from}, {0, cableAt(from), from}, .6f));
  }
  const Shape tower =
      SquareLathe({{3.4f, 0}, {3, 40}, {3.8f, 40}, {3.8f, 43}, {2.6f, 43}, {2.2f, 72}, {3.4f, 72}, {0, 79}});
  // The hangers are kept apart until here, as painting the span would give them the livery too.
  return span.Add(Shape(tower).Move(0, 0, Middle))
      .Paint(city.Livery, .15f)
      .Band(Y, 72, 80, Cream)
      .Add(hangers.Paint(Cream, .3f));
}

/// A lattice whose upper chord rises to the middle.
Shape TrussSpan(const City& city) {
  constexpr int Bays = 8;
  constexpr float Bay = StretchLength / Bays;
  // The chord is 17 high at both ends and 34 at knot 4.
  const auto knot = [](int i) { return Vector3(0, 17 + 17 * OnCircle(180.f * i / Bays).y, i * Bay); };
  const auto foot = [](int i) { return Vector3(0, 2, i * Bay); };
  Shape truss;
  for (int i = 0; i < Bays; ++i) {
    truss.Add(Bar(knot(i), knot(i + 1), 2.6f)).Add(Bar(foot(i), knot(i), 1.8f));
    // The diagonals change direction at the middle, so the span looks the same from either end.
    // The upright at its far end is left to the next span, which begins with one.
    truss.Add(i < Bays / 2 ? Bar(knot(i), foot(i + 1), 1.3f) : Bar(foot(i), knot(i + 1), 1.3f));
  }
  return truss.Paint(city.Livery, .15f);
}

/// A balustrade between piers that carry lamps.
Shape StoneSpan(const City& city, Detail detail) {
  const Rgb stone = Lite(city.Wall(0), .35f);
  Shape span;
  for (int i = 0; i < 4; ++i) {
    const float z = StretchLength / 4 * i;
    span.Add(Block({7, 17, 7}, 1).Paint(Lite(stone, .2f)).Band(Y, 14, 18, Cream).Move(0, 0, z));
    span.Add(Bar({0, 17, z}, {0, 26, z}, 1).Paint(Ink)).Add(Ball(2.6f, 6).Paint(LampLight, 1).Move(0, 27, z));
    // Between piers 7 wide and 45 apart there is room for 38. The plinth ends at 3 and the rail
    // starts at 9, the heights between which the balusters stand.
    span.Add(Block({4, 2.4f, 38}).Move(0, 9, z + 22.5f).Add(Block({4, 3, 38}).Move(0, 0, z + 22.5f)).Paint(stone));
    // Far has none, so the division by `balusters` - 1 is not reached. A count of 1 would divide
    // by zero.
    const int balusters = ByDetail(detail, 7, 5, 0);
    for (int k = 0; k < balusters; ++k)
      span.Add(SquareLathe({{1.5f, 3}, {.8f, 6}, {1.3f, 9}})
                   .Paint(Lite(stone, .4f))
                   .Move(0, 0, z + 7 + 31.f * k / (balusters - 1)));
  }
  return span;
}

/// Lacquered posts with golden buds, and two rails.
Shape PostSpan(Detail detail) {
  constexpr float Gap = StretchLength / 8;
  const Rgb lacquer = Hex(0xB53A2E);
  Shape span;
  for (int i = 0; i < 8; ++i) {
    // Posts 0 and 4 are 24 high and carry the lanterns, the others 14.
    const float z = Gap * i, height = i % 4 ? 14 : 24;
    span.Add(Lathe({{1.8f, 0}, {1.7f, height}}, ByDetail(detail, 8, 6, 4)).Paint(lacquer).Move(0, 0, z));
    span.Add(Lathe({{1.9f, 0}, {2.3f, 2}, {0, 5}}, ByDetail(detail, 8, 6, 4)).Paint(Sun, .2f).Move(0, height, z));
    // The rails of the last post run on to the end of the stretch, where the first post of the
    // next one stands.
    for (const float y : {5.5f, 11.f}) span.Add(Bar({0, y, z}, {0, y, z + Gap}, 1.5f).Paint(lacquer));
    if (i % 4 == 0)
      span.Add(SquareLathe({{3.4f, 0}, {3, 3}, {0, 5}}).Paint(Ink).Move(0, 19, z))
          .Add(Block({3, 3.4f, 3}).Paint(LampLight, 1).Move(0, 15.6f, z - 3.4f));
  }
  return span;
}

Shape Span(const City& city, Detail detail) {
  // There is no default, so that a compiler can warn when a new style is left out. The empty shape
  // below is only for a value that is none of these.
  switch (city.Bridges) {
    case BridgeStyle::Bow: return BowSpan(city.Livery, detail);
    case BridgeStyle::Suspension: return SuspensionSpan(city, detail);
    case BridgeStyle::Truss: return TrussSpan(city);
    case BridgeStyle::Stone: return StoneSpan(city, detail);
    case BridgeStyle::Posts: return PostSpan(detail);
  }
  return {};
}

/// Lies along z.
Shape Container(Rgb paint, Detail detail) {
  Shape container = Block({15, 14, 38}, detail == Detail::Near ? .6f : 0).Paint(paint);
  if (detail == Detail::Far) return container;
  Shape ribs;
  // The ribs are on the side towards the track alone, at 7.65, just outside the wall at 7.5. The
  // doors stand out by as much, but at both ends.
  for (int i = -3; i <= 3; ++i) ribs.Add(Plate(Rectangle(1.8f, 11)).Rotate(Y, -90).Move(7.65f, 7, i * 5.f));
  const Shape doors = Plate(Rectangle(5.4f, 11)).Move(3.2f, 7, -19.15f).Mirror();
  return container.Add(ribs.Add(doors).Add(Shape(doors).Rotate(Y, 180)).Paint(Dark(paint, .85f)));
}

/// Four trunks, as large as a container.
Shape Logs(Rgb paint, Detail detail) {
  const Rgb bark = glm::mix(Timber, paint, .25f), wood = Lite(Timber, .6f);
  if (detail == Detail::Far)
    return Block({15, 14, 38}).Paint(bark).Add(Plate(Rectangle(13, 12)).Paint(wood).Move(0, 7, -19.1f));
  const int round = ByDetail(detail, 8, 6, 5);
  const Shape end = Plate(Disc(3.5f, round)).Paint(wood);
  // The lathe turns about the y axis, so the log is laid down along z. The bark is painted before
  // the ends are added, or it would cover their wood.
  const Shape log = Lathe({{3.5f, -19}, {3.5f, 19}}, round)
                        .Rotate(X, 90)
                        .Paint(bark)
                        .Add(Shape(end).Move(0, 0, -19))
                        .Add(Shape(end).Rotate(Y, 180).Move(0, 0, 19));
  Shape logs;
  // With a radius of 3.5 the trunks reach from 0 to 14, the height of a container, so Yard can
  // stack either by the same step.
  for (const float x : {-3.7f, 3.7f})
    for (const float y : {3.5f, 10.5f}) logs.Add(Shape(log).Move(x, y, 0));
  return logs;
}

/// Three of them, in the place of a container.
Shape Barrels(Rgb paint, Detail detail) {
  Shape barrel;
  if (detail == Detail::Far)
    barrel = Lathe({{6.2f, 0}, {5.4f, 13.4f}, {0, 13.4f}}, 5).Paint(paint);
  else
    barrel = Lathe({{5, 0}, {6.4f, 6.5f}, {5, 13.4f}, {0, 13.4f}}, ByDetail(detail, 10, 7, 5))
                 .Paint(paint)
                 .Band(Y, 5, 8, Cream);
  Shape barrels;
  // They reach up to 13.4 and out to 19.4 along z, close to the measures of a container.
  for (const float z : {-13.f, 0.f, 13.f}) barrels.Add(Shape(barrel).Move(0, 0, z));
  return barrels;
}

// Whatever the cargo, it stands on y = 0, is centred in x and z and fits a storey of 14. Yard
// depends on that when it piles loads up.
Shape Load(Cargo cargo, Rgb paint, Detail detail) {
  switch (cargo) {
    case Cargo::Containers: return Container(paint, detail);
    case Cargo::Timber: return Logs(paint, detail);
    case Cargo::Barrels: return Barrels(paint, detail);
  }
  return {};
}

Shape Crane(const City& city, Detail detail) {
  // The beam reaches from x = -122 to -38 and so ends before the lanes, over which it would be in
  // the way of flights.
  Shape crane = Box({84, 6, 7}).Move(-80, 82, 0);
  for (const float x : {-62.f, -116.f})
    for (const float z : {-15.f, 15.f}) crane.Add(Bar({x, 0, z}, {x, 80, 0}, 3.2f));
  crane.Paint(Hex(0xF2A83A), .15f).Add(Box({11, 9, 10}).Paint(Cream).Band(Y, -1, 3, Ink).Move(-70, 74, 0));
  // The cable ends at 60, the top of a container 14 high that hangs at 46. This one is seen from
  // below, so it gets a floor, whose x corners are swapped to make it face down.
  return crane.Add(Bar({-48, 80, 0}, {-48, 60, 0}, .6f).Paint(Ink))
      .Add(Container(city.Livery, detail)
               .Add(Ground(0, {7.5f, -19}, {-7.5f, 19}).Paint(city.LiveryDip))
               .Move(-48, 46, 0));
}

Shape Silos(const City& city, Detail detail) {
  const Shape silo = Lathe({{15, 0}, {15, 56}, {9, 65}, {0, 68}}, ByDetail(detail, 14, 10, 6))
                         .Paint(Cream)
                         .Band(Y, 40, 48, city.Livery);
  // At a radius of 15 and 17 from the middle, the two leave a gap of 4.
  return Shape(silo).Move(0, 0, -17).Add(Shape(silo).Move(0, 0, 17));
}

}  // namespace

Model Park(const City& city, int variant, Detail detail) {
  Shape park = Outskirts(0, -44).Paint(city.Lawn).Add(Strip(0, -44, -35).Paint(Lite(city.Pavement, .55f)));
  const int posts = ByDetail(detail, 16, 8, 0);
  // Half a gap is left at either end, so the posts keep their distance across the joint of two
  // stretches. Far draws none, and the rail alone stands for the fence.
  for (int i = 0; i < posts; ++i)
    park.Add(Block({1.2f, 6, 1.2f}).Paint(Cream, .3f).Move(-36, 0, (i + .5f) * StretchLength / posts));
  park.Add(Moulding({{-36, 4.8f}, {-35.6f, 3.6f}}).Paint(Cream, .3f));

  Dice dice(variant + 20);
  // All seven trees are thrown for at every detail, and before the shrubs, so a change of detail
  // does not move them. The two near the path stand at z = 22 and 152, which leaves room for the
  // fountain or ornament at 88.
  for (int i = 0; i < 7; ++i) {
    const float x = i < 2 ? dice.Between(-62, -54) : dice.Between(-250, -100), size = dice.Between(17, 27);
    const Shape tree = CityTree(city, i + 9 * variant, size, i < 2 ? detail : std::max(detail, Detail::Middle));
    park.Add(Shape(tree).Move(x, 0, i < 2 ? 22 + 130.f * i : 34.f * i - 48));
  }
  for (int i = 0; i < 8 && detail != Detail::Far; ++i) {
    const float x = dice.Between(-52, -46), size = dice.Between(2.4f, 4);
    park.Add(Shrub(i % 2 ? Rgb(city.Leaves) : Lite(Neon(i / 2 + variant), .2f), size, Detail::Middle)
                 .Move(x, 0, 11 + 22.5f * i));
  }
  // A shrub of size 1, stretched and sunk by 6, serves as a distant hill: 34 in height for variant
  // 0, 50 for variant 1.
  park.Add(Shrub(city.Lawn, 1, detail).Scale({110, 34.f + 16 * variant, 85}).Move(-330, -6, 90));
  if (variant % 2)
    park.Add(Fountain(city, detail).Move(-70, 0, 88)).Add(Kite(0).Move(-62, 66, 60));
  else
    park.Add(BuildOrnament(city.Ornament, detail).Scale(2).Move(-66, 0, 88));
  // The park is built on y = 0 and lifted as a whole. The kerb comes after that, as it already has
  // its proper height.
  return {park.Move(0, PavementHeight, 0).Add(Kerb(city))};
}

Model Bridge(const City& city, int variant, Detail detail) {
  Shape bridge =
      Kerb(city).Add(Moulding({{-38, -5}, {-38, PavementHeight}, {-35, PavementHeight}}).Paint(city.LiveryDip));
  // The span stands at x = -36, on the ledge between -38 and -35. The pier reaches from the water
  // up to 10, past the underside of the ledge at -5.
  bridge.Add(Span(city, detail).Move(-36, 0, 0))
      .Add(Block({12, 24, 12}, 1).Paint(Lite(city.Pavement, .5f)).Move(-38, WaterLevel, 0))
      .Add(Outskirts(WaterLevel, -20).Paint(WaterOf(city), .45f));

  Dice dice(variant + 30);
  // Glints on the water. They are thrown in the same order at every detail, so Far shows the first
  // eight of the others. None comes closer than x = -47, which keeps them clear of the pier.
  for (int i = 0; i < ByDetail(detail, 26, 26, 8); ++i) {
    const float x = dice.Between(-330, -62), z = dice.Between(2, 172), length = dice.Between(5, 15);
    bridge.Add(Ground(WaterLevel + .5f, {x - length, z}, {x + length, z + 4}).Paint(Lite(WaterOf(city), .6f), .7f));
  }
  if (variant % 2) return {bridge.Add(SailingBoat(Neon(0)).Move(-105, WaterLevel, 60))};
  const Shape buoy = Lathe({{4, 0}, {3, 3}, {0, 13}}, 6).Paint(Hex(0xD9503F)).Band(Y, 3, 6, Cream);
  return {bridge.Add(Shape(buoy).Move(-66, WaterLevel, 110))
              .Add(SailingBoat(city.Livery).Scale(1.4f).Move(-220, WaterLevel, 130))};
}

Model Quay(const City& city) {
  // The wall spans x from -1601 to -31 and ends 1 above the pavement. Mirroring adds the other
  // side and leaves the track's way open.
  Shape quay = Block({1570, PavementHeight - WaterLevel + 1, 8}).Move(-816, WaterLevel, 0);
  for (const float x : {-300.f, -700.f}) quay.Cut([=](Vector3 at) { return at.x - x; });
  quay.Paint(Lite(city.Pavement, .5f)).Dip(WaterLevel + 5, city.GroundFloor);
  Shape pylon = SquareLathe({{8, WaterLevel}, {6.5f, 46}, {8.5f, 48}, {8.5f, 52}, {0, 52}})
                    .Paint(Lite(city.Wall(0), .3f))
                    .Band(Y, 46, 53, Cream);
  // The pylon narrows upwards. At the height of the window its face is about 6.8 from the middle,
  // so 7.2 puts the window just before it.
  pylon.Add(SquareLathe({{6, 52}, {0, 70}}).Paint(city.Livery))
      .Add(Plate(Arch(5, 11)).Paint(LampLight, .8f).Move(0, 34, -7.2f));
  return {quay.Add(pylon.Move(-40, 0, 0)).Mirror()};
}

Model Yard(const City& city, int variant, Detail detail) {
  Shape yard = Outskirts(0, -35).Paint(Dark(city.Pavement, .85f));
  for (int i = 0; i < 8; ++i) yard.Add(Ground(.2f, {-40, 22.5f * i}, {-36, 22.5f * i + 11}).Paint(Hex(0xF2A83A)));
  Dice dice(variant + 40);
  for (int row = 0; row < 3; ++row) {
    for (int i = 0; i < 4; ++i) {
      // The front row is 0 to 2 loads high and may have gaps, the rows behind it 1 to 3. Neither
      // throw depends on the detail, so the same stacks stand there at each.
      const int height = dice.Below(3) + (row > 0);
      for (int level = 0; level < height; ++level) {
        const int paint = dice.Below(10);
        // The front row stays below 28, so the container of the crane, which hangs at 46, passes
        // above it. The rows behind are drawn as for Far at any detail.
        yard.Add(
            Load(city.Yards, Dark(paint < 5 ? Neon(paint) : city.Wall(paint), .88f), row == 0 ? detail : Detail::Far)
                .Move(-51 - 36.f * row, 14.f * level, 22.5f + 45 * i));
      }
    }
  }
  if (variant % 2) {
    yard.Add(Crane(city, detail).Move(0, 0, 90));
  } else {
    yard.Add(Silos(city, detail).Move(-165, 0, 90))
        .Add(Bar({-41, 0, 90}, {-41, 62, 90}, 1.3f).Paint(Ink))
        .Add(Box({12, 5, 3}).Paint(Hex(0xFFE9A8), 1).Move(-41, 63, 90));
  }
  return {yard.Move(0, PavementHeight, 0).Add(Kerb(city))};
}

}  // namespace Tevo::Art
