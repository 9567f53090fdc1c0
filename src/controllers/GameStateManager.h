#pragma once

#include <memory>
#include <vector>

#include "controllers/fwd.h"
#include "meta/IGameState.h"
#include "platform/events/Event.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

class ICharacterSelectionRecorder;

/// The hub of the game around the run: it owns one controller for each feature, and the local save. Main thread only.
/// Include the header of each controller that you use; their accessors throw InvalidOperationError before Initialize.
class GameStateManager final : public IGameState, public std::enable_shared_from_this<GameStateManager> {
 public:
  static GameStateManager& Instance();
  /// The next Instance is a new hub, not yet initialised.
  static void Free();
  ~GameStateManager() override;

  /// Reads the local save and builds the controllers: those that talk to the backend, or their offline twins.
  /// A second call changes nothing.
  void Initialize(Meta::GameDataManager& dataManager, bool useDummyLayer);
  bool IsInitialized() const { return _isInitialized; }

  // Each of these three calls back exactly once, also when a step has failed.
  /// Ends when the profile is loaded or made. Friends and the tournament are fetched after that, before the callback.
  Task<> DoProfileInitialization(Action<> onInitialized, bool notify);
  void LinkToSocialProvider(std::shared_ptr<SocialProvider> socialProvider, Action<> onDone);
  void UnlinkFromSocialProvider(std::shared_ptr<SocialProvider> socialProvider, Action<> onDone);
  /// The player was registered anew, so none of his social services is linked any more. His progress stays.
  void HandleNewAccount();

  /// Deletes the files. What is in memory stays.
  void ClearLocalSave();

  BaseProfileMetaController& ProfileController() const { return Built(_profile); }
  BaseCharactersMetaController& CharactersController() const { return Built(_characters); }
  BaseBoardsMetaController& BoardsController() const { return Built(_boards); }
  BaseTopRunMetaController& TopRunController() const { return Built(_topRun); }
  BaseLeaderboardsMetaController& LeaderboardsController() const { return Built(_leaderboards); }
  BaseHuntsMetaController& HuntsController() const { return Built(_hunts); }
  BaseMissionMetaController& MissionController() const { return Built(_missions); }
  BaseRewardsMetaController& RewardsController() const { return Built(_rewards); }
  BaseCityMetaController& CityController() const { return Built(_cities); }
  BaseFreeStuffMetaController& FreeStuffController() const { return Built(_freeStuff); }
  BaseAchievementsMetaController& AchievementsController() const { return Built(_achievements); }
  BaseShopMetaController& ShopController() const { return Built(_shop); }
  BaseLiveEventsMetaController& LiveEventsController() const { return Built(_liveEvents); }
  BaseBreadcrumbNotificationsMetaController& BreadcrumbsController() const { return Built(_breadcrumbs); }
  BaseSchedulerMetaController& SchedulerController() const { return Built(_scheduler); }
  BasePushNotificationsMetaController& PushNotificationsController() const { return Built(_pushNotifications); }
  BaseDataProtectionMetaController& DataProtectionController() const { return Built(_dataProtection); }
  BaseMailboxMetaController& MailboxController() const { return Built(_mailbox); }
  BasePromoCodesMetaController& PromoCodeController() const { return Built(_promoCodes); }
  YelkoLocalStorage& LocalStorage() const { return Built(_localStorage.get()); }
  Meta::GameDataManager& DataManager() const { return Built(_dataManager); }

  /// Null until one is loaded.
  std::shared_ptr<ProfileState> Profile() const override;
  void SaveProfileLocally(bool updateHash) override;
  void NotifiyUpgradesChanged() override { OnUpgradesChanged.Raise(); }
  void RecordWordStreak(int streak) override;
  bool AreSocialProvidersAllowed() const override;
  bool DebugCharacterNoCollision() const override;
  bool DebugCharacterNoAcceleration() const override;

  /// A profile was loaded, made or replaced: whatever was held of the last one is stale.
  Event<> OnProfileLoaded;
  Event<> OnUpgradesChanged;

 private:
  GameStateManager();

  template <class Part>
  static Part& Built(Part* part) {
    if (!part) ThrowNotInitialized();
    return *part;
  }
  [[noreturn]] static void ThrowNotInitialized();

  template <class Live, class Offline, class Base, class... More>
  void Build(Base*& controller, bool useDummyLayer, More&... more);
  void BuildControllers(bool useDummyLayer);
  void ConnectLowerFolders();

  /// Keeps the hub alive through the steps, and logs their error.
  static Task<> RunAndReport(std::shared_ptr<GameStateManager> hub, Task<> steps, Action<> onDone);
  Task<> RefreshFriendsAndTournament(bool befriend);
  Task<> Link(std::shared_ptr<SocialProvider> socialProvider);
  Task<> Unlink(std::shared_ptr<SocialProvider> socialProvider);

  bool _isInitialized = false;
  Meta::GameDataManager* _dataManager = nullptr;
  std::unique_ptr<YelkoLocalStorage> _localStorage;
  /// In the order of their making, in which they hear of a new profile or new game data.
  std::vector<std::unique_ptr<BaseMetaController>> _controllers;

  BaseFriendsMetaController* _friends = nullptr;
  BaseProfileMetaController* _profile = nullptr;
  BaseDataProtectionMetaController* _dataProtection = nullptr;
  BaseAchievementsMetaController* _achievements = nullptr;
  BaseTopRunMetaController* _topRun = nullptr;
  BaseLeaderboardsMetaController* _leaderboards = nullptr;
  BaseCharactersMetaController* _characters = nullptr;
  BaseBoardsMetaController* _boards = nullptr;
  BaseHuntsMetaController* _hunts = nullptr;
  BaseMissionMetaController* _missions = nullptr;
  BaseRewardsMetaController* _rewards = nullptr;
  BaseCityMetaController* _cities = nullptr;
  BaseFreeStuffMetaController* _freeStuff = nullptr;
  BaseMailboxMetaController* _mailbox = nullptr;
  BasePromoCodesMetaController* _promoCodes = nullptr;
  BaseSchedulerMetaController* _scheduler = nullptr;
  BaseShopMetaController* _shop = nullptr;
  BaseBreadcrumbNotificationsMetaController* _breadcrumbs = nullptr;
  BasePushNotificationsMetaController* _pushNotifications = nullptr;
  BaseLiveEventsMetaController* _liveEvents = nullptr;
  std::shared_ptr<ICharacterSelectionRecorder> _selectionRecorder;
};

}  // namespace Tevo::Vaskor
