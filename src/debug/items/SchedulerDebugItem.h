#pragma once

#include "platform/text/DateTime.h"
#include "platform/ui/widgets/DropDown.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Edits a date with three lists, beginning with the scheduler's. The scheduler does not follow it.
class SchedulerDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<SchedulerDebugItem>& type);

  DateTime SelectedOverrideTime() const { return _selectedOverrideTime; }
  /// The largest date stands for the scheduler's own time.
  void SetSelectedOverrideTime(DateTime time);
  /// Puts the lists back on the selected date.
  void OnResetClicked();

 private:
  void HandleStart() override;
  void HandleListChanged();
  void FillDays();

  Handle<Label> _labelWeekday;
  Handle<DropDown> _dayDropdown, _monthDropdown, _yearDropdown;

  DateTime _selectedOverrideTime;
  /// That of the year list's first entry.
  int _firstYear = 0;
};

}  // namespace Tevo::Vaskor
