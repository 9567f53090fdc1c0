/*
 * Plays a single clip on the owner's objects through its own rig, without fading between clips.
 * Starting a clip only records it and sets flags; the next Advance moves the time, writes the pose
 * and raises the clip's events.
 */
#include "platform/animation/ClipPlayer.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void ClipPlayer::Describe(TypeBuilder<ClipPlayer>& type) {
  type.Base<AnimationDriver>();
  type.Field("DefaultClip", &ClipPlayer::DefaultClip);
  type.Field("_clips", &ClipPlayer::_clips);
  type.Field("PlaysOnEnable", &ClipPlayer::PlaysOnEnable);
  type.Field("Speed", &ClipPlayer::Speed);
  type.Operation("Play", &ClipPlayer::Play);
  type.Operation("Play", &ClipPlayer::PlayDefault);
  type.Operation("Stop", &ClipPlayer::Stop);
}

void ClipPlayer::AddClip(AnimationClip* clip, std::string name) { _addedClips[name] = clip; }

AnimationClip* ClipPlayer::FindClip(std::string_view name) const {
  // Added clips hide authored ones of the same name, and the default clip is tried last.
  if (AnimationClip* added = _addedClips.ValueOr(name)) return added;
  for (const Handle<AnimationClip>& clip : _clips)
    if (clip && clip->Name() == name) return clip;
  return DefaultClip && DefaultClip->Name() == name ? DefaultClip.Get() : nullptr;
}

bool ClipPlayer::Play(std::string_view name) {
  AnimationClip* clip = FindClip(name);
  if (clip)
    Begin(clip);
  else
    Console::WriteWarning("'{0}' has no clip named '{1}'.", Name(), name);
  return clip != nullptr;
}

bool ClipPlayer::PlayDefault() {
  if (DefaultClip) Begin(DefaultClip);
  return static_cast<bool>(DefaultClip);
}

void ClipPlayer::Begin(AnimationClip* clip) {
  if (_isPlaying && _current.Get() == clip) return;
  // A time given to SetClipTime is kept if this clip is the current one, or the default one before
  // anything has played.
  if (CurrentClip() != clip) _time = 0;
  _current = clip;
  _isPlaying = _isBeginning = true;
}

void ClipPlayer::Stop() {
  _isPlaying = false;
  _time = 0;
}

void ClipPlayer::Advance(float seconds) {
  if (!_current) _isPlaying = false;
  if (!_isPlaying) return;
  AnimationClip& clip = *_current;
  const float from = _time;
  const float to = _time += seconds * Speed;
  // Stop sets _time to 0, but the local `to` still poses the end: at speed 1, 1.9 of 2 seconds
  // plus 0.25 samples 2.15.
  if (!clip.IsLooping && (Speed < 0 ? to <= 0 : to >= clip.Length())) Stop();

  _pose.Clear();
  _rig.AddClip(_pose, *Owner(), clip, to, 1);
  _rig.BeginFrame();
  _rig.Overlay(_pose, 1);
  _rig.Write();
  // The flag is cleared before the call, so a Play made by an event handler keeps its own.
  clip.RaiseEvents(*Owner(), from, to, std::exchange(_isBeginning, false));
}

void ClipPlayer::HandleEnable() {
  AnimationDriver::HandleEnable();
  if (PlaysOnEnable && !_isPlaying) PlayDefault();
}

void ClipPlayer::HandleDisable() {
  AnimationDriver::HandleDisable();
  // Disabling the player alone keeps its clip and time, so that enabling it carries on.
  if (!Owner()->IsActive()) Stop();
}

}  // namespace Platform
