/*
 * Makes and frees the single hub, and runs the longer sequences that cross several controllers.
 * Initialize gives the hub its storage and controllers; until then the controller accessors throw,
 * while the plain queries at the end answer null or false. Loading and linking are coroutines that
 * get the profile first and then turn to friends and the tournament, and RunAndReport gives such
 * sequences one common ending.
 */
#include "controllers/GameStateManager.h"

#include "account/social/SocialProvider.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "meta/Lookup.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"
#include "platform/loop/Module.h"

namespace Tevo::Vaskor {

namespace {

struct HubHolder : Module {
  std::shared_ptr<GameStateManager> Hub;
};

}  // namespace

GameStateManager::GameStateManager() = default;
GameStateManager::~GameStateManager() = default;

GameStateManager& GameStateManager::Instance() {
  std::shared_ptr<GameStateManager>& hub = ModuleOf<HubHolder>().Hub;
  // The private constructor is out of reach of make_shared. The hub must be held by a shared
  // pointer from the start, because shared_from_this depends on it.
  if (!hub) hub.reset(new GameStateManager);
  return *hub;
}

void GameStateManager::Free() {
  // The interface lets go first, so that it does not point at a hub which the next line may
  // destroy. A sequence that is still running holds the hub until it ends.
  IGameState::Install(nullptr);
  ModuleOf<HubHolder>().Hub.reset();
}

void GameStateManager::ThrowNotInitialized() {
  throw InvalidOperationError("The game state was used before it was initialised.");
}

void GameStateManager::Initialize(Meta::GameDataManager& dataManager, bool useDummyLayer) {
  if (_isInitialized) return;
  // The data manager and the local save must be in place before the controllers are built: the
  // base constructor already subscribes through DataManager(), which throws while this is null.
  _dataManager = &dataManager;
  _localStorage = std::make_unique<YelkoLocalStorage>();
  _localStorage->Initialize();
  BuildControllers(useDummyLayer);
  ConnectLowerFolders();
  // Set last, so that a step that throws leaves the hub uninitialised.
  _isInitialized = true;
}

void GameStateManager::ClearLocalSave() {
  // This also works before Initialize, which later puts a storage of its own in place of this one.
  if (!_localStorage) {
    _localStorage = std::make_unique<YelkoLocalStorage>();
    _localStorage->Initialize();
  }
  _localStorage->Clear();
}

Task<> GameStateManager::DoProfileInitialization(Action<> onInitialized, bool notify) {
  const std::shared_ptr<GameStateManager> hub = shared_from_this();
  bool isLoaded = false;
  try {
    isLoaded = co_await ProfileController().LoadOrCreateProfileAsync(notify, true);
  } catch (...) {
    Console::WriteException(std::current_exception());
  }
  // Befriending is left out for a player without linked services; the tournament is fetched either
  // way.
  if (isLoaded)
    Start(RunAndReport(hub, RefreshFriendsAndTournament(!Profile()->LinkedSocialProviders.empty()), onInitialized));
  else
    onInitialized();
}

void GameStateManager::LinkToSocialProvider(std::shared_ptr<SocialProvider> socialProvider, Action<> onDone) {
  Start(RunAndReport(shared_from_this(), Link(std::move(socialProvider)), std::move(onDone)));
}

void GameStateManager::UnlinkFromSocialProvider(std::shared_ptr<SocialProvider> socialProvider, Action<> onDone) {
  Start(RunAndReport(shared_from_this(), Unlink(std::move(socialProvider)), std::move(onDone)));
}

Task<> GameStateManager::RunAndReport([[maybe_unused]] std::shared_ptr<GameStateManager> hub, Task<> steps,
                                      Action<> onDone) {
  try {
    co_await steps;
  } catch (...) {
    Console::WriteException(std::current_exception());
  }
  // Stands outside the try, so that an error from the callback itself is not logged as a failed
  // step.
  onDone();
}

Task<> GameStateManager::RefreshFriendsAndTournament(bool befriend) {
  if (befriend) {
    // An error here skips the tournament as well, and goes up to RunAndReport.
    co_await Built(_friends).BefriendAllFriendsAsync();
  }
  co_await TopRunController().FetchAndSetTournamentAsync(true);
}

Task<> GameStateManager::Link(std::shared_ptr<SocialProvider> socialProvider) {
  co_await ProfileController().LoadOrCreateProfileAsync(true, false);
  if (!Profile()) co_return;

  const SocialProviderID provider = socialProvider->SocialProviderID();
  const bool hasFriends = socialProvider->ProvidesFriends();
  bool isNewLink = false;
  if (hasFriends && !Holds(Profile()->LinkedSocialProviders, provider)) {
    const std::string userId = socialProvider->UserID();
    isNewLink = co_await Built(_friends).LinkSocialIDAsync(userId, provider);
    // The profile is asked for again after the wait, as it may have been replaced. The link is
    // recorded only when the call reports success, so a refused one can be tried again.
    if (isNewLink) Profile()->LinkedSocialProviders.push_back(provider);
  }
  // The link alone is no change of the player's, for which he would be asked to choose between two saves.
  const bool isPlayersChange = Profile()->HasMadeProgress();
  // A new link without progress saves with false, and progress saves with true, linked or not.
  // With neither, there is no online save.
  if (isNewLink || isPlayersChange) {
    co_await ProfileController().SaveProfileOnlineAsync(isPlayersChange);
  }
  if (hasFriends) {
    co_await RefreshFriendsAndTournament(true);
  }
}

Task<> GameStateManager::Unlink(std::shared_ptr<SocialProvider> socialProvider) {
  // Link records only services that provide friends, so the others have nothing to undo.
  if (!socialProvider->ProvidesFriends()) co_return;
  const SocialProviderID provider = socialProvider->SocialProviderID();
  co_await Built(_friends).UnlinkSocialIDAsync(provider);
}

void GameStateManager::HandleNewAccount() {
  MailboxController().NeedsRefresh = true;
  if (!Profile()->LinkedSocialProviders.empty()) {
    Profile()->LinkedSocialProviders.clear();
    SaveProfileLocally(false);
  }
  TopRunController().FetchAndSetTournament(true);
}

std::shared_ptr<ProfileState> GameStateManager::Profile() const { return _profile ? _profile->Profile() : nullptr; }

void GameStateManager::SaveProfileLocally(bool updateHash) { ProfileController().SaveProfileLocally(updateHash); }

void GameStateManager::RecordWordStreak(int streak) {
  const auto achievement = AchievementsController().GetAchievement(AchievementType::CompleteDailyInRow);
  if (!achievement) return;
  // The streak replaces the progress and is not added to it: a streak of 1 after one of 5 leaves
  // 1.
  achievement->Progress = streak;
  AchievementsController().SaveState(false);
}

bool GameStateManager::AreSocialProvidersAllowed() const {
  // The answer is no until the controller has been built.
  return _dataProtection && _dataProtection->AreSocialProvidersAllowed();
}

bool GameStateManager::DebugCharacterNoCollision() const { return _profile && _profile->DebugCharacterNoCollision; }

bool GameStateManager::DebugCharacterNoAcceleration() const {
  return _profile && _profile->DebugCharacterNoAcceleration;
}

}  // namespace Tevo::Vaskor
