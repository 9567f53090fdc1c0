/*
 * Turns filter settings into filter components on the object that owns an audio source.
 * AudioFilterSettings runs through its settings in one fixed order, and Apply then makes each
 * setting either copy its values into its filter or take that filter away. The copy is made once:
 * a field that changes later reaches the source only with the next Apply. WriteTo passes on the
 * fields as they stand, so OnValidate has to come first where a value may be out of range.
 */
#include "audio/settings/AudioFilterSettings.h"

#include <type_traits>

#include "audio/locations/AudioManager.h"
#include "platform/audio/AudioFilters.h"
#include "platform/audio/AudioSource.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

namespace {

// Uses the filter that is already there before adding one, so applying a setting repeatedly
// updates a single component instead of stacking up several. The new component is added to the
// source's owner and dereferenced at once, so adding it must succeed.
template <class Filter>
Filter& FilterOn(AudioSource& source) {
  Filter* filter = source.GetComponent<Filter>();
  return filter ? *filter : *source.Owner()->AddComponent<Filter>();
}

// Does nothing where the source has no such filter, so a setting that is switched off can be
// applied to a source that never had one.
template <class Filter>
void RemoveFilter(AudioSource& source) {
  if (Filter* filter = source.GetComponent<Filter>()) AudioManager::DestroySafe(filter);
}

// The type comes from the field alone, and the bounds are converted to it. Without
// type_identity_t, a call such as KeepWithin(Delay, 0.1f, 100) would not compile, because its
// arguments suggest both float and int. On an int field, a bound with a fraction would lose that
// fraction.
template <class T>
void KeepWithin(T& value, std::type_identity_t<T> lowest, std::type_identity_t<T> highest) {
  value = Clamp(value, lowest, highest);
}

}  // namespace

// The switch is registered here once. The settings of each kind take it in through Base and add
// only their own fields.
void AudioFilterSetting::Describe(TypeBuilder<AudioFilterSetting>& type) {
  type.Field("IsEnabled", &AudioFilterSetting::IsEnabled);
}

void AudioChorusFilterSetting::Describe(TypeBuilder<AudioChorusFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("DryMix", &AudioChorusFilterSetting::DryMix);
  type.Field("WetMix1", &AudioChorusFilterSetting::WetMix1);
  type.Field("WetMix2", &AudioChorusFilterSetting::WetMix2);
  type.Field("WetMix3", &AudioChorusFilterSetting::WetMix3);
  type.Field("Delay", &AudioChorusFilterSetting::Delay);
  type.Field("Rate", &AudioChorusFilterSetting::Rate);
  type.Field("Depth", &AudioChorusFilterSetting::Depth);
}

// Reached through Apply only while the setting is on. It writes every field, also the unchanged
// ones, so whatever else has altered these values on the filter is overwritten. A new field needs
// a line here as well as in Describe and, if it has a range, in OnValidate.
void AudioChorusFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioChorusFilter>(source);
  filter.DryMix = DryMix;
  filter.WetMix1 = WetMix1;
  filter.WetMix2 = WetMix2;
  filter.WetMix3 = WetMix3;
  filter.Delay = Delay;
  filter.Rate = Rate;
  filter.Depth = Depth;
}

void AudioChorusFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioChorusFilter>(source); }

// The assignment restores the defaults from the class, which also switches the setting off.
void AudioChorusFilterSetting::Reset() {
  *this = {};
  // Has to follow the assignment, which would otherwise put back the class's own 0.03. A reset
  // setting therefore has another rate than a newly built one.
  Rate = ChorusSettings().Rate;
}

// The delay may not go down to 0 as the mixes can: a Delay of 0 becomes 0.1, while a DryMix of 0
// stays.
void AudioChorusFilterSetting::OnValidate() {
  KeepWithin(DryMix, 0, 1);
  KeepWithin(WetMix1, 0, 1);
  KeepWithin(WetMix2, 0, 1);
  KeepWithin(WetMix3, 0, 1);
  KeepWithin(Delay, 0.1f, 100);
  KeepWithin(Rate, 0, 20);
  KeepWithin(Depth, 0, 1);
}

void AudioDistortionFilterSetting::Describe(TypeBuilder<AudioDistortionFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("DistortionLevel", &AudioDistortionFilterSetting::DistortionLevel);
}

// Leaves IsEnabled out, as the other kinds do: the switch is never a value of the filter, but
// decides whether the filter exists at all.
void AudioDistortionFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioDistortionFilter>(source);
  filter.DistortionLevel = DistortionLevel;
}

void AudioDistortionFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioDistortionFilter>(source); }

void AudioDistortionFilterSetting::OnValidate() { KeepWithin(DistortionLevel, 0, 1); }

void AudioEchoFilterSetting::Describe(TypeBuilder<AudioEchoFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("Delay", &AudioEchoFilterSetting::Delay);
  type.Field("DecayRatio", &AudioEchoFilterSetting::DecayRatio);
  type.Field("WetMix", &AudioEchoFilterSetting::WetMix);
  type.Field("DryMix", &AudioEchoFilterSetting::DryMix);
}

void AudioEchoFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioEchoFilter>(source);
  filter.Delay = Delay;
  filter.DecayRatio = DecayRatio;
  filter.WetMix = WetMix;
  filter.DryMix = DryMix;
}

void AudioEchoFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioEchoFilter>(source); }

// Delay is in milliseconds, so the echo comes between 0.01 and 5 seconds later. A value typed in
// as seconds, such as 2, would be raised to 10.
void AudioEchoFilterSetting::OnValidate() {
  KeepWithin(Delay, 10, 5000);
  KeepWithin(DecayRatio, 0, 1);
  KeepWithin(WetMix, 0, 1);
  KeepWithin(DryMix, 0, 1);
}

void AudioHighPassFilterSetting::Describe(TypeBuilder<AudioHighPassFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("CutoffFrequency", &AudioHighPassFilterSetting::CutoffFrequency);
  type.Field("HighpassResonanceQ", &AudioHighPassFilterSetting::HighpassResonanceQ);
}

// The filter calls its resonance just ResonanceQ, while the setting and its registered name carry
// the kind of filter as a prefix. The low-pass setting does the same.
void AudioHighPassFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioHighPassFilter>(source);
  filter.CutoffFrequency = CutoffFrequency;
  filter.ResonanceQ = HighpassResonanceQ;
}

void AudioHighPassFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioHighPassFilter>(source); }

// The lowest cutoff is 10 here but 0 for the low-pass filter, so the two ranges cannot be merged.
// A resonance below 1 is raised to 1, which is also the default.
void AudioHighPassFilterSetting::OnValidate() {
  KeepWithin(CutoffFrequency, 10, 22000);
  KeepWithin(HighpassResonanceQ, 1, 10);
}

void AudioLowPassFilterSetting::Describe(TypeBuilder<AudioLowPassFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("CutoffFrequency", &AudioLowPassFilterSetting::CutoffFrequency);
  type.Field("LowpassResonanceQ", &AudioLowPassFilterSetting::LowpassResonanceQ);
}

void AudioLowPassFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioLowPassFilter>(source);
  filter.CutoffFrequency = CutoffFrequency;
  filter.ResonanceQ = LowpassResonanceQ;
}

void AudioLowPassFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioLowPassFilter>(source); }

// A cutoff of 0 is within the range and stays, whereas 30000 comes down to 22000.
void AudioLowPassFilterSetting::OnValidate() {
  KeepWithin(CutoffFrequency, 0, 22000);
  KeepWithin(LowpassResonanceQ, 1, 10);
}

void AudioReverbFilterSetting::Describe(TypeBuilder<AudioReverbFilterSetting>& type) {
  type.Base<AudioFilterSetting>();
  type.Field("DryLevel", &AudioReverbFilterSetting::DryLevel);
  type.Field("Room", &AudioReverbFilterSetting::Room);
  type.Field("RoomHF", &AudioReverbFilterSetting::RoomHF);
  type.Field("RoomLF", &AudioReverbFilterSetting::RoomLF);
  type.Field("DecayTime", &AudioReverbFilterSetting::DecayTime);
  type.Field("DecayHFRatio", &AudioReverbFilterSetting::DecayHFRatio);
  type.Field("ReflectionLevel", &AudioReverbFilterSetting::ReflectionLevel);
  type.Field("ReflectionDelay", &AudioReverbFilterSetting::ReflectionDelay);
  type.Field("ReverbLevel", &AudioReverbFilterSetting::ReverbLevel);
  type.Field("ReverbDelay", &AudioReverbFilterSetting::ReverbDelay);
  type.Field("HFReference", &AudioReverbFilterSetting::HFReference);
  type.Field("LFReference", &AudioReverbFilterSetting::LFReference);
  type.Field("Diffusion", &AudioReverbFilterSetting::Diffusion);
  type.Field("Density", &AudioReverbFilterSetting::Density);
}

// Two names differ by one letter: the setting's ReflectionLevel and ReflectionDelay go to the
// filter's ReflectionsLevel and ReflectionsDelay. Whole numbers and fractions are mixed here, as
// the levels, references and percentages are int and the times and the ratio are float.
void AudioReverbFilterSetting::WriteTo(AudioSource& source) const {
  auto& filter = FilterOn<AudioReverbFilter>(source);
  filter.DryLevel = DryLevel;
  filter.Room = Room;
  filter.RoomHF = RoomHF;
  filter.RoomLF = RoomLF;
  filter.DecayTime = DecayTime;
  filter.DecayHFRatio = DecayHFRatio;
  filter.ReflectionsLevel = ReflectionLevel;
  filter.ReflectionsDelay = ReflectionDelay;
  filter.ReverbLevel = ReverbLevel;
  filter.ReverbDelay = ReverbDelay;
  filter.HFReference = HFReference;
  filter.LFReference = LFReference;
  filter.Diffusion = Diffusion;
  filter.Density = Density;
}

void AudioReverbFilterSetting::Unapply(AudioSource& source) const { RemoveFilter<AudioReverbFilter>(source); }

// The upper limits of the levels differ. The dry and room levels end at 0, so a Room of 500
// becomes 0, while reflections may reach 1000 and the reverb 2000, which is 10 and 20 decibels.
// The two references meet at 1000 Hz, so the low one can never lie above the high one.
void AudioReverbFilterSetting::OnValidate() {
  KeepWithin(DryLevel, -10000, 0);
  KeepWithin(Room, -10000, 0);
  KeepWithin(RoomHF, -10000, 0);
  KeepWithin(RoomLF, -10000, 0);
  KeepWithin(DecayTime, 0.1f, 20);
  KeepWithin(DecayHFRatio, 0.1f, 2);
  KeepWithin(ReflectionLevel, -10000, 1000);
  KeepWithin(ReflectionDelay, 0, 0.3f);
  KeepWithin(ReverbLevel, -10000, 2000);
  KeepWithin(ReverbDelay, 0, 0.1f);
  KeepWithin(HFReference, 1000, 20000);
  KeepWithin(LFReference, 20, 1000);
  KeepWithin(Diffusion, 0, 100);
  KeepWithin(Density, 0, 100);
}

void AudioFilterSettings::Describe(TypeBuilder<AudioFilterSettings>& type) {
  type.Field("AudioChorusFilterSetting", &AudioFilterSettings::AudioChorusFilterSetting);
  type.Field("AudioDistortionFilterSetting", &AudioFilterSettings::AudioDistortionFilterSetting);
  type.Field("AudioEchoFilterSetting", &AudioFilterSettings::AudioEchoFilterSetting);
  type.Field("AudioReverbFilterSetting", &AudioFilterSettings::AudioReverbFilterSetting);
  type.Field("AudioLowPassFilterSetting", &AudioFilterSettings::AudioLowPassFilterSetting);
  type.Field("AudioHighPassFilterSetting", &AudioFilterSettings::AudioHighPassFilterSetting);
}

// The one list that Apply, Reset and OnValidate share: a setting missing here would be described
// but never applied, reset or validated. Its order decides the order in which filters are added.
// The pointers lead into this object, so they must not outlive it.
std::array<AudioFilterSetting*, 6> AudioFilterSettings::All() {
  return {&AudioChorusFilterSetting, &AudioDistortionFilterSetting, &AudioEchoFilterSetting,
          &AudioReverbFilterSetting, &AudioLowPassFilterSetting,    &AudioHighPassFilterSetting};
}

// Visits the switched-off settings too, because that is how a filter from an earlier call is taken
// away again.
void AudioFilterSettings::Apply(AudioSource& source) {
  for (AudioFilterSetting* setting : All()) setting->Apply(source);
}

// Changes the settings only. Filters already on a source stay until the next Apply, which then
// removes them, as every setting is now off.
void AudioFilterSettings::Reset() {
  for (AudioFilterSetting* setting : All()) setting->Reset();
}

void AudioFilterSettings::OnValidate() {
  for (AudioFilterSetting* setting : All()) setting->OnValidate();
}

}  // namespace Tevo::Components::Audio
