#pragma once

#include <map>

#include "core/systems/SystemAsset.h"
#include "track/spawns/SpawnInfo.h"

namespace Tevo::Vaskor {

/// Writes the game data's and the live events' weights and repeat distances into the spawn infos.
class SpawnDataSystem : public Common::SystemAsset {
 public:
  using SpawnSets = std::vector<Meta::Data::SpawnSetData>;

  static void Describe(TypeBuilder<SpawnDataSystem>& type);

  /// Starts listening to live events.
  void Initialize() override;

  void OverwriteSpawnChances(const SpawnSets& spawnSets);
  /// Removes no entry, and passes over a set that it does not know without a word.
  void AddOrModifySpawnChances(const SpawnSets& spawnSets);
  void AddOrModifySpawnChances(const Meta::Data::SpawnSetData& data);
  void SetDebugMinimumRepeatDistances();

 private:
  /// An info as it was before live events changed it.
  struct UnchangedInfo {
    float MinimumRepeatDistance = 0;
    std::vector<SpawnIdSet::SpawnIdEntry> Entries;  ///< Of a set.
  };

  void TakeBackLiveEvents();
  /// The info that the data names, or null.
  SpawnInfo* FindInfo(const Meta::Data::SpawnSetData& data, std::string_view debugFormat) const;

  Handle<SpawnInfoLibrary> _spawnInfoLibrary;
  bool _debug = false;

  /// By the name of the info.
  std::map<std::string, UnchangedInfo> _changedByEvents;
};

}  // namespace Tevo::Vaskor
