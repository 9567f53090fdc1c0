#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/SocialProviderID.h"
#include "meta/owned/BoardInventoryState.h"
#include "meta/owned/CharacterRosterState.h"
#include "meta/owned/CityState.h"
#include "meta/profile/AchievementsState.h"
#include "meta/profile/FreeStuffState.h"
#include "meta/profile/HuntStates.h"
#include "meta/profile/NotificationStates.h"
#include "meta/profile/ProgressStates.h"
#include "meta/wallet/UpgradeState.h"
#include "meta/wallet/Wallet.h"

namespace Tevo::Vaskor {

/// All that the player has achieved. There is one, which every controller shares and changes in place. Its JSON text
/// is stored on the device and on the backend and is hashed there, so keys and their order are a format.
struct ProfileState {
  static constexpr int CurrentProfileVersion = 2;

  ProfileState() = default;
  ProfileState(const ProfileState&) = delete;

  bool HasMadeProgress() const { return TotalRuns > 0; }
  int GetFriendRuns(std::string_view userId) const { return FriendRuns.ValueOr(userId); }
  int GetLootBoxesOpened(std::string_view lootBoxId) const { return LootBoxesOpened.ValueOr(lootBoxId); }
  bool OwnsProduct(std::string_view productId) const;
  /// Banks what the run picked up, and starts a new run wallet, which has no listeners.
  void ProcessTemporaryWallet();

  void OnAfterDeserialize();
  static void Describe(TypeBuilder<ProfileState>& type);

  int Version = CurrentProfileVersion;
  std::optional<std::string> ProfileID;
  DateTime CreationDate = Clock::UtcNow();
  DateTime LastSaved;
  /// It was brought over from the older edition of the game.
  bool IsMigrated = false;
  std::string Device;
  Vaskor::Wallet Wallet;
  Vaskor::Wallet TemporaryRunWallet;
  Dictionary<CurrencyType, bool> CurrencyAllowedInRun;
  int TotalRuns = 0;
  std::int64_t Highscore = 0;
  std::vector<std::string> OwnedOnlyBuyOnceProducts;
  std::vector<SocialProviderID> LinkedSocialProviders;
  Vaskor::TopRunState TopRunState;
  Vaskor::SeasonHuntState SeasonHuntState;
  WordHuntState WordHuntInfo;
  CharacterHuntState CharacterHuntInfo;
  MissionState MissionInfo;
  CharacterRosterState CharacterInfo;
  BoardInventoryState BoardInventoryInfo;
  CityState CityInfo;
  FreeStuffState FreeStuffInfo;
  AchievementsState AchievementInfo;
  UpgradeState UpgradeInfo;
  BreadcrumbNotificationsState NotificationsState;
  /// By the friend's user id: how often that friend had run when the player last collected.
  Dictionary<std::string, int> FriendRuns;
  Dictionary<std::string, int> LootBoxesOpened;
  Vaskor::TutorialState TutorialState;
  Vaskor::PushNotificationsState PushNotificationsState;
  Vaskor::RateVaskorDantrelState RateVaskorDantrelState;
  std::vector<std::string> FTUEPopupsSeen;
  DateTime UpdateViewLastSeen;
  bool IsFirstWelcome = false;

  /// Made in this session and not yet given its first rewards. Not saved.
  bool IsFreshProfile = false;
  /// Purchases with real money, which spare a player the interstitials. Not saved, as the shop sells nothing for money.
  int TotalIAPs = 0;
};

}  // namespace Tevo::Vaskor
