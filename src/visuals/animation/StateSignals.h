#pragma once

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

// Behaviours that tell the game what an animator does. They are silent on a layer without weight.

/// Sets a shared variable when its state is entered or left.
class AnimatorBoolSetter : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<AnimatorBoolSetter>& type);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  StateMachineMessage _message = StateMachineMessage::OnStateEnter;
  Handle<Common::BoolVariable> _variable;
  bool _value = false;
};

/// Raises a channel once in each visit to its state, at a normalised time.
class AnimatorStateTimeEvent : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<AnimatorStateTimeEvent>& type);

  void TriggerEvent();

  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  Handle<Common::EventChannel> _eventChannel;
  float _triggerTime = 0;
  /// Raises it on leaving, if the time was not reached.
  bool _triggerOnEarlyExit = true;
  bool _triggered = false;
};

/// Raises one channel when its state is entered and another when it is left; either may be missing.
class StateLifetimeEvents : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<StateLifetimeEvents>& type);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  Handle<Common::EventChannel> _onStateEnter;
  Handle<Common::EventChannel> _onStateExit;
};

}  // namespace Tevo::Vaskor
