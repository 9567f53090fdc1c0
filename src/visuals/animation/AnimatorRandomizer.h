/*
 * Declares a randomizer that adds to its base the number of variants and the moment of the draw.
 */
#pragma once

#include "visuals/animation/BaseAnimatorRandomizer.h"

namespace Tevo::Vaskor {

/// Chooses among a number of variants.
class AnimatorRandomizer : public BaseAnimatorRandomizer {
 public:
  static void Describe(TypeBuilder<AnimatorRandomizer>& type);

  void OnMachineEnter(Animator& animator, int layer) override;
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  int GetRandomAnimation(Common::TevoRandom& random) override;

  // Passed as the upper bound of the draw, which starts at 0, so it has to be set for there to be
  // a choice.
  int _options = 0;
  ParameterSetMode _mode = ParameterSetMode::OnStateMachineEnter;
};

}  // namespace Tevo::Vaskor
