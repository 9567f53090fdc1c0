#pragma once

#include <string_view>

#include "art/kit/Shape.h"
#include "platform/rendering/Geometry.h"

namespace Tevo::Art {

/// The joints of every figure, parents first. The template "Skeleton" has an object for each.
enum class Bone {
  Bank,    ///< On the floor; leans into a lane change over whatever else is going on.
  Body,    ///< On the floor; squashes and stretches.
  Centre,  ///< What somersaults turn about.
  Hips,
  Torso,
  Head,
  Crest,  ///< Whatever wobbles on top of the head.
  Eyes,
  Mouth,
  LeftArm,
  LeftForearm,
  RightArm,
  RightForearm,
  LeftThigh,
  LeftShin,
  LeftFoot,
  RightThigh,
  RightShin,
  RightFoot,
  FlyerMount,
  Flyer1,
  Flyer2,
  Flyer3,
  Rotor,  ///< For a flyer that spins instead of streaming.
};
inline constexpr int BoneCount = int(Bone::Rotor) + 1;

/// The proportions of a skeleton. All have the same joints, so that key poses describe the moves of all of them.
/// The dog's arms are his forelegs, his crest is his ears, and his tail is on the flyer's mount.
enum class Physique { Runner, Guard, Dog };

/// At rest the flyer's bones point straight back, this far apart.
inline constexpr float FlyerLink = 2;
/// Heads are modelled around this point, and bodies from the hips up.
inline const Vector3 HeadCentre{0, 8.4f, .12f};
inline const Vector3 HipsCentre{0, 3.45f, 0};

std::string_view NameOf(Bone bone);
/// Where a joint is on a figure that stands upright at the origin, looks towards +z and lets its arms hang.
Vector3 RestPositionOf(Bone bone, Physique physique = Physique::Runner);
/// The same, measured from its parent.
Vector3 RestOffsetOf(Bone bone, Physique physique = Physique::Runner);
/// The first joint is its own parent.
Bone ParentOf(Bone bone, Physique physique);

/// Ties a shape that was modelled around a joint to that joint.
inline Shape At(Bone bone, Shape shape, Physique physique = Physique::Runner) {
  return shape.Move(RestPositionOf(bone, physique)).Follow(int(bone));
}

/// Turns a shape whose pieces are tied to joints into geometry with bind poses.
Geometry FinishFigure(const Shape& shape, Physique physique = Physique::Runner);

}  // namespace Tevo::Art
