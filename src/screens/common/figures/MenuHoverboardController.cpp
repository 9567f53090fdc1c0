/*
 * Ties a board model to its rider: it claims his sneakers, switches the board's effects, hands him
 * to the teleport and passes animation events to the handlers, and disabling gives the sneakers
 * back and cleans up the teleport.
 */
#include "screens/common/figures/MenuHoverboardController.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/figures/MenuTeleportEffectController.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void MenuHoverboardController::Describe(TypeBuilder<MenuHoverboardController>& type) {
  type.Base<Component>();
  type.Field("_eventHandlers", &MenuHoverboardController::_eventHandlers);
  type.Field("_showSneakers", &MenuHoverboardController::_showSneakers);
  type.Field("_effects", &MenuHoverboardController::_effects);
  type.Field("_teleportVFX", &MenuHoverboardController::_teleportVFX);
}

void MenuHoverboardController::Initialize(MenuCharacter& character, bool showEffects) {
  _character = &character;
  // The exchange raises the flag and tests its old value, so a second call does not add this owner
  // again.
  if (_showSneakers && !std::exchange(_ownsSneakers, true)) character.PropsController()->AddSneakerOwner(this);
  Initialize(showEffects);
}

// Works with the character stored earlier, whom the teleport gets only when effects are shown.
void MenuHoverboardController::Initialize(bool showEffects) {
  for (const Handle<SceneObject>& effect : _effects) effect->SetActive(showEffects);
  if (showEffects && _teleportVFX) _teleportVFX->Initialize(_character);
}

void MenuHoverboardController::HandleDisable() {
  // Lowering the flag in the same step removes the owner once, and only if it was added.
  if (std::exchange(_ownsSneakers, false) && _character) _character->PropsController()->RemoveSneakerOwner(this);
  if (_teleportVFX) _teleportVFX->Cleanup();
}

void MenuHoverboardController::OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) {
  for (const CharacterAnimationEventHandler& handler : _eventHandlers) handler.OnEventTriggered(eventType);
}

}  // namespace Tevo::Vaskor
