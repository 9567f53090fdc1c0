/*
 * Finds the controller on the runner's current board and manages the life of its teleport effect.
 * Initialize creates the effect once from the template, PauseEffects and StartEffects stop and
 * restart that same instance, and Cleanup, which also runs on destruction, stops it and destroys
 * its object.
 */
#include "run/boards/RunHoverboardController.h"

#include "platform/animation/Animator.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/figure/TeleportEffectController.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void RunHoverboardController::Describe(TypeBuilder<RunHoverboardController>& type) {
  type.Base<Component>();
  type.Field("_animator", &RunHoverboardController::_animator);
  type.Field("_startGlide", &RunHoverboardController::_startGlide);
  type.Field("_endGlide", &RunHoverboardController::_endGlide);
  type.Field("_doubleJump", &RunHoverboardController::_doubleJump);
  type.Field("_jump", &RunHoverboardController::_jump);
  type.Field("_teleportVFXTemplate", &RunHoverboardController::_teleportVFXTemplate);
}

RunHoverboardController* RunHoverboardController::Of(MainCharacterSystem& characterSystem) {
  const SceneObject* board = characterSystem.MainCharacter()->Graphics()->PropsController()->Hoverboard;
  return board ? board->GetComponent<RunHoverboardController>() : nullptr;
}

void RunHoverboardController::Initialize(CharacterInfo* character) {
  // Without the second test, a repeated call would create another effect and lose hold of the
  // first.
  if (!_teleportVFXTemplate || _teleportVFX) return;
  _teleportVFX = Instantiate(_teleportVFXTemplate);
  _teleportVFX->Initialize(character);
}

void RunHoverboardController::Cleanup() {
  if (!_teleportVFX) return;
  _teleportVFX->Cleanup();
  Destroy(_teleportVFX->Owner());
}

void RunHoverboardController::StartEffects(CharacterInfo* character) {
  if (_teleportVFX) _teleportVFX->Initialize(character);
}

// Keeps the instance, unlike Cleanup, so that StartEffects can initialize it again without
// instantiating the template.
void RunHoverboardController::PauseEffects() {
  if (_teleportVFX) _teleportVFX->Cleanup();
}

}  // namespace Tevo::Vaskor
