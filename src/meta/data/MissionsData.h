/*
 * Holds the missions as plain records: sets of missions with a target and a goal, grouped into
 * story and repeatable lists, plus the numbers for the price of a skip.
 */
#pragma once

#include <optional>
#include <vector>

#include "meta/MissionKinds.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor::Meta::Data {

struct MissionData {
  static void Describe(TypeBuilder<MissionData>& type);

  MissionTarget Target = MissionTarget::None;
  MissionCondition Condition = MissionCondition::None;
  int Goal = 0;
};

struct MissionSetData {
  static void Describe(TypeBuilder<MissionSetData>& type);

  std::vector<MissionData> Missions;
  // Empty when the set gives no reward of its own, so test it before reading.
  std::optional<RewardItemData> Reward;
};

struct MissionsData {
  static void Describe(TypeBuilder<MissionsData>& type);

  /// Played once, in order; the repeatable ones follow for ever.
  std::vector<MissionSetData> StorySets;
  std::vector<MissionSetData> RepeatableSets;
  int SkipPriceMin = 0;
  int SkipPriceMax = 0;
  int SkipInflation = 0;
};

}  // namespace Tevo::Vaskor::Meta::Data
