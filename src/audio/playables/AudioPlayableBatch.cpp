/*
 * Spreads plays over a pool of playables of one asset and gathers their state changes into one
 * event. The constructor fills the pool; after that a play goes through TakeNext, which picks a
 * member, remembers it and prepares it before the caller plays it. Stops go to the whole pool and
 * leave the remembered index alone.
 */
#include "audio/playables/AudioPlayableBatch.h"

#include <algorithm>
#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/playables/AudioVariation.h"

namespace Tevo::Components::Audio {

AudioPlayableBatch::AudioPlayableBatch(AudioLocation& audioLocation, AudioAsset* audioAsset, int audioPlayablesCount) {
  const bool isSample = dynamic_cast<AudioSampleAsset*>(audioAsset) != nullptr;
  for (int made = 0; made < audioPlayablesCount; ++made) {
    // The loop goes on after a shortage, so 5 samples asked of a location with 3 free sources give
    // 3 members and 2 error lines.
    if (!audioLocation.HasAvailableAudioSource()) {
      Log::Audio.LogErrorFormat("Location has no free audio sources.");
      continue;
    }
    AudioSource* ownSource = isSample ? audioLocation.TakeAvailableAudioSource() : nullptr;
    const auto member = audioLocation.CreateNewAudioPlayable(audioAsset, ownSource);
    if (!member) continue;
    member->OnStateChanged().Add(this, &AudioPlayableBatch::AudioPlayable_OnStateChanged);
    _audioPlayables.push_back(member);
  }
}

int AudioPlayableBatch::AudioPlayablesPlayingCount() const {
  return static_cast<int>(std::ranges::count_if(_audioPlayables, &AudioPlayable::IsPlaying));
}

// CanPlay alone is not enough: it also holds for a playing member whose asset is interruptible,
// and taking that one would restart it instead of overlapping it.
int AudioPlayableBatch::FirstFreeIndex() const {
  for (int index = 0; index < AudioPlayablesCount(); ++index)
    if (_audioPlayables[index]->CanPlay() && !_audioPlayables[index]->IsPlaying()) return index;
  return NoIndex;
}

AudioPlayable* AudioPlayableBatch::TakeNext() {
  const int index = FirstFreeIndex();
  if (index == NoIndex) return nullptr;
  // The exchange stores the new index and hands over the old one: after a play on 0, a play on 1
  // synchs member 1 with member 0.
  SynchAudioPlayableWithLastPlayed(index, std::exchange(_lastPlayedIndex, index));
  return _audioPlayables[index].get();
}

void AudioPlayableBatch::SynchAudioPlayableWithLastPlayed(int nextIndex, int previousIndex) {
  if (previousIndex == NoIndex) return;
  auto* next = dynamic_cast<AudioVariation*>(_audioPlayables[nextIndex].get());
  const auto* previous = dynamic_cast<AudioVariation*>(_audioPlayables[previousIndex].get());
  if (next && previous) next->OverrideAudioPlayableCurrentIndex(previous->AudioPlayableCurrentIndex());
}

void AudioPlayableBatch::Play() {
  if (AudioPlayable* member = TakeNext()) member->Play();
}

void AudioPlayableBatch::Play(std::shared_ptr<PlayAudioSettings> settings) {
  if (AudioPlayable* member = TakeNext()) member->Play(std::move(settings));
}

void AudioPlayableBatch::Stop(std::shared_ptr<StopAudioSettings> settings) {
  // The settings are copied, not moved, because the members share them.
  for (const auto& member : _audioPlayables)
    if (member->CanStop()) member->Stop(settings);
}

void AudioPlayableBatch::Stop(bool willHonorSettings) {
  for (const auto& member : _audioPlayables)
    if (member->CanStop()) member->Stop(willHonorSettings);
}

bool AudioPlayableBatch::CanStop() const { return std::ranges::any_of(_audioPlayables, &AudioPlayable::CanStop); }

}  // namespace Tevo::Components::Audio
