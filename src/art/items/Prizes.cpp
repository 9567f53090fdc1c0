/*
 * Builds the prizes from simple solids around the origin, with the front towards -z. Parts are
 * shaped, painted and moved on their own and then added, so a call in a chain acts on what has
 * been gathered up to that point. This makes the order matter: what joins before the gilding or
 * plating turns to metal, and what joins after it keeps its own paint. Cup and Medal also choose
 * their parts by the rank of the metal.
 */
#include "art/items/Prizes.h"

#include <cmath>

#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Every second link is turned on its edge.
Shape Chain(const Outline& line) {
  // Each pair of neighbouring points gets one link, so a line of fewer than two points gives an
  // empty chain.
  Shape chain;
  for (std::size_t i = 1; i < line.size(); ++i) {
    const Vector2 step = line[i] - line[i - 1];
    // The length follows the step while the thickness stays. When coarse modelling leaves an arc
    // with half the steps, the links become twice as long and the chain still closes up.
    Shape link = Ring(.4f, .17f, 10, 6).Scale({glm::length(step) * 1.25f, 1, 1}).Rotate(X, i % 2 ? 0 : 65);
    // Turned only after the stretching, which runs along x, and then set midway between the two
    // points.
    link.Rotate(Z, glm::degrees(std::atan2(step.y, step.x))).Move({line[i] - step / 2.f, 0});
    chain.Add(link);
  }
  return Gilded(chain, -4, 5);
}

/// Two branches that rise from below the origin along a circle.
Shape Laurel(float radius, int leaves) {
  // Leaves stand 21 degrees apart from -68 upwards, so three of them sit at -68, -47 and -26. The
  // first turn leans a leaf, the second carries it along the circle.
  Shape branch;
  for (int leaf = 0; leaf < leaves; ++leaf)
    branch.Add(Ball({.42f, .85f, .25f}, 8).Rotate(Z, -32).Move(radius, 0, 0).Rotate(Z, -68 + 21.f * leaf));
  return branch.Mirror();
}

Shape Emblem(Metal metal, float radius) {
  if (metal == Metal::Diamond) return Gem().Scale({radius, radius, radius * .4f}).Move(0, radius * .2f, -.1f);
  return SoftStar(radius, .5f).Paint(Cream, .45f);
}

}  // namespace

// The muff is built with its outer side towards +x and moved to the right end of the band;
// mirroring then supplies the left one. The note hangs in front, at z = -1.
Shape Earmuffs() {
  Outline band;
  AppendArc(band, {}, {3.3f, 4.2f}, 0, 180, 16);
  Shape muff = Ball({.95f, 1.9f, 1.9f}, 16).Paint(Cream).Move(-.65f, 0, 0);
  muff.Add(Ball({1.1f, 1.75f, 1.75f}, 16).Coat(Coral, -2, 2).Move(.2f, 0, 0))
      .Add(Ball({.4f, .8f, .8f}).Paint(Sun).Move(1.1f, 0, 0));
  Shape note = Ball({.7f, .52f, .3f})
                   .Add(Capsule({.55f, 0, 0}, {.55f, 2, 0}, .17f, 6))
                   .Add(Capsule({.55f, 2, 0}, {1.3f, 1.5f, 0}, .24f, 8));
  return Tube(ToPath(band), .42f, {.Segments = 10})
      .Paint(Ink)
      .Band(Y, 3.2f, 5, Coral)
      .Add(muff.Rotate(Z, -10).Move(3.1f, -1, 0).Mirror())
      .Add(note.Paint(Violet).Move(-.4f, .2f, -1));
}

Shape Record() {
  Shape record = Puck(4, .4f, 36).Paint(Ink);
  for (const float radius : {2.2f, 2.8f, 3.4f})
    record.Add(OnBothFaces(Ring(radius, .06f, 36, 4).Paint(Hex(0x5B7590)), .2f));
  // Label and hub are each thicker than what they sit in (.4, .55, .7), so they stand out on both
  // faces instead of sharing a plane with it.
  record.Add(Puck(1.5f, .55f, 24).Paint(Sun).Dip(-.5f, Coral, {.4f, 0})).Add(Puck(.25f, .7f, 10).Paint(Cream));
  Shape sleeve =
      RoundedBox({8.2f, 8.2f, .5f}, .25f).Coat(Sky, -4, 4).Dip(-1, Cream, {-.5f, 0}).Dip(-1.7f, Violet, {-.5f, 0});
  // The sleeve is .5 thick, so at z = .7 its front is at .45, just behind the hub, which reaches
  // .35.
  return record.Add(sleeve.Rotate(Z, 10).Move(-2.2f, .8f, .7f));
}

Shape Mixtape() {
  Shape face = RoundedBox({6.8f, 3.2f, .3f}, .15f).Paint(Cream, .2f).Dip(-.8f, Coral).Dip(-1.2f, Sun).Move(0, .5f, 0);
  face.Add(RoundedBox({4.8f, 1.4f, .5f}, .25f).Paint(Ink).Move(0, .5f, 0));
  face.Add(Ring(.42f, .17f, 12).Paint(Cream).Move(1.55f, .5f, -.25f).Mirror());
  face.Add(
      Extrude(Fillet({{-2.5f, -2.55f}, {2.5f, -2.55f}, {2, -1.5f}, {-2, -1.5f}}, .2f), .4f, .1f).Paint(Hex(0x5B7590)));
  // Both ends start inside the body, whose lower edge is at -2.6. The negative z in the middle
  // brings the loop forward, out of the plane of the rest.
  const Path tape = Smooth({{-1, -2.5f, 0},
                            {-1.2f, -3.7f, 0},
                            {.8f, -4.2f, 0},
                            {1.3f, -3.4f, -.4f},
                            {.5f, -3.5f, -.5f},
                            {2.2f, -4.3f, 0},
                            {3.4f, -3.4f, 0},
                            {2, -2.5f, 0}},
                           5);
  return RoundedBox({8, 5.2f, 1.1f}, .5f, 2)
      .Coat(Lite(Ink, .08f), -3, 3)
      .Add(OnBothFaces(face, .5f))
      .Add(Tube(tape, .16f, {.Segments = 6}).Paint(Hex(0x9A5B34)))
      .Rotate(Z, 12);
}

Shape GuardsWatch() {
  Shape watch = Puck(3.1f, 1.2f, 28).Add(Ring(2.85f, .4f, 28, 8).Move(0, 0, -.5f));
  watch.Add(RoundedBox({1.1f, 1, .9f}, .3f).Move(0, 3.4f, 0)).Add(Ring(.75f, .2f, 14).Move(0, 4.4f, 0));
  Shape dial = Puck(2.6f, .3f, 28).Paint(Cream, .45f);
  // The marks at 0, 3, 6 and 9 are the larger ones, for there the remainder is 0. Each is made at
  // the top and then swung round by 30 degrees an hour.
  for (int hour = 0; hour < 12; ++hour)
    dial.Add(Ball(hour % 3 ? .12f : .22f, 6).Paint(Ink).Move(0, 2.05f, -.15f).Rotate(Z, 30.f * hour));
  dial.Add(Capsule({0, 0, -.2f}, {-1, .7f, -.2f}, .19f, 6)
               .Add(Capsule({0, 0, -.2f}, {1.2f, 1.15f, -.2f}, .15f, 6))
               .Paint(Ink));
  dial.Add(Ball(.33f, 8).Paint(Coral).Move(0, 0, -.25f));
  Outline line;
  // Starts at about (.4, 5.1), on the ring above the watch, and hangs down on the right.
  AppendArc(line, {1.6f, 1.3f}, {3.1f, 4.1f}, 112, -70, 12);
  return Gilded(watch, -3, 3).Add(dial.Move(0, 0, -.55f)).Add(Chain(line)).Rotate(Z, 10);
}

Shape PoshPebble() {
  Shape cushion = RoundedBox({6.4f, 1.9f, 5.4f}, .95f, 3).Coat(Violet, -1, 1);
  for (const float z : {-2.5f, 2.5f}) cushion.Add(Gilded(Ball(.55f, 10), -.5f, .5f).Move(3.1f, 0, z).Mirror());
  return Gem().Rotate(Y, 10).Scale(3.5f).Add(cushion.Move(0, -3.7f, 0)).Add(Glint({2.2f, 1.5f, -3}, 1.2f));
}

// The bar is copied for each use, since moving and adding change a shape in place. The lower two
// lie 3.2 apart and are 3.1 wide, and the top one is raised by 2.1, the height of a bar.
Shape GoldenSleeper() {
  const Shape bar = Gilded(RoundedBox({8, 2.1f, 3.1f}, .35f, 2).Taper(-1, 1, 1, .84f), -1.2f, 1);
  Shape top = Shape(bar).Add(Puck(.42f, .5f, 6).Rotate(X, 90).Paint(Hex(0xE08A12)).Move(2.4f, 1.1f, 0).Mirror());
  top.Add(SoftStar(.9f, .3f).Rotate(X, 90).Paint(Cream, .5f).Move(0, 1.1f, 0));
  return top.Move(0, 2.1f, 0)
      .Add(Shape(bar).Move(0, 0, -1.6f))
      .Add(Shape(bar).Move(0, 0, 1.6f))
      .Add(Glint({-3, 4, -1.5f}, 1.2f));
}

Shape LuckyPenny() {
  // A leaf is a leaning ball and its mirror image, which together look like a heart. The turns of
  // 45, 135, 225 and 315 degrees set the four leaves on the diagonals.
  Shape clover;
  for (int leaf = 0; leaf < 4; ++leaf)
    clover.Add(Ball({.5f, .68f, .25f}, 10).Rotate(Z, -22).Move(.27f, .9f, 0).Mirror().Rotate(Z, 45 + 90.f * leaf));
  Outline line;
  // A full turn that begins and ends at (0, 2.2), just above the coin's edge at 2.1. The chain is
  // added after the coin has been lowered, so it stays there.
  AppendArc(line, {0, 4.3f}, {3.3f, 2.1f}, -90, 270, 18);
  return Gilded(Puck(2.6f, .8f, 28).Add(OnBothFaces(Ring(2.3f, .25f), .35f)), -2.5f, 2.5f)
      .Add(OnBothFaces(clover.Paint(Hex(0x3FB56B), .2f), .45f))
      .Move(0, -.5f, 0)
      .Add(Chain(line));
}

Shape GoldenGrin() {
  Shape skull =
      Gilded(Ball({3.5f, 3.1f, 3}, 24).Move(0, .8f, 0).Add(RoundedBox({4.4f, 3, 3.8f}, 1.1f, 2).Move(0, -2.1f, -.6f)),
             -3.5f, 3);
  Shape eye = Ball({.95f, 1.1f, .5f}).Paint(Ink).Add(Ball(.26f, 8).Paint(Cream, 1).Move(-.2f, .35f, -.4f));
  // The second eye is a turned copy rather than a mirror image, which keeps the glint on the same
  // side in both.
  skull.Add(Shape(eye).Rotate(Y, -22).Move(1.4f, .4f, -2.5f)).Add(eye.Rotate(Y, 22).Move(-1.4f, .4f, -2.5f));
  skull.Add(Extrude(Fillet({{-.45f, -.3f}, {.45f, -.3f}, {0, .45f}}, .2f), .5f).Paint(Ink).Move(0, -.9f, -2.55f));
  // The square lifts the outer teeth into a smile: the middle one sits at -2.4, the outermost at
  // -1.96.
  for (int tooth = -2; tooth <= 2; ++tooth)
    skull.Add(RoundedBox({.66f, 1, .6f}, .22f)
                  .Paint(tooth == 1 ? Mint : Cream, .4f)
                  .Move(.7f * tooth, -2.4f + .11f * tooth * tooth, -2.45f));
  return skull.Add(Glint({2.9f, 3, -2}, 1.1f));
}

Shape MixedTrophies() {
  return GuardsWatch().Move(2.2f, 1.6f, 2.5f).Add(Gem().Rotate(Y, 10).Scale(3).Rotate(Z, 14).Move(-1.6f, -.6f, -1.5f));
}

// The comparisons need Metal to rise in rank up to Silver, Gold and Diamond, for a higher rank
// keeps the ornaments of the lower ones. Handles join before the plating and become metal; laurel,
// gem and star join after it.
Shape Cup(Metal metal) {
  // The profile starts and ends on the axis and comes back down inside the rim, which closes the
  // solid and hollows the bowl.
  Outline profile{{0, -3}, {1.6f, -3}, {1.5f, -2.6f}, {.55f, -2.2f}, {.45f, -1}};
  AppendArc(profile, {0, 2.3f}, {2.7f, 3.2f}, -72, 0, 6);
  profile.insert(profile.end(), {{2.95f, 2.7f}, {2.9f, 3.05f}, {2.5f, 3.05f}, {2, 1.6f}, {0, 1.4f}});
  Shape cup = Lathe(profile, 24);
  if (metal >= Metal::Silver)
    cup.Add(Tube(Smooth({{2.5f, 2.1f, 0}, {3.9f, 2.2f, 0}, {3.8f, .6f, 0}, {1.8f, -.3f, 0}}, 5), .33f).Mirror());
  cup = Plated(cup, metal, -2, 3);
  if (metal >= Metal::Gold) cup.Add(Laurel(3.1f, 3).Paint(Mint).Move(0, -.2f, 0)).Add(Glint({-2.4f, 3.6f, -2}, 1));
  if (metal == Metal::Diamond) cup.Add(Gem().Scale(1.9f).Move(0, 4, 0));
  cup.Add(OnBothFaces(SoftStar(1, .5f).Paint(Cream, .45f).Rotate(X, -14).Move(0, 1.2f, 0), 2.55f));
  return cup.Add(RoundedBox({4, 1.4f, 3.6f}, .4f, 2).Paint(metal == Metal::Diamond ? Violet : Ink).Move(0, -3.65f, 0));
}

Shape Medal(Metal metal) {
  // This list and the next are indexed by the metal's value, so they must follow the order of
  // Metal and have an entry for each one.
  const Rgb ribbons[] = {Mint, Sky, Coral, Violet};
  const Outline edges[] = {Disc(2.9f, 28), Fillet(Disc(3.2f, 8), .4f), Fillet(Star(12, 3.4f, 2.8f), .25f, 2),
                           Fillet(Star(8, 3.9f, 2.8f), .3f, 2)};
  Shape medal = Extrude(edges[int(metal)], .9f, .2f).Add(OnBothFaces(Ring(2.25f, .22f), .42f));
  medal = Plated(medal, metal, -3, 3);
  if (metal == Metal::Diamond) medal.Add(Puck(2.2f, 1, 24).Paint(Ink));
  medal.Add(OnBothFaces(Emblem(metal, 1.65f), .55f));
  // Moved up by half its length, the ribbon has its lower end at the origin, so the two turns
  // below open a V from one point. Their different depths keep the crossing halves from sharing a
  // plane.
  Shape ribbon =
      RoundedBox({2.1f, 4.8f, .3f}, .14f).Paint(ribbons[int(metal)]).Band(X, -.3f, .3f, Cream).Move(0, 2.4f, 0);
  return medal.Add(Shape(ribbon).Rotate(Z, 24).Move(0, 1.7f, -.08f)).Add(ribbon.Rotate(Z, -24).Move(0, 1.7f, .16f));
}

}  // namespace Tevo::Art
