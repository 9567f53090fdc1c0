/*
 * Lets a date be picked through day, month and year lists and shows its weekday. The selected date
 * is the one source of truth: a change in a list is turned into a new date, from which the day
 * list and weekday are built again. List values are indexes from zero, so each is converted on the
 * way in and out.
 */
#include "debug/items/SchedulerDebugItem.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

constexpr int Months = 12;
/// Years before and after the first date.
constexpr int YearWindow = 5;

// Both ends are included, and the result is empty when first is greater than last.
std::vector<std::string> NumbersFrom(int first, int last) {
  std::vector<std::string> numbers;
  for (int number = first; number <= last; ++number) numbers.push_back(std::to_string(number));
  return numbers;
}

}  // namespace

void SchedulerDebugItem::Describe(TypeBuilder<SchedulerDebugItem>& type) {
  type.Base<Component>();
  type.Field("_labelWeekday", &SchedulerDebugItem::_labelWeekday, UI::Required());
  type.Field("_dayDropdown", &SchedulerDebugItem::_dayDropdown, UI::Required());
  type.Field("_monthDropdown", &SchedulerDebugItem::_monthDropdown, UI::Required());
  type.Field("_yearDropdown", &SchedulerDebugItem::_yearDropdown, UI::Required());
  type.Operation("OnResetClicked", &SchedulerDebugItem::OnResetClicked);
}

void SchedulerDebugItem::SetSelectedOverrideTime(DateTime time) {
  _selectedOverrideTime = time == DateTime::Max() ? Hub::Scheduler().CurrentTime() : time;
}

void SchedulerDebugItem::HandleStart() {
  SetSelectedOverrideTime(DateTime::Max());
  // Fixed once at the start, as the year list's indexes count from it. A start in 2024 gives 2019
  // to 2029, with 2024 at index 5.
  _firstYear = _selectedOverrideTime.Year() - YearWindow;
  _monthDropdown->SetOptions(NumbersFrom(1, Months));
  _yearDropdown->SetOptions(NumbersFrom(_firstYear, _firstYear + 2 * YearWindow));
  // The month and year lists need their options before a value can be set. The handlers are added
  // only afterwards, so filling the lists does not call them.
  OnResetClicked();
  for (const Handle<DropDown>& list : {_dayDropdown, _monthDropdown, _yearDropdown})
    list->OnValueChanged.Add(this, &SchedulerDebugItem::HandleListChanged);
}

void SchedulerDebugItem::OnResetClicked() {
  _monthDropdown->SetValueSilently(_selectedOverrideTime.Month() - 1);
  _yearDropdown->SetValueSilently(_selectedOverrideTime.Year() - _firstYear);
  FillDays();
}

void SchedulerDebugItem::HandleListChanged() {
  const int year = _firstYear + _yearDropdown->Value(), month = _monthDropdown->Value() + 1;
  // The day is held to the new month's length, as the day list still has the old month's entries.
  // Going from 31 January to February 2023 gives min(31, 28), the 28th.
  _selectedOverrideTime =
      DateTime(year, month, std::min(_dayDropdown->Value() + 1, DateTime::DaysInMonth(year, month)));
  FillDays();
}

void SchedulerDebugItem::FillDays() {
  _dayDropdown->SetOptions(
      NumbersFrom(1, DateTime::DaysInMonth(_selectedOverrideTime.Year(), _selectedOverrideTime.Month())));
  _dayDropdown->SetValueSilently(_selectedOverrideTime.Day() - 1);
  _labelWeekday->SetText(std::string(TextOf(_selectedOverrideTime.DayOfWeek())));
}

}  // namespace Tevo::Vaskor
