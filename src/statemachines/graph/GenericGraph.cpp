/*
 * Describes the graph's nodes and edges for serialization and creates edges between nodes.
 */
#include "statemachines/graph/GenericGraph.h"

#include "json/JsonAttributes.h"
#include "platform/crypto/Guid.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::GenericGraphEditor {

std::string NewUniqueID() { return Guid::NewRandom().ToString(); }

void GraphNode::Describe(TypeBuilder<GraphNode>& type) {
  type.Field("_uniqueId", &GraphNode::_uniqueId, Json::JsonKey{});
}

void GraphEdge::Describe(TypeBuilder<GraphEdge>& type) {
  type.Field("_uniqueId", &GraphEdge::_uniqueId);
  // Key only: an edge stores the _uniqueId of its nodes, the field marked JsonKey above, while the
  // nodes themselves belong to the graph's _nodes.
  type.Field("_from", &GraphEdge::_from, Json::JsonSerializeKeyOnly{});
  type.Field("_to", &GraphEdge::_to, Json::JsonSerializeKeyOnly{});
}

void GenericGraph::Describe(TypeBuilder<GenericGraph>& type) {
  type.Field("_nodes", &GenericGraph::_nodes);
  type.Field("_edges", &GenericGraph::_edges);
}

EdgeRef GenericGraph::CreateEdge(const NodeRef& from, const NodeRef& to) {
  // A null, or a node of another INode class, casts to null; then no edge is added and null is
  // returned. Two calls with the same nodes add two edges, each with its own id.
  const auto start = std::dynamic_pointer_cast<GraphNode>(from);
  const auto end = std::dynamic_pointer_cast<GraphNode>(to);
  return start && end ? _edges.emplace_back(std::make_shared<GraphEdge>(start, end)) : nullptr;
}

}  // namespace Tevo::Components::GenericGraphEditor
