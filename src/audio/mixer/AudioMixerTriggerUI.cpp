/*
 * Ties three toggles and three sliders to a mixer trigger. At the start the toggles get their
 * captions, the controls' change events are bound to the trigger's setters, and Refresh shows the
 * current values. From then on a moved control reaches the trigger directly, but a value changed
 * elsewhere shows only after another Refresh.
 */
#include "audio/mixer/AudioMixerTriggerUI.h"

#include "audio/mixer/AudioMixerTrigger.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/Buttons.h"
#include "platform/ui/widgets/Slider.h"

namespace Tevo::Components::Audio {

namespace {

// The range first: a value outside the old one would be cut, and written back.
void ShowShare(Slider& slider, float share) {
  slider.SetRange(0, 1);
  // The share was read before the range changed. If a slider at 5 is cut to 1 and that is written
  // back, setting 0.4 here restores the trigger's 0.4.
  slider.SetValue(share);
}

// A toggle with no label beneath it is passed over in silence.
void Caption(const Toggle& toggle, const std::string& text) {
  if (Label* label = toggle.Owner()->GetComponentInChildren<Label>()) label->SetText(text);
}

}  // namespace

void AudioMixerTriggerUI::Describe(TypeBuilder<AudioMixerTriggerUI>& type) {
  type.Base<Component>();
  type.Field("_audioMixerTrigger", &AudioMixerTriggerUI::_audioMixerTrigger);
  type.Field("_masterIsMutedToggle", &AudioMixerTriggerUI::_masterIsMutedToggle);
  type.Field("_masterVolumeSlider", &AudioMixerTriggerUI::_masterVolumeSlider);
  type.Field("_sfxIsMutedToggle", &AudioMixerTriggerUI::_sfxIsMutedToggle);
  type.Field("_sfxVolumeSlider", &AudioMixerTriggerUI::_sfxVolumeSlider);
  type.Field("_musicIsMutedToggle", &AudioMixerTriggerUI::_musicIsMutedToggle);
  type.Field("_musicVolumeSlider", &AudioMixerTriggerUI::_musicVolumeSlider);
}

// The trigger and all six controls must be assigned by now, as they are used unchecked.
void AudioMixerTriggerUI::HandleStart() {
  Caption(*_masterIsMutedToggle, "Master");
  Caption(*_sfxIsMutedToggle, "SFX");
  Caption(*_musicIsMutedToggle, "Music");
  // A toggle that is on means muted, not audible.
  _masterIsMutedToggle->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetMasterIsMuted);
  _sfxIsMutedToggle->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetSFXIsMuted);
  _musicIsMutedToggle->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetMusicIsMuted);
  _masterVolumeSlider->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetMasterVolume);
  _sfxVolumeSlider->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetSFXVolume);
  _musicVolumeSlider->OnValueChanged.Add(_audioMixerTrigger, &AudioMixerTrigger::SetMusicVolume);
  Refresh();
}

void AudioMixerTriggerUI::Refresh() {
  _masterIsMutedToggle->SetOn(_audioMixerTrigger->MasterIsMuted());
  _sfxIsMutedToggle->SetOn(_audioMixerTrigger->SFXIsMuted());
  _musicIsMutedToggle->SetOn(_audioMixerTrigger->MusicIsMuted());
  ShowShare(*_masterVolumeSlider, _audioMixerTrigger->MasterVolume());
  ShowShare(*_sfxVolumeSlider, _audioMixerTrigger->SFXVolume());
  ShowShare(*_musicVolumeSlider, _audioMixerTrigger->MusicVolume());
}

}  // namespace Tevo::Components::Audio
