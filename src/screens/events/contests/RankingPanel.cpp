#include "screens/events/contests/RankingPanel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/LayoutGroups.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/events/contests/ScoreWidget.h"
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/UIExtensions.h"

namespace Tevo::Vaskor {

using UI::UIExtensions::GetLocalRectRelativeTo;
using UI::UIExtensions::GetWorldRect;

void RankingPanel::Describe(TypeBuilder<RankingPanel>& type) {
  type.Base<Component>();
  type.Field("_recycleScrolling", &RankingPanel::_recycleScrolling, UI::Required());
  type.Field("_scrollView", &RankingPanel::_scrollView, UI::Required());
  type.Field("_stickyRow", &RankingPanel::_stickyRow, UI::Required());
  type.Field("_facebookWidget", &RankingPanel::_facebookWidget, UI::Required());
  type.Field("_updateDataOnEnable", &RankingPanel::_updateDataOnEnable);
}

void RankingPanel::RefreshFacebookWidget() { _facebookWidget->RefreshAsInvitation(); }

void RankingPanel::UpdateWhenEnabled() {
  _updateDataOnEnable = true;
  if (IsRunning()) UpdateDataIfDue();
}

void RankingPanel::UpdateDataIfDue() {
  if (std::exchange(_updateDataOnEnable, false)) UpdateData();
}

void RankingPanel::ShowPlayers(std::vector<std::shared_ptr<MetaPlayer>> players) {
  _players = std::move(players);
  const auto own = std::ranges::find(_players, true, &MetaPlayer::IsMe);
  _ownIndex = own == _players.end() ? -1 : static_cast<int>(own - _players.begin());
  if (_ownIndex >= 0) _stickyRow->BuildWidget(*own, _ownIndex);
  _stickyRow->Owner()->SetActive(false);
  _scrolledAtHeight = 0;

  _recycleScrolling->SetProvider(this);
  _recycleScrolling->CleanupElements(true);  // As many players as before may have other scores, and other parents.
  _recycleScrolling->NotifyNewData(true);
}

void RankingPanel::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  auto& row = static_cast<ScoreWidget&>(element);
  if (row.MetaPlayer() != _players.at(index)) row.BuildWidget(_players[index], index);
}

void RankingPanel::HandleLateFrame() {
  if (_ownIndex < 0 || !_recycleScrolling->IsRunning()) return;
  const Rectangle& row = *Rectangle::Of(_recycleScrolling->RecycleScrollingSlots()[_ownIndex]->Owner());
  // Also when something has come above or below the list, which then has another height.
  const float height = Rectangle::Of(_scrollView->Owner())->Size().y;
  if (std::exchange(_scrolledAtHeight, height) != height) ScrollTo(row);
  StickOwnRow(row);
}

// The row comes to the middle, as far as the list reaches. The first row in sight is whole: at the list's end, that
// takes some room below the last one.
void RankingPanel::ScrollTo(const Rectangle& row) {
  constexpr float LeastRoomBelow = 12;
  const Rectangle& list = *_scrollView->Content();
  const float viewHeight = GetLocalRectRelativeTo(*Rectangle::Of(_scrollView->Owner()), list).Size().y;
  std::vector<Rect> rows;
  for (const auto& slot : _recycleScrolling->RecycleScrollingSlots())
    if (slot) rows.push_back(GetLocalRectRelativeTo(*Rectangle::Of(slot->Owner()), list));
  const float end = std::ranges::min(rows, {}, [](const Rect& each) { return each.Min().y; }).Min().y;
  const float wantedTop = std::max(GetLocalRectRelativeTo(row, list).Center().y, end + viewHeight / 2) + viewHeight / 2;
  float top = end;
  for (const Rect& each : rows)
    if (each.Max().y <= wantedTop + 1) top = std::max(top, each.Max().y);
  if (wantedTop >= list.LocalRect().Max().y) top = list.LocalRect().Max().y;

  auto& lines = *list.Owner()->GetComponent<LayoutGroup>();
  Padding padding = lines.Padding();
  padding.Bottom = std::max(end - (top - viewHeight), LeastRoomBelow);
  lines.SetPadding(padding);
  const Rect whole = list.LocalRect();
  const float travel = whole.Size().y - viewHeight;
  if (travel > 0) _scrollView->SetVerticalPosition(1 - (whole.Max().y - top) / travel);
  _recycleScrolling->UpdateRecycleScrolling();
}

void RankingPanel::StickOwnRow(const Rectangle& row) {
  const Rect view = GetWorldRect(*Rectangle::Of(_scrollView->Owner())), own = GetWorldRect(row);
  const float reach = std::max(view.Size().y - own.Size().y, 0.f) / 2;
  const float offset = own.Center().y - view.Center().y;
  SceneObject& copy = *_stickyRow->Owner();
  copy.SetActive(std::abs(offset) > reach);
  if (copy.IsActiveSelf())
    copy.SetPosition({copy.Position().x, view.Center().y + std::clamp(offset, -reach, reach), copy.Position().z});
}

}  // namespace Tevo::Vaskor
