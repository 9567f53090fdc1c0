/*
 * Holds the progress of achievements and the trophies earned for them. TrophyCase guards its list
 * by methods that raise an event, while the other two are plain data.
 */
#pragma once

#include <string>
#include <vector>

#include "meta/AchievementType.h"
#include "meta/fwd.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor {

class TrophyCase {
 public:
  using Trophies = std::vector<std::string>;

  // Each change raises TrophiesUpdated once, also when it changed nothing.
  void AddTrophy(const std::string& trophy);
  void RemoveTrophy(const std::string& trophy) { RemoveTrophySet({trophy}); }
  void RemoveTrophySet(Trophies trophySet);

  // An empty set counts as complete, since nothing of it is missing.
  bool IsSetComplete(const Trophies& trophySet) const { return GetMissingTrophies(trophySet).empty(); }
  /// Whether each is earned.
  std::vector<bool> CheckTrophySet(const Trophies& trophySet) const;
  Trophies GetMissingTrophies(const Trophies& trophySet) const;
  static void Describe(TypeBuilder<TrophyCase>& type);

  // Open to direct changes, but these raise no event.
  Trophies TrophiesEarned;
  // Hands listeners the case itself, so they can read the new list.
  Event<const TrophyCase*> TrophiesUpdated;
};

struct AchievementState {
  static void Describe(TypeBuilder<AchievementState>& type);

  AchievementType Type{};
  int Progress = 0;
  /// How many tiers are collected.
  int Tier = 0;
};

struct AchievementsState {
  static void Describe(TypeBuilder<AchievementsState>& type);

  std::vector<AchievementState> Achievements;
  // The member bears the name of its type, hence the qualified type name.
  Vaskor::TrophyCase TrophyCase;
};

}  // namespace Tevo::Vaskor
