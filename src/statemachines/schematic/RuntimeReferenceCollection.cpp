/*
 * Looks up injected objects by id for the fields of a schematic. Get and GetNextID both rest on
 * Find, a search in the order of adding.
 */
#include "statemachines/schematic/RuntimeReferenceCollection.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/graph/Graph.h"
#include "statemachines/visual/StateMachineExceptions.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

void RuntimeReference::Describe(TypeBuilder<RuntimeReference>& type) {
  type.Field("id", &RuntimeReference::id);
  type.Field("value", &RuntimeReference::value);
}

void RuntimeReferenceCollection::Describe(TypeBuilder<RuntimeReferenceCollection>& type) {
  type.Field("_references", &RuntimeReferenceCollection::_references);
}

// Add does not check for duplicates, so the first entry of an id wins. The pointer holds until the
// list changes.
const RuntimeReference* RuntimeReferenceCollection::Find(std::string_view id) const {
  for (const RuntimeReference& reference : _references)
    if (reference.id == id) return &reference;
  return nullptr;
}

Object* RuntimeReferenceCollection::Get(std::string_view id) const {
  if (const RuntimeReference* reference = Find(id)) return reference->value;
  throw StateMachineInstantiationException(Format("Could not retrieve reference with ID \"{0}\"", id));
}

// Does not reserve the id; it counts as taken once Add has stored it.
std::string RuntimeReferenceCollection::GetNextID() const {
  for (;;)
    if (std::string id = GenericGraphEditor::NewUniqueID(); !HasID(id)) return id;
}

}  // namespace Tevo::Components::VisualStateMachine::Schematic
