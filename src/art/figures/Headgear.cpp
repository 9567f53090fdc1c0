/*
 * Builds whole heads, one function for each kind of hat, hood or hair. They start from BareHead or
 * HeadWithHair, add to the skull what fits close, and put what stands high into the crest; eyes
 * and mouth stay as they came. The two head paints are bound to other names in each function.
 * Shapes change in place, so paint given before an Add leaves the added part alone, while a later
 * Mirror, Move or Rotate takes all that is there so far.
 */
#include "art/figures/Headgear.h"

#include "art/figures/Flyers.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

Shape LevelRing(float radius, float thickness, float height, int corners = 18) {
  // A ring is drawn upright, so it is laid flat before it is raised.
  return Ring(radius, thickness, corners).Rotate(X, 90).Move(0, height, 0);
}

Shape Freckles(Rgb skin) {
  Shape freckles;
  // The depth falls by .25 for each unit to the side, to follow the curve of the face: x = .55
  // gives 2.22 and x = .85 gives 2.15.
  for (const Vector2& place : {Vector2(.55f, -.78f), Vector2(.85f, -1.08f)})
    freckles.Add(Plate(Disc(.075f, 6)).Rotate(Y, 180).Move(place.x, place.y, 2.36f - .25f * place.x));
  return freckles.Paint(Dark(skin, .7f)).Mirror();
}

Shape Spectacles(Rgb paint) {
  // The rims share the centre of the eyes in HeadParts.cpp, 1.1 and -.18, so move them together.
  // Their inner edge is at 1.1 - .92 = .18, which the bridge from -.2 to .2 just meets.
  return Ring(.92f, .12f, 14, 5)
      .Rotate(Y, 12)
      .Move(1.1f, -.18f, 2.36f)
      .Mirror()
      .Add(Capsule({-.2f, 0, 2.55f}, {.2f, 0, 2.55f}, .1f, 6))
      .Paint(paint, .2f);
}

/// Locks that fall over the forehead from under a hat or a hood.
Shape Forelocks(Rgb hair, float height) {
  // Both tufts are turned at the origin and then moved, so they tilt about their own middles. A
  // move before the turn would swing them round the head.
  return Tuft(hair, {1.15f, .55f, .6f}, {}, 10)
      .Rotate(Z, -16)
      .Move(.75f, height, 1.85f)
      .Add(Tuft(hair, {.85f, .5f, .55f}, {}, 8).Rotate(Z, 24).Move(-.95f, height, 1.8f));
}

Shape SoftHood(Rgb paint) { return Tuft(paint, {2.95f, 2.75f, 2.75f}, {0, .2f, -.1f}, 20); }

}  // namespace

HeadParts LighthouseHat(const FigureLook& look) {
  const auto& [paint, stripe] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  head.Skull.Add(Hair(look.Hair, 1, -1.6f)).Add(Tuft(look.Hair, {.95f, 1.3f, 1.5f}, {2.3f, -.9f, -.5f}, 10).Mirror());
  head.Crest = Lathe({{2.3f, 1.3f}, {3, 1.3f}, {3, 1.6f}, {2.4f, 1.9f}, {1.3f, 3.9f}}, 18).Paint(paint);
  // Colours the foot up to 1.9 and a band from 2.55 to 3.25, which leaves two stretches of the
  // first paint between and above them.
  head.Crest.Dip(1.9f, stripe).Band(Y, 2.55f, 3.25f, stripe);
  head.Crest.Add(Lathe({{0, 3.85f}, {1.7f, 3.85f}, {1.7f, 4.15f}, {0, 4.15f}}, 14).Paint(Ink))
      .Add(Ball({1.1f, 1, 1.1f}, 12).Paint(Hex(0xFFE98A), 1).Move(0, 4.7f, 0))
      .Add(Lathe({{0, 5.25f}, {1.45f, 5.25f}, {.25f, 6.1f}, {0, 6.5f}}, 14).Paint(stripe))
      .Move(0, 0, -.1f);
  return head;
}

HeadParts PaperCrown(const FigureLook& look) {
  const auto& [paper, jewels] = look.HeadPaints;
  HeadParts head = HeadWithHair(look.Skin, Hair(look.Hair, 1.15f, -1.2f).Add(Forelocks(look.Hair, 1.2f)));
  head.Skull.Add(Freckles(look.Skin));
  // One side of a six-sided crown, 2.1 from the centre. Sides at 60 degrees meet when their half
  // width is 2.1 * tan(30), or 1.21; 1.3 lets them overlap a little.
  const Shape point = Extrude({{-1.3f, 0}, {1.3f, 0}, {1.3f, 1.1f}, {0, 2.7f}, {-1.3f, 1.1f}}, .3f, .08f)
                          .Coat(paper, 0, 2.5f)
                          .Add(Ball(.42f, 8).Paint(jewels, .3f).Move(0, 2.75f, 0))
                          .Add(Ball({.32f, .42f, .22f}, 6).Paint(jewels, .3f).Move(0, 1, .15f))
                          .Move(0, 0, 2.1f);
  // Rotate changes the shape it is called on, so each side starts from a fresh copy.
  for (int side = 0; side < 6; ++side) head.Crest.Add(Shape(point).Rotate(Y, 60.f * side));
  // The taper spreads the points to 1.38 times at a height of 2.7. The ring joins after it and
  // keeps its radius of 2.3. The tilt comes after the move and so turns the crown about the centre
  // of the head, which also shifts it sideways.
  head.Crest.Taper(0, 2.7f, 1, 1.38f).Add(LevelRing(2.3f, .38f, 0).Paint(Cream)).Move(0, 1.9f, -.15f).Rotate(Z, -9);
  return head;
}

HeadParts Bunches(const FigureLook& look) {
  const auto& [ties, clip] = look.HeadPaints;
  HeadParts head = HeadWithHair(look.Skin, Hair(look.Hair, .9f, -1.3f));
  head.Skull.Add(Freckles(look.Skin));
  // There is no mirror here: the clip sits on one side.
  head.Skull.Add(Extrude({{0, -.6f}, {.42f, .1f}, {0, .5f}, {-.42f, .1f}}, .25f, .06f)
                     .Paint(clip, .3f)
                     .Rotate(Z, -25)
                     .Rotate(Y, 24)
                     .Move(1.35f, 1.5f, 1.95f));
  const Path swing = Smooth({{1.8f, 1.7f, -.4f}, {2.9f, 2.9f, -.5f}, {4.1f, 2.7f, -.6f}, {4.7f, 1.2f, -.7f}}, 4);
  // Thin at both ends and full between: .43 at the root, 1.1 near the middle and .29 at the tip.
  const auto thickness = [](float along) { return .25f + .85f * OnCircle(12 + 165 * along).y; };
  head.Crest = Tube(swing, thickness, {.Segments = 10}).Coat(look.Hair, 1, 3.5f);
  // Bunch and tie are modelled on one side, and the mirror at the end doubles both.
  head.Crest.Add(LevelRing(.7f, .33f, 0, 10).Paint(ties).Rotate(Z, -42).Move(2.25f, 2.2f, -.45f)).Mirror();
  return head;
}

HeadParts FoxHood(const FigureLook& look) {
  const auto& [fur, tips] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  const Shape ruff = Capsule({2.2f, -.7f, 0}, {3.9f, -1.2f, -.2f}, 1, .14f, 8)
                         .Add(Capsule({2, -1.4f, 0}, {3.2f, -2.1f, -.2f}, .75f, .12f, 8))
                         .Paint(Cream);
  // The cream ring frames the window: 2.08 wide and 2.08 * .86 = 1.79 high, against radii of 2.05
  // and 1.75, about the same centre. Change them together.
  head.Skull.Add(WithWindow(SoftHood(fur), {0, -.35f}, {2.05f, 1.75f}))
      .Add(Ring(2.08f, .32f, 20).Scale({1, .86f, 1}).Paint(Cream).Move(0, -.35f, 1.88f))
      .Add(Shape(ruff).Mirror())
      .Add(Capsule({0, 1.75f, 1.7f}, {0, 1.6f, 2.9f}, .9f, .4f, 10).Paint(fur).Dip(1.5f, Cream))
      .Add(Ball(.36f, 8)
               .Move(0, 1.75f, 3.2f)
               .Add(Ball({.26f, .3f, .16f}, 6).Move(1.2f, 2.05f, 1.65f).Mirror())
               .Paint(Ink));
  const Outline pointed{{1.35f, 0}, {1.25f, 1}, {.7f, 2.2f}, {.15f, 3}, {0, 3.05f}};
  head.Crest = Lathe(pointed, 10).Scale({1, 1, .55f}).Paint(tips).Dip(2, fur);
  head.Crest.Add(Lathe(pointed, 8).Scale({.58f, .62f, .25f}).Paint(Cream).Move(0, .3f, .5f));
  // The ear leans out about its foot, before the move takes it to its place and the mirror doubles
  // it.
  head.Crest.Rotate(Z, -20).Move(1.5f, 1.9f, -.1f).Mirror();
  return head;
}

HeadParts BeekeepersVeil(const FigureLook& look) {
  const auto& [straw, band] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  const Shape veil = Lathe({{1.6f, -2.3f}, {2.6f, -1.9f}, {3.1f, -.8f}, {3.25f, .4f}, {3.2f, 1.5f}}, 20)
                         .Paint(Lite(straw, .75f), .15f);
  // Negative values are carved away: at y = 0 whatever lies before z = .75, at y = -2 whatever
  // lies before z = 1.25. The opening thus narrows downwards.
  const auto openInFront = [](Vector3 point) { return .75f - point.z - .25f * point.y; };
  Shape open = Shape(veil).Dip(-1.5f, band).Carve(openInFront);
  head.Skull.Add(Forelocks(look.Hair, 1.05f)).Add(Tuft(look.Hair, {.8f, 1.3f, .9f}, {2.25f, 0, .7f}, 8).Mirror());
  // The second layer is 3% narrower and turned inside out, to show the veil from within. Scale
  // changes `open` itself, so the full-sized layer has to be added first; since C++17 the call on
  // the left is evaluated before the argument of the next one.
  head.Skull.Add(open).Add(open.Scale({.97f, 1, .97f}).TurnInsideOut());
  // A straw hive on a wide brim.
  head.Crest = Lathe({{0, 1.45f}, {4.2f, 1.3f}, {4.45f, 1.5f}, {4.2f, 1.72f}, {2.3f, 2}}, 20).Paint(straw);
  // The bee joins before the tilt, so it leans back with the hat.
  head.Crest.Add(LevelRing(2.05f, .5f, 2.25f, 14).Paint(band))
      .Add(LevelRing(1.6f, .5f, 2.95f, 14).Add(Ball({1.35f, .75f, 1.35f}, 10).Move(0, 3.5f, 0)).Coat(straw, 2.4f, 4))
      .Add(Bee().Scale(.75f).Rotate(Y, -50).Move(2.9f, 2.5f, 1.9f))
      .Rotate(X, -8);
  return head;
}

HeadParts SproutingPot(const FigureLook& look) {
  const auto& [clay, leaves] = look.HeadPaints;
  HeadParts head = HeadWithHair(look.Skin, Hair(look.Hair, 1.2f, -1.2f));
  head.Skull.Add(Spectacles(Dark(leaves, .6f)));
  // The wide rim is at the bottom of the profile: the pot sits upside down on the head.
  head.Crest =
      Lathe({{2.3f, 1.2f}, {2.85f, 1.2f}, {2.9f, 2}, {2.45f, 2.1f}, {1.85f, 3.5f}, {1.6f, 3.6f}, {0, 3.6f}}, 18);
  head.Crest.Coat(clay, 2, 3.6f).Dip(2.05f, Lite(clay, .25f));
  // `green` is a copy, as a structured binding could not be captured directly before C++20. A leaf
  // of 3.1 is a ball with a half height of 1.55, raised by as much to bring its foot to the
  // origin, where it leans. It is then set at 4.6, just below the end of the stem at 4.7.
  const auto leaf = [&, green = leaves](float length, float lean) {
    return Ball({length * .3f, length / 2, .28f}, 10)
        .Move(0, length / 2, 0)
        .Coat(green, 0, length)
        .Rotate(Z, lean)
        .Move(0, 4.6f, 0);
  };
  head.Crest.Add(Capsule({0, 3.4f, 0}, {0, 4.7f, 0}, .3f, .24f, 6).Paint(Dark(leaves, .85f)))
      .Add(leaf(3.1f, -62))
      .Add(leaf(2.4f, 54))
      .Move(0, 0, -.1f);
  return head;
}

HeadParts MothFeelers(const FigureLook& look) {
  const auto& [fuzz, feelers] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  head.Skull.Add(WithWindow(SoftHood(fuzz), {0, -.3f}, {2.05f, 1.8f})).Add(Forelocks(look.Hair, 1.1f));
  // Nine puffs go round the window from -42 to 222 degrees. The 96 degrees below the chin stay
  // free.
  for (int puff = 0; puff < 9; ++puff) {
    const Vector2 place = OnCircle(-42 + 33.f * puff) * Vector2(2.35f, 2.1f);
    head.Skull.Add(Ball({.72f, .72f, .6f}, 8).Paint(Lite(fuzz, .6f)).Move(place.x, place.y - .2f, 1.65f));
  }
  const Path stem = Smooth({{.7f, 2.4f, .5f}, {1.2f, 3.8f, .5f}, {2.3f, 5, .3f}, {3.6f, 5.4f, 0}}, 2);
  head.Crest = Tube(stem, .17f, {.Segments = 5}).Paint(Dark(feelers, .8f));
  // Reads points 2 to 6 of the stem, so the smoothed path needs at least seven. The half length of
  // a barb goes from .61 to 1.05 at the third and back to .58.
  for (int barb = 2; barb < 7; ++barb) {
    const float half = .45f + .6f * OnCircle(38.f * (barb - 1.6f)).y;
    head.Crest.Add(Ball({half, .36f, .24f}, 8).Paint(feelers, .25f).Rotate(Z, -13.f * barb).Move(stem[barb]));
  }
  head.Crest.Mirror();
  return head;
}

HeadParts CloudHair(const FigureLook& look) {
  const auto& [frames, sun] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  head.Skull.Add(Tuft(look.Hair, {2.6f, 2.1f, 1.8f}, {0, .5f, -1.2f}, 14))
      .Add(Tuft(look.Hair, {1.35f, 1.2f, 1.4f}, {2.75f, .5f, -.3f}, 12).Mirror())
      .Add(Spectacles(frames));
  // Three tufts of unequal size make the top lopsided. The mirror belongs to the fourth, inside
  // its own Add, and leaves the others single.
  head.Crest = Tuft(look.Hair, {2, 1.7f, 2.1f}, {-.7f, 2.6f, .1f}, 14)
                   .Add(Tuft(look.Hair, {1.6f, 1.35f, 1.8f}, {1.6f, 2.15f, .3f}, 12))
                   .Add(Tuft(look.Hair, {1.3f, 1.1f, 1.4f}, {-2.6f, 1.75f, .2f}, 10))
                   .Add(Tuft(look.Hair, {.95f, .8f, 1}, {4, .75f, -.3f}, 10).Mirror());
  // Star and ball are joined before the paint, so both take it and the hair does not.
  head.Crest.Add(
      Extrude(Star(9, 1.5f, 1.1f), .3f).Add(Ball({.95f, .95f, .45f}, 10)).Paint(sun, .7f).Move(2.3f, 3.5f, -.3f));
  return head;
}

HeadParts BobbleHat(const FigureLook& look) {
  const auto& [wool, pattern] = look.HeadPaints;
  HeadParts head = BareHead(look.Skin);
  // The dip is measured from the middle of the flap, before the move: -.6 there becomes -.7 on the
  // head.
  Shape flap = Ball({.5f, 1.45f, 1.15f}, 10).Paint(wool).Dip(-.6f, pattern).Move(2.6f, -.1f, 0);
  flap.Add(Capsule({2.75f, -1.3f, .1f}, {3, -2, .3f}, .15f, 6).Paint(wool))
      .Add(Ball(.5f, 8).Paint(pattern).Move(3.05f, -2.2f, .35f));
  // `flap` holds one side, with its string and ball; the mirror supplies the other.
  head.Skull.Add(Hair(look.Hair, 1.2f, -1.5f)).Add(Forelocks(look.Hair, .95f)).Add(flap.Mirror());
  head.Crest = Lathe({{2.6f, 1.4f}, {2.45f, 2.3f}, {1.9f, 3.2f}, {1, 3.85f}, {0, 4.05f}}, 16)
                   .Paint(wool)
                   .Band(Y, 2.45f, 2.95f, pattern);
  // The bobble reaches down to 4.95 - 1.4 = 3.55, inside the hat that ends at 4.05, so no gap
  // shows. The tilt comes last to take brim and bobble along.
  head.Crest.Add(LevelRing(2.4f, .5f, 1.55f).Paint(Cream))
      .Add(Tuft(pattern, Vector3(1.4f), {0, 4.95f, 0}))
      .Rotate(X, -7);
  return head;
}

}  // namespace Tevo::Art
