/*
 * Models a hoverboard as painted solids: Board makes the plank, lays one emblem on its deck, adds
 * the requested fittings, bends the lot, hangs two hover pods underneath and turns the result to
 * lie flat. The helpers work in the upright frame, where y runs from nose to tail and a smaller z
 * is higher above the deck. Paired parts are built on one side of x = 0 and mirrored, so a central
 * part that goes with them is added after the mirroring. What is added before the bend follows the
 * curve of the ends.
 */
#include "art/boards/Board.h"

#include "art/kit/Solids.h"

// A board is modelled upright, as its plank comes: the nose at -y, the deck facing -z. It is laid down at the end.
namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float BoardHalfLength = 6.8f;
constexpr float BoardThickness = 1.15f;
constexpr float DeckZ = -.6f;
const Rgb HoverGlow = Hex(0x9CFFE6);

// The piece is centred on DeckZ, so about half of it is sunk in the deck and a greater depth also
// stands higher. A depth of 0.3 reaches z -0.75 and one of 0.55 reaches -0.875, which is how one
// sticker shows on top of another. Note that y comes before x.
Shape Sticker(const Outline& outline, Rgb paint, float y, float x = 0, float depth = .3f) {
  return Extrude(outline, depth, .08f).Paint(paint, .3f).Move(x, y, DeckZ);
}

Shape Stroke(Vector2 from, Vector2 to, float radius, Rgb paint) {
  return Capsule({from, DeckZ + .08f}, {to, DeckZ + .08f}, radius, 8).Paint(paint);
}

Outline Lozenge(float size) {
  return Fillet({{0, -size}, {size * .85f, 0}, {0, size}, {-size * .85f, 0}}, size / 5, 2);
}

Shape FishParts() {
  return Ball({.5f, .5f, .25f}, 12)
      .Paint(Cream)
      .Add(Ball({.25f, .25f, .2f}, 10).Paint(Ink).Move(0, -.15f, -.2f))
      .Move(1.15f, -4.1f, DeckZ)
      .Add(Ball({.95f, 2, .5f}).Rotate(Z, -34).Paint(Sun).Move(1.25f, BoardHalfLength + .1f, 0))
      .Mirror();
}

Shape RugParts() {
  Shape parts;
  for (const float end : {-1.f, 1.f})
    for (int i = -3; i <= 3; ++i)
      parts.Add(Capsule({i * .68f, end * 6.6f, 0}, {i * .68f, end * 7.35f, 0}, .2f, .26f, 8).Paint(Sun));
  for (const float y : {-1.1f, -3.8f})
    parts.Add(Sticker(Lozenge(1.3f), Sun, y)).Add(Sticker(Lozenge(.7f), Cream, y, 0, .55f));
  return parts;
}

Shape Swirl() {
  Path path;
  for (int step = 0; step <= 36; ++step) path.emplace_back(OnCircle(step * 24.f) * (.2f + step * .055f), 0);
  return Tube(path, .24f, {.Segments = 6}).Paint(Cream, .2f).Move(0, -3.1f, DeckZ + .05f);
}

Shape BoardEmblemShape(BoardEmblem emblem) {
  Shape shape;
  switch (emblem) {
    case BoardEmblem::Stars:
      for (const float y : {-3.8f, -.6f}) shape.Add(Sticker(Fillet(Star(5, 1.15f, .58f), .25f, 2), Cream, y));
      return shape;
    case BoardEmblem::Fish: return FishParts();
    case BoardEmblem::Vein:
      for (const float y : {-3.f, -1.5f, 0.f}) shape.Add(Stroke({0, y}, {1.4f, y - 1.1f}, .13f, Cream));
      return shape.Mirror().Add(Stroke({0, -5.2f}, {0, 1}, .2f, Cream));
    case BoardEmblem::Diamonds: return RugParts();
    case BoardEmblem::Chevrons:
      for (const float y : {3.9f, 2.4f, .9f}) shape.Add(Sticker(Chevron(2.8f, 2.2f, .8f), Sun, y));
      return shape.Rotate(Z, 180);
    case BoardEmblem::Ray:
      return Ball({.3f, .42f, .2f}, 10)
          .Paint(Cream, .5f)
          .Move(.62f, -4.6f, DeckZ)
          .Mirror()
          .Add(Sticker(Fillet(Star(4, 1.1f, .45f), .2f, 2), Sun, -1.7f));
    case BoardEmblem::Cuts:
      for (const float y : {-4.2f, -2.2f, -.2f}) shape.Add(Stroke({-1, y + .5f}, {1, y - .5f}, .3f, Cream));
      return shape;
    case BoardEmblem::Keys:
      for (const float y : {-5.f, -4.f, -2.f, -1.f, 0.f}) shape.Add(Sticker(Rectangle(2.6f, .62f), Ink, y, -.8f, .5f));
      return shape;
    case BoardEmblem::Stalk:
      return Capsule({0, -6.2f, 0}, {0, -7.7f, 0}, .45f, 8)
          .Paint(Hex(0x7A4A2B))
          .Add(Sticker(Disc(.8f, 14), Sky, -1.6f))
          .Add(Sticker(Disc(.35f, 10), Cream, -1.6f, 0, .5f));
    case BoardEmblem::Comet:
      return Stroke({.8f, -2}, {.6f, 0}, .15f, Cream)
          .Mirror()
          .Add(Stroke({0, -1.8f}, {0, .9f}, .2f, Cream))
          .Add(Sticker(Fillet(Star(5, 1.5f, .75f), .3f, 2), Sun, -3.6f));
    case BoardEmblem::Stamp:
      for (const float y : {-1.8f, -.8f, .2f}) shape.Add(Stroke({-1.6f, y}, {1.6f, y}, .13f, Ink));
      return shape.Add(Sticker(Rectangle(2, 2.2f), Coral, -4.2f, .9f))
          .Add(Sticker(Disc(.55f, 12), Sun, -4.2f, .9f, .5f));
    case BoardEmblem::Swirl: return Swirl();
    case BoardEmblem::Slats:
      for (const float y : {-4.4f, -2.8f, -1.2f, .4f}) shape.Add(Sticker(Rectangle(4, 1), Hex(0xE8B58C), y));
      return shape;
  }
  return shape;
}

/// Faces the ground, with its light below it.
Shape HoverPod() {
  return Lathe({{0, 0}, {1.25f, 0}, {1.5f, .5f}, {1, 1}, {0, 1}})
      .Paint(Ink)
      .Add(Lathe({{0, .95f}, {1.05f, .95f}, {.6f, 1.55f}, {0, 1.65f}}, 14).Paint(HoverGlow, 1))
      .Rotate(X, 90);
}

/// Points backwards.
Shape Thruster() {
  // The ink band runs to 1.2, past the body's rounded end at 1.15. The flame is added after it and
  // so keeps its own paint where the two overlap.
  return Capsule({0, -1.6f, 0}, {0, .4f, 0}, .75f, 10)
      .Paint(Cream)
      .Band(Y, -.2f, 1.2f, Ink)
      .Add(Capsule({0, 1.1f, 0}, {0, 2.8f, 0}, .5f, .12f, 8).Paint(Sun, 1));
}

Shape Spring() {
  Path coil;
  for (int step = 0; step <= 24; ++step) coil.emplace_back(OnCircle(step * 40.f) * .6f, step * .07f);
  return Tube(coil, .16f, {.Segments = 5}).Paint(Sun, .2f);
}

Shape BoardFittingShape(BoardFitting fitting, const BoardLook& look) {
  // The middle station, from which parts at the sides take their place. The list needs at least
  // one entry; with the default two this picks the second, at the tail.
  const float side = look.HalfWidths[look.HalfWidths.size() / 2];
  Shape shape;
  switch (fitting) {
    case BoardFitting::Springs:
      for (const float y : {-.9f, .9f}) shape.Add(Spring().Move(side + .2f, y, 0));
      return shape.Mirror();
    case BoardFitting::Skirt:
      return Plank(look.HalfWidths, 2 * BoardHalfLength, .5f, look.EndRounding)
          .Scale({1.22f, 1.05f, 1})
          .Paint(Violet, .6f)
          .Move(0, 0, .45f);
    case BoardFitting::Thruster:
      shape = Extrude(Fillet({{.6f, -1}, {2, .6f}, {2, 1.5f}, {.6f, .7f}}, .3f, 2), .35f, .08f).Paint(Coral).Mirror();
      return shape.Add(Thruster()).Scale(1.35f).Move(0, 6, .1f);
    case BoardFitting::TwinThrusters: return Thruster().Move(side + .4f, 2.6f, .2f).Mirror();
    case BoardFitting::SidePods:
      shape = Ring(1.4f, .32f, 16).Paint(Cream).Add(Ball({1.1f, 1.1f, .5f}, 12).Paint(HoverGlow, 1));
      return shape.Add(HoverPod()).Scale(.8f).Move(side + 1, 0, -.3f).Mirror();
    case BoardFitting::Wings:
      for (int feather = 0; feather < 3; ++feather) {
        // Moving by length - 0.4 puts the inner tip at -0.4 whatever the length, so the three
        // feathers fan out from one root, at 12, 34 and 56 degrees.
        const float length = 2.2f - feather * .4f;
        shape.Add(Ball({length, .6f, .25f}, 10).Move(length - .4f, 0, 0).Rotate(Z, 12 + feather * 22.f));
      }
      return shape.Paint(Cream, .3f).Move(side - .2f, -.6f, 0).Mirror();
    case BoardFitting::Hoop:
      return Ring(4.1f, .22f, 24).Scale({.95f, 1.25f, 1}).Paint(Hex(0xC9B8FF), 1).Move(0, 0, .3f);
    case BoardFitting::Lights:
      // The first and last stations are left out, so a look with two widths gets no lights. With
      // five, i = 1 gives y = 6.8 * (2 / 4 - 1) = -3.4, and the other two fall at 0 and 3.4.
      for (std::size_t i = 1; i + 1 < look.HalfWidths.size(); ++i) {
        const float y = BoardHalfLength * (2.f * i / (look.HalfWidths.size() - 1) - 1);
        shape.Add(Ball(.56f, 8).Paint(i % 2 ? Sun : HoverGlow, 1).Move(look.HalfWidths[i], y, -.2f));
      }
      return shape.Mirror();
  }
  return shape;
}

}  // namespace

Model Board(const BoardLook& look, std::span<const BoardFitting> fittings) {
  // The value falls below zero towards the tail, across a slanted edge. Along the middle the line
  // begins at y 1.632 and the dip then covers it from 2.108, so 0.476 of line is left; the two
  // must be painted in this order. The emblem is added afterwards and keeps its own paint.
  const auto behind = [](float share) {
    return [share](Vector3 point) { return BoardHalfLength * share - point.y + point.x * .45f; };
  };
  Shape board = Plank(look.HalfWidths, 2 * BoardHalfLength, BoardThickness, look.EndRounding)
                    .Gradient(Dark(look.Paint, .95f), Lite(look.Paint, .2f), -BoardHalfLength, BoardHalfLength)
                    .Dip(behind(.24f), look.Line)
                    .Dip(behind(.31f), look.Dip)
                    .Add(BoardEmblemShape(look.Emblem));
  for (const BoardFitting fitting : fittings) board.Add(BoardFittingShape(fitting, look));

  // Both ends kick up.
  board.Warp([](Vector3 point) {
    // Nothing moves within 3.2 of the middle, and the square makes the bend begin without a
    // crease. A tip at 6.8 shifts by 3.6 * 3.6 * 0.11 = 1.43 towards the deck's side.
    const float overhang = std::max(0.f, std::abs(point.y) - 3.2f);
    return point - Vector3(0, 0, overhang * overhang * .11f);
  });
  // Added after the bend, as the pods reach out to 4.5 and would be distorted by it.
  for (const float y : {-3.f, 3.f}) board.Add(HoverPod().Move(0, y, .4f));
  // The first turn brings the deck to the top and the nose to -z; the second swings the nose round
  // to +z.
  return {board.Rotate(X, 90).Rotate(Y, 180)};
}

}  // namespace Tevo::Art
