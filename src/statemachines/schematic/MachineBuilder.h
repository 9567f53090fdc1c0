/*
 * Declares the builder that makes a machine from a schematic and a collection of injected objects.
 * Build drives the private steps, which share the unfinished machine through a member instead of
 * passing it along, so one builder can do only one build at a time.
 */
#pragma once

#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/StateMachine.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

/// One construction of a machine from its schematic.
class MachineBuilder {
 public:
  // Keeps a reference, so the collection must outlive the builder.
  explicit MachineBuilder(const RuntimeReferenceCollection& injected) : _injected(injected) {}

  std::unique_ptr<Instance::StateMachine> Build(const StateMachineSchematic& schematic);

 private:
  void AddParameters(const std::vector<ParameterSchematic>& schematics);
  void AddState(const StateSchematic& schematic);
  Instance::Transition BuildTransition(const TransitionSchematic& schematic);
  Instance::State* FindState(const std::shared_ptr<StateSchematic>& schematic) const;

  template <class Part>
  std::shared_ptr<Part> Create(const StoredType& type, const std::vector<SerializedField>& fields);
  void SetField(const TypeInfo& type, const Json::Address& record, const SerializedField& stored);
  void SetParameter(const ValueType& type, void* value, const SerializedField& stored) const;
  void SetSubFields(const ValueType& type, const Json::Address& value, const SerializedField& stored);

  const RuntimeReferenceCollection& _injected;
  // Set while Build runs and handed out at its end; the other methods need it to be set.
  std::unique_ptr<Instance::StateMachine> _machine;
};

}  // namespace Tevo::Components::VisualStateMachine::Schematic
