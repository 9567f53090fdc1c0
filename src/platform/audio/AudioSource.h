#pragma once

#include <memory>

#include "platform/audio/MixMoment.h"
#include "platform/audio/fwd.h"
#include "platform/audio/mixing/Doppler.h"
#include "platform/maths/Curve.h"
#include "platform/objects/Component.h"

namespace Platform {

class Voice;
struct MixPlan;
struct VoiceOrder;

enum class AudioRolloff { Logarithmic = 0, Linear = 1, Custom = 2 };

/// Plays one clip at a time, in real time whatever the time scale. Switching it off stops it.
class AudioSource : public Component {
 public:
  static void Describe(TypeBuilder<AudioSource>& type);

  /// A gain up to 1; 0 and below is silent.
  float Volume = 1;
  /// A muted source plays on unheard.
  bool IsMuted = false;
  /// Plays whenever it is switched on.
  bool PlaysOnWake = true;
  /// Without one it goes straight to the output.
  Handle<AudioMixerGroup> OutputGroup;
  /// From -1 (left) to 1 (right), for the part that is not placed in the world.
  float StereoPan = 0;
  /// From 0, heard alike everywhere, to 1, heard from where its object is.
  float SpatialBlend = 0;
  float DopplerLevel = 1;
  /// In degrees: 0 comes from a point, 180 from all around, 360 from the opposite side.
  float Spread = 0;
  /// Full volume up to MinDistance. From there logarithmic halves with every doubling of the distance and linear falls
  /// to silence; neither changes past MaxDistance.
  AudioRolloff Rolloff = AudioRolloff::Logarithmic;
  float MinDistance = 1;
  float MaxDistance = 500;
  /// The custom gain, over the distance as a share of MaxDistance.
  Curve RolloffCurve = Curve::Linear(0, 1, 1, 0);
  /// Without effect: there are no reverb zones, only the reverb filter.
  bool BypassesReverbZones = false;

  AudioClip* Clip() const { return _clip; }
  /// Another clip stops what is playing.
  void SetClip(AudioClip* clip);
  /// The speed of playing; at 0 and below it stands still.
  float Pitch() const { return _pitch; }
  void SetPitch(float pitch);
  bool Loops() const { return _loops; }
  void SetLoops(bool loops);

  /// Starts anew, also when it is playing. Without a clip nothing happens; switched off it writes a warning.
  void Play() { PlayDelayed(0); }
  void PlayDelayed(float seconds);
  /// Starts from that position of the clip, on the sample if it is told some frames ahead. Until then it goes on with
  /// what it is playing.
  void PlayAt(const MixMoment& moment, double position);
  /// Also sets the position to 0.
  void Stop();
  /// True during the delay too; false at the end of the clip, unless it loops.
  bool IsPlaying() const;

  /// Seconds since it was last started, below 0 during a delay.
  double Age() const;
  /// So many seconds after it was last started.
  MixMoment MomentAtAge(double seconds) const;
  /// Seconds into the clip.
  float Position() const;
  /// Jumps while playing. The next play starts there if the source is stopped, or if it comes within this frame.
  void SetPosition(float seconds);

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  friend class AudioWorld;

  /// A position in the clip at a time of the audio clock, which lies ahead during a delay.
  struct Mark {
    double Position = 0;
    double Time = 0;
  };

  double ClipSeconds() const;
  double Speed() const;
  double PositionAt(double time) const;
  bool IsPlayingAt(double time) const;
  void CueAt(Mark mark);
  void MoveMarkToNow();

  // In AudioSourceMixing.cpp
  void AddTo(MixPlan& plan, const AudioListener* listener, double time);
  void Place(VoiceOrder& order, const AudioListener* listener, double time);
  float GainAtDistance(float distance) const;

  Handle<AudioClip> _clip;
  float _pitch = 1;
  bool _loops = false;

  bool _isCued = false;  // Played and not stopped; it may have reached the end by itself.
  bool _hasEnded = false;
  std::uint32_t _cueNumber = 0;
  Mark _cue;
  Mark _mark;  // Since when pitch and looping have been as they are.
  double _nextStart = 0;
  std::optional<std::int64_t> _frameOfJump;

  std::shared_ptr<Voice> _voice;
  MixMoment _moment;
  Doppler _doppler;
};

}  // namespace Platform
