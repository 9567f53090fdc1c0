/*
 * Calls the operations that authored content has bound to an event by name. For each binding with
 * a target, CallBindings lets ArgumentFor choose between a stored constant and the event's
 * argument, then has the operation looked up and called. A binding that does not fit becomes a
 * console error, and the following ones still run.
 */
#include "platform/events/DesignerEvent.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

// The order decides when several constants are set: Bool wins over Number, then Text, then
// Reference. Presence counts and not the value, so a stored false or 0 still replaces the event's
// argument.
Argument ArgumentFor(const DesignerBinding& binding, const Argument& eventArgument) {
  if (binding.Bool) return *binding.Bool;
  if (binding.Number) return *binding.Number;
  if (binding.Text) return *binding.Text;
  if (binding.Reference) return *binding.Reference;
  return eventArgument;
}

}  // namespace

void DesignerBinding::Describe(TypeBuilder<DesignerBinding>& type) {
  type.Field("Target", &DesignerBinding::Target);
  type.Field("Operation", &DesignerBinding::Operation);
  type.Field("Bool", &DesignerBinding::Bool);
  type.Field("Number", &DesignerBinding::Number);
  type.Field("Text", &DesignerBinding::Text);
  type.Field("Reference", &DesignerBinding::Reference);
}

void DesignerEventBase::Describe(TypeBuilder<DesignerEventBase>& type) {
  type.Field("Bindings", &DesignerEventBase::Bindings);
}

void DesignerEventBase::CallBindings(const Argument& eventArgument) const {
  // Goes by index and reads the size anew each round, because a called operation may change
  // Bindings, which could invalidate an iterator.
  for (std::size_t index = 0; index < Bindings.size(); ++index) {
    const DesignerBinding& binding = Bindings[index];
    Object* target = binding.Target;
    if (target && !CallOperation(*target, binding.Operation, ArgumentFor(binding, eventArgument)))
      Console::WriteError("{0} has no operation '{1}' that fits the bound event.", target->ToString(),
                          binding.Operation);
  }
}

}  // namespace Platform
