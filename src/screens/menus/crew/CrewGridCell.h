#pragma once

#include <optional>
#include <string>

#include "core/channels/Subscriptions.h"
#include "platform/animation/fwd.h"
#include "platform/rendering/fwd.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

/// Base of the cards of characters and boards: a model in a picture, with marks and a badge.
class CrewGridCell : public UI::UIRecycleScrollingElement {
 public:
  static constexpr const char* SelectedBoolAnimatorParameter = "Selected";
  static void Describe(TypeBuilder<CrewGridCell>& type);

  /// Of the character or board; empty while the cell is not in the grid.
  const std::string& ItemId() const { return _itemId; }
  /// Until its thumbnail is there, so for good when that fails.
  bool IsLoading() const { return _isLoading; }
  BreadcrumbNotificationNode& NotificationNode() const;

  /// A picture on a `ModelStage` needs no camera.
  void SetRenderElements(Camera* camera, SceneObject* modelRoot);
  void SetSelectionState(bool isSelected);
  void CleanupElement() override;

 protected:
  void HandleDisable() override;

  /// Shows a new item, not highlighted and loading.
  void Begin(const std::string& itemId, std::string notificationPath);
  void SetLoading(bool isLoading);
  void ShowPicture(SceneObject* target);
  /// What moves under the grid's root while the cell is shown.
  virtual SceneObject* RenderRoot() const = 0;
  /// Forgets the grid, and stops listening to the controller.
  virtual void Disconnect() = 0;

  Handle<SceneObject> _ownedIndicator;
  /// For what a cell hears about its item. `Disconnect` ends it.
  std::optional<Common::Subscriptions> _whileInGrid;
  // These may be missing.
  Handle<Animator> _animator;
  Handle<UI::RenderImage> _renderImage;

 private:
  Handle<Image> _selectedCellFrame;
  Handle<BreadcrumbNotificationNode> _notificationNode;
  Handle<SceneObject> _loadingIndicator;

  Handle<SceneObject> _gridModelsRoot;
  std::string _itemId;
  bool _isLoading = false;
};

}  // namespace Tevo::Vaskor
