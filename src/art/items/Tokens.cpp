/*
 * Builds the tokens from simple solids, upright around the origin and with their details on the -z
 * side. The tilt comes last in each, so that the parts can be placed along straight axes and then
 * turn together. MixedTokens reuses three finished tokens and staggers them in depth so that they
 * overlap as a heap.
 */
#include "art/items/Tokens.h"

#include "art/items/Gilding.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {

using namespace Paints;

Shape PaintCanToken() {
  Shape can =
      Lathe({{0, -3.4f}, {1.7f, -3.4f}, {1.95f, -3.1f}, {1.95f, 1.6f}, {1.7f, 2.3f}, {.9f, 2.9f}, {0, 2.9f}}, 20);
  // Each dip paints over the one before, so they must go from high to low: the cream survives as a
  // stripe between -1.5 and -1.9. Swapped, it would cover the blue.
  can.Coat(Coral, -3, 2).Dip(-1.5f, Cream, {.35f, 0}).Dip(-1.9f, Sky, {.35f, 0}).Band(Y, 1.6f, 3, Hex(0xDCE6F0));
  can.Add(RoundedBox({1.2f, 1.1f, 1.1f}, .35f).Paint(Ink).Move(0, 3.35f, 0));
  can.Add(OnBothFaces(Extrude(Fillet({{0, -1.1f}, {.8f, .3f}, {0, 1}, {-.8f, .3f}}, .2f), .4f, .08f).Paint(Sun, .3f),
                      1.9f));
  // Here z is not a depth but the radius of the puff.
  for (const Vector3& puff : {Vector3(1.5f, 3.4f, .35f), Vector3(2.6f, 3.9f, .6f), Vector3(2.9f, 2.7f, .5f)})
    can.Add(Ball(puff.z, 10).Paint(Sun, .4f).Move(puff.x, puff.y, 0));
  return can.Rotate(Z, 14);
}

Shape RadioToken() {
  Shape radio = RoundedBox({8, 4.8f, 2.8f}, 1, 3).Coat(Mint, -2, 2).Dip(-1.7f, Dark(Mint, .7f));
  Shape speaker = Puck(1.35f, .5f).Paint(Ink).Add(Ring(1.4f, .2f, 20).Paint(Cream)).Add(Ball(.5f, 10).Paint(Sun));
  radio.Add(speaker.Move(2.1f, -.35f, -1.4f).Mirror());
  radio.Add(RoundedBox({3.4f, .7f, .4f}, .2f).Paint(Cream, .3f).Band(X, .4f, .75f, Coral).Move(0, 1.55f, -1.3f));
  // The lower side of the loop, at y = .7, is hidden in the body, which ends at 2.4; what shows is
  // a handle.
  radio.Add(Tube(ToPath(Fillet(Rectangle(5.2f, 3), .9f)), .3f, {.Ends = TubeEnds::Joined}).Paint(Ink).Move(0, 2.2f, 0));
  radio.Add(Capsule({3.2f, 2, .5f}, {4.1f, 4.8f, .5f}, .16f, 6).Paint(Ink));
  return radio.Add(Ball(.45f, 10).Paint(Coral).Move(4.1f, 4.8f, .5f)).Rotate(Z, 6);
}

Shape HatToken() {
  Outline crown{{0, -.3f}, {3.9f, -.2f}, {4.3f, .15f}, {4, .45f}, {2.7f, .3f}};
  AppendArc(crown, {0, 1.9f}, {2.6f, 2.1f}, 0, 90, 6);
  Shape hat = Lathe(crown, 24).Coat(Hex(0xD9477E), 0, 4).Band(Y, .5f, 1.5f, Sun);
  // Raised before it is turned, so that the feather leans from its foot. The ball that joins after
  // the turn covers that foot.
  Shape feather = Ball({.75f, 2.3f, .3f}).Move(0, 2, 0).Paint(Cream).Dip(1.6f, Sky, {.6f, 0});
  hat.Add(feather.Rotate(Z, -26).Add(Ball(.5f, 10).Paint(Mint)).Move(1.7f, 1, -2.1f));
  return hat.Rotate(Z, 12);
}

Shape GuitarToken() {
  const Rgb wood = Hex(0xF59440);
  // The upper puck is a little thinner, 1.48 against 1.5, so that the faces do not coincide where
  // the two overlap.
  Shape guitar = Puck(2.5f, 1.5f, 24).Move(0, -2.3f, 0).Add(Puck(1.85f, 1.48f, 24).Move(0, .3f, 0)).Coat(wood, -4, 2);
  guitar.Dip(-3.6f, Coral, {.3f, 0}).Add(RoundedBox({.95f, 4.6f, .6f}, .25f).Paint(Hex(0x7A4A2B)).Move(0, 3, -.65f));
  guitar.Add(RoundedBox({1.45f, 1.7f, .7f}, .33f).Paint(wood).Move(0, 5.7f, -.6f));
  for (const float y : {5.3f, 6.1f}) guitar.Add(Ball(.3f, 8).Paint(Cream).Move(.95f, y, -.6f).Mirror());
  guitar.Add(Puck(.85f, .2f).Paint(Ink).Add(Ring(.92f, .13f, 20).Paint(Cream)).Move(0, -.5f, -.75f));
  guitar.Add(RoundedBox({1.9f, .55f, .5f}, .2f).Paint(Ink).Move(0, -2.7f, -.8f));
  return guitar.Add(Capsule({.2f, -2.6f, -1}, {.2f, 5, -1}, .07f, 6).Paint(Cream, .5f).Mirror()).Rotate(Z, -38);
}

Shape SaucerToken() {
  Shape saucer = Ball({4.4f, 1.25f, 4.4f}, 24).Coat(Hex(0xB9C8E6), -1, 1).Dip(-.3f, Violet);
  saucer.Add(Ball({2.1f, 2, 2.1f}, 20).Paint(Hex(0x7FF0D2), .3f).Move(0, .9f, 0));
  saucer.Add(Capsule({0, 2.8f, 0}, {0, 3.6f, 0}, .15f, 6).Paint(Ink)).Add(Ball(.42f, 10).Paint(Coral).Move(0, 3.8f, 0));
  // Eight lamps at 45 degrees close the circle; the three legs below stand at 30, 150 and 270.
  for (int lamp = 0; lamp < 8; ++lamp)
    saucer.Add(Ball(.45f, 8).Paint(Sun, .8f).Move(3.4f, .65f, 0).Rotate(Y, 45.f * lamp));
  for (int leg = 0; leg < 3; ++leg)
    saucer.Add(Capsule({1.8f, -.8f, 0}, {2.5f, -2.4f, 0}, .22f, .42f, 8).Paint(Ink).Rotate(Y, 30 + 120.f * leg));
  return saucer.Rotate(Z, -14);
}

Shape MixedTokens() {
  // From back to front: the guitar at z = 2.5, the can at 0 and the hat at -3.
  return GuitarToken()
      .Move(2.2f, 1.6f, 2.5f)
      .Add(PaintCanToken().Scale(.9f).Move(-2.8f, 1, 0))
      .Add(HatToken().Scale(.75f).Rotate(Z, -20).Move(1.2f, -3, -3));
}

}  // namespace Tevo::Art
