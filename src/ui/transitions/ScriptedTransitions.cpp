/*
 * Animates panels by tweening the scale or the normalized position of their targets. A config
 * makes a transition with its time; when that starts, `TweenedTransition` asks the subclass for
 * its tweens through `StartTweens`, listens to each one and reports done after the last.
 * Subclasses put a target at its starting place themselves before they create its tween, and need
 * no counting of their own.
 */
#include "ui/transitions/ScriptedTransitions.h"

#include "log/Log.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/effects/Propagators.h"
#include "ui/transitions/AnimationTargets.h"

namespace Tevo::Components::UI {

namespace {

/// Done when all of its tweens are.
class TweenedTransition : public Transition {
 public:
  TweenedTransition(bool shows, float time) : _shows(shows), _time(time) {}

  void StopTransition() override {
    // The exchange empties the list before the first kill, so a second stop finds nothing left to
    // kill.
    for (const Tween& tween : std::exchange(_tweens, {})) tween.Kill();
  }

 protected:
  virtual std::vector<Tween> StartTweens(AnimationTargets& targets) = 0;

  const bool _shows;
  const float _time;

 private:
  void DoTransition(AnimationTargets& targets) final {
    _tweens = StartTweens(targets);
    // Set before any handler is attached, because each completion lowers it. With two tweens it
    // goes from 2 to 1 to 0, and the last step reports.
    _runningCount = _tweens.size();
    for (const Tween& tween : _tweens) tween.OnComplete({this, &TweenedTransition::HandleTweenComplete});
    // Without tweens no handler would ever run, and whoever waits for `OnDone` would wait forever.
    // This happens when no target can be moved.
    if (_tweens.empty()) NotifyOnDone();
  }

  void HandleTweenComplete() {
    if (--_runningCount == 0) NotifyOnDone();
  }

  std::vector<Tween> _tweens;
  std::size_t _runningCount = 0;
};

class ScaleTransition final : public TweenedTransition {
 public:
  using TweenedTransition::TweenedTransition;

 private:
  std::vector<Tween> StartTweens(AnimationTargets& targets) override {
    std::vector<Tween> tweens;
    const auto scale = [&](const Handle<Rectangle>& target, float seconds) {
      if (!target) return;
      // A shown target must start from zero; a hidden one shrinks from whatever scale it has now.
      if (_shows) target->Owner()->SetLocalScale({});
      tweens.push_back(Tweens::LocalScale(target->Owner(), Vector3(_shows ? 1.f : 0.f), seconds));
    };
    // With a time of 0.4, showing takes 0.1 seconds for the background and 0.4 for the default
    // target; hiding takes 0.4 for both.
    scale(targets.BackgroundTarget(), _shows ? _time / 4 : _time);
    scale(targets.DefaultTarget(), _time);
    return tweens;
  }
};

class SlideTransition final : public TweenedTransition {
 public:
  SlideTransition(bool shows, float time, SlideDirection direction)
      : TweenedTransition(shows, time), _direction(direction) {}

 private:
  Vector2 Outside() const {
    switch (_direction) {
      case SlideDirection::Left: return {-1, 0};
      case SlideDirection::Right: return {1, 0};
      case SlideDirection::Up: return {0, 1};
      case SlideDirection::Down: return {0, -1};
    }
    // The switch covers all four directions, so only a value outside the enum gets here.
    Log::UI.LogWarningFormat(2, "SlideTransition did not get a direction, using left as a fallback.");
    return {-1, 0};
  }

  std::vector<Tween> StartTweens(AnimationTargets& targets) override {
    std::vector<Tween> tweens;
    const Vector2 outside = Outside();
    for (const Handle<Rectangle>& target : targets.AllTargets()) {
      auto* slider = target->GetComponent<NormalizedPositionPropagator>();
      if (!slider) continue;
      // Has to come before the tween is made, which reads its start from `Position()`. Showing
      // from the left thus runs from (-1, 0) to (0, 0), while hiding runs from the present
      // position to (-1, 0).
      if (_shows) slider->SetPosition(outside);
      tweens.push_back(Tweens::FromTo(slider, slider->Position(), _shows ? Vector2() : outside, _time,
                                      [slider](Vector2 position) { slider->SetPosition(position); }));
    }
    return tweens;
  }

  const SlideDirection _direction;
};

}  // namespace

void ScriptedTransitionConfig::Describe(TypeBuilder<ScriptedTransitionConfig>& type) {
  type.Base<TransitionConfig>();
  type.Field("_time", &ScriptedTransitionConfig::_time);
}

std::shared_ptr<Transition> ScaleTransitionConfig::GetShowTransition() const {
  return std::make_shared<ScaleTransition>(true, _time);
}

std::shared_ptr<Transition> ScaleTransitionConfig::GetHideTransition() const {
  return std::make_shared<ScaleTransition>(false, _time);
}

void SlideTransitionConfig::Describe(TypeBuilder<SlideTransitionConfig>& type) {
  type.Base<ScriptedTransitionConfig>();
  type.Field("_slideDirection", &SlideTransitionConfig::_slideDirection);
}

std::shared_ptr<Transition> SlideTransitionConfig::GetShowTransition() const {
  return std::make_shared<SlideTransition>(true, _time, _slideDirection);
}

std::shared_ptr<Transition> SlideTransitionConfig::GetHideTransition() const {
  return std::make_shared<SlideTransition>(false, _time, _slideDirection);
}

}  // namespace Tevo::Components::UI
