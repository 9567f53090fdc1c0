#pragma once

#include <string>
#include <vector>

#include "platform/objects/Handle.h"
#include "statemachines/fwd.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

struct RuntimeReference {
  static void Describe(TypeBuilder<RuntimeReference>& type);

  std::string id;
  Handle<Object> value;
};

/// The assets and scene objects that a schematic names by id.
class RuntimeReferenceCollection {
 public:
  static void Describe(TypeBuilder<RuntimeReferenceCollection>& type);
  static RuntimeReferenceCollection Empty() { return {}; }

  bool HasID(std::string_view id) const { return Find(id) != nullptr; }
  /// Null for an object that was destroyed. Throws StateMachineInstantiationException for an unknown id.
  Object* Get(std::string_view id) const;
  /// An id that no entry has.
  std::string GetNextID() const;
  void Add(std::string id, Object* value) { _references.push_back({std::move(id), value}); }

 private:
  const RuntimeReference* Find(std::string_view id) const;

  std::vector<RuntimeReference> _references;
};

}  // namespace Tevo::Components::VisualStateMachine::Schematic
