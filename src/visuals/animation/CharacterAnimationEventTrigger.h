#pragma once

#include "platform/animation/AnimatorBehaviour.h"
#include "visuals/animation/AnimatorTimeEventInfo.h"
#include "visuals/animation/CharacterAnimationEventHandler.h"

namespace Tevo::Vaskor {

/// Tells one listener, such as a prop or a board, when the clips of its state pass certain moments.
class CharacterAnimationEventTrigger : public AnimatorBehaviour {
 public:
  struct CharacterAnimationEventInfo : AnimatorTimeEventInfo {
    static void Describe(TypeBuilder<CharacterAnimationEventInfo>& type);

    Handle<CharacterAnimationEventType> EventType;
  };

  class AnimationClipEventInfo {
   public:
    static void Describe(TypeBuilder<AnimationClipEventInfo>& type);

    Handle<AnimationClip> Clip;
    /// In a blend, events fire only while the clip has this much weight.
    float MinimumTriggerWeight = 1;
    /// In any order; read when the state is first entered.
    std::vector<CharacterAnimationEventInfo> Events;
    /// For callers only.
    bool IsActive = false;

    void Enter(bool debug);
    void Update(float weight, float stateTime, const Handle<ICharacterAnimationEventListener>& listener);
    void Reset() { _cursor.ForgetLastTime(); }

   private:
    void WriteNextEvent(float weight, float stateTime) const;

    std::optional<std::vector<CharacterAnimationEventInfo>> _runtimeEvents;
    TimeEventCursor _cursor;
    bool _debug = false;
  };

  static void Describe(TypeBuilder<CharacterAnimationEventTrigger>& type);

  /// Replaces the one before.
  void SetListener(Handle<ICharacterAnimationEventListener> listener);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  std::vector<AnimationClipEventInfo> _eventsByClip;
  bool _debug = false;
  Handle<ICharacterAnimationEventListener> _listener;
  bool _isFadingIn = false;
};

}  // namespace Tevo::Vaskor
