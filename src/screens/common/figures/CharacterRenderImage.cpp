/*
 * Loads a character's outfit, puts it on a `MenuCharacter` and points a `RenderImage` at the
 * model. `ShowCharacter` starts the request, `Dress` handles its answer, and `ShowPicture`
 * switches the image on. `CurrentCharacter` ties them together: it tells a repeated call from a
 * new one and a current answer from an outdated one. `Cleanup` undoes this so that the next call
 * starts afresh.
 */
#include "screens/common/figures/CharacterRenderImage.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "meta/GameDataManager.h"
#include "meta/data/CharacterData.h"
#include "platform/animation/AnimatorController.h"
#include "platform/console/Console.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/widgets/RenderImage.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void CharacterRenderImage::Describe(TypeBuilder<CharacterRenderImage>& type) {
  type.Base<Component>();
  type.Field("_charactersSystem", &CharacterRenderImage::_charactersSystem);
  type.Field("_renderImage", &CharacterRenderImage::_renderImage);
  type.Field("_characterModelRoot", &CharacterRenderImage::_characterModelRoot);
  type.Field("_characterModel", &CharacterRenderImage::_characterModel);
  type.Field("_customAnimator", &CharacterRenderImage::_customAnimator);
  type.Field("_thinkingOverlay", &CharacterRenderImage::_thinkingOverlay);
}

// The model's root may have been moved below the shared root, so it is not destroyed with this object.
void CharacterRenderImage::ReleaseOnDestroy() { Destroy(_characterModelRoot); }

// The root is only remembered here. The model moves below it at the next `ShowCharacter`.
void CharacterRenderImage::SetRenderElements(Camera* renderCamera, SceneObject* modelRoot) {
  _renderImage->SetCamera(renderCamera);
  _modelRoot = modelRoot;
}

void CharacterRenderImage::ShowCharacter(const CharacterOutfitIdentifier& characterIdentifier,
                                         OutfitVisualMode visualMode, bool usePoseAnimator) {
  if (_modelRoot) _characterModelRoot->SetParent(_modelRoot, Keep::Local);
  // For the same character, the visual mode and the pose flag of this call are ignored. To apply
  // new ones, call `Cleanup` first.
  if (CurrentCharacter == characterIdentifier) return ShowPicture();

  // Set before the request, since the answer is checked against it.
  CurrentCharacter = characterIdentifier;
  _thinkingOverlay->SetActive(true);
  const std::string id = characterIdentifier.Character.value_or("");
  const auto character = Meta::GameDataManager::Instance().Characters()->GetCharacter(id);
  if (!character || character->Outfits.empty())
    return Console::WriteError("CharacterRenderImage: No character found with id {0}", id);

  // The lambda copies its values because it may run after this call. If A is asked for and then B,
  // A's late answer finds B as current and is dropped, and B's dresses the model. A custom
  // animator rules out the pose animator.
  const auto dress = [=, this](const Handle<ICharacterOutfitConfig>& outfit) {
    if (CurrentCharacter == characterIdentifier) Dress(outfit, visualMode, usePoseAnimator && !_customAnimator);
  };
  // The outfit named in the identifier is not used for loading: the first in the character's list
  // is.
  _charactersSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(character->BundleID, character->Outfits.front()->ID,
                                                                    visualMode, {this, dress});
}

void CharacterRenderImage::Dress(const Handle<ICharacterOutfitConfig>& outfit, OutfitVisualMode visualMode,
                                 bool usePoseAnimator) {
  _thinkingOverlay->SetActive(false);
  // The menu and idle modes go through `MenuCharacter`, which also runs its `Initialize`. The
  // remaining modes apply the outfit straight to the graphics, so `OnInitializeComplete` is not
  // raised for them.
  if (visualMode == OutfitVisualMode::Menu)
    _characterModel->ShowOutfitDefault(outfit, usePoseAnimator);
  else if (visualMode == OutfitVisualMode::Idle)
    _characterModel->ShowOutfitIdles(outfit);
  else
    outfit->ApplyToCharacter(*_characterModel->CharacterGraphics(), true);
  // This comes after the outfit, whose own animator would otherwise replace the custom one.
  _characterModel->ShowCustomAnimator(_customAnimator);
  // Listeners get the model before the picture is switched on, so they can still pose or change
  // it.
  OnCharacterLoaded.Raise(_characterModel);
  ShowPicture();
}

void CharacterRenderImage::ShowPicture() {
  _renderImage->SetEnabled(true);
  _renderImage->SetTarget(_characterModel->Owner());
  // The target may be the same object as before with other clothes, so the image is told to
  // redraw.
  _renderImage->SetDirty();
}

void CharacterRenderImage::Cleanup() {
  _characterModelRoot->SetParent(Owner(), Keep::Local);
  _renderImage->SetEnabled(false);
  _renderImage->SetTarget(nullptr);
  // Forgetting the character makes the next call load again, even for the same one, and lets an
  // answer still on its way for him be dropped.
  CurrentCharacter = CharacterOutfitIdentifier::None;
}

}  // namespace Tevo::Vaskor
