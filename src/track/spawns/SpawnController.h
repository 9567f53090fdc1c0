#pragma once

#include "track/spawns/SpawnInfo.h"

namespace Tevo::Vaskor {

/// Turns what a spawn location asks for into a spawner, and keeps rare items apart along the track.
class SpawnController : public Asset {
 public:
  struct SpawnMappingEntry {
    static void Describe(TypeBuilder<SpawnMappingEntry>& type);

    Handle<Vaskor::SpawnId> SpawnId;
    Handle<Vaskor::Spawner> Spawner;
  };
  using SpawnIdEntry = SpawnIdSet::SpawnIdEntry;

  static void Describe(TypeBuilder<SpawnController>& type);
  /// Null when no entry has any weight.
  static const SpawnIdEntry* PickRandomSpawnIdEntry(const std::vector<SpawnIdEntry>& entries,
                                                    Common::TevoRandom& random);

  /// Read once, at the first look-up.
  std::vector<SpawnMappingEntry> SpawnMapping;

  /// A set gets one draw: when that comes too soon or no hunt needs it, the place stays empty. An id is never refused.
  Spawner* SpawnerForSpawnInfo(const SpawnInfo& info, float z);
  /// The plain look-up, which leaves no trace.
  Spawner* SpawnerForSpawnId(const SpawnId* id);

  void ResetSpawnDistances();
  void WorldReposition(float amount);

 private:
  void BuildDictionary();
  bool CanBeSpawned(const SpawnIdEntry& entry, float z) const;
  bool EnoughDistanceSinceLastSpawn(const SpawnIdEntry& entry, float z) const;
  bool AllowSeasonTokenThroughFilter(const SpawnIdEntry& entry) const;
  bool AllowWordHuntLetterThroughFilter(const SpawnIdEntry& entry) const;
  bool AllowCharacterHuntLetterThroughFilter(const SpawnIdEntry& entry) const;
  void AddToLastSpawnZ(const SpawnInfo& info, float z);
  void LogLastSpawns() const;

  struct LastSpawn {
    Handle<const SpawnInfo> Info;
    float Z = 0;
  };

  Handle<SpawnId> _seasonTokenSpawnId;
  Handle<SpawnId> _wordHuntLetterSpawnId;
  Handle<SpawnId> _characterHuntLetterSpawnId;
  Handle<Common::TevoRandomContainer> _tevoRandomContainer;
  bool _debug = false;

  // Both by the info's id.
  std::optional<Dictionary<std::int32_t, Handle<Spawner>>> _lookupMapping;
  Dictionary<std::int32_t, LastSpawn> _lastSpawnZ;
};

}  // namespace Tevo::Vaskor
