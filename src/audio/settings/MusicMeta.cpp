/*
 * Derives a piece's loop point from its tempo, bars and time signature, unless the loop point is
 * set by hand.
 */
#include "audio/settings/MusicMeta.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void TimeSignature::Describe(TypeBuilder<TimeSignature>& type) {
  type.Field("Upper", &TimeSignature::Upper);
  type.Field("Lower", &TimeSignature::Lower);
  type.Field("_lowerDefault", &TimeSignature::_lowerDefault);
  type.Field("_upperDefault", &TimeSignature::_upperDefault);
}

// Takes the lower number first, and makes both the defaults as well.
void TimeSignature::Initialize(int lower, int upper) {
  Lower = _lowerDefault = lower;
  Upper = _upperDefault = upper;
}

void TimeSignature::OnChanged() {
  AudioConstants::TimeSignatureLower.Limit(Lower);
  AudioConstants::TimeSignatureUpper.Limit(Upper);
}

void MusicMeta::Describe(TypeBuilder<MusicMeta>& type) {
  type.Field("_isEnabled", &MusicMeta::IsEnabled);
  type.Field("_metaLoopPointIsOverridable", &MusicMeta::MetaLoopPointIsOverridable);
  type.Field("_metaLoopPoint", &MusicMeta::MetaLoopPoint);
  type.Field("_bpm", &MusicMeta::BPM);
  type.Field("_bars", &MusicMeta::Bars);
  type.Field("_timeSignature", &MusicMeta::TimeSignature);
}

// The inputs are limited first, since the formula divides by BPM and Lower.
void MusicMeta::OnChanged() {
  AudioConstants::BPM.Limit(BPM);
  Bars = std::max(Bars, AudioConstants::BarsMin);
  TimeSignature.OnChanged();
  // At 120 BPM a beat takes 0.5 s, so an Upper of 3 and 4 bars give 6 s before the factor for
  // Lower.
  if (!MetaLoopPointIsOverridable)
    MetaLoopPoint =
        (BeatsPerSubdivisionTop / TimeSignature.Lower) * (SecondsPerMinute / BPM * TimeSignature.Upper) * Bars;
  MetaLoopPoint = std::max(MetaLoopPoint, 0.f);
}

// Leaves MetaLoopPoint alone. As it is no longer overridable, the next OnChanged works it out
// anew.
void MusicMeta::Reset() {
  IsEnabled = MetaLoopPointIsOverridable = false;
  BPM = AudioConstants::BPM.Default;
  Bars = AudioConstants::BarsDefault;
  TimeSignature.Reset();
}

}  // namespace Tevo::Components::Audio
