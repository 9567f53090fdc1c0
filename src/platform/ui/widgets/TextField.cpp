/*
 * Edits a line of text while _isEditing is set. A click starts that and places the caret;
 * HandleInput then passes typed keys through Type to SetText, and HandleFrame watches for a press
 * elsewhere and blinks the caret. The ways to stop meet in EndEditing, which raises OnEndEdit.
 */
#include "platform/ui/widgets/TextField.h"

#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/graphics/ScreenPoints.h"

namespace Platform {

void TextField::Describe(TypeBuilder<TextField>& type) {
  type.Base<Control>();
  type.Field("OnValueChanged", &TextField::OnValueChanged);
  type.Field("OnEndEdit", &TextField::OnEndEdit);
  type.Field("_text", &TextField::_text);
  type.Field("_limit", &TextField::_limit);
  type.Field("_label", &TextField::_label);
  type.Field("_placeholder", &TextField::_placeholder);
  type.Field("_caret", &TextField::_caret);
  type.Operation("SetText", &TextField::SetText);
}

void TextField::SetText(std::string text) {
  if (_text == text) return;
  SetTextSilently(text);
  OnValueChanged.Raise(text);
}

void TextField::SetTextSilently(std::string text) {
  _text = std::move(text);
  _lastChange = Time::UnscaledNow();
  ShowState();
}

void TextField::BeginEditing() {
  _isEditing = true;
  _place = {};
  _lastChange = Time::UnscaledNow();
  ShowCaret();
}

void TextField::EndEditing() {
  // Clearing the flag first makes a second call do nothing, so OnEndEdit is raised once for each
  // edit, even if a listener disables the field.
  if (!std::exchange(_isEditing, false)) return;
  ShowCaret();
  OnEndEdit.Raise(std::string(_text));
}

void TextField::HandlePointerClick(const PointerEvent& event) {
  if (event.Button != 0 || !IsInteractable()) return;
  // Must come before the caret is placed, as it resets _place.
  BeginEditing();
  if (!_label) return;
  if (const std::optional<Vector2> point = ScreenToLocal(*_label->Owner(), event.Position, event.PressCamera)) {
    _place.Index = _label->CharacterAfter(point->x);
    ShowCaret();
  }
}

void TextField::HandleDisable() {
  EndEditing();
  Control::HandleDisable();
}

void TextField::ShowState() {
  Control::ShowState();
  if (_label) {
    _label->SetIsPlain(true);
    _label->SetText(_text);
  }
  if (_placeholder) _placeholder->SetActive(_text.empty());
  ShowCaret();
}

void TextField::HandleInput() {
  if (!_isEditing) return;
  // Asked before the keys are consumed but acted on last, so text typed in the same frame still
  // reaches OnEndEdit.
  const bool ends = TypingEnds();
  if (SomethingIsTyped()) Type();
  Input::ConsumeKeysExcept(Key::Enter);
  if (ends) EndEditing();
}

void TextField::HandleFrame() {
  if (!_isEditing) return;
  if (!IsInteractable() || (Input::PrimaryWentDown() && !IsPressed())) EndEditing();
  ShowCaret();
}

void TextField::Type() {
  // SetText returns early when the text stays the same, so the blink is restarted here as well.
  _lastChange = Time::UnscaledNow();
  SetText(AfterTyping(_text, _place, _limit));
}

void TextField::ShowCaret() {
  constexpr double BlinkSeconds = 1;
  if (!_caret) return;
  // Shown for the first half of each second since the last change: at 1.3 seconds yes, at 1.7 no.
  _caret->SetEnabled(_isEditing && std::fmod(Time::UnscaledNow() - _lastChange, BlinkSeconds) < BlinkSeconds / 2);
  if (!_isEditing || !_label) return;
  _caret->Owner()->SetLocalPosition({_label->PlaceBefore(_place.Index), 0});
}

}  // namespace Platform
