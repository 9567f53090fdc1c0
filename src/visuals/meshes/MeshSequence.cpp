/*
 * Plays a row of meshes on one renderer, either by swapping whole meshes or by blending the vertex
 * positions of two neighbours. Both ways share the clock in Advance, which turns frame time into a
 * fractional place in the row. The flip book rounds that place down to an index, while the morpher
 * splits it into a pair of targets and a share.
 */
#include "visuals/meshes/MeshSequence.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MeshSequence::Describe(TypeBuilder<MeshSequence>& type) {
  type.Base<Component>();
  type.Field("_targetMeshFilter", &MeshSequence::_targetMeshFilter);
  type.Field("_loopDuration", &MeshSequence::_loopDuration);
  type.Field("_wrapMode", &MeshSequence::_wrapMode);
  type.Field("_animate", &MeshSequence::_animate);
  type.Operation("SetAnimate", &MeshSequence::SetAnimate);
}

float MeshSequence::Advance(std::size_t count) {
  if (count < 2) return 0;
  const auto length = static_cast<float>(count - 1);
  // The clock counts places, not seconds: five meshes in 2 seconds move on by 2 places a second.
  _animTime += Time::DeltaTime() * length / _loopDuration;
  if (_wrapMode == WrapMode::Once) return Clamp(_animTime, 0.f, length);
  // Repeat wraps before it reaches the last place, so a looping morph jumps from close to the last
  // target back to the first.
  return _wrapMode == WrapMode::PingPong ? PingPong(_animTime, length) : Repeat(_animTime, length);
}

void MeshFlipBook::Describe(TypeBuilder<MeshFlipBook>& type) {
  type.Base<MeshSequence>();
  type.Field("_meshes", &MeshFlipBook::_meshes);
}

void MeshFlipBook::HandleWake() {
  if (!_meshes.empty()) _targetMeshFilter->SetSharedMesh(_meshes.front());
}

void MeshFlipBook::HandleFrame() {
  if (!_animate || _meshes.empty()) return;
  _targetMeshFilter->SetSharedMesh(_meshes[Clamp<int>(FloorToInt(Advance(_meshes.size())), 0, _meshes.size() - 1)]);
}

void MeshMorpher::Describe(TypeBuilder<MeshMorpher>& type) {
  type.Base<MeshSequence>();
  type.Field("_morphTargets", &MeshMorpher::_morphTargets);
  type.Operation("Reset", &MeshMorpher::Reset);
  type.Operation("SetMorph", &MeshMorpher::SetMorph);
}

void MeshMorpher::HandleWake() {
  _mesh = CreateAsset<Mesh>(Name());
  if (_morphTargets.empty()) return;
  // The morpher writes to its own copy, so the targets stay unchanged. BuildMesh replaces
  // positions only; everything else remains that of the first target.
  _mesh->SetData(_morphTargets.front()->Data());
  _vertices.resize(_mesh->VertexCount());
}

void MeshMorpher::HandleEnable() {
  _targetMeshFilter->SetSharedMesh(_mesh);
  // Only a single run starts over; the other modes go on from where they were disabled.
  if (_wrapMode == WrapMode::Once) _animTime = 0;
}

void MeshMorpher::HandleDisable() {
  if (_targetMeshFilter) _targetMeshFilter->SetSharedMesh(nullptr);
}

void MeshMorpher::ReleaseOnDestroy() { Destroy(_mesh); }

void MeshMorpher::HandleFrame() {
  if (_animate) SetMorph(Advance(_morphTargets.size()));
}

void MeshMorpher::Reset() {
  _animTime = 0;
  SetMorph(0);
}

void MeshMorpher::SetMorph(float place) {
  if (_morphTargets.size() < 2) return;
  // The upper limit leaves room for a second target: with three targets, place 2 becomes the pair
  // 1 and 2 with share 1, and place 1.25 the same pair with share 0.25.
  const int first = Clamp<int>(FloorToInt(place), 0, _morphTargets.size() - 2);
  BuildMesh(first, first + 1, Clamp01(place - first));
}

void MeshMorpher::BuildMesh(int index1, int index2, float share) {
  const std::vector<Vertex>& from = _morphTargets.at(index1)->Data().Vertices;
  const std::vector<Vertex>& to = _morphTargets.at(index2)->Data().Vertices;
  // The first target sets the number of vertices. A target with fewer makes at() throw, and
  // surplus ones are ignored.
  for (std::size_t index = 0; index < _vertices.size(); ++index)
    _vertices[index] = glm::mix(from.at(index).Position, to.at(index).Position, share);
  _mesh->SetPositions(_vertices);
}

}  // namespace Tevo::Vaskor
