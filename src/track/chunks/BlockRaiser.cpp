/*
 * Moves an object from below its resting height up to it over a set time, once for each time it is
 * enabled. Waking records the resting height, enabling starts the routine, and disabling stops it
 * and puts the object back at rest.
 */
#include "track/chunks/BlockRaiser.h"

#include "platform/maths/Scalar.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void BlockRaiser::Describe(TypeBuilder<BlockRaiser>& type) {
  type.Base<Component>();
  type.Field("_raiseDuration", &BlockRaiser::_raiseDuration);
}

void BlockRaiser::HandleWake() {
  _block = GetComponent<Block>();
  _targetY = Owner()->LocalPosition().y;
}

void BlockRaiser::HandleEnable() { StartRoutine(Raise()); }

void BlockRaiser::HandleDisable() {
  StopAllRoutines();
  SetHeight(_targetY);
}

Task<> BlockRaiser::Raise() {
  // A block two cells high starts two cell heights down, so its top begins where its bottom will
  // rest.
  const float startY = _targetY - WorldConstants::CellHeight * _block->CellSize().y;
  // A duration of 0 skips the loop, so the division never sees it.
  for (float timer = 0; timer < _raiseDuration;) {
    SetHeight(Lerp(startY, _targetY, timer / _raiseDuration));
    timer += Time::DeltaTime();
    co_await NextFrame();
  }
  // The last step in the loop falls short of the target, so the exact height is set here.
  SetHeight(_targetY);
}

void BlockRaiser::SetHeight(float localY) {
  const Vector3 position = Owner()->LocalPosition();
  Owner()->SetLocalPosition({position.x, localY, position.z});
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
