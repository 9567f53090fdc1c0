#pragma once

#include <optional>

#include "audio/fwd.h"
#include "platform/audio/AudioSource.h"

namespace Tevo::Components::Audio {

/// A sample's source, which can begin the next pass or play by itself, exactly at the end of the sound before. The
/// sample follows with its next tick, up to a frame later, and only takes over the time.
class GaplessSource {
 public:
  AudioSource* Get() const { return _source; }
  AudioSource* operator->() const { return &*_source; }
  explicit operator bool() const { return static_cast<bool>(_source); }
  void Set(AudioSource* source) { _source = source; }

  /// It was started, or has jumped, when the sample's clock read this.
  void NoteStart(double clock) { _clockAtStart = clock; }
  /// When the sample's clock will read this.
  MixMoment MomentOf(float clock) const { return _source->MomentAtAge(clock - _clockAtStart); }

  /// The next pass or play is on its way, and the sample has not followed yet.
  bool IsCued() const { return _isCued; }
  /// The source starts anew from that position at that moment.
  void Cue(const MixMoment& moment, float position);
  /// A source that loops is itself beyond the end of a pass of that length.
  void CueByLooping(float passSeconds);
  /// What the sample's clock reads by the cued sound. Nothing when none was cued, or it does not sound.
  std::optional<float> Follow();
  /// False when nothing was cued.
  bool Forget();

 private:
  Handle<AudioSource> _source;
  /// Below 0 when the source has looped since.
  double _clockAtStart = 0;
  bool _isCued = false;
};

}  // namespace Tevo::Components::Audio
