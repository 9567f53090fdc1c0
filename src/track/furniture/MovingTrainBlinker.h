#pragma once

#include "platform/maths/Curve.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

class MovingTrainBlinkerConfig : public Asset {
 public:
  static void Describe(TypeBuilder<MovingTrainBlinkerConfig>& type);

  /// Over one blink, from 0 to 1. The lamps are on where it rounds to 1.
  Curve Animation;
  float Duration = 0;
  /// Negative for no end.
  int Loops = 0;
};

/// Lets the lamps of the train above it blink at the runner.
class MovingTrainBlinker : public Component {
 public:
  static void Describe(TypeBuilder<MovingTrainBlinker>& type);

  /// To be bound to a character trigger. A blink that is under way starts over.
  void OnCharacterEnter();

 private:
  /// The model must not go back to its pool in the dark of a blink.
  void HandleDisable() override { ShowLamps(1); }
  Task<> Blink();
  void ShowLamps(float progress) const;

  Handle<ThemeSystem> _themeSystem;
  Handle<MovingTrainBlinkerConfig> _config;
  /// Those that have blinked last, if the train has any.
  Handle<Material> _lamps;
};

}  // namespace Tevo::Vaskor
