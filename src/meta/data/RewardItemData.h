#pragma once

#include <string>
#include <vector>

#include "meta/CompoundIds.h"
#include "meta/wallet/Currency.h"

namespace Tevo::Vaskor::Meta::Data {

enum class RewardType { Default, LootBox, Currency, Character, Trophy, Hoverboard, City };

/// Where a granted reward came from.
enum class RewardOrigin {
  Default,
  Pickup,
  SeasonHunt,
  WordHunt,
  Mission,
  CharacterEventHunt,
  Shop,
  Mailbox,
  Promocodes,
  FacebookConnect
};

struct RewardItemData {
  /// None for a reward that is no currency. Throws ArgumentError when the id names no currency.
  CurrencyType GetCurrencyType() const;
  CharacterOutfitIdentifier GetCharacterOutfitId() const { return CharacterOutfitIdentifier::FromID(ID); }
  BoardUpgradeIdentifier GetBoardUpgradeId() const { return BoardUpgradeIdentifier::FromID(ID); }
  bool operator==(const RewardItemData&) const = default;
  static void Describe(TypeBuilder<RewardItemData>& type);

  RewardType Type = RewardType::Default;
  /// A currency's name, the key of a loot box or city, a trophy, "character[.outfit]" or "board[.upgrade]".
  std::string ID;
  int Value = 0;
  /// What an advert would multiply it by. Not stored.
  int Multiplier = 0;
};

struct GeneralData {
  static void Describe(TypeBuilder<GeneralData>& type);

  std::vector<RewardItemData> NewProfileRewards;
};

}  // namespace Tevo::Vaskor::Meta::Data
