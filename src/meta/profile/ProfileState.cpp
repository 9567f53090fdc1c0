/*
 * Ties the parts of a player's profile together for saving and loading. Describe lists the fields
 * that go into the stored text, and the parts describe themselves in the same way.
 * OnAfterDeserialize tidies the lists after a load, before others read them, and
 * ProcessTemporaryWallet moves the gains of a run into the lasting wallet.
 */
#include "meta/profile/ProfileState.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor {

bool ProfileState::OwnsProduct(std::string_view productId) const { return Holds(OwnedOnlyBuyOnceProducts, productId); }

// The exchange hands over the old run wallet and leaves a default one in its place. With 50 coins
// in it, the run wallet is already empty when the transfer begins, and a second call straight
// after finds nothing to move.
void ProfileState::ProcessTemporaryWallet() {
  // Emptied first: a listener that saves must not store the same coins in both wallets.
  Wallet.TransferFrom(std::exchange(TemporaryRunWallet, {}));
}

// A save can hold nulls in these lists. Their readers expect none.
void ProfileState::OnAfterDeserialize() {
  // These four lists hold pointers, and the entries that remain keep their order. A list of plain
  // values, such as the active missions, cannot hold a null. A new list of pointers in the profile
  // needs its own line here.
  std::erase(CharacterInfo.OwnedCharacters, nullptr);
  std::erase(BoardInventoryInfo.OwnedBoards, nullptr);
  std::erase(CityInfo.CityStateEntries, nullptr);
  std::erase(NotificationsState.CurrentNotifications, nullptr);
}

// A key is independent of the member's name, as "wordHuntState" for WordHuntInfo shows, so
// renaming a member leaves the stored text alone, while changing a key or moving a line does not.
// IsFreshProfile and TotalIAPs are absent on purpose.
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

}  // namespace Tevo::Vaskor
