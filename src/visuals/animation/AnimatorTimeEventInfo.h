#pragma once

#include <algorithm>
#include <vector>

#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// A moment of a state or a clip, from 0 at its start to 1 at its end.
struct AnimatorTimeEventInfo {
  static void Describe(TypeBuilder<AnimatorTimeEventInfo>& type);

  float Time = 0;
};

struct AnimatorTimeBoolEventInfo : AnimatorTimeEventInfo {
  static void Describe(TypeBuilder<AnimatorTimeBoolEventInfo>& type);

  bool State = false;
};

/// Follows a clip's time through a list of events that is sorted by time. Each fires once in a pass, and of several at
/// one time only the first.
class TimeEventCursor {
 public:
  template <class Info>
  static void Sort(std::vector<Info>& events) {
    std::stable_sort(events.begin(), events.end(), [](const Info& a, const Info& b) { return a.Time < b.Time; });
  }

  /// The place of the event that comes next; the length of the list after the last.
  std::size_t Next() const { return _next; }
  void ToFirstEvent() { _next = 0; }
  void ForgetLastTime() { _lastTriggeredEventTime = 0; }

  /// Fires what has become due. A time before the last fired event means that the clip has started over.
  template <class Info, class Fire>
  void AdvanceTo(float time, const std::vector<Info>& events, Fire fire) {
    if (time < _lastTriggeredEventTime) *this = {};
    while (_next < events.size() && time >= events[_next].Time) {
      const Info& event = events[_next];
      _lastTriggeredEventTime = event.Time;
      while (_next < events.size() && events[_next].Time <= event.Time) ++_next;
      fire(event);
    }
  }

 private:
  std::size_t _next = 0;
  float _lastTriggeredEventTime = 0;
};

}  // namespace Tevo::Vaskor
