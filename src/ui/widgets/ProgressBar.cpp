/*
 * Keeps a number between two bounds and shows it as the fill of an image, at once or over time.
 * SetValue stores the number and may start an animation. UpdateVisualsAnimated then notes the
 * start fill and the end time, and HandleFrame moves the fill until UpdateVisualsImmediate sets
 * the final amount and reports the end. Drawing takes its goal from ValueNormalized, so the number
 * must be stored before it runs.
 */
#include "ui/widgets/ProgressBar.h"

#include <algorithm>

#include "log/Log.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/FilledSlicedImage.h"

namespace Tevo::Components::UI {

void Progress::Describe(TypeBuilder<Progress>& type) {
  type.Base<Component>();
  type.Field("_isInitializeOnAwake", &Progress::IsInitializeOnAwake);
  type.Field("_minimumValue", &Progress::MinimumValue);
  type.Field("_maximumValue", &Progress::MaximumValue);
  type.Field("_isWholeNumbers", &Progress::IsWholeNumbers);
  type.Field("_updateVisualsOnValueChanged", &Progress::UpdateVisualsOnValueChanged);
  type.Field("_value", &Progress::_value);
  type.Operation("SetValue", &Progress::SetValue);
  type.Operation("SetValueNormalized", &Progress::SetValueNormalized);
  type.Operation("UpdateVisuals", &Progress::UpdateVisuals);
}

void Progress::HandleWake() {
  if (IsInitializeOnAwake) Initialize();
}

void Progress::SetValue(float value) {
  // If the bounds are the wrong way round, the minimum wins: with 5 and 3, a value of 4 becomes 3
  // and then 5.
  value = std::max(MinimumValue, std::min(value, MaximumValue));
  // Stores before it draws, since the animation reads the value back. A value that clamps to the
  // old one starts nothing.
  if (std::exchange(_value, value) != value && UpdateVisualsOnValueChanged) UpdateVisualsAnimated();
}

float Progress::ValueNormalized() const {
  // Both checks keep a zero or negative range out of the division below.
  if (Approximately(MinimumValue, MaximumValue))
    Log::UI.LogWarningFormat(Owner(),
                             "Minimum setting equals Maximum for this progress, this is not allowed - will return 0");
  else if (MinimumValue > MaximumValue)
    Log::UI.LogWarningFormat(
        Owner(), "Minimum setting is larger than Maximum for this progress, this is not allowed - will return 0");
  else
    return std::clamp((_value - MinimumValue) / (MaximumValue - MinimumValue), 0.f, 1.f);
  return 0;
}

void Progress::SetValueNormalized(float share) {
  if (share > 1)
    Log::UI.LogWarningFormat(Owner(),
                             "value is larger than expected max normalized value of 1. Setting bar to max value.");
  // With bounds of 0 and 200, .25 sets 50, and a negative share ends at 0 through the clamp.
  SetValue(MaximumValue * std::min(share, 1.f));
}

void Progress::UpdateVisuals(bool updateImmediate) {
  if (updateImmediate)
    UpdateVisualsImmediate();
  else
    UpdateVisualsAnimated();
}

void ProgressBar::Describe(TypeBuilder<ProgressBar>& type) {
  type.Base<Progress>();
  type.Field("OnBeginAnimating", &ProgressBar::OnBeginAnimating);
  type.Field("OnDoneAnimating", &ProgressBar::OnDoneAnimating);
  type.Field("_fillImage", &ProgressBar::_fillImage, Required());
  type.Field("_updateEntireBarTime", &ProgressBar::_updateEntireBarTime);
  type.Field("_updateBarMinimumTime", &ProgressBar::_updateBarMinimumTime);
  type.Field("_updateBarCurve", &ProgressBar::_updateBarCurve);
}

void ProgressBar::Initialize() {
  if (std::exchange(_isInitialized, true)) return;
  ValidateFillImage();
  if (IsWholeNumbers) Log::UI.LogWarningFormat(Owner(), "The IsWholeNumbers check is obsolete.");
  UpdateVisualsImmediate();
}

// Only logs. Each test relies on the one before it, as the image must exist before its sprite and
// mode are read.
void ProgressBar::ValidateFillImage() const {
  if (!_fillImage)
    Log::UI.LogErrorFormat(
        this, "No scene object with an image component has been referenced for the feedback - this must be addressed.");
  else if (!_fillImage->Sprite())
    Log::UI.LogErrorFormat(
        _fillImage, "No Source Image has been assigned for this progressBar's fill Image. This must be addressed.");
  else if (_fillImage->Mode() != ImageMode::Filled && !dynamic_cast<FilledSlicedImage*>(_fillImage.Get()))
    Log::UI.LogErrorFormat(
        _fillImage,
        "Image Type on the fill image has been set to something else than 'Filled'. Only filled type is supported for "
        "proper feedback.");
}

void ProgressBar::UpdateVisualsImmediate() {
  if (_fillImage) _fillImage->SetFillAmount(ValueNormalized());
  // The flag falls before the event is raised, so a listener can start a new animation that keeps
  // running.
  if (std::exchange(_isUpdatingVisuals, false)) OnDoneAnimating.Raise();
}

void ProgressBar::UpdateVisualsAnimated() {
  if (!_fillImage) return;
  // Starts from the fill on show, so replacing a running animation causes no jump.
  _updateFillStartAmount = _fillImage->FillAmount();
  _updateBarStartTime = Time::Now();
  // The time grows with the distance: from .2 to .8 at .5 seconds for the entire bar takes .3
  // seconds, unless the minimum is longer.
  _updateBarEndTime =
      _updateBarStartTime +
      std::max(std::abs(ValueNormalized() - _updateFillStartAmount) * _updateEntireBarTime, _updateBarMinimumTime);
  _isUpdatingVisuals = true;
  OnBeginAnimating.Raise();
}

void ProgressBar::HandleFrame() {
  if (!_isUpdatingVisuals) return;
  // Comes before the division, which a length of zero would break, and lands on the exact value
  // whatever the curve ends with.
  if (Time::Now() >= _updateBarEndTime) return UpdateVisualsImmediate();
  const auto share =
      static_cast<float>((Time::Now() - _updateBarStartTime) / (_updateBarEndTime - _updateBarStartTime));
  // Stretches the share over the curve's own time span: with keys from 0 to 2, a share of .25
  // reads the curve at .5.
  const float eased =
      _updateBarCurve.Evaluate(Lerp(_updateBarCurve.FirstKey().Time, _updateBarCurve.LastKey().Time, share));
  // The goal is read afresh in each frame, so a value changed meanwhile bends the running
  // animation without altering its end time.
  _fillImage->SetFillAmount(Lerp(_updateFillStartAmount, ValueNormalized(), eased));
}

}  // namespace Tevo::Components::UI
