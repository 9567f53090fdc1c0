/*
 * Models the guard and his dog out of lathed, tubed and rounded solids. Small functions shape one
 * region each, and `OnGuard` or `OnDog` ties the pieces to bones, so a piece's coordinates are
 * measured from its bone. The two `Recipe` methods join the regions and hand them to
 * `FinishFigure` with the physique that the pieces were placed with. The dog then passes through
 * `SoftenBack`, which rewrites skin weights in the finished geometry.
 */
#include "art/figures/Chasers.h"

#include <cmath>

#include "art/figures/Skeleton.h"
#include "art/kit/Solids.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

const Rgb Whiskers = Hex(0xE8E0D6);

Shape OnGuard(Bone bone, const Shape& shape) { return At(bone, shape, Physique::Guard); }
Shape OnDog(Bone bone, const Shape& shape) { return At(bone, shape, Physique::Dog); }

Shape GuardCoat(const Dipped& uniform) {
  const Outline profile{{0, -.2f}, {2.45f, -.2f}, {2.6f, .2f},  {2.15f, 3},
                        {2, 5.2f}, {2.5f, 7.2f},  {2.2f, 8.3f}, {0, 8.8f}};
  Shape coat = Lathe(profile, 18).Scale({1.12f, 1, .86f}).Coat(uniform.Paint, 0, 8).Dip(1.3f, uniform.Dip);
  // Each pair is a height and a depth, and the depth follows the coat's surface. At height 2.4 the
  // profile's radius is about 2.25, which the depth scale of .86 turns into 1.93. A change to the
  // profile or the scale has to move the buttons too, or they sink in or float.
  for (const Vector2& button : {Vector2(2.4f, 1.93f), Vector2(5.6f, 1.82f), Vector2(7, 2.1f)})
    coat.Add(Ball({.3f, .3f, .2f}, 8).Paint(Sun, .3f).Move(0, button.x, button.y));
  // He is mostly seen from behind, where his straps cross.
  const Path strap = Smooth({{-1.7f, 7.9f, -1.45f}, {-.9f, 6.9f, -2}, {.3f, 5.6f, -1.83f}, {1.3f, 4.4f, -1.55f}}, 3);
  // `Mirror` adds the other side's copy of what is built so far, so it ends the chain of a paired
  // piece. The strap runs from x -1.7 to 1.3, past the middle, which is why its two copies cross.
  return coat
      .Add(Lathe({{2.05f, 3.9f}, {2.25f, 4}, {2.2f, 4.65f}, {2, 4.75f}}, 18).Scale({1.12f, 1, .88f}).Paint(Cream))
      .Add(Tube(strap, .12f, {.Segments = 6, .Flatness = 2.6f}).Paint(Cream).Mirror())
      .Add(RoundedBox({1.1f, 1.1f, .4f}, .2f).Paint(Sun).Move(0, 4.3f, 1.95f))
      .Add(RoundedBox({2, .6f, 1.8f}, .28f).Paint(Sun).Rotate(Z, -12).Move(2.35f, 8.1f, 0).Mirror())
      .Add(Lathe({{1.75f, 0}, {1.85f, .5f}, {1.6f, .9f}}, 16)
               .Scale({1, 1, .85f})
               .Paint(uniform.Dip)
               .Move(0, 8.3f, .05f));
}

Shape GuardHead(const Dipped& uniform, Rgb skin) {
  // The dip's border is a slanted plane: at y 0 it lies at z -.5, and at y 1 at z -.3. It is
  // measured around the skull's own middle, before the final move, and the nose is added later and
  // so keeps its paint.
  const Shape skull =
      RoundedBox({3.1f, 3.3f, 3}, 1.3f, 2)
          .Paint(skin)
          .Dip([](Vector3 point) { return point.z + .5f + point.y * -.2f; }, Whiskers)
          .Add(Capsule({0, 0, 1.4f}, {0, -.35f, 2.6f}, .42f, .55f, 10).Paint(glm::mix(skin, Coral, .4f)))
          .Move(0, 1.5f, 0);
  const Shape eyes = Ball({.24f, .38f, .14f}, 8)
                         .Paint(Ink)
                         .Move(.72f, -.05f, 0)
                         .Add(Capsule({.3f, .42f, .1f}, {1.15f, .62f, -.1f}, .2f, .24f, 6).Paint(Whiskers))
                         .Mirror();
  const Path curl = Smooth({{.1f, 0, 0}, {1.2f, -.2f, .05f}, {2.3f, .3f, -.4f}, {2.9f, 1.2f, -.8f}}, 3);
  const Shape moustache = Tube(curl, [](float along) { return .62f * (1 - .72f * along); }).Paint(Whiskers).Mirror();
  const Shape cap = Lathe({{1.75f, 0}, {1.8f, 1}, {2.1f, 2.6f}, {3.1f, 3.7f}, {3, 4.2f}, {0, 4.6f}}, 18)
                        .Coat(uniform.Paint, 0, 4)
                        .Dip(1, uniform.Dip)
                        .Add(Ball({1.8f, .22f, 1.3f}, 12).Paint(Ink).Move(0, .45f, 1.7f))
                        .Add(Extrude(Disc(.7f, 12), .35f, .1f).Paint(Sun, .4f).Rotate(X, 14).Move(0, 2.2f, 2.05f))
                        .Rotate(X, 4);
  return OnGuard(Bone::Head, skull)
      .Add(OnGuard(Bone::Eyes, eyes))
      .Add(OnGuard(Bone::Mouth, moustache))
      .Add(OnGuard(Bone::Crest, cap));
}

/// Hangs down from the hand, so that it points up when the arm is raised.
Shape SignalDisc(Rgb paint) {
  // The lathe turns about the upright axis, so the disc is tipped by 90 degrees to face forwards.
  // The band is painted while the disc still sits at the origin, where -.38 to .38 crosses its
  // middle. The stick comes after the move and so starts at the hand, ending just inside the rim.
  return Lathe({{0, -.25f}, {1.7f, -.25f}, {1.7f, .25f}, {0, .25f}}, 18)
      .Rotate(X, 90)
      .Paint(paint, .25f)
      .Band(Y, -.38f, .38f, Cream)
      .Add(Ring(1.72f, .28f, 18).Paint(Ink))
      .Move(0, -4, 0)
      .Add(Capsule({}, {0, -2.4f, 0}, .22f, 6).Paint(Hex(0xB5683F)));
}

Shape GuardLimbs(const Dipped& uniform) {
  // Limbs start at their joint and hang down by about this length, so turning a bone swings them
  // about their upper end. The hand and the signal disc are placed by it as well.
  constexpr float Link = 2.3f;
  const Shape upperArm = Capsule({}, {0, -Link, 0}, .72f, .62f, 10).Paint(uniform.Paint);
  const Shape forearm =
      Capsule({}, {0, -Link, 0}, .62f, .55f, 10).Paint(uniform.Paint).Add(Ball(.8f, 10).Paint(Cream).Move(0, -Link, 0));
  const Shape leg = Capsule({}, {0, -Link + .1f, 0}, .6f, .54f, 8).Paint(Ink);
  const Shape boot =
      RoundedBox({1.7f, 1.25f, 3.2f}, .6f).Paint(Hex(0x2A1E2E)).Dip(-.25f, uniform.Dip).Move(0, -.05f, .6f);
  Shape limbs = OnGuard(Bone::RightForearm, SignalDisc(Coral).Move(0, -Link, 0));
  for (const Bone bone : {Bone::LeftArm, Bone::RightArm}) limbs.Add(OnGuard(bone, upperArm));
  for (const Bone bone : {Bone::LeftForearm, Bone::RightForearm}) limbs.Add(OnGuard(bone, forearm));
  for (const Bone bone : {Bone::LeftThigh, Bone::LeftShin, Bone::RightThigh, Bone::RightShin})
    limbs.Add(OnGuard(bone, leg));
  for (const Bone bone : {Bone::LeftFoot, Bone::RightFoot}) limbs.Add(OnGuard(bone, boot));
  return limbs;
}

Shape DogTrunk(const Dipped& fur, Rgb collar) {
  // Swells to 1.52 about a third of the way from the rear and narrows to 1.09 at the front end,
  // where the neck takes over.
  const auto girthAt = [](float along) { return 1.3f + .22f * std::sin(along * 4.4f); };
  const Shape back = Tube(Smooth({{0, 0, -3.8f}, {}, {0, 0, 3.8f}}, 6), girthAt, {.Segments = 12, .Up = Axis::Up})
                         .Gradient(Dark(fur.Paint, .7f), Lite(fur.Paint, .12f), -1.3f, 1.6f)
                         .Dip(-.85f, fur.Dip);
  const Shape neck = Capsule({0, .3f, 3.4f}, {0, 1.4f, 4.4f}, 1.15f, 1, 10)
                         .Paint(fur.Paint)
                         .Add(Ring(1.22f, .3f, 12).Rotate(X, -45).Paint(collar).Move(0, .8f, 3.9f))
                         .Add(Ball(.5f, 8).Paint(Sun, .8f).Move(0, -.3f, 5.1f));
  // The tail climbs almost straight up at its end, so its tube is oriented by the right axis,
  // which is not parallel to the path. It is painted in the dip colour and then covered below 1.9,
  // which leaves the tip, up to 2.7, in that colour.
  const Path tail = Smooth({{}, {0, 1.2f, -1.1f}, {.2f, 2.7f, -1.1f}}, 3);
  return OnDog(Bone::Hips, back)
      .Add(OnDog(Bone::Torso, neck))
      .Add(OnDog(Bone::FlyerMount, Tube(tail, [](float along) { return .45f * (1 - .5f * along); }, {.Up = Axis::Right})
                                       .Paint(fur.Dip)
                                       .Dip(1.9f, fur.Paint)));
}

Shape DogHead(const Dipped& fur, const Dipped& uniform) {
  const Shape cap = Lathe({{1.05f, 0}, {1.05f, .75f}, {1.5f, 1.3f}, {0, 1.6f}}, 14)
                        .Paint(uniform.Paint)
                        .Dip(.4f, uniform.Dip)
                        .Add(Ball({1, .16f, .7f}, 8).Paint(Ink).Move(0, .15f, 1.1f));
  const Shape skull = RoundedBox({2.7f, 2.4f, 2.6f}, 1.15f, 2)
                          .Coat(fur.Paint, -1.2f, 1.2f)
                          .Add(Capsule({0, -.35f, 1}, {0, -.55f, 3}, .92f, .62f, 10).Paint(fur.Dip))
                          .Add(Ball({.52f, .42f, .4f}, 8).Paint(Ink).Move(0, -.3f, 3.6f))
                          .Add(Shape(cap).Rotate(X, -6).Move(0, 1.05f, 0))
                          .Move(0, .5f, .5f);
  const Shape eyes = Ball({.28f, .42f, .18f}, 8)
                         .Paint(Ink)
                         .Add(Ball({.1f, .13f, .06f}, 6).Paint(Cream, 1).Move(.05f, .17f, .15f))
                         .Rotate(Y, 25)
                         .Move(.78f, .15f, -.12f)
                         .Mirror();
  // The ear is lowered by 1.2 so that the origin lies near its top, and the turn then swings its
  // tip outwards about the root. Moving it to the side first would swing the whole ear instead.
  const Shape ears = Ball({.45f, 1.5f, .85f}, 10)
                         .Gradient(Dark(fur.Paint, .6f), fur.Paint, -1.4f, 1.2f)
                         .Move(0, -1.2f, 0)
                         .Rotate(Z, 32)
                         .Move(1.25f, 0, 0)
                         .Mirror();
  const Shape tongue = Ball({.42f, .16f, .85f}, 8).Paint(Coral).Move(0, 0, .5f).Rotate(X, 42);
  return OnDog(Bone::Head, skull)
      .Add(OnDog(Bone::Eyes, eyes))
      .Add(OnDog(Bone::Crest, ears))
      .Add(OnDog(Bone::Mouth, tongue));
}

Shape DogLegs(const Dipped& fur) {
  const Shape upper = Capsule({}, {0, -1, 0}, .66f, .54f, 8).Paint(fur.Paint);
  const Shape lower = Capsule({}, {0, -.9f, 0}, .54f, .48f, 8)
                          .Paint(fur.Paint)
                          .Add(Ball({.66f, .5f, .85f}, 8).Paint(fur.Dip).Move(0, -1.1f, .25f));
  Shape legs;
  for (const Bone bone : {Bone::LeftArm, Bone::RightArm, Bone::LeftThigh, Bone::RightThigh})
    legs.Add(OnDog(bone, upper));
  for (const Bone bone : {Bone::LeftForearm, Bone::RightForearm, Bone::LeftShin, Bone::RightShin})
    legs.Add(OnDog(bone, lower));
  return legs;
}

// Shares the back, which starts out wholly on the hips, between hips and torso. The torso's weight
// is one half at the middle, .84 at 1.4 in front of it and full from 2.8 on, so the front end
// turns with the neck, which is tied to the torso. Positions are those at rest, and `Skin` and
// `Vertices` run in step.
void SoftenBack(Geometry& dog) {
  const float middle = RestPositionOf(Bone::Hips, Physique::Dog).z;
  for (std::size_t i = 0; i < dog.Skin.size(); ++i) {
    // Leaves the legs, neck, head and tail on their own bones.
    if (dog.Skin[i].Bones[0] != std::uint8_t(Bone::Hips)) continue;
    const float front = glm::smoothstep(-2.8f, 2.8f, dog.Vertices[i].Position.z - middle);
    dog.Skin[i] = {{std::uint8_t(Bone::Hips), std::uint8_t(Bone::Torso)}, {1 - front, front}};
  }
}

}  // namespace

void GuardMesh::Describe(TypeBuilder<GuardMesh>& type) {
  type.Base<WorkerMesh>();
  type.Field("_uniform", &GuardMesh::_uniform);
  type.Field("_skin", &GuardMesh::_skin);
}

// Copies the paints into the function, so that it does not reach back into the mesh when it runs.
std::function<Geometry()> GuardMesh::Recipe() const {
  return [uniform = _uniform, skin = _skin] {
    return FinishFigure(OnGuard(Bone::Torso, GuardCoat(uniform)).Add(GuardHead(uniform, skin)).Add(GuardLimbs(uniform)),
                        Physique::Guard);
  };
}

void DogMesh::Describe(TypeBuilder<DogMesh>& type) {
  type.Base<WorkerMesh>();
  type.Field("_uniform", &DogMesh::_uniform);
  type.Field("_fur", &DogMesh::_fur);
}

std::function<Geometry()> DogMesh::Recipe() const {
  return [uniform = _uniform, fur = _fur] {
    Geometry dog = FinishFigure(DogTrunk(fur, uniform.Dip).Add(DogHead(fur, uniform)).Add(DogLegs(fur)), Physique::Dog);
    SoftenBack(dog);
    return dog;
  };
}

}  // namespace Tevo::Art
