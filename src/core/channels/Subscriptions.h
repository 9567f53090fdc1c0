#pragma once

#include <utility>

#include "platform/events/Action.h"

namespace Tevo::Common {

/// Owns subscriptions, which all end with it: `event.Add(&subscriptions, this, &Hud::HandleRunStarted)`.
class Subscriptions : public Listener {
 public:
  /// Leaves out a channel that is missing.
  template <class Channel, class... L>
  void Add(const Handle<Channel>& channel, L&&... listener) {
    if (channel) channel->AddListener(this, std::forward<L>(listener)...);
  }
};

}  // namespace Tevo::Common
