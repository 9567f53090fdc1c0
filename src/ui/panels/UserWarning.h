#pragma once

#include <string>

#include "core/channels/EventChannel.h"

namespace Tevo::Vaskor {

/// What a warning banner tells the player.
struct UserWarning {
  std::string Header;
  std::string Description;
};

class EventChannelUserWarning : public Common::EventChannelOf<UserWarning> {};

}  // namespace Tevo::Vaskor
