/*
 * Ties a slider to a snapshots trigger in both directions: moving the slider hands its value to
 * the trigger, and Refresh writes the trigger's intensity back to the slider. Both must be set
 * before the start.
 */
#include "audio/mixer/AudioSnapshotsTriggerUI.h"

#include "audio/mixer/AudioSnapshotsTrigger.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/Slider.h"

namespace Tevo::Components::Audio {

void AudioSnapshotsTriggerUI::Describe(TypeBuilder<AudioSnapshotsTriggerUI>& type) {
  type.Base<Component>();
  type.Field("_audioSnapshotsTrigger", &AudioSnapshotsTriggerUI::_audioSnapshotsTrigger);
  type.Field("_intensitySlider", &AudioSnapshotsTriggerUI::_intensitySlider);
  type.Field("_intensityText", &AudioSnapshotsTriggerUI::_intensityText);
}

void AudioSnapshotsTriggerUI::HandleStart() {
  if (_intensityText) _intensityText->SetText("Intensity");
  _intensitySlider->OnValueChanged.Add(_audioSnapshotsTrigger, &AudioSnapshotsTrigger::SetIntensity);
  Refresh();
}

void AudioSnapshotsTriggerUI::Refresh() {
  // Range before value, so that the value is set against 0 to 1.
  _intensitySlider->SetRange(0, 1);
  _intensitySlider->SetValue(_audioSnapshotsTrigger->Intensity());
}

}  // namespace Tevo::Components::Audio
