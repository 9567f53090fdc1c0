#pragma once

#include "platform/animation/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

class TeleportEffectController;

/// On the model of a board that is ridden: plays its moves, and owns its teleport effect.
class RunHoverboardController : public Component {
 public:
  static void Describe(TypeBuilder<RunHoverboardController>& type);
  /// That of the board under the runner, or null.
  static RunHoverboardController* Of(MainCharacterSystem& characterSystem);

  const Handle<Animator>& HoverboardAnimator() const { return _animator; }
  void StartGlide() { _startGlide.Raise(); }
  void EndGlide() { _endGlide.Raise(); }
  void Jump() { _jump.Raise(); }
  void DoubleJump() { _doubleJump.Raise(); }

  // A board without a teleport effect ignores these.
  void Initialize(CharacterInfo* character);
  void Cleanup();
  void StartEffects(CharacterInfo* character);
  void PauseEffects();

 private:
  void ReleaseOnDestroy() override { Cleanup(); }

  Handle<Animator> _animator;
  DesignerEvent<> _startGlide;
  DesignerEvent<> _endGlide;
  DesignerEvent<> _doubleJump;
  DesignerEvent<> _jump;
  Handle<TeleportEffectController> _teleportVFXTemplate;

  Handle<TeleportEffectController> _teleportVFX;
};

}  // namespace Tevo::Vaskor
