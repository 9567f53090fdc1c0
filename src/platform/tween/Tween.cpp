/*
 * Gives tween handles their behaviour and plays the tweens behind them. Making a handle from a
 * state adds that state to a player, which moves it in the Tweens phase of each frame, then drops
 * and releases what has ended. Settings on an ended tween are ignored. A tween put into a sequence
 * leaves the player's list and is moved by the sequence from then on.
 */
#include "platform/tween/Tween.h"

#include <utility>

#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/loop/Time.h"
#include "platform/tween/TweenState.h"

namespace Platform {
namespace {

/// Moves every tween once a frame, in the order they were made. One made meanwhile waits for the next frame.
class TweenPlayer : public Module {
 public:
  ~TweenPlayer() override {
    // The list is emptied first, so that code run by a closure's destruction cannot disturb the
    // loop.
    for (const auto& state : std::exchange(_states, {})) state->Release();
  }

  void Add(std::shared_ptr<TweenState> state) { _states.push_back(std::move(state)); }

  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Tweens) return;
    const float deltaTime = Time::DeltaTime();
    // Calls made by a tween may add others and reallocate the list, hence the index and the count
    // fixed beforehand. With no time passing nothing moves, but ended tweens are still dropped.
    for (std::size_t index = 0, count = _states.size(); index < count && deltaTime > 0; ++index)
      Advance(*_states[index], deltaTime);
    DropEnded();
  }

 private:
  static void Advance(TweenState& state, float seconds) {
    if (state.IsPaused || state.IsMember) return;
    try {
      state.Advance(seconds);
    } catch (...) {
      // A tween that throws is ended, so it does not throw again next frame, and the others still
      // get their turn.
      state.End();
      Console::WriteException(std::current_exception());
    }
  }

  void DropEnded() {
    std::vector<std::shared_ptr<TweenState>> ended;
    std::erase_if(_states, [&](const auto& state) {
      if (state->IsMember) return true;  // From now on its sequence has it.
      if (state->IsOver()) ended.push_back(state);
      return state->IsOver();
    });
    // Released only after the erasing is done, because destroying closures can run code that adds
    // tweens to the list.
    for (const auto& state : ended) state->Release();
  }

  std::vector<std::shared_ptr<TweenState>> _states;
};

// The cast is unchecked: a Sequence must hold a SequenceState, as Create gives it.
SequenceState& AsSequence(TweenState& state) { return static_cast<SequenceState&>(state); }

}  // namespace

// The state must not be null, as the player dereferences it every frame.
Tween::Tween(std::shared_ptr<TweenState> state) : _state(std::move(state)) { ModuleOf<TweenPlayer>().Add(_state); }

template <class Change>
const Tween& Tween::Apply(Change change) const {
  if (_state && !_state->IsOver()) change(*_state);
  return *this;
}

bool Tween::IsPlaying() const { return _state && !_state->IsOver() && !_state->IsPaused; }

const Tween& Tween::SetDelay(float seconds) const {
  return Apply([&](TweenState& state) { state.Delay = seconds > 0 ? seconds : 0; });
}

const Tween& Tween::SetEase(Ease ease) const {
  return Apply([&](TweenState& state) {
    state.Easing = ease;
    // A curve takes precedence over Easing, so one set earlier has to go.
    state.EasingCurve.reset();
  });
}

const Tween& Tween::SetEase(Curve curve) const {
  // Easing by curve reads the last key, so a curve without keys must not be stored.
  if (curve.Keys.empty()) return SetEase(Ease::Linear);
  return Apply([&](TweenState& state) { state.EasingCurve = std::move(curve); });
}

const Tween& Tween::SetLoops(int count, LoopKind kind) const {
  return Apply([&](TweenState& state) {
    // Every negative count means forever, and 0 still plays once.
    state.Loops = count < 0 ? Forever : std::max(count, 1);
    state.Looping = kind;
  });
}

const Tween& Tween::OnStart(Action<> call) const {
  return Apply([&](TweenState& state) { state.OnStart = std::move(call); });
}

const Tween& Tween::OnStep(Action<> call) const {
  return Apply([&](TweenState& state) { state.OnStep = std::move(call); });
}

const Tween& Tween::OnComplete(Action<> call) const {
  return Apply([&](TweenState& state) { state.OnComplete = std::move(call); });
}

const Tween& Tween::Pause() const {
  // Only the player heeds this flag. Pausing a sequence therefore halts its members, while a
  // member's own flag has no effect on its movement.
  return Apply([](TweenState& state) { state.IsPaused = true; });
}

const Tween& Tween::Play() const {
  return Apply([](TweenState& state) { state.IsPaused = false; });
}

void Tween::Kill() const {
  // Just marks the state, so a tween may kill itself from its own calls; its closures live until
  // the player releases it.
  if (_state) _state->End();
}

void Tween::Complete() const {
  Apply([](TweenState& state) {
    // The length of an endless tween is infinite, and a member's time belongs to its sequence.
    if (!state.IsMember && state.Loops != Forever) state.MoveTo(state.Length());
  });
}

Sequence Sequence::Create(const Object* target) { return Sequence(std::make_shared<SequenceState>(target)); }

const Sequence& Sequence::Append(const Tween& member) const {
  Apply([&](TweenState& state) { AsSequence(state).Append(member._state); });
  return *this;
}

const Sequence& Sequence::Join(const Tween& member) const {
  Apply([&](TweenState& state) { AsSequence(state).Join(member._state); });
  return *this;
}

const Sequence& Sequence::AppendInterval(float seconds) const {
  Apply([&](TweenState& state) { AsSequence(state).AppendInterval(seconds); });
  return *this;
}

}  // namespace Platform
