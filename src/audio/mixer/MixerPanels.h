#pragma once

#include "audio/fwd.h"
#include "platform/ui/widgets/Control.h"

namespace Tevo::Components::Audio {

/// Switches and sliders for a mixer trigger, for tuning.
class AudioMixerTriggerUI : public Component {
 public:
  static void Describe(TypeBuilder<AudioMixerTriggerUI>& type);

  /// Shows the trigger's values.
  void Refresh();

 private:
  void HandleStart() override;

  Handle<AudioMixerTrigger> _audioMixerTrigger;
  Handle<Toggle> _masterIsMutedToggle, _sfxIsMutedToggle, _musicIsMutedToggle;
  Handle<Slider> _masterVolumeSlider, _sfxVolumeSlider, _musicVolumeSlider;
};

/// A slider for the intensity of a snapshots trigger, for tuning.
class AudioSnapshotsTriggerUI : public Component {
 public:
  static void Describe(TypeBuilder<AudioSnapshotsTriggerUI>& type);

  void Refresh();

 private:
  void HandleStart() override;

  Handle<AudioSnapshotsTrigger> _audioSnapshotsTrigger;
  Handle<Slider> _intensitySlider;
  /// May be missing.
  Handle<Label> _intensityText;
};

namespace UIAudioUtility {

/// Switches a control and those below it, and pales the pictures, texts and outlines below it while it is off.
void SetInteractable(Control& control, bool interactable);

}  // namespace UIAudioUtility

}  // namespace Tevo::Components::Audio
