/*
 * Derives a clip's playing times, fits its envelopes into them and falls back to default settings
 * when the clip's length changes. A check cleans the play settings first, because their pitch
 * divides the length, then measures the clip, and ends in the base check, which needs
 * SettingsLoopPoint. A soft reset runs checks of its own, so these methods call one another.
 */
#include "audio/assets/AudioSampleAsset.h"

#include "core/errors/Exceptions.h"
#include "core/reflection/ToStringObject.h"
#include "platform/audio/AudioClip.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioSampleAsset::Describe(TypeBuilder<AudioSampleAsset>& type) {
  type.Base<AudioAsset>();
  type.Field("_durationOriginal", &AudioSampleAsset::_durationOriginal);
  type.Field("_audioClip", &AudioSampleAsset::_audioClip);
  type.Field("_playAudioSettings", &AudioSampleAsset::PlayAudioSettings);
  type.Field("_stopAudioSettings", &AudioSampleAsset::StopAudioSettings);
  type.Field("_start", &AudioSampleAsset::Start);
  type.Field("_envelopes", &AudioSampleAsset::Envelopes);
}

AudioSampleAsset* AudioSampleAsset::CreateAudioSampleAsset(Platform::AudioClip* clip) {
  AudioSampleAsset* asset = CreateAsset<AudioSampleAsset>(clip ? clip->Name() : "");
  asset->SetAudioClip(clip);
  return asset;
}

AudioClip* AudioSampleAsset::AudioClip() const { return _audioClip; }

void AudioSampleAsset::SetAudioClip(Platform::AudioClip* clip) {
  _audioClip = clip;
  OnChanged();
}

bool AudioSampleAsset::IsInterruptible() const {
  switch (PlayAudioSettings.InterruptType) {
    case InterruptType::Always: return true;
    case InterruptType::Never: return false;
  }
  // Reached only by a value outside the two cases.
  Utilities::Exceptions::SwitchDefaultException::Throw(PlayAudioSettings.InterruptType);
}

// Nobody who writes content knows the length of a synthesised clip, and leaving it out must not reset the rest.
void AudioSampleAsset::HandleLoad() {
  if (_audioClip && _durationOriginal == 0) {
    // Recording the length first keeps MeasureClip from seeing a new clip and resetting
    // everything.
    _durationOriginal = _audioClip->Length();
    const bool hasVolumeEnvelope = Envelopes.Volume.Duration() > 0;
    // Copied before ResetEnvelopes overwrites both envelopes; afterwards only those with a
    // duration are put back, and the others keep the defaults.
    const Audio::Envelopes authored = Envelopes;
    ResetEnvelopes(true, hasVolumeEnvelope && authored.IsEnabled);
    if (hasVolumeEnvelope) Envelopes.Volume = authored.Volume;
    if (authored.Pitch.Duration() > 0) {
      Envelopes.Pitch = authored.Pitch;
      Envelopes.IsEnabled = authored.IsEnabled;
    }
  }
  AudioAsset::HandleLoad();
}

void AudioSampleAsset::OnChanged() {
  PlayAudioSettings.OnChanged();
  StopAudioSettings.OnChanged();
  if (_audioClip) {
    MeasureClip();
  } else {
    _times.MetaLoopPoint = _times.DurationPitched = _times.DurationEnvelope = _times.Duration = -1;
    // The stored -1 matches no clip, so a clip that is set later counts as new and resets the
    // settings.
    _times.DurationOriginal = _durationOriginal = -1;
  }
  Envelopes.OnChanged();
  _times.SettingsLoopPoint = Duration() + SecondsOf(PlayAudioSettings.DelayBeforeLoop);
  AudioAsset::OnChanged();
}

void AudioSampleAsset::MeasureClip() {
  const float length = _audioClip->Length();
  // The new length is stored before the reset, whose own checks come back here; they find equal
  // lengths and do not reset again.
  if (std::exchange(_durationOriginal, length) != length) SoftReset();

  _times.DurationOriginal = length;
  _times.DurationPitched = length / PlayAudioSettings.Pitch;
  Start = Clamp(Start, 0.f, length);
  FitEnvelope(Envelopes.Volume, AudioConstants::Volume.Min, PlayAudioSettings.Volume);
  FitEnvelope(Envelopes.Pitch, AudioConstants::Pitch.Min, PlayAudioSettings.Pitch);
  _times.DurationEnvelope = Envelopes.Volume.Duration();
  _times.Duration = Envelopes.IsEnabled ? DurationEnvelope() : DurationPitched();
  // A clip of 10 seconds at pitch 2 lasts 5; with Start 1 and an envelope of 3, 1 second is left.
  _end = DurationPitched() - (Start + DurationEnvelope());
}

void AudioSampleAsset::FitEnvelope(Envelope& envelope, float lowest, float highest) const {
  envelope.MinValue = Clamp(envelope.MinValue, lowest, highest);
  envelope.MaxValue = highest;
  envelope.Attack = Clamp(envelope.Attack, 0.f, DurationPitched());
  // Attack goes first and Decay gets the rest: within 5 seconds, 4 and 3 become 4 and 1.
  envelope.Decay = Clamp(envelope.Decay, 0.f, DurationPitched() - envelope.Attack);
  envelope.OnChanged(DurationPitched() - Start, 0, 0, 0);
}

void AudioSampleAsset::SoftReset() {
  PlayAudioSettings.SoftReset();
  StopAudioSettings.SoftReset();
  Start = 0;
  _end = -1;
  ResetEnvelopes(true, false);
  AudioAsset::SoftReset();
}

void AudioSampleAsset::ResetEnvelopes(bool willOnValidate, bool willEnable) {
  constexpr float Attack = AudioConstants::VolumeAttackDefault, Decay = AudioConstants::VolumeDecayDefault;
  // Brings DurationPitched up to date before the default envelopes are measured from it.
  if (willOnValidate) OnChanged();
  const float length = DurationPitched() - Start;
  // The last three values add up to `length`, the time left after Start.
  Envelopes.Volume = {0, PlayAudioSettings.Volume, Attack, length - Attack - Decay, Decay};
  Envelopes.Pitch = {1, PlayAudioSettings.Pitch, 0, length, 0};
  Envelopes.IsEnabled = willEnable;
  if (willOnValidate) OnChanged();
}

std::string AudioSampleAsset::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("AudioClip", _audioClip).ToString();
}

}  // namespace Tevo::Components::Audio
