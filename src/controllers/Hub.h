/*
 * Gives callers one-line access to the game state hub: each function fetches the instance anew and
 * forwards to one getter, storing nothing itself. Controllers come back as references to their
 * base classes, so a caller does not learn whether the live or the offline kind was built. A
 * reference cannot signal absence, so the controllers have to be built before these functions are
 * used.
 */
#pragma once

#include "controllers/GameStateManager.h"

/// Short names for what the hub owns, for every place outside the controllers. Include the controller's own header too.
namespace Tevo::Vaskor::Hub {

// Can be null, and the hub's own code tests it before asking controllers about state that lives in
// the profile.
inline std::shared_ptr<ProfileState> Profile() { return GameStateManager::Instance().Profile(); }
inline BaseProfileMetaController& ProfileController() { return GameStateManager::Instance().ProfileController(); }
inline YelkoLocalStorage& LocalStorage() { return GameStateManager::Instance().LocalStorage(); }
inline Meta::GameDataManager& Catalogue() { return GameStateManager::Instance().DataManager(); }

// Its achievement models are replaced whenever a profile or new game data loads, so fetch them
// again after AchievementsUpdated.
inline BaseAchievementsMetaController& Achievements() { return GameStateManager::Instance().AchievementsController(); }
inline BaseBoardsMetaController& Boards() { return GameStateManager::Instance().BoardsController(); }
inline BaseBreadcrumbNotificationsMetaController& Breadcrumbs() {
  return GameStateManager::Instance().BreadcrumbsController();
}
inline BaseCharactersMetaController& Characters() { return GameStateManager::Instance().CharactersController(); }
inline BaseCityMetaController& Cities() { return GameStateManager::Instance().CityController(); }
inline BaseDataProtectionMetaController& DataProtection() {
  return GameStateManager::Instance().DataProtectionController();
}
inline BaseFreeStuffMetaController& FreeStuff() { return GameStateManager::Instance().FreeStuffController(); }
// The hunt states are read from the current profile, so check Profile() before asking for them.
inline BaseHuntsMetaController& Hunts() { return GameStateManager::Instance().HuntsController(); }
inline BaseLeaderboardsMetaController& Leaderboards() { return GameStateManager::Instance().LeaderboardsController(); }
inline BaseLiveEventsMetaController& LiveEvents() { return GameStateManager::Instance().LiveEventsController(); }
inline BaseMailboxMetaController& Mailbox() { return GameStateManager::Instance().MailboxController(); }
// CurrentMissionSet and the skip price also depend on the current profile.
inline BaseMissionMetaController& Missions() { return GameStateManager::Instance().MissionController(); }
inline BasePromoCodesMetaController& PromoCodes() { return GameStateManager::Instance().PromoCodeController(); }
inline BasePushNotificationsMetaController& PushNotifications() {
  return GameStateManager::Instance().PushNotificationsController();
}
inline BaseRewardsMetaController& Rewards() { return GameStateManager::Instance().RewardsController(); }
inline BaseSchedulerMetaController& Scheduler() { return GameStateManager::Instance().SchedulerController(); }
inline BaseShopMetaController& Shop() { return GameStateManager::Instance().ShopController(); }
inline BaseTopRunMetaController& TopRun() { return GameStateManager::Instance().TopRunController(); }

}  // namespace Tevo::Vaskor::Hub
