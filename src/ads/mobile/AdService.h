#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "ads/fwd.h"
#include "platform/services/IAdverts.h"
#include "platform/services/Services.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Ads {

/// The advert service as one user sees it. The service raises its events on any thread; handlers added here run on
/// the main thread, in order, and never after `StopListening` or the end of this object.
class AdService {
 public:
  AdService() = default;
  AdService(const AdService&) = delete;
  ~AdService() { StopListening(); }

  IAdverts* operator->() const { return _service.get(); }

  template <class... A, class Handler>
  void Listen(Event<A...> IAdverts::*event, Handler handler) {
    const Action<A...> relay =
        ((*_service).*event).Add([session = std::weak_ptr(_session), handler](const A&... arguments) {
          MainThread::Post([=] {
            if (!session.expired()) handler(arguments...);
          });
        });
    _removers.push_back([this, event, relay] { ((*_service).*event).Remove(relay); });
  }
  void StopListening();

  /// Asks at once and then after every interval; false when the timeout is reached, which 0 or less never is.
  Task<bool> Poll(bool (IAdverts::*isReady)() const, float interval, float timeout) const;

 private:
  const std::shared_ptr<IAdverts> _service = Services::Share<IAdverts>();
  std::shared_ptr<char> _session = std::make_shared<char>();
  std::vector<std::function<void()>> _removers;
};

}  // namespace Tevo::Components::Ads
