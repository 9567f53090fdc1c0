#pragma once

#include <deque>
#include <optional>
#include <string>

#include "core/channels/Subscriptions.h"
#include "platform/rendering/fwd.h"
#include "ui/lists/ScrollingGridController.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;
class CrewGridCell;

/// Base of the characters and the boards page: a recycled grid of cards, of which one is highlighted. A page is no
/// panel itself; it follows the panel above it.
class CrewPage : public Component {
 public:
  static void Describe(TypeBuilder<CrewPage>& type);

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  /// Writes what the page shows into the panel's context, so that coming back finds it again.
  virtual void StoreShownItem(UI::NavigationContext& context) const = 0;
  virtual void BuildElement(UI::UIRecycleScrollingElement& element, int index) = 0;

  void BuildGrid(int count);
  void GiveRenderElements(CrewGridCell& cell) const;
  /// At the end of the frame, when the grid has its layout.
  void ScrollTo(int index) { _indexToScrollTo = index; }

  /// Highlights it in place of the last, and clears its badge.
  void SelectCell(CrewGridCell& cell);
  /// The same for the cell of this item, if it is in sight.
  void SelectCellOf(const std::string& itemId);
  void ForgetCell(const CrewGridCell& cell);

  void RefreshTabBadge() const;
  /// Where the tab's badge points, seen from the tab: "kipper.jumper".
  std::optional<std::string> BadgeTarget() const;

  /// A thumbnail's meshes are made as it is first shown, so only one answer is passed on in each frame.
  template <class Config>
  Action<Handle<Config>> Paced(Action<Handle<Config>> onLoaded) {
    return {this, [this, onLoaded](const Handle<Config>& config) {
              if (!config) return onLoaded(config);
              _waitingModels.push_back([onLoaded, config] {
                if (config) onLoaded(config);  // Its card may have scrolled away, and unloaded it.
              });
            }};
  }

  /// For the large figure, which goes before the thumbnails.
  void ShowNext(Action<> show) { _waitingModels.push_front(std::move(show)); }

  /// Changing the tab unloads every bundle of the queue's kind. When the player leaves the screen, the next one may
  /// already show models from some of them, and keeps those.
  template <class Queue>
  void CleanUp(Queue& queue) const {
    if (_parentHiding)
      queue.ReturnAssets();
    else
      queue.Cleanup();
  }

  Handle<UI::Slice> _parentSlice;
  /// Made by `HandleEnable`.
  std::optional<Common::Subscriptions> _whileEnabled;
  Handle<CrewGridCell> _selectedCell;
  bool _hasBeenShown = false;

 private:
  void HandleFrame() override;
  void HandleLateFrame() override;
  void HandlePrepareHide();
  Task<> FillGridNextFrame();

  /// Of the page's tab; may be missing.
  Handle<BreadcrumbNotificationNode> _notificationNode;
  Handle<UI::ScrollingGridController> _gridController;
  Handle<CrewGridCell> _gridCellTemplate;
  /// Missing for cells that bring their own.
  Handle<Camera> _gridCamera;
  Handle<SceneObject> _grid3DElementsRoot;

  std::deque<Action<>> _waitingModels;
  std::optional<int> _indexToScrollTo;
  bool _parentHiding = false;
};

}  // namespace Tevo::Vaskor
