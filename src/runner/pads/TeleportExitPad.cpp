/*
 * Picks the curve on which a teleported runner leaves, by comparing his forward speed with the
 * condition of each curve. The caller asks the exit pad for a curve, which may be null, and then
 * has that curve throw him.
 */
#include "runner/pads/TeleportExitPad.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void TeleporterJumpCurve::Describe(TypeBuilder<TeleporterJumpCurve>& type) {
  type.Base<LaunchPad>();
  type.Field("_characterSpeedCondition", &TeleporterJumpCurve::_characterSpeedCondition);
}

void TeleporterJumpCurve::ForceJump(Character::CharacterMotor* motor) const {
  Launch(*motor, WorldConstants::HalfCellDepth);
}

void TeleportExitPad::Describe(TypeBuilder<TeleportExitPad>& type) {
  type.Base<Component>();
  type.Field("_exitCurves", &TeleportExitPad::_exitCurves);
}

void TeleportExitPad::HandleWake() {
  // A mismatch is only reported; the choice of a curve uses the list and never the children.
  if (std::ssize(_exitCurves) == Owner()->ChildCount()) return;
  Console::Write(MessageType::Warning, "ExitCurve list count does not match amount of children.", this);
}

TeleporterJumpCurve* TeleportExitPad::GetExitCurveOrNull(float currentForwardVelocity, bool forceFirstEntry) const {
  TeleporterJumpCurve* best = forceFirstEntry && !_exitCurves.empty() ? _exitCurves.front().Get() : nullptr;
  for (const Handle<TeleporterJumpCurve>& curve : _exitCurves) {
    const float condition = curve->CharacterSpeedCondition();
    // With conditions 10, 30 and 50, a speed of 35 gives the 30 curve, and a speed of 5 gives
    // null, or the first when it is forced. A forced first is replaced only by a met condition
    // higher than its own. Of equal conditions the earlier stays.
    if (condition <= currentForwardVelocity && (!best || condition > best->CharacterSpeedCondition())) best = curve;
  }
  return best;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
