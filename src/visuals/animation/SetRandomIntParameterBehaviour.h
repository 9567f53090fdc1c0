#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Draws a whole number when its machine is entered. Both bounds are included.
class SetRandomIntParameterBehaviour : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<SetRandomIntParameterBehaviour>& type);

  void OnMachineEnter(Animator& animator, int layer) override;

 private:
  std::string _parameterName;
  int _minimum = 0;
  int _maximum = 1;
};

}  // namespace Tevo::Vaskor
