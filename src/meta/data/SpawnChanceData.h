#pragma once

#include <optional>
#include <string>
#include <vector>

#include "meta/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor::Meta::Data {

/// The weights of one of the track's spawn sets.
struct SpawnSetData {
  static void Describe(TypeBuilder<SpawnSetData>& type);

  std::string ID;
  float MinimumSpawnDistance = 0;
  /// By the name of the spawn info. Missing leaves the set's members alone; empty does not.
  std::optional<Dictionary<std::string, int>> SpawnChances;
};

struct SpawnChanceData {
  static void Describe(TypeBuilder<SpawnChanceData>& type);

  std::vector<SpawnSetData> SpawnSets;
};

}  // namespace Tevo::Vaskor::Meta::Data
