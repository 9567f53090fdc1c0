#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Answers a channel with triggers of an animator, each after its own delay.
class DelayedAnimationTrigger : public Component {
 public:
  struct DelayedTriggerInfo {
    static void Describe(TypeBuilder<DelayedTriggerInfo>& type);

    float _delay = 0;
    std::string _triggerName;
  };

  static void Describe(TypeBuilder<DelayedAnimationTrigger>& type);

  void DelayedTrigger();

 private:
  void HandleWake() override;

  Task<> WaitAndTrigger(DelayedTriggerInfo trigger);

  /// May be missing.
  Handle<Common::EventChannel> _eventTrigger;
  Handle<Animator> _animator;
  std::vector<DelayedTriggerInfo> _triggers;
};

}  // namespace Tevo::Vaskor
