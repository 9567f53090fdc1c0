#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/events/Event.h"
#include "platform/types/Argument.h"

namespace Platform {

/// An operation, by its registered name, that authored content has bound to an event.
/// It gets the one constant that is set, or else the event's own argument.
struct DesignerBinding {
  static void Describe(TypeBuilder<DesignerBinding>& type);

  Handle<Object> Target;
  std::string Operation;
  std::optional<bool> Bool;
  std::optional<double> Number;
  std::optional<std::string> Text;
  std::optional<Handle<Object>> Reference;
};

/// What all designer events share; a field of Shape::DesignerEvent starts with one.
class DesignerEventBase {
 public:
  using StoredAsDesignerEvent = DesignerEventBase;
  static void Describe(TypeBuilder<DesignerEventBase>& type);

  DesignerEventBase() = default;
  DesignerEventBase(const DesignerEventBase&) = default;
  DesignerEventBase& operator=(const DesignerEventBase&) = default;
  virtual ~DesignerEventBase() = default;

  std::vector<DesignerBinding> Bindings;

 protected:
  /// Missing targets are skipped, inactive ones are called; an operation that does not exist writes an error.
  void CallBindings(const Argument& eventArgument) const;
};

/// An event with no or one argument that calls its stored bindings first, then the listeners added at run time.
/// RemoveAll takes out only the latter.
template <class... A>
class DesignerEvent : public DesignerEventBase, private Event<A...> {
  static_assert(sizeof...(A) <= 1);

 public:
  using Event<A...>::Add;
  using Event<A...>::Remove;
  using Event<A...>::RemoveAll;
  using Event<A...>::ListenerCount;

  void Raise(const A&... argument) const {
    if (Bindings.empty()) return Event<A...>::Raise(argument...);
    const EventBase::Snapshot snapshot(*this);
    CallBindings(Argument(argument...));
    for (const ActionBase& listener : snapshot.Listeners) Action<A...>::Invoke(listener, argument...);
  }
};

}  // namespace Platform
