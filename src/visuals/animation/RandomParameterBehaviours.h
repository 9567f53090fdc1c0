#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

// These draw from the engine's random source, with both bounds included.

/// Draws a whole number when its machine is entered.
class SetRandomIntParameterBehaviour : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<SetRandomIntParameterBehaviour>& type);

  void OnMachineEnter(Animator& animator, int layer) override;

 private:
  std::string _parameterName;
  int _minimum = 0;
  int _maximum = 1;
};

/// Draws a number when its machine is entered and whenever a state is left.
class SetRandomFloatParameterBehaviour : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<SetRandomFloatParameterBehaviour>& type);

  void OnMachineEnter(Animator& animator, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) override {
    OnMachineEnter(animator, layer);
  }

 private:
  std::string _parameterName;
  float _minimum = 0;
  float _maximum = 1;
};

/// Draws a whole number every few seconds that its state plays; earlier visits count.
class SetLoopRandomIntParameterBehaviour : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<SetLoopRandomIntParameterBehaviour>& type);

  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  std::string _parameterName;
  int _minimum = 0;
  int _maximum = 1;
  float _cooldown = 3;
  float _timer = 0;
};

/// Fires a trigger once, after a random number of passes through the state.
class WaitAndTrigger : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<WaitAndTrigger>& type);

  /// Draws a new wait, after which it fires again.
  void SetWaitTime(Animator& animator);

  void OnMachineEnter(Animator& animator, int layer) override;
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  float _minWaitTime = 0;
  float _maxWaitTime = 0;
  std::string _triggerName;
  ParameterSetMode _mode = ParameterSetMode::OnStateEnter;
  float _waitTime = 0;
  bool _triggered = false;
};

}  // namespace Tevo::Vaskor
