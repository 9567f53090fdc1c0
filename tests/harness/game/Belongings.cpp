/*
 * Flattens a profile into named amounts and compares two such snapshots, an earlier and a later.
 * LossSince reports a negative balance or a fall in what should last; HalfDeedSince reports a
 * change with one side missing, such as a prize noted but not received, or something spent for
 * nothing. Both search with FirstRisen, turning its arguments about to find a fall, and return an
 * empty text when they find nothing.
 */
#include "harness/game/Belongings.h"

#include <algorithm>
#include <ranges>

#include "meta/GameDataManager.h"
#include "meta/data/MissionsData.h"
#include "meta/profile/ProfileState.h"
#include "platform/text/Format.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

Belongings::Belongings(const ProfileState& profile) {
  // Both wallets go into one sum, so moving coins from the run's wallet to the main one changes
  // nothing: 300 and 40 make 340 before and after.
  for (const Wallet* wallet : {&profile.Wallet, &profile.TemporaryRunWallet}) {
    for (const auto& [currency, balance] : wallet->GetAllCurrencies()) _balances[TextOf(currency)] += balance;
    for (const auto& [origin, boxes] : wallet->LootBoxQueue.UnopenedLootBoxes)
      for (const PendingLootboxItem& box : boxes) ++_items["box " + box.LootboxID];
  }

  for (const std::string& trophy : profile.AchievementInfo.TrophyCase.TrophiesEarned) ++_items[trophy];

  for (const auto& character : profile.CharacterInfo.OwnedCharacters)
    for (const std::string& outfit : character->OwnedOutfits) _owned["outfit " + character->ID + ' ' + outfit] = 1;
  // A board counts 1 and each upgrade 1 more, so with two upgrades it stands at 3, and losing one
  // shows as a fall to 2.
  for (const auto& board : profile.BoardInventoryInfo.OwnedBoards)
    _owned["board " + board->ID] = 1 + std::ssize(board->OwnedUpgrades);
  for (const auto& city : profile.CityInfo.CityStateEntries)
    if (city->IsPermanentlyOwned) _owned["city " + city->ID] = 1;
  for (const auto& [power, level] : profile.UpgradeInfo.PowerupLevels) _owned["level " + power] = level;
  _owned["double coins"] = profile.UpgradeInfo.DoubleCoinsActive;

  for (const std::string& product : profile.OwnedOnlyBuyOnceProducts) _prizeSteps["product " + product] = 1;
  for (const auto& achievement : profile.AchievementInfo.Achievements)
    _prizeSteps["achievement " + TextOf(achievement.Type)] = achievement.Tier;
  for (const auto& [box, count] : profile.LootBoxesOpened) _opened[box] = count;
  if (const auto missions = Meta::GameDataManager::Instance().Missions()) {
    // A set of the story raises the multiplier, and only some give a prize too.
    const std::int64_t set = profile.MissionInfo.CurrentMissionSet, story = std::ssize(missions->StorySets);
    // With a story of 30 sets, 10 of them prized, set 32 gives a multiplier of 30 and 10 + 2 = 12
    // prizes, because each set past the story counts as one.
    const auto prized = std::ranges::count_if(missions->StorySets | std::views::take(set),
                                              [](const auto& each) { return each.Reward.has_value(); });
    _owned["multiplier"] = std::min(set, story);
    _prizeSteps["mission prizes"] = prized + std::max<std::int64_t>(set - story, 0);
  }
  _prizeSteps["free token box"] = profile.FreeStuffInfo.FreeTokenBoxClaimed;
  _prizeSteps["links"] = std::ssize(profile.FreeStuffInfo.SocialMediaLinksClicked);
  _prizeSteps["free boards"] = std::ranges::count(profile.FTUEPopupsSeen, "hoverboards");
  _records["high score"] = profile.Highscore;
  _records["runs"] = profile.TotalRuns;

  // Unlike the prize steps, claims are not checked by LossSince, so they may fall, as a count of
  // views does on a new day.
  _claims["free box"] = profile.FreeStuffInfo.LastCollectedFreeLootboxTime.Ticks();
  const SeasonHuntState& season = profile.SeasonHuntState;
  _claims[Format("season {0} {1}", season.ThisSeasonTimeSlotId, season.ThisSeasonOccurrence)] =
      season.HighestRewardLevelsReceivedThisSeason;
  for (const auto& [offer, views] : profile.FreeStuffInfo.MiniOfferViewStates)
    _claims[Format("offer {0} {1}", offer, views.Day)] = views.Views;

  // This progress is neither goods nor a prize. A rise in it only excuses a payment in
  // HalfDeedSince.
  _passing += std::ranges::count(profile.MissionInfo.ActiveMissions, true, &MissionEntry::Completed);
  _passing += profile.CharacterHuntInfo.CurrentWordIndex + profile.CharacterHuntInfo.CurrentLetterIndex;
}

std::string Belongings::LossSince(const Belongings& before) const {
  for (const auto& [name, balance] : _balances)
    if (balance < 0) return Format("He has {0} of {1}.", balance, name);
  // The arguments are turned about, so a risen name is one that has fallen. It comes from the
  // earlier snapshot, where At must find it, while the later one may lack it and needs ValueOr.
  for (const Amounts Belongings::*lasting :
       {&Belongings::_owned, &Belongings::_records, &Belongings::_prizeSteps, &Belongings::_opened})
    if (const std::string* name = FirstRisen(this->*lasting, before.*lasting))
      return Format("Lost: {0} went from {1} to {2}.", *name, (before.*lasting).At(*name),
                    (this->*lasting).ValueOr(*name));
  return "";
}

std::string Belongings::HalfDeedSince(const Belongings& before, bool hasRun) const {
  // Any gain here excuses all that follows, whether or not it matches what was paid or claimed.
  for (const Amounts Belongings::*good : {&Belongings::_balances, &Belongings::_items, &Belongings::_owned})
    if (FirstRisen(before.*good, this->*good)) return "";
  for (const Amounts Belongings::*claim : {&Belongings::_prizeSteps, &Belongings::_claims})
    if (const std::string* name = FirstRisen(before.*claim, this->*claim))
      return Format("Noted as given, and not there: {0}, from {1} to {2}.", *name, (before.*claim).ValueOr(*name),
                    (this->*claim).At(*name));
  // A box may have been bought and opened since the last save, for less than its price.
  const bool hasPaid = FirstRisen(_balances, before._balances) != nullptr;
  if (const std::string* box = FirstRisen(before._opened, _opened); box && !hasPaid)
    return Format("Opened, and nothing came: {0}.", *box);
  // Checked before the excuses of the next line: progress or an opened box can account for a
  // payment, but not for an item that is gone.
  if (const std::string* item = FirstRisen(_items, before._items)) return Format("Gone for nothing: {0}.", *item);
  if (_passing > before._passing || FirstRisen(before._opened, _opened)) return "";
  for (const auto& [name, had] : before._balances) {
    const bool isUsedUpInRuns = name == "Hoverboards" || name == "HeadStarts" || name == "ScoreBoosters";
    if (isUsedUpInRuns || (hasRun && name == "Keys") || _balances.ValueOr(name) >= had) continue;
    return Format("Paid for nothing: {0} went from {1} to {2}.", name, had, _balances.ValueOr(name));
  }
  return "";
}

const std::string* Belongings::FirstRisen(const Amounts& before, const Amounts& now) {
  // A name missing from the later amounts is not looked at, which is why finding a fall needs the
  // arguments turned about. The pointer is to a key inside them and lasts no longer than they do.
  for (const auto& [name, amount] : now)
    if (amount > before.ValueOr(name)) return &name;
  return nullptr;
}

}  // namespace Harness
