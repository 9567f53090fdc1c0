#pragma once

#include <string>

#include "meta/AchievementType.h"
#include "meta/wallet/Currency.h"
#include "migration/save/PelmoCloudSave.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

/// From the ids of the older edition to those of the catalogue.
struct PelmoDataMappings {
  using IdTable = Dictionary<std::string, std::string>;

  static const PelmoDataMappings& Get();

  IdTable CharacterIDMapping;
  IdTable BoardIDMapping;
  /// To the id of a board's upgrade.
  IdTable BoardThemeMapping;
  /// From a character to the tokens that buy it.
  Dictionary<std::string, CurrencyType> CharacterTokenMapping;
  Dictionary<std::string, AchievementType> AchievementIdMapping;
  /// The statistic in which an award counted.
  Dictionary<AchievementType, std::string> StatNameMapping;
  IdTable TrophyMapping;
  Dictionary<MysteryBoxType, std::string> MysteryBoxMapping;
  IdTable PowerupMapping;
};

}  // namespace Tevo::Vaskor
