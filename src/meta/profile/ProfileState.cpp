#include "meta/profile/ProfileState.h"

#include "meta/Describing.h"
#include "meta/IGameState.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor {

bool ProfileState::OwnsProduct(std::string_view productId) const { return Holds(OwnedOnlyBuyOnceProducts, productId); }

void ProfileState::ProcessTemporaryWallet() {
  // Emptied first: a listener that saves must not store the same coins in both wallets.
  Wallet.TransferFrom(std::exchange(TemporaryRunWallet, {}));
}

// A null in a stored list says nothing, and nobody who walks these lists expects one.
void ProfileState::OnAfterDeserialize() {
  std::erase(CharacterInfo.OwnedCharacters, nullptr);
  std::erase(BoardInventoryInfo.OwnedBoards, nullptr);
  std::erase(CityInfo.CityStateEntries, nullptr);
  std::erase(NotificationsState.CurrentNotifications, nullptr);
}

void ProfileState::Describe(TypeBuilder<ProfileState>& type) {
  type.Field("version", &ProfileState::Version, MinimumValue{0});
  type.Field("profileID", &ProfileState::ProfileID);
  type.Field("creationDate", &ProfileState::CreationDate);
  type.Field("lastSaved", &ProfileState::LastSaved);
  type.Field("isMigrated", &ProfileState::IsMigrated);
  type.Field("device", &ProfileState::Device);
  type.Field("wallet", &ProfileState::Wallet);
  type.Field("temporaryRunWallet", &ProfileState::TemporaryRunWallet);
  type.Field("currencyAllowedInRun", &ProfileState::CurrencyAllowedInRun);
  type.Field("totalRuns", &ProfileState::TotalRuns, MinimumValue{0});
  type.Field("highscore", &ProfileState::Highscore, MinimumValue{0});
  type.Field("ownedOnlyBuyOnceProducts", &ProfileState::OwnedOnlyBuyOnceProducts);
  type.Field("linkedSocialProviders", &ProfileState::LinkedSocialProviders);
  type.Field("topRunState", &ProfileState::TopRunState);
  type.Field("seasonHuntState", &ProfileState::SeasonHuntState);
  type.Field("wordHuntState", &ProfileState::WordHuntInfo);
  type.Field("characterHuntState", &ProfileState::CharacterHuntInfo);
  type.Field("missionState", &ProfileState::MissionInfo);
  type.Field("characterState", &ProfileState::CharacterInfo);
  type.Field("boardState", &ProfileState::BoardInventoryInfo);
  type.Field("cityState", &ProfileState::CityInfo);
  type.Field("freeStuff", &ProfileState::FreeStuffInfo);
  type.Field("achievementsState", &ProfileState::AchievementInfo);
  type.Field("upgradeState", &ProfileState::UpgradeInfo);
  type.Field("notificationsState", &ProfileState::NotificationsState);
  type.Field("friendRuns", &ProfileState::FriendRuns, MinimumValue{0});
  type.Field("lootBoxesOpened", &ProfileState::LootBoxesOpened, MinimumValue{0});
  type.Field("tutorialState", &ProfileState::TutorialState);
  type.Field("pushNotificationState", &ProfileState::PushNotificationsState);
  type.Field("rateVaskorDantrelState", &ProfileState::RateVaskorDantrelState);
  type.Field("ftuePopupsSeen", &ProfileState::FTUEPopupsSeen);
  type.Field("updateViewLastSeen", &ProfileState::UpdateViewLastSeen);
  type.Field("IsFirstWelcome", &ProfileState::IsFirstWelcome);
}

void TopRunState::Describe(TypeBuilder<TopRunState>& type) {
  type.Field("hasUnclaimedTopRunReward", &TopRunState::HasUnclaimedTopRunReward);
  type.Field("currentCountry", &TopRunState::CurrentCountry);
  type.Field("nextCountry", &TopRunState::NextCountry);
  type.Field("currentScore", &TopRunState::CurrentScore);
  type.Field("currentWeek", &TopRunState::CurrentWeek);
}

void MissionEntry::Describe(TypeBuilder<MissionEntry>& type) {
  type.Field("missionGoal", &MissionEntry::Goal, MinimumValue{1});
  type.Field("missionProgress", &MissionEntry::Progress, MinimumValue{0});
  type.Field("missionCompleted", &MissionEntry::Completed);
}

void MissionState::Describe(TypeBuilder<MissionState>& type) {
  type.Field("currentMissionSet", &MissionState::CurrentMissionSet, MinimumValue{0});
  type.Field("activeMissions", &MissionState::ActiveMissions);
  type.Field("isCurrentSetCompletedOnceWithAds", &MissionState::IsCurrentSetCompletedOnceWithAds);
  type.Field("currentCompleteWithAdsMissionSetAt", &MissionState::CurrentCompleteWithAdsMissionSetAt);
}

void TutorialState::Describe(TypeBuilder<TutorialState>& type) {
  type.Field("runTutorialCompleted", &TutorialState::RunTutorialCompleted);
  type.Field("tutorialCompletionTime", &TutorialState::TutorialCompletionTime);
  type.Field("hoverboardAllowed", &TutorialState::HoverboardAllowed);
  type.Field("finalHoverboardNudgeShown", &TutorialState::FinalHoverboardNudgeShown);
}

bool RateVaskorDantrelState::ShouldAskForRating() const {
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  return profile && profile->TotalRuns >= AskAfterRunNumber && !HasRated && !NeverAskForRating;
}

void RateVaskorDantrelState::Describe(TypeBuilder<RateVaskorDantrelState>& type) {
  type.Field("askAfterRunNumber", &RateVaskorDantrelState::AskAfterRunNumber, MinimumValue{0});
  type.Field("hasRated", &RateVaskorDantrelState::HasRated);
  type.Field("neverAskForRating", &RateVaskorDantrelState::NeverAskForRating);
}

}  // namespace Tevo::Vaskor
