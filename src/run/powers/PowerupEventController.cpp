/*
 * Connects event channels with the power system. HandleStart subscribes a handler to each channel;
 * some simply add a power, taken from the upgrade system or from a field, while the double tap and
 * the mystery pickup make decisions first. When the run ends, Cleanup stops what is pending or
 * active but leaves the subscriptions in place.
 */
#include "run/powers/PowerupEventController.h"

#include "core/channels/EventChannel.h"
#include "core/random/TevoRandomContainer.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"
#include "run/boosters/BoosterSystem.h"
#include "run/tutorial/TutorialSystem.h"
#include "runner/powers/PowerSystem.h"
#include "runner/powers/UpgradeSystem.h"
#include "track/WeightedDraw.h"

namespace Tevo::Vaskor {

void WeightedPowerConfig::Describe(TypeBuilder<WeightedPowerConfig>& type) {
  type.Field("PowerConfig", &WeightedPowerConfig::PowerConfig);
  type.Field("Weight", &WeightedPowerConfig::Weight);
}

void PowerupEventController::Describe(TypeBuilder<PowerupEventController>& type) {
  type.Base<Component>();
  type.Field("_powerSystem", &PowerupEventController::_powerSystem);
  type.Field("_upgradeSystem", &PowerupEventController::_upgradeSystem);
  type.Field("_gameEndedRunChannel", &PowerupEventController::_gameEndedRunChannel);
  type.Field("_randomContainer", &PowerupEventController::_randomContainer);
  type.Field("_boosterSystem", &PowerupEventController::_boosterSystem);
  type.Field("_tutorialSystem", &PowerupEventController::_tutorialSystem);
  type.Field("_doubleTapEventChannel", &PowerupEventController::_doubleTapEventChannel);
  type.Field("_debugHoverboardEventChannel", &PowerupEventController::_debugHoverboardEventChannel);
  type.Field("_hoverboardSystem", &PowerupEventController::_hoverboardSystem);
  type.Field("_randomBoardPowerConfig", &PowerupEventController::_randomBoardPowerConfig);
  type.Field("_notEnoughOtherCurrencySystem", &PowerupEventController::_notEnoughOtherCurrencySystem);
  type.Field("_onTutorialBoardUsed", &PowerupEventController::_onTutorialBoardUsed);
  type.Field("_magnetEventChannel", &PowerupEventController::_magnetEventChannel);
  type.Field("_jetpackEventChannel", &PowerupEventController::_jetpackEventChannel);
  type.Field("_superSneakersEventChannel", &PowerupEventController::_superSneakersEventChannel);
  type.Field("_doubleScoreEventChannel", &PowerupEventController::_doubleScoreEventChannel);
  type.Field("_doubleCoinsEventChannel", &PowerupEventController::_doubleCoinsEventChannel);
  type.Field("_doubleCoinsPowerConfig", &PowerupEventController::_doubleCoinsPowerConfig);
  type.Field("_mysteryPowerupEventChannel", &PowerupEventController::_mysteryPowerupEventChannel);
  type.Field("_mysteryPowerConfigs", &PowerupEventController::_mysteryPowerConfigs);
  type.Field("_debug", &PowerupEventController::_debug);
}

void PowerupEventController::HandleStart() {
  // Nothing at all is subscribed in this case, not even Cleanup, since the handlers below use the
  // power system unchecked.
  if (!_powerSystem) return Console::WriteWarning("No power system found! Not listening to any powerup event channels");

  Common::Subscriptions& my = _subscriptions;
  // The upgrade system is asked at each pickup and not once here, so the power is the one it gives
  // at that moment.
  my.Add(_magnetEventChannel, [this] { _powerSystem->AddPower(_upgradeSystem->GetMagnetPower()); });
  my.Add(_jetpackEventChannel, [this] { _powerSystem->AddPower(_upgradeSystem->GetJetpackPower()); });
  my.Add(_superSneakersEventChannel, [this] { _powerSystem->AddPower(_upgradeSystem->GetSuperSneakersPower()); });
  my.Add(_doubleScoreEventChannel, [this] { _powerSystem->AddPower(_upgradeSystem->GetDoubleScorePower()); });
  // Double coins do not go through the upgrade system; their config is set in a field.
  my.Add(_doubleCoinsEventChannel, [this] { _powerSystem->AddPower(_doubleCoinsPowerConfig); });
  my.Add(_doubleTapEventChannel, this, &PowerupEventController::TryToActivateHoverboard);
  // Goes past TryToActivateHoverboard, so neither the tutorial nor the wallet has a say.
  my.Add(_debugHoverboardEventChannel, [this] { _powerSystem->TriggerDoubleTap(); });
  my.Add(_mysteryPowerupEventChannel, this, &PowerupEventController::HandleMysteryPowerupPickedUp);
  my.Add(_gameEndedRunChannel, this, &PowerupEventController::Cleanup);
}

void PowerupEventController::TryToActivateHoverboard() {
  // These refusals are silent and stand before the wallet is touched, so a tap while a board is
  // active costs nothing.
  if (!_tutorialSystem->HoverboardAllowed() || _hoverboardSystem->HasActiveHoverboard() ||
      !_powerSystem->CanActivateDoubleTap())
    return;

  const auto profile = IGameState::CurrentProfile();
  if (!profile->Wallet.HasCurrency(CurrencyType::Hoverboards)) {
    // The offer is optional; without its system, a tap with no boards left does nothing.
    if (_notEnoughOtherCurrencySystem) _notEnoughOtherCurrencySystem->Show(CurrencyType::Hoverboards, {}, false);
    return;
  }
  // Each ride uses up one board: 3 in the wallet become 2.
  profile->Wallet.RemoveCurrency(CurrencyType::Hoverboards, 1);
  // Asked first: the tutorial hides its hint as soon as the board starts.
  const bool wasAskedTo = _tutorialSystem->IsShowingHoverboardTutorialUI();
  // TriggerDoubleTap has to stand first. With the operands swapped, the short circuit would skip
  // the start of the board whenever the tutorial had not asked for it.
  if (_powerSystem->TriggerDoubleTap() && wasAskedTo) _onTutorialBoardUsed.Raise();
}

void PowerupEventController::HandleMysteryPowerupPickedUp() {
  PowerConfig* config = DrawMysteryPower();
  if (!config) return Console::WriteWarning("Mystery Powerup - power config is null");
  if (_debug) Console::WriteInfo("Triggering power for mystery pickup: {0}", config->Name());
  // This entry is only a marker, recognized by being the same object. It must be caught before
  // AddPower, which would otherwise start it as an ordinary power.
  if (config == _randomBoardPowerConfig.Get()) return _hoverboardSystem->RequestRandomOwnedHoverboard();
  _powerSystem->AddPower(config);
}

PowerupEventController::PowerConfig* PowerupEventController::DrawMysteryPower() const {
  // Null has two sources, no entry drawn or an entry whose config is empty, and the caller treats
  // both alike.
  const auto* drawn = DrawByWeight(_mysteryPowerConfigs, *_randomContainer->Random(), &WeightedPowerConfig::Weight);
  return drawn ? drawn->PowerConfig.Get() : nullptr;
}

void PowerupEventController::Cleanup() {
  // Cancelled before the powers are removed, so that a board still being waited for does not
  // arrive after the clearing.
  _hoverboardSystem->CancelRandomHoverboard();
  _powerSystem->DeactivateAndRemoveAllPowers();
  _boosterSystem->FinishFlightIfNeeded();
}

}  // namespace Tevo::Vaskor
