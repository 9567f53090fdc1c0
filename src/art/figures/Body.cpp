/*
 * Builds a figure's body from its look. The parts are modelled in the space of the bone that
 * carries them and handed to `At` with that bone, and the bones' rest offsets give the length of
 * thighs and upper arms. Order matters within a part: a paint covers what has been joined so far,
 * and dips and bands measure from where the shape is at that moment.
 */
#include "art/figures/Body.h"

#include "art/figures/Skeleton.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

Shape Torso(const FigureLook& look) {
  Shape torso = RoundedBox({3.5f * look.Girth, 3.5f, 2.7f * look.Girth}, 1.15f, 2)
                    .Move(0, 1.65f, 0)
                    .Taper(0, 3.4f, 1.1f, .88f)
                    .Coat(look.Top.Paint, 0, 3.3f)
                    .Dip(look.DipHeight, look.Top.Dip, {.12f, 0});
  // Stripes and the gaps around them share one height: for a dip at .6 and 2 stripes it is 2.5 / 5
  // = .5, with stripes from 1.1 and 2.1. Without stripes the divisor is 1.
  const float gap = (3.1f - look.DipHeight) / (2 * look.Stripes + 1);
  for (int stripe = 0; stripe < look.Stripes; ++stripe) {
    const float bottom = look.DipHeight + gap * (2 * stripe + 1);
    torso.Band(Y, bottom, bottom + gap, look.Top.Dip);
  }
  return torso;
}

// Measured in the torso's space, with the front towards +z. `None` leaves the switch and gives an
// empty shape.
Shape Trim(TrimKind kind, Rgb paint, Rgb dip) {
  switch (kind) {
    case TrimKind::None: break;
    case TrimKind::Satchel:
      return RoundedBox({2.3f, 2.1f, 1.1f}, .5f, 2)
          .Paint(paint)
          .Dip(-.1f, dip)
          .Add(RoundedBox({.5f, .6f, .3f}, .14f).Paint(Sun).Move(0, -.1f, -.58f))
          .Move(0, 1.55f, -1.75f);
    case TrimKind::Apron:
      return RoundedBox({2.5f, 2.4f, .6f}, .28f)
          .Paint(paint)
          .Move(0, 1.3f, 1.3f)
          .Add(RoundedBox({1.3f, .8f, .3f}, .14f).Paint(dip).Move(0, 1, 1.62f))
          .Add(Collar(paint, 1.65f));
    case TrimKind::Breastplate:
      return RoundedBox({1.5f, 1.1f, .4f}, .18f).Paint(paint).Move(0, 1.6f, 1.5f).Add(Collar(dip, 1.95f));
    case TrimKind::Belly: return Ball({1.2f, 1.3f, .45f}).Paint(paint).Dip(-.6f, dip).Move(0, 1.5f, 1.35f);
    case TrimKind::Sash: {
      const Path overChest = Smooth({{-1.4f, 3, .85f}, {-.2f, 1.95f, 1.45f}, {1.55f, .8f, 1.15f}}, 5);
      return Tube(overChest, .2f, {.Flatness = 2.6f}).Paint(paint).Dip(1.3f, dip);
    }
    case TrimKind::Star:
      return Extrude(Fillet(Star(5, .8f, .42f), .15f, 2), .3f, .08f).Paint(paint, .3f).Move(0, 2, 1.35f);
    case TrimKind::Buttons: {
      Shape buttons;
      // The upper button sits further back, at 1.41 instead of 1.49, as the chest narrows upwards.
      for (const float y : {.8f, 1.7f})
        buttons.Add(Ball({.28f, .28f, .18f}, 6).Paint(paint, .2f).Move(.55f, y, 1.55f - .08f * y));
      return buttons.Mirror().Add(Collar(dip, 1.6f));
    }
    case TrimKind::Drum: {
      Shape drum = Lathe({{0, -.75f}, {1.3f, -.75f}, {1.3f, .75f}, {1.1f, .75f}, {0, .7f}}, 12).Paint(paint);
      // The band stops just short of the rim's top at .75, which so keeps the drum's own paint.
      drum.Dip(-.45f, dip)
          .Band(Y, .4f, .745f, dip)
          .Add(Plate(Disc(1.1f, 12)).Rotate(X, 90).Paint(Cream).Move(0, .77f, 0));
      return drum.Rotate(X, 24).Move(0, 1.1f, 2.1f);
    }
    case TrimKind::Dungarees: {
      // The strap starts at x = .75 in front and ends at -.6 behind, so it crosses its mirror
      // image on the back.
      const Path overShoulder =
          Smooth({{.75f, 1.7f, 1.4f}, {.9f, 3, .85f}, {.9f, 3.1f, -.7f}, {.3f, 2.1f, -1.35f}, {-.6f, .9f, -1.45f}}, 2);
      Shape strap = Tube(overShoulder, .27f, {.Segments = 5, .Up = Axis::Right}).Paint(paint);
      strap.Add(Ball(.24f, 6).Paint(dip).Move(.72f, 1.85f, 1.65f));
      return strap.Mirror().Add(RoundedBox({2.1f, 1.6f, .5f}, .24f).Paint(paint).Move(0, 1.35f, 1.35f));
    }
    case TrimKind::Ruff: {
      Shape ruff;
      // Eight puffs at 45 degrees close the circle, and an even number keeps the two paints
      // alternating all the way round.
      for (int puff = 0; puff < 8; ++puff)
        ruff.Add(Ball({.8f, .62f, .7f}, 8).Paint(puff % 2 ? dip : paint).Move(0, 2.8f, 1.45f).Rotate(Y, 45.f * puff));
      return ruff;
    }
    case TrimKind::SwimRing:
      // The ring is laid flat first, so that the bands across x and z mark it in four places.
      return Ring(2.05f, .62f, 16, 8)
          .Rotate(X, 90)
          .Paint(paint)
          .Band(X, -.7f, .7f, dip)
          .Band(Z, -.7f, .7f, dip)
          .Scale({1, 1, .92f})
          .Move(0, .45f, 0);
  }
  return {};
}

Shape Shoe(const Dipped& paints) {
  const Shape lace = Capsule({-.42f, .42f, .85f}, {.42f, .42f, .85f}, .15f, 6).Paint(paints.Dip);
  // The box is dipped around its own middle and then moved. The lace is already placed for the
  // bone and joins last, so it keeps its own paint and place.
  return RoundedBox({1.75f, 1.35f, 2.9f}, .66f, 2)
      .Taper(-.6f, .7f, 1.05f, .8f)
      .Coat(paints.Paint, -.6f, .6f)
      .Dip(-.26f, paints.Dip, {0, .06f})
      .Move(0, -.17f, .45f)
      .Add(lace);
}

Shape Leg(const FigureLook& look, Bone thigh, Bone shin, Bone foot) {
  // Thigh and shin both end in this radius at the joint, so the knee stays closed when it bends.
  const float knee = .74f * look.Girth;
  return At(thigh, Capsule({}, RestOffsetOf(shin), .86f * look.Girth, knee).Paint(look.Legs))
      .Add(At(shin, Capsule({}, {0, -1.1f, 0}, knee, .62f).Gradient(Dark(look.Legs, .85f), look.Legs, -1.1f, 0)))
      .Add(At(foot, Shoe(look.Shoes)));
}

Shape Arm(const FigureLook& look, Bone upper, Bone lower) {
  // The sign of the upper arm's offset tells left from right, so that the thumb is on the inner
  // side of both hands.
  const float inwards = RestOffsetOf(upper).x > 0 ? -1 : 1;
  const Shape hand = Ball({.68f, .74f, .68f}, 12)
                         .Move(0, -1.6f, 0)
                         .Add(Capsule({inwards * .35f, -1.4f, .3f}, {inwards * .55f, -1.7f, .55f}, .24f, 8))
                         .Paint(look.Gloves.value_or(look.Skin));
  const Shape sleeve = Capsule({}, {0, -1.05f, 0}, .58f, .56f, 10).Paint(look.Top.Paint).Dip(-.7f, look.Top.Dip);
  return At(upper, Capsule({}, RestOffsetOf(lower), .66f, .58f, 10).Paint(Lite(look.Top.Paint, .05f)))
      .Add(At(lower, sleeve))
      .Add(At(lower, hand));
}

}  // namespace

Shape FigureBody(const FigureLook& look) {
  return At(Bone::Torso, Torso(look).Add(Trim(look.Trim, look.TrimPaints.Paint, look.TrimPaints.Dip)))
      .Add(Leg(look, Bone::LeftThigh, Bone::LeftShin, Bone::LeftFoot))
      .Add(Leg(look, Bone::RightThigh, Bone::RightShin, Bone::RightFoot))
      .Add(Arm(look, Bone::LeftArm, Bone::LeftForearm))
      .Add(Arm(look, Bone::RightArm, Bone::RightForearm));
}

Shape Collar(Rgb paint, float radius) {
  return Ring(radius, .54f, 16, 8)
      .Rotate(X, 90)
      .Scale({1, 1, .88f})
      .Coat(paint, -.5f, .5f)
      .Rotate(X, 9)
      .Move(0, 2.92f, 0);
}

Shape Dais() {
  // The outline starts and ends on the axis, which closes the underside at 0 and the top at 2.5.
  const Outline profile{{0, 0},    {4.7f, 0},    {5, .2f},     {5.1f, .5f}, {5.1f, 2},
                        {5, 2.3f}, {4.7f, 2.5f}, {4.4f, 2.5f}, {0, 2.5f}};
  return Lathe(profile, 40).Paint(Hex(0xF5DDBB)).Dip(1.1f, Coral);
}

}  // namespace Tevo::Art
