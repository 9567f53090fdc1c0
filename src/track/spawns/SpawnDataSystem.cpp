/*
 * Writes repeat distances and weights into the library's spawn infos, which it finds by name.
 * OverwriteSpawnChances sets the base values. Live events arrive through SpawnConditions and
 * change them by AddOrModifySpawnChances, which first saves what it found; TakeBackLiveEvents puts
 * that back when the events are cleared. Events are heard only after Initialize.
 */
#include "track/spawns/SpawnDataSystem.h"

#include <utility>

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {

void SpawnDataSystem::Describe(TypeBuilder<SpawnDataSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_spawnInfoLibrary", &SpawnDataSystem::_spawnInfoLibrary);
  type.Field("_debug", &SpawnDataSystem::_debug);
}

void SpawnDataSystem::Initialize() {
  SystemAsset::Initialize();
  // The method is overloaded, and the lambda settles on the one that takes the whole list.
  SpawnConditions::Current().OnModifySpawnChances.Add(
      this, [this](const SpawnSets& spawnSets) { AddOrModifySpawnChances(spawnSets); });
  SpawnConditions::Current().OnLiveEventsCleared.Add(this, &SpawnDataSystem::TakeBackLiveEvents);
}

void SpawnDataSystem::OverwriteSpawnChances(const SpawnSets& spawnSets) {
  for (const auto& data : spawnSets) {
    SpawnInfo* info = FindInfo(data, "Overwrite spawn chances! Data id : {0}, set name {1}");
    if (!info) {
      Console::WriteWarning("Did not find a matching spawn ID set for game data entry [{0}].", data.ID);
      continue;
    }
    // The new data becomes the base. With the old state still saved, clearing the live events
    // would write it over this data.
    _changedByEvents.erase(data.ID);
    info->MinimumRepeatDistance = data.MinimumSpawnDistance;
    if (auto* set = dynamic_cast<SpawnIdSet*>(info)) set->OverwriteData(data, *_spawnInfoLibrary);
  }
}

void SpawnDataSystem::AddOrModifySpawnChances(const SpawnSets& spawnSets) {
  for (const auto& data : spawnSets) AddOrModifySpawnChances(data);
}

void SpawnDataSystem::AddOrModifySpawnChances(const Meta::Data::SpawnSetData& data) {
  if (_debug) Console::WriteInfo("Add or modify spawn chances. Set: {0}", data.ID);
  SpawnInfo* info = FindInfo(data, "AddOrModifySpawnChances - Comparing. Data id : {0}, set name : {1}");
  if (!info) return;
  auto* set = dynamic_cast<SpawnIdSet*>(info);
  // Keeps the first saved state. If one event takes a distance from 100 to 50 and another to 20,
  // clearing them brings back 100, not 50.
  _changedByEvents.try_emplace(data.ID, UnchangedInfo{info->MinimumRepeatDistance,
                                                      set ? set->Entries() : std::vector<SpawnIdSet::SpawnIdEntry>()});
  info->MinimumRepeatDistance = data.MinimumSpawnDistance;
  if (set) set->ModifyData(data, *_spawnInfoLibrary);
}

void SpawnDataSystem::TakeBackLiveEvents() {
  // Empties the map before restoring, so the next live event saves a fresh state.
  for (const auto& [name, unchanged] : std::exchange(_changedByEvents, {})) {
    SpawnInfo* info = _spawnInfoLibrary->GetSpawnInfo(name);
    info->MinimumRepeatDistance = unchanged.MinimumRepeatDistance;
    // Puts back the whole list, so entries that an event added disappear along with the changed
    // weights.
    if (auto* set = dynamic_cast<SpawnIdSet*>(info)) set->SetEntries(unchanged.Entries);
  }
}

SpawnInfo* SpawnDataSystem::FindInfo(const Meta::Data::SpawnSetData& data, std::string_view debugFormat) const {
  for (SpawnInfo* info : _spawnInfoLibrary->AllSpawnInfo()) {
    if (!info) continue;
    if (_debug) Console::WriteInfo(debugFormat, data.ID, info->Name());
    if (info->Name() == data.ID) return info;
  }
  return nullptr;
}

void SpawnDataSystem::SetDebugMinimumRepeatDistances() {
  // At 0 the spawn controller records no new positions, and an old one refuses only a smaller z.
  for (SpawnInfo* info : _spawnInfoLibrary->AllSpawnInfo())
    if (info) info->MinimumRepeatDistance = 0;
}

}  // namespace Tevo::Vaskor
