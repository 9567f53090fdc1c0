/*
 * Turns the present value of bool variables into designer events when asked, without subscribing
 * to changes. BoolConditionalExpression picks one of two events, while ConditionalTrigger walks a
 * list in which several entries may fire in one call.
 */
#include "core/variables/Conditionals.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void BoolConditionalExpression::Describe(TypeBuilder<BoolConditionalExpression>& type) {
  type.Base<Component>();
  type.Field("_variable", &BoolConditionalExpression::_variable);
  type.Field("_onTrue", &BoolConditionalExpression::_onTrue);
  type.Field("_onFalse", &BoolConditionalExpression::_onFalse);
  type.Operation("Evaluate", &BoolConditionalExpression::Evaluate);
}

void BoolConditionalExpression::Evaluate() {
  // Without a variable neither event is raised, whereas ConditionalTrigger takes a missing
  // variable as a match.
  if (!_variable) return Console::Write(MessageType::Error, "Missing variable reference", this);
  (_variable->Value() ? _onTrue : _onFalse).Raise();
}

void ConditionalTrigger::Trigger::Describe(TypeBuilder<Trigger>& type) {
  type.Field("Variable", &Trigger::Variable);
  type.Field("Value", &Trigger::Value);
  type.Field("Action", &Trigger::Action);
}

void ConditionalTrigger::Describe(TypeBuilder<ConditionalTrigger>& type) {
  type.Base<Component>();
  type.Field("_triggers", &ConditionalTrigger::_triggers);
  type.Operation("Execute", &ConditionalTrigger::Execute);
}

void ConditionalTrigger::Execute() {
  // Each variable is read when its turn comes, so an action that sets one can decide whether a
  // later trigger fires.
  for (const Trigger& trigger : _triggers)
    if (!trigger.Variable || trigger.Variable->Value() == trigger.Value) trigger.Action.Raise();
}

}  // namespace Tevo::Common
