/*
 * Turns a slider position or keypad digits into a whole-number age. Both ways end in
 * `AgeInput::Show`, which keeps the stored age, its label and the confirm button in step, with 0
 * meaning that there is no age yet. The wheel entries stand apart: they only put a month, a year
 * or a blank into a label.
 */
#include "startup/screens/AgeInputs.h"

#include <charconv>
#include <cmath>

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/Slider.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void AgeInput::Describe(TypeBuilder<AgeInput>& type) {
  type.Base<Component>();
  type.Field("_ageText", &AgeInput::_ageText, UI::Required());
  type.Field("_confirmButton", &AgeInput::_confirmButton, UI::Required());
}

void AgeInput::HandleStart() { _confirmButton->SetIsDisabled(_age == 0); }

void AgeInput::Show(int age, const std::string& text) {
  _age = age;
  _ageText->SetText(text);
  _confirmButton->SetIsDisabled(age == 0);
}

void AgeSelectionSlider::Describe(TypeBuilder<AgeSelectionSlider>& type) {
  type.Base<AgeInput>();
  type.Field("_slider", &AgeSelectionSlider::_slider, UI::Required());
}

void AgeSelectionSlider::HandleStart() {
  AgeInput::HandleStart();
  // This only listens for changes and does not read the slider's present position, so the age
  // stays 0 until a change is reported.
  _slider->OnValueChanged.Add(this, &AgeSelectionSlider::UpdateSelection);
}

void AgeSelectionSlider::UpdateSelection(float value) {
  // Rounding comes before the cast because a cast alone would cut 29.9999 down to 29. At 65 the
  // age is 65 and the label gets a "+"; at 64 it gets none.
  Show(static_cast<int>(std::nearbyint(value)), TextOf(value) + (value < MaxAge ? "" : "+"));
}

void AgeSelectionPanel::Describe(TypeBuilder<AgeSelectionPanel>& type) {
  type.Base<AgeInput>();
  type.Operation("AddNumber", &AgeSelectionPanel::AddNumber);
  type.Operation("RemoveNumber", &AgeSelectionPanel::RemoveNumber);
}

void AgeSelectionPanel::AddNumber(const std::string& digit) {
  // The length is checked before the digit is added, so the limit relies on one character per
  // call. After "1", a "0" is accepted and gives "10".
  if (_currentAge.size() < MaxCharacters && !(_currentAge.empty() && digit == "0")) Enter(_currentAge + digit);
}

void AgeSelectionPanel::Enter(std::string digits) {
  _currentAge = std::move(digits);
  int age = 0;
  const char* end = _currentAge.data() + _currentAge.size();
  // Text that is not a number to its very end counts as no age. Empty text leaves `age` at its
  // initial 0, so the button is disabled and the placeholder is shown.
  if (std::from_chars(_currentAge.data(), end, age).ptr != end) age = 0;
  Show(age, _currentAge.empty() ? NoAgeText : _currentAge);
}

void AgeScrollEntry::Describe(TypeBuilder<AgeScrollEntry>& type) {
  type.Base<ScrollingSelectorElement>();
  type.Field("_text", &AgeScrollEntry::_text, UI::Required());
  type.Field("_blankText", &AgeScrollEntry::_blankText);
}

void AgeScrollEntry::ShowMonth(int month) { _text->SetText(LocalizationHelper::GetMonthText(month)); }

void AgeScrollEntry::ShowYear(int year) { _text->SetText(std::to_string(year)); }

void AgeScrollEntry::ShowBlank() { _text->SetText(_blankText); }

}  // namespace Tevo::Vaskor
