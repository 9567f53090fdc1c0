/*
 * Builds assets out of other assets and keeps their times in step with the children's. A check
 * runs the base part first, then subscribes to the children, writes the summary and lets the kind
 * of container take its times last, so that these can replace what the base part has set. A
 * child's validated event leads back into such a check through SetAreAudioAssetEntriesChanged.
 */
#include "audio/assets/AudioContainerAsset.h"

#include <algorithm>

#include "core/reflection/ToStringObject.h"
#include "platform/audio/AudioMixer.h"
#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

namespace {

/// The times that every kind takes from its children.
constexpr float AudioAssetInfo::*Lengths[] = {&AudioAssetInfo::DurationOriginal, &AudioAssetInfo::DurationPitched,
                                              &AudioAssetInfo::DurationEnvelope, &AudioAssetInfo::Duration,
                                              &AudioAssetInfo::SettingsLoopPoint};

template <class T>
T* CreateContainer(const std::vector<AudioAsset*>& children) {
  return CreateAsset<T>("", [&](T& container) {
    for (AudioAsset* child : children) container.AudioAssetEntries.emplace_back().AudioAsset = child;
  });
}

bool ReadAssetAlone(ValueReader& reader, AudioAssetEntry& entry, const Document& written) {
  if (!written.IsText()) return false;
  reader.Read(entry.AudioAsset, written);
  return true;
}

}  // namespace

void AudioAssetEntry::Describe(TypeBuilder<AudioAssetEntry>& type) {
  type.Attributes(AuthoredForm::Of<AudioAssetEntry>(&ReadAssetAlone));
  type.Field("AudioAsset", &AudioAssetEntry::AudioAsset);
  type.Field("AudioMixerGroup", &AudioAssetEntry::AudioMixerGroup);
  type.Field("WillBleedAudio", &AudioAssetEntry::WillBleedAudio);
}

void AudioContainerAsset::Describe(TypeBuilder<AudioContainerAsset>& type) {
  type.Base<AudioAsset>();
  type.Field("_audioAssetEntries", &AudioContainerAsset::AudioAssetEntries);
  type.Field("_loop", &AudioContainerAsset::Loop);
}

void AudioContainerAsset::HandleLoad() {
  for (const AudioAssetEntry& entry : AudioAssetEntries)
    if (entry.AudioAsset) entry.AudioAsset->FinishLoading();
  AudioAsset::HandleLoad();
}

// Adds up through nested containers: two samples and a composition of three samples need 2 + 3 =
// 5. A variation counts all its children as well, though it plays one at a time.
int AudioContainerAsset::AudioSourceCountRequired() const {
  int count = 0;
  for (const AudioAssetEntry& entry : AudioAssetEntries)
    if (entry.AudioAsset) count += entry.AudioAsset->AudioSourceCountRequired();
  return count;
}

void AudioContainerAsset::OnChanged() {
  AudioAsset::OnChanged();
  Loop.SetValue(AudioConstants::LoopCount.Limited(Loop.Value()));
  int musicMetaIsEnabledCount = 0;
  for (const AudioAssetEntry& entry : AudioAssetEntries) {
    if (!entry.AudioAsset) continue;
    musicMetaIsEnabledCount += entry.AudioAsset->MusicMeta.IsEnabled;
    // Removing before adding keeps a single subscription per child, however often the check runs
    // or the child is listed.
    entry.AudioAsset->OnValidated().Remove(this, &AudioContainerAsset::ChildAudioAsset_OnValidated);
    entry.AudioAsset->OnValidated().Add(this, &AudioContainerAsset::ChildAudioAsset_OnValidated);
  }
  UpdateLoopPointSummary(musicMetaIsEnabledCount);
  TakeTimesOfChildren();
}

void AudioContainerAsset::UpdateLoopPointSummary(int musicMetaIsEnabledCount) {
  // Entries without an asset count in the total, so two children with music timing and one empty
  // entry give "Warning: 2 of 3 use Meta."
  const bool isMixed = musicMetaIsEnabledCount > 0 && musicMetaIsEnabledCount < std::ssize(AudioAssetEntries);
  _summary = Format("{0}{1} of {2} {3}.", isMixed ? "Warning: " : "", musicMetaIsEnabledCount, AudioAssetEntries.size(),
                    "use Meta");
}

void AudioContainerAsset::SoftReset() {
  AudioAsset::SoftReset();
  Loop = NewLoopToggle();
}

void AudioContainerAsset::SetAreAudioAssetEntriesChanged(bool areChanged) {
  // A report during the base part of this asset's own check is dropped, so a listener of that
  // check cannot start another from inside it.
  if (areChanged && !IsOnChanging()) HandleFieldsChanged();
}

void AudioContainerAsset::TakeSum(Time time) {
  _times.*time = 0;
  for (const AudioAssetEntry& entry : AudioAssetEntries)
    if (entry.AudioAsset) _times.*time += entry.AudioAsset->Info().*time;
}

void AudioContainerAsset::TakeLongest(Time time, float atLeast) {
  _times.*time = atLeast;
  for (const AudioAssetEntry& entry : AudioAssetEntries)
    if (entry.AudioAsset) _times.*time = std::max(_times.*time, entry.AudioAsset->Info().*time);
}

AudioCompositionAsset* AudioCompositionAsset::CreateAudioCompositionAsset(const std::vector<AudioAsset*>& children) {
  return CreateContainer<AudioCompositionAsset>(children);
}

void AudioCompositionAsset::TakeTimesOfChildren() {
  for (const Time time : Lengths) TakeLongest(time, 0);
  // LoopPoint is not taken here. With children of 4 and 6 seconds and no music timing, the first
  // check of a new composition ends with SettingsLoopPoint 6 and LoopPoint 0; the second carries
  // the 6 over.
  TakeLongest(&AudioAssetInfo::MetaLoopPoint, 0);
}

AudioTrackAsset* AudioTrackAsset::CreateAudioTrackAsset(const std::vector<AudioAsset*>& children) {
  return CreateContainer<AudioTrackAsset>(children);
}

void AudioTrackAsset::TakeTimesOfChildren() {
  for (const Time time : Lengths) TakeSum(time);
  TakeSum(&AudioAssetInfo::MetaLoopPoint);
  // Replaces the loop point of the base check, even with the track's own music timing on: children
  // that loop at 4 and 6 give 10.
  TakeSum(&AudioAssetInfo::LoopPoint);
}

std::string AudioTrackAsset::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("Name", Name()).ToString();
}

void AudioVariationAsset::Describe(TypeBuilder<AudioVariationAsset>& type) {
  type.Base<AudioContainerAsset>();
  type.Field("_variationType", &AudioVariationAsset::VariationType);
}

AudioVariationAsset* AudioVariationAsset::CreateAudioVariationAsset(const std::vector<AudioAsset*>& children,
                                                                    Audio::VariationType variationType) {
  AudioVariationAsset* asset = CreateContainer<AudioVariationAsset>(children);
  asset->VariationType = variationType;
  return asset;
}

void AudioVariationAsset::SoftReset() {
  VariationType = Audio::VariationType::ChooseAnyWithoutRepeatPrevious;
  AudioContainerAsset::SoftReset();
}

void AudioVariationAsset::TakeTimesOfChildren() {
  // The present time is the lower bound: after children of 4 and 6 seconds, removing the longer
  // one still leaves 6.
  for (const Time time : Lengths) TakeLongest(time, _times.*time);
  TakeLongest(&AudioAssetInfo::LoopPoint, LoopPoint());
  // Containers override the base hook that clears this, so an old value would otherwise stay.
  if (!MusicMeta.IsEnabled) _times.MetaLoopPoint = 0;
}

}  // namespace Tevo::Components::Audio
