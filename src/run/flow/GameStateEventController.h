#pragma once

#include <memory>
#include <optional>

#include "core/channels/Subscriptions.h"
#include "meta/wallet/Currency.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

namespace Meta::Data {
struct CharacterMultiplierData;
}
class CharacterSelectionSystem;
class EventChannelAchievement;
struct RunReviveStateInfo;

/// The bridge between the run and the game around it, which know nothing of each other. Pickups go into the profile's
/// run wallet and are banked when the run ends; a death leads to the revive offer; changes of the profile go into the
/// shared variables that the run and the interface read. It does nothing before start-up is over.
class GameStateEventController : public Component {
 public:
  static void Describe(TypeBuilder<GameStateEventController>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  Task<> SubscribeAfterStartUp();
  void SubscribeToEvents();

  void HandleRunStarted();
  void HandleCoinPickedUp();
  void HandleKeyPickedUp();
  void HandleSeasonTokenPickedUp();
  void HandleRunEnded();
  void HandleEndSliceDisplayed();

  void HandlePlayerDied();
  Task<> ShowReviveDelayed(std::shared_ptr<RunReviveStateInfo> stateInfo);
  Task<> ShowEndScreenDelayed();

  void HandleOnProfileLoaded();
  void HandleMissionsUpdated();
  void UpdateCityScoreMultiplier();
  void HandleCurrencyUpdated(const Currency& currency, int delta);
  void HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected);
  void DressRunner();
  void HandleCharacterMultiplierApplied(const Meta::Data::CharacterMultiplierData& data);

  Handle<GameConfig> _gameConfig;
  Handle<ActivePowerups> _activePowerups;
  Handle<PlayerScoreContainer> _scoreContainer;
  /// For the rewards. May be missing.
  Handle<Common::TevoRandomContainer> _randomContainer;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<HoverboardSystem> _hoverboardSystem;
  Handle<ReviveSystem> _reviveSystem;
  Handle<TutorialSystem> _tutorialSystem;

  Handle<Common::EventChannel> _playerStartedRun, _gameStarted, _runEnded, _endSliceDisplayed, _profileSaveCompleted;
  Handle<Common::EventChannel> _playerDiedEvent, _reviveCancelledEvent;
  Handle<Common::EventChannel> _wordHuntLetterPickedUp, _wordHuntCompleted;
  Handle<Common::EventChannel> _characterLetterPickedUp, _characterHuntCompleted;
  Handle<EventChannelAchievement> _achievementCollectedEvent;
  Handle<Common::EventChannel> _coinPickedUp, _keyPickedUp, _seasonTokenPickedUp;
  Handle<Common::EventChannel> _mysterBoxPickedUp, _superMysterBoxPickedUp;

  Handle<Common::IntVariable> _missionScoreMultiplier, _cityScoreMultiplier, _characterMultiplier;
  /// Picked up in this run.
  Handle<Common::IntVariable> _coinsVariable, _keysVariable;

  /// The seconds from a death to the end of the run, and to the revive offer.
  float _noReviveEndScreenDelay = 2;
  float _reviveEndScreenDelay = 1;
  Handle<Components::UI::ViewConfig> _emptyViewConfig;
  bool _debug = false;
  Handle<Components::UI::ViewConfig> _runReviveView;

  /// Missing while it is disabled, and before start-up is over.
  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
