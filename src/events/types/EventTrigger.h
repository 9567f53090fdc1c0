#pragma once

#include "events/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Events {

/// Raises its callback whenever its event type happens on its target, from its first enable until it is destroyed.
class EventTrigger : public Component {
 public:
  static void Describe(TypeBuilder<EventTrigger>& type);

  void Initialize();
  /// Initializes it when that is still to do.
  bool CheckIsInitialized();
  void Execute() { _onCallback.Raise(); }
  void OnEventTypeCallback(const Argument&) { Execute(); }

 protected:
  void HandleEnable() override;

 private:
  /// Its own object when unset.
  Handle<SceneObject> _target;
  Handle<EventType> _eventType;
  DesignerEvent<> _onCallback;
  bool _isInitialized = false;
};

}  // namespace Tevo::Components::Events
