#pragma once

#include "statemachines/schematic/RuntimeReferenceCollection.h"
#include "statemachines/schematic/SchematicParts.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

/// A machine as data: classes by name, and the values of their fields. As a graph it can be read but not edited.
struct StateMachineSchematic : GenericGraphEditor::IGraphReader,
                               GenericGraphEditor::IGraphWriter,
                               GenericGraphEditor::IRestrictedGraphWriter {
  using NodeRef = GenericGraphEditor::NodeRef;
  using EdgeRef = GenericGraphEditor::EdgeRef;

  static void Describe(TypeBuilder<StateMachineSchematic>& type);
  StateMachineSchematic() = default;
  StateMachineSchematic(const StateMachineSchematic&) = delete;
  ~StateMachineSchematic() override;

  /// Null for malformed text. Throws StateMachineInstantiationException for an unknown type.
  static std::shared_ptr<StateMachineSchematic> Deserialize(std::string_view json);
  static Json::JsonContext GetFreshJsonContext();
  std::shared_ptr<Json::JsonDict> ToJson() const;

  /// A new, disabled machine. Throws StateMachineInstantiationException when the schematic does not hold together.
  std::unique_ptr<Instance::StateMachine> Construct(const RuntimeReferenceCollection& injected = {});

  std::vector<NodeRef> GetNodes() const override { return {_states.begin(), _states.end()}; }
  std::vector<EdgeRef> GetEdges() const override;
  bool CanCreateNode() const override { return false; }
  bool CanCreateEdge(const NodeRef&, const NodeRef&) const override { return false; }
  bool CanDeleteNode(const NodeRef&) const override { return false; }
  bool CanDeleteEdge(const EdgeRef&) const override { return false; }
  NodeRef CreateNode() override { return nullptr; }
  EdgeRef CreateEdge(const NodeRef&, const NodeRef&) override { return nullptr; }
  bool DeleteNode(const NodeRef&) override { return false; }
  bool DeleteEdge(const EdgeRef&) override { return false; }

  /// The id of every machine built from it; drawn at the first construction when there is none.
  std::optional<std::string> SchematicGuid;
  std::shared_ptr<StateSchematic> _initialState = StateSchematic::CreateInitialState();
  std::vector<std::shared_ptr<StateSchematic>> _states{_initialState};
  std::vector<ParameterSchematic> _parameters;
};

}  // namespace Tevo::Components::VisualStateMachine::Schematic
