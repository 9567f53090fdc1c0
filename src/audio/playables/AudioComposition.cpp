/*
 * Runs several layers side by side as one playable. Entering the playing state starts the
 * children. With music meta the end of a pass is left to the clock check in OnTick; without it,
 * the pre-finish of the last playing child leads to the loop check too. CueNext and EndAhead ask
 * for the same end of pass, the first when another loop follows, the second when none does.
 */
#include "audio/playables/AudioComposition.h"

#include <algorithm>

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "core/reflection/ToStringObject.h"

namespace Tevo::Components::Audio {

namespace {

float LoopPointOf(const std::shared_ptr<AudioPlayable>& playable) { return playable->AudioAsset()->LoopPoint(); }

}  // namespace

void AudioComposition::Play() {
  if (ChildCount() > 0) return AudioContainer::Play();
  Log::Audio.LogErrorFormat("{0}.Play() FAILED. AudioPlayables.Count={1}. Fix immediately.", this, ChildCount());
}

void AudioComposition::PlayingState_OnEntry() {
  if (StateMachine().DidJustUnpause()) return;  // A layer that had ended before the pause must not start again.
  for (int index = 0; index < ChildCount(); ++index) PlayChild(*ChildAt(index));
}

// Strictly longer: with a loop point of 8, a child of 8 does not ring on, one of 10 does.
bool AudioComposition::RingsOn() const {
  return std::ranges::any_of(AudioPlayables(),
                             [this](const auto& child) { return LoopPointOf(child) > AudioAsset()->LoopPoint(); });
}

// Passes are ended before the base rewinds the clock and plays again. One child that rings on is
// enough to spare them all.
void AudioComposition::LoopedState_OnEntry() {
  const bool ringsOn = RingsOn();
  for (int index = 0; index < ChildCount() && !ringsOn; ++index)
    if (ChildAt(index)->IsPlaying()) ChildAt(index)->EndPass();
  AudioContainer::LoopedState_OnEntry();
}

// With music meta the end is the composition's loop point on the leader's clock. Otherwise it is
// that of the longest child still playing: of layers of 4 and 8, the 8 decides. There is no answer
// while a playing child will loop again, or when none plays.
std::optional<MixMoment> AudioComposition::EndOfPass() const {
  if (AudioAsset()->MusicMeta.IsEnabled) return MomentOf(AudioAsset()->LoopPoint());
  const AudioPlayable* last = nullptr;
  for (const auto& child : AudioPlayables()) {
    if (!child->IsPlaying()) continue;
    if (child->WillLoopAgain()) return std::nullopt;
    if (!last || LoopPointOf(child) > last->AudioAsset()->LoopPoint()) last = child.get();
  }
  return last ? last->EndAhead() : std::nullopt;
}

std::optional<MixMoment> AudioComposition::EndAhead() const {
  return IsPlaying() && !WillLoopAgain() ? EndOfPass() : std::nullopt;
}

void AudioComposition::CueFirst(const MixMoment& moment) {
  for (const auto& child : AudioPlayables()) child->CueAhead(moment, PlayAudioSettingsTemporary());
}

void AudioComposition::CueNext() {
  const auto end = WillLoopAgain() ? EndOfPass() : std::nullopt;
  if (!end) return;
  // While a child rings on, playing children are cued only if they are interruptible; silent ones
  // are cued in any case.
  const bool ringsOn = RingsOn();
  for (const auto& child : AudioPlayables())
    if (!ringsOn || !child->IsPlaying() || child->AudioAsset()->IsInterruptible())
      child->CueAhead(*end, PlayAudioSettingsTemporary());
}

void AudioComposition::AudioPlayableChild_OnPreFinished(AudioPlayable* child) {
  AudioContainer::AudioPlayableChild_OnPreFinished(child);
  if (std::ranges::any_of(AudioPlayables(), &AudioPlayable::IsPlaying)) return;
  if (!std::ranges::is_sorted(AudioPlayables(), {}, &LoopPointOf))
    Log::Audio.LogFormat("Comp.OnFinished() FYI... allHaveSameDuration={0}. That is ok.", false);
  if (!AudioAsset()->MusicMeta.IsEnabled) return LoopCheck();
  Log::Audio.LogWarningFormat(LogLevelRare,
                              "Comp.OnFinished() Waiting for my meta, eventhough childrenSayDoLoopCheck={0}", true);
}

// The argument is ignored. The children are told even if the composition's own stop is refused.
void AudioComposition::Stop(bool) {
  AudioPlayable::Stop(false);
  for (int index = 0; index < ChildCount(); ++index) ChildAt(index)->Stop(false);
}

void AudioComposition::SetIsPaused(bool isPaused) {
  AudioPlayable::SetIsPaused(isPaused);
  // Hands on the state that was reached, not the one asked for, so a refused request does not part
  // the children from the composition.
  for (int index = 0; index < ChildCount(); ++index) ChildAt(index)->SetIsPausedIfAccepted(IsPaused());
}

// The base then sets the time again through SetTimeCurrent, which holds each child to its own loop
// point, and the leader's time is returned.
float AudioComposition::Seek(float newTimeCurrent) {
  for (int index = 0; index < ChildCount(); ++index) ChildAt(index)->Seek(newTimeCurrent);
  return AudioPlayable::Seek(newTimeCurrent);
}

// At 10, a layer of 6 is set to 6 and one of 12 to 10. Negative times, as used for the delay
// before a loop, pass unchanged.
void AudioComposition::SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) {
  for (const auto& child : AudioPlayables())
    child->SetTimeCurrent(std::min(timeCurrent, LoopPointOf(child)), willSynchAudioSource);
}

void AudioComposition::AudioPlayable_OnIsSoloChanged(AudioPlayable* child) {
  const bool isSolo = child->IsSolo();
  Log::Audio.LogFormat(LogLevelRare, "{0}.AudioPlayable_OnIsSoloChanged() IsSolo={1}", Name(), isSolo);
  // The end of an earlier solo unmutes everybody, so it has to come before the muting.
  for (int index = 0; isSolo && index < ChildCount(); ++index)
    if (ChildAt(index) != child) ChildAt(index)->SetIsSolo(false);
  for (int index = 0; index < ChildCount(); ++index)
    if (ChildAt(index) != child) ChildAt(index)->SetIsMuted(isSolo);
}

std::string AudioComposition::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("AudioCompositionAsset", AssetName()).ToString();
}

}  // namespace Tevo::Components::Audio
