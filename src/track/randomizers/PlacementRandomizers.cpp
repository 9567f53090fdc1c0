/*
 * Varies where things stand: in which lane, how far off their pose, or on which side. RandomLane
 * and MirrorRandomizer draw from the generator they are given, while TransformRandomizer uses the
 * global one and leaves the given sequence untouched. MirrorRandomizer keeps its state between
 * uses and flips only on a change; one that inherits reads the state of a randomizer above it,
 * which therefore has to be applied first.
 */
#include "track/randomizers/PlacementRandomizers.h"

#include "platform/console/Console.h"
#include "platform/maths/Random.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"
#include "track/chunks/Chunk.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

using WorldConstants::CellWidth;

void SetLocalX(SceneObject& object, float x) {
  const Vector3 position = object.LocalPosition();
  object.SetLocalPosition({x, position.y, position.z});
}

Vector3 Jitter(Vector3 most) {
  return {Random::Range(-most.x, most.x), Random::Range(-most.y, most.y), Random::Range(-most.z, most.z)};
}

void ReportMirroring(const SceneObject& object) {
  for (const auto& mirrorable : object.GetComponents<IMirrorableCallback>()) mirrorable->MirrorCallback();
}

}  // namespace

void RandomLane::Describe(TypeBuilder<RandomLane>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_left", &RandomLane::_left);
  type.Field("_middle", &RandomLane::_middle);
  type.Field("_right", &RandomLane::_right);
}

void RandomLane::ApplyRandomizer(Common::TevoRandom& random) {
  float candidates[3];
  // Packs the allowed lanes at the front: with left and right only, count is 2 and the draw picks
  // index 0 or 1. With none allowed the object keeps its x.
  int count = 0;
  if (_left) candidates[count++] = -CellWidth;
  if (_middle) candidates[count++] = 0;
  if (_right) candidates[count++] = CellWidth;
  if (count > 0) SetLocalX(*Owner(), candidates[random.Range(0, count)]);
}

void TransformRandomizer::Describe(TypeBuilder<TransformRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_offsetJitter", &TransformRandomizer::_offsetJitter);
  type.Field("_rotationJitter", &TransformRandomizer::_rotationJitter);
}

void TransformRandomizer::Initialize() {
  // Pooled scenery is initialized at every use, and would wander off if it took its last nudge for its pose.
  if (std::exchange(_hasInitialPose, true)) return;
  _initialLocalPosition = Owner()->LocalPosition();
  _initialLocalRotation = Owner()->LocalRotation();
}

void TransformRandomizer::ApplyRandomizer(Common::TevoRandom&) {
  // Starts from the recorded pose, so Initialize has to have run first, and nudges do not add up.
  Owner()->SetLocalPosition(_initialLocalPosition + Jitter(_offsetJitter));
  Owner()->SetLocalRotation(_initialLocalRotation * FromEuler(Jitter(_rotationJitter)));
}

void MirrorRandomizer::Describe(TypeBuilder<MirrorRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_mirrorProbability", &MirrorRandomizer::_mirrorProbability);
  type.Field("_inheritParentMirroring", &MirrorRandomizer::_inheritParentMirroring);
  type.Field("_mirrored", &MirrorRandomizer::_mirrored);
}

void MirrorRandomizer::ApplyRandomizer(Common::TevoRandom& random) {
  // _mirrored has to match how the children stand now, as the loop below flips them from their
  // present place.
  if (WantsMirroring(random) == _mirrored) return;
  _mirrored = !_mirrored;
  ReportMirroring(*Owner());
  for (SceneObject* child : Owner()->Children()) {
    const auto* cells = child->GetComponent<ICellMirrorable>();
    const int width = cells ? cells->MirrorCellWidth() : 1;
    ReportMirroring(*child);
    // A wide child reaches from its x towards higher x, so its extra cells are taken off as well:
    // with width 2, x = 0 becomes -CellWidth, and flipping again gives 0. With width 1 the x is
    // only negated.
    SetLocalX(*child, -CellWidth * (width - 1) - child->LocalPosition().x);
  }
}

bool MirrorRandomizer::WantsMirroring(Common::TevoRandom& random) const {
  if (!_inheritParentMirroring || !Owner()->Parent()) return random.Value() <= _mirrorProbability;
  if (const auto* above = Owner()->Parent()->GetComponentInParent<MirrorRandomizer>()) return above->_mirrored;
  Console::WriteWarning(
      "MirrorRandomizer on {0} is set to inherit mirroring from parent, but no parent MirrorRandomizer script found! "
      "Defaulting to not-mirror",
      NameInChunk());
  return false;
}

std::string MirrorRandomizer::NameInChunk() const {
  std::string path = Name();
  // Builds the path upwards, ending with the chunk's own name or, if there is no chunk above, the
  // root's.
  for (const SceneObject* ancestor = Owner()->Parent(); ancestor; ancestor = ancestor->Parent()) {
    path = ancestor->Name() + "/" + path;
    if (ancestor->GetComponent<Chunk>()) break;
  }
  return path;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
