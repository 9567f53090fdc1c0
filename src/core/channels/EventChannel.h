#pragma once

#include <string>
#include <utility>
#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Asset.h"

namespace Tevo::Common {

/// An asset that stands for one kind of signal, so that sender and receivers never know each other.
/// Listeners are whatever makes an Action: `channel->AddListener(this, &Hud::HandleRunStarted)`.
class EventChannelBase : public Asset {
 public:
  static void Describe(TypeBuilder<EventChannelBase>& type);

 protected:
  EventChannelBase() = default;
  void OutputEventRaised() const;

 private:
  bool _outputEventRaised = false;
};

/// A signal without payload. Authored bindings run before the listeners.
class EventChannel : public EventChannelBase {
 public:
  static void Describe(TypeBuilder<EventChannel>& type);

  void Raise();
  template <class... L>
  Action<> AddListener(L&&... listener) {
    return _onTriggered.Add(std::forward<L>(listener)...);
  }
  template <class... L>
  void RemoveListener(L&&... listener) {
    _onTriggered.Remove(std::forward<L>(listener)...);
  }
  int ListenerCount() const { return _onTriggered.ListenerCount(); }

 private:
  DesignerEvent<> _onTriggered;
};

/// A signal with one value. A kind of it is an empty subclass, registered with `RegisterDerived`.
template <class T>
class EventChannelOf : public EventChannelBase {
 public:
  static void Describe(TypeBuilder<EventChannelOf>& type) {
    type.template Base<EventChannelBase>();
    type.Operation("Raise", &EventChannelOf::Raise);
  }

  void Raise(const T& value) {
    OnTriggered.Raise(value);
    OutputEventRaised();
  }
  template <class... L>
  Action<T> AddListener(L&&... listener) {
    return OnTriggered.Add(std::forward<L>(listener)...);
  }
  template <class... L>
  void RemoveListener(L&&... listener) {
    OnTriggered.Remove(std::forward<L>(listener)...);
  }
  void RemoveAllListeners() { OnTriggered.RemoveAll(); }

  Event<T> OnTriggered;
};

class EventChannelBool : public EventChannelOf<bool> {};
class EventChannelInt : public EventChannelOf<int> {};
class EventChannelFloat : public EventChannelOf<float> {};
class EventChannelString : public EventChannelOf<std::string> {};
class EventChannelStringArray : public EventChannelOf<std::vector<std::string>> {};

/// A field that is authored as a channel, as an event of its own, or as both.
class EventChannelReference {
 public:
  static void Describe(TypeBuilder<EventChannelReference>& type);

  /// Its own event first, then the channel.
  void Raise();
  // Listeners go to the channel when there is one.
  template <class... L>
  Action<> AddListener(L&&... listener) {
    return _channel ? _channel->AddListener(std::forward<L>(listener)...) : _constant.Add(std::forward<L>(listener)...);
  }
  template <class... L>
  void RemoveListener(L&&... listener) {
    if (_channel)
      _channel->RemoveListener(std::forward<L>(listener)...);
    else
      _constant.Remove(std::forward<L>(listener)...);
  }

 private:
  DesignerEvent<> _constant;
  Handle<EventChannel> _channel;
};

}  // namespace Tevo::Common
