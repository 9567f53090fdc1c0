/*
 * Gives the channel that carries a social provider's id its own type.
 */
#pragma once

#include "core/channels/EventChannel.h"
#include "meta/SocialProviderID.h"

namespace Tevo::Vaskor {

class EventChannelSocialProvider : public Common::EventChannelOf<SocialProviderID> {};

}  // namespace Tevo::Vaskor
