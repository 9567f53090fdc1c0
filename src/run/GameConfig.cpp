/*
 * Registers the run's tuning fields under the names given here, and finds a currency's entry by a
 * linear search.
 */
#include "run/GameConfig.h"

#include "offers/CurrencyConfig.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void GameConfig::Describe(TypeBuilder<GameConfig>& type) {
  type.Base<Asset>();
  type.Field("CurrencyConfigs", &GameConfig::CurrencyConfigs);
  type.Field("StartStumbled", &GameConfig::StartStumbled);
  type.Field("StumbleTimeout", &GameConfig::StumbleTimeout);
}

CurrencyConfig* GameConfig::GetCurrencyConfig(CurrencyType type) const {
  // The null check has to come first, since a missing entry has no type to compare.
  for (CurrencyConfig* config : CurrencyConfigs)
    if (config && config->Type == type) return config;
  return nullptr;
}

}  // namespace Tevo::Vaskor
