#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "platform/tween/Tween.h"

namespace Platform {

/// What lies behind a Tween: a delay, then loops of equal length.
class TweenState {
 public:
  TweenState(const Object* target, double loopLength, Ease ease);
  virtual ~TweenState() = default;

  /// With the delay; infinite when it loops forever.
  double Length() const;
  /// Its target has gone, or it was killed or has completed.
  bool IsOver() const { return _isOver || (_hasTarget && !_target); }
  void End() { _isOver = true; }

  /// Goes to a time since its beginning, forward or back, and makes the calls that lie on the way forward.
  void MoveTo(double time);
  void Advance(double seconds) { MoveTo(_time + seconds); }
  /// Lets go of its closures, which may hold the tween itself. Never while it moves.
  virtual void Release();

  double Delay = 0;
  int Loops = 1;
  LoopKind Looping = LoopKind::Restart;
  Ease Easing;
  std::optional<Curve> EasingCurve;
  Action<> OnStart, OnStep, OnComplete;
  bool IsPaused = false;
  /// A sequence moves it, and may move it again after it has completed.
  bool IsMember = false;

 protected:
  /// `share` is eased, so it may leave 0..1.
  virtual void Show(double share) = 0;
  /// A loop is over and the next begins where that one began.
  virtual void Rewind() {}

  double _loopLength;

 private:
  void ShowLoop(std::int64_t loop, double fraction);
  double Eased(double fraction) const;

  Handle<const Object> _target;
  bool _hasTarget;
  double _time = 0;
  std::int64_t _loop = 0;
  bool _hasStarted = false;
  bool _isAtEnd = false;
  bool _isOver = false;
};

class ValueTweenState : public TweenState {
 public:
  using Writer = std::function<void(double share)>;
  /// `begin` reads the start value, and returns what writes the value for a share of the way.
  ValueTweenState(const Object* target, double duration, std::function<Writer()> begin)
      : TweenState(target, duration, Ease::OutQuad), _begin(std::move(begin)) {}

  void Release() override;

 private:
  void Show(double share) override;

  std::function<Writer()> _begin;
  Writer _write;
};

class SequenceState : public TweenState {
 public:
  explicit SequenceState(const Object* target) : TweenState(target, 0, Ease::Linear) {}

  void Append(std::shared_ptr<TweenState> member) { Insert(_lastAppendTime = _loopLength, std::move(member)); }
  void Join(std::shared_ptr<TweenState> member) { Insert(_lastAppendTime, std::move(member)); }
  void Insert(double time, std::shared_ptr<TweenState> member);
  void AppendInterval(double seconds);
  void Release() override;

 private:
  struct Member {
    double Start;
    std::shared_ptr<TweenState> Content;
  };
  static constexpr double BeforeTheStart = -1;

  void Show(double share) override { MoveMembersTo(share * _loopLength); }
  void Rewind() override { MoveMembersTo(BeforeTheStart); }
  void MoveMembersTo(double time);

  std::vector<Member> _members;  // By start.
  double _lastAppendTime = 0;
  double _shownTime = BeforeTheStart;
};

}  // namespace Platform
