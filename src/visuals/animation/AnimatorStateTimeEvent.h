#pragma once

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Raises a channel once in each visit to its state, at a normalised time. Silent on a layer without weight.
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

}  // namespace Tevo::Vaskor
