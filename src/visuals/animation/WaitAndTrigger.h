#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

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
