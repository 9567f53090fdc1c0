/*
 * Hands out the shop's free rewards: for watched videos, for social media links and for a loot box
 * that comes back after a wait. The catalogue says what is on offer, and a state in the profile
 * remembers what was watched, clicked or collected. Each handler changes that state and saves
 * locally; those that end in SaveAndAnnounce also tell the listeners, after the save.
 */
#include "controllers/rewards/BaseFreeStuffMetaController.h"

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/dates/TimeLeft.h"
#include "meta/Lookup.h"
#include "meta/data/ShopData.h"
#include "net/Site.h"
#include "platform/console/Console.h"
#include "platform/maths/Scalar.h"
#include "platform/services/Browser.h"
#include "platform/services/Services.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

const FreeStuffData& BaseFreeStuffMetaController::Offers() const { return DataManager().Shop()->FreeStuff; }

void BaseFreeStuffMetaController::Grant(const RewardItemData& reward) {
  Manager.RewardsController().AddRewardToWallet(reward, RewardOrigin::Shop);
}

void BaseFreeStuffMetaController::SaveAndAnnounce() {
  SaveLocally();
  FreeStuffUpdated.Raise();
}

// The reward is taken by value, so clearing the pending one cannot touch it. Clearing makes the
// next request roll a new reward, and the save at the end stores both the clearing and the grant.
void BaseFreeStuffMetaController::HandleDailyVideoWatchedSuccessfully(RewardItemData reward, bool isHighValueReward) {
  const auto achievement = Manager.AchievementsController().GetAchievement(AchievementType::WatchAdForKeys);
  if (isHighValueReward && achievement) {
    ++achievement->Progress;
    Manager.AchievementsController().SaveState(false);
  }
  State().DailyVideoRewardToClaimFromLootbox.reset();
  AddRewardAndSaveProfileLocally(reward);
}

// Rolls only while nothing is pending, so asking repeatedly cannot improve the reward. The result
// stays in the profile's state, but this method does not save it.
std::optional<RewardItemData> BaseFreeStuffMetaController::GetDailyVideoRewardToClaimFromLootBox() {
  std::optional<RewardItemData>& pending = State().DailyVideoRewardToClaimFromLootbox;
  if (const auto& table = Offers().DailyVideoThirdPlusLootTable; table && !pending)
    pending = GetFreeRewardFromLootTable(*table);
  return pending;
}

std::optional<RewardItemData> BaseFreeStuffMetaController::GetFreeRewardFromLootTable(const LootTableData& lootTable) {
  return Manager.RewardsController().GetRewardItemFromLootTable(lootTable);
}

void BaseFreeStuffMetaController::AddRewardAndSaveProfileLocally(const RewardItemData& reward) {
  Grant(reward);
  SaveLocally();
}

void BaseFreeStuffMetaController::HandleMiniOfferVideoWatched(const RewardItemData& reward) {
  Grant(reward);
  State().IncrementMiniOffersWatched(reward.ID);
  SaveAndAnnounce();
}

// The catalogue's own text of the link serves as the key, while the address made from it is what
// gets checked and opened. A link is marked as clicked even if no reward is configured, and so
// pays nothing later.
void BaseFreeStuffMetaController::HandleSocialMediaLinkClicked(const std::string& url) {
  const std::string address = Site::AddressOf(url);
  if (!StartsWithIgnoringCase(address, "https://") && !StartsWithIgnoringCase(address, "http://"))
    return Console::WriteWarning("A social media link is no web address, and is not opened.");
  if (Holds(Offers().SocialMediaLinks, url) && !Holds(State().SocialMediaLinksClicked, url)) {
    State().SocialMediaLinksClicked.push_back(url);
    if (const auto& reward = Offers().SocialMediaReward) Grant(*reward);
  }
  Services::Get<IBrowser>().Open(address);
  SaveAndAnnounce();
}

bool BaseFreeStuffMetaController::IsFreeTokenBoxOnOffer() const {
  return !State().FreeTokenBoxClaimed && !Manager.CharactersController().AreAllRequiredTokensOwned();
}

// HandleCollectFreeLootBox stores local time, hence the conversion. If the clocks jump from 2:00
// to 3:00, a box collected at 1:30 is one hour old at 3:30, though the local times differ by two.
int BaseFreeStuffMetaController::GetTimeToNextFreeLootBox() const {
  // In UTC, as summer time may have begun or ended since.
  const DateTime collected = State().LastCollectedFreeLootboxTime.WithKind(DateTimeKind::Local).ToUniversalTime();
  const double elapsed = std::trunc((Clock::UtcNow() - collected).TotalSeconds());
  return TruncateToInt(TimeLeft<double>(elapsed, Offers().FreeLootBoxTime));
}

// Only the wait is saved here; the box is returned and not granted. Without a box in the catalogue
// the wait starts all the same.
std::optional<RewardItemData> BaseFreeStuffMetaController::HandleCollectFreeLootBox() {
  State().LastCollectedFreeLootboxTime = Clock::Now();
  SaveAndAnnounce();
  return Offers().FreeLootBoxReward;
}

}  // namespace Tevo::Vaskor
