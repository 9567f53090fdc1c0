/*
 * Turns a time into a loop number and a share of that loop, eases the share and shows it. A value
 * tween passes it to its writer; a sequence turns it back into a time and moves its members, which
 * go through the same steps. Callbacks may end the tween or move it again, so flags change before
 * each call and are tested after it.
 */
#include "platform/tween/TweenState.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/base/Errors.h"
#include "platform/maths/Scalar.h"
#include "platform/tasks/Wait.h"

namespace Platform {
namespace {
// Times are sums of rounded frame times, so one may land just short of a boundary it should reach.
constexpr double Tolerance = Seconds::Tolerance;
}

// _hasTarget tells a tween made without a target from one whose target has since gone; only the
// latter is over.
TweenState::TweenState(const Object* target, double loopLength, Ease ease)
    : Easing(ease), _loopLength(loopLength > 0 ? loopLength : 0), _target(target), _hasTarget(target != nullptr) {}

double TweenState::Length() const { return Loops == Tween::Forever ? Infinity : Delay + _loopLength * Loops; }

// Any call on the way may end the tween or destroy its target, hence the many tests.
void TweenState::MoveTo(double time) {
  _time = time;
  if (IsOver() || (!_hasStarted && time < Delay - Tolerance)) return;
  // Set before the call, so that completing the tween from OnStart does not start it twice.
  if (!std::exchange(_hasStarted, true)) {
    OnStart();
    if (IsOver()) return;
  }

  const bool isAtEnd = time >= Length() - Tolerance;
  const bool wasAtEnd = std::exchange(_isAtEnd, isAtEnd);
  if (wasAtEnd && !IsMember) return;  // Completed from a call of its own last step.
  if (isAtEnd) {
    // The end is the last loop at exactly 1. Dividing would give the start of a loop that does not
    // exist.
    ShowLoop(Loops - 1, 1);
  } else {
    // With a delay of 0.5 and loops of 2 seconds, time 5.5 gives 2.5: loop 2, half way. A started
    // member moved back before its delay stays at its start.
    const double loops = _loopLength > 0 ? std::max(time - Delay, 0.0) / _loopLength : 0;
    ShowLoop(static_cast<std::int64_t>(loops), loops - std::floor(loops));
  }

  if (!IsOver()) OnStep();
  if (IsOver() || !isAtEnd || wasAtEnd) return;
  // Ended before OnComplete, which thus sees a tween that no longer plays. A member stays open, as
  // its sequence may replay it.
  if (!IsMember) End();
  OnComplete();
}

void TweenState::ShowLoop(std::int64_t loop, double fraction) {
  const auto isWayBack = [this](std::int64_t index) { return Looping == LoopKind::ThereAndBack && index % 2 == 1; };
  // A sequence must not skip the members at the end of a loop, however long the frame.
  if (const std::int64_t left = std::exchange(_loop, loop); loop > left) {
    Show(Eased(isWayBack(left) ? 0 : 1));
    if (IsOver()) return;
    if (Looping == LoopKind::Restart) Rewind();
  }
  if (!IsOver()) Show(Eased(isWayBack(loop) ? 1 - fraction : fraction));
}

double TweenState::Eased(double fraction) const {
  // With the last key at 2, half the loop reads the curve at 1.
  if (EasingCurve) return EasingCurve->Evaluate(static_cast<float>(fraction) * EasingCurve->LastKey().Time);
  // Linear skips the float conversion, so a sequence's time keeps double precision.
  return Easing == Ease::Linear ? fraction : Evaluate(Easing, static_cast<float>(fraction));
}

void TweenState::Release() {
  End();
  OnStart = OnStep = OnComplete = nullptr;
}

void ValueTweenState::Show(double share) {
  // Read once, after the delay and OnStart; later loops reuse the writer and so the same start
  // value.
  if (!_write) _write = _begin();
  _write(share);
}

void ValueTweenState::Release() {
  TweenState::Release();
  _begin = nullptr;
  _write = nullptr;
}

void SequenceState::Insert(double time, std::shared_ptr<TweenState> member) {
  if (!member || member->IsOver()) return;
  if (member.get() == this || member->IsMember || member->Loops == Tween::Forever)
    throw ArgumentError("A sequence cannot take itself, a member of another, or a tween that loops forever.");
  member->IsMember = true;
  // Takes the member's length as it is now. After a 1-second member joined by one of 3 seconds,
  // the next append starts at 3.
  _loopLength = std::max(_loopLength, time + member->Length());
  const auto startsLater = [time](const Member& other) { return other.Start > time; };
  // Going in before the first later start keeps members with equal starts in the order they were
  // added.
  _members.insert(std::find_if(_members.begin(), _members.end(), startsLater), {time, std::move(member)});
}

void SequenceState::AppendInterval(double seconds) {
  // Taken before the interval is added, so a Join after it starts together with the gap, and an
  // Append after the gap.
  _lastAppendTime = _loopLength;
  _loopLength += std::max(seconds, 0.0);
}

void SequenceState::MoveMembersTo(double time) {
  const double shown = std::exchange(_shownTime, time);
  const auto [earlier, later] = std::minmax(shown, time);
  // Going back, the earliest member must have the last word on a value that several of them write.
  for (std::size_t step = 0; step < _members.size() && !IsOver(); ++step) {
    // Copied, since a member's calls may add to the list and move its storage.
    const Member member = _members[time >= shown ? step : _members.size() - 1 - step];
    const bool liesOnTheWay =
        member.Start - Tolerance <= later && earlier < member.Start + member.Content->Length() - Tolerance;
    // A member from 1 to 2 is still reached by a jump from 0.9 to 2.5: it gets 1.5, past its
    // length, and so shows its end.
    if (liesOnTheWay) member.Content->MoveTo(time - member.Start);
  }
}

void SequenceState::Release() {
  TweenState::Release();
  // The player has let go of the members, so their closures must be released from here.
  for (const Member& member : std::exchange(_members, {})) member.Content->Release();
}

}  // namespace Platform
