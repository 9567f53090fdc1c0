#pragma once

#include <string>
#include <vector>

#include "meta/Achievement.h"

// The controller's achievements, as the screens show them.
namespace Tevo::Vaskor::AchievementList {

struct Trophy {
  std::string Id;
  bool IsEarned = false;
};

/// False for one that needs Facebook when the player may not use that.
bool IsOffered(const Achievement& achievement);
bool IsReadyToCollect(const Achievement& achievement);
/// It needs Facebook, which is not connected. A tier that has been earned can be collected all the same.
bool IsLocked(const Achievement& achievement);
/// Empty when the catalogue lacks the set.
std::vector<Trophy> TrophiesOf(AchievementType set);

/// Copies of those that are offered, in their own order. That of a trophy set counts its trophies, while the
/// controller's only says whether the set is whole: a count saved there would pass for a reached goal.
std::vector<Achievement> Sorted();

}  // namespace Tevo::Vaskor::AchievementList
