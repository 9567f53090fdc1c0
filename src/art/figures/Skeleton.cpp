/*
 * Holds the rest pose of the figures' skeletons and binds finished shapes to it. One table gives
 * each bone its name, parent and offset for the runner; the guard and the dog list only the joints
 * that differ. RestPositionOf adds the offsets up along the parents, and FinishFigure turns these
 * positions into bind poses.
 */
#include "art/figures/Skeleton.h"

#include <span>

#include "art/kit/Finish.h"

namespace Tevo::Art {
namespace {

struct Joint {
  std::string_view Name;
  Bone Parent;
  Vector3 Offset;
};

// Indexed by int(bone), so the rows must stay in the order of Bone. A row left out at the end
// would still compile, with an empty name and Bank as its parent.
const Joint Joints[BoneCount] = {
    {"Bank", Bone::Bank, {}},
    {"Body", Bone::Bank, {}},
    {"Centre", Bone::Body, {0, 5.5f, 0}},
    {"Hips", Bone::Centre, {0, -2.05f, 0}},
    {"Torso", Bone::Hips, {}},
    {"Head", Bone::Torso, {0, 3.3f, .12f}},
    {"Crest", Bone::Head, {0, 3.2f, 0}},
    {"Eyes", Bone::Head, {0, 1.35f, 2.2f}},
    {"Mouth", Bone::Head, {0, .4f, 2.2f}},
    {"LeftArm", Bone::Torso, {-1.7f, 2.7f, 0}},
    {"LeftForearm", Bone::LeftArm, {0, -1.35f, 0}},
    {"RightArm", Bone::Torso, {1.7f, 2.7f, 0}},
    {"RightForearm", Bone::RightArm, {0, -1.35f, 0}},
    {"LeftThigh", Bone::Hips, {-.92f, .1f, 0}},
    {"LeftShin", Bone::LeftThigh, {0, -1.45f, 0}},
    {"LeftFoot", Bone::LeftShin, {0, -1.25f, 0}},
    {"RightThigh", Bone::Hips, {.92f, .1f, 0}},
    {"RightShin", Bone::RightThigh, {0, -1.45f, 0}},
    {"RightFoot", Bone::RightShin, {0, -1.25f, 0}},
    {"FlyerMount", Bone::Torso, {}},
    {"Flyer1", Bone::FlyerMount, {}},
    {"Flyer2", Bone::Flyer1, {0, 0, -FlyerLink}},
    {"Flyer3", Bone::Flyer2, {0, 0, -FlyerLink}},
    {"Rotor", Bone::FlyerMount, {}},
};

/// Where a joint differs from the runner's.
struct MovedJoint {
  Bone Which;
  // Replaces the runner's offset altogether and is not added to it.
  Vector3 Offset;
};

const MovedJoint GuardJoints[] = {
    {Bone::Hips, {0, -.3f, 0}},         {Bone::Head, {0, 8.6f, .1f}},      {Bone::Crest, {0, 2.9f, 0}},
    {Bone::Eyes, {0, 2.1f, 1.5f}},      {Bone::Mouth, {0, .7f, 1.8f}},     {Bone::LeftArm, {-2.6f, 7.4f, 0}},
    {Bone::LeftForearm, {0, -2.3f, 0}}, {Bone::RightArm, {2.6f, 7.4f, 0}}, {Bone::RightForearm, {0, -2.3f, 0}},
    {Bone::LeftThigh, {-1, 0, 0}},      {Bone::LeftShin, {0, -2.3f, 0}},   {Bone::LeftFoot, {0, -2.2f, 0}},
    {Bone::RightThigh, {1, 0, 0}},      {Bone::RightShin, {0, -2.3f, 0}},  {Bone::RightFoot, {0, -2.2f, 0}},
};

// The feet are not listed and keep the runner's offset of -1.25. The flyer's mount is measured
// from the hips, to match ParentOf.
const MovedJoint DogJoints[] = {
    {Bone::Hips, {0, -2.4f, -.8f}},   {Bone::Head, {0, 1.4f, 4.4f}},
    {Bone::Crest, {0, 1.3f, .4f}},    {Bone::Eyes, {0, .75f, 1.75f}},
    {Bone::Mouth, {0, -.65f, 2.4f}},  {Bone::LeftArm, {-.85f, -.5f, 3.3f}},
    {Bone::LeftForearm, {0, -1, 0}},  {Bone::RightArm, {.85f, -.5f, 3.3f}},
    {Bone::RightForearm, {0, -1, 0}}, {Bone::LeftThigh, {-.85f, -.5f, -3.1f}},
    {Bone::LeftShin, {0, -1, 0}},     {Bone::RightThigh, {.85f, -.5f, -3.1f}},
    {Bone::RightShin, {0, -1, 0}},    {Bone::FlyerMount, {0, .3f, -4.6f}},
};

std::span<const MovedJoint> MovedJointsOf(Physique physique) {
  if (physique == Physique::Guard) return GuardJoints;
  if (physique == Physique::Dog) return DogJoints;
  return {};
}

}  // namespace

std::string_view NameOf(Bone bone) { return Joints[int(bone)].Name; }

// The dog's torso has no offset from his hips, so this parent does not change where the tail
// rests, only which bone carries it.
Bone ParentOf(Bone bone, Physique physique) {
  return physique == Physique::Dog && bone == Bone::FlyerMount ? Bone::Hips : Joints[int(bone)].Parent;
}

Vector3 RestOffsetOf(Bone bone, Physique physique) {
  for (const MovedJoint& moved : MovedJointsOf(physique))
    if (moved.Which == bone) return moved.Offset;
  return Joints[int(bone)].Offset;
}

// Climbs until a joint is its own parent, which ends the recursion at Bank. For the runner's head
// the heights are 3.3 + 0 - 2.05 + 5.5 = 6.75.
Vector3 RestPositionOf(Bone bone, Physique physique) {
  const Bone parent = ParentOf(bone, physique);
  return RestOffsetOf(bone, physique) + (parent == bone ? Vector3() : RestPositionOf(parent, physique));
}

// The physique must be the one the shape was placed with, or its pieces will be bound to the wrong
// positions.
Geometry FinishFigure(const Shape& shape, Physique physique) {
  Geometry geometry = FinishRigged(shape, 62);
  // Joints have no rotation at rest, so the inverse of a rest pose is an identity matrix with the
  // negated position in its last column. The poses are added in the order of Bone, whose numbers
  // Follow uses.
  for (int bone = 0; bone < BoneCount; ++bone)
    geometry.BindPoses.emplace_back(1)[3] = Vector4(-RestPositionOf(Bone(bone), physique), 1);
  return geometry;
}

}  // namespace Tevo::Art
