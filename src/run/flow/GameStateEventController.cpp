/*
 * Carries messages both ways between the run's event channels and the controllers behind the hub.
 * One frame after it is enabled it subscribes to both sides, then fills the mission and profile
 * values once by hand. During a run, coins and keys go to the temporary wallet and to the shared
 * counters side by side; the end of the run moves that wallet into the profile before the score is
 * handed over. A death starts a delayed routine, which the end of the run or disabling the
 * component stops.
 */
#include "run/flow/GameStateEventController.h"

#include "ads/AdManager.h"
#include "ads/YelkoAdPlacements.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/random/TevoRandomContainer.h"
#include "core/variables/Variables.h"
#include "meta/Achievement.h"
#include "meta/GameDataManager.h"
#include "meta/PlayerScore.h"
#include "meta/data/ReviveCostsData.h"
#include "offers/CurrencyConfig.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/GameConfig.h"
#include "run/MainCharacterSystem.h"
#include "run/boards/HoverboardSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/flow/ShowView.h"
#include "run/powers/ActivePowerups.h"
#include "run/revive/ReviveSystem.h"
#include "run/revive/RunReviveStateInfo.h"
#include "run/tutorial/TutorialSystem.h"

namespace Tevo::Vaskor {
namespace {

// Looked up on every call, so no reference is held across a change of profile.
Wallet& RunWallet() { return Hub::ProfileController().TemporaryRunWallet(); }

// Boxes wait in the run wallet like coins and keys, until HandleRunEnded has the profile process
// it.
void QueueBox(const char* id, int priority) {
  RunWallet().LootBoxQueue.AddPendingLootBox(id, Meta::Data::RewardOrigin::Pickup, priority);
}

}  // namespace

void GameStateEventController::Describe(TypeBuilder<GameStateEventController>& type) {
  type.Base<Component>();
  type.Field("_gameConfig", &GameStateEventController::_gameConfig);
  type.Field("_activePowerups", &GameStateEventController::_activePowerups);
  type.Field("_scoreContainer", &GameStateEventController::_scoreContainer);
  type.Field("_randomContainer", &GameStateEventController::_randomContainer);
  type.Field("_mainCharacterSystem", &GameStateEventController::_mainCharacterSystem);
  type.Field("_charactersSystem", &GameStateEventController::_charactersSystem);
  type.Field("_hoverboardSystem", &GameStateEventController::_hoverboardSystem);
  type.Field("_reviveSystem", &GameStateEventController::_reviveSystem);
  type.Field("_tutorialSystem", &GameStateEventController::_tutorialSystem);
  type.Field("_playerStartedRun", &GameStateEventController::_playerStartedRun);
  type.Field("_gameStarted", &GameStateEventController::_gameStarted);
  type.Field("_runEnded", &GameStateEventController::_runEnded);
  type.Field("_wordHuntLetterPickedUp", &GameStateEventController::_wordHuntLetterPickedUp);
  type.Field("_wordHuntCompleted", &GameStateEventController::_wordHuntCompleted);
  type.Field("_characterLetterPickedUp", &GameStateEventController::_characterLetterPickedUp);
  type.Field("_characterHuntCompleted", &GameStateEventController::_characterHuntCompleted);
  type.Field("_endSliceDisplayed", &GameStateEventController::_endSliceDisplayed);
  type.Field("_profileSaveCompleted", &GameStateEventController::_profileSaveCompleted);
  type.Field("_playerDiedEvent", &GameStateEventController::_playerDiedEvent);
  type.Field("_reviveCancelledEvent", &GameStateEventController::_reviveCancelledEvent);
  type.Field("_achievementCollectedEvent", &GameStateEventController::_achievementCollectedEvent);
  type.Field("_coinPickedUp", &GameStateEventController::_coinPickedUp);
  type.Field("_keyPickedUp", &GameStateEventController::_keyPickedUp);
  type.Field("_seasonTokenPickedUp", &GameStateEventController::_seasonTokenPickedUp);
  type.Field("_mysterBoxPickedUp", &GameStateEventController::_mysterBoxPickedUp);
  type.Field("_superMysterBoxPickedUp", &GameStateEventController::_superMysterBoxPickedUp);
  type.Field("_missionScoreMultiplier", &GameStateEventController::_missionScoreMultiplier);
  type.Field("_cityScoreMultiplier", &GameStateEventController::_cityScoreMultiplier);
  type.Field("_characterMultiplier", &GameStateEventController::_characterMultiplier);
  type.Field("_coinsVariable", &GameStateEventController::_coinsVariable);
  type.Field("_keysVariable", &GameStateEventController::_keysVariable);
  type.Field("_noReviveEndScreenDelay", &GameStateEventController::_noReviveEndScreenDelay);
  type.Field("_reviveEndScreenDelay", &GameStateEventController::_reviveEndScreenDelay);
  type.Field("_emptyViewConfig", &GameStateEventController::_emptyViewConfig);
  type.Field("_debug", &GameStateEventController::_debug);
  type.Field("_runReviveView", &GameStateEventController::_runReviveView);
}

void GameStateEventController::HandleEnable() { StartRoutine(SubscribeAfterStartUp()); }

// A routine still waiting for its frame must be stopped, or it would subscribe after the component
// was disabled. Resetting the optional then drops the owner that the listeners were added with.
void GameStateEventController::HandleDisable() {
  StopAllRoutines();
  _subscriptions.reset();
}

Task<> GameStateEventController::SubscribeAfterStartUp() {
  // The scene only wakes when start-up is over. The wait lets the view switcher hear of a run's end first, while the
  // profile still has the old high score.
  co_await NextFrame();

  // Must come first: HandleOnProfileLoaded uses _subscriptions as an owner and dereferences it
  // without a check. The two handlers after it are called directly to set the variables from the
  // present state, as changes made before the subscription were not heard.
  SubscribeToEvents();
  HandleMissionsUpdated();
  HandleOnProfileLoaded();
  // Without a container, the rewards controller is left with the random source it has.
  if (_randomContainer) Hub::Rewards().SetRandom(_randomContainer->Random());
}

void GameStateEventController::SubscribeToEvents() {
  // Replaces any earlier set. The address of the new one serves as the owner for every listener
  // added below.
  Common::Subscriptions* const owner = &_subscriptions.emplace();

  _seasonTokenPickedUp->AddListener(owner, [this] { HandleSeasonTokenPickedUp(); });
  _wordHuntLetterPickedUp->AddListener(owner, [] { Hub::Hunts().WordHuntLetterPickedUp(); });
  _characterLetterPickedUp->AddListener(owner, [] { Hub::Hunts().CharacterHuntLetterPickedUp(); });
  _coinPickedUp->AddListener(owner, [this] { HandleCoinPickedUp(); });
  _keyPickedUp->AddListener(owner, [this] { HandleKeyPickedUp(); });
  _runEnded->AddListener(owner, [this] { HandleRunEnded(); });
  _endSliceDisplayed->AddListener(owner, [this] { HandleEndSliceDisplayed(); });
  _playerDiedEvent->AddListener(owner, [this] { HandlePlayerDied(); });
  _mysterBoxPickedUp->AddListener(
      owner, [] { QueueBox(BaseRewardsMetaController::MysteryBoxId, BaseRewardsMetaController::MysteryBoxPriority); });
  _superMysterBoxPickedUp->AddListener(owner, [] {
    QueueBox(BaseRewardsMetaController::SuperMysteryBoxId, BaseRewardsMetaController::SuperMysteryBoxPriority);
  });

  GameStateManager& hub = GameStateManager::Instance();
  hub.OnProfileLoaded.Add(owner, [this] { HandleOnProfileLoaded(); });
  hub.OnUpgradesChanged.Add(owner, [this] { _activePowerups->Initialize(); });
  hub.HuntsController().WordHuntCompleted.Add(owner, [this] { _wordHuntCompleted->Raise(); });
  hub.HuntsController().CharacterHuntCompleted.Add(owner, [this] { _characterHuntCompleted->Raise(); });
  hub.AchievementsController().AchievementCollected.Add(
      owner, [this](const auto& achievement) { _achievementCollectedEvent->Raise(achievement); });
  hub.MissionController().ActiveMissionSetUpdated.Add(owner, [this] { HandleMissionsUpdated(); });
  hub.CityController().OnActiveCitiesChanged.Add(owner, [this] { UpdateCityScoreMultiplier(); });
  hub.CityController().OnCityOwnedStateChanged.Add(owner, [this](const auto&) { UpdateCityScoreMultiplier(); });
  hub.CharactersController().OnSelectedCharacterChanged.Add(
      owner, [this](const auto& selected) { HandleSelectedCharacterChanged(selected); });
  // One generic lambda serves both events, as the argument is not used: the hoverboard system is
  // told to refresh and is not handed the board.
  const auto refreshBoard = [this](const auto&) { _hoverboardSystem->RefreshSelectedBoard(); };
  hub.BoardsController().OnSelectedBoardChanged.Add(owner, refreshBoard);
  hub.BoardsController().OnBoardUpgradeStateChanged.Add(owner, refreshBoard);
  hub.LiveEventsController().OnCharacterMultiplierApplied.Add(
      owner, [this](const auto& data) { HandleCharacterMultiplierApplied(data); });
  _playerStartedRun->AddListener(owner, [this] { HandleRunStarted(); });
}

// From the run

void GameStateEventController::HandleRunStarted() {
  // Counted at the start, so the run thresholds in HandlePlayerDied include the run in progress:
  // with a threshold of 3, the third run already qualifies.
  ++Hub::Profile()->TotalRuns;
  _coinsVariable->SetValue(0);
  _keysVariable->SetValue(0);
  // An event announces its multiplier when it begins, and nothing when it ends.
  const std::string character = Hub::Characters().SelectedCharacter().Character.value_or("");
  // A lookup of 0 means that no multiplier applies, so a value left from an ended event is
  // cleared. Any other result leaves the variable as it is.
  if (Hub::LiveEvents().TryGetMultiplierForCharacter(character) == 0) _characterMultiplier->SetValue(0);
  // Raised last, so its listeners find the counters at zero and the run already counted.
  _gameStarted->Raise();
}

void GameStateEventController::HandleCoinPickedUp() {
  // Read once, so the wallet and the counter grow by the same amount. At 2 coins per pickup, three
  // pickups add 6 to both.
  const int amount = _activePowerups->CoinsPerPickup();
  RunWallet().AddCurrency(CurrencyType::Coins, amount);
  _coinsVariable->SetValue(_coinsVariable->Value() + amount);
}

void GameStateEventController::HandleKeyPickedUp() {
  RunWallet().AddCurrency(CurrencyType::Keys, 1);
  _keysVariable->SetValue(_keysVariable->Value() + 1);
}

void GameStateEventController::HandleSeasonTokenPickedUp() {
  // Tokens go straight to the hunts controller, as letters do, and are not put into the run wallet
  // here.
  Hub::Hunts().SeasonTokenPickedUp();
  if (_debug)
    Console::WriteInfo("Season token picked up. Picked up {0}",
                       Hub::Profile()->SeasonHuntState.TokensPickedUpThisSeason);
}

void GameStateEventController::HandleRunEnded() {
  // Otherwise a pending revive offer or cancel event could still arrive after the run is over.
  StopAllRoutines();  // He may have quit in the seconds after his death.
  // The pickups are processed into the profile before FinishRun receives the score.
  Hub::Profile()->ProcessTemporaryWallet();
  Hub::ProfileController().FinishRun(_scoreContainer->PlayerScore.EndGamePoints);
}

void GameStateEventController::HandleEndSliceDisplayed() {
  // The channel is raised by the callback, not by this method after the call, so its listeners
  // hear of the save only when the controller reports back.
  Hub::ProfileController().SaveProfileOnline({this, [this] { _profileSaveCompleted->Raise(); }});
}

void GameStateEventController::HandlePlayerDied() {
  const ProfileState& profile = *Hub::Profile();
  const auto costs = Meta::GameDataManager::Instance().ReviveCosts();
  const auto offer = std::make_shared<RunReviveStateInfo>();
  // Keys found in this run count too, although they are not banked yet: 3 in the profile and 2 in
  // the run wallet show as 5.
  offer->CurrentKeys = profile.Wallet.GetCurrency(CurrencyType::Keys) + RunWallet().GetCurrency(CurrencyType::Keys);
  offer->KeyCost = _reviveSystem->ReviveCost();
  offer->ReviveForAds = !AdManager::Instance().IsRewardedAdCapped(YelkoAdPlacements::ReviveWithAds) &&
                        profile.TotalRuns >= costs->FirstAllowedRunForAdsRevive;
  // The cost may equal the cap: with a cap of 8, a cost of 8 is offered and 9 is not. The keys he
  // holds are not compared here, so the offer can carry a KeyCost above CurrentKeys.
  offer->ReviveForKeys =
      offer->KeyCost <= costs->KeyCostCap && profile.TotalRuns >= costs->FirstAllowedRunForKeysRevive;
  // One way to revive is enough for the offer. With neither, the wait for the end screen starts
  // instead.
  StartRoutine(offer->ReviveForAds || offer->ReviveForKeys ? ShowReviveDelayed(offer) : ShowEndScreenDelayed());
}

// Takes the shared pointer by value, so the coroutine keeps the offer alive after HandlePlayerDied
// returns. The empty view covers the wait until the offer appears.
Task<> GameStateEventController::ShowReviveDelayed(std::shared_ptr<RunReviveStateInfo> stateInfo) {
  ShowView(_emptyViewConfig);
  co_await Seconds(_reviveEndScreenDelay);
  ShowView(_runReviveView, stateInfo);
}

// No offer was shown, yet the end is announced on the channel for a cancelled revive, so its
// listeners need no separate case.
Task<> GameStateEventController::ShowEndScreenDelayed() {
  co_await Seconds(_noReviveEndScreenDelay);
  _reviveCancelledEvent->Raise();
}

// From the profile

void GameStateEventController::HandleOnProfileLoaded() {
  // Runs once at start-up and again whenever the hub announces a profile. The variables are first
  // filled with the present amounts, and null entries among the currency configs are skipped.
  UpdateCityScoreMultiplier();
  _activePowerups->Initialize();
  Wallet& wallet = Hub::ProfileController().Wallet();
  for (const CurrencyConfig* config : _gameConfig->CurrencyConfigs)
    if (config) config->CurrencyVariable->SetValue(wallet.GetCurrency(config->Type));

  // The same profile may be announced again.
  wallet.CurrencyUpdated.Remove(&*_subscriptions, this, &GameStateEventController::HandleCurrencyUpdated);
  // Follows later changes of the wallet. Without the Remove before it, a second announcement would
  // have each change handled twice.
  wallet.CurrencyUpdated.Add(&*_subscriptions, this, &GameStateEventController::HandleCurrencyUpdated);
}

void GameStateEventController::HandleCurrencyUpdated(const Currency& currency, int) {
  // The total is copied and the delta ignored, so a repeated notice does no harm. A currency
  // without a config has no variable to update and is passed over.
  const CurrencyConfig* config = _gameConfig->GetCurrencyConfig(currency.CurrencyType);
  if (config) config->CurrencyVariable->SetValue(currency.Value);
}

void GameStateEventController::UpdateCityScoreMultiplier() {
  // The multiplier is the plain number of owned cities, so 4 cities give 4. It is set anew rather
  // than added to, so repeated calls do not build up.
  _cityScoreMultiplier->SetValue(Hub::Cities().OwnedCitiesAmount());
}

void GameStateEventController::HandleMissionsUpdated() {
  const BaseMissionMetaController& missions = Hub::Missions();
  // The set number is capped: with a maximum of 30, set 12 gives 12 and set 35 gives 30.
  _missionScoreMultiplier->SetValue(std::min(missions.CurrentMissionSet(), missions.MaxMultiplier()));
}

void GameStateEventController::HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected) {
  // The runner is dressed from the callback, once the refresh reports back. The multiplier does
  // not depend on that: it is looked up from the new selection, with an empty ID if there is no
  // character.
  _charactersSystem->RefreshSelectedCharacter({this, &GameStateEventController::DressRunner});
  _characterMultiplier->SetValue(Hub::LiveEvents().TryGetMultiplierForCharacter(selected.Character.value_or("")));
}

void GameStateEventController::DressRunner() {
  CharacterGraphicsController* graphics = _mainCharacterSystem->MainCharacter()->Graphics();
  // The callback is bound to the graphics object itself, so the result goes there and does not
  // pass through this controller.
  _charactersSystem->RequestSelectedCharacterForRun({graphics, &CharacterGraphicsController::LoadCharacterOutfit});
}

void GameStateEventController::HandleCharacterMultiplierApplied(const Meta::Data::CharacterMultiplierData& data) {
  // The tutorial forces 0. Otherwise the multiplier counts only if its character is the selected
  // one; for another character, or with none in the data, the variable keeps its value.
  if (_tutorialSystem->IsRunTutorialActive())
    _characterMultiplier->SetValue(0);
  else if (data.Character && Hub::Characters().SelectedCharacter().Character == data.Character->ID)
    _characterMultiplier->SetValue(data.Value);
}

}  // namespace Tevo::Vaskor
