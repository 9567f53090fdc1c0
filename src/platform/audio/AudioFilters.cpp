/*
 * Gives each audio source its own processor per filter and registers the filters' settings as
 * fields. A processor is made from the settings of that moment and found again by its source until
 * the filter is disabled, which drops them all. The fields belong to the settings structs that the
 * filters inherit, so the processor's settings are a copy of just that part of the filter.
 */
#include "platform/audio/AudioFilters.h"

#include "platform/audio/mixing/FilterProcessor.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void AudioFilter::Describe(TypeBuilder<AudioFilter>& type) { type.Base<Component>(); }

// Finds the source's processor by a linear search, or makes one. Settings are read only when it is
// made; a processor that is found comes back as it is, whatever has been written to the fields
// since. The reference points into the vector, so the next call that adds a processor, or
// disabling the filter, can invalidate it. Copy the shared pointer to keep it longer.
const std::shared_ptr<FilterProcessor>& AudioFilter::ProcessorFor(Component& source) {
  for (const auto& [user, processor] : _processors)
    if (user == &source) return processor;
  // Entries whose source no longer exists are dropped only here, when a new source arrives, which
  // keeps the list from growing as sources come and go.
  std::erase_if(_processors, [](const auto& entry) { return !entry.first; });
  return _processors.emplace_back(&source, FilterProcessor::Create(CurrentSettings())).second;
}

void AudioChorusFilter::Describe(TypeBuilder<AudioChorusFilter>& type) {
  type.Base<AudioFilter>();
  // The member pointers name the settings struct, not the filter; they fit because the filter
  // derives from it through AudioFilterWith.
  type.Field("DryMix", &ChorusSettings::DryMix);
  type.Field("WetMix1", &ChorusSettings::WetMix1);
  type.Field("WetMix2", &ChorusSettings::WetMix2);
  type.Field("WetMix3", &ChorusSettings::WetMix3);
  type.Field("Delay", &ChorusSettings::Delay);
  type.Field("Rate", &ChorusSettings::Rate);
  type.Field("Depth", &ChorusSettings::Depth);
}

void AudioDistortionFilter::Describe(TypeBuilder<AudioDistortionFilter>& type) {
  type.Base<AudioFilter>();
  type.Field("DistortionLevel", &DistortionSettings::DistortionLevel);
}

void AudioEchoFilter::Describe(TypeBuilder<AudioEchoFilter>& type) {
  type.Base<AudioFilter>();
  type.Field("Delay", &EchoSettings::Delay);
  type.Field("DecayRatio", &EchoSettings::DecayRatio);
  type.Field("WetMix", &EchoSettings::WetMix);
  type.Field("DryMix", &EchoSettings::DryMix);
}

void AudioHighPassFilter::Describe(TypeBuilder<AudioHighPassFilter>& type) {
  type.Base<AudioFilter>();
  type.Field("CutoffFrequency", &HighPassSettings::CutoffFrequency);
  type.Field("ResonanceQ", &HighPassSettings::ResonanceQ);
}

void AudioLowPassFilter::Describe(TypeBuilder<AudioLowPassFilter>& type) {
  type.Base<AudioFilter>();
  type.Field("CutoffFrequency", &LowPassSettings::CutoffFrequency);
  type.Field("ResonanceQ", &LowPassSettings::ResonanceQ);
}

void AudioReverbFilter::Describe(TypeBuilder<AudioReverbFilter>& type) {
  type.Base<AudioFilter>();
  type.Field("DryLevel", &ReverbSettings::DryLevel);
  type.Field("Room", &ReverbSettings::Room);
  type.Field("RoomHF", &ReverbSettings::RoomHF);
  type.Field("RoomLF", &ReverbSettings::RoomLF);
  type.Field("DecayTime", &ReverbSettings::DecayTime);
  type.Field("DecayHFRatio", &ReverbSettings::DecayHFRatio);
  type.Field("ReflectionsLevel", &ReverbSettings::ReflectionsLevel);
  type.Field("ReflectionsDelay", &ReverbSettings::ReflectionsDelay);
  type.Field("ReverbLevel", &ReverbSettings::ReverbLevel);
  type.Field("ReverbDelay", &ReverbSettings::ReverbDelay);
  type.Field("HFReference", &ReverbSettings::HFReference);
  type.Field("LFReference", &ReverbSettings::LFReference);
  type.Field("Diffusion", &ReverbSettings::Diffusion);
  type.Field("Density", &ReverbSettings::Density);
}

}  // namespace Platform
