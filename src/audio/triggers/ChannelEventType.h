#pragma once

#include "audio/fwd.h"
#include "events/types/EventType.h"

namespace Tevo::Components::Audio {

/// Lets a rule act when a channel is raised, whatever its target is.
class ChannelEventType : public Events::EventType {
 public:
  static void Describe(TypeBuilder<ChannelEventType>& type);

 private:
  void HandleLoad() override;
  Events::BaseInvokerEvent* EventOn(SceneObject*) const override { return &_onRaised; }

  Handle<Common::EventChannel> _channel;
  mutable Events::BaseInvokerEvent _onRaised;
};

}  // namespace Tevo::Components::Audio
