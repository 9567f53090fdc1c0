#pragma once

#include <atomic>
#include <span>
#include <vector>

#include "platform/events/Action.h"

namespace Platform {

/// The listener list of an event. Any thread may change or raise it. A copy of an event starts without listeners.
class EventBase {
 public:
  EventBase() = default;
  EventBase(const EventBase&) {}
  EventBase(EventBase&& other) noexcept : _list(other._list.exchange(nullptr)) {}
  EventBase& operator=(const EventBase&) { return *this; }
  EventBase& operator=(EventBase&& other) noexcept;
  ~EventBase();

  void RemoveAll();
  /// Listeners whose target still lives.
  int ListenerCount() const;

 protected:
  struct List;

  /// The list as it stands, unchanged for as long as this lives, even when the event itself goes.
  class Snapshot {
   public:
    explicit Snapshot(const EventBase& event);
    Snapshot(const Snapshot&) = delete;
    ~Snapshot();
    std::span<const ActionBase> Listeners;

   private:
    List* _list;
  };

  bool WasEverListenedTo() const { return _list.load(std::memory_order_relaxed) != nullptr; }
  void Append(const ActionBase& listener);
  bool RemoveLast(const ActionBase& listener);

 private:
  class Lock;
  std::vector<ActionBase>& ListToChange();

  std::atomic<List*> _list = nullptr;
  mutable std::atomic_flag _isLocked;
};

/// A multicast event. A raise calls the listeners in the order added, as the list stood when it began; an exception
/// ends the raise and reaches the raiser. Listeners end with their target.
template <class... A>
class Event : public EventBase {
 public:
  /// Takes whatever makes an Action: `Add(this, &Hud::HandleScore)`. The result is the token that removes a closure.
  template <class... T>
  Action<A...> Add(T&&... listener) {
    const Action<A...> action(std::forward<T>(listener)...);
    if (action) Append(action);
    return action;
  }

  /// Takes out the last equal listener; false when there is none.
  template <class... T>
  bool Remove(T&&... listener) {
    return RemoveLast(Action<A...>(std::forward<T>(listener)...));
  }

  void Raise(const A&... arguments) const {
    if (!WasEverListenedTo()) return;
    const Snapshot snapshot(*this);
    for (const ActionBase& listener : snapshot.Listeners) Action<A...>::Invoke(listener, arguments...);
  }
};

}  // namespace Platform
