/*
 * Runs a wheel of recycled entries with one selected. A drag marks the wheel as moved; once it is
 * released and slow enough, the late frame picks the entry nearest the frame and starts a glide to
 * it. Taps and the previous and next operations choose an index directly and leave the glide to
 * the same late frame. The set-up jumps to its first entry without a glide.
 */
#include "ui/lists/ScrollingSelector.h"

#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/ScrollingSelectorElement.h"

namespace Tevo::Components::UI {

void ScrollingSelector::Describe(TypeBuilder<ScrollingSelector>& type) {
  type.Base<Component>();
  type.Field("_scrollView", &ScrollingSelector::_scrollView, Required());
  type.Field("_recycleScrolling", &ScrollingSelector::_recycleScrolling, Required());
  type.Field("_elementsRoot", &ScrollingSelector::_elementsRoot, Required());
  type.Field("_entryTemplate", &ScrollingSelector::_entryTemplate, Required());
  type.Field("_selectedElementFrame", &ScrollingSelector::_selectedElementFrame, Required());
  type.Field("_snapVelocityThreshold", &ScrollingSelector::_snapVelocityThreshold);
  type.Field("_snapTime", &ScrollingSelector::_snapTime);
  type.Field("_selectedIndexChanged", &ScrollingSelector::_selectedIndexChanged);
  type.Field("_selectedIndexChangedByUser", &ScrollingSelector::_selectedIndexChangedByUser);
  type.Operation("SnapToElement", &ScrollingSelector::SnapToElement);
  type.Operation("SelectPrevious", &ScrollingSelector::SelectPrevious);
  type.Operation("SelectNext", &ScrollingSelector::SelectNext);
  type.Operation("OnBeginDrag", &ScrollingSelector::OnBeginDrag);
  type.Operation("OnEndDrag", &ScrollingSelector::OnEndDrag);
}

void ScrollingSelector::HandleWake() { _scrollView->OnValueChanged.Add(this, &ScrollingSelector::HandleScroll); }

Future<void> ScrollingSelector::Setup(int numberOfElements, ElementBuilder buildElement, int firstSelectedIndex) {
  _numberOfElements = numberOfElements;
  _buildElementCallback = std::move(buildElement);
  // Holds back the user event until the first entry is in place, also when the wheel is set up
  // again.
  _setupCompleted = false;
  _recycleScrolling->SetProvider(this);
  _recycleScrolling->NotifyNewData(true);
  return Start(this, SnapToFirst(firstSelectedIndex));
}

Task<> ScrollingSelector::SnapToFirst(int index) {
  // The wait is 0.2 s. The jump reads the height of the root, which must have been laid out by
  // then.
  co_await Seconds(DelayForScrollSetupMS / 1000.);
  SnapToElementImmediate(index);
  RefreshElementAnimations();
  // Set last, so that the first selection raises only the general event.
  _setupCompleted = true;
}

void ScrollingSelector::SetSelectedElementIndex(int index) {
  _selectedElementIndex = index;
  _selectedIndexChanged.Raise(index);
  if (_setupCompleted) _selectedIndexChangedByUser.Raise(index);
}

float ScrollingSelector::GetElementNormalizedPos(int index) const {
  // With a root of 500 and a frame of 100 the room is 400: entry 0 is at 1, entry 2 at 1 - 200 /
  // 400 = 0.5 and entry 4 at 0. Without room the wheel stays at the top.
  const float height = _selectedElementFrame->Size().y, room = _elementsRoot->Size().y - height;
  return room > 0 ? 1 - height * static_cast<float>(index) / room : 1;
}

void ScrollingSelector::SnapToElement(int index) {
  SetSelectedElementIndex(index);
  _isSnapping = true;
  // Empties the tween as well as stopping it. The late frame starts a glide only when there is
  // none, and a finished one counts too.
  KillCurrentSnap();
}

void ScrollingSelector::SnapToElementImmediate(int index) {
  SetSelectedElementIndex(index);
  _scrollView->SetVerticalPosition(GetElementNormalizedPos(index));
  // Fills the slots that the jump has brought into sight now, not in a later frame.
  _recycleScrolling->UpdateRecycleScrolling();
}

void ScrollingSelector::SelectPrevious() {
  if (_selectedElementIndex > 0) SnapToElement(_selectedElementIndex - 1);
}

void ScrollingSelector::SelectNext() {
  if (_selectedElementIndex < _numberOfElements - 1) SnapToElement(_selectedElementIndex + 1);
}

void ScrollingSelector::OnBeginDrag() {
  _isSnapping = false;
  // The wheel stays dirty after the release, until it is slow enough for a pick.
  _isDirty = _isDragging = true;
  KillCurrentSnap();
}

float ScrollingSelector::DistanceFromFrame(const Component& entry) const {
  return glm::distance(entry.Owner()->Position(), _selectedElementFrame->Owner()->Position());
}

void ScrollingSelector::RefreshElementAnimations() {
  // Slots that are missing or hold no element are passed over.
  for (const auto& slot : _recycleScrolling->RecycleScrollingSlots())
    if (auto* entry = slot ? dynamic_cast<ScrollingSelectorElement*>(slot->Element.Get()) : nullptr)
      entry->SetDistanceFromCenter(DistanceFromFrame(*entry));
}

void ScrollingSelector::UpdateSelectedElement() {
  const auto& slots = _recycleScrolling->RecycleScrollingSlots();
  int nearest = -1;
  // The comparison is strict, so of two entries equally near the lower index wins. With no slots
  // at all the result is -1, which is raised like any other index.
  for (int index = 0; index < std::ssize(slots); ++index)
    if (slots[index] && (nearest < 0 || DistanceFromFrame(*slots[index]) < DistanceFromFrame(*slots[nearest])))
      nearest = index;
  SetSelectedElementIndex(nearest);
}

void ScrollingSelector::HandleLateFrame() {
  // The entry on which a drag began may be recycled, and then only the list hears of the end.
  if (_isDragging && !_scrollView->IsDragging()) OnEndDrag();
  // While a finger holds the wheel, nothing is picked and no glide starts, however slow it is.
  if (_isDragging) return;
  if (_isDirty && std::abs(_scrollView->Velocity().y) < _snapVelocityThreshold) {
    _isDirty = false;
    UpdateSelectedElement();
    // The drag has emptied the tween, so the glide can start below in this same frame.
    _isSnapping = true;
  }
  // A tween that has ended still stops here, or the glide would start anew in each frame.
  if (_selectedElementIndex < 0 || !_isSnapping || _snapTween) return;
  _snapTween = Tweens::FromTo(this, _scrollView->VerticalPosition(), GetElementNormalizedPos(_selectedElementIndex),
                              _snapTime, [this](float position) { _scrollView->SetVerticalPosition(position); });
}

SceneObject* ScrollingSelector::GetElementParent(UIRecycleScrolling&, int) { return _elementsRoot->Owner(); }

UIRecycleScrollingElement* ScrollingSelector::GetElementTemplate(UIRecycleScrolling&, int) {
  return _entryTemplate.Get();
}

void ScrollingSelector::BuildElement(UIRecycleScrollingElement& element, int index) {
  // The cast holds because the list gets no template but the entry's.
  auto& entry = static_cast<ScrollingSelectorElement&>(element);
  // An entry is reused for other indices, so each build replaces the callback that holds the old
  // one.
  entry.Initialize(this, [this, index] { SnapToElement(index); });
  // A new entry may come in without a scroll event, so it gets its distance here.
  entry.SetDistanceFromCenter(DistanceFromFrame(entry));
  if (_buildElementCallback) _buildElementCallback(element, index);
}

}  // namespace Tevo::Components::UI
