#pragma once

#include "meta/data/SpawnChanceData.h"
#include "platform/objects/Asset.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// What a spawn location asks for: one kind of item, or a choice among several. Game data knows it by its name.
class SpawnInfo : public Asset {
 public:
  static void Describe(TypeBuilder<SpawnInfo>& type);

  /// How far along the track it is not drawn again after it was spawned; 0 is no limit.
  float MinimumRepeatDistance = 0;

  /// A draw that heeds neither distances nor hunts; null when nothing is drawn.
  virtual SpawnId* GetRandomUnfilteredSpawnId() = 0;
  virtual bool IsSpawnId() const { return false; }
};

class SpawnId : public SpawnInfo {
 public:
  SpawnId* GetRandomUnfilteredSpawnId() override { return this; }
  bool IsSpawnId() const override { return true; }
};

/// A weighted choice of ids and further sets.
class SpawnIdSet : public SpawnInfo {
 public:
  struct SpawnIdEntry {
    static void Describe(TypeBuilder<SpawnIdEntry>& type);

    Handle<Vaskor::SpawnInfo> SpawnInfo;
    std::uint32_t Weight = 1;
  };

  static void Describe(TypeBuilder<SpawnIdSet>& type);

  const std::vector<SpawnIdEntry>& Entries() const { return _spawnIds; }
  SpawnId* GetRandomUnfilteredSpawnId() override;
  /// Whether a draw from this set can lead to that info.
  bool Reaches(const SpawnInfo& info) const;

  void SetEntries(std::vector<SpawnIdEntry> entries) { _spawnIds = std::move(entries); }
  // Both leave the set alone when the data has no chances, and take a negative weight as 0.
  void OverwriteData(const Meta::Data::SpawnSetData& data, const SpawnInfoLibrary& library);
  /// Changes weights and adds entries, but removes none.
  void ModifyData(const Meta::Data::SpawnSetData& data, const SpawnInfoLibrary& library);

 private:
  void HandleLoad() override;
  void Append(const std::string& name, int weight, const SpawnInfoLibrary& library);

  std::vector<SpawnIdEntry> _spawnIds;
  Handle<Common::TevoRandomContainer> _randomContainer;
  bool _debug = false;
};

/// Every spawn info that game data may name.
class SpawnInfoLibrary : public Asset {
 public:
  static void Describe(TypeBuilder<SpawnInfoLibrary>& type);

  const std::vector<Handle<SpawnInfo>>& AllSpawnInfo() const { return _allSpawnInfo; }
  SpawnInfo* GetSpawnInfo(std::string_view name) const;

 private:
  std::vector<Handle<SpawnInfo>> _allSpawnInfo;
};

}  // namespace Tevo::Vaskor
