#pragma once

#include "platform/content/building/ValueReader.h"
#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/MachinePart.h"

namespace Tevo::Components::VisualStateMachine::Schematic {

/// Reads the notation of docs/state-machines.md. Every mistake is reported with its line, and what it is in left out.
std::shared_ptr<StateMachineSchematic> ReadShortNotation(ValueReader& reader, const Document& written,
                                                         RuntimeReferenceCollection& references);

}  // namespace Tevo::Components::VisualStateMachine::Schematic
