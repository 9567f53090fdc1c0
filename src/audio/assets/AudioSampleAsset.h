#pragma once

#include "audio/assets/AudioAsset.h"
#include "audio/settings/AudioSettings.h"
#include "audio/settings/Envelope.h"

namespace Tevo::Components::Audio {

/// One clip, and how it is played. A clip of another length than before resets all settings.
///
/// The volume and the pitch of the play settings each count three times in what is heard (see AudioSample), so 0.5
/// gives a gain of 0.125.
class AudioSampleAsset : public AudioAsset {
 public:
  static void Describe(TypeBuilder<AudioSampleAsset>& type);
  static AudioSampleAsset* CreateAudioSampleAsset(Platform::AudioClip* clip);

  Platform::AudioClip* AudioClip() const;
  bool HasAudioClip() const { return static_cast<bool>(_audioClip); }
  void SetAudioClip(Platform::AudioClip* clip);
  /// How much of the clip is left after the volume envelope.
  float End() const { return _end; }

  bool IsInterruptible() const override;
  int AudioSourceCountRequired() const override { return 1; }
  void OnChanged() override;
  void SoftReset() override;
  /// To a short fade at both ends of the clip, and a level pitch.
  void ResetEnvelopes(bool willOnValidate, bool willEnable);
  std::string ToString() const override;

  Audio::PlayAudioSettings PlayAudioSettings;
  Audio::StopAudioSettings StopAudioSettings;
  /// The in-point, in seconds of the clip.
  float Start = 0;
  Audio::Envelopes Envelopes;

 private:
  void HandleLoad() override;
  void MeasureClip();
  void FitEnvelope(Envelope& envelope, float lowest, float highest) const;

  Handle<Platform::AudioClip> _audioClip;
  /// The length of the clip that the settings were made for. Content may leave it out.
  float _durationOriginal = 0;
  float _end = -1;
};

}  // namespace Tevo::Components::Audio
