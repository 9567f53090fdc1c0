/*
 * Builds a figure's head as four separate parts, skull, crest, eyes and mouth, so that each can be
 * driven by a bone of its own. HeadPartsOf picks a builder by the look's head shape: six are here,
 * nine come from Headgear. Five of the six start from BareHead or HeadWithHair and add to the
 * result, while Robot makes all four parts itself. The builders work around the head's centre,
 * with y up and z out of the face; FigureHead then ties the parts to their bones and moves the
 * whole into place.
 */
#include "art/figures/Heads.h"

#include "art/figures/HeadParts.h"
#include "art/figures/Headgear.h"
#include "art/figures/Skeleton.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// The profile is turned about y, so the cap first stands upright; the turn of -90 about z points
// it along +x, out of the ear. Mirror comes last and adds the cap for the other side at -x.
Shape EarCaps(Rgb paint, Vector3 right) {
  const Outline profile{{0, 0}, {.95f, 0}, {.95f, .5f}, {.6f, .8f}, {0, .8f}};
  return Lathe(profile, 14).Rotate(Z, -90).Paint(paint).Move(right).Mirror();
}

HeadParts Goggles(Rgb skin, Rgb hair, Rgb strap) {
  HeadParts head = HeadWithHair(skin, Hair(hair, 1, -1.3f).Band(Y, 1.02f, 1.62f, strap));
  const Shape lens = Ball({.62f, .62f, .22f}, 14).Gradient(Hex(0x1F8F84), Hex(0x7FE6D0), -.5f, .5f).Move(0, 0, .5f);
  const Outline rim{{.86f, -.4f}, {.9f, .42f}, {.66f, .58f}, {0, .5f}};
  // The rim is turned by 90 about x to look forwards. The lens already faces z, so it joins after
  // that turn, and both then tilt up by 16 degrees.
  head.Skull.Add(Lathe(rim, 16).Rotate(X, 90).Paint(strap).Add(lens).Rotate(X, -16).Move(.93f, 1.62f, 2.15f).Mirror());
  head.Crest = Tuft(hair, {1.7f, 1.25f, 1.7f}, {.25f, 2.55f, .75f}, 14)
                   .Add(Tuft(hair, {1.25f, 1, 1.25f}, {-1.15f, 2.35f, .3f}))
                   .Add(Tuft(hair, {.9f, .8f, 1}, {1.6f, 2.15f, 1}, 10));
  return head;
}

HeadParts ChefsHat(Rgb skin, Rgb hair, Rgb band) {
  HeadParts head = BareHead(skin);
  head.Skull.Add(Hair(hair, 1.1f, -1.3f)).Add(Tuft(hair, Vector3(1.25f), {2.65f, -.65f, -.55f}).Mirror());
  head.Crest = Lathe({{2.2f, 1.2f}, {2.62f, 1.2f}, {2.64f, 1.5f}, {2.35f, 3}}, 20).Paint(band).Move(0, 0, -.1f);
  head.Crest.Add(Tuft(Cream, {2.85f, 1.5f, 2.8f}, {0, 3.6f, -.1f}, 16));
  // Each puff is placed at the front and then swung about y, so five steps of 72 degrees close the
  // circle.
  for (int puff = 0; puff < 5; ++puff)
    head.Crest.Add(Tuft(Cream, {1.3f, 1.1f, 1.3f}, {0, 4.05f, 1.85f}, 12).Rotate(Y, 72.f * puff + 17));
  return head;
}

HeadParts DivingHelmet(Rgb skin, Rgb brass, Rgb fittings) {
  HeadParts head = BareHead(skin);
  Shape porthole = Ring(2.02f, .38f, 22, 8).Paint(fittings);
  // The half step puts the bolts at 22.5, 67.5 and so on, clear of the top, bottom and sides. At
  // 2.02 from the middle they follow the ring's centre line.
  for (int bolt = 0; bolt < 8; ++bolt)
    porthole.Add(Ball(.19f, 6).Paint(Cream).Move(2.02f, 0, .33f).Rotate(Z, 45 * (bolt + .5f)));
  const Path moustache = Smooth({{-1.1f, -.9f, 2.2f}, {-.55f, -1, 2.35f}, {-.1f, -.9f, 2.42f}}, 3);
  // The window's radius of 1.95 lies just inside the porthole's 2.02, so the ring covers its edge.
  // Both must keep the same centre, at y -.05.
  head.Skull.Add(WithWindow(Tuft(brass, {3.15f, 3.05f, 3.05f}, {0, .25f, -.1f}, 22), {0, -.05f}, Vector2(1.95f)))
      .Add(porthole.Move(0, -.05f, 2.3f))
      .Add(Tube(moustache, .24f, {.Segments = 6}).Paint(Cream).Mirror())
      .Add(EarCaps(fittings, {2.75f, .2f, -.1f}));
  head.Crest = Capsule({0, 3, -.1f}, {0, 3.7f, -.1f}, .5f, .6f, 10).Paint(fittings);
  return head;
}

HeadParts LizardHood(Rgb skin, Rgb hide, Rgb spines) {
  HeadParts head = BareHead(skin);
  const Shape hood = RoundedBox({5.7f, 5.2f, 5.2f}, 2.3f, 3).Coat(hide, -2.3f, 2.4f).Move(0, .25f, -.25f);
  Shape snout = RoundedBox({3.6f, 1.4f, 2.2f}, .7f, 2).Coat(hide, -.6f, .7f);
  snout.Add(Ball({.17f, .13f, .1f}, 6).Paint(Dark(hide, .6f)).Move(.6f, .3f, 1.02f).Mirror());
  for (int tooth = -2; tooth <= 2; ++tooth)
    snout.Add(Lathe({{0, -.6f}, {.3f, 0}, {0, .2f}}, 6).Paint(Cream).Move(tooth * .6f, -.5f, .75f));
  // The ring is squashed to the window's oval: 2.08 wide and 2.08 * .86 = 1.79 high, just over the
  // window's 2.05 by 1.75.
  head.Skull.Add(WithWindow(hood, {0, -.35f}, {2.05f, 1.75f}))
      .Add(Ring(2.08f, .34f, 22).Scale({1, .86f, 1}).Paint(Hex(0xFFD98A)).Move(0, -.35f, 1.92f))
      .Add(snout.Move(0, 2.15f, 1.9f));
  // Spines lean back by 12, 43, 74 and 105 degrees, from the crown down the back of the hood. As
  // part of the skull they stay stiff.
  for (int spine = 0; spine < 4; ++spine)
    head.Skull.Add(Capsule({0, 2.4f, 0}, {0, 3.5f - spine * .1f, 0}, .75f, .25f, 8)
                       .Scale({.7f, 1, 1})
                       .Paint(spines)
                       .Rotate(X, -12 - 31.f * spine)
                       .Move(0, .25f, -.4f));
  // The hood's own eyes make up the crest, so they follow that bone; head.Eyes is left as BareHead
  // made it.
  head.Crest = Ball({.72f, .8f, .65f}, 12).Paint(Cream).Add(Ball({.34f, .46f, .2f}, 8).Paint(Ink).Move(0, .05f, .52f));
  head.Crest.Move(1.45f, 3.05f, 1.2f).Mirror();
  return head;
}

HeadParts Garland(Rgb skin, Rgb hair, Rgb flowers) {
  HeadParts head = HeadWithHair(skin, Hair(hair, .95f, -1.5f));
  head.Skull.Add(Ball(.38f, 10).Paint(Sun, .3f).Move(2.7f, -1.25f, .1f).Mirror());
  // The height acts as a radius, because the turn about z comes after the move: the outer flowers
  // sit at 2.99 and the middle one at 2.75, over an arc from -46 to 46 degrees. A remainder of -1
  // also counts as true, so both odd flowers are cream.
  for (int flower = -2; flower <= 2; ++flower)
    head.Crest.Add(Ball(.62f, 10)
                       .Paint(flower % 2 ? Cream : flowers)
                       .Move(0, 2.75f + .06f * flower * flower, -.2f)
                       .Rotate(Z, 23.f * flower));
  return head;
}

// Lamps receives the figure's skin colour and paints the eyes and mouth. These lie at z 2.42, in
// front of the screen centred at 2.2.
HeadParts Robot(Rgb lamps, Rgb tin, Rgb dip) {
  const Shape screen = Extrude(Fillet(Rectangle(4.1f, 2.7f), .6f), .4f, .12f).Paint(Ink).Move(0, .15f, 2.2f);
  const Path smile = Smooth({{-.5f, -.65f, 2.42f}, {0, -.9f, 2.42f}, {.5f, -.65f, 2.42f}}, 3);
  return {.Skull = RoundedBox({5.3f, 4.4f, 4.5f}, 1.1f, 2)
                       .Coat(tin, -2, 2)
                       .Dip(-1.2f, dip)
                       .Add(screen)
                       .Add(EarCaps(Sun, {2.6f, 0, 0})),
          .Crest = Capsule({0, 1.8f, 0}, {0, 3.3f, 0}, .22f, .18f, 8)
                       .Paint(dip)
                       .Add(Ball(.6f, 12).Paint(Coral, .4f).Move(0, 3.6f, 0)),
          .Eyes = Extrude(Disc(.6f, 16), .2f, .06f).Paint(lamps, 1).Move(1, .3f, 2.42f).Mirror(),
          .Mouth = Tube(smile, .12f, {.Segments = 6}).Paint(lamps, 1)};
}

// The second head paint means something else to each builder: a strap, a hat band, fittings,
// spines, flowers or the robot's dip.
HeadParts HeadPartsOf(const FigureLook& look) {
  const auto& [paint, dip] = look.HeadPaints;
  switch (look.Head) {
    case HeadShape::Goggles: return Goggles(look.Skin, paint, dip);
    case HeadShape::ChefsHat: return ChefsHat(look.Skin, paint, dip);
    case HeadShape::DivingHelmet: return DivingHelmet(look.Skin, paint, dip);
    case HeadShape::LizardHood: return LizardHood(look.Skin, paint, dip);
    case HeadShape::Garland: return Garland(look.Skin, paint, dip);
    case HeadShape::Robot: return Robot(look.Skin, paint, dip);
    case HeadShape::Lighthouse: return LighthouseHat(look);
    case HeadShape::PaperCrown: return PaperCrown(look);
    case HeadShape::Bunches: return Bunches(look);
    case HeadShape::FoxHood: return FoxHood(look);
    case HeadShape::Veil: return BeekeepersVeil(look);
    case HeadShape::Sprout: return SproutingPot(look);
    case HeadShape::Feelers: return MothFeelers(look);
    case HeadShape::Cloud: return CloudHair(look);
    case HeadShape::BobbleHat: return BobbleHat(look);
  }
  // Reached only by a value that has no case above; the head then consists of default parts.
  return {};
}

}  // namespace

// Each part is tied to its bone before it is added, since afterwards the four are one shape. The
// parts are modelled around HeadCentre and not around their joints: the runner's head joint rests
// at y 6.75, 1.65 below that centre.
Shape FigureHead(const FigureLook& look) {
  HeadParts parts = HeadPartsOf(look);
  return parts.Skull.Follow(int(Bone::Head))
      .Add(parts.Crest.Follow(int(Bone::Crest)))
      .Add(parts.Eyes.Follow(int(Bone::Eyes)))
      .Add(parts.Mouth.Follow(int(Bone::Mouth)))
      .Move(HeadCentre);
}

}  // namespace Tevo::Art
