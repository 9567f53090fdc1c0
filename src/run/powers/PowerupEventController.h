#pragma once

#include <vector>

#include "core/channels/Subscriptions.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

class NotEnoughOtherCurrecySystem;
class UpgradeSystem;

/// One thing that a mystery powerup may hold.
struct WeightedPowerConfig {
  static void Describe(TypeBuilder<WeightedPowerConfig>& type);

  Handle<RunnerCore::Powers::PowerConfig> PowerConfig;
  int Weight = 0;
};

/// Turns pickups and double taps into powers, and clears them all away when the run ends.
class PowerupEventController : public Component {
 public:
  static void Describe(TypeBuilder<PowerupEventController>& type);

 private:
  using Channel = Handle<Common::EventChannel>;
  using PowerConfig = RunnerCore::Powers::PowerConfig;

  void HandleStart() override;
  void TryToActivateHoverboard();
  void HandleMysteryPowerupPickedUp();
  PowerConfig* DrawMysteryPower() const;
  void Cleanup();

  Handle<RunnerCore::Powers::PowerSystem> _powerSystem;
  Handle<UpgradeSystem> _upgradeSystem;
  Channel _gameEndedRunChannel;
  Handle<Common::TevoRandomContainer> _randomContainer;
  Handle<BoosterSystem> _boosterSystem;
  Handle<TutorialSystem> _tutorialSystem;
  Channel _doubleTapEventChannel;
  /// Starts a board for nothing.
  Channel _debugHoverboardEventChannel;
  Handle<HoverboardSystem> _hoverboardSystem;
  /// In the mystery table, it stands for a ride on one of the player's boards.
  Handle<PowerConfig> _randomBoardPowerConfig;
  Handle<NotEnoughOtherCurrecySystem> _notEnoughOtherCurrencySystem;
  /// For analytics: a board was started while the tutorial asked for that.
  DesignerEvent<> _onTutorialBoardUsed;
  Channel _magnetEventChannel;
  Channel _jetpackEventChannel;
  Channel _superSneakersEventChannel;
  Channel _doubleScoreEventChannel;
  Channel _doubleCoinsEventChannel;
  Handle<PowerConfig> _doubleCoinsPowerConfig;
  Channel _mysteryPowerupEventChannel;
  std::vector<WeightedPowerConfig> _mysteryPowerConfigs;
  bool _debug = false;

  Common::Subscriptions _subscriptions;
};

}  // namespace Tevo::Vaskor
