/*
 * Turns a schematic into a running state machine. Parameters are created first, because fields of
 * states, behaviours and conditions may refer to them by id; then come the states, and transitions
 * last, because they look up their end points among the finished states. Each part is created from
 * its stored type and filled field by field through reflection. Broken references and unfit types
 * throw, while a field that the class does not have is logged and skipped.
 */
#include "statemachines/schematic/MachineBuilder.h"

#include "json/JsonApi.h"
#include "log/Log.h"

namespace Tevo::Components::VisualStateMachine::Schematic {
namespace {

using namespace Instance;
using Json::Address;

[[noreturn]] void Fail(std::string_view format, const auto&... arguments) {
  throw StateMachineInstantiationException(Format(format, arguments...));
}

template <class T>
const T& Present(const std::shared_ptr<T>& part) {
  // Schematics hold their parts as shared pointers, which can be null in stored data, so they are
  // checked here before use.
  if (!part) Fail("The schematic lacks a state or transition that it names.");
  return *part;
}

const TypeInfo& CreatableType(const StoredType& stored, const TypeInfo& base) {
  const TypeInfo* type = stored.Find();
  // Reading a type also accepts built-in names such as "int", so a stored type that loaded well
  // can still have no registry entry here.
  if (!type) Fail("Could not retrieve type \"{0}\"", stored.name);
  if (!type->DerivesFrom(base) || !type->New) Fail("A {0} cannot be created as a {1}.", type->Name, base.ShortName);
  return *type;
}

[[noreturn]] void FailToFit(const SerializedField& stored) {
  Fail("The stored value does not fit the field \"{0}\".", stored.id);
}

}  // namespace

std::unique_ptr<StateMachine> MachineBuilder::Build(const StateMachineSchematic& schematic) {
  // Replaces whatever an earlier build that threw has left behind.
  _machine.reset(new StateMachine);
  _machine->_id = schematic.SchematicGuid.value_or("");
  AddParameters(schematic._parameters);
  for (const auto& state : schematic._states) AddState(Present(state));
  // Has to follow the loop above, since it searches the states of the machine.
  _machine->_currentState = FindState(schematic._initialState);
  // AddState appends one state for each schematic in order, so index i means the same state in
  // both lists. The loop above has already ruled out null states.
  for (std::size_t i = 0; i < schematic._states.size(); ++i)
    for (const auto& transition : schematic._states[i]->transitions)
      _machine->_states[i]->_transitions.push_back(BuildTransition(Present(transition)));
  // Hands the machine over and leaves the member null, so the builder can be used again.
  return std::move(_machine);
}

/// The machine gets them all at once, so none of them can refer to another.
void MachineBuilder::AddParameters(const std::vector<ParameterSchematic>& schematics) {
  std::vector<std::shared_ptr<Parameter>> parameters;
  for (const ParameterSchematic& schematic : schematics) {
    Parameter& parameter = *parameters.emplace_back(Create<Parameter>(schematic.type, schematic.fields));
    parameter._id = schematic._uniqueID;
    parameter._name = schematic.name;
    parameter._parentStateMachine = _machine.get();
  }
  _machine->_parameters = std::move(parameters);
}

void MachineBuilder::AddState(const StateSchematic& schematic) {
  // The reference stays valid while more states are added, because the list holds pointers and not
  // the states themselves.
  State& state = *_machine->_states.emplace_back(Create<State>(schematic.stateType, schematic.fields));
  // The id is the name and not _uniqueId; FindState relies on this.
  state._id = schematic.name;
  for (const SerializedStateBehaviour& stored : schematic.behaviours) {
    StateBehaviour& behaviour =
        *state._behaviours.emplace_back(Create<StateBehaviour>(stored.behaviourType, stored.fields));
    behaviour._owner = &state;
    behaviour._machine = _machine.get();
    behaviour._uniqueID = stored._uniqueID;
  }
}

// Needs all states and parameters in place, as end points are found by name and conditions may
// read parameters.
Transition MachineBuilder::BuildTransition(const TransitionSchematic& schematic) {
  Transition transition;
  transition._priority = schematic.priority;
  for (const ConditionSchematic& stored : schematic.conditions)
    transition._conditions.emplace_back(Create<Condition>(stored.type, stored.fields))->_id = stored._uniqueID;
  transition._startState = FindState(schematic.startState);
  transition._endState = FindState(schematic.endState);
  return transition;
}

// Goes from the schematic's state to the running one by name. If two states share a name, the
// first is taken for both.
State* MachineBuilder::FindState(const std::shared_ptr<StateSchematic>& schematic) const {
  const std::string& name = Present(schematic).name;
  for (const auto& state : _machine->_states)
    if (state->ID() == name) return state.get();
  Fail("The schematic has no state \"{0}\".", name);
}

template <class Part>
std::shared_ptr<Part> MachineBuilder::Create(const StoredType& stored, const std::vector<SerializedField>& fields) {
  // Checked before anything is created, so the cast to Part below cannot meet an unrelated class.
  const TypeInfo& type = CreatableType(stored, TypeOf<Part>());
  const Address record = type.CreateShared();
  for (const SerializedField& field : fields) SetField(type, record, field);
  // Shares ownership with the record but points at its Part base, which need not lie at the start
  // of the object.
  return {record, static_cast<Part*>(type.CastToBase(record.get(), TypeOf<Part>()))};
}

void MachineBuilder::SetField(const TypeInfo& type, const Address& record, const SerializedField& stored) {
  const FieldInfo* field = type.FindField(stored.id);
  if (!field) return Log::VisualStateMachine.LogErrorFormat("Could not find field \"{0}\". Ignoring.", stored.id);
  const ValueType& valueType = *field->Value;
  const Address value(record, field->In(record.get()));
  // The order of the cases matters when several flags are set. A parameter reference goes before
  // sub-fields, just as in writing, because value then holds the parameter's id.
  if (stored.isParameterReference) {
    SetParameter(valueType, value.get(), stored);
  } else if (stored.hasSubFields) {
    SetSubFields(valueType, value, stored);
  } else if (stored.useInjection) {
    // Throws for an id that the collection does not know.
    Object* target = _injected.Get(stored.value.ToText());
    if (valueType.Kind != Shape::Handle || !valueType.SetObject(value.get(), target)) FailToFit(stored);
  } else {
    Json::JsonApi::ReflectionDeserializeDom(valueType, stored.value, value);
  }
}

// Makes the field share the machine's own parameter, so both see the same object. If no parameter
// has the id, nothing is thrown and the field is left as the Resize call makes it.
void MachineBuilder::SetParameter(const ValueType& type, void* value, const SerializedField& stored) const {
  if (type.Kind != Shape::Shared || !type.Type()) FailToFit(stored);
  type.Resize(value, 0);
  for (const auto& parameter : _machine->_parameters) {
    if (stored.value != parameter->ID()) continue;
    const auto [actual, record] = ValueTypeOf<std::shared_ptr<Parameter>>.Content(&parameter);
    // The real class of the parameter counts, not the base it is listed under: a field for a base
    // class takes a derived parameter, and an unrelated one throws.
    if (!actual->DerivesFrom(*type.Type())) FailToFit(stored);
    return type.SetShared(value, Address(parameter, actual->CastToBase(record, *type.Type())));
  }
}

void MachineBuilder::SetSubFields(const ValueType& type, const Address& value, const SerializedField& stored) {
  if (!stored.subFields) return Log::VisualStateMachine.LogErrorFormat("Subfields are null in field {0}", stored.id);
  const bool isShared = type.Kind == Shape::Shared;
  if ((!isShared && type.Kind != Shape::Record) || !type.Type()) FailToFit(stored);
  // A shared field may hold a derived class, so the stored type decides what is created. A record
  // lies inside its owner, and its declared type is used whatever was stored.
  const TypeInfo& recordType = isShared ? CreatableType(stored.type, *type.Type()) : *type.Type();
  const Address record(value, isShared ? type.Emplace(value.get(), recordType) : value.get());
  // Sub-fields go through the same cases, so nesting can go to any depth and may contain
  // parameters and injected objects.
  for (const SerializedField& field : *stored.subFields) SetField(recordType, record, field);
}

}  // namespace Tevo::Components::VisualStateMachine::Schematic
