/*
 * Implements a graph in memory as two lists of shared nodes and edges, used through the reader and
 * writer interfaces. Nodes and edges get a random id when constructed, but deletion goes by
 * pointer.
 */
#pragma once

#include "statemachines/graph/Graph.h"

namespace Tevo::Components::GenericGraphEditor {

class GraphNode : public INode {
 public:
  static void Describe(TypeBuilder<GraphNode>& type);

  const std::string& UniqueID() const override { return _uniqueId; }

 private:
  std::string _uniqueId = NewUniqueID();
};

class GraphEdge : public IEdge {
 public:
  static void Describe(TypeBuilder<GraphEdge>& type);
  // Leaves both ends null until _from and _to are filled in.
  GraphEdge() = default;
  GraphEdge(std::shared_ptr<GraphNode> from, std::shared_ptr<GraphNode> to)
      : _from(std::move(from)), _to(std::move(to)) {}

  const std::string& UniqueID() const override { return _uniqueId; }
  NodeRef From() const override { return _from; }
  NodeRef To() const override { return _to; }

 private:
  std::string _uniqueId = NewUniqueID();
  // Shared ownership: a node deleted from the graph lives on while an edge still points to it.
  std::shared_ptr<GraphNode> _from;
  std::shared_ptr<GraphNode> _to;
};

class GenericGraph : public IGraphReader, public IGraphWriter {
 public:
  static void Describe(TypeBuilder<GenericGraph>& type);

  // The list is a copy but its nodes are shared: removing an entry leaves the graph as it is,
  // while a change to a node shows in both.
  std::vector<NodeRef> GetNodes() const override { return {_nodes.begin(), _nodes.end()}; }
  std::vector<EdgeRef> GetEdges() const override { return {_edges.begin(), _edges.end()}; }
  NodeRef CreateNode() override { return _nodes.emplace_back(std::make_shared<GraphNode>()); }
  /// The edges that touch it stay.
  bool DeleteNode(const NodeRef& node) override { return std::erase(_nodes, node) > 0; }
  EdgeRef CreateEdge(const NodeRef& from, const NodeRef& to) override;
  // False for an edge that is not in this graph, even if its id equals that of one that is.
  bool DeleteEdge(const EdgeRef& edge) override { return std::erase(_edges, edge) > 0; }

 private:
  std::vector<std::shared_ptr<GraphNode>> _nodes;
  std::vector<std::shared_ptr<GraphEdge>> _edges;
};

}  // namespace Tevo::Components::GenericGraphEditor
