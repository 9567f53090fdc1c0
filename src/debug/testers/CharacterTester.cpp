/*
 * Keeps a character model in step with the choice held in public fields. Other code simply writes
 * those fields; HandleFrame compares them with the last applied choice and calls Refresh when they
 * differ. Refresh then dresses the model, picks its animations by visual mode and shows or hides
 * the board.
 */
#include "debug/testers/CharacterTester.h"

#include <utility>

#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void CharacterTester::Describe(TypeBuilder<CharacterTester>& type) {
  type.Base<Component>();
  type.Field("_characterGraphics", &CharacterTester::_characterGraphics, UI::Required());
  type.Field("_propsController", &CharacterTester::_propsController, UI::Required());
  type.Field("_randomContainer", &CharacterTester::_randomContainer);
  type.Field("_currentCharacter", &CharacterTester::CurrentCharacter);
  type.Field("_currentOutfit", &CharacterTester::CurrentOutfit);
  type.Field("_visualMode", &CharacterTester::VisualMode);
  type.Field("_useOutfitSpecificAnimator", &CharacterTester::UseOutfitSpecificAnimator);
  type.Field("_showHoverboard", &CharacterTester::ShowHoverboard);
  type.Field("_boardVariation", &CharacterTester::BoardVariation);
}

// The attach points are handed over first, because the Refresh after it may already put a board on
// through the controller.
void CharacterTester::HandleStart() {
  _propsController->CharacterAttachPoints = _characterGraphics->AttachPoints();
  Refresh();
}

void CharacterTester::HandleFrame() {
  if (CurrentChoice() != _applied) Refresh();
}

void CharacterTester::Refresh() {
  // Recorded before the check below, so a missing character is warned about once per change and
  // not on every frame.
  const Choice last = std::exchange(_applied, CurrentChoice());
  if (!CurrentCharacter) return Console::WriteWarning("Unable to refresh character. There isn't one selected.");
  CharacterOutfit& outfit = *CurrentCharacter->Outfits.at(CurrentOutfit);
  outfit.ApplyToCharacter(*_characterGraphics, VisualMode, UseOutfitSpecificAnimator);

  const bool hasBoard = BoardVariation && ShowHoverboard;
  // Idle mode for an outfit without an idle animator falls through to the run animations below.
  if (VisualMode == OutfitVisualMode::Idle && outfit.MenuConfig.IdleAnimator) {
    _characterGraphics->RefreshProps();
    // Only a change of outfit on the same character sets the trigger: going from outfit 0 to 1
    // does, switching the character does not.
    if (last.Character == CurrentCharacter && last.Outfit != CurrentOutfit)
      _characterGraphics->Animator()->SetTrigger("OutfitChanged");
    _propsController->HideHoverboard();
  } else if (VisualMode != OutfitVisualMode::Menu) {
    _characterGraphics->UseRunAnimations();
    ShowBoard(hasBoard ? BoardVariation->BoardTemplate() : nullptr);
  } else if (!UseOutfitSpecificAnimator) {
    _characterGraphics->UseMenuAnimations();
    ShowBoard(hasBoard ? BoardVariation->MenuTemplate() : nullptr);
  }
  if (_randomContainer) ShareRandom(*_characterGraphics->Animator(), _randomContainer->Random());
}

// The layer's weight and the board change together, so the Hoverboard layer counts only while a
// board is asked for.
void CharacterTester::ShowBoard(SceneObject* boardTemplate) {
  Animator& animator = *_characterGraphics->Animator();
  animator.SetLayerWeight(animator.LayerIndex("Hoverboard"), boardTemplate ? 1 : 0);
  if (boardTemplate)
    _propsController->ShowHoverboard(boardTemplate);
  else
    _propsController->HideHoverboard();
}

}  // namespace Tevo::Vaskor
