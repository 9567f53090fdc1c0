#include "events/invokers/VisualEffectEventInvoker.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void VisualEffectEventInvoker::Describe(TypeBuilder<VisualEffectEventInvoker>& type) {
  type.Base<EventInvoker>();
  type.Field("_OnVisualEffectPlay", &VisualEffectEventInvoker::_OnVisualEffectPlay);
  type.Field("_OnVisualEffectLoop", &VisualEffectEventInvoker::_OnVisualEffectLoop);
  type.Field("_OnVisualEffectStop", &VisualEffectEventInvoker::_OnVisualEffectStop);
  type.Field("_targetSceneObject", &VisualEffectEventInvoker::_targetSceneObject);
}

void VisualEffectEventInvoker::SubclassInitialize() {
  const Handle effect =
      _targetSceneObject ? _targetSceneObject->GetComponent<IVisualEffect>() : RequireComponent<IVisualEffect>();
  if (!effect) return;
  effect->OnPlay().Add(this, [this, effect] { _OnVisualEffectPlay.Raise(effect); });
  effect->OnLoop().Add(this, [this, effect] { _OnVisualEffectLoop.Raise(effect); });
  effect->OnStop().Add(this, [this, effect] { _OnVisualEffectStop.Raise(effect); });
  if (effect->IsPlaying()) _OnVisualEffectPlay.Raise(effect);
}

}  // namespace Tevo::Components::Events
