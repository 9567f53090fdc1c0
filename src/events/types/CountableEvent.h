#pragma once

#include "events/fwd.h"
#include "platform/base/Errors.h"
#include "platform/events/DesignerEvent.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Events {

struct ListenerRequiredException : Error {
  static constexpr const char* ListeningRequiredMessage = "Must Call {0}.AddListener() before {0}.Invoke().";

  using Error::Error;
  template <class T>
  static ListenerRequiredException For(const T& event) {
    return ListenerRequiredException(Format(ListeningRequiredMessage, event));
  }
};

/// A designer event that counts the listeners added at run time, and may insist on having one.
template <class... A>
class CountableEvent : public DesignerEvent<A...> {
 public:
  CountableEvent() = default;
  explicit CountableEvent(bool isListeningRequired) : _isListeningRequired(isListeningRequired) {}

  int ListenerCount() const { return _listenerCount; }

  void AddListener(const Action<A...>& listener) {
    Add(listener);
    ++_listenerCount;
  }
  /// The count drops even when the listener was never added.
  void RemoveListener(const Action<A...>& listener) {
    Remove(listener);
    if (_listenerCount > 0) --_listenerCount;
  }
  void RemoveAllListeners() {
    RemoveAll();
    _listenerCount = 0;
  }

  void Invoke(const A&... argument) const {
    if (!_isListeningRequired || _listenerCount > 0) return Raise(argument...);
    if (sizeof...(A) == 0) throw ListenerRequiredException("CountableEvent");
    throw Error(
        Format("_isListeningRequired={0} yet _listenerCount={1}. Be sure to call AddListener() before Invoke().",
               _isListeningRequired, _listenerCount));
  }

 private:
  using DesignerEvent<A...>::Add;
  using DesignerEvent<A...>::Raise;
  using DesignerEvent<A...>::Remove;
  using DesignerEvent<A...>::RemoveAll;

  int _listenerCount = 0;
  bool _isListeningRequired = false;
};

}  // namespace Tevo::Components::Events
