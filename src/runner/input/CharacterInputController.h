#pragma once

#include "core/variables/References.h"
#include "platform/objects/Component.h"
#include "runner/fwd.h"
#include "runner/input/GestureInputType.h"

namespace Tevo::RunnerCore::Character {

/// Keeps the player's latest gesture and offers it to the motor ahead of every frame's fixed steps, until it is taken
/// or too old.
class CharacterInputController : public Component {
 public:
  static constexpr float MaximumInputQueueDuration = 0.5f;

  static void Describe(TypeBuilder<CharacterInputController>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleInput() override;
  void HandleGesture(GestureInputType gesture);
  void OfferQueuedInput();

  Handle<CharacterMotor> _motor;
  /// Counts the gestures that the motor has taken.
  Common::IntReference _moveCounter;
  /// Gets the double taps that it has not. May be missing.
  Handle<Common::EventChannel> _doubleTapEvent;
  Handle<Common::BoolVariable> _runPaused;

  GestureInputType _queuedInput = GestureInputType::None;
  float _queuedInputTimer = 0;
  bool _hasUnofferedSwipe = false;
};

}  // namespace Tevo::RunnerCore::Character
