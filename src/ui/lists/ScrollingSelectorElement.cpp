/*
 * Turns pointer events on one entry into a selection or a turn of the wheel. A press that ends
 * near where it began runs the callback set by the wheel; drag events are handed on to the wheel's
 * scroll view, and their start and end also to the wheel itself.
 */
#include "ui/lists/ScrollingSelectorElement.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/lists/ScrollingSelector.h"

namespace Tevo::Components::UI {

void ScrollingSelectorElement::Describe(TypeBuilder<ScrollingSelectorElement>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Field("_animator", &ScrollingSelectorElement::_animator);
  type.Field("_animationBlendParameter", &ScrollingSelectorElement::_animationBlendParameter);
  type.Operation("Select", &ScrollingSelectorElement::Select);
}

void ScrollingSelectorElement::Initialize(Handle<ScrollingSelector> owner, Action<> selectedCallback) {
  _selector = owner;
  _selectedCallback = std::move(selectedCallback);
}

void ScrollingSelectorElement::Select() {
  // Does nothing before the entry has been initialized.
  if (_selector && _selectedCallback) _selectedCallback();
}

void ScrollingSelectorElement::SetDistanceFromCenter(float distance) {
  if (_animator) _animator->SetFloat(_animationBlendParameter, distance);
}

void ScrollingSelectorElement::HandlePointerUp(const PointerEvent& event) {
  // Taking the position out lets one press select at most once, and a release without a press
  // select nothing.
  const std::optional<Vector2> start = std::exchange(_pressPosition, std::nullopt);
  // The limit is inclusive: from (100, 100) to (130, 140) is exactly 50 and still a tap.
  if (start && glm::distance(*start, event.Position) <= InteractionChangeThreshold) Select();
}

void ScrollingSelectorElement::HandleBeginDrag(const PointerEvent& event) {
  if (!_selector) return;
  // The scroll view has to be told as well, since it does the moving; the wheel only keeps track
  // of whether it is held.
  _selector->ScrollView()->HandleBeginDrag(event);
  _selector->OnBeginDrag();
}

void ScrollingSelectorElement::HandleDrag(const PointerEvent& event) {
  if (_selector) _selector->ScrollView()->HandleDrag(event);
}

void ScrollingSelectorElement::HandleEndDrag(const PointerEvent& event) {
  if (!_selector) return;
  _selector->ScrollView()->HandleEndDrag(event);
  _selector->OnEndDrag();
}

}  // namespace Tevo::Components::UI
