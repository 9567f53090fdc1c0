/*
 * Resolves a spawn id or a weighted set into a spawner. SpawnerForSpawnInfo draws one entry of a
 * set, checks its distance and the hunts, and calls itself with the pick until it meets an id,
 * which SpawnerForSpawnId looks up. Infos with a repeat distance leave their z in _lastSpawnZ, and
 * later picks are measured against it. Those positions must move along when the world is shifted,
 * through WorldReposition.
 */
#include "track/spawns/SpawnController.h"

#include "core/random/TevoRandomContainer.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "track/WeightedDraw.h"
#include "track/spawns/SpawnConditions.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

void SpawnController::SpawnMappingEntry::Describe(TypeBuilder<SpawnMappingEntry>& type) {
  type.Field("SpawnId", &SpawnMappingEntry::SpawnId);
  type.Field("Spawner", &SpawnMappingEntry::Spawner);
}

void SpawnController::Describe(TypeBuilder<SpawnController>& type) {
  type.Base<Asset>();
  type.Field("SpawnMapping", &SpawnController::SpawnMapping);
  type.Field("_seasonTokenSpawnId", &SpawnController::_seasonTokenSpawnId);
  type.Field("_wordHuntLetterSpawnId", &SpawnController::_wordHuntLetterSpawnId);
  type.Field("_characterHuntLetterSpawnId", &SpawnController::_characterHuntLetterSpawnId);
  type.Field("_tevoRandomContainer", &SpawnController::_tevoRandomContainer);
  type.Field("_debug", &SpawnController::_debug);
}

const SpawnController::SpawnIdEntry* SpawnController::PickRandomSpawnIdEntry(const std::vector<SpawnIdEntry>& entries,
                                                                             Common::TevoRandom& random) {
  return DrawByWeight(entries, random, &SpawnIdEntry::Weight);
}

Spawner* SpawnController::SpawnerForSpawnInfo(const SpawnInfo& info, float z) {
  if (info.IsSpawnId()) {
    if (_debug) Console::WriteInfo("Returning spawn info {0}", info.Name());
    // An id asked for directly is recorded but not checked. The checks run only on what a set has
    // picked.
    AddToLastSpawnZ(info, z);
    return SpawnerForSpawnId(dynamic_cast<const SpawnId*>(&info));
  }

  const auto& set = dynamic_cast<const SpawnIdSet&>(info);
  const SpawnIdEntry* entry = PickRandomSpawnIdEntry(set.Entries(), *_tevoRandomContainer->Random());
  if (!entry || !entry->SpawnInfo) return nullptr;
  if (_debug) Console::WriteInfo("{0}  - Picked entry with spawn info {1}", set.Name(), entry->SpawnInfo->Name());
  // There is no second draw, so a refused entry does not raise the chances of the others.
  if (!CanBeSpawned(*entry, z)) return nullptr;

  // The set is recorded as well as its pick, so that an outer set that holds this one can keep it
  // apart too.
  AddToLastSpawnZ(set, z);
  if (_debug) LogLastSpawns();
  return SpawnerForSpawnInfo(*entry->SpawnInfo, z);
}

Spawner* SpawnController::SpawnerForSpawnId(const SpawnId* id) {
  if (!_lookupMapping) BuildDictionary();
  return id ? _lookupMapping->ValueOr(id->Id()).Get() : nullptr;
}

void SpawnController::BuildDictionary() {
  // Created before the loop, so even an empty mapping counts as built and is not read again.
  _lookupMapping.emplace();
  for (const auto& [id, spawner] : SpawnMapping) {
    // The first spawner listed for an id wins; later ones only cause the warning.
    if (id && !_lookupMapping->TryAdd(id->Id(), spawner))
      Console::WriteWarning("Spawn mapping has multiple entries for SpawnId {0}", id);
  }
}

bool SpawnController::CanBeSpawned(const SpawnIdEntry& entry, float z) const {
  // The distance comes first, so the hunts are asked only about entries that are far enough along.
  return EnoughDistanceSinceLastSpawn(entry, z) && AllowSeasonTokenThroughFilter(entry) &&
         AllowWordHuntLetterThroughFilter(entry) && AllowCharacterHuntLetterThroughFilter(entry);
}

// Needs an entry with an info, which SpawnerForSpawnInfo has made sure of. With a last spawn at
// 100 and a repeat distance of 50, 149 is refused and 150 allowed. An info without a recorded
// spawn passes.
bool SpawnController::EnoughDistanceSinceLastSpawn(const SpawnIdEntry& entry, float z) const {
  const SpawnInfo& info = *entry.SpawnInfo;
  const LastSpawn* last = _lastSpawnZ.Find(info.Id());
  if (!last || z >= last->Z + info.MinimumRepeatDistance) return true;
  if (_debug) {
    Console::WriteInfo("Entry {0} discarded as position {1} is smaller than {2} + {3}", info.Name(), z, last->Z,
                       info.MinimumRepeatDistance);
  }
  return false;
}

bool SpawnController::AllowSeasonTokenThroughFilter(const SpawnIdEntry& entry) const {
  // Any other entry passes without asking; only the token's own id depends on the hunt. The two
  // letter filters below work the same way.
  return entry.SpawnInfo != _seasonTokenSpawnId || SpawnConditions::Current().HasSeasonTokensToFind();
}

bool SpawnController::AllowWordHuntLetterThroughFilter(const SpawnIdEntry& entry) const {
  return entry.SpawnInfo != _wordHuntLetterSpawnId || SpawnConditions::Current().HasWordHuntLetterToFind();
}

bool SpawnController::AllowCharacterHuntLetterThroughFilter(const SpawnIdEntry& entry) const {
  return entry.SpawnInfo != _characterHuntLetterSpawnId || SpawnConditions::Current().HasCharacterHuntLetterToFind();
}

void SpawnController::AddToLastSpawnZ(const SpawnInfo& info, float z) {
  // Infos without a repeat distance are not tracked. If one is given a distance later, it counts
  // from the next spawn.
  if (info.MinimumRepeatDistance > 0) _lastSpawnZ[info.Id()] = {&info, z};
}

void SpawnController::LogLastSpawns() const {
  Console::WriteInfo("_lastSpawnZ - {0} entries", _lastSpawnZ.size());
  for (const auto& [id, last] : _lastSpawnZ) Console::WriteInfo("   Info - {0} last z {1} ", last.Info, last.Z);
}

void SpawnController::ResetSpawnDistances() {
  if (_debug) Console::WriteInfo("Resetting spawnn distances");
  _lastSpawnZ.Clear();
}

void SpawnController::WorldReposition(float amount) {
  // A shift of 100 turns a last spawn at 120 into 20, so its gap to positions measured after the
  // shift stays the same.
  for (auto& [id, last] : _lastSpawnZ) last.Z -= amount;
}

}  // namespace Tevo::Vaskor
