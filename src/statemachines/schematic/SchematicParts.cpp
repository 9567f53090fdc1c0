/*
 * Describes the records of a schematic to the type registry and implements their small helpers.
 * The names given to Field are the stored keys, so renaming one cuts off existing data; note that
 * states and transitions spell "_uniqueId" while the other parts use "_uniqueID". States own their
 * transitions and transitions point back at states, which is why the two ends are marked as key
 * only.
 */
#include "statemachines/schematic/SchematicParts.h"

#include "json/JsonAttributes.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/visual/State.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

using Json::JsonKey;
using Json::JsonSerializeKeyOnly;

void ParameterSchematic::Describe(TypeBuilder<ParameterSchematic>& type) {
  type.Field("_uniqueID", &ParameterSchematic::_uniqueID, JsonKey{});
  type.Field("name", &ParameterSchematic::name);
  type.Field("type", &ParameterSchematic::type);
  type.Field("fields", &ParameterSchematic::fields);
}

void ConditionSchematic::Describe(TypeBuilder<ConditionSchematic>& type) {
  type.Field("_uniqueID", &ConditionSchematic::_uniqueID, JsonKey{});
  type.Field("type", &ConditionSchematic::type);
  type.Field("fields", &ConditionSchematic::fields);
}

// Goes through the fields in order and stops at the first that refers to a listed parameter. A
// class with the short name "FloatCondition" that reads the parameter "Speed" gives
// "FloatCondition (Speed)"; without such a field the class name stands alone, and an unregistered
// type gives "Unknown".
std::string ConditionSchematic::GetNameForParameterReference(const std::vector<ParameterSchematic>& parameters) const {
  const TypeInfo* conditionType = type.Find();
  if (!conditionType) return "Unknown";
  for (const SerializedField& field : fields)
    for (const ParameterSchematic& parameter : parameters)
      if (field.isParameterReference && field.value == parameter._uniqueID)
        return Format("{0} ({1})", conditionType->ShortName, parameter.name);
  return conditionType->ShortName;
}

void SerializedStateBehaviour::Describe(TypeBuilder<SerializedStateBehaviour>& type) {
  type.Field("behaviourType", &SerializedStateBehaviour::behaviourType);
  type.Field("fields", &SerializedStateBehaviour::fields);
  type.Field("_uniqueID", &SerializedStateBehaviour::_uniqueID);
}

void TransitionSchematic::Describe(TypeBuilder<TransitionSchematic>& type) {
  // The key is the _uniqueId of the state, marked with JsonKey below. Writing whole states here
  // would follow their transitions from state to state, without end in a cycle.
  type.Field("startState", &TransitionSchematic::startState, JsonSerializeKeyOnly{});
  type.Field("endState", &TransitionSchematic::endState, JsonSerializeKeyOnly{});
  type.Field("conditions", &TransitionSchematic::conditions);
  type.Field("priority", &TransitionSchematic::priority);
  type.Field("_uniqueId", &TransitionSchematic::_uniqueId);
}

// Defined here because the header knows StateSchematic only by a forward declaration at that
// point, and the conversion to NodeRef needs the full class.
GenericGraphEditor::NodeRef TransitionSchematic::From() const { return startState; }
GenericGraphEditor::NodeRef TransitionSchematic::To() const { return endState; }

std::string TransitionSchematic::ToString() const {
  // Either end may be unset, so a half-made transition reads like "Idle -> null".
  return Format("{0} -> {1}", startState ? startState->name : "null", endState ? endState->name : "null");
}

void StateSchematic::Describe(TypeBuilder<StateSchematic>& type) {
  type.Field("name", &StateSchematic::name);
  type.Field("transitions", &StateSchematic::transitions);
  type.Field("stateType", &StateSchematic::stateType);
  type.Field("fields", &StateSchematic::fields);
  type.Field("behaviours", &StateSchematic::behaviours);
  type.Field("_uniqueId", &StateSchematic::_uniqueId, JsonKey{});
}

// The id has to be passed in, since _uniqueId has no generated default here, unlike in the other
// parts. CreateInitialState uses the fixed "InitialState" for both name and id.
std::shared_ptr<StateSchematic> StateSchematic::Create(std::string name, std::string uniqueId) {
  const auto state = std::make_shared<StateSchematic>();
  state->name = std::move(name);
  // The base class of states is the type, so the new state has no special behaviour until another
  // is chosen.
  state->stateType = StoredType::Of(TypeOf<Instance::State>());
  state->_uniqueId = std::move(uniqueId);
  return state;
}

void TargetMethod::Describe(TypeBuilder<TargetMethod>& type) {
  type.Field("assembly", &TargetMethod::assembly);
  type.Field("name", &TargetMethod::name);
  type.Field("isStatic", &TargetMethod::isStatic);
  type.Field("sceneTarget", &TargetMethod::sceneTarget);
}

// Leaves isStatic false and sceneTarget unset.
TargetMethod TargetMethod::Of(const TypeInfo& type, const OperationInfo& method) {
  return {.assembly = GenericGraphEditor::AssemblyName, .name = GetMethodName(type, method)};
}

// The full type name is part of the result, so methods of the same name in two classes stay apart.
// Overloads within a class share one name.
std::string TargetMethod::GetMethodName(const TypeInfo& type, const OperationInfo& method) {
  return Format("{0}.{1}", type.Name, method.Name);
}

// Builds the target that Of would give and compares it, leaving out sceneTarget: the same method
// on two scene objects matches both times.
bool TargetMethod::Matches(const TypeInfo& type, const OperationInfo& method) const {
  const TargetMethod other = Of(type, method);
  return name == other.name && isStatic == other.isStatic && assembly == other.assembly;
}

}  // namespace Tevo::Components::VisualStateMachine::Schematic
