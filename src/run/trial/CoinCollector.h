#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Counts the coins that the runner takes.
class CoinCollector : public Component {
 public:
  static constexpr std::string_view CoinTag = "Coin";

  static void Describe(TypeBuilder<CoinCollector>& type);

 private:
  void HandleWake() override;

  Handle<Common::EventChannel> _coinPickedUp;
  Handle<TrialRun> _run;
};

}  // namespace Tevo::Vaskor
