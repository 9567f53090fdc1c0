/*
 * Builds a coloured shape for each Landmark and fits it into a given width and height.
 * BuildLandmark asks Build for the shape, Build picks one builder function by enum value, and the
 * result is then measured, centred and scaled, so only the proportions inside a builder count. The
 * builders keep one frame: the ground is y = 0 and the front looks towards -z. Paint, Coat, Band
 * and Dip colour what a shape holds at that moment, so parts with colours of their own are added
 * afterwards.
 */
#include "art/city/Landmarks.h"

#include <algorithm>
#include <cmath>

#include "art/city/Blocks.h"
#include "art/city/Ornaments.h"
#include "art/city/Trees.h"

// Each is modelled about 100 units large. They are seen as tokens on the globe too, so they are stouter than life.
namespace Tevo::Art {
namespace {

using namespace Paints;

const Rgb Sandstone = Hex(0xF0C98A), Brick = Hex(0xC9604A), Verdigris = Hex(0x5FBFA6), Slate = Hex(0x3F5E78);
const Rgb Vermilion = Hex(0xE5492F), Forest = Hex(0x3F9A62), Shade = Hex(0x5A3A56), Snow = Hex(0xFFFBF4);

/// Repeats what lies on the front on the other three sides.
Shape AllRound(const Shape& front) {
  Shape all;
  // Each turn starts from a fresh copy, so the angles 0, 90, 180 and 270 do not pile up. The
  // turning is about the origin, so the body behind must be square and centred there.
  for (int side = 0; side < 4; ++side) all.Add(Shape(front).Rotate(Y, 90.f * side));
  return all;
}

// The foot is the middle of the bottom edge, as the arch is raised by half its height: 44 high
// from y = 8 reaches 52. The plate is flat, so callers set z a little in front of the wall, or the
// wall would hide it.
Shape Opening(float width, float height, Vector3 foot, Rgb paint = Shade) {
  return Plate(Arch(width, height)).Paint(paint, .3f).Move(foot + Axis::Up * (height / 2));
}

Shape Clock(float radius) {
  // Both hands start .075 behind the centre, since .3 - .75 / 2 and .2 - .55 / 2 both give -.075,
  // and so they overlap at the pivot. All sizes are for a radius of 1; the final scaling also
  // widens the .1 gap that keeps the hands clear of the face.
  Shape hands = Plate(Rectangle(.16f, .75f)).Move(0, .3f, 0).Add(Plate(Rectangle(.55f, .16f)).Move(.2f, 0, 0));
  return Plate(Disc(1, 14)).Paint(Cream, .8f).Add(hands.Paint(Ink).Move(0, 0, -.1f)).Scale(radius);
}

Shape Hill(float radius, float height) {
  return Lathe({{1, 0}, {.86f, .35f}, {.58f, .74f}, {.28f, .95f}, {0, 1}}, 14)
      .Scale({radius, height, radius})
      .Coat(Forest, 0, height);
}

Shape Arena() {
  constexpr int Bays = 20;
  Shape arena;
  for (int tier = 0; tier < 4; ++tier) {
    const float foot = tier * 14.f;
    Shape ring = Lathe({{50, 0}, {50, 12}, {52, 12}, {52, 14}, {44, 14}, {44, 0}}, Bays).Paint(Sandstone);
    ring.Band(Y, 12, 15, Cream);
    for (int bay = 0; bay < Bays; ++bay) {
      const Shape opening = tier < 3 ? Opening(8.5f, 10.5f, {0, 0, -50}) : Opening(4, 5, {0, 4, -50});
      // Half a bay of turning sets the openings on the middles of the flat wall pieces instead of
      // on the corners between them.
      ring.Add(Shape(opening).Rotate(Y, 360 * (bay + .5f) / Bays));
    }
    arena.Add(ring.Move(0, foot, 0));
  }
  // Carve keeps the points where the value is positive, so a point stays if it passes either test.
  // The slope is above the full 56 for x below about -9, falls to 28.1 near x = 16, and beyond
  // that the two lower tiers remain whole. The extra .1 keeps the cut off the joint at 28.
  return arena.Carve([](Vector3 at) { return std::max(28.1f - at.y, 46 - at.y - 1.1f * at.x); });
}

Shape ArchBridge() {
  // A parabola that is 8 + rise high in the middle and 10 high at x = 50, whatever the rise: with
  // 40 it gives 48 at x = 0 and 48 - 38 = 10 at the pier.
  const auto archAt = [](float x, float rise) { return Vector3(x, 8 + rise - (rise - 2) * x * x / 2500, 0); };
  Shape half = Block({66, 3.5f, 12}).Move(33, 15, 0);
  for (float x = 0; x < 50; x += 10) {
    half.Add(Bar(archAt(x, 40), archAt(x + 10, 40), 3))
        .Add(Bar(archAt(x, 40) + Axis::Up * 9.f, archAt(x + 10, 40) + Axis::Up * 10.f, 3))
        .Add(Bar(archAt(x, 40), archAt(x + 10, 40) + Axis::Up * 10.f, 1.5f))
        .Add(Bar({x, 16, 0}, archAt(x, 40) + Axis::Up * 9.f, 1.4f));
  }
  // Only the half with x >= 0 is built. Mirror keeps it and adds its reflection in x = 0, so it
  // comes last, after the pier has been added with its own paint.
  return half.Paint(Slate).Add(Block({11, 36, 15}, 1.5f).Paint(Sandstone).Move(56, 0, 0)).Mirror();
}

Shape BigWheel() {
  constexpr int Cabins = 12;
  // The number of cabins should stay a multiple of three, or two neighbours would share a paint
  // where the circle closes.
  const Rgb cabinPaints[] = {Vermilion, Sun, Sky};
  Shape wheel = Ring(38, 1.8f, 24, 4).Add(Ring(24, 1, 12, 4)).Paint(Cream, .3f).Add(Ball(5, 8).Paint(Vermilion));
  for (int i = 0; i < Cabins; ++i) {
    Shape spoke = Bar({}, {0, 38, 0}, 1.2f).Paint(Cream, .3f);
    wheel.Add(spoke.Add(Ball(4.6f, 8).Paint(cabinPaints[i % 3], .3f).Move(0, 42, 0)).Rotate(Z, 360.f * i / Cabins));
  }
  // The wheel is built about the origin so that the spokes can be turned there, and is lifted only
  // then. The cabins reach 42 + 4.6 out, which leaves the lowest 9.4 above the ground. The one leg
  // becomes a pair by Mirror, set at z = 3 behind the hub.
  return wheel.Move(0, 56, 0).Add(Bar({20, 0, 3}, {0, 56, 3}, 3.5f).Paint(Slate).Mirror());
}

Shape ClockTower() {
  Shape tower = SquareLathe({{9, 0}, {9, 56}, {11.5f, 59}, {11.5f, 78}, {0, 78}}).Coat(Hex(0xE0B062), 0, 78);
  // The shaft is 9 from axis to wall and the clock storey 11.5, hence -9.3 for the windows and
  // -11.9 for the clock. A change to the profile below must be followed here.
  Shape face = Clock(8.5f).Move(0, 68, -11.9f);
  for (const float x : {-5.f, 0.f, 5.f}) face.Add(Opening(2.2f, 44, {x, 8, -9.3f}, Hex(0x9A6A48)));
  return tower.Add(AllRound(face))
      .Add(SquareLathe({{12.5f, 78}, {6, 89}, {6, 94}, {7, 94}, {2, 103}, {0, 118}}).Paint(Slate).Band(Y, 89, 94, Sun))
      .Add(Block({30, 24, 16}).Paint(Hex(0xE0B062)).Band(Y, 19, 25, Slate).Move(-22, 0, 2));
}

Shape Dome() {
  Shape church = Block({76, 26, 40}, 1).Add(Lathe({{22, 26}, {22, 46}, {24, 46}, {24, 49}, {0, 49}}, 12));
  church.Add(Extrude({{-22, 26}, {22, 26}, {0, 37}}, 6).Move(0, 0, -19)).Coat(Hex(0xF6DDB4), 0, 49);
  // The drum has twelve sides with corners 22 from the axis, so the middle of a side is only 22 *
  // cos 15° = 21.25 away. Turning by a further 15 degrees puts each window on such a middle, where
  // 21.7 is just in front of the wall.
  for (int i = 0; i < 12; ++i) church.Add(Opening(4.5f, 10, {0, 34, -21.7f}).Rotate(Y, 30 * i + 15.f));
  for (int i = -2; i <= 2; ++i) church.Add(Opening(7, 17, {i * 14.f, 0, -20.4f}));
  return church.Add(Lathe({{22, 49}, {20, 61}, {13, 72}, {4, 77}}, 12).Coat(Hex(0x7FAFC0), 49, 77))
      .Add(Lathe({{4, 76}, {4, 84}, {5.5f, 84}, {0, 96}}, 8).Paint(Sun));
}

Shape Onion(float radius) {
  // The profile is for a radius of 1 and is 2.3 high, so Onion(5) rises 11.5. Its foot is only .75
  // wide and has no floor, so it needs something to stand on.
  return Lathe({{.75f, 0}, {1, .4f}, {.95f, .85f}, {.55f, 1.3f}, {.12f, 1.6f}, {0, 2.3f}}, 10).Scale(radius);
}

Shape Gateway() {
  const Rgb basalt = Hex(0xE3AE62);
  Shape half = Block({22, 54, 28}).Move(11, 0, 0).Add(Block({24, 36, 24}).Move(34, 0, 0));
  // The second band ends at 55 although the block ends at 54, so that the top face falls well
  // inside it. The first band marks the top of the lower wing and runs on across the taller block.
  half.Coat(basalt, 0, 54).Band(Y, 32, 36, Cream).Band(Y, 49, 55, Cream).Add(Opening(12, 24, {35, 0, -12.4f}));
  for (const float z : {-13.f, 13.f})
    half.Add(Lathe({{4, 0}, {4, 60}, {6, 61}, {0, 62}}, 8)
                 .Paint(basalt)
                 .Add(Onion(5).Paint(Cream).Move(0, 61, 0))
                 .Move(20, 0, z));
  // The great arch straddles x = 0, so it is added after Mirror; before it, there would be two in
  // the same place.
  return half.Mirror().Add(Opening(24, 43, {0, 0, -14.4f}));
}

Shape Giraffe() {
  return BuildOrnament(Ornament::Giraffe, Detail::Near)
      .Move(-9, 0, -4)
      .Add(Tree(TreeStyle::Umbrella, Hex(0x6F9A3A), 13, Detail::Near).Move(8, 0, 4));
}

Shape HilltopStatue() {
  Shape statue = Lathe({{6, 0}, {4.5f, 26}, {0, 31}}, 8).Add(Capsule({-16, 25, 0}, {16, 25, 0}, 2.8f, 6));
  statue.Add(Ball(3.8f, 8).Move(0, 33, 0)).Paint(Snow, .3f);
  // The hill is painted and dipped before the statue is added, so the green below y = 34 and the
  // rock colour stay off it. The statue starts at 55, two units inside the summit, which hides its
  // open foot.
  return Lathe({{42, 0}, {30, 16}, {19, 40}, {11, 54}, {0, 57}}, 10)
      .Paint(Hex(0x8C7A86))
      .Dip(34, Forest, {.5f, 0})
      .Add(statue.Move(0, 55, 0));
}

Shape KeyholeGate() {
  const Rgb clay = Hex(0xE08A62);
  Shape half = Block({26, 46, 16}).Move(13, 0, 0).Add(Block({18, 60, 22}).Move(35, 0, 0));
  for (const float x : {4.f, 13.f, 22.f}) half.Add(Block({5, 6, 16}, 1).Move(x, 46, 0));
  for (const float x : {28.5f, 35.f, 41.5f}) half.Add(Block({4, 6, 22}, 1).Move(x, 60, 0));
  // The wall's front is at z = -8, the blue disc at -8.3 and the keyhole at -8.8. The gaps matter,
  // as faces in one plane would flicker. The keyhole is a disc and a rectangle that share one
  // paint and so read as one.
  return half.Coat(clay, 0, 60)
      .Mirror()
      .Add(Plate(Disc(19, 16)).Paint(Hex(0x2E8FA0)).Move(0, 24, -8.3f))
      .Add(Plate(Disc(13, 16))
               .Move(0, 23, 0)
               .Add(Plate(Rectangle(19, 20)).Move(0, 10, 0))
               .Paint(Shade)
               .Move(0, 0, -8.8f));
}

Shape LatticeTower() {
  // One leg and one crossbeam are enough, as AllRound makes four of each. At y = 11 the leg is
  // halfway up, at about 15.5 from the axis in x and z, which is where the beam's ends lie.
  Shape legs = Bar({20, 0, -20}, {11, 22, -11}, 5).Add(Bar({-15, 11, -15}, {15, 11, -15}, 2.5f));
  Shape tower =
      AllRound(legs).Add(SquareLathe({{13, 21}, {7, 44}, {3.5f, 74}, {1.6f, 92}, {0, 118}})).Paint(Vermilion, .3f);
  for (const float y : {28.f, 56.f, 84.f, 100.f}) tower.Band(Y, y, y + 7, Cream);
  return tower.Add(Box({21, 7, 21}).Move(0, 44, 0).Add(Box({11, 5, 11}).Move(0, 76, 0)).Paint(Cream, .6f));
}

Shape NeedleTower() {
  Shape tower = Lathe({{6, 0}, {4, 38}, {10, 42}, {11, 50}, {7, 55}, {3, 57}, {2, 68}, {0, 92}}, 12).Paint(Snow, .2f);
  tower.Band(Y, 43, 49, Hex(0x3E86C4)).Band(Y, 62, 68, Vermilion).Band(Y, 74, 80, Vermilion);
  // The bands above are measured from the tower's own foot, so they come before the move. Starting
  // at 23 on a hill 26 high buries the foot all round, since the hill is still about 25 high at 6
  // from its axis.
  return Hill(34, 26).Add(tower.Move(0, 23, 0));
}

Shape OnionDomes() {
  Shape palace = Block({84, 30, 24}).Add(Lathe({{14, 30}, {14, 48}}, 10));
  for (const float x : {-37.f, 37.f}) palace.Add(Lathe({{7, 0}, {7, 42}}, 8).Move(x, 0, -8));
  palace.Paint(Hex(0xF6E2C4)).Band(Y, 26, 30, Brick);
  for (int i = -2; i <= 2; ++i)
    for (const float y : {2.f, 14.f}) palace.Add(Opening(6, 9, {i * 11.f, y, -12.4f}));
  // Each onion starts one unit below the top of its drum, at 47 for 48 and 41 for 42, so no gap
  // shows. Mirror acts on the small one alone, because it is called inside Add.
  return palace.Add(Onion(18).Move(0, 47, 0).Add(Onion(9).Move(37, 41, -8).Mirror()).Paint(Hex(0xD9503F)));
}

Shape OrganChurch() {
  Shape half;
  for (int i = 0; i < 7; ++i) {
    // Heights fall off towards 12 without reaching it: 68, 49, 36.4 and so on down to about 16.6
    // for the seventh. The pipes are as wide as their spacing of 5, so they stand without gaps,
    // and each is set .6 further back than the last.
    const float height = 12 + 56 * std::pow(.66f, float(i));
    half.Add(Block({5, height, 14}, 1.2f).Paint(i % 2 ? Hex(0xDDE4EC) : Snow).Move(10 + 5.f * i, 0, i * .6f));
  }
  return half.Mirror()
      .Add(SquareLathe({{8, 0}, {8, 80}, {6, 82}, {0, 108}}).Paint(Snow).Move(0, 0, -2))
      .Add(Clock(4).Move(0, 72, -10.4f))
      .Add(Opening(8, 18, {0, 0, -10.4f}, Vermilion))
      .Add(Opening(4, 30, {0, 26, -10.4f}, Slate));
}

Shape Pagoda() {
  Shape pagoda;
  for (int tier = 0; tier < 4; ++tier) {
    const float scale = 1 - tier * .16f;
    Shape storey = Block({28, 18, 28}).Paint(Vermilion).Add(AllRound(Opening(9, 8, {0, 2, -14.3f}, LampLight)));
    storey.Add(SquareLathe({{14, 11}, {27, 14}, {17, 16}, {9, 21}, {0, 22}}).Paint(Hex(0x2E6E78)));
    // Only x and z shrink, by 1, .84, .68 and .52, so the storeys keep an even pitch of 19. Each
    // roof ends at 22 and thus reaches 3 into the storey above; the top one ends at 57 + 22 = 79,
    // which covers the finial's foot at 78.
    pagoda.Add(storey.Scale({scale, 1, scale}).Move(0, tier * 19.f, 0));
  }
  return pagoda.Add(Lathe({{2, 0}, {1.5f, 5}, {3, 7}, {1, 11}, {0, 24}}, 6).Paint(Sun).Move(0, 78, 0));
}

Shape Pyramids() {
  const auto pyramid = [](float height) {
    Shape stones = SquareLathe({{height * .72f, 0}, {0, height}}).Paint(Hex(0xF2B866));
    for (const float share : {.15f, .45f}) stones.Band(Y, height * share, height * (share + .15f), Hex(0xE39F52));
    // The cap ends one unit above the tip so that the tip is surely inside it. The turn is made
    // about the pyramid's own axis and so must precede any move.
    return stones.Band(Y, height * .78f, height + 1, Cream).Rotate(Y, 24);
  };
  return pyramid(84).Add(pyramid(46).Move(34, 0, -30));
}

Shape SailRoofs() {
  const auto sail = [](float size) {
    Outline shell{{0, 0}};
    AppendArc(shell, {-.12f, 0}, {1, 1}, 0, 100, 7);
    // The arc ends at about (-.29, .98), from where the outline runs straight back to the corner.
    // The line of the dip leans by the same .29, so the slate is an even strip along that straight
    // edge: at y = 0 it covers x below .1. Dip colours where its function is negative.
    return Extrude(shell, .5f, .12f)
        .Paint(Snow, .25f)
        .Dip([](Vector3 at) { return at.x + .29f * at.y - .1f; }, Slate)
        .Scale(size);
  };
  Shape house = sail(30).Move(-42, 7, -8).Add(sail(42).Move(-27, 7, -3)).Add(sail(55).Move(-10, 7, 3));
  // The last shell is flipped in x before it is moved, so it faces the other way. All shells start
  // at 7 and the podium is 8 high, which sinks them by one.
  return house.Add(sail(30).Scale({-1, 1, 1}).Move(48, 7, -10))
      .Add(Block({108, 8, 40}, 1.5f).Paint(Hex(0xD99A6C)).Move(3, 0, 0));
}

Shape SaucerTower() {
  Shape tower = Lathe({{11, 0}, {11, 76}, {7, 77}, {19, 86}, {19, 89}, {5, 92}, {0, 102}}, 12).Paint(Hex(0xC9764A));
  // The bands start at 10, 21, 32, 43, 54 and 65; the last ends at 69, below the neck at 76.
  for (float y = 10; y < 72; y += 11) tower.Band(Y, y, y + 4, Shade);
  return tower.Band(Y, 86, 89, Cream).Add(Lathe({{17, 0}, {15, 7}, {0, 28}}, 12).Paint(Sandstone).Move(26, 0, -4));
}

Shape SnowPeak() {
  // There are ten waves round the peak and twenty sides, so each corner meets a crest or a trough
  // in turn and the line zigzags between 44.5 and 37.5. The value is negative above the line, and
  // that is the part Dip turns to snow: at y = 50 over a crest it is -5.5.
  const auto snowLine = [](Vector3 at) { return 41 + 3.5f * std::cos(10 * std::atan2(at.z, at.x)) - at.y; };
  return Lathe({{70, 0}, {46, 15}, {27, 34}, {18, 46}, {9, 59}, {0, 58}}, 20)
      .Coat(Hex(0x5C78B0), 0, 50)
      .Dip(snowLine, Snow, .5f);
}

Shape SpiredHall() {
  Shape hall = Block({56, 26, 22}).Add(Block({17, 60, 24})).Coat(Brick, 0, 60).Band(Y, 40, 42, Cream);
  // The ridge is extruded along z and then turned to run along x. At 57 long and 24 wide it juts
  // out half a unit at either end and one unit at front and back of the 56 by 22 hall.
  hall.Add(Extrude({{-12, 26}, {12, 26}, {0, 39}}, 57).Rotate(Y, 90).Paint(Verdigris));
  for (const float x : {14.f, 22.f}) hall.Add(Opening(4.5f, 12, {x, 8, -11.4f}, LampLight).Mirror());
  return hall.Add(Opening(8, 15, {0, 0, -12.4f}))
      .Add(Clock(5.5f).Move(0, 51, -12.4f))
      .Add(Lathe({{13, 60}, {11, 66}, {5, 70}, {7, 76}, {3, 82}, {0, 110}}, 8).Paint(Verdigris));
}

Shape SquareTower() {
  const Rgb clay = Hex(0xE38F66);
  Shape face = Opening(9, 15, {0, 16, -12.3f}).Add(Opening(4.5f, 12, {4.5f, 44, -12.3f}).Mirror());
  // The place at x = 10 is left out on purpose: AllRound turns the corner block at (-10, -10) onto
  // the other three corners, so a fourth would be doubled.
  for (const float x : {-10.f, -3.3f, 3.3f}) face.Add(Block({4, 4, 4}).Paint(clay).Move(x, 72, -10));
  return Block({24, 72, 24})
      .Add(Block({12, 90, 12}))
      .Coat(clay, 0, 90)
      .Band(Y, 63, 69, Hex(0x2E9FA8))
      .Add(AllRound(face.Add(Opening(4, 8, {0, 78, -6.3f}))))
      .Add(Onion(6.5f).Paint(Sun).Move(0, 90, 0));
}

Shape Sphinx() {
  const Rgb lapis = Hex(0x2E6FB0);
  Shape hood = Extrude(Fillet({{-25, 40}, {25, 40}, {17, 82}, {0, 90}, {-17, 82}}, 5), 22, 2).Paint(Sun);
  for (int stripe = 0; stripe < 6; ++stripe) hood.Band(Y, 42 + 8.f * stripe, 46 + 8.f * stripe, lapis);
  // It needs its own paint, and so it joins after the sandstone is painted. Being const, it is
  // copied below before it is mirrored.
  const Shape eye = Ball({2.6f, 3.4f, 1.5f}, 8).Paint(Ink).Move(5, 66, -20);
  Shape paw = Capsule({17, 9, -46}, {17, 9, 20}, 9, 10).Add(Ball({10, 7, 9}, 10).Move(17, 7, -50));
  return RoundedBox({44, 46, 60}, 12, 2)
      .Move(0, 25, 24)
      .Add(paw.Mirror())
      .Add(Ball({12.5f, 16, 10}).Move(0, 62, -11))
      .Add(Block({104, 6, 120}))
      .Paint(Sandstone)
      .Band(Y, -1, 4, Hex(0xE39F52))
      .Add(hood)
      .Add(Shape(eye).Mirror())
      .Add(Capsule({0, 48, -19}, {0, 38, -21}, 3, 8).Paint(lapis));
}

Shape SteppedTower() {
  Shape tower;
  float foot = 0, side = 34;
  // Each storey stands on the last and is .72 as wide: sides of 34, 24.5, 17.6, 12.7 and 9.1, with
  // feet at 0, 16, 60, 74 and 83. The spire then gets the final foot, 90. The coat runs from 0 to
  // the storey's own height and must therefore come before the move.
  for (const float height : {16.f, 44.f, 14.f, 9.f, 7.f}) {
    Shape windows;
    for (const float x : {-.27f, 0.f, .27f})
      windows.Add(Opening(side / 8, height * .8f, {x * side, 1, -side / 2 - .3f}, LampLight));
    tower.Add(Block({side, height, side}, .8f).Coat(Hex(0xC98468), 0, height).Add(AllRound(windows)).Move(0, foot, 0));
    foot += height;
    side *= .72f;
  }
  return tower.Add(Lathe({{3, 0}, {2, 7}, {.8f, 10}, {0, 28}}, 8).Paint(Sun).Move(0, foot, 0));
}

Shape Sugarloaf() {
  const auto loaf = [](float size) {
    return Lathe({{.5f, 0}, {.38f, .3f}, {.3f, .7f}, {.17f, .94f}, {0, 1}}, 10)
        .Scale(size)
        .Paint(Hex(0x9A8490))
        .Dip(size * .3f, Forest, {.4f, 0});
  };
  return loaf(76)
      .Move(16, 0, 0)
      .Add(loaf(40).Move(-34, 0, -6))
      .Add(Bar({-34, 40, -6}, {14, 77, -4}, .9f).Paint(Ink))
      .Add(Box({8, 6, 6}).Paint(Sun, .4f).Move(-14, 51, -5));
}

Shape SuspensionBridge() {
  const auto cableAt = [](float x) {
    // Two parabolas, low at midspan and near the far end, that meet at the tower: at x = 30 they
    // give 70.9 and 70.8. The step of 6 in the loop below lands on 30, so the peak is not cut off.
    return Vector3(x, x < 30 ? 27 + x * x / 20.5f : 22 + (62 - x) * (62 - x) / 21, 0);
  };
  Shape half = Block({62, 4, 12}).Move(31, 18, 0);
  for (const float x : {25.5f, 34.5f}) half.Add(Block({3.6f, 74, 6}).Move(x, 0, 0));
  for (const float y : {34.f, 47.f, 59.f, 69.f}) half.Add(Box({8, 4, 4}).Move(30, y, 0));
  for (float x = 0; x < 60; x += 6)
    half.Add(Bar(cableAt(x), cableAt(x + 6), 1.7f)).Add(Bar({x, 20, 0}, cableAt(x), .7f));
  return half.Paint(Vermilion, .3f).Mirror();
}

/// Glass upon a ring of water tanks.
Shape TankDome() {
  constexpr int Tanks = 6, Ribs = 12;
  Shape dome = Lathe({{38, 38}, {38, 42}, {0, 42}}, 2 * Ribs).Paint(Cream);
  for (int i = 0; i < Tanks; ++i) {
    Shape tank = Lathe({{14, 0}, {14, 38}, {0, 38}}, 12).Paint(Hex(0xDDE4EC)).Band(Y, 30, 34, Slate);
    // Half a step of turning leaves a gap between two tanks at the front instead of one tank in
    // the middle.
    dome.Add(tank.Move(0, 0, -26).Rotate(Y, 360.f * (i + .5f) / Tanks));
  }
  dome.Add(Lathe({{31, 42}, {29, 53}, {22, 64}, {11, 71}, {0, 73}}, Ribs).Paint(Hex(0x7FC4E0), .35f));
  // The glass has as many sides as there are ribs, and the ribs are turned by whole steps, so each
  // starts at a corner of the glass, 31 from the axis. Change both together through Ribs.
  for (int i = 0; i < Ribs; ++i)
    dome.Add(Bar({0, 42, -31}, {0, 64, -22.5f}, 1.4f)
                 .Add(Bar({0, 64, -22.5f}, {0, 73, 0}, 1.4f))
                 .Paint(Snow)
                 .Rotate(Y, 360.f * i / Ribs));
  return dome.Add(Lathe({{2.5f, 72}, {1.5f, 80}, {0, 92}}, 6).Paint(Snow));
}

Shape TorchStatue() {
  Shape statue = Lathe({{10, 0}, {8, 18}, {7.5f, 32}, {3, 37}}, 8).Add(Ball(4.6f, 8).Move(0, 41, 0));
  statue.Add(Capsule({-6, 32, 0}, {-11, 54, 0}, 2.8f, 2, 6))
      .Add(Extrude(Star(9, 9, 4), 1.2f).Carve([](Vector3 at) { return at.y; }).Move(0, 42, 0))
      .Add(Box({6, 11, 3}).Rotate(Z, -15).Move(8, 27, -5))
      .Paint(Verdigris, .2f)
      .Add(Onion(3.6f).Paint(Sun, 1).Move(-11.3f, 55, 0));
  return SquareLathe({{19, 0}, {19, 10}, {12, 11}, {10, 36}, {12, 37}, {12, 40}, {0, 40}})
      .Paint(Sandstone)
      .Add(statue.Move(0, 40, 0));
}

Shape WedgeTower() {
  Shape tower = SquareLathe({{16, 0}, {0, 112}}).Paint(Snow);
  for (float y = 8; y < 80; y += 9) tower.Band(Y, y, y + 3, Hex(0x7FA7C9));
  // The tower narrows from 8 to about 4.3 either side between y = 56 and 82, while this slab stays
  // 8.5, so it emerges as a pair of fins that widen upwards.
  return tower.Add(Block({17, 26, 3}).Paint(Snow).Move(0, 56, 0));
}

Shape Windmill() {
  Shape sails;
  for (int i = 0; i < 4; ++i)
    sails.Add(Box({9, 28, 1})
                  .Paint(Cream, .3f)
                  .Move(4, 23, 0)
                  .Add(Bar({}, {0, 38, 0}, 1.6f).Paint(Timber))
                  .Rotate(Z, 90 * i + 35.f));
  return Lathe({{20, 0}, {12, 52}}, 8)
      .Paint(Brick)
      .Add(Onion(13).Paint(Slate).Move(0, 50, 0))
      .Add(sails.Move(0, 56, -17));
}

Shape Build(Landmark landmark) {
  switch (landmark) {
    case Landmark::Arena: return Arena();
    case Landmark::ArchBridge: return ArchBridge();
    case Landmark::BigWheel: return BigWheel();
    case Landmark::ClockTower: return ClockTower();
    case Landmark::Dome: return Dome();
    case Landmark::Gateway: return Gateway();
    case Landmark::Giraffe: return Giraffe();
    case Landmark::HilltopStatue: return HilltopStatue();
    case Landmark::KeyholeGate: return KeyholeGate();
    case Landmark::LatticeTower: return LatticeTower();
    case Landmark::NeedleTower: return NeedleTower();
    case Landmark::OnionDomes: return OnionDomes();
    case Landmark::OrganChurch: return OrganChurch();
    case Landmark::Pagoda: return Pagoda();
    case Landmark::Pyramids: return Pyramids();
    case Landmark::SailRoofs: return SailRoofs();
    case Landmark::SaucerTower: return SaucerTower();
    case Landmark::SnowPeak: return SnowPeak();
    case Landmark::Sphinx: return Sphinx();
    case Landmark::SpiredHall: return SpiredHall();
    case Landmark::SquareTower: return SquareTower();
    case Landmark::SteppedTower: return SteppedTower();
    case Landmark::Sugarloaf: return Sugarloaf();
    case Landmark::SuspensionBridge: return SuspensionBridge();
    case Landmark::TankDome: return TankDome();
    case Landmark::TorchStatue: return TorchStatue();
    case Landmark::WedgeTower: return WedgeTower();
    case Landmark::Windmill: return Windmill();
  }
  // Reached only by a value outside the enum. Without a default case, compilers can warn when a
  // new landmark lacks its line above.
  return {};
}

}  // namespace

Shape BuildLandmark(Landmark landmark, Vector2 room) {
  Shape shape = Build(landmark);
  // Depth is not fitted, and the foot is not moved, so builders must stand their shapes on y = 0.
  // The clock tower spans x from -37 to 12.5 and is 118 high: it is shifted by 12.25, and for a
  // room of 40 by 59 the scale is the smaller of .81 and .5. An empty shape has no width to divide
  // by.
  const auto [min, max] = shape.MinAndMax();
  return shape.Move(-(min.x + max.x) / 2, 0, 0).Scale(std::min(room.x / (max.x - min.x), room.y / max.y));
}

}  // namespace Tevo::Art
