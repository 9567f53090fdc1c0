#pragma once

#include <memory>

#include "platform/events/Action.h"
#include "platform/maths/Curve.h"
#include "platform/tween/Ease.h"

namespace Platform {

class TweenState;

enum class LoopKind { Restart, ThereAndBack };

/// Names something that changes over scaled time; see Tweens.h for how to start one. Copies name the same tween, and
/// dropping them does not stop it. Every operation on an empty or ended one does nothing.
///
///     _turn = Tweens::LocalRotation(body, angles, 0.2f).SetLoops(2, LoopKind::ThereAndBack).OnComplete(straighten);
class Tween {
 public:
  static constexpr int Forever = -1;

  Tween() = default;
  /// Takes a new one into the frame loop.
  explicit Tween(std::shared_ptr<TweenState> state);

  /// True once set, also after it has ended.
  explicit operator bool() const { return _state != nullptr; }
  bool operator==(const Tween&) const = default;
  /// Not ended and not paused. Waiting out the delay counts.
  bool IsPlaying() const;

  // Settings, to be made before it first moves or joins a sequence.
  const Tween& SetDelay(float seconds) const;
  /// Unless set, a value eases with OutQuad and a sequence runs evenly.
  const Tween& SetEase(Ease ease) const;
  /// The curve is stretched so that its last key falls on the end.
  const Tween& SetEase(Curve curve) const;
  /// The way back counts as a loop of its own.
  const Tween& SetLoops(int count, LoopKind kind = LoopKind::Restart) const;

  /// When the delay ends, just before the start value is read.
  const Tween& OnStart(Action<> call) const;
  /// After every move.
  const Tween& OnStep(Action<> call) const;
  /// After the last loop; not when it is killed.
  const Tween& OnComplete(Action<> call) const;

  const Tween& Pause() const;
  const Tween& Play() const;
  /// Ends it where it is.
  void Kill() const;
  /// Jumps to the end, with all its calls. One that loops forever has no end, and goes on.
  void Complete() const;

 protected:
  friend class Sequence;

  template <class Change>
  const Tween& Apply(Change change) const;

  std::shared_ptr<TweenState> _state;
};

/// Tweens one after the other or side by side, played as one. A member reads its start value when its turn first
/// comes, and can no longer be paused or completed by itself. It must not loop forever.
class Sequence : public Tween {
 public:
  Sequence() = default;
  /// An empty sequence that ends when its target goes missing. The target may be null.
  static Sequence Create(const Object* target);

  /// After everything so far.
  const Sequence& Append(const Tween& member) const;
  /// Together with the member appended last.
  const Sequence& Join(const Tween& member) const;
  const Sequence& AppendInterval(float seconds) const;

 private:
  using Tween::Tween;
};

}  // namespace Platform
