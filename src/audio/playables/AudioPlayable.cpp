/*
 * Drives one playable through its states from play to disposal. Requests such as Play and Stop are
 * first checked against the state machine, and a refused one is logged and dropped. Each tick
 * updates the state and looks for an end, either the loop point while playing or the end of the
 * release after a stop; LoopCheck then loops or pre-finishes. Pre-finishing may let a tail ring
 * out before Finish ends the ticking. Temporary settings override the permanent ones until a stop
 * or finish drops them. Initialize must follow construction, and Dispose undoes its registrations.
 */
#include "audio/playables/AudioPlayable.h"

#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioManager.h"
#include "audio/settings/AudioSettings.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"

namespace Tevo::Components::Audio {

// Only stores the setup. Registering needs shared_from_this, and Refresh has to reach the
// subclass, which both work only after construction, in Initialize.
AudioPlayable::AudioPlayable(const AudioPlayableSetup& setup)
    : _asset(setup.Asset),
      _audioLocation(setup.Location),
      _audioMixerGroupOverride(setup.MixerGroup),
      _isTickable(setup.IsTickable) {}

void AudioPlayable::Initialize(const Audio::PlayAudioSettings* playAudioSettings) {
  // A clone, so later changes to the caller's settings do not reach this playable.
  if (playAudioSettings) _playAudioSettingsPermanent = playAudioSettings->Clone();
  _audioLocation->OnDestroyed.Add(this, &AudioPlayable::AudioLocation_OnDestroyed);
  // Added before the state machine is initialized, so that a change made there is heard too.
  _stateMachine.OnStateChanged.Add(this, &AudioPlayable::AudioPlayableStateMachine_OnStateChanged);
  _asset->OnValidated().Add(this, &AudioPlayable::Asset_OnValidated);
  _stateMachine.Initialize();
  AudioManager::Instance()->RegisterAudioPlayable(shared_from_this());
  // Comes last, because for a container this already builds the children.
  Refresh(true);
  Log::Audio.LogFormat(LogLevelMedium, "AudioPlayable.Constructor {0} ", this);
}

// Returns the given answer unchanged and only adds a warning with the current state when it is no.
// Callers use it as the guard before they move the state machine.
bool AudioPlayable::Accepts(bool isAccepted, std::string_view operation, const FormatArgument& subject,
                            int logLevel) const {
  if (!isAccepted)
    Log::Audio.LogWarningFormat(logLevel, "{0}.{2}() NOT CALLED because CurrentState={1}", subject, CurrentStateName(),
                                operation);
  return isAccepted;
}

void AudioPlayable::InvokeEvent(const AudioPlayableEvent& event) {
  if (!_isEventPropagationEnabled) return;
  Log::Audio.LogFormat(LogLevelCommon, "<color='green'>{0}.InvokeEvent() {1}</color>", AssetName(), CurrentStateName());
  _isEventPropagatingNow = true;
  event.Raise(this);
  _isEventPropagatingNow = false;
}

// Playing

void AudioPlayable::Play(std::shared_ptr<Audio::PlayAudioSettings> settings) {
  // Null drops any earlier temporary settings, so the permanent ones apply.
  _playAudioSettingsTemporary = std::move(settings);
  Play();
}

void AudioPlayable::Play() {
  Refresh(false);
  if (!Accepts(CanPlay(), "Play", *this, LogLevelStateConflict)) return;
  // Clears what an earlier stop left behind, so its release can't end the new play.
  _timeSinceLastStopped = -1;
  _hasFinished = _hasStopped = false;
  _stopAudioSettingsTemporary = nullptr;
  _stateMachine.Play();
}

void AudioPlayable::PlayedState_OnEntry() {
  if (_isTickable && AudioManager::IsInstantiated()) {
    // A playable that was stopped but not finished is still registered; removing it first avoids a
    // second tick per frame.
    UnregisterTickable();
    AudioManager::Instance()->RegisterTickable(this);
  }
  Playing();
}

void AudioPlayable::Playing() {
  if (Accepts(_stateMachine.CanPlaying(), "Playing", *this, LogLevelStateConflict)) _stateMachine.Playing();
}

void AudioPlayable::SetIsPausedIfAccepted(bool isPaused) {
  if (isPaused ? CanPause() : CanUnpause()) SetIsPaused(isPaused);
}

// A negative time or an unfit state changes nothing, and the present time is returned without an
// event.
float AudioPlayable::Seek(float newTimeCurrent) {
  if (newTimeCurrent >= 0 && _stateMachine.CanSeek()) {
    SetTimeCurrent(newTimeCurrent, true);
    InvokeEvent(OnSeeked);
  }
  return TimeCurrent();
}

// The state is updated before the end is looked for. The source is cut at an end unless its tail
// may bleed, and LoopCheck decides what follows.
void AudioPlayable::OnTick(bool, bool, float, float unscaledDeltaTime, float) {
  _stateMachine.Update();
  if (!HasReachedItsEnd(unscaledDeltaTime)) return;
  Log::Audio.LogFormat(LogLevelRare, "{0}.Loop() TimeCurrent({1}) >=? AudioAsset.LoopPoint({2}) for AudioAsset({3})",
                       ClassOf(*this), TimeCurrent(), _asset->LoopPoint(), AssetName());
  if (!WillBleedAudio) CutAudioSource();
  LoopCheck();
}

// While playing, the end is the loop point. After a stop, the time since then is summed: with a
// release of 0.5 and ticks of 0.2, the sums 0.2 and 0.4 are still releasing and 0.6 is the end.
bool AudioPlayable::HasReachedItsEnd(float unscaledDeltaTime) {
  if (IsPlaying()) {
    Log::Audio.LogFormat(LogLevelRare, "{0}.OnTick() Vol:{1} TimeCurrent={2} State={3}", ClassOf(*this),
                         VolumeCalculated(), TimeCurrent(), CurrentStateName());
    return TimeCurrent() >= _asset->LoopPoint();
  }
  if (!_hasStopped) return false;
  _timeSinceLastStopped += unscaledDeltaTime;
  return !IsReleasing();
}

void AudioPlayable::CutAudioSource() {
  if (AudioSource* source = AudioSourceCurrent()) source->Stop();
}

// A stopped playable that would loop again rests in the stopped state, which does not accept the loop.
void AudioPlayable::LoopCheck() {
  // Cleared so that the end of one release is reported once and not again at the next tick.
  _hasStopped = false;
  if (!WillLoopAgain()) return PreFinish();
  // Counted before the state changes, so that whoever asks WillLoopAgain during the loop already
  // sees the new pass.
  ++LoopCount;
  if (Accepts(_stateMachine.CanLoop(), "Loop", *this, LogLevelStateConflict)) _stateMachine.Loop();
}

std::optional<MixMoment> AudioPlayable::EndAhead() const {
  return IsPlaying() && !WillLoopAgain() ? MomentOf(_asset->LoopPoint()) : std::nullopt;
}

void AudioPlayable::CueAhead(const MixMoment& moment, const std::shared_ptr<Audio::PlayAudioSettings>& settings) {
  // One that is playing keeps the settings of its present play.
  if (!IsPlaying()) _playAudioSettingsTemporary = settings;
  CueSound(moment);
}

// Ending

void AudioPlayable::Stop(std::shared_ptr<Audio::StopAudioSettings> settings) {
  _stopAudioSettingsTemporary = std::move(settings);
  Stop(true);
}

void AudioPlayable::Stop(bool) {
  if (!Accepts(CanStop(), "Stop", *this, LogLevelCommon)) return;
  // Set before the state changes, so that IsReleasing already answers for this stop while the
  // change is being handled.
  _timeSinceLastStopped = 0;
  _hasStopped = true;
  _stateMachine.Stop();
}

// The settings of the stop stay for its release: the finish or the next play drops them.
void AudioPlayable::StoppedState_OnEntry() {
  Log::Audio.LogWarningFormat(LogLevelRare, "{0}.StoppedState_OnEntry()", this);
  _playAudioSettingsTemporary = nullptr;
}

// The comparison is strict: with a release of 0 nothing is releasing, and the next tick ends it.
bool AudioPlayable::IsReleasing() const {
  return _hasStopped && _timeSinceLastStopped < SecondsOf(StopAudioSettingsActive().Release);
}

// Cuts the sound only if a stop was still pending, and leaves the state as it is.
void AudioPlayable::AbandonRelease() {
  if (std::exchange(_hasStopped, false)) CutAudioSource();
}

void AudioPlayable::PreFinish() {
  if (Accepts(_stateMachine.CanPreFinish(), "PreFinish", AssetName(), LogLevelStateConflict)) _stateMachine.PreFinish();
}

void AudioPlayable::PreFinishedState_OnEntry() {
  Log::Audio.LogFormat(LogLevelRare, "{0}.PreFinishedState_OnEntry()", this);
}

void AudioPlayable::PreFinishedState_OnUpdate() {
  AudioSource* source = AudioSourceCurrent();
  if (!source) return;
  if (_asset->WillReachLoopPointBeforeWavDuration()) {
    Log::Audio.LogFormat(LogLevelRare, "{0}.WillReachLoopPointBeforeWavDuration={1} WillBleedAudio={2}", this, true,
                         WillBleedAudio);
    // Only a playable that reached its meta loop point has a tail to let out. One that was stopped
    // earlier has its source cut and finishes at once.
    const bool isInTail = WillBleedAudio && TimeCurrent() >= _asset->MetaLoopPoint();
    if (!isInTail)
      source->Stop();
    else if (source->IsPlaying() && source->Position() < _asset->SettingsLoopPoint())
      return;
  }
  Finish();
}

void AudioPlayable::Finish() {
  if (!Accepts(_stateMachine.CanFinish(), "Finish", AssetName(), LogLevelStateConflict)) return;
  // No more ticks are needed from here on; the next play registers it again.
  UnregisterTickable();
  _stateMachine.Finish();
  _hasFinished = true;
}

void AudioPlayable::FinishedState_OnEntry() {
  Log::Audio.LogFormat(LogLevelRare, "{0}.FinishedState_OnEntry()", this);
  _playAudioSettingsTemporary = nullptr;
  _stopAudioSettingsTemporary = nullptr;
}

void AudioPlayable::Dispose() {
  if (IsPlaying()) Stop();
  // On refusal the registrations and listeners stay in place.
  if (!Accepts(_stateMachine.CanDispose(), "Dispose", *this, LogLevelStateConflict)) return;
  // Disposed before the listeners go, so they can still hear of this last change.
  _stateMachine.Dispose();
  if (AudioManager::IsInstantiated()) AudioManager::Instance()->UnregisterAudioPlayable(this);
  UnregisterTickable();
  _stateMachine.OnStateChanged.RemoveAll();
  if (_audioLocation) _audioLocation->OnDestroyed.Remove(this, &AudioPlayable::AudioLocation_OnDestroyed);
  if (_asset) _asset->OnValidated().Remove(this, &AudioPlayable::Asset_OnValidated);
}

// A tail that is still ringing is finished first, so that the disposal does not meet the
// pre-finishing state.
void AudioPlayable::FinishAndDispose() {
  if (IsPrefinishing()) Finish();
  Dispose();
}

void AudioPlayable::UnregisterTickable() {
  if (AudioManager::IsInstantiated()) AudioManager::Instance()->UnregisterTickable(this);
}

// Values

void AudioPlayable::SetVolume(float volume) {
  if (_isMuted)
    _volumeAtLastMute = volume;
  else if (std::exchange(_volume, volume) != volume)
    InvokeEvent(OnVolumeChanged);
  Refresh(false);
}

void AudioPlayable::SetPitch(float pitch) {
  if (std::exchange(_pitch, pitch) != pitch) InvokeEvent(OnPitchChanged);
  Refresh(false);
}

void AudioPlayable::SetIsMuted(bool isMuted) {
  if (isMuted) {
    if (_isMuted) return;  // The volume of the first mute is the one that comes back.
    _volumeAtLastMute = _volume;
    // Must come before the flag is set, or SetVolume would remember the 0 as the volume to
    // restore.
    SetVolume(0);
    _isMuted = true;
    InvokeEvent(OnIsMuteChanged);
  } else if (_volumeAtLastMute) {
    // The flag is cleared first for the same reason: otherwise SetVolume would not touch the
    // audible volume.
    const bool wasMuted = std::exchange(_isMuted, false);
    SetVolume(*_volumeAtLastMute);
    if (wasMuted) InvokeEvent(OnIsMuteChanged);
  }
}

// Raising only on a real change also ends the chain when a composition clears the solo of its
// other children in reply.
void AudioPlayable::SetIsSolo(bool isSolo) {
  if (std::exchange(_isSolo, isSolo) != isSolo) InvokeEvent(OnIsSoloChanged);
}

// Null is ignored. Pointers are compared, so an edit within the same settings object causes no
// refresh here.
void AudioPlayable::SetPlayAudioSettings(std::shared_ptr<Audio::PlayAudioSettings> settings) {
  if (settings && std::exchange(_playAudioSettingsPermanent, settings) != settings) Refresh(false);
}

void AudioPlayable::SetStopAudioSettings(std::shared_ptr<Audio::StopAudioSettings> settings) {
  if (settings && std::exchange(_stopAudioSettingsPermanent, settings) != settings) Refresh(false);
}

// Without temporary settings the permanent ones are dereferenced, so they must have been set.
const PlayAudioSettings& AudioPlayable::PlayAudioSettingsActive() const {
  return _playAudioSettingsTemporary ? *_playAudioSettingsTemporary : *_playAudioSettingsPermanent;
}

const StopAudioSettings& AudioPlayable::StopAudioSettingsActive() const {
  return _stopAudioSettingsTemporary ? *_stopAudioSettingsTemporary : *_stopAudioSettingsPermanent;
}

// Listeners

void AudioPlayable::AudioPlayableStateMachine_OnStateChanged() {
  Log::Audio.LogFormat(LogLevelMedium, "{0}.OnStateChanged() {1}", AssetName(), CurrentStateName());
  _onStateChanged.Raise(this);
}

void AudioPlayable::Asset_OnValidated() {
  if (IsDisposed()) return;  // Its container has heard of the same edit first.
  Refresh(true);
  OnValidated.Raise(this);
}

// The playable does not outlast its location: it ends itself, tail included.
void AudioPlayable::AudioLocation_OnDestroyed() {
  Log::Audio.LogFormat(LogLevelRare, "{0}.AudioLocation_OnDestroyed()", this);
  FinishAndDispose();
}

// Texts

std::string_view AudioPlayable::AssetName() const { return _asset ? _asset->Name() : std::string_view("Unknown"); }

std::string AudioPlayable::Name() const {
  return Format("{0}+{1}", AssetName(), _audioLocation ? _audioLocation->LocationName() : "");
}

void AudioPlayable::LogMethodFully(std::string_view methodName, bool isSuccess, const AudioSource* audioSource) const {
  // Leaves before the long text is put together, which would be wasted at lower log levels.
  if (Log::Audio.Level() < LogLevelCommon) return;
  const std::string text = Format(
      "{0}.{1}({2}) "
      "{3}{4}\nTimeCurrent={5}\nSettings={6}\nAudioLocationConfig={7}\nAudioMixerGroup={8}\nAudioSource={9}",
      AssetName(), methodName, _playAudioSettingsTemporary ? "settings" : "", isSuccess ? "" : "FAILED ",
      CurrentStateName(), TimeCurrent(), _playAudioSettingsTemporary,
      _audioLocation ? _audioLocation->LocationName() : "", audioSource ? audioSource->OutputGroup.Get() : nullptr,
      audioSource ? audioSource->Name() : "");
  const SceneObject* context = HasAudioSourceCurrent() ? AudioSourceCurrent()->Owner() : nullptr;
  if (isSuccess)
    Log::Audio.LogFormat(context, LogLevelCommon, "{0}", text);
  else
    Log::Audio.LogWarningFormat(context, LogLevelCommon, "{0}", text);
}

}  // namespace Tevo::Components::Audio
