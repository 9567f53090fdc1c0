/*
 * Limits, copies and carries out the settings for playing and stopping a sample. Both records hold
 * their seconds in shared toggles, so a limit set through one record also shows in its clones.
 * Play and Stop act on the sample they are given and keep nothing about it.
 */
#include "audio/settings/AudioSettings.h"

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "audio/playables/AudioSample.h"
#include "core/reflection/ToStringObject.h"
#include "platform/audio/AudioSource.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

namespace {

// Fills in a missing toggle first, so the records can count on having one after OnChanged. An
// existing toggle is changed in place and not replaced, which keeps it shared with the clones.
void LimitSeconds(SharedSeconds& toggle, const AudioConstants::Range<float>& range) {
  if (!toggle) toggle = NewSecondsToggle();
  toggle->SetValue(range.Limited(toggle->Value()));
}

}  // namespace

Common::NumericIntToggle NewLoopToggle() { return {AudioConstants::LoopCount.Default, false, "(Infinite)"}; }

// Counts further passes, not plays: with a value of 2 it agrees after 0 and 1 loops and refuses
// after 2, so the sound is heard three times.
bool AllowsAnotherLoop(const Common::NumericIntToggle& loop, int loopsDone) {
  return loop.IsEnabled && (loop.Value() == AudioConstants::LoopCountInfinite || loopsDone < loop.Value());
}

SharedSeconds NewSecondsToggle() {
  return std::make_shared<Common::NumericFloatToggle>(0.f, false, Common::NumericToggle::DefaultMessage);
}

// A missing toggle counts as switched off. The result can be below 0 if the toggle holds such a
// value.
float SecondsOf(const SharedSeconds& toggle) { return toggle && toggle->IsEnabled ? toggle->Value() : 0; }

void PlayAudioSettings::Describe(TypeBuilder<PlayAudioSettings>& type) {
  type.Field("_volume", &PlayAudioSettings::Volume);
  type.Field("_pitch", &PlayAudioSettings::Pitch);
  type.Field("_interruptType", &PlayAudioSettings::InterruptType);
  type.Field("_loop", &PlayAudioSettings::Loop);
  type.Field("_delayBeforePlay", &PlayAudioSettings::DelayBeforePlay);
  type.Field("_delayBeforeLoop", &PlayAudioSettings::DelayBeforeLoop);
}

void PlayAudioSettings::OnChanged() {
  AudioConstants::Volume.Limit(Volume);
  AudioConstants::Pitch.Limit(Pitch);
  Loop.SetValue(AudioConstants::LoopCount.Limited(Loop.Value()));
  LimitSeconds(DelayBeforePlay, AudioConstants::DelayBeforePlay);
  LimitSeconds(DelayBeforeLoop, AudioConstants::DelayBeforeLoop);
}

// The copy shares the delay toggles but gets a loop toggle of its own. An enabled count of 3
// arrives as a 3 that is off, so AllowsAnotherLoop refuses until someone switches it on.
std::shared_ptr<PlayAudioSettings> PlayAudioSettings::Clone() const {
  auto clone = std::make_shared<PlayAudioSettings>(*this);
  clone->Loop = NewLoopToggle();
  clone->Loop.SetValue(Loop.Value());
  return clone;
}

std::string PlayAudioSettings::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("Loop", Loop.Value())
      .AddMember("Volume", Volume)
      .AddMember("Pitch", Pitch)
      .ToString();
}

// Skips a value that the sample already has. A volume of 0 is not Untouched and does silence the
// sample.
void PlayAudioSettings::Apply(AudioSample& audioSample) const {
  if (!Approximately(Volume, Untouched) && !Approximately(audioSample.Volume(), Volume)) audioSample.SetVolume(Volume);
  if (!Approximately(Pitch, Untouched) && !Approximately(audioSample.Pitch(), Pitch)) audioSample.SetPitch(Pitch);
}

void PlayAudioSettings::Play(AudioSample& audioSample, int loopCount) const {
  if (!audioSample.AudioSourceValid()) {
    Log::Audio.LogErrorFormat("AudioSample {0} stopped because AudioSourceValid={1} ", audioSample.Name(), false);
    return audioSample.Stop();
  }
  // A source cannot start in the past, so a delay of -0.5 starts it at once.
  const float delay = SecondsOf(loopCount < 1 ? DelayBeforePlay : DelayBeforeLoop);
  audioSample.AudioSourceCurrent()->PlayDelayed(std::max(delay, 0.f));
}

void StopAudioSettings::Describe(TypeBuilder<StopAudioSettings>& type) {
  type.Field("_release", &StopAudioSettings::Release);
}

void StopAudioSettings::OnChanged() { LimitSeconds(Release, AudioConstants::Release); }

std::string StopAudioSettings::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("Release", Release->Value()).ToString();
}

// Past the loop point the sample is silenced even with a release. With a loop point at 4 s, a stop
// at 3 s leaves it to fade, one at 4.2 s does not. The fading branch only logs and does not touch
// the sample.
void StopAudioSettings::Stop(AudioSample& audioSample) const {
  if (!Release->IsEnabled || audioSample.TimeCurrent() > audioSample.AudioAsset()->LoopPoint())
    return audioSample.Stop(false);
  Log::Audio.LogFormat(LogLevelAlways, "{0}.Stop() not immediate. Fade out with Release:{1}", *this, Release->Value());
}

}  // namespace Tevo::Components::Audio
