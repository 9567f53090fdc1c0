/*
 * An asset that holds a schematic and builds machines from it. The schematic comes either from
 * stored JSON, which is parsed when first needed and then cached, or from the short notation,
 * which is placed in the cache directly. The references are handed to each construction, because
 * fields of the schematic name their objects by id.
 */
#include "statemachines/visual/StateMachineSchematicContainer.h"

#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/schematic/ShortNotation.h"
#include "statemachines/visual/StateMachine.h"

namespace Tevo::Components::VisualStateMachine::Instance {

void StateMachineSchematicContainer::Describe(TypeBuilder<StateMachineSchematicContainer>& type) {
  type.Base<Asset>();
  type.Field("_json", &StateMachineSchematicContainer::_json);
  type.Field("_references", &StateMachineSchematicContainer::_references);
  type.Attributes(AuthoredForm::Of<StateMachineSchematicContainer>(&ReadAuthored));
}

std::unique_ptr<StateMachine> StateMachineSchematicContainer::Construct(bool forceToNotUseCachedSchematic) {
  auto machine = ConstructInactive(forceToNotUseCachedSchematic);
  if (machine) machine->SetEnabled(true);
  return machine;
}

std::unique_ptr<StateMachine> StateMachineSchematicContainer::ConstructInactive(bool forceToNotUseCachedSchematic) {
  const auto schematic = DeserializeSchematic(forceToNotUseCachedSchematic);
  // Null when there is neither text nor a cached schematic, or when the text was malformed.
  return schematic ? schematic->Construct(_references) : nullptr;
}

std::shared_ptr<Schematic::StateMachineSchematic> StateMachineSchematicContainer::DeserializeSchematic(
    bool forceToNotUseCachedSchematic) {
  // With empty text the cache is kept even when a fresh read is forced, because a schematic from
  // the short notation has no text to be read from again.
  if (!_json.empty() && (forceToNotUseCachedSchematic || !_cachedSchematic))
    _cachedSchematic = Schematic::StateMachineSchematic::Deserialize(_json);
  return _cachedSchematic;
}

void StateMachineSchematicContainer::SetJson(std::string json) {
  _json = std::move(json);
  // Otherwise the next construction would still use the schematic of the old text.
  _cachedSchematic = nullptr;
}

bool StateMachineSchematicContainer::ReadAuthored(ValueReader& reader, StateMachineSchematicContainer& container,
                                                  const Document& written) {
  if (!written.IsRecord()) return false;
  if (written.Find("states")) {
    container._cachedSchematic = Schematic::ReadShortNotation(reader, written, container._references);
    // The asset's name serves as the id, so Construct does not draw a new one.
    container._cachedSchematic->SchematicGuid = container.Name();
    return true;
  }
  // A stored text has no lines of its own: it is tried once, and its mistake reported where the asset stands.
  reader.ReadFields(TypeOf<StateMachineSchematicContainer>(), &container, written, {"type", "name"});
  try {
    // The machine is built as a test and dropped at once. It is never enabled, so the enabling
    // hooks of its parts do not run. Null despite a text means the text could not be read, while
    // an empty text is accepted.
    if (!container.ConstructInactive() && !container._json.empty())
      reader.Report(written, "the schematic is no JSON object");
  } catch (const Error& error) {
    reader.Report(written, "{0}", error);
  }
  return true;
}

}  // namespace Tevo::Components::VisualStateMachine::Instance
