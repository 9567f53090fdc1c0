#include "run/trial/CoinCollector.h"

#include "assets/pooling/PoolManager.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

void CoinCollector::Describe(TypeBuilder<CoinCollector>& type) {
  type.Base<Component>();
  type.Field("_run", &CoinCollector::_run);
}

void CoinCollector::HandleTriggerEnter(Collider& other) {
  if (other.Owner()->Tag() != CoinTag) return;
  Components::Pooling::PoolManager::Despawn(other.Owner());
  _run->CollectCoin();
}

}  // namespace Tevo::Vaskor
