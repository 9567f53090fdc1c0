#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Draws a number when its machine is entered and whenever a state is left. Both bounds are included.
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

}  // namespace Tevo::Vaskor
