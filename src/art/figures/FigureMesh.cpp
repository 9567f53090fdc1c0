/*
 * Builds a runner's rigged geometry from a look, either whole in `Generate` or as three separate
 * parts. Both ways end in `FinishRunner`, so the flyer's weights and the blink follow the same
 * rules. Parts are created by `MeshOf` when first asked for, kept in `_parts`, and destroyed when
 * the runner's mesh unloads.
 */
#include "art/figures/FigureMesh.h"

#include <algorithm>

#include "art/figures/Body.h"
#include "art/figures/Flyers.h"
#include "art/figures/Heads.h"
#include "art/figures/Skeleton.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

/// Limbs are stiff, but what streams is shared between its bones, so that it bends without kinks.
void SoftenFlyer(Geometry& geometry) {
  const auto first = std::uint8_t(Bone::Flyer1);
  for (std::size_t i = 0; i < geometry.Skin.size(); ++i) {
    if (geometry.Skin[i].Bones[0] != first) continue;
    const float links = (RestPositionOf(Bone::Flyer1).z - geometry.Vertices[i].Position.z) / FlyerLink;
    // The weights add up to one, and since the third bone takes over later than the second, none
    // is negative. One link behind the first joint they are .5, .5 and 0; two links behind, 0, .5
    // and .5.
    const float pastSecond = glm::smoothstep(.3f, 1.7f, links), pastThird = glm::smoothstep(1.3f, 2.7f, links);
    geometry.Skin[i] = {{first, std::uint8_t(Bone::Flyer2), std::uint8_t(Bone::Flyer3)},
                        {1 - pastSecond, pastSecond - pastThird, pastThird}};
  }
}

/// Adds the blend shape that shuts the eyes, and marks them with a u of 1 for the shader that lets them glance.
void RigEyes(Geometry& geometry) {
  constexpr float ShutShare = .88f, LidDrop = .12f;
  std::vector<std::size_t> eyes;
  float middle = 0;
  for (std::size_t i = 0; i < geometry.Skin.size(); ++i) {
    if (geometry.Skin[i].Bones[0] != std::uint8_t(Bone::Eyes)) continue;
    eyes.push_back(i);
    middle += geometry.Vertices[i].Position.y;
  }
  // Geometry without eyes gets no blend shape, and the average below is never divided by zero.
  if (eyes.empty()) return;
  const float lidLine = middle / eyes.size() - LidDrop;
  BlendShape& blink =
      geometry.BlendShapes.emplace_back(BlendShape{"Blink", std::vector<Vector3>(geometry.Skin.size())});
  for (const std::size_t i : eyes) {
    // Each vertex covers 88% of its way to the lid line, so one that is .3 above it moves down by
    // .264 and a thin slit remains.
    blink.Offsets[i].y = (lidLine - geometry.Vertices[i].Position.y) * ShutShare;
    geometry.Vertices[i].Uv.x = 1;
  }
}

Geometry FinishRunner(const Shape& shape) {
  Geometry geometry = FinishFigure(shape);
  SoftenFlyer(geometry);
  RigEyes(geometry);
  return geometry;
}

}  // namespace

void FigureMesh::Describe(TypeBuilder<FigureMesh>& type) {
  type.Base<Mesh>();
  type.Field("Head", &FigureLook::Head);
  type.Field("Flyer", &FigureLook::Flyer);
  type.Field("Trim", &FigureLook::Trim);
  type.Field("Skin", &FigureLook::Skin);
  type.Field("HeadPaints", &FigureLook::HeadPaints);
  type.Field("Hair", &FigureLook::Hair);
  type.Field("FlyerPaints", &FigureLook::FlyerPaints);
  type.Field("TrimPaints", &FigureLook::TrimPaints);
  type.Field("Top", &FigureLook::Top);
  type.Field("Legs", &FigureLook::Legs);
  type.Field("Shoes", &FigureLook::Shoes);
  type.Field("Gloves", &FigureLook::Gloves);
  type.Field("DipHeight", &FigureLook::DipHeight);
  type.Field("Stripes", &FigureLook::Stripes);
  type.Field("Girth", &FigureLook::Girth);
}

std::vector<MeshLevel> FigureMesh::Generate() const {
  return {{FinishRunner(FigureBody(*this).Add(FigureHead(*this)).Add(FigureFlyer(*this)))}};
}

Handle<Mesh> FigureMesh::MeshOf(FigurePart part) {
  Handle<Mesh>& mesh = _parts.at(std::size_t(part));
  if (!mesh)
    mesh = CreateAsset<FigurePartMesh>(Name(), [&](FigurePartMesh& piece) {
      // Copies the look alone, so a later change to this one does not reach a part that already
      // exists.
      static_cast<FigureLook&>(piece) = *this;
      piece.Part = part;
    });
  return mesh;
}

bool FigureMesh::Prepare() {
  bool isPrepared = true;
  // `&=` does not stop at the first part that is not ready, so each of the three is asked to
  // prepare.
  for (const FigurePart part : {FigurePart::Body, FigurePart::Head, FigurePart::Flyer})
    isPrepared &= static_cast<FigurePartMesh&>(*MeshOf(part)).Prepare();
  return isPrepared;
}

void FigureMesh::HandleUnload() {
  for (const Handle<Mesh>& part : _parts) Destroy(part);
}

std::function<Geometry()> FigurePartMesh::Recipe() const {
  return [look = FigureLook(*this), part = Part] {
    if (part == FigurePart::Head) return FinishRunner(FigureHead(look));
    return FinishRunner(part == FigurePart::Body ? FigureBody(look) : FigureFlyer(look));
  };
}

}  // namespace Tevo::Art
