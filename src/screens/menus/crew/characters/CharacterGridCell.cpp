/*
 * Shows one character as a dressed and posed model in a card that is reused while the grid
 * scrolls. SetData binds the cell to a character and a grid, and UpdateVisuals then asks that grid
 * for the outfit; the answer reaches HandleThumbnailLoaded, which dresses the model and shows the
 * picture. `_characterGrid` also marks whether the cell is bound: after Disconnect, presses and
 * changes of selection have no effect.
 */
#include "screens/menus/crew/characters/CharacterGridCell.h"

#include "controllers/Hub.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/animation/Animator.h"
#include "platform/rendering/Camera.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RenderImage.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void CharacterGridCell::Describe(TypeBuilder<CharacterGridCell>& type) {
  type.Base<CrewGridCell>();
  type.Field("_cellAnimator", &CharacterGridCell::_animator);
  type.Field("_selectedCharacterIndicator", &CharacterGridCell::_selectedCharacterIndicator, UI::Required());
  type.Field("_characterModelRoot", &CharacterGridCell::_characterModelRoot, UI::Required());
  type.Field("_characterModel", &CharacterGridCell::_characterModel, UI::Required());
  type.Field("_shadowTransform", &CharacterGridCell::_shadowTransform, UI::Required());
  type.Field("_shadowCenterPoint", &CharacterGridCell::_shadowCenterPoint, UI::Required());
  type.Operation("OnGridCellSelected", &CharacterGridCell::OnGridCellSelected);
}

void CharacterGridCell::SetData(std::shared_ptr<AvailableCharacter> character, Handle<ICharacterGrid> characterGrid,
                                bool isSelectedCharacter) {
  // A reused cell may still be bound to its former character, so that tie and its subscription end
  // first.
  Disconnect();
  _character = std::move(character);
  _characterGrid = characterGrid;
  // The model still wears the outfit of the character before, so it stays hidden until the new one
  // has loaded.
  _characterModel->Owner()->SetActive(false);
  _selectedCharacterIndicator->SetActive(isSelectedCharacter);
  RefreshOwnedIndicator();
  Hub::Characters().OnSelectedCharacterChanged.Add(&_whileInGrid.emplace(), this,
                                                   &CharacterGridCell::HandleSelectedCharacterChanged);
  Begin(_character->ID(), BreadcrumbNotificationsHelper::CharacterNotification(_character->ID()));
}

void CharacterGridCell::UpdateVisuals() {
  const std::optional<std::string> lastWorn = _character->LastSelectedOutfit();
  // A character without a last worn outfit, or with an empty id for it, appears in his first one.
  _displayedOutfitId = IsNullOrEmpty(lastWorn) ? _character->Data->Outfits.front()->ID : *lastWorn;
  // The answer can come after the cell has moved on, so the lambda keeps what was asked for and
  // compares. If outfit A was requested and then B, the answer for A is dropped; after
  // CleanupElement the character is null and no answer fits.
  const auto show = [this, character = _character,
                     outfitId = _displayedOutfitId](const Handle<ICharacterOutfitConfig>& outfit) {
    if (IsRunning() && character == _character && outfitId == _displayedOutfitId) HandleThumbnailLoaded(outfit);
  };
  _characterGrid->LoadThumbnail(_character->Data->BundleID, _displayedOutfitId, {this, show});
  ShowNotificationIcon();
}

void CharacterGridCell::ShowNotificationIcon() { NotificationNode().CheckForNotifications(); }

void CharacterGridCell::HandleThumbnailLoaded(const Handle<ICharacterOutfitConfig>& outfit) {
  // After a failed load the model stays hidden, and the cell no longer passes presses to the grid.
  if (!outfit) return Disconnect();
  SetLoading(false);
  _characterModel->Owner()->SetActive(true);
  outfit->ApplyToCharacter(*_characterModel->CharacterGraphics(), true);
  _characterModel->PoseForScrolling();
  _characterModel->Initialize();
  // The shadow is placed from an attach point of the model, so the outfit and the pose must come
  // first.
  PlaceShadow();
  ShowPicture(_characterModel->Owner());
}

void CharacterGridCell::PlaceShadow() {
  const SceneObject* centre = _characterModel->CharacterGraphics()->AttachPoints()->GetAttachPoint(_shadowCenterPoint);
  if (!centre || !_renderImage || !_renderImage->Camera()) return;
  // `side` is the distance from the middle of the view, from -.5 to .5. An x of .75 gives .25,
  // which in a picture 200 wide puts the shadow at .25 * 100 = 25; its height stays as it was.
  const float side = _renderImage->Camera()->WorldToViewportPoint(centre->Position()).x - .5f;
  if (std::abs(side) > .5f) return;  // A stage aims its camera only once it has a target.
  const float halfWidth = Rectangle::Of(_renderImage->Owner())->Size().x / 2;
  _shadowTransform->SetAnchoredPosition({side * halfWidth, _shadowTransform->AnchoredPosition().y});
}

// The page moves the highlight.
void CharacterGridCell::HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected) {
  if (!_characterGrid) return;
  const bool isOwn = selected.Character == _character->ID();
  _selectedCharacterIndicator->SetActive(isOwn);
  // The cell of the selected character goes on to ask for its thumbnail again, as the outfit that
  // he wore last may have changed.
  if (!isOwn) return;
  RefreshOwnedIndicator();
  UpdateVisuals();
}

void CharacterGridCell::OnGridCellSelected() {
  if (_characterGrid) _characterGrid->HandleCellSelected(*this);
}

void CharacterGridCell::CleanupElement() {
  CrewGridCell::CleanupElement();
  // The grid reads the character and the outfit id from the cell to unload the thumbnail, so it
  // has to be told before the lines below clear the binding and the character.
  if (_characterGrid) _characterGrid->HandleCellCleanedUp(*this);
  _characterModel->CharacterGraphics()->CleanupProps();
  Disconnect();
  _character = nullptr;
}

void CharacterGridCell::Disconnect() {
  _characterGrid = nullptr;
  _whileInGrid.reset();
}

}  // namespace Tevo::Vaskor
