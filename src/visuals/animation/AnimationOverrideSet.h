#pragma once

#include "platform/objects/Handle.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

enum class AnimationOverrideMode { None, OverrideController, SetLayerWeight };

/// The animations of a power: other clips in the same states, or a layer that covers them.
class AnimationOverrideSet {
 public:
  static void Describe(TypeBuilder<AnimationOverrideSet>& type);

  // Without an animator these do nothing.
  void ApplyOverride(Animator* animator, AnimatorController* defaultController) const;
  void RemoveOverride(Animator* animator, AnimatorController* defaultController) const;

 private:
  void Set(Animator* animator, float weight, AnimatorController* controller) const;

  AnimationOverrideMode _overrideMode = AnimationOverrideMode::None;
  Handle<AnimatorController> _overrideController;
  int _layerIndex = 0;
};

}  // namespace Tevo::Vaskor
