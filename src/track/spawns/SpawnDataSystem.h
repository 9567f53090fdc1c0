#pragma once

#include <map>
#include <set>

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
  /// Gives the sets that events have changed what was last written over them.
  void TakeBackLiveEvents();
  /// Sets the repeat distance of the info that the data names, and returns that info or null.
  SpawnInfo* ApplyDistance(const Meta::Data::SpawnSetData& data, std::string_view debugFormat) const;

  Handle<SpawnInfoLibrary> _spawnInfoLibrary;
  bool _debug = false;

  /// By the name of the set.
  std::map<std::string, Meta::Data::SpawnSetData> _withoutEvents;
  std::set<std::string> _changedByEvents;
};

}  // namespace Tevo::Vaskor
