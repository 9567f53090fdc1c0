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

namespace {

/// Where something begins and ends below the top of a list, in the list's units.
struct Extent {
  float Length() const { return End - Start; }
  float Middle() const { return (Start + End) / 2; }

  float Start, End;
};

Extent ExtentIn(const Rectangle& list, const Rectangle& part) {
  const Rect rect = GetLocalRectRelativeTo(part, list);
  const float top = list.LocalRect().YMax();
  return {top - rect.YMax(), top - rect.Y};
}

/// Where the first row begins that lies at or below `position`; 0 for a position above the list.
float StartOfRowAt(float position, const std::vector<Extent>& rows) {
  constexpr float RoundingError = 1;
  if (position <= 0) return 0;
  const auto next =
      std::ranges::find_if(rows, [&](const Extent& row) { return row.Start >= position - RoundingError; });
  return next == rows.end() ? position : next->Start;
}

}  // namespace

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
  // With an unchanged number of players the list would keep its rows, but scores and brackets may have changed.
  _recycleScrolling->CleanupElements(true);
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

// The row comes to the middle of the view, as far as the list reaches, and the view begins with a whole row. At the
// list's end that takes some room below the last one.
void RankingPanel::ScrollTo(const Rectangle& row) {
  const Rectangle& list = *_scrollView->Content();
  std::vector<Extent> rows;
  for (const auto& slot : _recycleScrolling->RecycleScrollingSlots())
    if (slot) rows.push_back(ExtentIn(list, *Rectangle::Of(slot->Owner())));
  const float lastEnd = std::ranges::max(rows, {}, &Extent::End).End;
  const float viewHeight = ExtentIn(list, *Rectangle::Of(_scrollView->Owner())).Length();
  const float start = StartOfRowAt(std::min(ExtentIn(list, row).Middle() - viewHeight / 2, lastEnd - viewHeight), rows);

  SetRoomBelow(start + viewHeight - lastEnd);
  const float travel = list.Size().y - viewHeight;
  if (travel > 0) _scrollView->SetVerticalPosition(1 - start / travel);
  _recycleScrolling->UpdateRecycleScrolling();
}

void RankingPanel::SetRoomBelow(float height) {
  constexpr float LeastHeight = 12;
  auto& lines = *_scrollView->Content()->Owner()->GetComponent<LayoutGroup>();
  Padding padding = lines.Padding();
  padding.Bottom = std::max(height, LeastHeight);
  lines.SetPadding(padding);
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
