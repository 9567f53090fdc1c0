/*
 * Plays a clip by running its own clock beside a platform source. Playing sets the clock to the
 * asset's start less any delay; unpaused ticks then move it on and refresh volume, pitch and the
 * loop flag. Shortly before a pass ends, the next one is cued on the mix, and the following state
 * change takes that cue over instead of starting the source again. Several methods therefore ask
 * first whether the source is cued, and leave it alone if it is. Dispose() hands the source back
 * to the location, after which Refresh() no longer touches it.
 */
#include "audio/playables/AudioSample.h"

#include <algorithm>
#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "core/reflection/ToStringObject.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"
#include "platform/loop/Time.h"

namespace Tevo::Components::Audio {

namespace {

// The offset keeps a seek short of the clip's end; a clip shorter than the offset gives 0 and not
// a negative position.
float LatestPosition(const Audio::AudioAsset& asset) {
  return std::max(asset.DurationOriginal() - AudioConstants::TimeCurrentOffsetFromMax, 0.f);
}

}  // namespace

// The asset is read straight after Initialize(), so the setup must bring one. Play settings passed
// in win over the asset's, while the stop settings come from the asset in either case.
std::shared_ptr<AudioSample> AudioSample::Create(const AudioPlayableSetup& setup, AudioSource* audioSource,
                                                 const Audio::PlayAudioSettings* playAudioSettings) {
  const std::shared_ptr<AudioSample> sample(new AudioSample(setup));
  sample->Initialize(playAudioSettings);
  sample->_audioSource.Set(audioSource);
  const Audio::AudioSampleAsset& asset = *sample->AudioSampleAsset();
  if (!playAudioSettings) sample->SetPlayAudioSettings(asset.PlayAudioSettings.Clone());
  sample->SetStopAudioSettings(asset.StopAudioSettings.Clone());
  return sample;
}

// The cast is unchecked, so the asset must be an AudioSampleAsset. A null asset stays null, which
// the callers that test the result rely on.
AudioSampleAsset* AudioSample::AudioSampleAsset() const {
  return static_cast<Audio::AudioSampleAsset*>(AudioAsset().Get());
}

AudioSource* AudioSample::AudioSourceCurrent() const { return _audioSource.Get(); }

bool AudioSample::AudioSourceValid() const {
  return _audioSource && _audioSource->IsRunning() && AudioLocation() && AudioLocation()->IsEnabled();
}

int AudioSample::GetAudioSourceIndex() const { return AudioLocation()->GetAudioSourceIndex(_audioSource.Get()); }

std::string AudioSample::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("AudioAsset", AssetName())
      .AddMember("ID", _audioSource ? std::optional(_audioSource->Id()) : std::nullopt)
      .ToString();
}

void AudioSample::Refresh(bool isAssetChanged) {
  if (isAssetChanged) LoopCount = 0;
  const Audio::AudioSampleAsset* asset = AudioSampleAsset();
  if (!asset) return Log::Audio.LogWarningFormat("{0}.Refresh() failed for {1}. Ok for now.", ClassOf(*this), this);
  // A freed source has gone back to the location, so this sample must no longer change it.
  if (!_audioSource || _hasFreedSource) return;

  _audioSource->SetClip(asset->AudioClip());
  RefreshLooping();
  if (isAssetChanged) {
    SetPlayAudioSettings(asset->PlayAudioSettings.Clone());
    SetStopAudioSettings(asset->StopAudioSettings.Clone());
  }
  if (_timeCurrent <= asset->LoopPoint()) {
    RefreshVolume();
    RefreshPitch();
  }
  if (AudioSourceWrapper* wrapper =
          AudioMixerGroup ? AudioLocation()->GetAudioSourceWrapper(_audioSource.Get()) : nullptr)
    wrapper->SetAudioMixerGroup(AudioMixerGroup);
}

// The clock

float AudioSample::TimeElapsed() const { return AudioSampleAsset() ? _timeCurrent - AudioSampleAsset()->Start : 0; }

// Only the upper end is limited. During a delay the clock stands before the asset's start, perhaps
// below 0, while the position given to the source is held at 0 or above. A cued source is already
// set up for what comes next, so then only the clock moves.
void AudioSample::SetTimeCurrent(float nextTimeCurrent, bool willSynchAudioSource) {
  const auto& asset = AudioAsset();
  _timeCurrent = std::min(nextTimeCurrent, IsPrefinishing() ? asset->SettingsLoopPoint() : asset->LoopPoint());
  if (!willSynchAudioSource || !_audioSource || _audioSource.IsCued()) return;

  if (_timeCurrent <= asset->DurationPitched()) {
    _audioSource->SetPosition(Clamp(_timeCurrent, 0.f, LatestPosition(*asset)));
    _audioSource.NoteStart(_timeCurrent);
  } else if (AudioSampleAsset()->HasAudioClip()) {
    Log::Audio.LogWarningFormat(
        1, "TimeCurrent={0} is > than DurationPitched={1}. Should I force stop the AudioSource here?", _timeCurrent,
        asset->DurationPitched());
  }
}

void AudioSample::AdvanceTimeCurrent(float unscaledDeltaTime) {
  // The length of the frame in which it started had passed before that, and would cut the end off the sound.
  if (std::exchange(_startFrame, std::nullopt) == Time::FrameNumber()) return;
  SetTimeCurrent(_timeCurrent + unscaledDeltaTime, false);
  Log::Audio.LogFormat(LogLevelRare, "AdvanceTimeCurrent() TimeCurrent={0}", _timeCurrent);
}

void AudioSample::OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime, float unscaledDeltaTime,
                         float unscaledDeltaTimeWhilePlaying) {
  // Stopped samples still pass, because their fade-out is worked out in RefreshVolume(). The clock
  // moves first, since the envelopes, the loop flag and the cue read it.
  if (!isApplicationPaused && (IsPlaying() || IsPrefinishing() || HasStopped())) {
    AdvanceTimeCurrent(unscaledDeltaTime);
    RefreshVolume();
    RefreshPitch();
    RefreshLooping();
    CueNextPass();
  }
  AudioPlayable::OnTick(isApplicationFocused, isApplicationPaused, deltaTime, unscaledDeltaTime,
                        unscaledDeltaTimeWhilePlaying);
}

// Volume and pitch

float AudioSample::GetEnvelopeValue(const Envelope& envelope, float timeSinceStart, bool isEnabledEnvelopes) {
  // With MinValue 0.2 and MaxValue 1, a quarter into the attack gives 0.2 + 0.8 * 0.25 = 0.4. A
  // disabled envelope counts as its MaxValue, not as 1.
  const EnvelopState state = envelope.GetState(timeSinceStart);
  if (!isEnabledEnvelopes || state == EnvelopState::Hold) return envelope.MaxValue;
  const float share = envelope.GetStatePercentage(timeSinceStart);
  return LerpUnclamped(envelope.MinValue, envelope.MaxValue, state == EnvelopState::Attack ? share : 1 - share);
}

float AudioSample::VolumeCalculated() const {
  const Audio::AudioSampleAsset* asset = AudioSampleAsset();
  if (!asset) return -1;
  const float volume = Volume() * asset->PlayAudioSettings.Volume;
  if (!HasStopped())
    return volume * GetEnvelopeValue(asset->Envelopes.Volume, TimeElapsed(), asset->Envelopes.IsEnabled);
  // Once stopped, the envelope no longer counts and the volume falls in a straight line: with a
  // release of 2 seconds, 0.75 of it is left after 0.5 seconds. A release of 0 is silent at once,
  // which also avoids the division.
  const float release = StopAudioSettingsActive().Release->Value();
  return release > 0 ? volume * (1 - TimeSinceLastStopped() / release) : 0;
}

float AudioSample::PitchCalculated() const {
  const Audio::AudioSampleAsset* asset = AudioSampleAsset();
  if (!asset) return -1;
  const float envelope = GetEnvelopeValue(asset->Envelopes.Pitch, TimeElapsed(), asset->Envelopes.IsEnabled);
  return std::max(AudioConstants::Pitch.Min, Pitch() * asset->PlayAudioSettings.Pitch * envelope);
}

void AudioSample::RefreshVolume() {
  if (_audioSource) _audioSource->Volume = VolumeCalculated();
}

void AudioSample::RefreshPitch() {
  const float pitch = PitchCalculated();
  if (_audioSource && !Approximately(_audioSource->Pitch(), pitch)) _audioSource->SetPitch(pitch);
}

// Playing and looping

void AudioSample::Play() {
  LogMethodFully("Play", CanPlay(), _audioSource.Get());
  // Reset before the base call, since StartAudioSource() passes the count to the play settings and
  // RefreshLooping() reads it.
  LoopCount = 0;
  AudioPlayable::Play();
}

void AudioSample::PlayedState_OnEntry() {
  AudioPlayable::PlayedState_OnEntry();
  const Audio::AudioSampleAsset* asset = AudioSampleAsset();
  if (!asset) return Log::Audio.LogWarningFormat("{0}.PlayedState_OnEntry() FAILED clip={1}", ClassOf(*this), nullptr);
  SetTimeBefore(SecondsOf(asset->PlayAudioSettings.DelayBeforePlay));
  PlayAudioSettingsActive().Apply(*this);
}

void AudioSample::PlayingState_OnEntry() {
  const Audio::AudioSampleAsset* asset = AudioSampleAsset();
  if (!asset || !asset->HasAudioClip())
    return Log::Audio.LogWarningFormat("{0}.Play() FAILED clip={1}", ClassOf(*this),
                                       _audioSource ? _audioSource->Clip() : nullptr);
  _startFrame = Time::FrameNumber();
  // A cued sound on a valid source is taken as this pass, and the clock is set to its time.
  // Starting the source again would break the join.
  const std::optional<float> timeOfCued = _audioSource.Follow();
  const bool isUnderWay = timeOfCued && AudioSourceValid();
  if (isUnderWay) SetTimeCurrent(*timeOfCued, false);
  // Set before the source starts, so that the sound does not begin with values left from earlier.
  RefreshVolume();
  RefreshPitch();
  if (!isUnderWay) StartAudioSource();
  if (!_audioSource) return;
  RefreshLooping();
  Log::Audio.LogFormat(LogLevelCommon, "{0}.Play() AudioMixerGroup='{1}' AudioSourceName='{2}'", this,
                       _audioSource->OutputGroup, _audioSource->Name());
}

void AudioSample::StartAudioSource() {
  // Pausing stopped the source, so resuming has to seek and start it again. If the asset starts at
  // 1 and the pause came in the delay at 0.6, TimeElapsed() is -0.4 and the source waits the
  // remaining 0.4 seconds.
  if (StateMachine().DidJustUnpause() && AudioSourceValid()) {
    SetTimeCurrent(TimeAtLastPause, true);
    _audioSource->PlayDelayed(std::max(-TimeElapsed(), 0.f));  // Only what is left of a delay.
  } else {
    PlayAudioSettingsActive().Play(*this, LoopCount);
  }
  _audioSource.NoteStart(std::max(_timeCurrent, AudioSampleAsset()->Start));
}

bool AudioSample::WillLoopAgain() const {
  const auto& temporary = PlayAudioSettingsTemporary();
  return AllowsAnotherLoop(temporary ? temporary->Loop : AudioSampleAsset()->PlayAudioSettings.Loop, LoopCount);
}

bool AudioSample::CanSourceLoop() const {
  // A source loops by wrapping from the end of its clip to the beginning. A start other than 0, a
  // loop point away from the clip's end or a delay between passes rules that out, and
  // CueNextPass() sees to those passes.
  const Audio::AudioSampleAsset& asset = *AudioSampleAsset();
  return IsPlaying() && WillLoopAgain() && asset.Start == 0 &&
         Approximately(asset.LoopPoint(), asset.DurationPitched()) &&
         SecondsOf(PlayAudioSettingsActive().DelayBeforeLoop) == 0;
}

void AudioSample::RefreshLooping() {
  if (!_audioSource || HasStopped()) return;
  // The mix lags a little behind the clock. In the first half of the last pass it may still be at the end of the one
  // before, and must loop once more.
  const bool isEarlyInPass = IsPlaying() && LoopCount > 0 && _timeCurrent < AudioAsset()->LoopPoint() / 2;
  // With a loop point of 4, a flag that is on stays on in the last pass until the clock reaches 2,
  // and is then cleared so that the source ends with the clip.
  const bool loops = CanSourceLoop() || (isEarlyInPass && _audioSource->Loops());
  if (loops != _audioSource->Loops()) _audioSource->SetLoops(loops);
}

void AudioSample::CutAudioSource() {
  // A cued source, or one that wraps by itself, carries the next pass; stopping it here would open
  // a gap.
  if (!_audioSource || _audioSource.IsCued() || (_audioSource->Loops() && CanSourceLoop())) return;
  _audioSource->Stop();
}

void AudioSample::LoopedState_OnEntry() {
  // A looping source goes into the next pass by itself, so the wrap is noted as a cue. Otherwise
  // the clock returns to the start less the delay.
  if (_audioSource && _audioSource->Loops() && _audioSource->IsPlaying())
    _audioSource.CueByLooping(AudioAsset()->LoopPoint());
  else
    SetTimeBefore(SecondsOf(AudioSampleAsset()->PlayAudioSettings.DelayBeforeLoop));
  Playing();
}

float AudioSample::PositionAfter(float delay) const {
  // With a start of 1, a delay of 0.5 still begins at 1, while a delay of -0.2 begins at 1.2.
  const float start = AudioSampleAsset()->Start;
  return Clamp(delay > 0 ? start : start - delay, 0.f, LatestPosition(*AudioAsset()));
}

void AudioSample::SetTimeBefore(float delay) {
  SetTimeCurrent(AudioSampleAsset()->Start - delay, true);
  // The call before has sought to the clock's time, which lies ahead of the start during a delay;
  // this puts the source at the start itself.
  if (delay > 0 && _audioSource && !_audioSource.IsCued()) _audioSource->SetPosition(PositionAfter(delay));
}

// What follows without a gap. A tick comes up to a frame after the end of a sound, so the mix is told before it.

std::optional<MixMoment> AudioSample::MomentOf(float time) const {
  // Gives nothing while the time is far off or a cue is set, so CueNextPass() can run on every
  // tick without cueing a pass twice.
  const bool isNear = IsPlaying() && time - _timeCurrent < AudioConstants::CueAheadSeconds;
  if (!isNear || !_audioSource || _audioSource.IsCued()) return std::nullopt;
  return _audioSource.MomentOf(time);
}

void AudioSample::CueNextPass() {
  if (!_audioSource || !IsPlaying() || !WillLoopAgain() || CanSourceLoop() || _audioSource->Loops()) return;
  if (const auto end = MomentOf(AudioAsset()->LoopPoint()))
    Cue(*end, SecondsOf(PlayAudioSettingsActive().DelayBeforeLoop));
}

void AudioSample::CueSound(const MixMoment& moment) {
  if (_audioSource.IsCued() || !AudioSourceValid() || !AudioSampleAsset()->HasAudioClip()) return;
  const float delay = SecondsOf(PlayAudioSettingsActive().DelayBeforePlay);
  // While the sample plays, its clock belongs to the pass being heard and is left alone. Otherwise
  // clock, settings, volume and pitch are made ready before the cue.
  if (!IsPlaying()) {
    SetTimeCurrent(AudioSampleAsset()->Start - delay, false);
    PlayAudioSettingsActive().Apply(*this);
    RefreshVolume();
    RefreshPitch();
  }
  Cue(moment, delay);
}

void AudioSample::Cue(const MixMoment& moment, float delay) {
  _audioSource.Cue(moment.Later(std::max(delay, 0.f)), PositionAfter(delay));
}

void AudioSample::DropCue() {
  if (_audioSource.Forget() && !IsPlaying() && _audioSource) _audioSource->Stop();
}

void AudioSample::EndPass() {
  // Stop() would forget the cue and could silence the source, so a pass with another one cued
  // behind it ends in the base class alone.
  if (_audioSource.IsCued())
    AudioPlayable::Stop(false);
  else
    Stop();
}

// Ending

void AudioSample::PausedState_OnEntry() {
  _audioSource.Forget();
  if (_audioSource) _audioSource->Stop();
}

void AudioSample::Stop(bool willHonorSettings) {
  LogMethodFully("Stop", CanStop(), _audioSource.Get());
  _audioSource.Forget();
  AudioPlayable::Stop(false);
  // The base class gets false either way. How the source ends is settled here: by the stop
  // settings, or by cutting it at once.
  if (willHonorSettings) {
    if (AudioSampleAsset()) return StopAudioSettingsActive().Stop(*this);
    Log::Audio.LogErrorFormat("{0}.Stop() FAILED. AudioSampleAsset={1}", this, nullptr);
  } else if (_audioSource) {
    _audioSource->Stop();
    Log::Audio.LogFormat(LogLevelCommon, "{0}.Stop() and AudioSource={1}", this, _audioSource.Get());
  } else {
    Log::Audio.LogErrorFormat(LogLevelCommon, "{0}.Stop() FAILED. AudioSource={1}", this, nullptr);
  }
}

void AudioSample::FinishedState_OnEntry() {
  if (_audioSource && !_audioSource.IsCued()) _audioSource->Stop();
  AudioPlayable::FinishedState_OnEntry();
}

void AudioSample::Dispose() {
  // An unheard cue has to go first, because the IsPlaying() test below would pass over it.
  DropCue();
  if (IsPlaying()) Stop(false);  // No tick will follow that could fade it out.
  AbandonRelease();
  AudioPlayable::Dispose();
  // The exchange makes sure the source is handed back once, even if Dispose() is called again.
  if (AudioLocation() && !std::exchange(_hasFreedSource, true)) AudioLocation()->DisposeAudioSample(*this);
}

}  // namespace Tevo::Components::Audio
