#pragma once

#include <cstdint>

#include "audio/playables/AudioPlayable.h"
#include "audio/playables/GaplessSource.h"

namespace Tevo::Components::Audio {

class Envelope;

/// Plays one clip on one source. Its clock counts from the start of the clip, and stands at the asset's in-point when
/// the sound begins.
class AudioSample : public AudioPlayable {
 public:
  /// Without a source it is silent. Without settings it takes the asset's.
  static std::shared_ptr<AudioSample> Create(const AudioPlayableSetup& setup, AudioSource* audioSource,
                                             const Audio::PlayAudioSettings* playAudioSettings);
  /// Past the end of the decay it goes on falling.
  static float GetEnvelopeValue(const Envelope& envelope, float timeSinceStart, bool isEnabledEnvelopes);

  using AudioPlayable::Play;
  using AudioPlayable::Stop;
  void Play() override;
  void Stop(bool willHonorSettings) override;
  /// Gives the source back, also when the rest is refused.
  void Dispose() override;
  void Refresh(bool isAssetChanged) override;
  void OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime, float unscaledDeltaTime,
              float unscaledDeltaTimeWhilePlaying) override;
  bool WillLoopAgain() const override;

  float TimeCurrent() const override { return _timeCurrent; }
  /// Never past the loop point, or past the end of the tail while it is pre-finishing.
  void SetTimeCurrent(float nextTimeCurrent, bool willSynchAudioSource) override;
  float TimeElapsed() const override;
  std::optional<MixMoment> MomentOf(float time) const override;
  void DropCue() override;
  void EndPass() override;

  /// Each is the product of the playable's own value, the asset's, and the envelope or the fade-out.
  float VolumeCalculated() const override;
  float PitchCalculated() const override;
  void RefreshVolume() override;
  void RefreshPitch() override;

  Audio::AudioSampleAsset* AudioSampleAsset() const;
  AudioSource* AudioSourceCurrent() const override;
  /// The source and the location are there and switched on.
  bool AudioSourceValid() const;
  /// In the location's pool; -1 for a source from elsewhere.
  int GetAudioSourceIndex() const;
  std::string ToString() const override;

  /// When set, every refresh routes the source there.
  Handle<Platform::AudioMixerGroup> AudioMixerGroup;

 private:
  using AudioPlayable::AudioPlayable;

  void PlayedState_OnEntry() override;
  void PlayingState_OnEntry() override;
  void LoopedState_OnEntry() override;
  void PausedState_OnEntry() override;
  void FinishedState_OnEntry() override;
  void CutAudioSource() override;
  void CueSound(const MixMoment& moment) override;

  void AdvanceTimeCurrent(float unscaledDeltaTime);
  void StartAudioSource();
  /// Where the source begins after that delay; one below 0 skips as much of the start.
  float PositionAfter(float delay) const;
  void SetTimeBefore(float delay);
  void CueNextPass();
  void Cue(const MixMoment& moment, float delay);
  /// Another pass is due that begins where the clip ends, so the source can simply loop.
  bool CanSourceLoop() const;
  void RefreshLooping();

  GaplessSource _audioSource;
  float _timeCurrent = 0;
  /// The frame in which it was last started, until the tick of that frame.
  std::optional<std::int64_t> _startFrame;
  bool _hasFreedSource = false;
};

}  // namespace Tevo::Components::Audio
