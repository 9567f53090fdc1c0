/*
 * Defines the interfaces through which a graph of nodes and edges is read and changed, whatever
 * its nodes stand for. Reading, writing and asking for permission have no common base, so a graph
 * implements just those it supports, and a caller finds out by a cast, as MetaGraph does for its
 * writer. Nodes and edges pass through all of them as shared pointers.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "statemachines/fwd.h"

// How a tool reads and edits anything that is made of nodes and edges.
namespace Tevo::Components::GenericGraphEditor {

std::string NewUniqueID();

class INode {
 public:
  virtual ~INode() = default;
  virtual const std::string& UniqueID() const = 0;
};
using NodeRef = std::shared_ptr<INode>;

class IEdge {
 public:
  virtual ~IEdge() = default;
  virtual const std::string& UniqueID() const = 0;
  // Can be null, as for a transition whose start state is not set.
  virtual NodeRef From() const = 0;
  virtual NodeRef To() const = 0;
};
using EdgeRef = std::shared_ptr<IEdge>;

class IGraphReader {
 public:
  virtual ~IGraphReader() = default;
  // MetaGraph looks nodes up by pointer, so a node must stay the same object from call to call.
  virtual std::vector<NodeRef> GetNodes() const = 0;
  virtual std::vector<EdgeRef> GetEdges() const = 0;
};

/// Creating gives null, and deleting false, when the graph refuses.
class IGraphWriter {
 public:
  virtual ~IGraphWriter() = default;
  virtual NodeRef CreateNode() = 0;
  virtual bool DeleteNode(const NodeRef& node) = 0;
  virtual EdgeRef CreateEdge(const NodeRef& from, const NodeRef& to) = 0;
  virtual bool DeleteEdge(const EdgeRef& edge) = 0;
};

class IRestrictedGraphWriter {
 public:
  virtual ~IRestrictedGraphWriter() = default;
  virtual bool CanCreateNode() const = 0;
  virtual bool CanCreateEdge(const NodeRef& from, const NodeRef& to) const = 0;
  virtual bool CanDeleteNode(const NodeRef& node) const = 0;
  virtual bool CanDeleteEdge(const EdgeRef& edge) const = 0;
};

}  // namespace Tevo::Components::GenericGraphEditor
