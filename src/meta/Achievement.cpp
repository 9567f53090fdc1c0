/*
 * Works out how far an achievement has come and where it stands in a list.
 */
#include "meta/Achievement.h"

#include <tuple>

#include "platform/maths/Scalar.h"

namespace Tevo::Vaskor {
namespace {

/// The higher, the earlier in a list.
auto RankOf(const Achievement& achievement) {
  // Compared from left to right: a collectable tier 0 outranks an unfinished tier 2, and the ratio
  // only breaks ties.
  return std::tuple(!achievement.IsAchievementCompleted(), achievement.IsTierCompleted(), achievement.CurrentTier,
                    achievement.ProgressRatio());
}

}  // namespace

float Achievement::ProgressRatio() const {
  return Goal > 0 ? Clamp01(static_cast<float>(Progress) / static_cast<float>(Goal)) : 0;
}

bool Achievement::IsTierCompleted() const {
  // With a goal of 100, a progress of 101 fails an exactly tracked type.
  return IsAchievementCompleted() || (IsTrackedExactly(Type) ? Progress == Goal : Progress >= Goal);
}

int Achievement::CompareTo(const Achievement& other) const {
  const auto own = RankOf(*this);
  const auto others = RankOf(other);
  if (own == others) return 0;
  return own > others ? -1 : 1;
}

}  // namespace Tevo::Vaskor
