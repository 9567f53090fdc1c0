/*
 * Builds the small street ornaments at their final size, without the fitting that landmarks get.
 * BuildOrnament turns the level of detail into a number of segments and hands it to the builder
 * for the chosen Ornament, which uses it, or a number derived from it, for its round parts.
 * Builders paint a body first and add parts of other colours afterwards, because a later Paint
 * would cover them. What faces -z is the side on show, so several details exist on that side
 * alone.
 */
#include "art/city/Ornaments.h"

#include "art/city/Blocks.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

const Rgb Red = Hex(0xC9352F), Teal = Hex(0x2E9FA8), Stone = Hex(0xF3E2C4);

// Each takes the number of segments that round parts get.

Shape Eyes(Vector3 left, float radius) { return Ball(radius, 4).Paint(Ink).Move(left); }

Shape Bicycle(int round) {
  const Vector3 rear{-4, 3, 0}, crank{-.5f, 3, 0}, saddle{-1.8f, 7.5f, 0}, stem{2.8f, 7.5f, 0};
  Shape frame = Bar(rear, crank, .6f).Add(Bar(rear, saddle, .6f)).Add(Bar(crank, saddle, .6f));
  frame.Add(Bar(crank, stem, .6f)).Add(Bar({4, 3, 0}, {2.4f, 9.4f, 0}, .6f)).Paint(Red);
  // Mirror doubles only the wheel, as it is called inside Add, and the copy at x = -4 falls on the
  // rear hub. All positions are for the size before the final scaling.
  return frame.Add(Ring(2.7f, .45f, round + 2, 3).Paint(Ink).Move(4, 3, 0).Mirror())
      .Add(Block({2.4f, .8f, 1.4f}).Paint(Ink).Move(saddle))
      .Add(Block({3, 2.4f, 3}).Paint(Sun).Move(4.6f, 6.8f, 0))
      .Scale(1.2f);
}

Shape Column(int round) {
  const auto column = [&](float height) {
    return Block({6, 1.6f, 6}).Add(Lathe({{2.4f, 1.6f}, {2, height}, {0, height + .6f}}, round));
  };
  return column(20)
      .Add(Box({6.4f, 2.4f, 6.4f}).Move(0, 21, 0))
      .Move(-2.5f, 0, 0)
      .Add(column(9).Move(4, 0, -3))
      .Coat(Stone, 0, 22);
}

Shape Elephant(int round) {
  Shape elephant = Ball({5.6f, 4.4f, 4}, round).Move(-1.5f, 8, 0).Add(Ball(3.3f, round).Move(4, 10.5f, 0));
  for (const float x : {-4.4f, 1.4f})
    for (const float z : {-2.f, 2.f}) elephant.Add(Lathe({{1.6f, 0}, {1.5f, 7}}, round / 2 + 1).Move(x, 0, z));
  // With a round of 6 the division gives 1, and with 10 it gives 2. Below 4 it would give 0.
  elephant.Add(Tube(Smooth({{6, 10, 0}, {8.4f, 8, 0}, {10, 10, 0}, {10, 13.5f, 0}}, round / 4), 1, {.Segments = 5}));
  // Dip colours where the function is negative. In front of x = 1 it is a constant 1, which spares
  // the head; behind, it turns negative above y = 10, so the cloth covers the top 2.4 of a back
  // that ends at 12.4.
  elephant.Paint(Hex(0xA9A2C4)).Dip([](Vector3 at) { return at.x > 1 ? 1 : 10 - at.y; }, Hex(0xE0457B));
  for (const float z : {-3.1f, 3.1f})
    elephant.Add(Ball({2, 2.9f, .6f}, round - 2).Paint(Hex(0xF2B6C0)).Move(2.4f, 10.5f, z));
  return elephant.Add(Eyes({5.4f, 11.4f, -2.7f}, .5f))
      .Add(Lathe({{2.6f, 12}, {2, 15}, {0, 17.5f}}, round).Paint(Sun).Move(-1.8f, 0, 0));
}

Shape Canopy(float radius, Rgb paint) {
  // The rim points lie about 23 degrees either side of the axis, a little over the 22.5 needed, so
  // eight wedges turned by 45 close the circle without a slit. The apex is 3 above the rim.
  const Shape wedge =
      Shape().AddTriangle({{0, 3, 0}}, {{radius * .92f, 0, radius * .39f}}, {{radius * .92f, 0, -radius * .39f}});
  Shape canopy;
  for (int i = 0; i < 8; ++i) canopy.Add(Shape(wedge).Paint(i % 2 ? Cream : paint, .3f).Rotate(Y, 45.f * i));
  // A triangle shows from one side only, so a copy turned inside out serves as the underside, .1
  // lower to keep the two apart. The pole reaches down to -14, so the caller must lift the canopy
  // by about that much.
  return canopy.Add(Shape(canopy).TurnInsideOut().Move(0, -.1f, 0)).Add(Bar({0, -14, 0}, {0, 3, 0}, .5f).Paint(Ink));
}

Shape FoodCart(int round) {
  return Block({9, 5, 5}, .6f)
      .Paint(Sun)
      .Band(Y, 1.5f, 2.7f, Ink)
      .Move(0, 2, 0)
      .Add(Plate(Disc(2, round)).Paint(Ink).Move(2.6f, 2, -2.7f).Mirror())
      .Add(Capsule({-2.6f, 8, 0}, {2.6f, 8, 0}, 1.1f, 6).Paint(Red))
      .Add(Canopy(6.5f, Hex(0x2F7FA8)).Move(0, 15, 1));
}

Shape Giraffe(int round) {
  const Rgb coat = Hex(0xF5B942), spot = Hex(0xA85A32);
  Shape neck = Capsule({2.4f, 12, 0}, {5.4f, 26, 0}, 1.9f, 1, round - 2).Paint(coat);
  // Just the finest detail has more than six segments. The stripes are put on while the neck is
  // still a shape of its own, so they cannot reach the body.
  if (round > 6)
    for (const float y : {15.5f, 19.f, 22.5f}) neck.Band(Y, y, y + 1.5f, spot);
  Shape giraffe = Ball({5, 3, 2.7f}, round).Rotate(Z, 14).Move(-.6f, 11.6f, 0);
  giraffe.Add(Capsule({5.2f, 26.6f, 0}, {8.4f, 25.6f, 0}, 1.6f, 1.1f, round - 2));
  for (const float x : {-3.8f, 2.4f})
    for (const float z : {-1.3f, 1.3f}) giraffe.Add(Bar({x + z * .5f, 0, z}, {x, 11, z}, 1.1f));
  giraffe.Paint(coat).Dip(1.5f, spot).Add(neck).Add(Eyes({6, 27, -1.4f}, .45f));
  for (const float x : {4.4f, 5.6f}) giraffe.Add(Bar({x, 27, 0}, {x - .3f, 30, 0}, .6f).Paint(spot));
  for (const Vector2& at : {Vector2(-2.6f, 11.2f), Vector2(-.2f, 12.4f), Vector2(.4f, 10.6f)})
    giraffe.Add(Ball({.9f, .8f, 2.8f}, 6).Paint(spot).Move(at.x, at.y, 0));
  return giraffe;
}

Shape Obelisk(int) {
  return SquareLathe({{4, 0}, {4, 3}, {2.6f, 3}, {1.7f, 25}, {0, 29}})
      .Paint(Hex(0xF2C27A))
      .Band(Y, 6, 8, Teal)
      .Band(Y, 25, 30, Sun);
}

Shape Parasol(int round) {
  // The lift comes first, which puts the pole's foot on the origin, so the tilt pivots there. The
  // ball is added later and stays level.
  return Canopy(7.5f, Hex(0x2FA85A))
      .Move(0, 14, 0)
      .Rotate(Z, -8)
      .Add(Ball(2.4f, round).Paint(Sun).Band(X, -.9f, .9f, Sky).Move(3.5f, 2.4f, -3));
}

Shape PhoneBox(int) {
  Shape box = SquareLathe({{3.6f, 0}, {3.6f, 15}, {4, 15}, {3.4f, 17}, {0, 18}}).Paint(Red, .15f);
  Shape door = Plate(Rectangle(5, 1)).Paint(Cream, .6f).Move(0, 13.8f, 0);
  for (const float y : {5.f, 8.f, 11.f})
    door.Add(Plate(Rectangle(2.2f, 2.4f)).Paint(LampLight, .6f).Move(1.4f, y, 0).Mirror());
  // The panes are laid out in a flat plane and moved out together, .15 in front of the wall at
  // 3.6. This must happen before the turns, which carry the door round the box.
  door.Move(0, 0, -3.75f);
  for (int side = 0; side < 4; ++side) box.Add(Shape(door).Rotate(Y, 90.f * side));
  return box;
}

Shape SeaLion(int round) {
  // The angle runs from 10 to 150 degrees: the radius is about 1.1 at the tail, 2.9 a little past
  // halfway, and .7 + 2.2 * .5 = 1.8 at the end, which is the radius at which the neck's capsule
  // takes over.
  const auto girth = [](float t) { return .7f + 2.2f * OnCircle(10 + 140 * t).y; };
  Shape lion = Tube(Smooth({{-6, 1.4f, 0}, {-2, 2.4f, 0}, {1.6f, 4.6f, 0}, {2, 10, 0}}, round / 4), girth,
                    {.Segments = round - 2});
  lion.Add(Capsule({2, 10, 0}, {3.4f, 12.4f, 0}, 1.8f, .8f, round - 2)).Add(Ball({2.4f, .7f, 4.4f}, 6).Move(2, .8f, 0));
  return lion.Paint(Hex(0x6A5468))
      .Add(Eyes({2.6f, 11, -1.5f}, .4f))
      .Add(Ball(2.2f, round).Paint(Red).Band(Y, -.7f, .7f, Cream).Move(3.6f, 15.2f, 0))
      .Move(0, 3, 0)
      .Add(Block({12, 3, 8}, .5f).Paint(Timber));
}

Shape ShrineGate(int round) {
  Shape gate =
      Lathe({{.95f, 0}, {.8f, 17}}, round / 2 + 1).Move(4.2f, 0, 0).Mirror().Add(Box({12, 1.2f, 1}).Move(0, 13.4f, 0));
  gate.Paint(Hex(0xE5492F), .2f).Dip(2, Ink);
  // The lintel's top is 18.2 in the middle and 19 at the ends, which gives the sag. Its underside
  // at 16.5 covers the pillars' open tops at 17.
  return gate.Add(Extrude({{-6, 16.5f}, {6, 16.5f}, {7.6f, 19}, {0, 18.2f}, {-7.6f, 19}}, 2).Paint(Ink));
}

Shape Snowman(int round) {
  Shape man = Ball(4.4f, round).Move(0, 3.6f, 0).Add(Ball(3, round).Move(0, 9.8f, 0)).Paint(Hex(0xFFFBF4), .3f);
  return man
      .Add(Lathe({{3.1f, 7}, {3, 8.4f}}, round).Add(Lathe({{2.6f, 11.6f}, {1.8f, 14}, {0, 16}}, round)).Paint(Red))
      .Add(Lathe({{.7f, 0}, {0, 3}}, 4).Rotate(X, -90).Paint(Hex(0xF28A2E)).Move(0, 9.8f, -2.7f))
      .Add(Eyes({1.1f, 10.8f, -2.5f}, .45f).Mirror());
}

Shape StoneLantern(int) {
  return Lathe({{3.6f, 0}, {3.2f, 2}, {1.3f, 3}, {1.3f, 8}, {3.4f, 9.5f}, {0, 9.5f}}, 6)
      .Paint(Stone)
      .Add(Lathe({{2.3f, 9.5f}, {2.3f, 13.5f}}, 6).Paint(LampLight, 1))
      .Add(Lathe({{0, 13}, {5.4f, 13.8f}, {2.2f, 15.2f}, {.7f, 17}, {0, 19}}, 6).Paint(Hex(0x2E6E78)));
}

Shape Surfboards(int round) {
  Shape boards;
  float x = -3.8f;
  for (const Rgb& paint : {Sun, Teal, Hex(0xF07AA0)}) {
    boards.Add(Ball({2.3f, 10, .6f}, round)
                   .Paint(paint, .2f)
                   .Band(X, -.5f, .5f, Cream)
                   .Move(0, 7.5f, x * .3f)
                   .Rotate(Z, -x * 2)
                   .Move(x, 0, 0));
    x += 3.8f;
  }
  return boards;
}

Shape Urns(int round) {
  const auto urn = [&](Rgb paint) {
    // The last point is lower than the rim, 11.4 against 12, which leaves a shallow hollow at the
    // mouth.
    return Lathe({{1.8f, 0}, {3.8f, 5}, {3.2f, 8}, {1.3f, 10}, {2.2f, 12}, {0, 11.4f}}, round)
        .Paint(paint)
        .Band(Y, 5, 8, Cream);
  };
  return urn(Hex(0x2F5FC4)).Scale(1.2f).Move(-2, 0, 1).Add(urn(Sun).Scale(.7f).Move(3.6f, 0, -3));
}

}  // namespace

Shape BuildOrnament(Ornament ornament, Detail detail) {
  // Six is close to the least the builders can take: they derive round - 2 = 4 and round / 4 = 1
  // from it.
  const int round = ByDetail(detail, 10, 6, 6);
  switch (ornament) {
    case Ornament::Bicycle: return Bicycle(round);
    case Ornament::Column: return Column(round);
    case Ornament::Elephant: return Elephant(round);
    case Ornament::FoodCart: return FoodCart(round);
    case Ornament::Giraffe: return Giraffe(round);
    case Ornament::Obelisk: return Obelisk(round);
    case Ornament::Parasol: return Parasol(round);
    case Ornament::PhoneBox: return PhoneBox(round);
    case Ornament::SeaLion: return SeaLion(round);
    case Ornament::ShrineGate: return ShrineGate(round);
    case Ornament::Snowman: return Snowman(round);
    case Ornament::StoneLantern: return StoneLantern(round);
    case Ornament::Surfboards: return Surfboards(round);
    case Ornament::Urns: return Urns(round);
  }
  return {};
}

}  // namespace Tevo::Art
