#pragma once

#include <memory>
#include <string>

#include "events/invokers/EventInvoker.h"

namespace Tevo::Components::Events {

/// Turns an animation's time into the moments at which it plays, loops and stops. The events carry its component.
class BaseAnimationEventInvoker : public EventInvoker {
 public:
  static constexpr float AnimationTimeCloseEnough = 0.1f;

  static void Describe(TypeBuilder<BaseAnimationEventInvoker>& type);
  BaseAnimationEventInvoker();
  ~BaseAnimationEventInvoker() override;

  /// For clip events: raises _OnAnimationKeyframe when the name is KeyframeName.
  virtual void OnAnimationKeyframe(const std::string& keyframeName);
  std::string CurrentStateName() const;

  std::string KeyframeName;
  BaseInvokerEvent _OnAnimationPlay, _OnAnimationLoop, _OnAnimationKeyframe, _OnAnimationStop;
  /// Can be bound, but is never raised: clip events go to the AnimationEventsHandler.
  BaseInvokerEvent _OnAnimationEvent;

 protected:
  void SubclassInitialize() override;

  virtual Handle<Component> RequiredComponent() const = 0;
  virtual bool IsAnimationPlaying() const = 0;
  virtual bool HasJustLooped() const = 0;
  virtual float AnimationDuration() const = 0;
  /// Counts on through the loops.
  virtual float AnimationCurrentTime() const = 0;
  /// Starts afresh with each loop.
  virtual float AnimationCurrentTimeCapped() const = 0;
  /// As of the previous frame.
  float AnimationPreviousTimeCapped() const { return _animationPreviousTimeCapped; }
  bool IsAnimationPreviousTimeNearEnd() const;

  virtual void OnAnimationPlay();
  virtual void OnAnimationLoop() { _OnAnimationLoop.Raise(RequiredComponent()); }
  virtual void OnAnimationStop() { _OnAnimationStop.Raise(RequiredComponent()); }

 private:
  class AnimationStateMachine;

  void HandleFrame() override;

  float _animationPreviousTimeCapped = -1;
  std::unique_ptr<AnimationStateMachine> _animationStateMachine;
};

}  // namespace Tevo::Components::Events
