#pragma once

#include <vector>

#include "meta/wallet/Currency.h"
#include "platform/objects/Asset.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The tuning of a run. There is one: "@GameConfig".
class GameConfig : public Asset {
 public:
  static void Describe(TypeBuilder<GameConfig>& type);

  /// The first of that type, or null.
  CurrencyConfig* GetCurrencyConfig(CurrencyType type) const;

  /// One for each currency that the interface shows. Entries may be missing.
  std::vector<Handle<CurrencyConfig>> CurrencyConfigs;
  /// A run opens with the chaser close behind.
  bool StartStumbled = true;
  /// For so many seconds after a stumble, another one ends the run.
  float StumbleTimeout = 3;
};

}  // namespace Tevo::Vaskor
