/*
 * Turns the raising of a channel into one event that is the same for every target; without a
 * channel, nothing is subscribed.
 */
#include "audio/triggers/ChannelEventType.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void ChannelEventType::Describe(TypeBuilder<ChannelEventType>& type) {
  type.Base<EventType>();
  type.Field("_channel", &ChannelEventType::_channel);
}

void ChannelEventType::HandleLoad() {
  if (_channel) _channel->AddListener(this, [this] { _onRaised.Raise({}); });
}

}  // namespace Tevo::Components::Audio
