#include "art/figures/FigureMesh.h"

#include <algorithm>

#include "art/figures/Body.h"
#include "art/figures/Flyers.h"
#include "art/figures/Heads.h"
#include "art/figures/Skeleton.h"
#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

/// Limbs are stiff, but what streams is shared between its bones, so that it bends without kinks.
void SoftenFlyer(Geometry& geometry) {
  const auto first = std::uint8_t(Bone::Flyer1);
  for (std::size_t i = 0; i < geometry.Skin.size(); ++i) {
    if (geometry.Skin[i].Bones[0] != first) continue;
    const float links = (RestPositionOf(Bone::Flyer1).z - geometry.Vertices[i].Position.z) / FlyerLink;
    const float pastSecond = glm::smoothstep(.3f, 1.7f, links), pastThird = glm::smoothstep(1.3f, 2.7f, links);
    geometry.Skin[i] = {{first, std::uint8_t(Bone::Flyer2), std::uint8_t(Bone::Flyer3)},
                        {1 - pastSecond, pastSecond - pastThird, pastThird}};
  }
}

Matrix4 BindPoseOf(Bone bone) {
  Matrix4 intoBone(1);
  intoBone[3] = Vector4(-RestPositionOf(bone), 1);
  return intoBone;
}

}  // namespace

void FigureMesh::Describe(TypeBuilder<FigureMesh>& type) {
  type.Base<Mesh>();
  type.Field("Head", &FigureLook::Head);
  type.Field("Flyer", &FigureLook::Flyer);
  type.Field("Trim", &FigureLook::Trim);
  type.Field("Skin", &FigureLook::Skin);
  type.Field("HeadPaints", &FigureLook::HeadPaints);
  type.Field("FlyerPaints", &FigureLook::FlyerPaints);
  type.Field("TrimPaints", &FigureLook::TrimPaints);
  type.Field("Top", &FigureLook::Top);
  type.Field("Legs", &FigureLook::Legs);
  type.Field("Shoes", &FigureLook::Shoes);
  type.Field("Gloves", &FigureLook::Gloves);
  type.Field("DipHeight", &FigureLook::DipHeight);
  type.Field("Girth", &FigureLook::Girth);
}

std::vector<MeshLevel> FigureMesh::Generate() const {
  Geometry geometry = FinishRigged(FigureBody(*this).Add(FigureHead(*this)).Add(FigureFlyer(*this)), 62);
  SoftenFlyer(geometry);
  for (int bone = 0; bone < BoneCount; ++bone) geometry.BindPoses.push_back(BindPoseOf(Bone(bone)));
  return {{std::move(geometry)}};
}

}  // namespace Tevo::Art
