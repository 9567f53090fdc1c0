#pragma once

#include <algorithm>

#include "logging/fwd.h"
#include "platform/console/Console.h"
#include "platform/events/Event.h"

namespace Tevo::Components::Logging {

/// An event of the log store: a listener that throws stops neither the others nor the store.
template <class... A>
class LogEvent : public Event<A...> {
 public:
  void RaiseGuarded(const A&... arguments) {
    const EventBase::Snapshot snapshot(*this);
    for (const ActionBase& listener : snapshot.Listeners) {
      try {
        Action<A...>::Invoke(listener, arguments...);
      } catch (...) {
        // Each listener is reported once: the report is a log entry, at which it would fail again, without end.
        if (std::find(_reported.begin(), _reported.end(), listener) != _reported.end()) continue;
        _reported.push_back(listener);
        Console::WriteException(std::current_exception());
      }
    }
  }

 private:
  std::vector<ActionBase> _reported;
};

}  // namespace Tevo::Components::Logging
