#pragma once

#include <memory>
#include <string>

#include "platform/events/Action.h"
#include "platform/types/TypeInfo.h"
#include "statemachines/fwd.h"

namespace Tevo::Components::VisualStateMachine::Instance {

/// Base of what a schematic makes by class name and fills by field name. A subclass is registered, and its Describe
/// names its base. It may listen to events; that ends with its machine.
class MachinePart : public Listener {
 public:
  MachinePart() = default;
  MachinePart(const MachinePart&) = delete;
  virtual ~MachinePart() = default;
};

/// Marks a `std::shared_ptr<SomeParameter>` field that stands for one of the machine's own parameters.
struct ParameterReference : Attribute {};

/// What such a field names. Throws MissingObjectError when the schematic left it unset.
template <class P>
P& Require(const std::shared_ptr<P>& parameter) {
  if (!parameter) throw MissingObjectError("A parameter reference of a state machine is not set.");
  return *parameter;
}

}  // namespace Tevo::Components::VisualStateMachine::Instance
