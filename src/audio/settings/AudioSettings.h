#pragma once

#include <memory>
#include <string>

#include "audio/AudioConstants.h"
#include "core/values/NumericToggle.h"

namespace Tevo::Components::Audio {

/// Whether a new play may cut a sound that is playing.
enum class InterruptType { Always = 0, Never = 1 };

/// A loop count that is switched off. Switched on, -1 loops for ever and n allows n further passes.
Common::NumericIntToggle NewLoopToggle();
bool AllowsAnotherLoop(const Common::NumericIntToggle& loop, int loopsDone);

/// Seconds, which count while they are switched on. Clones of a record share them.
using SharedSeconds = std::shared_ptr<Common::NumericFloatToggle>;
SharedSeconds NewSecondsToggle();
/// 0 while it is switched off.
float SecondsOf(const SharedSeconds& toggle);

/// `OnChanged` brings every field into its range.
class AudioSettings : public Common::IChangeable {
 public:
  /// Back to the defaults, with new toggles that no clone shares.
  virtual void Reset() = 0;
  void SoftReset() { Reset(); }
};

class PlayAudioSettings : public AudioSettings {
 public:
  static void Describe(TypeBuilder<PlayAudioSettings>& type);

  /// As a volume or pitch, leaves the playable's own as it is.
  static constexpr float Untouched = -1;

  void OnChanged() override;
  void Reset() override { *this = {}; }
  /// The clone has the loop count, but switched off.
  std::shared_ptr<PlayAudioSettings> Clone() const;
  std::string ToString() const;

  /// Gives the sample this volume and pitch.
  void Apply(AudioSample& audioSample) const;
  /// Starts the sample's source after the delay before a play or, from `loopCount` 1 on, before a loop.
  void Play(AudioSample& audioSample, int loopCount) const;

  float Volume = AudioConstants::Volume.Default;
  float Pitch = AudioConstants::Pitch.Default;
  Audio::InterruptType InterruptType = Audio::InterruptType::Always;
  Common::NumericIntToggle Loop = NewLoopToggle();
  SharedSeconds DelayBeforePlay = NewSecondsToggle();
  /// Below 0, the next pass cuts the end off this one.
  SharedSeconds DelayBeforeLoop = NewSecondsToggle();
};

class StopAudioSettings : public AudioSettings {
 public:
  static void Describe(TypeBuilder<StopAudioSettings>& type);

  void OnChanged() override;
  void Reset() override { *this = {}; }
  std::shared_ptr<StopAudioSettings> Clone() const { return std::make_shared<StopAudioSettings>(*this); }
  std::string ToString() const;

  /// Leaves the sample to fade out, or else silences it at once.
  void Stop(AudioSample& audioSample) const;

  /// The length of the fade-out.
  SharedSeconds Release = NewSecondsToggle();
};

// The views that can only read.
using IPlayAudioSettings = const PlayAudioSettings;
using IStopAudioSettings = const StopAudioSettings;

}  // namespace Tevo::Components::Audio
