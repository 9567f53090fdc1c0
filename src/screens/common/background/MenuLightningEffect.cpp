/*
 * Counts down a random delay frame by frame, switches the children on when it has run out, and
 * leaves a task to switch them off after the flash. The children are listed once at waking, so
 * later ones do not flash.
 */
#include "screens/common/background/MenuLightningEffect.h"

#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MenuLightningEffect::Describe(TypeBuilder<MenuLightningEffect>& type) {
  type.Base<Component>();
  type.Field("_duration", &MenuLightningEffect::_duration);
  type.Field("_minDelay", &MenuLightningEffect::_minDelay);
  type.Field("_maxDelay", &MenuLightningEffect::_maxDelay);
}

void MenuLightningEffect::HandleWake() {
  _children = Owner()->ChildHandles();
  SetChildrenActive(false);
}

void MenuLightningEffect::HandleFrame() {
  // Nothing is left of the delay, so a new one is drawn, and its countdown starts in the next
  // frame. With both bounds at 0 it never flashes.
  if (_currentDelay <= 0) {
    _currentDelay = Random::Range(_minDelay, _maxDelay);
    return;
  }
  _currentDelay -= Time::DeltaTime();
  if (_currentDelay > 0) return;
  SetChildrenActive(true);
  Start(this, DelayedDisable());
}

Task<> MenuLightningEffect::DelayedDisable() {
  co_await Seconds(_duration);
  SetChildrenActive(false);
}

void MenuLightningEffect::SetChildrenActive(bool isActive) const {
  for (const Handle<SceneObject>& child : _children)
    if (child) child->SetActive(isActive);
}

}  // namespace Tevo::Vaskor
