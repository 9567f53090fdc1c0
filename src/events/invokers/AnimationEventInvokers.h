#pragma once

#include "events/invokers/BaseAnimationEventInvoker.h"
#include "platform/animation/fwd.h"

namespace Tevo::Components::Events {

/// For the default clip of a clip player; times are seconds.
class AnimationEventInvoker : public BaseAnimationEventInvoker {
 public:
  static void Describe(TypeBuilder<AnimationEventInvoker>& type);

 protected:
  void HandleStart() override;
  Handle<Component> RequiredComponent() const override;
  bool IsAnimationPlaying() const override;
  bool HasJustLooped() const override;
  float AnimationDuration() const override;
  float AnimationCurrentTime() const override;
  float AnimationCurrentTimeCapped() const override;

 private:
  Handle<ClipPlayer> _target;
};

/// For an animator's first layer; times are passes through its state. It counts as playing while its time moves.
class AnimatorEventInvoker : public BaseAnimationEventInvoker {
 public:
  static void Describe(TypeBuilder<AnimatorEventInvoker>& type);

 protected:
  void HandleStart() override;
  Handle<Component> RequiredComponent() const override;
  bool IsAnimationPlaying() const override;
  bool HasJustLooped() const override;
  float AnimationDuration() const override;
  float AnimationCurrentTime() const override;
  float AnimationCurrentTimeCapped() const override;

 private:
  Handle<Animator> _target;
};

}  // namespace Tevo::Components::Events
