/*
 * Pairs the nodes of a graph with meta nodes and converts these to and from JSON. Meta nodes that
 * were just read know only an id; the constructor attaches them to the live nodes and makes fresh
 * ones for the rest. After that, lookups go by node pointer, and the id matters again when
 * writing.
 */
#include "statemachines/graph/MetaGraph.h"

#include <algorithm>

namespace Tevo::Components::GenericGraphEditor {

using namespace Json;

constexpr std::string_view InfoKey = "meta_graph_info";

void MetaNode::Describe(TypeBuilder<MetaNode>& type) {
  type.Field("data", &MetaNode::data);
  type.Field("nodeId", &MetaNode::nodeId);
}

// Replaces the whole object, so node becomes null and nodeId alone tells where the data belongs.
void MetaNode::MetaNodeSerializer::Deserialize(const JsonDict& json, JsonContext& context, void* value) {
  *static_cast<MetaNode*>(value) = {
      .data = JsonApi::ReflectionDeserializeDom<DataStore>(json.ValueOr("data"), &context),
      .nodeId = json.GetString("id").value_or("")};
}

JsonValue MetaNode::MetaNodeSerializer::Serialize(const void* value, JsonContext& context) {
  const auto& meta = *static_cast<const MetaNode*>(value);
  // The id of the live node wins; the remembered one serves for a meta node that was not attached.
  return JsonDict{{"id", meta.node ? meta.node->UniqueID() : meta.nodeId},
                  {"data", JsonApi::ReflectionSerializeDom(meta.data, &context)}};
}

// The graph must not be null. The writer is cast from the reader member, which works because
// reader is declared before it.
MetaGraph::MetaGraph(std::shared_ptr<IGraphReader> graph, MetaNodes known)
    : reader(std::move(graph)), writer(std::dynamic_pointer_cast<IGraphWriter>(reader)), nodes(std::move(known)) {
  // The searches below dereference each entry, so nulls must go first.
  std::erase(nodes, nullptr);
  for (const NodeRef& node : reader->GetNodes()) {
    if (!node) continue;
    const auto stored =
        std::find_if(nodes.begin(), nodes.end(), [&](const auto& meta) { return meta->nodeId == node->UniqueID(); });
    // With two stored entries of one id, the first is attached and the second keeps a null node
    // but stays in the list. Attaching must precede the next call, which would otherwise add a
    // second meta node.
    if (stored != nodes.end()) (*stored)->node = node;
    AddMetaForNode(node);
  }
}

std::shared_ptr<MetaNode> MetaGraph::AddMetaForNode(const NodeRef& node) {
  if (auto meta = GetMeta(node)) return meta;
  return nodes.emplace_back(std::make_shared<MetaNode>(MetaNode{.node = node, .nodeId = node->UniqueID()}));
}

void MetaGraph::DeleteMetaForNode(const NodeRef& node) {
  // Compares pointers, so another object with the same id does not count.
  std::erase_if(nodes, [&](const auto& meta) { return meta->node == node; });
}

std::shared_ptr<MetaNode> MetaGraph::GetMeta(const NodeRef& node) const {
  for (const auto& meta : nodes)
    if (meta->node == node) return meta;
  return nullptr;
}

std::string MetaGraph::Serialize() const { return JsonApi::Serialize(nodes); }

MetaGraph::MetaNodes MetaGraph::ReadMetaNodes(const JsonDict& graph, JsonContext& context) {
  return JsonApi::ReflectionDeserializeDom<MetaNodes>(graph.GetDict(InfoKey)->GetList("nodes"), &context);
}

void MetaGraph::WriteMetaNodes(JsonDict& graph, JsonContext& context) const {
  graph[InfoKey] = JsonDict{{"nodes", JsonApi::ReflectionSerializeDom(nodes, &context)}};
}

}  // namespace Tevo::Components::GenericGraphEditor
