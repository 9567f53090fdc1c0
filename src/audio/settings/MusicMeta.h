#pragma once

#include "audio/AudioConstants.h"

namespace Tevo::Components::Audio {

class TimeSignature {
 public:
  static void Describe(TypeBuilder<TimeSignature>& type);

  TimeSignature() = default;
  TimeSignature(int lower, int upper) { Initialize(lower, upper); }
  /// Sets the values, and what a reset returns to.
  void Initialize(int lower, int upper);

  void OnChanged();
  void Reset() { Initialize(_lowerDefault, _upperDefault); }
  void SoftReset() { Reset(); }

  /// Beats in a bar.
  int Upper = AudioConstants::TimeSignatureUpper.Default;
  /// The note value of a beat: 4 for quarter notes.
  int Lower = AudioConstants::TimeSignatureLower.Default;

 private:
  int _lowerDefault = Lower;
  int _upperDefault = Upper;
};

/// A sound's length in bars. While it is switched on, that is the loop point, whatever the length of the clip.
class MusicMeta {
 public:
  static void Describe(TypeBuilder<MusicMeta>& type);

  static constexpr float SecondsPerMinute = 60;
  static constexpr float BeatsPerSubdivisionTop = 4;

  /// Clamps the fields and works out the loop point.
  void OnChanged();
  /// The loop point stays until the next check.
  void Reset();
  void SoftReset() { Reset(); }

  bool IsEnabled = false;
  /// The loop point is kept as it was written, and tempo and bars do not count.
  bool MetaLoopPointIsOverridable = false;
  float MetaLoopPoint = 0;
  float BPM = AudioConstants::BPM.Default;
  int Bars = AudioConstants::BarsDefault;
  Audio::TimeSignature TimeSignature;
};

}  // namespace Tevo::Components::Audio
