/*
 * Models the packs from a few small builders for coins, keys, boards and cases, which each pack
 * sets in or around a container of its own. The front is at -z. A call on a shape changes all that
 * it holds by then, so the order within a chain matters: coats, dips and turns come before the
 * parts that they must not touch are added. Heights are matched by hand, so a container that
 * changes its size needs new places for what stands on it. Only the proportions within a pack
 * count, as Item::Build() scales the whole.
 */
#include "art/items/Packs.h"

#include <cmath>

#include "art/boards/Board.h"
#include "art/items/Gilding.h"
#include "art/kit/Dice.h"
#include "art/kit/Solids.h"
#include "art/pickups/Pickups.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

const Rgb PackLeather = Hex(0xC9773F);

/// Stands upright and shows its mark.
Shape ShownCoin(Vector3 place, float radius, float lean = 0) {
  // Takes the pickup's coin to have a radius of 2.7. It leans in its own plane first and is tilted
  // after that, so the lean doesn't change the tilt.
  return Coin(Detail::Near).Solid.Scale(radius / 2.7f).Rotate(Z, lean).Rotate(X, 12).Move(place);
}

// Modelled with a radius of 1 and scaled last, so the gilding fits every size. It is .34 of its
// radius thick.
Shape LyingCoin(float radius) {
  Shape coin = Lathe({{0, -.17f}, {.92f, -.17f}, {1, 0}, {.92f, .17f}, {.72f, .17f}, {.66f, .09f}, {0, .09f}}, 12);
  return Gilded(coin, -.2f, .22f).Scale(radius);
}

Shape CoinStack(Vector3 foot, float radius, int count) {
  // The dice start from the count, not from the place, so that a stack doesn't depend on where it
  // stands.
  Dice dice(count);
  Shape stack;
  // The step of .36 is a little more than a coin's thickness of .34, so coins don't cut into each
  // other. The half step rests the lowest one on the foot. Five coins of radius 2 reach a height
  // of about 3.6.
  for (int i = 0; i < count; ++i)
    stack.Add(LyingCoin(radius).Move(dice.Between(-.1f, .1f) * radius, (i + .5f) * .36f * radius, 0));
  return stack.Move(foot);
}

/// The upper half of a ball of coins, which are laid out like the seeds of a sunflower.
Shape CoinHeap(Vector3 foot, Vector3 radii, float coinRadius, int count) {
  Dice dice(count);
  // A core just inside the coins, so that no gap between them shows through. Carve keeps what is
  // above y -.1, a little below the foot, so the heap sinks into what it stands on.
  Shape heap = Ball(radii * .93f, 12).Carve([](Vector3 point) { return point.y + .1f; }).Paint(Hex(0xE88F14), .2f);
  for (int i = 0; i < count; ++i) {
    // The root spreads the coins evenly over the surface, and the golden angle of 137.5 degrees
    // keeps them from lining up. With 24 coins the first lies 11 degrees from the top and the last
    // 75, so none hangs over the edge.
    const float fromTop = 76 * std::sqrt((i + .5f) / count), around = i * 137.5f;
    const Vector2 slope = OnCircle(fromTop), bearing = OnCircle(around);
    // The random tilt comes first, then the lean down the slope, towards +x, and last the swing to
    // the coin's bearing. With the swing earlier, all would lean the same way. The lean is only
    // 60% of the slope, which keeps the outer coins flatter.
    Shape coin = LyingCoin(coinRadius).Rotate(X, dice.Between(-20, 20)).Rotate(Z, -fromTop * .6f).Rotate(Y, -around);
    heap.Add(coin.Move(radii * Vector3(slope.y * bearing.x, slope.x, slope.y * bearing.y)));
  }
  return heap.Move(foot);
}

Shape Suitcase(Vector3 size, Rgb paint) {
  Shape leather = RoundedBox(size, .45f, 2).Coat(paint, -size.y / 2, size.y / 2);
  for (const float x : {-.3f * size.x, .3f * size.x}) leather.Band(X, x - .25f, x + .25f, Cream);
  return leather;
}

Shape CartWheel(Vector3 place, float radius) {
  return Puck(radius, .6f, 16).Paint(Ink).Add(Puck(radius * .42f, .8f, 12).Paint(Cream)).Move(place);
}

/// Hangs by its bow from the origin.
Shape HangingKey(Rgb paint) {
  Shape key = Key().Solid;
  // Only corners without glow take the new paint, so the glowing parts of the key keep theirs. The
  // shade runs from y -4 to 4 around the key's middle, so this has to happen before the key is
  // moved.
  for (Triangle& triangle : key.Triangles)
    for (Corner& corner : triangle.Corners)
      if (corner.Paint.w == 0)
        corner.Paint = {glm::mix(Dark(paint, .9f), Lite(paint, .3f), corner.Position.y / 8 + .5f), 0};
  return key.Move(0, -3.3f, 0);
}

Shape KeysOnRing(float radius, float spread, std::initializer_list<Rgb> paints) {
  Shape bunch = Gilded(Ring(radius, .36f, 28, 8), -radius, radius);
  // Places are centred on 0: three keys get -1, 0 and 1, which a spread of 36 turns into -36, 0
  // and 36 degrees.
  float place = -(float(paints.size()) - 1) / 2;
  for (const Rgb& paint : paints) {
    // The middle key is the furthest forward, at z -.5, and each neighbour lies .55 further back,
    // so that they overlap like cards. The place is read here before the next statement raises it.
    Shape key = HangingKey(paint).Rotate(Y, 24).Move(0, -radius, std::abs(place) * .55f - .5f);
    // The key already hangs from the lowest point of the ring, so turning it about the centre
    // slides its bow along the ring.
    bunch.Add(key.Rotate(Z, spread * place++));
  }
  return bunch;
}

Shape PlainBoard(Rgb paint, Rgb dip, BoardEmblem emblem = BoardEmblem::Stars) {
  const BoardLook look{{2.4f, 2.5f, 2.5f, 2.2f, 2.5f, 2.5f, 2.4f}, 2.4f, paint, dip, Sun, emblem};
  return Board(look, {}).Solid;
}

/// Nose up, with its deck to the front.
Shape StandingBoard(Rgb paint, Rgb dip, BoardEmblem emblem = BoardEmblem::Stars) {
  return PlainBoard(paint, dip, emblem).Rotate(X, -90);
}

Shape TuckedKey(Vector3 place, float lean) { return Key().Solid.Scale(.55f).Rotate(Z, lean).Move(place); }

Shape TuckedBoard(Vector3 place, float lean) {
  return StandingBoard(Mint, Cream).Scale(.45f).Rotate(Z, lean).Move(place);
}

}  // namespace

Shape PocketChange() {
  return CoinStack({1.5f, 0, 1.4f}, 2, 5)
      .Add(CoinStack({3, 0, -1.8f}, 2, 2))
      .Add(ShownCoin({-1.2f, 2.2f, -1.6f}, 2.4f, 10));
}

Shape Sockful() {
  const Path leg = Smooth({{.8f, 2.4f, 0}, {.8f, 0, 0}, {.3f, -2.2f, 0}, {-1.4f, -3, 0}, {-2.7f, -3.1f, 0}}, 5);
  Shape sock = Tube(leg, [](float along) { return 1.9f - .45f * along; }, {.Segments = 16}).Coat(Coral, -4, 2);
  sock.Band(Y, .7f, 1.3f, Cream).Band(Y, -.6f, 0, Cream);
  // This Dip paints where the function is negative: here the toe, beyond x -2.1, and next the
  // heel, where x - y exceeds about 4.2.
  sock.Dip([](Vector3 point) { return point.x + 2.1f; }, Sky);
  sock.Dip([](Vector3 point) { return 3.55f - .7f * point.x + .7f * point.y - .6f; }, Sky);
  sock.Add(Puck(2.25f, 1.4f).Rotate(X, 90).Paint(Cream).Move(.8f, 2.5f, 0));
  // The cuff ends at 2.5 + .7 = 3.2, so the heap starts slightly inside it.
  return sock.Add(CoinHeap({.8f, 3.1f, 0}, {1.7f, 1, 1.7f}, .9f, 9))
      .Add(ShownCoin({.5f, 4.7f, -.2f}, 1.3f, 14))
      .Add(CoinStack({3.3f, -4.5f, -.8f}, 1.1f, 3));
}

Shape Hatful() {
  // The hat stands on its crown. The profile closes the opening at y 1.7, and the heap stands
  // there and covers it.
  Shape hat = Lathe(
      {{0, -3}, {2.5f, -3}, {2.85f, -2.6f}, {2.5f, .9f}, {2.6f, 1.2f}, {4, 1.3f}, {4.2f, 1.55f}, {4, 1.8f}, {0, 1.7f}},
      24);
  hat.Coat(Violet, -3, 2).Band(Y, -.3f, .8f, Coral);
  return hat.Add(CoinHeap({0, 1.7f, 0}, {2.7f, 1.9f, 2.7f}, 1, 22))
      .Add(ShownCoin({.3f, 4, -.6f}, 1.4f, -12))
      .Add(CoinStack({-3.6f, -3, -1.4f}, 1.1f, 4))
      .Add(ShownCoin({3, -1.9f, -2.4f}, 1.15f, 16));
}

Shape SuitcaseOfCoins() {
  Shape lid = Suitcase({8, 4.8f, 1}, PackLeather).Add(RoundedBox({7, 3.8f, .4f}, .2f).Paint(Coral).Move(0, 0, -.4f));
  // Moving the lid up by half its height of 4.8 brings its lower edge to the x axis, so it turns
  // about that edge as on a hinge. The second move takes the hinge to the upper rear edge of the
  // case.
  Shape open = Suitcase({8, 2.4f, 5}, PackLeather).Add(lid.Move(0, 2.4f, 0).Rotate(X, 14).Move(0, 1, 2.4f));
  open.Add(
      Tube(Smooth({{-1.1f, .2f, -2.4f}, {-.9f, -.3f, -3}, {.9f, -.3f, -3}, {1.1f, .2f, -2.4f}}, 4), .26f).Paint(Ink));
  return open.Add(CoinHeap({0, 1.1f, 0}, {3.4f, 2.1f, 2}, .9f, 32))
      .Add(ShownCoin({-.9f, 3.4f, -.7f}, 1.25f, 14))
      .Add(ShownCoin({1.6f, 2.8f, -1.2f}, 1.05f, -18))
      .Add(Glint({3.2f, 4.6f, -1}, .9f));
}

Shape LuggageTrolley() {
  // An upside-down U: up from (4, 0), over the top at (0, 9.2), and down to (-4, 0). The knob sits
  // on that top.
  Outline arch{{4, 0}};
  AppendArc(arch, {0, 6}, {4, 3.2f}, 0, 180, 12);
  arch.emplace_back(-4, 0);
  Shape trolley = Gilded(Tube(ToPath(arch), .3f).Add(Ball(.6f).Move(0, 9.7f, 0)), 0, 9);
  trolley.Add(RoundedBox({9, .9f, 4.6f}, .4f, 2).Paint(Coral));
  // Mirror adds the wheel at x -3, so two rounds make four wheels.
  for (const float z : {-1.9f, 1.9f}) trolley.Add(CartWheel({3, -1, z}, .95f).Mirror());
  // The load is stacked by its heights: the deck ends at .45, this case at 2.65 and the next at
  // 4.45, where the heap begins. The loose coins beside it reach about 2.5 and so fit under the
  // upper case.
  trolley.Add(Suitcase({4.4f, 2.2f, 3.6f}, Sky).Move(-1.4f, 1.55f, 0));
  trolley.Add(Suitcase({6.8f, 1.8f, 3.6f}, PackLeather).Move(0, 3.55f, 0));
  return trolley.Add(CoinStack({2.3f, .45f, -1}, 1.15f, 5))
      .Add(CoinHeap({0, 4.4f, 0}, {3, 2.4f, 1.6f}, .9f, 28))
      .Add(ShownCoin({0, 6.6f, -1.2f}, 1.3f, 8))
      .Add(Glint({-3.6f, 8.6f, -1}, 1));
}

Shape GoodsWagon() {
  Shape wagon = RoundedBox({9, 3.8f, 5}, .6f, 2).Taper(-2, 2, .88f, 1).Coat(Sky, -2, 2);
  // The lower dip has to come second. It leaves a cream stripe from -.9 to -.5; the other way
  // round, the cream would cover it.
  wagon.Dip(-.5f, Cream)
      .Dip(-.9f, Dark(Sky, .66f))
      .Add(RoundedBox({9.6f, .7f, 5.5f}, .33f).Paint(Cream).Move(0, 1.8f, 0));
  wagon.Add(Capsule({-4.9f, -1.7f, 0}, {4.9f, -1.7f, 0}, .45f).Paint(Ink));
  for (const float z : {-2.3f, 2.3f}) wagon.Add(CartWheel({2.5f, -2.1f, z}, 1.25f).Mirror());
  return wagon.Add(SoftStar(1.1f, .5f).Paint(Sun, .3f).Move(0, .35f, -2.45f))
      .Add(CoinHeap({0, 2.1f, 0}, {4.1f, 3.5f, 2.2f}, .9f, 52))
      .Add(ShownCoin({-.2f, 5.8f, -.8f}, 1.4f, 8))
      .Add(ShownCoin({2.5f, 4, -1.8f}, 1.05f, -20))
      .Add(ShownCoin({-2.5f, 3.7f, -1.9f}, 1.05f, 24))
      .Add(Glint({3.6f, 6.4f, -1}, 1.1f))
      .Add(Glint({-3.6f, 5.8f, -1}, .8f));
}

Shape SpareKey() {
  Shape tag = Extrude(Fillet({{-1.1f, -3.6f}, {1.1f, -3.6f}, {1.1f, -.7f}, {0, .3f}, {-1.1f, -.7f}}, .4f), .4f, .1f);
  tag.Paint(Sun)
      .Dip(-2.6f, Coral)
      .Move(0, -1.2f, .6f)
      .Add(Ring(.8f, .16f, 16).Rotate(Y, 40).Paint(Ink).Move(0, -.6f, .3f));
  // Key and tag turn opposite ways about the origin, where the bow hangs, so they spread apart but
  // stay joined.
  return HangingKey(Mint).Rotate(Z, 32).Add(tag.Rotate(Z, -42).Move(-.3f, .2f, 0));
}

Shape KeyRing() { return KeysOnRing(1.9f, 36, {Mint, Mint, Mint}); }

Shape CaretakersKeys() {
  return KeysOnRing(2.6f, 25, {Sky, Mint, Sun, Mint, Coral})
      .Add(Glint({4.4f, 2.2f, 0}, 1.3f))
      .Add(Glint({-4.6f, 1, 0}, .9f));
}

Shape SingleBoard() { return PlainBoard(Mint, Cream).Rotate(Y, 90).Rotate(X, -42).Rotate(Z, 32); }

Shape StackOfBoards() {
  Shape stack = PlainBoard(Sky, Cream).Rotate(Y, 7).Add(PlainBoard(Coral, Cream).Rotate(Y, -6).Move(0, 1.5f, 0));
  stack.Add(PlainBoard(Mint, Cream).Move(0, 3, 0));
  const Shape string = Tube(ToPath(Fillet(Rectangle(5.5f, 4.6f), 1)), .2f, {.Ends = TubeEnds::Joined});
  // Mirror doubles across x, so the loop is made a pair before the quarter turn lays the bow along
  // z.
  Shape bow =
      Ring(.8f, .2f, 14).Scale({1.2f, .75f, 1}).Move(1, .4f, 0).Rotate(Z, 20).Mirror().Rotate(Y, 90).Move(0, 2.5f, 0);
  // Three boards 1.5 apart have their middle at y 1.5, which is where the string is centred.
  return stack.Add(bow.Add(string).Paint(PackLeather).Move(0, 1.5f, -1)).Rotate(Y, 90).Rotate(X, -14).Rotate(Z, 14);
}

Shape FanOfBoards() {
  // Each board is raised by 4 before its turn, so the three fan out from one point below. The
  // outer two stand at z 1.8, behind the middle one. The first is turned before the others join
  // it, or they would turn along.
  return StandingBoard(Cream, Ink, BoardEmblem::Keys)
      .Move(0, 4, 1.8f)
      .Rotate(Z, 32)
      .Add(StandingBoard(Violet, Sky, BoardEmblem::Comet).Move(0, 4, 1.8f).Rotate(Z, -32))
      .Add(StandingBoard(Sun, Cream, BoardEmblem::Stalk).Move(0, 4, -.6f));
}

Shape Headstart() {
  const Rgb unlit = Hex(0x4B6178);
  Shape signal = RoundedBox({3.6f, 8, 2.2f}, 1.1f, 3).Coat(Lite(Ink, .08f), -4, 4);
  signal.Add(Capsule({0, -4.9f, 0}, {0, -3, 0}, .6f).Add(Puck(1.4f, .6f).Rotate(X, 90).Move(0, -5.3f, 0)).Paint(Coral));
  // The two upper lamps are dark; only the lowest glows.
  for (const float y : {2.45f, .3f}) signal.Add(OnBothFaces(Ball({.92f, .92f, .4f}).Paint(unlit).Move(0, y, 0), 1.1f));
  Shape green = Ball({1.2f, 1.2f, .6f}, 18).Paint(Hex(0x5CF2C8), .75f).Add(Ring(1.25f, .18f, 20).Paint(Cream, .4f));
  signal.Add(OnBothFaces(green.Move(0, -2.15f, 0), 1.1f));
  Shape wing;
  // The feathers shrink from 1.9 to 1.55 and 1.2 and turn to 42, 15 and -12 degrees. They move in
  // as they shrink, so their inner ends stay between -.5 and -.4 and they spread from one root.
  for (int feather = 0; feather < 3; ++feather)
    wing.Add(Ball({1.9f - .35f * feather, .6f, .35f}).Move(1.4f - .3f * feather, 0, 0).Rotate(Z, 42 - 27.f * feather));
  return signal.Add(Gilded(wing, -1, 2).Move(1.6f, -.4f, 0).Mirror());
}

Shape ScoreBooster() {
  Shape arrows;
  for (const float y : {-.85f, .65f}) arrows.Add(Extrude(Chevron(3.2f, 2.1f, 1), .5f, .12f).Move(0, y, 0));
  return SoftStar(4.6f, 1.7f).Coat(Lite(Violet, .08f), -3, 3).Add(OnBothFaces(arrows.Paint(Cream, .4f), .9f));
}

Shape WelcomeBasket() {
  Shape basket = Lathe({{0, -3}, {2.6f, -3}, {3.2f, -2.4f}, {3.9f, 0}, {0, 0}}, 20).Paint(Hex(0xE8AE68));
  for (const float y : {-2.3f, -1.3f}) basket.Band(Y, y, y + .45f, PackLeather);
  Outline handle;
  AppendArc(handle, {}, {3.7f, 5.4f}, 0, 180, 14);
  basket.Add(Ring(3.85f, .42f).Rotate(X, 90).Add(Tube(ToPath(handle), .34f)).Paint(PackLeather));
  Shape cloth = Extrude(Fillet({{-2, 0}, {0, -2.3f}, {2, 0}}, .4f), .4f, .1f).Paint(Coral).Band(Y, -1.2f, -.75f, Cream);
  Shape loaf = Capsule({}, {0, 4, 0}, .85f).Coat(Hex(0xE8A054), 0, 4);
  // The cuts reach z -.72 - .17 = -.89, just beyond the crust at -.85.
  for (const float y : {2.f, 3.f, 4.f})
    loaf.Add(Capsule({-.35f, y - .2f, -.72f}, {.35f, y + .1f, -.72f}, .17f, 6).Paint(Cream));
  return basket.Add(cloth.Rotate(X, -8).Move(0, .45f, -4.2f))
      .Add(loaf.Rotate(Z, 22).Move(-1.2f, 0, -1))
      .Add(TuckedBoard({1.7f, 2, .9f}, -16))
      .Add(CoinHeap({}, {3.3f, 1.3f, 3.3f}, .9f, 24))
      .Add(ShownCoin({.6f, 1.8f, -1.8f}, 1.25f, -8));
}

Shape DayTripSatchel() {
  Shape satchel = RoundedBox({6.4f, 4.8f, 3}, 1, 3).Coat(PackLeather, -2, 2);
  // The flap's front lies at z -1.7, before the satchel's at -1.5, so it overlaps the body.
  satchel.Add(RoundedBox({6.7f, 2.6f, 3.3f}, .9f, 2).Paint(Lite(PackLeather, .25f)).Move(0, 1.2f, -.05f));
  Shape clasp =
      RoundedBox({.8f, 2.6f, .4f}, .18f).Paint(Coral).Add(Gilded(RoundedBox({1.2f, .9f, .6f}, .25f), -.5f, .5f));
  return satchel.Add(clasp.Move(1.7f, -.1f, -1.65f).Mirror())
      .Add(TuckedBoard({1.4f, 3, 1.2f}, -18))
      .Add(ShownCoin({-1.7f, 3.3f, .2f}, 1.4f, 16))
      .Add(CoinStack({3.5f, -2.4f, -1.9f}, 1.1f, 3));
}

Shape HarbourBoat() {
  // Carve keeps the lower half of the ball, whose flat top at y 0 carries the deck.
  Shape boat = Ball({5, 3, 2.8f}, 24)
                   .Carve([](Vector3 point) { return -point.y; })
                   .Paint(Coral)
                   .Dip(-1.3f, Cream)
                   .Dip(-1.75f, Ink);
  // The round rail and deck are stretched along x to 2.8 * 1.78, about 5, the length of the hull.
  boat.Add(Ring(2.8f, .3f)
               .Rotate(X, 90)
               .Scale({1.78f, 1, 1})
               .Add(Plate(Disc(2.8f)).Rotate(X, 90).Scale({1.78f, 1, 1}))
               .Paint(Cream));
  boat.Add(RoundedBox({2.8f, 3, 2.8f}, .6f, 2).Paint(Cream).Move(-2.2f, 1.4f, .3f));
  boat.Add(Puck(.6f, .4f).Paint(Sky, .3f).Move(-2.2f, 1.7f, -1.1f));
  // Dipped while still centred: the funnel spans -1.2 to 1.2, so the upper .6 stays dark.
  boat.Add(Puck(.85f, 2.4f).Rotate(X, 90).Paint(Ink).Dip(.6f, Sun).Move(-2.2f, 3.9f, .3f));
  // The waves are 2.1 apart and reach 1.5 to either side, so they merge into one strip of water.
  for (int wave = 0; wave < 5; ++wave)
    boat.Add(Ball({1.5f, .95f, 2.9f}).Coat(Sky, -1, 1).Move(2.1f * (wave - 2), -2.6f, 0));
  return boat.Add(CoinHeap({1.5f, 0, 0}, {2.7f, 2.3f, 2}, .85f, 24))
      .Add(TuckedBoard({.6f, 3, 1.3f}, -10))
      .Add(ShownCoin({2.4f, 2.7f, -.9f}, 1.25f, -14));
}

Shape GrandTourBalloon() {
  Outline profile{{0, -4.4f}, {1.3f, -4.4f}};
  AppendArc(profile, {}, {4.2f, 3.7f}, -40, 90, 9);
  Shape balloon = Lathe(profile, 24);
  for (Triangle& triangle : balloon.Triangles) {
    // The angle over 30 degrees runs from -6 to 6, and adding 12 keeps it positive. Without that,
    // the cast would round both -.5 and .5 to 0 and make one panel twice as wide. Twelve panels
    // are an even number, so the two colours alternate all the way round.
    const int gore = int((std::atan2(triangle.Centre().z, triangle.Centre().x) / glm::radians(30.f)) + 12);
    for (Corner& corner : triangle.Corners) corner.Paint = {gore % 2 ? Cream : Violet, 0};
  }
  // The ropes join after the dip, or they would take its colour.
  balloon.Dip(-3.3f, Sun).Add(Capsule({1.1f, -4.2f, 0}, {2.3f, -6.4f, 0}, .15f, 6).Paint(Ink).Mirror());
  return balloon.Add(Suitcase({5.6f, 2.4f, 3.6f}, PackLeather).Move(0, -7.4f, 0))
      .Add(CoinHeap({0, -6.3f, 0}, {2.3f, 1.2f, 1.5f}, .8f, 16))
      .Add(ShownCoin({-3.5f, -6.9f, -2}, 1.45f, 14))
      .Add(TuckedKey({3.6f, -6.4f, -2}, -24))
      .Add(Glint({4.8f, 2.6f, 0}, 1.1f));
}

Shape GuestTicket() {
  Outline edge{{-4.5f, -2.7f}, {4.5f, -2.7f}};
  // Counting down from 270 to 90 leads the arc through 180 degrees, inwards to x 3.6, so it bites
  // a notch out of the edge. The second arc does the same at -3.6.
  AppendArc(edge, {4.5f, 0}, Vector2(.9f), 270, 90, 5);
  edge.insert(edge.end(), {{4.5f, 2.7f}, {-4.5f, 2.7f}});
  AppendArc(edge, {-4.5f, 0}, Vector2(.9f), 90, -90, 5);
  return Extrude(Fillet(edge, .6f, 2), .8f, .15f)
      .Coat(Coral, -3, 3)
      .Band(X, 2.3f, 2.7f, Cream)
      .Add(OnBothFaces(Gilded(SoftStar(2.1f, .7f), -2, 2).Move(-.5f, 0, 0), .5f))
      .Rotate(Z, 18)
      .Add(Glint({-3.4f, 3, -1}, 1.1f));
}

}  // namespace Tevo::Art
