#pragma once

#include <vector>

#include "core/channels/EventChannel.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

struct EventChannelWrapper {
  static void Describe(TypeBuilder<EventChannelWrapper>& type);

  Handle<EventChannel> Channel;
  DesignerEvent<> Event;
};

/// While enabled, raises a designer event for each raise of its channel.
class EventChannelHandler : public Component {
 public:
  static void Describe(TypeBuilder<EventChannelHandler>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  Action<> Raising(EventChannelWrapper& wrapper) { return {this, &wrapper.Event, &DesignerEvent<>::Raise}; }

  std::vector<EventChannelWrapper> _events;  // Channels point into it while the handler is enabled.
};

}  // namespace Tevo::Common
