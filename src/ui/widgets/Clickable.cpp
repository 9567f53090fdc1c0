/*
 * Sorts pointer events into clicks and scrolling of the surrounding list. A press records where
 * the list's content lies, drags are passed on to the list, and both drag and release compare the
 * content's position with the recorded one. The flags set on the way decide whether `Clicked`
 * runs, and `UpdateVisuals` lets the derived class show them.
 */
#include "ui/widgets/Clickable.h"

#include "log/Log.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"

namespace Tevo::Components::UI {

void Clickable::Describe(TypeBuilder<Clickable>& type) { type.Base<Component>(); }

Handle<ScrollView> Clickable::ParentScrollView() {
  // An unset optional means not searched yet, an empty handle means searched and none found, so a
  // missing list is not looked for again either.
  if (!_parentScrollView) _parentScrollView = Owner()->GetComponentInParent<ScrollView>();
  return *_parentScrollView;
}

void Clickable::HandlePointerDown(const PointerEvent& event) {
  if (const Handle<ScrollView> list = ParentScrollView())
    _contentStartPosition = list->Content()->Owner()->LocalPosition();
  if (event.Button != 0) return;
  _pointerExited = _interactionChanged = false;
  _isPressed = true;
  UpdateVisuals();
}

void Clickable::HandlePointerUp(const PointerEvent& event) {
  // Within a list, a press that left the object ends here without a click, even if the pointer
  // came back.
  if (std::exchange(_pointerExited, false)) {
    _isPointerOnTop &= _isDragging;
    return;
  }
  if (event.Button != 0) return;
  if (HasListMovedAway()) return ShowScrolling();
  // A second finger on it, or a list that was scrolled away and back, does not click.
  if (std::exchange(_isPressed, false) && _isPointerOnTop) Clicked();
  // `Clicked` may have destroyed this object, so its visuals are touched only if it still exists.
  if (!IsMissing()) UpdateVisuals();
}

void Clickable::HandlePressLost(const PointerEvent&) {
  _isPressed = false;
  UpdateVisuals();
}

void Clickable::HandlePointerExit(const PointerEvent&) {
  _interactionChanged |= _isDragging;
  _isPointerOnTop = false;
  // Without a list the press survives the exit, and coming back before the release still clicks.
  if (ParentScrollView()) {
    _isPressed = false;
    _pointerExited = true;
  }
  UpdateVisuals();
}

void Clickable::HandleBeginDrag(const PointerEvent& event) {
  _isDragging = static_cast<bool>(ParentScrollView());
  if (_isDragging) ParentScrollView()->HandleBeginDrag(event);
}

void Clickable::HandleDrag(const PointerEvent& event) {
  if (!ParentScrollView()) return;
  ParentScrollView()->HandleDrag(event);
  // `ShowScrolling` clears `_isPressed`, so further drags of the same press do not repeat it.
  if (_isPressed && HasListMovedAway()) ShowScrolling();
}

void Clickable::HandleEndDrag(const PointerEvent& event) {
  _isDragging = false;
  if (ParentScrollView()) ParentScrollView()->HandleEndDrag(event);
}

void Clickable::HandleDisable() {
  _isPointerOnTop = _isPressed = _isDragging = _interactionChanged = _pointerExited = false;
}

// The distance must exceed the threshold: content moved by exactly 50 still allows a click, by 51
// it does not.
bool Clickable::HasListMovedAway() {
  const Handle<ScrollView> list = ParentScrollView();
  return list &&
         glm::distance(_contentStartPosition, list->Content()->Owner()->LocalPosition()) > InteractionChangeThreshold;
}

void Clickable::ShowScrolling() {
  _interactionChanged = true;
  // It looks as if the finger had left it, which is still there.
  _isPointerOnTop = _isPressed = false;
  UpdateVisuals();
  _isPointerOnTop = true;
}

bool Clickable::RequireParameters(const Animator& animator, const char* kind,
                                  std::initializer_list<const char*> names) const {
  bool hasAll = true;
  // As a `string_view` the name is compared by its characters below; two plain pointers would
  // compare addresses.
  for (const std::string_view name : names) {
    if (animator.HasParameter(name)) continue;
    hasAll = false;
    Log::UI.LogErrorFormat(
        Owner(),
        "{0} failed to find the {1} parameter in the attached animation controller - this must be addressed for "
        "animations to work properly.",
        kind,
        name == "InteractionChanged" ? "IsInteractionChanged" : name);  // The message adds the "Is" of the others.
  }
  return hasAll;
}

}  // namespace Tevo::Components::UI
