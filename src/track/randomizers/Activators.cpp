/*
 * Starts motion in scenery, either by firing an animator's trigger or by showing children in turn.
 * Both ways listen to an optional character trigger from HandleWake on. A sequence without one
 * runs as soon as it is enabled; otherwise HandleCharacterEnter sets it running, and HandleFrame
 * does the switching.
 */
#include "track/randomizers/Activators.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "runner/triggers/CharacterTrigger.h"
#include "track/randomizers/ChunkRandomizer.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void AnimationActivator::Describe(TypeBuilder<AnimationActivator>& type) {
  type.Base<Component>();
  type.Field("_triggerOrNull", &AnimationActivator::_triggerOrNull);
  type.Field("_animator", &AnimationActivator::_animator);
  type.Field("_triggerName", &AnimationActivator::_triggerName);
}

void AnimationActivator::HandleWake() {
  if (_triggerOrNull) _triggerOrNull->OnCharacterEnter.Add(this, &AnimationActivator::HandleCharacterEnter);
}

void AnimationActivator::HandleEnable() {
  if (Owner()->ChildCount() == 0) SetEnabled(false);
}

void AnimationActivator::HandleCharacterEnter() { _animator->SetTrigger(_triggerName); }

void SequenceActivator::Describe(TypeBuilder<SequenceActivator>& type) {
  type.Base<Component>();
  type.Field("_triggerOrNull", &SequenceActivator::_triggerOrNull);
  type.Field("_interval", &SequenceActivator::_interval);
  type.Field("_hideAllByDefault", &SequenceActivator::_hideAllByDefault);
}

void SequenceActivator::HandleWake() {
  if (_triggerOrNull) _triggerOrNull->OnCharacterEnter.Add(this, &SequenceActivator::HandleCharacterEnter);
}

void SequenceActivator::HandleEnable() {
  _timer = 0;
  _running = !_triggerOrNull;
  // NoChild differs from every index, so the first running frame switches a child on.
  _activeIndex = NoChild;
  if (Owner()->ChildCount() == 0) SetEnabled(false);
  if (_hideAllByDefault) ShowOnlyChild(*Owner(), NoChild);
}

void SequenceActivator::HandleFrame() {
  // The count is tested at each frame because the modulo below must not divide by zero.
  if (!_running || Owner()->ChildCount() == 0) return;
  // Counts children, not seconds: with an interval of 0.5 and three children, 1.75 seconds give
  // 3.5, and 3 % 3 is child 0 again.
  _timer += Time::DeltaTime() / _interval;
  const int index = FloorToInt(_timer) % Owner()->ChildCount();
  if (std::exchange(_activeIndex, index) != index) ShowOnlyChild(*Owner(), index);
}

void SequenceActivator::HandleCharacterEnter() {
  _timer = 0;
  _running = true;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
