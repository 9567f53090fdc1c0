/*
 * Connects the pickup channel to the trial run on waking, so that a raised event goes straight to
 * CollectCoin and no count is kept here.
 */
#include "run/trial/CoinCollector.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

void CoinCollector::Describe(TypeBuilder<CoinCollector>& type) {
  type.Base<Component>();
  type.Field("_run", &CoinCollector::_run);
  type.Field("_coinPickedUp", &CoinCollector::_coinPickedUp);
}

void CoinCollector::HandleWake() { _coinPickedUp->AddListener(_run, &TrialRun::CollectCoin); }

}  // namespace Tevo::Vaskor
