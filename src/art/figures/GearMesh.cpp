/*
 * Builds a pair of boots, a pair of heel wings or a spray can, as the kind asks. What is worn is
 * tied to the foot bones and goes through FinishFigure; the can has no bone and goes through
 * Finish.
 */
#include "art/figures/GearMesh.h"

#include "art/figures/Skeleton.h"
#include "art/kit/Finish.h"
#include "art/kit/Solids.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

Shape Boot() {
  // The cream ring joins after coat and dip and so keeps its own colour. The boot has no left or
  // right, so one shape serves both feet.
  return RoundedBox({2.3f, 1.75f, 3.7f}, .82f, 2)
      .Move(0, .12f, .55f)
      .Add(RoundedBox({2.1f, 2.1f, 2.1f}, .85f).Move(0, .7f, -.1f))
      .Coat(Mint, -.6f, 1.6f)
      .Dip(-.25f, Sun)
      .Add(Ring(.95f, .26f, 12).Rotate(X, 90).Paint(Cream, .2f).Move(0, 1.65f, -.1f));
}

/// `side` is -1 on the left.
Shape HeelWing(float side) {
  Shape wing;
  // The feathers have half lengths of 1.3, 1.08 and .86 and rise by 48, 22 and -4 degrees. The
  // move back comes before the turn and puts the hinge near their front ends.
  for (int feather = 0; feather < 3; ++feather)
    wing.Add(Ball({.2f, .38f, 1.3f - .22f * feather}, 8).Move(0, 0, -1).Rotate(X, 48 - 26.f * feather));
  // `side` also turns the wing, so that it spreads outwards on either foot.
  return wing.Paint(Cream, .35f).Rotate(Y, -38 * side).Move(side, .8f, -.5f);
}

Shape SprayCan() {
  return Lathe({{0, -1.1f}, {.62f, -1.1f}, {.7f, -.95f}, {.7f, .85f}, {.36f, 1.25f}, {0, 1.25f}}, 14)
      .Coat(Sun, -1, 1)
      .Dip(-.35f, Mint, {.3f, 0})
      .Band(Y, .85f, 1.3f, Cream)
      .Add(RoundedBox({.45f, .45f, .6f}, .16f).Paint(Ink).Move(0, 1.42f, .06f));
}

}  // namespace

void GearMesh::Describe(TypeBuilder<GearMesh>& type) {
  type.Base<Mesh>();
  type.Field("_kind", &GearMesh::_kind);
}

std::vector<MeshLevel> GearMesh::Generate() const {
  switch (_kind) {
    case GearKind::SuperSneakers: return {{FinishFigure(At(Bone::LeftFoot, Boot()).Add(At(Bone::RightFoot, Boot())))}};
    case GearKind::HeelWings:
      return {{FinishFigure(At(Bone::LeftFoot, HeelWing(-1)).Add(At(Bone::RightFoot, HeelWing(1))))}};
    case GearKind::SprayCan: return {{Finish(SprayCan())}};
  }
  return {};
}

}  // namespace Tevo::Art
