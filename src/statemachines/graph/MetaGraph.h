#pragma once

#include "statemachines/graph/DataStore.h"
#include "statemachines/graph/Graph.h"

namespace Tevo::Components::GenericGraphEditor {

/// What a tool remembers about one node, such as where it is drawn.
struct MetaNode {
  static void Describe(TypeBuilder<MetaNode>& type);

  /// Not stored; null after reading, until the graph attaches it.
  NodeRef node;
  DataStore data;
  std::string nodeId;

  /// {"id", "data"}
  class MetaNodeSerializer : public Json::JsonCustomSerializer {
   public:
    void Deserialize(const Json::JsonDict& json, Json::JsonContext& context, void* value) override;
    Json::JsonValue Serialize(const void* value, Json::JsonContext& context) override;
  };
};

/// A graph with a meta node for each of its nodes.
class MetaGraph {
 public:
  using MetaNodes = std::vector<std::shared_ptr<MetaNode>>;

  MetaGraph() = default;
  /// Each node gets the given meta node of its id, or else a fresh one.
  explicit MetaGraph(std::shared_ptr<IGraphReader> graph, MetaNodes known = {});

  /// The one it has, or a new one.
  std::shared_ptr<MetaNode> AddMetaForNode(const NodeRef& node);
  void DeleteMetaForNode(const NodeRef& node);
  std::shared_ptr<MetaNode> GetMeta(const NodeRef& node) const;
  /// The meta nodes alone, as JSON text.
  std::string Serialize() const;

  std::shared_ptr<IGraphReader> reader;
  /// Null when the graph cannot be edited.
  std::shared_ptr<IGraphWriter> writer;
  MetaNodes nodes;

  /// The object of the graph, a T, with the further key "meta_graph_info".
  template <class T>
  class MetaGraphSerializer : public Json::JsonCustomSerializer {
   public:
    void Deserialize(const Json::JsonDict& json, Json::JsonContext& context, void* value) override {
      auto graph = Json::JsonApi::ReflectionDeserializeDom<std::shared_ptr<T>>(json, &context);
      *static_cast<MetaGraph*>(value) = MetaGraph(std::move(graph), ReadMetaNodes(json, context));
    }
    Json::JsonValue Serialize(const void* value, Json::JsonContext& context) override {
      const auto& meta = *static_cast<const MetaGraph*>(value);
      const Json::JsonValue json =
          Json::JsonApi::ReflectionSerializeDom(std::dynamic_pointer_cast<T>(meta.reader), &context);
      if (json.AsDict()) meta.WriteMetaNodes(*json.AsDict(), context);
      return json;
    }
  };

 private:
  static MetaNodes ReadMetaNodes(const Json::JsonDict& graph, Json::JsonContext& context);
  void WriteMetaNodes(Json::JsonDict& graph, Json::JsonContext& context) const;
};

}  // namespace Tevo::Components::GenericGraphEditor
