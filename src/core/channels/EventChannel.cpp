/*
 * Implements the channel without payload, the log switch shared by all channels, and the reference
 * that can raise an event of its own as well as a channel.
 */
#include "core/channels/EventChannel.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void EventChannelBase::Describe(TypeBuilder<EventChannelBase>& type) {
  type.Base<Asset>();
  type.Field("_outputEventRaised", &EventChannelBase::_outputEventRaised);
}

void EventChannelBase::OutputEventRaised() const {
  if (_outputEventRaised) Console::WriteInfo("Event raised: {0}", Name());
}

void EventChannel::Describe(TypeBuilder<EventChannel>& type) {
  type.Base<EventChannelBase>();
  type.Field("_onTriggered", &EventChannel::_onTriggered);
  type.Operation("Raise", &EventChannel::Raise);
}

void EventChannel::Raise() {
  // Logged ahead of the listeners, so when a listener raises another channel, the log shows the
  // outer one first. EventChannelOf logs after its listeners.
  OutputEventRaised();
  _onTriggered.Raise();
}

void EventChannelReference::Describe(TypeBuilder<EventChannelReference>& type) {
  type.Field("_constant", &EventChannelReference::_constant);
  type.Field("_channel", &EventChannelReference::_channel);
}

void EventChannelReference::Raise() {
  _constant.Raise();
  // Nothing is raised twice, because AddListener puts a listener on the channel or on _constant,
  // not on both.
  if (_channel) _channel->Raise();
}

}  // namespace Tevo::Common
