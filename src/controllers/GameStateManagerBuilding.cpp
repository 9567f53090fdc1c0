// Which controllers the hub has, and what the folders below learn from them.
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/GameStateManager.h"
#include "controllers/goals/HuntsMetaController.h"
#include "controllers/goals/MissionMetaController.h"
#include "controllers/offline/DummyTopRunMetaController.h"
#include "controllers/offline/OfflineAccountControllers.h"
#include "controllers/offline/OfflineGameControllers.h"
#include "controllers/online/DataProtectionMetaController.h"
#include "controllers/online/FriendsMetaController.h"
#include "controllers/online/LeaderboardsMetaController.h"
#include "controllers/online/MailboxMetaController.h"
#include "controllers/online/ProfileMetaController.h"
#include "controllers/online/PromoCodesMetaController.h"
#include "controllers/online/TopRunMetaController.h"
#include "controllers/owned/BoardsMetaController.h"
#include "controllers/owned/CharactersMetaController.h"
#include "controllers/owned/CityMetaController.h"
#include "controllers/rewards/RewardsMetaController.h"
#include "controllers/shop/ShopMetaController.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {

namespace {

// Carries a character choice made behind the recorder interface to the hub's characters
// controller, so code that knows just the interface can still change the selection.
class SelectionRecorder final : public ICharacterSelectionRecorder {
 public:
  explicit SelectionRecorder(GameStateManager& hub) : _hub(hub) {}

  void SelectCharacter(const std::string& characterId, const std::string& outfitId) override {
    // Without a profile the choice is dropped silently, and the characters controller is not
    // reached.
    if (_hub.Profile()) _hub.CharactersController().SelectCharacter(characterId, outfitId);
  }

 private:
  // A plain reference that keeps nothing alive, so the recorder must not be used after the hub is
  // gone.
  GameStateManager& _hub;
};

/// The function looks the hub up with each call, because it may outlive this one.
std::function<bool()> AskHunts(bool (*question)(const BaseHuntsMetaController& hunts)) {
  // Captures just a plain function pointer, so there is nothing here that can dangle. The profile
  // is tested first and a missing one answers false, which lets the questions below read hunt
  // states that live in the profile.
  return [question] {
    const GameStateManager& hub = GameStateManager::Instance();
    return hub.Profile() && question(hub.HuntsController());
  };
}

}  // namespace

// Live and Offline are named by the caller, while Base is deduced from the member that receives
// the result. Whatever follows the flag is handed to the constructor as extra arguments.
template <class Live, class Offline, class Base, class... More>
void GameStateManager::Build(Base*& controller, bool useDummyLayer, More&... more) {
  // A constructor runs before its own member is assigned, so through the hub it can reach only
  // controllers that were built earlier.
  if (useDummyLayer)
    controller = new Offline(*this, *_localStorage, more...);
  else
    controller = new Live(*this, *_localStorage, more...);
  // The same object is now known twice: by its typed member and in the common list, which
  // therefore keeps the order of construction.
  _controllers.emplace_back(controller);
}

// The order matters: achievements exist before the boards count for them, missions before the last run's coins are
// banked, and live events come on top of everything else.
void GameStateManager::BuildControllers(bool useDummyLayer) {
  Build<FriendsMetaController, DummyFriendsMetaController>(_friends, useDummyLayer);
  Build<ProfileMetaController, DummyProfileMetaController>(_profile, useDummyLayer);
  Build<DataProtectionMetaController, DummyDataProtectionMetaController>(_dataProtection, useDummyLayer);
  Build<AchievementsMetaController, DummyAchievementsMetaController>(_achievements, useDummyLayer);
  Build<TopRunMetaController, DummyTopRunMetaController>(_topRun, useDummyLayer);
  // The friends controller is dereferenced here and passed to the constructor, so it has to be
  // built before this line.
  Build<LeaderboardsMetaController, DummyLeaderboardsMetaController>(_leaderboards, useDummyLayer, *_friends);
  Build<CharactersMetaController, DummyCharactersMetaController>(_characters, useDummyLayer);
  Build<BoardsMetaController, DummyBoardsMetaController>(_boards, useDummyLayer);
  Build<HuntsMetaController, DummyHuntsMetaController>(_hunts, useDummyLayer);
  Build<MissionMetaController, DummyMissionMetaController>(_missions, useDummyLayer);
  Build<RewardsMetaController, DummyRewardsMetaController>(_rewards, useDummyLayer);
  Build<CityMetaController, DummyCityMetaController>(_cities, useDummyLayer);
  Build<FreeStuffMetaController, DummyFreeStuffMetaController>(_freeStuff, useDummyLayer);
  Build<MailboxMetaController, DummyMailboxMetaController>(_mailbox, useDummyLayer);
  Build<PromoCodesMetaController, DummyPromoCodesMetaController>(_promoCodes, useDummyLayer);
  Build<SchedulerMetaController, DummySchedulerMetaController>(_scheduler, useDummyLayer);
  Build<ShopMetaController, DummyShopMetaController>(_shop, useDummyLayer);
  Build<BreadcrumbNotificationsMetaController, DummyBreadcrumbNotificationsMetaController>(_breadcrumbs, useDummyLayer);
  Build<PushNotificationsMetaController, DummyPushNotificationsMetaController>(_pushNotifications, useDummyLayer);
  Build<LiveEventsMetaController, DummyLiveEventsMetaController>(_liveEvents, useDummyLayer);
}

// Call it after BuildControllers, because the live events controller is dereferenced at the end.
void GameStateManager::ConnectLowerFolders() {
  // shared_from_this needs a shared_ptr that already owns the hub. Called from the constructor, it
  // would throw std::bad_weak_ptr.
  IGameState::Install(shared_from_this());

  _selectionRecorder = std::make_shared<SelectionRecorder>(*this);
  ICharacterSelectionRecorder::Install(_selectionRecorder);

  SpawnConditions& spawns = SpawnConditions::Current();
  // The season is tested first, so the pool is counted only while a season is active.
  spawns.HasSeasonTokensToFind = AskHunts(
      [](const BaseHuntsMetaController& hunts) { return hunts.ActiveSeasonHunt() && hunts.HasTokensLeftInPool(); });
  spawns.HasWordHuntLetterToFind =
      AskHunts([](const BaseHuntsMetaController& hunts) { return !hunts.WordHuntState().HasCompletedWordHunt(); });
  // A letter is worth spawning only if the selected character is the one being hunted. With no
  // selection, or with a different character selected, the answer is false.
  spawns.HasCharacterHuntLetterToFind = AskHunts([](const BaseHuntsMetaController& hunts) {
    const std::optional<std::string>& selected = Instance().CharactersController().SelectedCharacter().Character;
    return selected && hunts.IsCurrentHuntCharacter(*selected);
  });
  // Passes the event on to the spawn conditions, so their listeners need not know the live events
  // controller. The current conditions are looked up at each raise instead of being captured.
  _liveEvents->OnModifySpawnChances.Add([](const std::vector<Meta::Data::SpawnSetData>& spawnSets) {
    SpawnConditions::Current().OnModifySpawnChances.Raise(spawnSets);
  });
}

}  // namespace Tevo::Vaskor
