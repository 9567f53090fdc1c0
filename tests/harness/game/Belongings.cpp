#include "harness/game/Belongings.h"

#include <algorithm>

#include "meta/profile/ProfileState.h"
#include "platform/text/Format.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

Belongings::Belongings(const ProfileState& profile) {
  for (const auto& [currency, balance] : profile.Wallet.GetAllCurrencies()) _currencies[TextOf(currency)] = balance;

  for (const auto& character : profile.CharacterInfo.OwnedCharacters)
    for (const std::string& outfit : character->OwnedOutfits) _lasting["outfit " + character->ID + ' ' + outfit] = 1;
  for (const auto& board : profile.BoardInventoryInfo.OwnedBoards)
    _lasting["board " + board->ID] = 1 + std::ssize(board->OwnedUpgrades);
  for (const auto& city : profile.CityInfo.CityStateEntries)
    if (city->IsPermanentlyOwned) _lasting["city " + city->ID] = 1;
  for (const auto& [power, level] : profile.UpgradeInfo.PowerupLevels) _lasting["level " + power] = level;
  for (const std::string& product : profile.OwnedOnlyBuyOnceProducts) _lasting["product " + product] = 1;
  for (const auto& achievement : profile.AchievementInfo.Achievements)
    _lasting["achievement " + TextOf(achievement.Type)] = achievement.Tier;
  for (const auto& [box, count] : profile.LootBoxesOpened) _lasting["opened " + box] = count;
  _lasting["mission set"] = profile.MissionInfo.CurrentMissionSet;
  _lasting["high score"] = profile.Highscore;
  _lasting["runs"] = profile.TotalRuns;

  for (const auto& [origin, boxes] : profile.Wallet.LootBoxQueue.UnopenedLootBoxes) _passing += std::ssize(boxes);
  _passing += std::ranges::count(profile.MissionInfo.ActiveMissions, true, &MissionEntry::Completed);
  _passing += profile.CharacterHuntInfo.CurrentWordIndex + profile.CharacterHuntInfo.CurrentLetterIndex;
}

std::string Belongings::LossSince(const Belongings& before) const {
  for (const auto& [name, balance] : _currencies)
    if (balance < 0) return Format("He has {0} of {1}.", balance, name);
  for (const auto& [name, amount] : before._lasting)
    if (_lasting.ValueOr(name) < amount)
      return Format("Lost: {0} went from {1} to {2}.", name, amount, _lasting.ValueOr(name));
  return "";
}

std::string Belongings::PaidForNothingSince(const Belongings& before) const {
  bool hasGained = _passing > before._passing;
  for (const auto& [name, amount] : _lasting) hasGained |= amount > before._lasting.ValueOr(name);
  for (const auto& [name, balance] : _currencies) hasGained |= balance > before._currencies.ValueOr(name);
  for (const char* name : {"Coins", "Keys"}) {
    const std::int64_t had = before._currencies.ValueOr(name), has = _currencies.ValueOr(name);
    if (has < had && !hasGained) return Format("Paid for nothing: {0} went from {1} to {2}.", name, had, has);
  }
  return "";
}

}  // namespace Harness
