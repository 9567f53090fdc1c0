/*
 * Turns the game data's shop layout into a flat vector of records, from which the recycling list
 * takes parent, template and data by index. BuildShopPage fills that vector one frame after the
 * start and then lets the list make its slots, since sorting, hiding empty groups and scrolling
 * work on what the list has made. Enabling, resuming, the refresh event, the purchase callback and
 * an expired promotion go to RefreshShopLayout instead, which takes slots out of the list but
 * keeps the records, so that an index still means the same record.
 */
#include "screens/menus/shop/ShopPanel.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/time/DateTimeCache.h"
#include "offers/products/PurchaseFlowController.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "screens/menus/shop/widgets/PlainShopWidgets.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

// Takes the earliest end: ends at 18:00 and 12:00 give 12:00. With no promotion running it is
// empty, and HandleFrame has nothing to wait for.
std::optional<DateTime> FirstEndOfPromotions() {
  std::optional<DateTime> first;
  for (const auto& promotion : RunningPromotions())
    if (const DateTime end = EndOf(*promotion); !first || end < *first) first = end;
  return first;
}

}  // namespace

void ShopPanel::Describe(TypeBuilder<ShopPanel>& type) {
  type.Base<StorePanel>();
  type.Field("_refreshShopLayoutEvent", &ShopPanel::_refreshShopLayoutEvent);
  type.Field("_shopLayoutGroupCollection", &ShopPanel::_shopLayoutGroupCollection, UI::Required());
  type.Field("_shopWidgetCollection", &ShopPanel::_shopWidgetCollection, UI::Required());
  type.Field("_shopRoot", &ShopPanel::_shopRoot, UI::Required());
  type.Field("_recycleScrolling", &ShopPanel::_recycleScrolling, UI::Required());
  type.Field("_renderCamera", &ShopPanel::_renderCamera);
  type.Field("_modelRoot", &ShopPanel::_modelRoot);
  type.Field("_purchaseFlowController", &ShopPanel::_purchaseFlowController, UI::Required());
  type.Field("_scrollListSnapping", &ShopPanel::_scrollListSnapping, UI::Required());
  type.Field("_notificationPriorityOrder", &ShopPanel::_notificationPriorityOrder);
  type.Field("_notificationSeenEvent", &ShopPanel::_notificationSeenEvent);
}

void ShopPanel::HandleEnable() {
  StorePanel::HandleEnable();
  _whileEnabled.emplace().Add(_refreshShopLayoutEvent, this, &ShopPanel::RefreshShopLayout);
  RefreshShopLayout();  // Another screen may have sold some of it meanwhile.
}

void ShopPanel::HandleStart() { Start(this, BuildInNextFrame()); }

// Making the panel has taken this frame's time, and it is still fading in.
Task<> ShopPanel::BuildInNextFrame() {
  co_await NextFrame();
  BuildShopPage();
}

void ShopPanel::HandleDisable() {
  StorePanel::HandleDisable();
  _whileEnabled.reset();
}

void ShopPanel::HandlePause(bool isPaused) {
  if (!isPaused && IsRunning()) RefreshShopLayout();
}

void ShopPanel::HandleFrame() {
  if (_nextExpiry && DateTimeCache::Now() > *_nextExpiry) RefreshShopLayout();
}

// Building

void ShopPanel::BuildShopPage() {
  _widgetInfo.clear();
  // The elements go before the groups, because a group may be the parent of some.
  _recycleScrolling->CleanupElements(true);
  for (const Handle<SceneObject>& group : std::exchange(_shopLayoutGroups, {})) Destroy(group);

  for (const auto& entry : ShopCatalogue().GetShopLayout()) {
    SceneObject* parent = entry->Layout.empty() ? _shopRoot.Get() : CreateLayoutGroup(entry->Layout);
    for (const auto& slot : entry->Widgets) AddShopWidget(parent, slot);
  }
  // The records must be complete here, as the list asks this panel for count, parents and
  // templates.
  _recycleScrolling->SetProvider(this);
  _recycleScrolling->NotifyNewData(true);
  HideEmptyLayoutGroups();
  SortSlots();
  _nextExpiry = FirstEndOfPromotions();
  if (const std::optional<int> target = FindSnapTarget(); target && IsRunning())
    StartRoutine(SnapTo(HeadingAbove(*target)));
}

SceneObject* ShopPanel::CreateLayoutGroup(const std::string& layout) {
  const Handle<SceneObject> original = _shopLayoutGroupCollection->GetAsset(layout);
  if (original) return _shopLayoutGroups.emplace_back(Instantiate(original, _shopRoot));
  Console::WriteWarning("No layout group found for Layout '{0}'", layout);
  return _shopRoot;
}

// The template itself answers, before an instance exists, whether the slot is shown. A slot it
// turns down gets no record, so indices count shown slots: if the second of five is refused, the
// third has index 1.
void ShopPanel::AddShopWidget(SceneObject* parent, const std::shared_ptr<Meta::Data::ShopWidgetData>& slot) {
  const Handle<ShopWidget> original = _shopWidgetCollection->TemplateFor(*slot);
  if (!original || !original->ShouldShowWidget(*slot)) return;
  _widgetInfo.push_back({parent, original, slot, nullptr});
  const std::string path = original->GetBreadcrumbNotificationPath(*slot);
  if (path.empty()) return;
  const auto unseen = Hub::Breadcrumbs().GetNotifications(path, false);
  if (!unseen.empty()) _widgetInfo.back().BreadcrumbNotification = unseen.front();
}

// The groups were made before the slots that stand between them.
void ShopPanel::SortSlots() const {
  // Each pass sends one child to the end, so the last pass leaves list order. With children G, A,
  // C and the slots A, one in group G, and C, they become G C A, then C A G, then A G C. A group
  // with several slots ends up where its last slot puts it.
  for (const auto& slot : _recycleScrolling->RecycleScrollingSlots()) {
    if (!slot) continue;
    SceneObject* parent = slot->Owner()->Parent();
    (parent == _shopRoot.Get() ? slot->Owner() : parent)->SetSiblingIndex(_shopRoot->ChildCount());
  }
}

void ShopPanel::HideEmptyLayoutGroups() const {
  for (const Handle<SceneObject>& group : _shopLayoutGroups) group->SetActive(group->ChildCount() > 0);
}

std::optional<int> ShopPanel::FindSnapTarget() const {
  const std::vector generic{UINotificationType::Generic};
  // Types are the outer loop, so urgency beats position: with the order X, Y, a Y marker at 1 and
  // an X marker at 6 give 6. A slot already built has given up its marker and is no target.
  for (const UINotificationType type : _notificationPriorityOrder.empty() ? generic : _notificationPriorityOrder)
    for (int index = 0; index < std::ssize(_widgetInfo); ++index)
      if (const auto& marker = _widgetInfo[index].BreadcrumbNotification; marker && marker->Type == type) return index;
  return std::nullopt;
}

Task<> ShopPanel::SnapTo(int index) {
  co_await EndOfFrame();
  const auto& slots = _recycleScrolling->RecycleScrollingSlots();
  if (index < std::ssize(slots) && slots[index])
    _scrollListSnapping->ScrollToElement(*Rectangle::Of(slots[index]->Owner()));
}

void ShopPanel::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  auto& widget = dynamic_cast<ShopWidget&>(element);
  ShopWidgetInfo& info = _widgetInfo[index];
  if (widget.ShopWidgetData == info.Data) return widget.Refresh();
  // The exchange empties the record, so a marker is marked seen once even if recycling builds the
  // slot again.
  if (const auto marker = std::exchange(info.BreadcrumbNotification, nullptr)) {
    marker->MarkPathSeen(marker->Path.value_or(""));
    if (_notificationSeenEvent) _notificationSeenEvent->Raise();
  }
  // Before BuildElement, because a widget such as BundleShopWidget uses the camera while it builds
  // its product.
  widget.SetRenderElements(_renderCamera, _modelRoot);
  widget.SetPurchaseFlowController(_purchaseFlowController);
  widget.BuildElement(index, info.Data, {this, &ShopPanel::HandleTryPurchase});
}

// Starts at the index itself, so a banner is its own heading. With banners at 0 and 4, index 6
// gives 4.
int ShopPanel::HeadingAbove(int index) const {
  for (int above = index; above >= 0; --above)
    if (dynamic_cast<const BannerShopWidget*>(_widgetInfo[above].WidgetTemplate.Get())) return above;
  return index;
}

// Keeping it up to date

void ShopPanel::RefreshShopLayout() {
  if (_widgetInfo.empty()) return;
  // Records are kept, so a slot already removed is asked to go again while it is not to be shown.
  // Slots refused while building have no record, and cannot appear here.
  for (int index = 0; index < std::ssize(_widgetInfo); ++index)
    if (const ShopWidgetInfo& info = _widgetInfo[index]; !info.WidgetTemplate->ShouldShowWidget(*info.Data))
      _recycleScrolling->RemoveSpecificSlot(index);
  HideEmptyLayoutGroups();
  _recycleScrolling->RefreshElements();
  _recycleScrolling->UpdateRecycleScrolling();  // Others move up into the room.
  _nextExpiry = FirstEndOfPromotions();
}

void ShopPanel::HandleTryPurchase(ShopWidget* widget) {
  if (widget->ProductData)
    _purchaseFlowController->DoPurchase(widget->ProductData, {this, &ShopPanel::RefreshShopLayout});
}

}  // namespace Tevo::Vaskor
