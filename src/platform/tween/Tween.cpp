#include "platform/tween/Tween.h"

#include <utility>

#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/loop/Time.h"
#include "platform/tween/Timeline.h"

namespace Platform {
namespace {

/// Moves every tween once a frame, in the order they were made. One made meanwhile waits for the next frame.
class TweenPlayer : public Module {
 public:
  ~TweenPlayer() override {
    for (const auto& timeline : std::exchange(_timelines, {})) timeline->Release();
  }

  void Add(std::shared_ptr<Timeline> timeline) { _timelines.push_back(std::move(timeline)); }

  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Tweens) return;
    const float deltaTime = Time::DeltaTime();
    for (std::size_t index = 0, count = _timelines.size(); index < count && deltaTime > 0; ++index)
      Advance(*_timelines[index], deltaTime);
    DropEnded();
  }

 private:
  static void Advance(Timeline& timeline, float seconds) {
    if (timeline.IsPaused || timeline.IsMember) return;
    try {
      timeline.Advance(seconds);
    } catch (...) {
      timeline.End();
      Console::WriteException(std::current_exception());
    }
  }

  void DropEnded() {
    for (std::size_t index = 0; index < _timelines.size(); ++index)
      if (Timeline& timeline = *_timelines[index]; !timeline.IsMember && timeline.IsOver()) timeline.Release();
    std::erase_if(_timelines, [](const auto& timeline) { return timeline->IsMember || timeline->IsOver(); });
  }

  std::vector<std::shared_ptr<Timeline>> _timelines;
};

SequenceTimeline& AsSequence(Timeline& timeline) { return static_cast<SequenceTimeline&>(timeline); }

}  // namespace

Tween::Tween(std::shared_ptr<Timeline> timeline) : _timeline(std::move(timeline)) {
  ModuleOf<TweenPlayer>().Add(_timeline);
}

template <class Change>
const Tween& Tween::Apply(Change change) const {
  if (_timeline && !_timeline->IsOver()) change(*_timeline);
  return *this;
}

bool Tween::IsPlaying() const { return _timeline && !_timeline->IsOver() && !_timeline->IsPaused; }

const Tween& Tween::SetDelay(float seconds) const {
  return Apply([&](Timeline& timeline) { timeline.Delay = seconds > 0 ? seconds : 0; });
}

const Tween& Tween::SetEase(Ease ease) const {
  return Apply([&](Timeline& timeline) {
    timeline.Easing = ease;
    timeline.EasingCurve.reset();
  });
}

const Tween& Tween::SetEase(Curve curve) const {
  if (curve.Keys.empty()) return SetEase(Ease::Linear);
  return Apply([&](Timeline& timeline) { timeline.EasingCurve = std::move(curve); });
}

const Tween& Tween::SetLoops(int count, LoopKind kind) const {
  return Apply([&](Timeline& timeline) {
    timeline.Loops = count < 0 ? Forever : std::max(count, 1);
    timeline.Looping = kind;
  });
}

const Tween& Tween::OnStart(Action<> call) const {
  return Apply([&](Timeline& timeline) { timeline.OnStart = std::move(call); });
}

const Tween& Tween::OnStep(Action<> call) const {
  return Apply([&](Timeline& timeline) { timeline.OnStep = std::move(call); });
}

const Tween& Tween::OnComplete(Action<> call) const {
  return Apply([&](Timeline& timeline) { timeline.OnComplete = std::move(call); });
}

const Tween& Tween::Pause() const {
  return Apply([](Timeline& timeline) { timeline.IsPaused = true; });
}

const Tween& Tween::Play() const {
  return Apply([](Timeline& timeline) { timeline.IsPaused = false; });
}

void Tween::Kill() const {
  if (_timeline) _timeline->End();
}

void Tween::Complete() const {
  Apply([](Timeline& timeline) {
    if (!timeline.IsMember && timeline.Loops != Forever) timeline.MoveTo(timeline.Length());
  });
}

Sequence Sequence::Create(const Object* target) { return Sequence(std::make_shared<SequenceTimeline>(target)); }

const Sequence& Sequence::Append(const Tween& member) const {
  Apply([&](Timeline& timeline) { AsSequence(timeline).Append(member._timeline); });
  return *this;
}

const Sequence& Sequence::Join(const Tween& member) const {
  Apply([&](Timeline& timeline) { AsSequence(timeline).Join(member._timeline); });
  return *this;
}

const Sequence& Sequence::Insert(float time, const Tween& member) const {
  Apply([&](Timeline& timeline) { AsSequence(timeline).Insert(std::max(time, 0.f), member._timeline); });
  return *this;
}

const Sequence& Sequence::AppendInterval(float seconds) const {
  Apply([&](Timeline& timeline) { AsSequence(timeline).AppendInterval(seconds); });
  return *this;
}

const Sequence& Sequence::AppendCallback(Action<> call) const {
  return Append(Create(nullptr).OnComplete(std::move(call)));
}

}  // namespace Platform
