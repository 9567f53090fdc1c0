/*
 * Chooses a mixer snapshot by intensity. Refresh sorts the entries and only notes a target;
 * HandleFrame starts the transition later, so several changes of intensity between two frames lead
 * to one transition at most, to the last target.
 */
#include "audio/mixer/AudioSnapshotsTrigger.h"

#include <algorithm>

#include "platform/audio/AudioMixer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioMixerSnapshotEntry::Describe(TypeBuilder<AudioMixerSnapshotEntry>& type) {
  type.Field("AudioMixerSnapshot", &AudioMixerSnapshotEntry::AudioMixerSnapshot);
  type.Field("TransitionTime", &AudioMixerSnapshotEntry::TransitionTime);
  type.Field("Intensity", &AudioMixerSnapshotEntry::Intensity);
}

void AudioSnapshotsTrigger::Describe(TypeBuilder<AudioSnapshotsTrigger>& type) {
  type.Base<Component>();
  type.Field("_audioMixer", &AudioSnapshotsTrigger::_audioMixer);
  type.Field("_audioMixerSnapshotEntries", &AudioSnapshotsTrigger::_audioMixerSnapshotEntries);
  type.Field("_intensity", &AudioSnapshotsTrigger::_intensity);
  type.Operation("SetIntensity", &AudioSnapshotsTrigger::SetIntensity);
}

void AudioSnapshotsTrigger::SetIntensity(float intensity) {
  _intensity = intensity;
  Refresh();
}

AudioMixerSnapshot* AudioSnapshotsTrigger::CurrentAudioMixerSnapshot() const {
  // The index may be unset, or past the end once entries are removed; both give null.
  const bool isEntry = _indexCurrent >= 0 && _indexCurrent < std::ssize(_audioMixerSnapshotEntries);
  return isEntry ? _audioMixerSnapshotEntries[_indexCurrent].AudioMixerSnapshot.Get() : nullptr;
}

void AudioSnapshotsTrigger::Refresh() {
  std::vector<AudioMixerSnapshotEntry>& entries = _audioMixerSnapshotEntries;
  std::sort(entries.begin(), entries.end(), [](const auto& a, const auto& b) { return a.CompareTo(b) < 0; });
  // Runs from the end and takes the first entry whose Intensity is reached, so it relies on a
  // rising order. With 0, 5 and 10, an intensity of 7 passes over 10 and takes 5. If none is
  // reached the old target stays.
  for (int index = static_cast<int>(entries.size()) - 1; index >= 0; --index) {
    // Applies to the first choice only: an intensity at or below the default entry's picks that
    // entry with no transition time, even if its own Intensity is not reached.
    const bool isDefault = !_hasUsedDefaultIndex && _intensity <= entries[DefaultIndex].Intensity;
    if (!isDefault && _intensity < entries[index].Intensity) continue;
    _hasUsedDefaultIndex = true;
    return isDefault ? TransitionTo(DefaultIndex, 0) : TransitionTo(index, entries[index].TransitionTime);
  }
}

void AudioSnapshotsTrigger::TransitionTo(int index, float transitionTime) {
  _indexTarget = index;
  _transitionTimeTarget = transitionTime;
}

void AudioSnapshotsTrigger::HandleFrame() {
  // An unchanged target must not start its transition again on each frame.
  if (_indexTarget == _indexCurrent || _indexTarget == AudioConstants::UnsetInt) return;
  // Set before the lookup, which reads this index. An entry without a snapshot still becomes
  // current, but starts nothing.
  _indexCurrent = _indexTarget;
  if (AudioMixerSnapshot* snapshot = CurrentAudioMixerSnapshot()) snapshot->TransitionTo(_transitionTimeTarget);
}

}  // namespace Tevo::Components::Audio
