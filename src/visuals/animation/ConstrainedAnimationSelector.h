#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"

namespace Tevo::Vaskor {

/// Chooses among the clips that the current board allows; -1 for a name that is not among its clips.
class ConstrainedAnimationSelector : public BaseAnimatorRandomizer {
 public:
  static void Describe(TypeBuilder<ConstrainedAnimationSelector>& type);

  /// The state of a board's animation data that it serves.
  const std::string& State() const { return _state; }
  /// An empty list lifts the constraint.
  void UpdateAnimationConstraints(std::vector<std::string> clipNames) { _availableAnimations = std::move(clipNames); }

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  int GetRandomAnimation(Common::TevoRandom& random) override;

  std::vector<Handle<AnimationClip>> _animations;
  std::string _state;
  DesignerEvent<> _onAnimationSelected;
  /// While there is no constraint.
  bool _defaultToFirst = false;

  std::vector<std::string> _availableAnimations;
};

}  // namespace Tevo::Vaskor
