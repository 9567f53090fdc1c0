#pragma once

#include "platform/animation/AnimationDriver.h"
#include "platform/animation/Rig.h"

namespace Platform {

/// Plays one clip at a time, without a state machine. A clip that has ended leaves its last pose.
class ClipPlayer : public AnimationDriver {
 public:
  static void Describe(TypeBuilder<ClipPlayer>& type);

  Handle<AnimationClip> DefaultClip;
  bool PlaysOnEnable = true;
  float Speed = 1;

  /// Replaces a clip of that name. Authored clips and the default one go by their own names.
  void AddClip(AnimationClip* clip, std::string name);
  /// Null when there is none.
  AnimationClip* FindClip(std::string_view name) const;

  /// From its beginning, unless it is playing already. False, with a warning, when there is no such clip.
  bool Play(std::string_view name);
  bool PlayDefault();
  /// Also rewinds.
  void Stop();
  bool IsPlaying() const { return _isPlaying; }
  bool IsPlaying(std::string_view name) const { return _isPlaying && _current.Get() == FindClip(name); }

  /// The clip played last, or else the default one.
  AnimationClip* CurrentClip() const { return _current ? _current : DefaultClip; }
  /// Seconds into the current clip, counting on through its loops; 0 again when it has ended.
  float ClipTime() const { return _time; }
  void SetClipTime(float seconds) { _time = seconds; }

  void Advance(float seconds) override;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  void Begin(AnimationClip* clip);

  std::vector<Handle<AnimationClip>> _clips;
  Dictionary<std::string, Handle<AnimationClip>> _addedClips;
  Handle<AnimationClip> _current;
  float _time = 0;
  bool _isPlaying = false;
  bool _isBeginning = false;
  Rig _rig;
  Pose _pose;
};

}  // namespace Platform
