/*
 * Plays a sound when a clip event arrives. On waking, the controller builds one wrapper for each
 * kind of event that has a config and a playable, and then starts listening. An event is matched
 * to its wrapper, checked for repetition, and passed to `Answer`, which stops other sounds, draws
 * pitch and volume, and checks the cooldown before it plays. The last event and the end of the
 * cooldown are shared by all the sounds of one controller.
 */
#include "run/sound/AnimationClipEventAudioController.h"

#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/playables/AudioPlayable.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

namespace {

// Null tells `Answer` to play without settings of its own. A sample's settings are cloned, because
// `Answer` writes the drawn pitch and volume into them and the asset must keep its own. Other
// kinds of asset start from default settings.
std::shared_ptr<Components::Audio::PlayAudioSettings> CustomSettingsFor(const AnimationClipEventAudioConfig& config) {
  if (!config.UseCustomPitch && !config.UseCustomVolume) return nullptr;
  const auto* sample = config.AudioAsset.As<Components::Audio::AudioSampleAsset>();
  return sample ? sample->PlayAudioSettings.Clone() : std::make_shared<Components::Audio::PlayAudioSettings>();
}

}  // namespace

void AnimationClipEventAudioConfig::Describe(TypeBuilder<AnimationClipEventAudioConfig>& type) {
  type.Base<Asset>();
  type.Field("AnimationClipEventType", &AnimationClipEventAudioConfig::AnimationClipEventType);
  type.Field("AudioAsset", &AnimationClipEventAudioConfig::AudioAsset);
  type.Field("RepeatType", &AnimationClipEventAudioConfig::RepeatType);
  type.Field("UseCustomPitch", &AnimationClipEventAudioConfig::UseCustomPitch);
  type.Field("MinPitch", &AnimationClipEventAudioConfig::MinPitch);
  type.Field("MaxPitch", &AnimationClipEventAudioConfig::MaxPitch);
  type.Field("UseCustomVolume", &AnimationClipEventAudioConfig::UseCustomVolume);
  type.Field("MinVolume", &AnimationClipEventAudioConfig::MinVolume);
  type.Field("MaxVolume", &AnimationClipEventAudioConfig::MaxVolume);
  type.Field("UseCooldown", &AnimationClipEventAudioConfig::UseCooldown);
  type.Field("CooldownTime", &AnimationClipEventAudioConfig::CooldownTime);
  type.Field("InterruptType", &AnimationClipEventAudioConfig::InterruptType);
  type.Field("InterruptTargets", &AnimationClipEventAudioConfig::InterruptTargets);
}

void AnimationClipEventAudioController::Describe(TypeBuilder<AnimationClipEventAudioController>& type) {
  type.Base<Component>();
  type.Field("_animationEventsHandler", &AnimationClipEventAudioController::_animationEventsHandler);
  type.Field("_characterAudioLocation", &AnimationClipEventAudioController::_characterAudioLocation);
  type.Field("_configs", &AnimationClipEventAudioController::_configs);
  type.Operation("OnAnimationClipEvent", &AnimationClipEventAudioController::OnAnimationClipEvent);
}

void AnimationClipEventAudioController::HandleWake() {
  // The wrappers must exist before the first event can arrive.
  SetupAudioPlayables();
  _animationEventsHandler->OnAnimationClipEvent.Add(this, &AnimationClipEventAudioController::OnAnimationClipEvent);
}

void AnimationClipEventAudioController::SetupAudioPlayables() {
  for (const Handle<AnimationClipEventAudioConfig>& config : _configs) {
    // Looks for a finished wrapper, not just an earlier config. If the first config for a kind got
    // no playable, a later one for the same kind still has its chance.
    if (WrapperOf(config->AnimationClipEventType)) continue;
    if (auto playable = _characterAudioLocation->CreateNewAudioPlayable(config->AudioAsset))
      _audioEventWrappers.push_back({config, std::move(playable), CustomSettingsFor(*config)});
  }
}

// Returns a pointer into the vector, which holds as long as the vector doesn't grow; it is filled
// in `SetupAudioPlayables`. Null means that the kind has no sound.
auto AnimationClipEventAudioController::WrapperOf(const EventKind& kind) const -> const Wrapper* {
  for (const Wrapper& wrapper : _audioEventWrappers)
    if (wrapper.AudioConfig->AnimationClipEventType == kind) return &wrapper;
  return nullptr;
}

void AnimationClipEventAudioController::OnAnimationClipEvent(EventKind kind) {
  // Compared before the last kind is overwritten. Kinds without a sound are remembered too: a
  // `NoRepeat` step, then a silent event, then the step again plays the step twice.
  const bool isRepeat = kind == _lastAnimationClipEvent;
  _lastAnimationClipEvent = kind;
  const Wrapper* wrapper = WrapperOf(kind);
  if (wrapper && !(isRepeat && wrapper->AudioConfig->RepeatType == AudioClipEventRepeatType::NoRepeat))
    Answer(*wrapper);
}

void AnimationClipEventAudioController::Answer(const Wrapper& wrapper) {
  const AnimationClipEventAudioConfig& config = *wrapper.AudioConfig;
  // Interrupting comes before the cooldown check, so a sound that the cooldown drops still
  // silences the others.
  if (config.InterruptType == AudioClipEventInterruptType::All) InterruptAll();
  if (config.InterruptType == AudioClipEventInterruptType::Specific) InterruptSpecific(config.InterruptTargets);
  // The settings exist if either flag was set when the wrapper was made. They are reused for each
  // play, so a value that isn't drawn keeps what it started with.
  if (config.UseCustomPitch) wrapper.CustomPlaySettings->Pitch = Random::Range(config.MinPitch, config.MaxPitch);
  if (config.UseCustomVolume) wrapper.CustomPlaySettings->Volume = Random::Range(config.MinVolume, config.MaxVolume);
  if (config.UseCooldown) {
    // One end time serves all sounds with a cooldown. If one with 0.5 seconds plays at 10, the
    // others are dropped up to and including 10.5. A sound without a cooldown plays regardless and
    // doesn't move that time.
    if (Time::Now() <= _nextEvent) return;
    _nextEvent = Time::Now() + config.CooldownTime;
  }
  wrapper.AudioPlayable->Play(wrapper.CustomPlaySettings);
}

// Includes the sound that is about to play, so an earlier play of it is cut off as well.
void AnimationClipEventAudioController::InterruptAll() {
  for (const Wrapper& wrapper : _audioEventWrappers)
    if (wrapper.AudioPlayable->IsPlaying()) wrapper.AudioPlayable->Stop();
}

void AnimationClipEventAudioController::InterruptSpecific(const std::vector<EventKind>& interruptTargets) {
  // Targets that have no wrapper are passed over.
  for (const EventKind& target : interruptTargets)
    if (const Wrapper* wrapper = WrapperOf(target); wrapper && wrapper->AudioPlayable->IsPlaying())
      wrapper->AudioPlayable->Stop();
}

}  // namespace Tevo::Vaskor
