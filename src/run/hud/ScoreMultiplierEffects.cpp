/*
 * Colours the multiplier's label from three timers, one for each kind of blink. Changes of the
 * shared variables start or stop the timers, HandleFrame advances and ends them, and Paint turns
 * the first one running into a colour. An empty timer means that its blink is not running.
 * Disabling clears the timers and the subscriptions, and enabling builds them anew.
 */
#include "run/hud/ScoreMultiplierEffects.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/powers/ActivePowerups.h"

namespace Tevo::Vaskor {

void ScoreMultiplierEffects::Describe(TypeBuilder<ScoreMultiplierEffects>& type) {
  type.Base<Component>();
  type.Field("_activePowerups", &ScoreMultiplierEffects::_activePowerups);
  type.Field("_runPaused", &ScoreMultiplierEffects::_runPaused);
  type.Field("_label", &ScoreMultiplierEffects::_label);
  type.Field("_idleColor", &ScoreMultiplierEffects::_idleColor);
  type.Field("_blinkBaseColor", &ScoreMultiplierEffects::_blinkBaseColor);
  type.Field("_scoreBoosterBlinkColor", &ScoreMultiplierEffects::_scoreBoosterBlinkColor);
  type.Field("_scoreDoublerPowerupBlinkColor", &ScoreMultiplierEffects::_scoreDoublerPowerupBlinkColor);
  type.Field("_mysteryPowerupColor", &ScoreMultiplierEffects::_mysteryPowerupColor);
  type.Field("_blinkFrequency", &ScoreMultiplierEffects::_blinkFrequency);
  type.Field("_mysteryBlinkFrequency", &ScoreMultiplierEffects::_mysteryBlinkFrequency);
  type.Field("_boosterBlinkingDuration", &ScoreMultiplierEffects::_boosterBlinkingDuration);
  type.Field("_mysteryMultiplier", &ScoreMultiplierEffects::_mysteryMultiplier);
}

void ScoreMultiplierEffects::HandleEnable() {
  Common::Subscriptions* const my = &_subscriptions.emplace();
  _activePowerups->ScoreBoosterTier->OnChanged.Add(my, this, &ScoreMultiplierEffects::HandleScoreBoosterTierChanged);
  _activePowerups->DoubleScorePowerupActive->OnChanged.Add(
      my, this, &ScoreMultiplierEffects::HandleDoubleScorePowerupActiveChanged);
  _mysteryMultiplier->OnChanged.Add(my, this, &ScoreMultiplierEffects::HandleOnMysteryMultiplierValueChanged);
  // The score may still be doubled when the HUD returns from a revive.
  HandleDoubleScorePowerupActiveChanged(_activePowerups->DoubleScorePowerupActive->Value());
  // Needed even so, because HandleFrame paints nothing while the run is paused.
  Paint();
}

void ScoreMultiplierEffects::HandleDisable() {
  _boosterBlink = _doublerBlink = _mysteryBlink = std::nullopt;
  _subscriptions.reset();
}

// The first booster sets the end to 4 seconds with the default duration. Another one 1.5 seconds
// later moves it to 5.5, and the blink goes on without a jump because its timer is kept.
void ScoreMultiplierEffects::HandleScoreBoosterTierChanged(int tier) {
  if (tier < 1) return;
  _boosterBlink = _boosterBlink.value_or(0);
  _boosterBlinkEnd = *_boosterBlink + _boosterBlinkingDuration;
}

// It does not start over another blink. If a booster is in the way, HandleFrame starts it when
// that one ends.
void ScoreMultiplierEffects::HandleDoubleScorePowerupActiveChanged(bool isActive) {
  if (!isActive) _doublerBlink.reset();
  if (isActive && !_boosterBlink && !_mysteryBlink && !_doublerBlink) _doublerBlink = 0;
}

void ScoreMultiplierEffects::HandleOnMysteryMultiplierValueChanged(int value) {
  if (value > 0 && !_boosterBlink && !_doublerBlink) _mysteryBlink = 0;
}

void ScoreMultiplierEffects::HandleFrame() {
  if (_runPaused->Value()) return;
  for (std::optional<float>* blink : {&_boosterBlink, &_doublerBlink, &_mysteryBlink})
    if (*blink) **blink += Time::DeltaTime();

  // An empty optional compares as less than any number, so a blink that is not running never ends
  // here or below.
  if (_mysteryBlink >= _boosterBlinkingDuration) _mysteryBlink.reset();
  if (_boosterBlink >= _boosterBlinkEnd) {
    _boosterBlink.reset();
    // A doubler blink already running underneath keeps its time.
    if (_activePowerups->DoubleScorePowerupActive->Value()) _doublerBlink = _doublerBlink.value_or(0);
  }
  Paint();
}

void ScoreMultiplierEffects::Paint() {
  const auto blink = [this](Color color, float phase) {
    _label->SetColor(Lerp(_blinkBaseColor, color, PingPong(phase, 1)));
  };
  if (_boosterBlink) return blink(_scoreBoosterBlinkColor, *_boosterBlink * _blinkFrequency);
  if (_doublerBlink) return blink(_scoreDoublerPowerupBlinkColor, *_doublerBlink * _blinkFrequency);
  if (_mysteryBlink) return blink(_mysteryPowerupColor, *_mysteryBlink * _mysteryBlinkFrequency);
  // When its blink has ended, a mystery bonus still keeps its own colour, without blinking, until
  // its value drops to 0.
  _label->SetColor(_mysteryMultiplier->Value() > 0 ? _mysteryPowerupColor : _idleColor);
}

}  // namespace Tevo::Vaskor
