/*
 * Plays a list of children in sequence, steered by the current index. Entering the playing state
 * starts the child at that index; when it pre-finishes, the index moves up and the next child
 * starts, or after the last one the loop check decides. Finishing is separate: the track waits
 * until every child counts as finished, so tails can ring out. To avoid gaps the next child is
 * cued at the expected end of the current one, and stopping or skipping drops that cue before a
 * child is stopped.
 */
#include "audio/playables/AudioTrack.h"

#include <algorithm>

#include "audio/AudioLog.h"
#include "core/reflection/ToStringObject.h"

namespace Tevo::Components::Audio {

void AudioTrack::SetAudioPlayableCurrentIndex(int index) {
  // With 3 children, 5 becomes 2 and -1 becomes 0. SkipTo() leans on this when asked to go past
  // either end.
  _audioPlayableCurrentIndex = Clamp(index, 0, ChildCount() - 1);
}

AudioContainer::Children AudioTrack::AudioPlayablesActive() const {
  Children active = AudioContainer::AudioPlayablesActive();
  if (HasAudioSourceCurrent()) active.push_back(AudioPlayables()[_audioPlayableCurrentIndex]);
  return active;
}

void AudioTrack::Play() {
  if (HasAudioSourceCurrent()) return AudioContainer::Play();
  Log::Audio.LogErrorFormat("{0}.Play() FAILED. HasAudioSourceCurrent={1}. Fix immediately.", this, false);
}

void AudioTrack::PlayedState_OnEntry() {
  SetAudioPlayableCurrentIndex(0);
  AudioPlayable::PlayedState_OnEntry();
}

void AudioTrack::PlayingState_OnEntry() {
  // After a pause the child is not played afresh, because SetIsPaused() passes the change on to
  // the active children.
  if (HasAudioPlayableCurrent() && !StateMachine().DidJustUnpause()) PlayChild(*AudioPlayableCurrent());
}

void AudioTrack::LoopedState_OnEntry() {
  SetAudioPlayableCurrentIndex(0);
  Playing();
}

std::optional<MixMoment> AudioTrack::EndAhead() const {
  // The track's end can be told only from its last child in its last pass; until then another
  // child follows.
  const bool isLast = IsPlaying() && !WillLoopAgain() && _audioPlayableCurrentIndex == ChildCount() - 1;
  return isLast && HasAudioPlayableCurrent() ? AudioPlayableCurrent()->EndAhead() : std::nullopt;
}

void AudioTrack::CueFirst(const MixMoment& moment) {
  if (AudioPlayable* first = ChildAt(0)) first->CueAhead(moment, PlayAudioSettingsTemporary());
}

void AudioTrack::CueNext() {
  const auto end = HasAudioPlayableCurrent() ? AudioPlayableCurrent()->EndAhead() : std::nullopt;
  if (!end) return;
  AudioPlayable* next = ChildAt(_audioPlayableCurrentIndex + 1);
  // With 3 children and index 2 there is no next child, so a track that will loop cues child 0,
  // and one that will not cues nothing.
  if (!next && WillLoopAgain()) next = ChildAt(0);
  if (next) next->CueAhead(*end, PlayAudioSettingsTemporary());
}

void AudioTrack::AudioPlayableChild_OnPreFinished(AudioPlayable* child) {
  AudioContainer::AudioPlayableChild_OnPreFinished(child);
  const int last = ChildCount() - 1;
  Log::Audio.LogFormat(
      LogLevelRare,
      "{0}.AudioPlayableChild_OnPreFinished(). AudioPlayableCurrentIndex={1} vs. AudioPlayables.Count-1= {2}", this,
      _audioPlayableCurrentIndex, last);
  if (HasStopped()) return SetAudioPlayableCurrentIndex(0);
  if (!IsPlaying()) return;  // A child's release may outlast the track's, and must not start it again.
  // With 3 children, the end of child 1 moves the index to 2, and the end of child 2 leads to
  // LoopCheck(). The entry method is called directly, as the track is already playing and needs
  // only the new child started.
  if (_audioPlayableCurrentIndex >= last) return LoopCheck();
  SetAudioPlayableCurrentIndex(_audioPlayableCurrentIndex + 1);
  PlayingState_OnEntry();
}

// A child counts as finished until it is played again, so also from the pass before.
void AudioTrack::AudioPlayableChild_OnFinished(AudioPlayable* child) {
  AudioContainer::AudioPlayableChild_OnFinished(child);
  const auto finishedCount = std::ranges::count_if(AudioPlayables(), &AudioPlayable::HasFinished);
  Log::Audio.LogFormat(LogLevelCommon, "{0}.AudioPlayable_OnFinished() of {1} and childrenHasFinishedCount={2}",
                       ClassOf(*this), child->AssetName(), finishedCount);
  if (finishedCount == ChildCount()) Finish();
  OnChildFinishComplete.Raise(child);
}

void AudioTrack::Finish() {
  for (int index = 0; index < ChildCount(); ++index) {
    AudioPlayable& child = *ChildAt(index);
    if (child.IsPrefinishing())
      Log::Audio.LogFormat(LogLevelCommon,
                           "{0}.Finish(). Its understandable but rare that this is still IsPrefinishing {1}", this,
                           child);
    else if (child.IsPlaying())
      Log::Audio.LogWarningFormat("{0}.Finish(). Why is this child {1} still playing?. Maybe its ok!", this,
                                  child.AssetName());
    else
      continue;
    child.Stop();
    child.AbandonRelease();  // No tick will follow that could fade it out.
  }
  AudioPlayable::Finish();
}

void AudioTrack::Stop(bool) {
  Log::Audio.LogFormat(LogLevelCommon, "{0}.Stop()", this);
  // The track changes state before its children do, so a pre-finish reported during the loop finds
  // it stopped and resets the index instead of starting the next child.
  AudioPlayable::Stop(false);
  DropCue();
  for (int index = 0; index < ChildCount(); ++index)
    if (ChildAt(index)->CanStop()) ChildAt(index)->Stop(false);
}

void AudioTrack::SetIsPaused(bool isPaused) {
  AudioPlayable::SetIsPaused(isPaused);
  // IsPaused() is read back in place of the argument, so the children follow the state the track
  // really took.
  for (const auto& child : AudioPlayablesActive()) child->SetIsPausedIfAccepted(IsPaused());
}

void AudioTrack::SkipTo(int nextAudioPlayableIndex) {
  AudioPlayable* old = AudioPlayableCurrent();
  if (nextAudioPlayableIndex == _audioPlayableCurrentIndex)
    throw InvalidOperationError(Format("Cannot SkipTo() a value of the AudioPlayableCurrentIndex of {0}", old));
  if (!HasAudioSourceCurrent()) return;
  // The cue was timed to an end that is now brought forward, so it goes first. Whether to play on
  // is read before the stop, which can change the answer.
  DropCue();
  const bool playsOn = old->IsPlaying() || old->WillLoopAgain();
  old->SetIsPausedIfAccepted(false);
  old->Stop();
  SetAudioPlayableCurrentIndex(nextAudioPlayableIndex);
  if (playsOn) AudioPlayableCurrent()->Play();
}

// Two back, where the stopped child will still move the track on by one.
void AudioTrack::SkipPrevious() {
  const bool loops = HasAudioPlayableCurrent() && AudioPlayableCurrent()->WillLoopAgain();
  SkipTo(_audioPlayableCurrentIndex - (loops ? 1 : 2));
}

std::string AudioTrack::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("AudioTrackAsset", AssetName()).ToString();
}

}  // namespace Tevo::Components::Audio
