/*
 * Flattens the nested machines of one layer into a single array of nodes that refer to each other
 * by index. The builder adds all nodes first, depth first, and only then resolves transitions,
 * since one may lead to a node added later. Transitions with an unknown name are dropped, so the
 * target and parameters of those that remain can be used as indices without a check. Clips are
 * held both as named and as replaced, so that overrides can be applied again.
 */
#include "platform/animation/LayerGraph.h"

#include "platform/console/Console.h"
#include "platform/types/FieldCopier.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

using Behaviours = std::vector<std::shared_ptr<AnimatorBehaviour>>;

class GraphBuilder {
 public:
  GraphBuilder(const AnimatorController& controller, LayerGraph& graph) : _controller(controller), _graph(graph) {}

  void Build(const AnimatorLayer& layer) {
    AddMachine(layer, LayerGraph::None, "");
    for (std::size_t node = 0; node < _transitionsOf.size(); ++node)
      _graph.Nodes[node].Transitions = Resolve(*_transitionsOf[node]);
    _graph.FromAnyState = Resolve(layer.FromAnyState);
  }

 private:
  void AddMachine(const AnimatorMachine& machine, int outer, const std::string& prefix) {
    // An index and not a reference, because adding the nodes inside may move the vector's storage.
    const int index = static_cast<int>(_graph.Nodes.size());
    AddNode(machine.Name, prefix, outer, machine.Behaviours, machine.Entry).IsMachine = true;
    // States are added before inner machines, so the next index is the first state, or the first
    // inner machine if there is no state.
    if (!machine.States.empty() || !machine.Machines.empty()) _graph.Nodes[index].FirstInside = index + 1;
    for (const AnimatorState& state : machine.States) AddState(state, index, prefix + machine.Name + ".");
    for (const AnimatorMachine& inner : machine.Machines) AddMachine(inner, index, prefix + machine.Name + ".");
  }

  void AddState(const AnimatorState& state, int machine, const std::string& prefix) {
    LayerGraph::Node& node = AddNode(state.Name, prefix, machine, state.Behaviours, state.Transitions);
    // A single clip takes precedence over the blend list.
    node.NamedClips = state.Clip ? std::vector<BlendedClip>{{state.Clip}} : state.Blend;
    node.Speed = state.Speed;
    // An unknown parameter leaves None here, which plays as if none had been named.
    if (!state.BlendParameter.empty()) node.BlendParameter = ParameterNamed(state.BlendParameter);
    if (!state.SpeedParameter.empty()) node.SpeedParameter = ParameterNamed(state.SpeedParameter);
  }

  LayerGraph::Node& AddNode(const std::string& name, const std::string& prefix, int machine,
                            const Behaviours& behaviours, const std::vector<AnimatorTransition>& transitions) {
    // Grows in step with Nodes, and points into the controller's own lists, which must stay in
    // place until Build is done.
    _transitionsOf.push_back(&transitions);
    LayerGraph::Node& node = _graph.Nodes.emplace_back();
    node.Machine = machine;
    node.ShortNameHash = AnimatorName::HashOf(name);
    // A state Jump in the machine Air of the layer Base has the full name Base.Air.Jump.
    node.FullNameHash = AnimatorName::HashOf(prefix + name);
    FieldCopier().CopyValue(ValueTypeOf<Behaviours>, &behaviours, &node.Behaviours);
    // The player calls through these pointers without a null test.
    std::erase(node.Behaviours, nullptr);
    return node;
  }

  std::vector<LayerGraph::Transition> Resolve(const std::vector<AnimatorTransition>& transitions) const {
    std::vector<LayerGraph::Transition> resolved;
    for (const AnimatorTransition& authored : transitions) {
      LayerGraph::Transition transition{
          NodeNamed(authored.To), {}, authored.Duration, authored.ExitTime, authored.MayRestart};
      bool isWhole = transition.Target != LayerGraph::None;
      for (const AnimatorCondition& condition : authored.When) {
        transition.When.push_back({ParameterNamed(condition.Parameter), condition.Mode, condition.Value});
        // The loop goes on after a miss, so that the other unknown parameters are reported too.
        isWhole &= transition.When.back().Parameter != LayerGraph::None;
      }
      if (isWhole) resolved.push_back(std::move(transition));
    }
    return resolved;
  }

  int NodeNamed(const std::string& name) const {
    const int node = _graph.Find(name);
    if (node == LayerGraph::None)
      Console::WriteError("The controller '{0}' has no state '{1}'.", _controller.Name(), name);
    return node;
  }

  int ParameterNamed(const std::string& name) const {
    const std::vector<AnimatorParameter>& parameters = _controller.Definition().Parameters;
    for (std::size_t index = 0; index < parameters.size(); ++index)
      if (parameters[index].Name == name) return static_cast<int>(index);
    Console::WriteError("The controller '{0}' has no parameter '{1}'.", _controller.Name(), name);
    return LayerGraph::None;
  }

  const AnimatorController& _controller;
  LayerGraph& _graph;
  std::vector<const std::vector<AnimatorTransition>*> _transitionsOf;
};

}  // namespace

LayerGraph::LayerGraph(const AnimatorController& controller, const AnimatorLayer& layer) {
  GraphBuilder(controller, *this).Build(layer);
  TakeClipsFrom(controller);
}

void LayerGraph::TakeClipsFrom(const AnimatorController& controller) {
  for (Node& node : Nodes) {
    // Starts from the named clips each time, so that one set of overrides does not build on
    // another.
    node.Clips = node.NamedClips;
    for (BlendedClip& blended : node.Clips) blended.Clip = controller.Replacement(blended.Clip);
  }
}

int LayerGraph::Find(AnimatorName name) const {
  // A short name used twice gives the node added first; the full name tells them apart.
  for (std::size_t index = 0; index < Nodes.size(); ++index)
    if (Nodes[index].ShortNameHash == name.Hash || Nodes[index].FullNameHash == name.Hash)
      return static_cast<int>(index);
  return None;
}

bool LayerGraph::IsWithin(int node, int machine) const {
  // A node counts as within itself. The walk outward ends at the layer, whose Machine is None.
  return node != None && (node == machine || IsWithin(Nodes[node].Machine, machine));
}

}  // namespace Platform
