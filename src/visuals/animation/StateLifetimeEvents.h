#pragma once

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Raises one channel when its state is entered and another when it is left; either may be missing. Silent on a layer
/// without weight.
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
