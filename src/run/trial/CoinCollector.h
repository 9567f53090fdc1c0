#pragma once

#include "platform/objects/Component.h"
#include "platform/physics/Listeners.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Sits on the runner and takes the coins that he touches.
class CoinCollector : public Component, public ITriggerListener {
 public:
  static constexpr std::string_view CoinTag = "Coin";

  static void Describe(TypeBuilder<CoinCollector>& type);

  void HandleTriggerEnter(Collider& other) override;

 private:
  Handle<TrialRun> _run;
};

}  // namespace Tevo::Vaskor
