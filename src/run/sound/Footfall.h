#pragma once

#include "platform/animation/fwd.h"
#include "run/fwd.h"
#include "run/sound/AnimationClipEventAudioController.h"

namespace Tevo::Vaskor {

/// Chooses the sound of the runner's steps and landings by what is under him. The clips cannot: they know nothing of
/// the ground, and run on unseen under a board or a jetpack.
class Footfall : public Component {
 public:
  static void Describe(TypeBuilder<Footfall>& type);

  /// For the clip event of a foot that comes down.
  void Step();

 private:
  void HandleStart() override;
  void Land();
  bool IsOnBoard() const;

  Handle<CharacterGraphicsController> _graphics;
  Handle<Animator> _animator;
  Handle<AnimationClipEventAudioController> _sounds;
  AnimationClipEventAudioController::EventKind _groundStep, _roofStep, _groundLanding, _roofLanding, _boardLanding;
  /// A slower landing, as after the hop of a lane change, is only a step.
  float _quietestLandingSpeed = 40;

  /// The one above it.
  Handle<CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
