#pragma once

#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "meta/profile/NotificationStates.h"
#include "screens/menus/shop/StorePanel.h"
#include "screens/menus/shop/widgets/ShopWidget.h"
#include "ui/lists/ScrollListSnapping.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Vaskor {

/// The tab of offers: the game data's shop layout as one recycled list. It is built once, and kept up to date in place.
class ShopPanel : public StorePanel, public UI::IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<ShopPanel>& type);

  void BuildShopPage();

  int GetNumberOfChildren(UI::UIRecycleScrolling&) override { return static_cast<int>(_widgetInfo.size()); }
  SceneObject* GetElementParent(UI::UIRecycleScrolling&, int index) override { return _widgetInfo[index].Parent; }
  UI::UIRecycleScrollingElement* GetElementTemplate(UI::UIRecycleScrolling&, int index) override {
    return _widgetInfo[index].WidgetTemplate;
  }
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

 protected:
  void HandleEnable() override;
  void HandleStart() override;
  void HandleDisable() override;
  /// The widgets count frames, and none have passed while the game was in the background.
  void HandlePause(bool isPaused) override;

 private:
  struct ShopWidgetInfo {
    Handle<SceneObject> Parent;
    Handle<ShopWidget> WidgetTemplate;
    std::shared_ptr<Meta::Data::ShopWidgetData> Data;
    /// The marker that leads here, until the widget has been seen.
    std::shared_ptr<Vaskor::BreadcrumbNotification> BreadcrumbNotification;
  };

  void HandleFrame() override;
  Task<> BuildInNextFrame();
  SceneObject* CreateLayoutGroup(const std::string& layout);
  void AddShopWidget(SceneObject* parent, const std::shared_ptr<Meta::Data::ShopWidgetData>& slot);
  void SortSlots() const;
  void HideEmptyLayoutGroups() const;
  std::optional<int> FindSnapTarget() const;
  /// The slot itself when it has none.
  int HeadingAbove(int index) const;
  Task<> SnapTo(int index);
  void RefreshShopLayout();
  void HandleTryPurchase(ShopWidget* widget);

  /// May be missing, like the camera and the root for previews.
  Handle<Common::EventChannel> _refreshShopLayoutEvent;
  Handle<ShopLayoutGroupCollection> _shopLayoutGroupCollection;
  Handle<ShopWidgetCollection> _shopWidgetCollection;
  Handle<SceneObject> _shopRoot;
  Handle<UI::UIRecycleScrolling> _recycleScrolling;
  Handle<Camera> _renderCamera;
  Handle<SceneObject> _modelRoot;
  Handle<PurchaseFlowController> _purchaseFlowController;
  Handle<UI::ScrollListSnapping> _scrollListSnapping;
  /// Which markers the page scrolls to, the most urgent first.
  std::vector<UINotificationType> _notificationPriorityOrder;
  /// Raised when a marker has been seen; may be missing.
  Handle<Common::EventChannel> _notificationSeenEvent;

  /// By the list's index.
  std::vector<ShopWidgetInfo> _widgetInfo;
  std::vector<Handle<SceneObject>> _shopLayoutGroups;
  /// When the first of the promotions on the page ends.
  std::optional<DateTime> _nextExpiry;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
