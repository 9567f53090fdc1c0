#include "platform/events/Event.h"

#include <algorithm>
#include <functional>
#include <thread>

namespace Platform {

/// Shared by the event and by the raises that are walking it.
struct EventBase::List {
  std::vector<ActionBase> Listeners;
  std::atomic<int> Holders = 1;

  static void Release(List* list) {
    if (list && list->Holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete list;
  }
};

/// Held for a few instructions and never while a listener runs, so spinning beats a mutex.
class EventBase::Lock {
 public:
  explicit Lock(const EventBase& event) : _isLocked(event._isLocked) {
    while (_isLocked.test_and_set(std::memory_order_acquire)) std::this_thread::yield();
  }
  ~Lock() { _isLocked.clear(std::memory_order_release); }

 private:
  std::atomic_flag& _isLocked;
};

EventBase::Snapshot::Snapshot(const EventBase& event) {
  const Lock lock(event);
  _list = event._list.load(std::memory_order_relaxed);
  if (!_list) return;
  _list->Holders.fetch_add(1, std::memory_order_relaxed);
  Listeners = _list->Listeners;
}

EventBase::Snapshot::~Snapshot() { List::Release(_list); }

EventBase& EventBase::operator=(EventBase&& other) noexcept {
  List::Release(_list.exchange(other._list.exchange(nullptr)));
  return *this;
}

EventBase::~EventBase() { List::Release(_list); }

// Changes the list in place unless a raise holds it, so that pooled objects subscribe without allocating.
std::vector<ActionBase>& EventBase::ListToChange() {
  List* list = _list;
  if (!list)
    _list = new List;
  else if (list->Holders.load(std::memory_order_acquire) > 1)
    List::Release(_list.exchange(new List{list->Listeners}));
  return _list.load()->Listeners;
}

void EventBase::Append(const ActionBase& listener) {
  std::vector<ActionBase> dead;  // Freed after the lock: a closure's destructor may come back to this event.
  const Lock lock(*this);
  std::vector<ActionBase>& listeners = ListToChange();
  if (listeners.size() == listeners.capacity()) {
    std::copy_if(listeners.begin(), listeners.end(), std::back_inserter(dead), std::mem_fn(&ActionBase::IsDead));
    std::erase_if(listeners, std::mem_fn(&ActionBase::IsDead));
  }
  listeners.push_back(listener);
}

bool EventBase::RemoveLast(const ActionBase& listener) {
  if (!WasEverListenedTo()) return false;
  const Lock lock(*this);
  std::vector<ActionBase>& listeners = ListToChange();
  const auto found = std::find(listeners.rbegin(), listeners.rend(), listener);
  if (found == listeners.rend()) return false;
  listeners.erase(std::next(found).base());
  return true;
}

void EventBase::RemoveAll() {
  List* removed = nullptr;
  {
    const Lock lock(*this);
    removed = _list.exchange(nullptr);
  }
  List::Release(removed);
}

int EventBase::ListenerCount() const {
  const Snapshot snapshot(*this);
  return static_cast<int>(std::count_if(snapshot.Listeners.begin(), snapshot.Listeners.end(),
                                        [](const ActionBase& listener) { return !listener.IsDead(); }));
}

}  // namespace Platform
