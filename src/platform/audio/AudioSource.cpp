/*
 * Works out where a source is in its clip from the audio clock alone, with no count kept per
 * frame. A mark pairs a position with a time, and PositionAt goes on from it at the present speed.
 * Whatever changes the speed or the looping must therefore first move the mark to now. Play,
 * PlayAt and jumps all go through CueAt, which begins a new numbered cue, but only the first two
 * raise OnPlay.
 */
#include "platform/audio/AudioSource.h"

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/mixing/AudioWorld.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr float HighestPitch = 16;
constexpr float LongestDelay = 24 * 3600;

double Now() { return ModuleOf<AudioWorld>().Now(); }

}  // namespace

void AudioSource::Describe(TypeBuilder<AudioSource>& type) {
  type.Base<Component>();
  type.Field("_clip", &AudioSource::_clip);
  type.Field("_pitch", &AudioSource::_pitch);
  type.Field("_loops", &AudioSource::_loops);
  type.Field("Volume", &AudioSource::Volume);
  type.Field("IsMuted", &AudioSource::IsMuted);
  type.Field("PlaysOnWake", &AudioSource::PlaysOnWake);
  type.Field("OutputGroup", &AudioSource::OutputGroup);
  type.Field("StereoPan", &AudioSource::StereoPan);
  type.Field("SpatialBlend", &AudioSource::SpatialBlend);
  type.Field("DopplerLevel", &AudioSource::DopplerLevel);
  type.Field("Spread", &AudioSource::Spread);
  type.Field("Rolloff", &AudioSource::Rolloff);
  type.Field("MinDistance", &AudioSource::MinDistance);
  type.Field("MaxDistance", &AudioSource::MaxDistance);
  type.Field("RolloffCurve", &AudioSource::RolloffCurve);
  type.Field("BypassesReverbZones", &AudioSource::BypassesReverbZones);
  type.Operation("Play", &AudioSource::Play);
  type.Operation("Stop", &AudioSource::Stop);
}

void AudioSource::HandleEnable() {
  ModuleOf<AudioWorld>().Sources.push_back(this);
  if (PlaysOnWake) Play();
}

void AudioSource::HandleDisable() {
  Stop();
  std::erase(ModuleOf<AudioWorld>().Sources, this);
}

void AudioSource::SetClip(AudioClip* clip) {
  if (clip == _clip.Get()) return;
  // Stop also clears the next start, so a position set on a source that is not cued survives the
  // change of clip.
  if (_isCued) Stop();
  _clip = clip;
}

void AudioSource::SetPitch(float pitch) {
  // Without this the time already played would be counted again at the new speed. After 2 seconds
  // at pitch 1 and one more at pitch 2 the position is 4, not 6.
  MoveMarkToNow();
  _pitch = pitch;
}

void AudioSource::SetLoops(bool loops) {
  MoveMarkToNow();
  _loops = loops;
}

void AudioSource::PlayDelayed(float seconds) {
  if (!IsRunning()) return Console::WriteWarning("The audio source {0} is switched off and cannot play.", Name());
  if (!_clip) return;
  // A position left by a jump during play counts only within the same frame. One set while stopped
  // has no frame and waits for the next play, however late.
  const bool isJumpOld = _frameOfJump && *_frameOfJump != Time::FrameNumber();
  const double from = isJumpOld ? 0 : _nextStart;
  _nextStart = 0;
  _doppler = {};
  CueAt({from, Now() + Within(seconds, 0, LongestDelay)});
  // Comes last, since listeners read the age and clip of the new cue.
  ModuleOf<AudioWorld>().OnPlay.Raise(this);
}

MixMoment MixMoment::Later(double seconds) const {
  // Moves the clock time and the whole number of samples together, so a follower can be placed
  // exactly after its leader.
  return {Time + seconds, Leader, LeadersCue, FramesAfterLeader + std::llround(seconds * MixRate)};
}

MixMoment AudioSource::MomentAtAge(double seconds) const {
  // Names this source's voice and current cue as the leader; the next cue gets another number.
  return MixMoment{_cue.Time, _voice, _cueNumber}.Later(seconds);
}

void AudioSource::PlayAt(const MixMoment& moment, double position) {
  if (!IsRunning() || !_clip) return;
  _nextStart = 0;
  CueAt({position, moment.Time});
  // Only after CueAt, which clears the moment.
  _moment = moment;
  ModuleOf<AudioWorld>().OnPlay.Raise(this);
}

void AudioSource::Stop() {
  _isCued = false;
  _nextStart = 0;
}

bool AudioSource::IsPlaying() const { return IsPlayingAt(Now()); }

double AudioSource::Age() const { return Now() - _cue.Time; }

float AudioSource::Position() const {
  const double now = Now();
  // When it is not playing, a jump's leftover start is hidden as 0, while a position set on a
  // stopped source is shown.
  return static_cast<float>(IsPlayingAt(now) ? PositionAt(now) : _frameOfJump ? 0 : _nextStart);
}

void AudioSource::SetPosition(float seconds) {
  _nextStart = seconds > 0 ? seconds : 0;
  _frameOfJump.reset();
  if (!IsPlaying()) {
    _isCued = false;
    return;
  }
  _frameOfJump = Time::FrameNumber();
  // The later of the two times keeps a delay that is still running: the jump changes where the
  // clip will start, not when.
  CueAt({_nextStart, std::max(Now(), _mark.Time)});
}

double AudioSource::ClipSeconds() const { return _clip ? _clip->Format().Seconds() : 0; }

double AudioSource::Speed() const { return Within(_pitch, 0, HighestPitch); }

double AudioSource::PositionAt(double time) const {
  // During a delay the time is before the mark, and the position holds still. From position 1 at
  // time 10 with speed 2, time 12 gives 5, before any looping.
  const double position = _mark.Position + std::max(0.0, time - _mark.Time) * Speed();
  if (!_loops || ClipSeconds() == 0) return position;
  const AudioFormat& format = _clip->Format();
  return format.Looped(position * format.Rate) / format.Rate;
}

bool AudioSource::IsPlayingAt(double time) const {
  constexpr double RoundingSeconds = 1e-6;
  if (!_isCued || _hasEnded || ClipSeconds() == 0) return false;
  // A delay counts as playing. A position within a microsecond of the end counts as the end, as
  // sums of doubles may fall just short of it.
  return _loops || time < _mark.Time || PositionAt(time) < ClipSeconds() - RoundingSeconds;
}

void AudioSource::CueAt(Mark mark) {
  _isCued = true;
  _hasEnded = false;
  ++_cueNumber;
  _moment = {};
  // A start past the end is held at the end: 5 in a clip of 3 seconds becomes 3.
  mark.Position = std::min(mark.Position, ClipSeconds());
  _mark = mark;
  // Needs the new mark, which PositionAt reads. The cue then stays put while pitch and looping
  // move the mark, so Age still counts from the start.
  _cue = {PositionAt(mark.Time), mark.Time};
}

void AudioSource::MoveMarkToNow() {
  if (!_isCued) return;
  const double now = Now();
  // Decided under the old pitch and looping, before the mark moves. Thus a clip that has run out
  // does not start sounding again when looping is switched on.
  _hasEnded = !IsPlayingAt(now);
  _mark = {PositionAt(now), std::max(now, _mark.Time)};
}

}  // namespace Platform
