#pragma once

#include "screens/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

namespace Analytics {
class SendFTUEStepEvent;
}

/// A popup that tells analytics, when it is shown, which step of a new player's way it is.
class StepReportingSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<StepReportingSlice>& type);

  void Show() override;

 protected:
  /// False once an answer has begun to close it, so that a second press does nothing.
  bool CanAnswer() const;
  static void GoBack();

 private:
  /// Unless it is set, the one on the same object.
  Handle<Analytics::SendFTUEStepEvent> _ftueStepEvent;
};

}  // namespace Tevo::Vaskor
