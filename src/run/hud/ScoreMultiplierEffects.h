#pragma once

#include <optional>

#include "core/channels/Subscriptions.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/ui/fwd.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Makes the multiplier blink: for a score booster, while the score is doubled, and for a mystery powerup's bonus.
/// Where blinks overlap, the booster's shows.
class ScoreMultiplierEffects : public Component {
 public:
  static void Describe(TypeBuilder<ScoreMultiplierEffects>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleFrame() override;
  void HandleScoreBoosterTierChanged(int tier);
  void HandleDoubleScorePowerupActiveChanged(bool isActive);
  void HandleOnMysteryMultiplierValueChanged(int value);
  void Paint();

  Handle<ActivePowerups> _activePowerups;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Label> _label;
  Color _idleColor{1, 0.92156863f, 0.015686275f, 1};
  /// Every blink starts from this.
  Color _blinkBaseColor = Colors::White;
  Color _scoreBoosterBlinkColor{0, 0, 1, 1};
  Color _scoreDoublerPowerupBlinkColor{0, 1, 0, 1};
  Color _mysteryPowerupColor{0, 1, 1, 1};
  /// Changes a second, to the colour or back.
  float _blinkFrequency = 3;
  float _mysteryBlinkFrequency = 6;
  /// In seconds; also that of the mystery blink.
  float _boosterBlinkingDuration = 4;
  Handle<Common::IntVariable> _mysteryMultiplier;

  // The seconds that each blink has run, while it does.
  std::optional<float> _boosterBlink;
  std::optional<float> _doublerBlink;
  std::optional<float> _mysteryBlink;
  /// A further booster puts the end off.
  float _boosterBlinkEnd = 0;
  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
