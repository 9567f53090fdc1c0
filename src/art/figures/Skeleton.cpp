#include "art/figures/Skeleton.h"

namespace Tevo::Art {
namespace {

struct Joint {
  std::string_view Name;
  Bone Parent;
  Vector3 Offset;
};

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

}  // namespace

std::string_view NameOf(Bone bone) { return Joints[int(bone)].Name; }

Vector3 RestOffsetOf(Bone bone) { return Joints[int(bone)].Offset; }

Vector3 RestPositionOf(Bone bone) {
  const Joint& joint = Joints[int(bone)];
  return joint.Parent == bone ? joint.Offset : RestPositionOf(joint.Parent) + joint.Offset;
}

}  // namespace Tevo::Art
