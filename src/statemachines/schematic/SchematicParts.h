#pragma once

#include "statemachines/graph/Graph.h"
#include "statemachines/graph/SerializedField.h"

// The records of a schematic. Their members are spelt as the keys of the stored JSON.
namespace Tevo::Components::VisualStateMachine::Schematic {

using GenericGraphEditor::NewUniqueID;
using GenericGraphEditor::SerializedField;
using GenericGraphEditor::StoredType;

struct ParameterSchematic {
  static void Describe(TypeBuilder<ParameterSchematic>& type);

  std::string _uniqueID = NewUniqueID();
  std::string name;
  StoredType type;
  std::vector<SerializedField> fields;
};

struct ConditionSchematic {
  static void Describe(TypeBuilder<ConditionSchematic>& type);

  /// For display: the class, followed by the name of the first parameter that it reads.
  std::string GetNameForParameterReference(const std::vector<ParameterSchematic>& parameters) const;

  std::string _uniqueID = NewUniqueID();
  StoredType type;
  std::vector<SerializedField> fields;
};

struct SerializedStateBehaviour {
  static void Describe(TypeBuilder<SerializedStateBehaviour>& type);

  StoredType behaviourType;
  std::vector<SerializedField> fields;
  std::string _uniqueID = NewUniqueID();
};

struct StateSchematic;

struct TransitionSchematic : GenericGraphEditor::IEdge {
  static void Describe(TypeBuilder<TransitionSchematic>& type);

  const std::string& UniqueID() const override { return _uniqueId; }
  GenericGraphEditor::NodeRef From() const override;
  GenericGraphEditor::NodeRef To() const override;
  std::string ToString() const;

  std::shared_ptr<StateSchematic> startState;
  std::shared_ptr<StateSchematic> endState;
  std::vector<ConditionSchematic> conditions;
  int priority = 0;
  std::string _uniqueId = NewUniqueID();
};

struct StateSchematic : GenericGraphEditor::INode {
  static constexpr const char* InitialName = "InitialState";

  static void Describe(TypeBuilder<StateSchematic>& type);
  static std::shared_ptr<StateSchematic> CreateInitialState() { return Create(InitialName, InitialName); }
  static std::shared_ptr<StateSchematic> CreateNewState() { return Create("New State", NewUniqueID()); }
  /// A plain state without behaviours.
  static std::shared_ptr<StateSchematic> Create(std::string name, std::string uniqueId);

  const std::string& UniqueID() const override { return _uniqueId; }

  /// Becomes the id of the running state.
  std::string name;
  /// In the order in which they are tried.
  std::vector<std::shared_ptr<TransitionSchematic>> transitions;
  StoredType stateType;
  std::vector<SerializedField> fields;
  std::vector<SerializedStateBehaviour> behaviours;
  std::string _uniqueId;
};

/// A stored reference to a registered operation.
struct TargetMethod {
  static void Describe(TypeBuilder<TargetMethod>& type);
  static TargetMethod Of(const TypeInfo& type, const OperationInfo& method);
  static std::string GetMethodName(const TypeInfo& type, const OperationInfo& method);

  bool Matches(const TypeInfo& type, const OperationInfo& method) const;

  std::string assembly;
  std::string name;
  bool isStatic = false;
  std::optional<std::string> sceneTarget;
};

}  // namespace Tevo::Components::VisualStateMachine::Schematic
