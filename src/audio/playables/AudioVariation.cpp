/*
 * Plays one child per pass, picked by the asset's variation type. The choice falls either when the
 * first sound is cued or on entering the playing state, and a flag makes sure that a child chosen
 * for a cue is the one played. Moving on to a new choice updates the previous index and the list
 * of taken ones, which the types without repeats consult. When the child pre-finishes, the
 * variation begins another pass or finishes at once.
 */
#include "audio/playables/AudioVariation.h"

#include <algorithm>
#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioContainerAsset.h"
#include "core/errors/Exceptions.h"
#include "core/reflection/ToStringObject.h"
#include "platform/maths/Random.h"

namespace Tevo::Components::Audio {

namespace {

/// One of the allowed indices below `count`, each as likely; `fallback` when none is allowed.
int DrawIndex(int count, int fallback, const auto& isAllowed) {
  // Counts first, then draws how many allowed indices to pass over. With 0, 2 and 3 allowed and a
  // draw of 1, index 0 is passed and 2 is returned. The predicate must answer the same in both
  // loops.
  int allowedCount = 0;
  for (int index = 0; index < count; ++index) allowedCount += isAllowed(index);
  int toPass = Random::Range(0, allowedCount);
  for (int index = 0; index < count; ++index)
    if (isAllowed(index) && toPass-- == 0) return index;
  return fallback;
}

}  // namespace

AudioVariationAsset* AudioVariation::AudioVariationAsset() const {
  return static_cast<Audio::AudioVariationAsset*>(AudioContainerAsset());
}

void AudioVariation::Refresh(bool isAssetChanged) {
  AudioContainer::Refresh(isAssetChanged);
  if (!isAssetChanged) return;
  _audioPlayableCurrentIndex = 0;
  _audioPlayableCurrentIndexPrevious = -1;
  _hasPlayedSinceReset = false;
  _audioPlayableCurrentIndexesTaken.clear();
  _audioPlayableCurrentIndexesTaken.reserve(ChildCount());
}

void AudioVariation::Choose() {
  // A type that does not count as random plays the current index first. Moving on straight after a
  // reset would begin such a sequence at child 1 and not at 0.
  if (_hasPlayedSinceReset || AudioVariationAsset()->IsVariationTypeRandom()) ChooseNext();
  _hasPlayedSinceReset = true;
}

void AudioVariation::CueFirst(const MixMoment& moment) {
  // Cueing again before the pass begins keeps the child already chosen.
  if (!std::exchange(_hasChosen, true)) Choose();
  if (AudioPlayable* current = AudioPlayableCurrent()) current->CueAhead(moment, PlayAudioSettingsTemporary());
}

std::optional<MixMoment> AudioVariation::EndAhead() const {
  // Asks the same loop rule as AudioPlayableChild_OnPreFinished(), so both agree on which pass is
  // the last.
  const bool isLast = IsPlaying() && !AudioContainer::WillLoopAgain() && HasAudioPlayableCurrent();
  return isLast ? AudioPlayableCurrent()->EndAhead() : std::nullopt;
}

void AudioVariation::PlayingState_OnEntry() {
  // The exchange uses up a choice made for a cue. After a pause it is not reached, so the current
  // child and the flag stay as they were.
  if (!StateMachine().DidJustUnpause() && !std::exchange(_hasChosen, false)) Choose();
  AudioPlayable* current = AudioPlayableCurrent();
  if (!current)
    return Log::Audio.LogErrorFormat(
        "{0}.Play() FAILED because HasAudioPlayableCurrent={1}. FYI, AudioPlayables.Count={2}", this, false,
        ChildCount());
  if (!PlayAudioSettingsTemporary()) current->SetIsPausedIfAccepted(false);
  PlayChild(*current);
}

void AudioVariation::ChooseNext() {
  if (ChildCount() > 1) _audioPlayableCurrentIndex = NextIndex();
  // If 3 children were taken as 2, 0, 1, the list is full and is cleared for a new round. The
  // previous index, now 1, still keeps ChooseAnyWithoutRepeatAny() from opening that round with
  // child 1.
  _audioPlayableCurrentIndexPrevious = _audioPlayableCurrentIndex;
  _audioPlayableCurrentIndexesTaken.push_back(_audioPlayableCurrentIndex);
  if (std::ssize(_audioPlayableCurrentIndexesTaken) >= ChildCount()) _audioPlayableCurrentIndexesTaken.clear();
}

int AudioVariation::NextIndex() const {
  const int following = _audioPlayableCurrentIndex + 1;
  const VariationType type = AudioVariationAsset()->VariationType;
  switch (type) {
    // From the last of 3 children, ChooseNext stays at 2 while ChooseNextWrap goes back to 0.
    case VariationType::ChooseNext: return Clamp(following, 0, ChildCount() - 1);
    case VariationType::ChooseNextWrap: return following < ChildCount() ? following : 0;
    case VariationType::ChooseAny: return Random::Range(0, ChildCount());
    case VariationType::ChooseAnyWithoutRepeatAny:
      return _hasPlayedSinceReset ? ChooseAnyWithoutRepeatAny() : ChooseAnyWithoutRepeatPrevious();
    case VariationType::ChooseAnyWithoutRepeatPrevious: return ChooseAnyWithoutRepeatPrevious();
  }
  Utilities::Exceptions::SwitchDefaultException::Throw(type);
}

int AudioVariation::ChooseAnyWithoutRepeatAny() const {
  return DrawIndex(ChildCount(), _audioPlayableCurrentIndexPrevious, [this](int index) {
    return index != _audioPlayableCurrentIndexPrevious &&
           std::ranges::count(_audioPlayableCurrentIndexesTaken, index) == 0;
  });
}

// Of two children both are ruled out once the index was overridden: then the one that is not current plays.
int AudioVariation::ChooseAnyWithoutRepeatPrevious() const {
  return DrawIndex(ChildCount(), _audioPlayableCurrentIndexPrevious, [this](int index) {
    return index != _audioPlayableCurrentIndex && index != _audioPlayableCurrentIndexPrevious;
  });
}

void AudioVariation::AudioPlayableChild_OnPreFinished(AudioPlayable* child) {
  AudioContainer::AudioPlayableChild_OnPreFinished(child);
  if (AudioContainer::WillLoopAgain()) {
    // Counted before Playing(), so the new pass starts with the raised count.
    ++LoopCount;
    Playing();
  } else {
    PreFinish();
    Finish();
  }
}

void AudioVariation::Stop(bool willHonorSettings) {
  // The base class is told not to honour the settings; the child gets the caller's wish, and
  // IsReleasing() reports its release as the variation's own.
  AudioPlayable::Stop(false);
  if (AudioPlayable* current = AudioPlayableCurrent()) current->Stop(willHonorSettings);
}

bool AudioVariation::IsReleasing() const {
  return AudioPlayable::IsReleasing() || (HasAudioPlayableCurrent() && AudioPlayableCurrent()->IsReleasing());
}

void AudioVariation::SetIsPaused(bool isPaused) {
  AudioPlayable::SetIsPaused(isPaused);
  if (AudioPlayable* current = AudioPlayableCurrent()) current->SetIsPausedIfAccepted(IsPaused());
}

std::string AudioVariation::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("AudioVariationAsset", AssetName()).ToString();
}

}  // namespace Tevo::Components::Audio
