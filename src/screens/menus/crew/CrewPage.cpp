/*
 * Runs a grid page from enabling to disabling. HandleEnable listens to the panel above and holds
 * the grid back for one frame; derived pages then call BuildGrid. After that HandleFrame shows at
 * most one waiting model a frame, and HandleLateFrame carries out a pending scroll. _parentHiding
 * tells leaving the screen from changing the tab, and decides in HandleDisable whether the slots
 * are cleaned up.
 */
#include "screens/menus/crew/CrewPage.h"

#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "platform/rendering/Camera.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/menus/crew/CrewGridCell.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void CrewPage::Describe(TypeBuilder<CrewPage>& type) {
  type.Base<Component>();
  type.Field("_notificationNode", &CrewPage::_notificationNode);
  type.Field("_gridController", &CrewPage::_gridController, UI::Required());
  type.Field("_gridCellTemplate", &CrewPage::_gridCellTemplate, UI::Required());
  type.Field("_gridCamera", &CrewPage::_gridCamera);
  type.Field("_grid3DElementsRoot", &CrewPage::_grid3DElementsRoot);
}

void CrewPage::HandleEnable() {
  // Reset at each enabling, or a later change of tab would be taken for leaving the screen.
  _parentHiding = false;
  _parentSlice = Owner()->GetComponentInParent<UI::Slice>();
  // emplace drops what is left of an earlier enabling, so the handler is never held twice.
  _parentSlice->OnPrepareHide.Add(&_whileEnabled.emplace(), this, &CrewPage::HandlePrepareHide);
  StartRoutine(FillGridNextFrame());
}

// The cards, each with a skeleton, cost as much to make as the rest of the page.
Task<> CrewPage::FillGridNextFrame() {
  _gridController->GetComponent<UI::UIRecycleScrolling>()->SetEnabled(false);
  co_await NextFrame();
  _gridController->GetComponent<UI::UIRecycleScrolling>()->SetEnabled(true);
}

void CrewPage::HandlePrepareHide() {
  _parentHiding = true;
  // A disabled page has dropped its subscription, so it does not write over what the visible page
  // stores.
  StoreShownItem(*_parentSlice->NavigationContext());
}

void CrewPage::HandleDisable() {
  _whileEnabled.reset();
  _selectedCell = nullptr;
  // The waiting answers belong to cards of this showing and must not run once the page is off.
  _waitingModels.clear();
  if (!_parentHiding) _gridController->CleanupSlots();
}

void CrewPage::BuildGrid(int count) {
  // A wanted index can be past the end of the new list. Index 7 in a grid of 5 is dropped here,
  // since looking up its slot in HandleLateFrame would fail.
  if (_indexToScrollTo >= count) _indexToScrollTo.reset();
  _gridController->Setup(count, _gridCellTemplate.Get(),
                         [this](UI::UIRecycleScrollingElement& element, int index) { BuildElement(element, index); });
  RefreshTabBadge();
}

void CrewPage::GiveRenderElements(CrewGridCell& cell) const {
  cell.SetRenderElements(_gridCamera, _grid3DElementsRoot);
}

void CrewPage::HandleFrame() {
  if (_waitingModels.empty()) return;
  // Copied and removed before it runs. If it called ShowNext itself, removing the front afterwards
  // would throw away the new entry and keep the old one.
  const Action<> show = _waitingModels.front();
  _waitingModels.pop_front();
  show();
}

// Scrolling as far as the row lies between the first and the last always brings it into sight.
void CrewPage::HandleLateFrame() {
  if (!_indexToScrollTo) return;
  const auto& slots = _gridController->GetComponent<UI::UIRecycleScrolling>()->RecycleScrollingSlots();
  const auto heightOf = [](const auto& slot) { return Rectangle::Of(slot->Owner())->AnchoredPosition().y; };
  const float top = heightOf(slots.front()), bottom = heightOf(slots.back());
  // The exchange empties the request, so the page scrolls once and the player can then move the
  // list freely.
  const float row = heightOf(slots.at(*std::exchange(_indexToScrollTo, std::nullopt)));
  // Position 1 is the top and 0 the bottom. With top -100, bottom -900 and row -300 this gives 600
  // / 800 = 0.75. When all slots lie in one row, top equals bottom, and the test avoids dividing
  // by zero.
  if (top > bottom) _gridController->GetComponent<ScrollView>()->SetVerticalPosition((row - bottom) / (top - bottom));
}

void CrewPage::SelectCell(CrewGridCell& cell) {
  // Taken off before the new one is set, so choosing the same cell twice leaves it highlighted.
  if (_selectedCell) _selectedCell->SetSelectionState(false);
  _selectedCell = &cell;
  cell.SetSelectionState(true);
  cell.NotificationNode().ClearNotification();
  cell.NotificationNode().CheckForNotifications();
}

void CrewPage::SelectCellOf(const std::string& itemId) {
  // The old highlight goes even when no cell has this item; then no cell is selected.
  if (const Handle<CrewGridCell> last = std::exchange(_selectedCell, nullptr)) last->SetSelectionState(false);
  for (const Handle<CrewGridCell>& cell : Owner()->GetComponentsInChildren<CrewGridCell>())
    if (cell->ItemId() == itemId) SelectCell(*cell);
}

void CrewPage::ForgetCell(const CrewGridCell& cell) {
  // Compared by address, so a cell that is not the selected one changes nothing.
  if (_selectedCell.Get() == &cell) _selectedCell = nullptr;
}

void CrewPage::RefreshTabBadge() const {
  if (_notificationNode) _notificationNode->CheckForNotifications();
}

std::optional<std::string> CrewPage::BadgeTarget() const {
  // Checked first, so that the notification read below is the current one.
  RefreshTabBadge();
  if (!_notificationNode || !_notificationNode->DisplayedNotification()) return std::nullopt;
  return BreadcrumbNotificationsHelper::GetRelativePath(_notificationNode->DisplayedNotification()->Path.value_or(""),
                                                        _notificationNode->NodePath());
}

}  // namespace Tevo::Vaskor
