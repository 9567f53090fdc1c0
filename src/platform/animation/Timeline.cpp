/*
 * Plays a timeline by handing the mixer of each track that track's clips with their local times
 * and weights. Play only resets the state; SetTime creates the mixers if there are none and
 * evaluates one moment, and Advance calls it while playing.
 */
#include "platform/animation/Timeline.h"

#include <algorithm>

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void TimelineClip::Describe(TypeBuilder<TimelineClip>& type) {
  type.Field("Start", &TimelineClip::Start);
  type.Field("Duration", &TimelineClip::Duration);
}

void TimelineTrack::Describe(TypeBuilder<TimelineTrack>& type) {
  type.Field("Name", &TimelineTrack::Name);
  type.Field("Clips", &TimelineTrack::Clips);
}

void Timeline::Describe(TypeBuilder<Timeline>& type) {
  type.Base<Asset>();
  type.Field("Tracks", &Timeline::Tracks);
}

float Timeline::Duration() const {
  float end = 0;
  for (const auto& track : Tracks) {
    if (!track) continue;
    for (const auto& clip : track->Clips)
      if (clip) end = std::max(end, clip->Start + clip->Duration);
  }
  return end;
}

void TimelinePlayer::Describe(TypeBuilder<TimelinePlayer>& type) {
  type.Base<AnimationDriver>();
  type.Field("Timeline", &TimelinePlayer::Timeline);
  type.Field("Bindings", &TimelinePlayer::Bindings);
  type.Field("PlaysOnEnable", &TimelinePlayer::PlaysOnEnable);
  type.Field("IsLooping", &TimelinePlayer::IsLooping);
  type.Field("OnFinished", &TimelinePlayer::OnFinished);
  type.Operation("Play", &TimelinePlayer::Play);
  type.Operation("Stop", &TimelinePlayer::Stop);
}

void TimelinePlayer::Play() {
  // Makes the next SetTime create new mixers for this run.
  _tracks.clear();
  _time = 0;
  _isPlaying = static_cast<bool>(Timeline);
}

void TimelinePlayer::SetTime(float seconds) {
  _time = seconds;
  if (_tracks.empty() && Timeline)
    for (const auto& track : Timeline->Tracks)
      if (track) _tracks.push_back({track, track->CreateTrackMixer()});

  // The size is read anew each round, since a Play made by a mixer empties _tracks.
  for (std::size_t index = 0; index < _tracks.size(); ++index) {
    const auto [track, mixer] = _tracks[index];  // Held: a mixer may start the player over.
    _inputs.clear();
    for (const auto& clip : track->Clips) {
      if (!clip) continue;
      const float local = seconds - clip->Start;
      // A clip from 2 to 5 has, at time 4, a local time of 2 and weight 1; at time 6 it is held at
      // 3 with weight 0. Both edges count as inside.
      const float held = std::max(0.0f, std::min(local, clip->Duration));
      _inputs.push_back({clip.get(), held, held == local ? 1.0f : 0.0f});
    }
    // Bindings go by name, so tracks of the same name share one.
    mixer->ProcessFrame(_inputs, Bindings.ValueOr(track->Name));
  }
}

void TimelinePlayer::Advance(float seconds) {
  if (!_isPlaying || !Timeline) return;
  const float duration = Timeline->Duration();
  const float time = _time + seconds;
  // A loop does not raise OnFinished. A timeline without length is not wrapped but finishes below.
  if (IsLooping && duration > 0) return SetTime(Repeat(time, duration));
  // Set before SetTime, so that a Play made by a mixer is not overruled.
  _isPlaying = time < duration;
  SetTime(std::min(time, duration));
  // Raised last, after the final frame at exactly the end, so a handler may call Play again.
  if (time >= duration) OnFinished.Raise();
}

void TimelinePlayer::HandleEnable() {
  AnimationDriver::HandleEnable();
  // Starts from 0 at each enabling, even if the player was still running when disabled.
  if (PlaysOnEnable) Play();
}

}  // namespace Platform
