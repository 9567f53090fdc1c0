/*
 * Models a bird in one of four wing poses and a sitting cat. Parts are shaped and painted near the
 * origin, then moved into place and joined. The bird's poses are separate meshes, while the cat's
 * tail is bent by a function kept in the model's `Pose`.
 */
#include "art/city/Wildlife.h"

#include "art/city/Blocks.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Both wings, spread to the sides.
Shape SpreadWings(const Feathers& feathers, float tipHeight) {
  const Vector3 front{.5f, 0, 1.3f}, back{.5f, 0, -1.3f}, bend{3, tipHeight * .55f, 1.5f},
      rear{3, tipHeight * .5f, -1.5f};
  Shape wing = Shape().AddQuad(front, back, rear, bend).Paint(feathers.Wing, .15f);
  wing.Add(Shape().AddTriangle({bend}, {rear}, {{5.6f, tipHeight, -1.1f}}).Paint(feathers.WingTip, .15f));
  // The inside-out copy gives the wing its other face. It is added before mirroring, so both wings
  // get one.
  return wing.Add(Shape(wing).TurnInsideOut()).Mirror();
}

Shape FoldedWings(const Feathers& feathers) {
  return Ball({.45f, .9f, 1.9f}, 6)
      .Paint(feathers.Wing)
      .Dip([](Vector3 at) { return at.z + .9f; }, feathers.WingTip)
      .Move(1.05f, .2f, -.3f)
      .Mirror();
}

}  // namespace

// A paint added to the struct needs a line here to be part of the description.
void Feathers::Describe(TypeBuilder<Feathers>& type) {
  type.Field("Body", &Feathers::Body);
  type.Field("Neck", &Feathers::Neck);
  type.Field("Wing", &Feathers::Wing);
  type.Field("WingTip", &Feathers::WingTip);
  type.Field("Beak", &Feathers::Beak);
}

Model Bird(const Feathers& feathers, Wings wings) {
  // Indexed by `Wings`, so the order must match the enumeration. `Folded` takes the other branch,
  // and its 0 is not read.
  constexpr float TipHeights[] = {0, 3.6f, .6f, -2.6f};
  const bool isStanding = wings == Wings::Folded;
  Shape bird = Ball({1.25f, 1.2f, 2.1f}, 8).Add(Slab({1.4f, .4f, 2}, .1f).Move(0, .2f, -2.4f)).Paint(feathers.Body);
  bird.Add(isStanding ? FoldedWings(feathers) : SpreadWings(feathers, TipHeights[int(wings)]));
  // This tilts the body, tail and wings. Neck, head and beak are added afterwards, at heights that
  // already suit the pose.
  if (isStanding) bird.Rotate(X, -20);
  const float headHeight = isStanding ? 1.9f : .8f;
  bird.Add(Capsule({0, .3f, 1.2f}, {0, headHeight, 1.9f}, .8f, 6).Paint(feathers.Neck))
      .Add(Ball(.85f, 6).Paint(feathers.Body).Move(0, headHeight + .3f, 2))
      .Add(Lathe({{.34f, 0}, {0, 1}}, 4).Rotate(X, 90).Paint(feathers.Beak).Move(0, headHeight + .2f, 2.7f));
  if (isStanding) bird.Add(Bar({.5f, -2.1f, .1f}, {.5f, -.6f, 0}, .35f).Paint(feathers.Beak).Mirror());
  // The feet end at -2.1, so the lift sets them on 0. Flying birds are lifted alike, which keeps
  // the body at one height in all poses.
  return {bird.Move(0, 2.1f, 0).Scale(1.35f)};
}

Model Cat(float tailLift) {
  const Rgb fur = Hex(0xF0984A), stripe = Hex(0xC9673A);
  Shape cat = Lathe({{0, 0}, {2.2f, 0}, {2.5f, 1.2f}, {1.9f, 3.4f}, {1.2f, 5}, {0, 5.4f}}, 10).Paint(fur);
  cat.Band(Y, 2.2f, 2.8f, stripe).Band(Y, 3.6f, 4.1f, stripe);
  cat.Add(Ball({1.1f, 1.7f, .8f}, 8).Paint(Cream).Move(0, 2.6f, -1.6f));
  for (const float x : {-.8f, .8f})
    cat.Add(Capsule({x, .5f, -2.3f}, {x, 2.2f, -1.5f}, .6f, 6).Paint(fur).Dip(.9f, Cream));

  Shape head = Ball({2.1f, 1.8f, 1.8f}, 10).Paint(fur).Dip([](Vector3 at) { return at.y + .35f - at.z * .3f; }, Cream);
  head.Add(Lathe({{.75f, 0}, {0, 1.5f}}, 4).Paint(fur).Rotate(Z, -16).Move(1.25f, 1.2f, 0).Mirror());
  head.Add(Ball({.3f, .42f, .2f}, 6).Paint(Ink).Move(.8f, .25f, -1.62f).Mirror());
  head.Add(Ball({.28f, .2f, .2f}, 4).Paint(Coral).Move(0, -.25f, -1.85f));
  cat.Add(head.Move(0, 6.2f, -.5f));

  Path tail{{1.2f, .7f, 1.6f}, {3, .7f, 1.6f}, {4.6f, .8f, .6f}, {5.6f, 1, -1}};
  cat.Add(Tube(Smooth(tail, 3), .6f, {.Segments = 6}).Paint(fur).Dip([](Vector3 at) { return 5 - at.x; }, Cream));
  Model model{cat};
  // Nothing but the tail lies beyond x = 2.7, so the rest of the cat stays still. The square lets
  // the bend start smoothly: at x = 4.7, a lift of 1 raises a point by 2 * 2 * .3 = 1.2. The lift
  // is captured by value because the model outlives this call.
  model.Pose = [tailLift](Vector3 at) {
    const float along = std::max(at.x - 2.7f, 0.f);
    return at + Axis::Up * (tailLift * along * along * .3f);
  };
  return model;
}

}  // namespace Tevo::Art
