/*
 * Builds the barriers, ramp, signals, pads and hoop of the track, along with the railwayman, out
 * of simple solids. Shared helpers make the chevrons, feet, beacons and panels, and drop rounding
 * or segments when the detail is not Near. Barriers and pads are modelled around z = 0 and pass
 * through StandingBarrier or LyingPad, which add the shadow and push them forwards along z.
 * Whoever approaches sees the -z side, so signs and lamps are mounted there.
 */
#include "art/furniture/Obstacles.h"

#include <cmath>

#include "art/kit/Lights.h"
#include "art/kit/Solids.h"
#include "platform/maths/Rotation.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Points up, in the xy plane.
Shape Sign(float width, float height, float thickness, Detail detail = Detail::Near) {
  // The back of the chevron is dropped because it lies against whatever carries the sign.
  if (detail == Detail::Near)
    return Extrude(Chevron(width, height, thickness), .4f, .12f).DropFacing(Axis::Forward).Paint(Cream, .45f);
  // The plate is the right arm only, and Mirror adds the left. For 3.6 by 3 with a thickness of
  // 1.15, the arm runs from .35 to 1.5 at the middle and from -1.5 to -.35 at the tip, 1.15 high
  // at both ends.
  const float x = width / 2, y = height / 2;
  return Plate({{0, y - thickness}, {x, -y}, {x, thickness - y}, {0, y}}).Mirror().Paint(Cream, .45f).Move(0, 0, -.25f);
}

Shape Foot(Vector3 size, Detail detail) {
  return (detail == Detail::Near ? RoundedBox(size, .7f) : Slab(size, 0)).Paint(Ink);
}

Shape Beacon(float radius, Detail detail) { return Ball(radius, detail == Detail::Near ? 10 : 4).Paint(Sun, .7f); }

Shape Panel(const Outline& outline, float depth, Detail detail) {
  return Extrude(outline, depth, detail == Detail::Near ? .4f : 0).DropFacing(Axis::Forward);
}

/// Takes a barrier built around z = 0.
Model StandingBarrier(const Shape& barrier, float shadowOpacity, Detail detail) {
  Model model{barrier};
  // Only the Near model has a shadow; at other details it stays as Model leaves it.
  if (detail == Detail::Near) model.Shadow = BlockShadow(16, 4, shadowOpacity).Move(0, ShadowHeight, 0);
  // A barrier 2 deep around z = 0 now reaches from 0 to 2.
  return model.Move(0, 0, 1);
}

/// Takes a pad built around z = 0.
Model LyingPad(const Shape& pad) { return Model{pad, BlockShadow(15, 15).Move(0, ShadowHeight, 0)}.Move(0, 0, 5.625f); }

}  // namespace

Model LowBarrier(Detail detail) {
  const Outline pill =
      Fillet({{-8, 1.6f}, {8, 1.6f}, {8, 5.6f}, {5, 7}, {-5, 7}, {-8, 5.6f}}, 1.6f, ByDetail(detail, 3, 1, 1));
  Shape barrier = Panel(pill, 2.2f, detail).Paint(Coral, .2f).Coat(Coral, 1.6f, 7);
  // The panel is 2.2 deep, so its front is at -1.1, and the signs sit just before it.
  for (const float x : {-4.6f, 0.f, 4.6f}) barrier.Add(Sign(3.6f, 3, 1.15f, detail).Move(x, 4.3f, -1.15f));
  Shape post = Foot({2, 2.6f, 3.6f}, detail).Move(5.6f, 1.3f, 0).Add(Beacon(.9f, detail).Move(6.2f, 7.2f, 0));
  return StandingBarrier(barrier.Add(post.Mirror()), .42f, detail);
}

Model WallBarrier(Detail detail) {
  // The outline runs anticlockwise: along the bottom to the right, then back over the humps from
  // right to left. Listing the humps the other way round would make it cross itself. Their tops
  // are at 11.8 + 2.2 = 14.
  Outline humps{{-8, 1}, {8, 1}};
  for (const float x : {5.35f, 0.f, -5.35f})
    AppendArc(humps, {x, 11.8f}, {2.65f, 2.2f}, 15, 165, ByDetail(detail, 6, 3, 3));
  Shape barrier = Panel(humps, 2.4f, detail).Paint(Coral, .2f).Coat(Coral, 1, 14).Dip(4.2f, Ink);
  for (const float y : {7.1f, 10.2f}) barrier.Add(Sign(9, 4.6f, 1.7f, detail).Move(0, y, -1.25f));
  return StandingBarrier(barrier.Add(Foot({2.2f, 2, 5}, detail).Move(6, 1, 0).Mirror()), .42f, detail);
}

Model HighBarrier(Detail detail) {
  const int round = ByDetail(detail, 8, 4, 4);
  // Again anticlockwise, but from the top edge, so the scallops go from left to right and their
  // arcs run through the bottom. They hang down to 7.6 - 1.6 = 6, the height left for rolling
  // under.
  Outline banner{{8, 19}, {-8, 19}};
  for (const float x : {-6.f, -2.f, 2.f, 6.f}) AppendArc(banner, {x, 7.6f}, {2, 1.6f}, 195, 345, round / 2 + 1);
  Shape barrier =
      Panel(banner, 2, detail).Paint(Violet, .2f).Gradient(Lite(Violet, .18f), Violet, 6, 19).Dip(8.6f, Cream);
  // Turned by 180 degrees, these chevrons point down, while those of the barriers to jump point
  // up.
  for (const float y : {15.6f, 12.3f}) barrier.Add(Sign(8.4f, 4.4f, 1.7f, detail).Rotate(Z, 180).Move(0, y, -1.1f));
  barrier.Add(Capsule({-8.6f, 19.3f, 0}, {8.6f, 19.3f, 0}, 1, round).Paint(Ink));
  Shape post = Lathe({{.62f, 0}, {.62f, 20}}, round).Paint(Ink).Band(Y, 2, 4.2f, Cream);
  post.Add(Foot({1.9f, 1.4f, 3.4f}, detail).Move(0, .7f, 0)).Add(Beacon(1.2f, detail).Move(0, 20.6f, 0));
  return StandingBarrier(barrier.Add(post.Move(8.9f, 0, 0).Mirror()), .3f, detail);
}

Model Ramp(Detail detail) {
  constexpr float Length = 56.25f, Height = 28;
  const bool isNear = detail == Detail::Near;
  // The deck is the long side of the triangle, about 62.8. It is built lying along z with its top
  // at y = 0, and everything on it is placed before it is tilted.
  const float slope = std::hypot(Length, Height);
  Shape deck = Slab({17.6f, 1, slope}, 0).Move(0, -.5f, slope / 2).Gradient(Mint, Lite(Mint, .35f), 0, slope, Z);
  for (int i = 0; i < 4; ++i) deck.Add(Sign(10.5f, 7, 2.6f, detail).Rotate(X, 90).Move(0, .15f, 10 + i * 14.f));
  deck.Add(Foot({1.4f, 2.2f, slope}, detail).Move(9, -.3f, slope / 2).Mirror());
  // A negative turn about x raises the far end, here by about 26.5 degrees, so that the top ends
  // at height 28 and z 56.25.
  deck.Rotate(X, -glm::degrees(std::atan2(Height, Length)));

  // The side view is drawn with the length along x, and the turn about y lays that along z. The
  // slanted edge stays 1 to .8 below the deck's top, so the wedge does not show through.
  Shape wedge = Extrude({{0, -1}, {Length, -1}, {Length, Height - .8f}}, 17, isNear ? .4f : 0).Rotate(Y, -90);
  wedge.Gradient(Dark(Mint, .72f), Dark(Mint, .95f), 0, Height).Dip(3, Ink);
  return {deck.Add(wedge), isNear ? BlockShadow(18, Length).Move(0, ShadowHeight, Length / 2) : Shape()};
}

Model Bush(Detail detail) {
  const Rgb leaves = Hex(0x4FA95A);
  const int round = ByDetail(detail, 10, 6, 6);
  Shape bush = Slab({15, 2.6f, 5}, .4f).Paint(Coral, .2f).Move(0, 1.3f, 0);
  for (const float x : {-4.8f, 0.f, 4.8f}) {
    bush.Add(Ball({3, x == 0 ? 2.8f : 2.3f, 2.4f}, round)
                 .Gradient(Dark(leaves, .8f), Lite(leaves, .25f), -1, 2.5f)
                 .Move(x, 3.8f, 0))
        .Add(Sign(3, 2, .85f, detail).Move(x, 1.2f, -2.5f));
    if (detail == Detail::Near) bush.Add(Ball(.6f, 6).Paint(Cream, .5f).Move(x + .9f, 5, -1.8f));
  }
  // StandingBarrier has already moved it by 1; with 1.5 more the centre is at 2.5, half the depth
  // of the slab.
  return StandingBarrier(bush, .42f, detail).Move(0, 0, 1.5f);
}

Model Signal(bool isLowerLit) {
  Shape signal = Lathe({{1.2f, 0}, {1, 2}, {.6f, 2.6f}, {.6f, 13}}, 6).Paint(Ink);
  for (const float y : {3.5f, 7.5f}) signal.Band(Y, y, y + 2, Cream);
  signal.Add(Extrude(Fillet(Rectangle(3.6f, 7.6f), 1.6f, 2), 1.8f).Paint(Ink).Move(0, 16.2f, 0));
  const Shape lamp = Plate(Disc(1.2f, 8)).Paint(Hex(0x6F8798)), lit = Plate(Disc(1.4f, 8)).Paint(Hex(0xFFE9A8), 1);
  // Exactly one of the two lamps is lit, and the lit disc is also the wider one. Both lie at -1,
  // just in front of the housing, whose face is at -.9.
  signal.Add(Shape(isLowerLit ? lamp : lit).Move(0, 18, -1)).Add(Shape(isLowerLit ? lit : lamp).Move(0, 14.6f, -1));
  return Model{signal}.Move(0, 0, 1);
}

// The shape is the same in either state; being startled only adds a Pose that moves points of the
// face. The face is modelled around the centre of the head, looking towards -z, then tilted up and
// moved into place.
Model Tumbler(bool isStartled) {
  constexpr float Upwards = 30;  // He looks up at whoever comes.
  const Rgb vest = Hex(0xF2A83A), skin = Hex(0xF2B894);
  const Vector3 head{0, 5, 0}, eye{.85f, .35f, -2.05f}, mouth{0, -.75f, -2.05f};
  Shape face = Ball(2.3f, 12).Paint(skin).Add(Ball({.36f, .5f, .3f}, 6).Paint(Ink).Move(eye).Mirror());
  face.Add(Ball({.75f, .26f, .35f}, 10).Paint(Hex(0xA8433F)).Move(mouth))
      .Add(Lathe({{2.45f, 1.1f}, {2.4f, 2}, {1.5f, 2.9f}, {0, 3.1f}}, 12).Paint(Ink).Band(Y, 1, 1.7f, vest));

  Shape tumbler = Lathe({{0, -3}, {1.7f, -2.5f}, {2.8f, -1.2f}, {3.1f, .2f}, {2.7f, 2}, {1.7f, 3.6f}, {0, 4}}, 12);
  tumbler.Paint(vest).Band(Y, 1.2f, 2.2f, Cream).Dip(-.8f, Ink);
  Model model{tumbler.Add(face.Rotate(X, Upwards).Move(head))};
  if (!isStartled) return model;
  // The lambda holds copies of the positions, as it outlives this call. Its rotation must match
  // the tilt given to the face above, or the places it looks for will miss the eyes and mouth.
  model.Pose = [=, up = AngleAxis(Upwards, Axis::Right)](Vector3 at) {
    for (const Vector3& part : {mouth, eye, eye * Vector3(-1, 1, 1)}) {
      const Vector3 place = head + up * part;
      // Points are stretched about the centre of their own feature. The mouth's half width of .75
      // shrinks to .525 while its height more than doubles; the eyes grow in every direction.
      const bool isMouth = part == mouth;
      // Of the rest of the face, nothing is as far out.
      if (glm::distance(at, place) < (isMouth ? .85f : .62f) && glm::distance(at, head) > 2.32f)
        return place + (at - place) * (isMouth ? Vector3(.7f, 2.2f, 1.6f) : Vector3(1.3f, 1.4f, 1.2f));
    }
    return at;
  };
  return model;
}

// Roofs are mint too: the ink frame and the lamps set a pad apart from them.
Model Pad() {
  Shape pad = RoundedBox({16, 2.4f, 16}, .9f)
                  .Paint(Ink)
                  .Move(0, 1.4f, 0)
                  .Add(Slab({11.6f, .6f, 11.6f}, .3f).Paint(Mint, .35f).Move(0, 2.8f, 0));
  // Turned by 90 degrees about x, the signs lie flat and point along +z, with their dropped side
  // down. PadLights repeats their size and positions .2 higher, so change both together.
  for (const float z : {-2.2f, 1.8f}) pad.Add(Sign(8, 5, 2, Detail::Far).Rotate(X, 90).Move(0, 3.1f, z));
  for (const float x : {-4.4f, 0.f, 4.4f}) pad.Add(Sign(3, 1.8f, .8f, Detail::Far).Move(x, 1.4f, -7.9f));
  for (const float z : {-6.8f, 6.8f}) pad.Add(Ball(1.5f, 8).Paint(Sun, .7f).Move(6.8f, 3.4f, z).Mirror());
  return LyingPad(pad);
}

Model PadLights() {
  Shape lights;
  for (const float z : {-2.2f, 1.8f}) lights.Add(Sign(8, 5, 2, Detail::Far).Rotate(X, 90).Move(0, 3.3f, z));
  Model model{lights.Paint(Rgb(1), .6f)};
  model.TexturesInAUnit = .09f;
  // The same shift as in LyingPad, which is not used here because the lights have no shadow.
  return model.Move(0, 0, 5.625f);
}

Model TapPad() {
  Shape pad = Lathe({{8.4f, 0}, {8, 1.6f}, {6.6f, 1.6f}}, 16).Paint(Ink);
  // The rings share their edges, at radius 4.6 and height 1.9 and at radius 3 and height 2, so the
  // top is closed although it is painted in three zones.
  pad.Add(Lathe({{6.6f, 1.6f}, {4.6f, 1.9f}}, 16).Add(Lathe({{3, 2}, {0, 2.1f}}, 16)).Paint(Mint, .35f))
      .Add(Lathe({{4.6f, 1.9f}, {3, 2}}, 16).Paint(Cream, .4f));

  Shape hand = Capsule({0, 1.2f, 0}, {0, -2, 0}, .75f, 6).Add(Ball({1.9f, 1.7f, .7f}, 8).Move(.8f, -2.5f, 0));
  // The paint covers finger, palm and thumb at once; the move then brings the hand in front of the
  // disc. The small ring on the sign surrounds the fingertip.
  hand.Add(Capsule({-.6f, -2.9f, 0}, {-1.9f, -1.7f, 0}, .6f, 6)).Paint(Cream, .8f).Move(0, 0, -.9f);
  Shape sign = Plate(Disc(5.6f, 16))
                   .Paint(Ink)
                   .Add(Ring(5.6f, .45f, 16, 4).Add(Ring(2.1f, .3f, 12, 4).Move(0, 1.4f, -.2f)).Paint(Mint, .7f));
  return LyingPad(pad.Add(sign.Add(hand).Move(0, 21, 16)));
}

Model SpeedHoop() {
  Shape hoop = Ring(9, .9f, 18, 6).Paint(Ink);
  // Each chevron is placed above the ring and swung round, so they all point outwards. An even
  // number lets the two colours alternate all the way round.
  for (int i = 0; i < 6; ++i)
    hoop.Add(Sign(4.4f, 3.4f, 1.5f, Detail::Far)
                 .Paint(i % 2 ? Cream : Mint, .8f)
                 .Move(0, 10.4f, -.8f)
                 .Rotate(Z, 60.f * i + 30));
  // The centre is at height 7 and the radius is 9, so the hoop dips about 2 below the floor.
  return {hoop.Add(Ring(8, .45f, 18, 4).Paint(Mint, .9f)).Move(0, 7, 0)};
}

}  // namespace Tevo::Art
