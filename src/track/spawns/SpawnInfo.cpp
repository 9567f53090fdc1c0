/*
 * Holds the weighted sets of spawn infos and the library that finds infos by name. A set may hold
 * other sets, so drawing and searching go down through them until they meet a plain id.
 * OverwriteData and ModifyData both bring in new entries through Append, which turns away unknown
 * names and sets that lead back to this one.
 */
#include "track/spawns/SpawnInfo.h"

#include "core/random/TevoRandomContainer.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "track/spawns/SpawnController.h"

namespace Tevo::Vaskor {
namespace {

// Without the lower limit, a chance of -1 would wrap round to the largest weight there is.
std::uint32_t ToWeight(int chance) { return static_cast<std::uint32_t>(std::max(chance, 0)); }

}  // namespace

void SpawnInfo::Describe(TypeBuilder<SpawnInfo>& type) {
  type.Base<Asset>();
  type.Field("MinimumRepeatDistance", &SpawnInfo::MinimumRepeatDistance);
}

void SpawnIdSet::SpawnIdEntry::Describe(TypeBuilder<SpawnIdEntry>& type) {
  type.Field("SpawnInfo", &SpawnIdEntry::SpawnInfo);
  type.Field("Weight", &SpawnIdEntry::Weight);
}

void SpawnIdSet::Describe(TypeBuilder<SpawnIdSet>& type) {
  type.Base<SpawnInfo>();
  type.Field("_spawnIds", &SpawnIdSet::_spawnIds);
  type.Field("_randomContainer", &SpawnIdSet::_randomContainer);
  type.Field("_debug", &SpawnIdSet::_debug);
}

void SpawnIdSet::HandleLoad() {
  for (std::size_t index = 0; index < _spawnIds.size(); ++index)
    if (!_spawnIds[index].SpawnInfo)
      Console::WriteWarning("SpawnIdSet {0} has a null entry at index {1}", Name(), index);
}

// Draws at each level down to an id. Unlike the spawn controller's draw, it checks no distance or
// hunt and records nothing. The result is null when nothing has any weight or the drawn entry is
// empty.
SpawnId* SpawnIdSet::GetRandomUnfilteredSpawnId() {
  const SpawnIdEntry* entry = SpawnController::PickRandomSpawnIdEntry(_spawnIds, *_randomContainer->Random());
  SpawnId* id = entry && entry->SpawnInfo ? entry->SpawnInfo->GetRandomUnfilteredSpawnId() : nullptr;
  if (_debug) Console::WriteInfo("SpawnIdSet {0} returning {1}", Name(), id);
  return id;
}

// A set reaches itself, so Append also refuses to put a set straight into itself. If A holds B and
// B holds C, A reaches C.
bool SpawnIdSet::Reaches(const SpawnInfo& info) const {
  return this == &info || std::any_of(_spawnIds.begin(), _spawnIds.end(), [&](const SpawnIdEntry& entry) {
           const auto* set = entry.SpawnInfo.As<SpawnIdSet>();
           return set ? set->Reaches(info) : entry.SpawnInfo.Get() == &info;
         });
}

void SpawnIdSet::OverwriteData(const Meta::Data::SpawnSetData& data, const SpawnInfoLibrary& library) {
  // Missing chances leave the entries alone, whereas an empty list of chances clears them.
  if (!data.SpawnChances) return;
  _spawnIds.clear();
  for (const auto& [name, weight] : *data.SpawnChances) Append(name, weight, library);
}

// Entries that the data does not name keep their weight: A 1 and B 2, modified with A 5 and C 3,
// become A 5, B 2 and C 3.
void SpawnIdSet::ModifyData(const Meta::Data::SpawnSetData& data, const SpawnInfoLibrary& library) {
  if (!data.SpawnChances) return;
  for (const auto& [name, weight] : *data.SpawnChances) {
    bool isListed = false;
    for (SpawnIdEntry& entry : _spawnIds) {
      if (!entry.SpawnInfo || entry.SpawnInfo->Name() != name) continue;
      if (_debug) Console::WriteInfo("Found spawn id to replace: {0}", name);
      // The loop goes on after a match, so an info that is listed twice gets the new weight in
      // both places.
      entry.Weight = ToWeight(weight);
      isListed = true;
    }
    if (!isListed) Append(name, weight, library);
  }
}

void SpawnIdSet::Append(const std::string& name, int weight, const SpawnInfoLibrary& library) {
  SpawnInfo* info = library.GetSpawnInfo(name);
  if (!info) {
    return Console::WriteWarning(
        "Can't find spawn info for {0}. Probably we've either forgotten to add a new info to the library, or the game "
        "data is wrong",
        name);
  }
  // A draw from a set that holds itself might never end.
  if (const auto* set = dynamic_cast<SpawnIdSet*>(info); set && set->Reaches(*this))
    return Console::WriteWarning("The spawn set {0} cannot hold {1}, which leads back to it", Name(), name);
  _spawnIds.push_back({info, ToWeight(weight)});
}

void SpawnInfoLibrary::Describe(TypeBuilder<SpawnInfoLibrary>& type) {
  type.Base<Asset>();
  type.Field("_allSpawnInfo", &SpawnInfoLibrary::_allSpawnInfo);
}

// Names must match exactly, and the first match wins. Callers have to expect null for an unknown
// name.
SpawnInfo* SpawnInfoLibrary::GetSpawnInfo(std::string_view name) const {
  for (SpawnInfo* info : _allSpawnInfo)
    if (info && info->Name() == name) return info;
  return nullptr;
}

}  // namespace Tevo::Vaskor
