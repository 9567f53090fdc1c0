#pragma once

#include "events/invokers/EventInvoker.h"
#include "events/invokers/IVisualEffect.h"

namespace Tevo::Components::Events {

/// Passes on the events of an effect, with the effect. One that plays already counts as starting now.
class VisualEffectEventInvoker : public EventInvoker {
 public:
  static void Describe(TypeBuilder<VisualEffectEventInvoker>& type);

  BaseInvokerEvent _OnVisualEffectPlay, _OnVisualEffectLoop, _OnVisualEffectStop;

 protected:
  void SubclassInitialize() override;

 private:
  /// The invoker's own object when unset.
  Handle<SceneObject> _targetSceneObject;
};

}  // namespace Tevo::Components::Events
