#pragma once

#include "events/fwd.h"
#include "platform/animation/fwd.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Components::AnimationEvents {

/// Lets a tool drive a clip player or an animator by time. Once it has moved or stopped an animator, that moves only
/// through Tick.
class AnimationComponentAdapter {
 public:
  /// How far an animator is advanced to show the pose of a new time.
  static constexpr float TickDeltaTime = 0.1f;

  /// Adds an AnimationEventsHandler beside it. Throws SwitchDefaultException for any other kind of component.
  void Initialize(Component* component);
  /// It has a running component and a clip. Until then nothing plays.
  bool IsReady() const;
  bool HasAnimationClip() const { return IsReady(); }
  /// It drives a clip player. Every clip suits both kinds of component.
  bool IsLegacySupportedByModel() const { return IsReady() && _player; }

  Handle<Platform::AnimationClip> AnimationClip() const;
  void SetAnimationClip(Platform::AnimationClip* clip);

  /// In seconds; -1 for a clip player without a clip.
  float TimeCurrent() const;
  void SetTimeCurrent(float seconds);
  /// The clip's length. Throws MissingObjectError unless it is ready.
  float TimeCurrentMax() const;
  /// Only for an animator.
  void ChangeTimeCurrentBy(float deltaTime);

  void Play();
  void Stop();
  bool IsPlaying() const;
  /// Moves a playing animator on; a clip player moves by itself.
  void Tick(float deltaTime);

  DesignerEvent<float> TimeCurrentChanged;
  bool IsLooped = true;

 private:
  bool HasController() const;
  void AdvanceAnimator(float seconds);

  // One of the two is set.
  Handle<ClipPlayer> _player;
  Handle<Animator> _animator;
  Handle<Platform::AnimationClip> _animationClip;
  bool _shouldBePlaying = false;
  float _timeCurrentPrevious = 0;
};

}  // namespace Tevo::Components::AnimationEvents
