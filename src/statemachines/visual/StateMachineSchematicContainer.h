#pragma once

#include <memory>

#include "platform/objects/Asset.h"
#include "statemachines/schematic/RuntimeReferenceCollection.h"

namespace Platform {
struct Document;
class ValueReader;
}  // namespace Platform

namespace Tevo::Components::VisualStateMachine::Instance {

/// The asset that machines are built from. It holds a schematic as stored JSON with a table of the objects that this
/// names, or in the short notation of docs/state-machines.md.
class StateMachineSchematicContainer : public Asset {
 public:
  static void Describe(TypeBuilder<StateMachineSchematicContainer>& type);

  // A new machine on every call; null when the asset holds no schematic.
  std::unique_ptr<StateMachine> Construct(bool forceToNotUseCachedSchematic = false);
  std::unique_ptr<StateMachine> ConstructInactive(bool forceToNotUseCachedSchematic = false);
  std::shared_ptr<Schematic::StateMachineSchematic> DeserializeSchematic(bool forceToNotUseCachedSchematic = false);

  const std::string& Json() const { return _json; }
  void SetJson(std::string json);
  Schematic::RuntimeReferenceCollection& References() { return _references; }

 private:
  static bool ReadAuthored(ValueReader& reader, StateMachineSchematicContainer& container, const Document& written);

  std::string _json;
  Schematic::RuntimeReferenceCollection _references;
  std::shared_ptr<Schematic::StateMachineSchematic> _cachedSchematic;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
