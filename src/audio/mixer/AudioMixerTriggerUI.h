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

}  // namespace Tevo::Components::Audio
