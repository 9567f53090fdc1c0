#pragma once

#include <vector>

#include "core/fwd.h"
#include "platform/audio/AudioSource.h"
#include "platform/objects/Asset.h"

namespace Tevo::Vaskor {

/// A sound, with the ranges from which each playing draws its pitch and volume.
class AudioClipInfo : public Asset {
 public:
  static void Describe(TypeBuilder<AudioClipInfo>& type);

  /// Gives the source the clip, the rolloff and a new draw.
  void ApplyTo(AudioSource& source) const;
  std::string ToString() const override;

  Handle<AudioClip> Clip;
  float MinPitch = 0.8f;
  float MaxPitch = 1.1f;
  float MinVolume = 0.5f;
  float MaxVolume = 0.7f;
  AudioRolloff Rolloff = AudioRolloff::Linear;
  /// While it is true the sound is not played. May be missing.
  Handle<Common::BoolVariable> OverrideMute;
};

/// Plays sounds on a pool of sources, which grows when all are busy.
class AudioHandler : public Component {
 public:
  static void Describe(TypeBuilder<AudioHandler>& type);

  /// Adds the authored number of sources to the pool.
  void SetupAudioSources();
  AudioSource* CreateAudioSource();
  AudioSource* GetAvailableSource();

  /// Null for a sound that is missing or muted by its own variable.
  AudioSource* PlayClip(AudioClipInfo* clip);
  void StopAllSources();
  virtual void SetMuteState(bool mute);

 protected:
  /// Either may be missing.
  Handle<Common::BoolVariable> _isSoundEffectsMuted;
  Handle<AudioMixerGroup> _outputGroup;

 private:
  void Play(Handle<AudioClipInfo> clip) { PlayClip(clip); }

  int _numberOfAudioSources = 10;
  bool _debug = false;

  std::vector<Handle<AudioSource>> _audioSources;
  bool _isMuted = false;
};

}  // namespace Tevo::Vaskor
