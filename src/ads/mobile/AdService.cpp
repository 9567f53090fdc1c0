/*
 * Ends a user's subscriptions to the advert service and polls it until an advert is ready.
 */
#include "ads/mobile/AdService.h"

namespace Tevo::Components::Ads {

void AdService::StopListening() {
  for (const auto& remove : std::exchange(_removers, {})) remove();
  // Queued handlers hold the old session weakly, so replacing it silences them, while later
  // `Listen` calls use the new one.
  _session = std::make_shared<char>();
}

Task<bool> AdService::Poll(bool (IAdverts::*isReady)() const, float interval, float timeout) const {
  for (float elapsed = 0; !((*_service).*isReady)();) {
    co_await Seconds(interval);
    elapsed += interval;
    // With an interval of 1 and a timeout of 2.5 it asks at 0, 1 and 2, then gives up at 3 without
    // asking again.
    if (timeout > 0 && elapsed >= timeout) co_return false;
  }
  co_return true;
}

}  // namespace Tevo::Components::Ads
