/*
 * Puts each pickup together from the kit's solids and returns it as a model. Paint, Coat and
 * Gradient recolour all that a shape holds so far, so parts with colours of their own are painted
 * before they are added. Marks and letters are made to face -z and then go through OnBothFaces, to
 * be seen from behind as well.
 */
#include "art/pickups/Pickups.h"

#include "art/kit/Lettering.h"
#include "art/kit/Lights.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {

using namespace Paints;

Model Coin(Detail detail) {
  const Outline rimmed{{0, -.42f},    {1.9f, -.42f}, {2.05f, -.62f}, {2.45f, -.62f}, {2.7f, 0},
                       {2.45f, .62f}, {2.05f, .62f}, {1.9f, .42f},   {0, .42f}};
  const Outline plain{{0, -.42f}, {2.6f, -.5f}, {2.6f, .5f}, {0, .42f}};
  Shape coin = detail == Detail::Near ? Lathe(rimmed, 18) : Lathe(plain, detail == Detail::Far ? 8 : 12);
  // Turned first, so that the disc faces along z and the gradient runs across its face from bottom
  // to top. The glow of .35 outlasts the gradient.
  coin.Rotate(X, 90).Paint(Sun, .35f).Gradient(Hex(0xFFA51F), Hex(0xFFDD5E), -2.6f, 2.4f);

  // A sun: round, so that no turn of the coin makes a letter of it.
  Shape mark = Plate(Disc(detail == Detail::Far ? 1.2f : .8f, ByDetail(detail, 12, 8, 6)));
  for (int ray = 0; ray < 8 && detail != Detail::Far; ++ray)
    mark.Add(Plate({{-.3f, 1}, {.3f, 1}, {0, 1.72f}}).Rotate(Z, 45.f * ray));
  mark.Paint(Hex(0xFFF6D2), .7f);
  // A darker copy as a shadow: .06 further in than the mark it lies at .5, still in front of the
  // coin's face at .42.
  if (detail == Detail::Near) mark.Add(Shape(mark).Paint(Hex(0xE08A12), .5f).Move(.08f, -.1f, .06f));
  return {coin.Add(OnBothFaces(mark, .56f))};
}

Model DoubleCoins() {
  const Shape coin = Coin(Detail::Near).Solid;
  // The rims are .62 thick to each side, so with centres 1.4 apart in z the coins don't touch.
  return {Shape(coin).Move(1, .9f, .7f).Add(Shape(coin).Move(-.9f, -.8f, -.7f))};
}

Model Key() {
  // The stem's round top ends at .5 + .58 = 1.08, about where the ring's hole begins (1.9 - 1.45 +
  // .62 = 1.07), so the hole stays open.
  Shape key = Ring(1.45f, .62f, 18, 8).Move(0, 1.9f, 0).Add(Capsule({0, .5f, 0}, {0, -3.2f, 0}, .58f, 10));
  key.Add(RoundedBox({1.7f, .85f, .95f}, .3f).Move(1, -2.9f, 0))
      .Add(RoundedBox({1.3f, .85f, .95f}, .3f).Move(.8f, -1.5f, 0));
  // Before the star is added, which keeps its cream.
  key.Gradient(Hex(0x1FB894), Hex(0x7FF0D2), -3.5f, 3.5f);
  return {key.Add(Extrude(Fillet(Star(5, .95f, .5f), .2f, 2), .7f, .1f).Paint(Cream, .5f).Move(0, 1.9f, 0))};
}

Model Magnet() {
  Outline horseshoe{{1.7f, -2.2f}};
  AppendArc(horseshoe, {0, .5f}, Vector2(1.7f), 0, 180, 10);
  horseshoe.emplace_back(-1.7f, -2.2f);
  // Scaled last, so the heights of the paints count before scaling: the cream tips end at -1.3 *
  // 1.2 = -1.56.
  return {Tube(ToPath(horseshoe), .95f, {.Segments = 12}).Coat(Sky, -2, 2.5f).Dip(-1.3f, Cream).Scale(1.2f)};
}

Model Jetpack() {
  Shape tank = Capsule({0, -1.3f, 0}, {0, 1.5f, 0}, 1.1f, 14).Coat(Sun, -2, 2).Dip(-.9f, Ink).Band(Y, 1, 1.45f, Cream);
  // The nozzle's open top, at -2.1, is hidden within the tank's round end.
  tank.Add(Lathe({{0, -3}, {.95f, -3}, {.55f, -2.1f}}, 12).Paint(Ink));
  tank.Add(Ball({.62f, 1.1f, .62f}, 10).Paint(Hex(0x9CFFE6), 1).Move(0, -3.2f, 0));
  // One tank is moved aside and mirrored into two, with a gap of .3 that the box then bridges.
  // Adding the box before would double it.
  return {
      tank.Move(1.25f, 0, 0).Mirror().Add(RoundedBox({1.6f, 1.6f, 1.2f}, .4f).Paint(Ink)).Move(0, .8f, 0).Scale(1.1f)};
}

Model SuperSneakers() {
  Shape shoe = RoundedBox({6.2f, 2.5f, 3}, 1.2f, 2)
                   .Move(.5f, 1.7f, 0)
                   .Add(RoundedBox({3.2f, 4.2f, 2.9f}, 1.2f, 2).Move(-.95f, 3.2f, 0));
  // The edge of the sole sinks towards the toe, from about 1.51 at x = -2.6 to 1.13 at x = 3.6.
  shoe.Coat(Mint, .6f, 5).Dip(1.35f, Sun, {-.06f, 0});
  Shape trim =
      RoundedBox({6.7f, 1.1f, 3.3f}, .5f).Move(.5f, .3f, 0).Add(RoundedBox({3.4f, .8f, 3.1f}, .38f).Move(-.95f, 5, 0));
  for (int i = 0; i < 3; ++i) {
    trim.Add(Capsule({0, 0, -.7f}, {0, 0, .7f}, .2f, 6).Move(1 + i * .62f, 3 - i * .05f, 0));
    const Shape feather = Ball({1.9f - i * .3f, .55f, .3f}, 10).Rotate(Z, -28 - i * 17.f);
    for (const float z : {-1.4f, 1.4f}) trim.Add(Shape(feather).Move(-2.7f, 2.9f + i * .8f, z));
  }
  return {shoe.Add(trim.Paint(Cream, .2f)).Move(0, -2.4f, 0)};
}

Model Pogostick() {
  Path coil;
  // Ten points make a turn, which rises by .64; the wire is .44 thick, so the windings stay apart.
  for (int i = 0; i <= 44; ++i)
    coil.emplace_back(.95f * OnCircle(i * 36.f).x, -3.1f + i * .064f, .95f * OnCircle(i * 36.f).y);
  return {Tube(coil, .22f, {.Segments = 6, .Up = Axis::Up})
              .Paint(Cream)
              .Add(Capsule({0, -3.6f, 0}, {0, 3, 0}, .42f, 10).Paint(Sky))
              .Add(Capsule({-1.9f, 3.1f, 0}, {1.9f, 3.1f, 0}, .5f, 10).Paint(Ink).Band(X, -.8f, .8f, Sun))
              .Add(Capsule({-1.5f, -.1f, 0}, {1.5f, -.1f, 0}, .45f, 10).Paint(Sun))
              .Add(Ball({.8f, .5f, .8f}, 10).Paint(Ink).Move(0, -3.7f, 0))};
}

Model DoubleScore() {
  return {Extrude(Fillet(Star(5, 4.4f, 2.7f), 1), 1.6f, .4f)
              .Coat(Mint, -3, 3)
              .Add(OnBothFaces(Lettering("x2", .22f).Scale(1.25f).Paint(Ink), .85f))};
}

Model MysteryPowerup() {
  return {Ball({3.4f, 3.4f, 1.5f}, 18)
              .Coat(Sky, -3, 3)
              .Add(OnBothFaces(Lettering("?", .24f).Scale(1.8f).Paint(Cream, .4f), 1.3f))};
}

Model Token(int season) {
  const auto emblem = [](const Outline& outline, Rgb paint, float depth = 2) {
    return Extrude(Fillet(outline, .35f, 2), depth, .15f).Paint(paint, .4f);
  };
  // The token reaches .7 to each side and an emblem of depth 2 reaches 1, so it shows on both
  // faces without OnBothFaces.
  Shape token = Extrude(Fillet(Disc(3.5f, 6), 1), 1.4f, .4f).Coat(Sky, -3, 3);
  switch (season) {
    case 1: token.Add(emblem(Rectangle(1.5f, 4.4f), Ink, 1.8f)).Add(Ball({1.9f, 1.6f, 1.25f}).Paint(Sun, .8f)); break;
    // The lower part is dipped without glow, while the cream above keeps its .4.
    case 2: token.Add(emblem({{0, -2.7f}, {1.8f, .7f}, {0, 2.4f}, {-1.8f, .7f}}, Cream).Dip(.7f, Coral)); break;
    case 3:
      token.Add(emblem({{0, -2.6f}, {1.9f, .2f}, {1.3f, 1.4f}, {-1.3f, 1.4f}, {-1.9f, .2f}}, Coral));
      token.Add(emblem(Star(5, 1.4f, .7f), Mint, 2.3f).Scale({1, .65f, 1}).Move(0, 1.4f, 0));
      break;
    default: token.Add(emblem(Star(4, 2.3f, 1), Cream));
  }
  return {token};
}

Model LetterTile(std::string_view letter) {
  // The mint strip covers y from -3 to -1.8, so the letter moves up towards the middle of the
  // cream that is left.
  return {RoundedBox({5.6f, 6, 1.8f}, .85f, 2)
              .Paint(Cream, .25f)
              .Dip(-1.8f, Mint)
              .Add(OnBothFaces(Lettering(letter, .26f).Scale(1.5f).Paint(Ink).Move(0, .5f, 0), .9f))};
}

Model PickupRing() {
  return {.Solid = Ring(5.5f, .3f, 32).Paint(Hex(0xFFD75E), .8f), .Light = Halo(9, Hex(0xFFD98A), .45f).Move(0, 0, 4)};
}

}  // namespace Tevo::Art
