/*
 * Saves, loads and builds machines from their data form. Describe names the stored fields, and
 * Deserialize and ToJson both go through a context from GetFreshJsonContext, so that serialized
 * fields are written and read by the same serializer. Construct hands the data to a
 * MachineBuilder.
 */
#include "statemachines/schematic/StateMachineSchematic.h"

#include "json/JsonApi.h"
#include "statemachines/schematic/MachineBuilder.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

using namespace Json;

void StateMachineSchematic::Describe(TypeBuilder<StateMachineSchematic>& type) {
  type.Field("SchematicGuid", &StateMachineSchematic::SchematicGuid);
  // Written as a key only, because the state itself stands in _states.
  type.Field("_initialState", &StateMachineSchematic::_initialState, JsonSerializeKeyOnly{});
  type.Field("_states", &StateMachineSchematic::_states);
  type.Field("_parameters", &StateMachineSchematic::_parameters);
}

// Whoever keeps a state longer than its schematic finds it without transitions.
StateMachineSchematic::~StateMachineSchematic() {
  // States and their transitions hold each other.
  for (const auto& state : _states)
    if (state) state->transitions.clear();
}

std::shared_ptr<StateMachineSchematic> StateMachineSchematic::Deserialize(std::string_view json) {
  JsonContext context = GetFreshJsonContext();
  return JsonApi::Deserialize<std::shared_ptr<StateMachineSchematic>>(json, &context);
}

JsonContext StateMachineSchematic::GetFreshJsonContext() {
  JsonContext context;
  GenericGraphEditor::SerializedFieldSerializer::AddTo(context);
  return context;
}

std::shared_ptr<JsonDict> StateMachineSchematic::ToJson() const {
  JsonContext context = GetFreshJsonContext();
  return JsonApi::ReflectionSerializeDom(*this, &context).ShareDict();
}

std::unique_ptr<Instance::StateMachine> StateMachineSchematic::Construct(const RuntimeReferenceCollection& injected) {
  if (!SchematicGuid) SchematicGuid = NewUniqueID();
  return MachineBuilder(injected).Build(*this);
}

// Edges are not stored apart: they are gathered anew from the states on each call, in state order,
// and null states are skipped.
std::vector<GenericGraphEditor::EdgeRef> StateMachineSchematic::GetEdges() const {
  std::vector<EdgeRef> edges;
  for (const auto& state : _states)
    if (state) edges.insert(edges.end(), state->transitions.begin(), state->transitions.end());
  return edges;
}

}  // namespace Tevo::Components::VisualStateMachine::Schematic
