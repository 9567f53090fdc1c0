/*
 * Connects each channel in the authored list to the designer event beside it when the component is
 * enabled, and disconnects it again when disabled.
 */
#include "core/channels/EventChannelHandler.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void EventChannelWrapper::Describe(TypeBuilder<EventChannelWrapper>& type) {
  type.Field("Channel", &EventChannelWrapper::Channel);
  type.Field("Event", &EventChannelWrapper::Event);
}

void EventChannelHandler::Describe(TypeBuilder<EventChannelHandler>& type) {
  type.Base<Component>();
  type.Field("_events", &EventChannelHandler::_events);
}

void EventChannelHandler::HandleEnable() {
  for (EventChannelWrapper& wrapper : _events)
    if (wrapper.Channel) wrapper.Channel->AddListener(Raising(wrapper));
}

void EventChannelHandler::HandleDisable() {
  // Raising builds the same action anew from this handler and the address of the entry's Event,
  // and that is how the listener is found. The entries must therefore stay at their addresses
  // between enabling and disabling.
  for (EventChannelWrapper& wrapper : _events)
    if (wrapper.Channel) wrapper.Channel->RemoveListener(Raising(wrapper));
}

}  // namespace Tevo::Common
