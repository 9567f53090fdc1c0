#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Draws a whole number every few seconds that its state plays; earlier visits count. Both bounds are included.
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

}  // namespace Tevo::Vaskor
