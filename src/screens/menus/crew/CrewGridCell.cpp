/*
 * Takes a card through its recycled life in the grid. Begin binds it to an item, not highlighted
 * and loading, and ShowPicture later points the picture at a model. While the card is in use its
 * render root hangs under the grid's models root, if it was given one; HandleDisable takes it back
 * and ends what the card listens to.
 */
#include "screens/menus/crew/CrewGridCell.h"

#include "platform/animation/Animator.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Vaskor {

void CrewGridCell::Describe(TypeBuilder<CrewGridCell>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Field("_selectedCellFrame", &CrewGridCell::_selectedCellFrame, UI::Required());
  type.Field("_ownedIndicator", &CrewGridCell::_ownedIndicator, UI::Required());
  type.Field("_notificationNode", &CrewGridCell::_notificationNode, UI::Required());
  type.Field("_renderImage", &CrewGridCell::_renderImage);
  type.Field("_loadingIndicator", &CrewGridCell::_loadingIndicator);
}

BreadcrumbNotificationNode& CrewGridCell::NotificationNode() const { return *_notificationNode; }

void CrewGridCell::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  // A cell without a picture never stores the models root, so Begin leaves its render root where
  // it is.
  if (!_renderImage) return;
  if (camera) _renderImage->SetCamera(camera);
  _gridModelsRoot = modelRoot;
}

void CrewGridCell::SetSelectionState(bool isSelected) {
  _selectedCellFrame->SetEnabled(isSelected);
  if (_animator) _animator->SetBool(SelectedBoolAnimatorParameter, isSelected);
}

void CrewGridCell::Begin(const std::string& itemId, std::string notificationPath) {
  _itemId = itemId;
  Owner()->SetName(itemId);  // Scripts and tests press it by this name.
  // The path goes in before the check, or a recycled cell would be checked for its former item.
  _notificationNode->SetPath(std::move(notificationPath));
  _notificationNode->CheckForNotifications();
  SetSelectionState(false);
  if (_gridModelsRoot) RenderRoot()->SetParent(_gridModelsRoot, Keep::Local);
  SetLoading(true);
}

void CrewGridCell::SetLoading(bool isLoading) {
  _isLoading = isLoading;
  if (_loadingIndicator) _loadingIndicator->SetActive(isLoading);
}

void CrewGridCell::ShowPicture(SceneObject* target) {
  if (!_renderImage) return;
  _renderImage->SetEnabled(true);
  _renderImage->SetTarget(target);
}

void CrewGridCell::CleanupElement() {
  UIRecycleScrollingElement::CleanupElement();
  // Only this clears the id. HandleDisable keeps it, so a cell that is merely disabled still
  // answers with its item.
  _itemId.clear();
}

void CrewGridCell::HandleDisable() {
  // These two steps stand before the early return because cells without a picture load and listen
  // too.
  _isLoading = false;
  Disconnect();
  if (!_renderImage) return;
  // Undoes the move made in Begin, so the model does not stay behind under the grid's root.
  if (RenderRoot()) RenderRoot()->SetParent(Owner(), Keep::Local);
  _renderImage->SetEnabled(false);
  _renderImage->SetTarget(nullptr);
}

}  // namespace Tevo::Vaskor
