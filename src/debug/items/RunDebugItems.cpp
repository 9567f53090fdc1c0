/*
 * Drives the debug controls of a run: two switches, a run counter and a label that names the
 * current chunk. The switches write flags on the profile controller, which HandleStart reads back,
 * so their state lives there and not in the component. The counter changes the profile itself,
 * saves it and then redraws its text. The label polls the route on a timer, and only when the game
 * settings ask for it.
 */
#include "debug/items/RunDebugItems.h"

#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "device/DebugGameSettings.h"
#include "meta/profile/ProfileState.h"
#include "platform/loop/Time.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/MainCharacterSystem.h"
#include "runner/character/CharacterCollision.h"
#include "runner/character/CharacterMotor.h"
#include "track/chunks/Chunk.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/route/RouteGenerationSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {

void RunDebugItem::Describe(TypeBuilder<RunDebugItem>& type) {
  type.Base<Component>();
  type.Field("_characterNoCollisionToggle", &RunDebugItem::_characterNoCollisionToggle, UI::Required());
  type.Field("_steadySpeedToggle", &RunDebugItem::_steadySpeedToggle, UI::Required());
  type.Field("_spawnSettingsView", &RunDebugItem::_spawnSettingsView, UI::Required());
  type.Field("_mainCharacterSystem", &RunDebugItem::_mainCharacterSystem, UI::Required());
  type.Operation("ToggleCharacterNoCollision", &RunDebugItem::ToggleCharacterNoCollision);
  type.Operation("ToggleSteadySpeed", &RunDebugItem::ToggleSteadySpeed);
  type.Operation("NavigateToSpawnSettings", &RunDebugItem::NavigateToSpawnSettings);
}

void RunDebugItem::HandleStart() {
  _characterNoCollisionToggle->SilentToggle(Hub::ProfileController().DebugCharacterNoCollision);
  _steadySpeedToggle->SilentToggle(Hub::ProfileController().DebugCharacterNoAcceleration);
}

void RunDebugItem::ToggleCharacterNoCollision(bool state) {
  Hub::ProfileController().DebugCharacterNoCollision = state;
  // Without a character there is no motor, and storing the flag is all that happens. With one, its
  // collision layers have to be updated as well, after the flag is written, for the switch to take
  // effect during the run.
  if (const auto* motor = _mainCharacterSystem->Motor())
    motor->Owner()->GetComponentInChildren<RunnerCore::Character::CharacterCollision>()->UpdateLayers();
}

// Unlike the collision switch, this one only stores the flag and pushes nothing to the motor.
void RunDebugItem::ToggleSteadySpeed(bool state) { Hub::ProfileController().DebugCharacterNoAcceleration = state; }

void RunDebugItem::NavigateToSpawnSettings() { _spawnSettingsView->NavigateToHere(); }

void RunCountDebugItem::Describe(TypeBuilder<RunCountDebugItem>& type) {
  type.Base<Component>();
  type.Field("_labelRunCount", &RunCountDebugItem::_labelRunCount, UI::Required());
  type.Field("_button", &RunCountDebugItem::_button, UI::Required());
}

void RunCountDebugItem::HandleStart() {
  ShowRunCount();
  _button->OnClick.Add(this, &RunCountDebugItem::IncrementRunCount);
}

void RunCountDebugItem::IncrementRunCount() {
  // Raised before the save and the redraw, so that the file and the label both get the new number.
  ++Hub::Profile()->TotalRuns;
  GameStateManager::Instance().SaveProfileLocally(false);
  ShowRunCount();
}

void RunCountDebugItem::ShowRunCount() {
  _labelRunCount->SetText(Format("Current Run Count: {0}", Hub::Profile()->TotalRuns));
}

void CurrentChunkLabel::Describe(TypeBuilder<CurrentChunkLabel>& type) {
  type.Base<Component>();
  type.Field("_chunkText", &CurrentChunkLabel::_chunkText, UI::Required());
  // This field and the refresh rate have defaults in the class, so they are not marked as
  // required.
  type.Field("_textFormat", &CurrentChunkLabel::_textFormat);
  type.Field("_refreshRate", &CurrentChunkLabel::_refreshRate);
  type.Field("_routeSystem", &CurrentChunkLabel::_routeSystem, UI::Required());
  type.Field("_characterSystem", &CurrentChunkLabel::_characterSystem, UI::Required());
  type.Field("_gameSettings", &CurrentChunkLabel::_gameSettings, UI::Required());
}

void CurrentChunkLabel::HandleStart() {
  if (_gameSettings->DebugCurrentChunk) return ShowChunkName();
  _chunkText->SetEnabled(false);
  // Removing the component also ends its HandleFrame polling, so the hidden label costs nothing
  // more.
  Destroy(this);
}

void CurrentChunkLabel::HandleFrame() {
  // With the default of .5 seconds, a game at 60 frames a second looks up the chunk about every 30
  // frames. A rate of zero or less makes it every frame.
  if ((_timer -= Time::DeltaTime()) <= 0) ShowChunkName();
}

void CurrentChunkLabel::ShowChunkName() {
  // Reset before the lookup, so a failed one also waits a full interval before the next try.
  _timer = _refreshRate;
  const auto* motor = _characterSystem->Motor();
  const auto& chunks = _routeSystem->Context().ChunkBuilder;
  // The lookup needs both a motor and a chunk builder. If either is missing, or no chunk is found
  // at the character's position, the label keeps its last text.
  if (const auto* chunk = motor && chunks ? chunks->FindCurrentChunk(motor->WorldBodyCenterPosition()) : nullptr)
    _chunkText->SetText(Format(_textFormat, chunk->Name()));
}

void InputEventWrapper::Describe(TypeBuilder<InputEventWrapper>& type) {
  type.Field("KeyCode", &InputEventWrapper::KeyCode);
  type.Field("Event", &InputEventWrapper::Event);
}

void RunDebugSystem::Describe(TypeBuilder<RunDebugSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_eventWrappers", &RunDebugSystem::_eventWrappers);
}

}  // namespace Tevo::Vaskor
