/*
 * Checks the sort order of achievements against a hand-sorted table, and that an event channel
 * loaded by name from JSON content hands a raised achievement to its listener.
 */
#include "harness/Content.h"
#include "meta/Achievement.h"
#include "meta/MetaTest.h"
#include "platform/content/Resources.h"

namespace Tevo::Vaskor {
namespace {

using AchievementTest = MetaTest;

TEST_F(AchievementTest, ListsBeginWithWhatCanBeCollectedAndEndWithTheFinished) {
  using enum AchievementType;
  // Each row sorts strictly before those below it. Having 3 of 4 keys stands before 10 of 100,
  // though 10 is the greater progress, and a row at the last tier comes after everything.
  const Achievement inOrder[] = {
      {.Type = PickupCoinsSingleRun, .Goal = 50, .Progress = 50, .CurrentTier = 1},
      {.Type = PickupKeys, .Goal = 5, .Progress = 9},
      {.Type = PickupKeys, .Goal = 80, .Progress = 0, .CurrentTier = 3},
      {.Type = PickupCoinsSingleRun, .Goal = 50, .Progress = 51},  // Passing an exact goal misses it.
      {.Type = PickupKeys, .Goal = 4, .Progress = 3},
      {.Type = PickupKeys, .Goal = 100, .Progress = 10},
      {.Type = PickupKeys, .CurrentTier = Achievement::MaximumTiers},
  };
  // All pairs are compared in both directions, and each row with itself. Rows 1 and 4 give a
  // distance of -3, which the clamp turns into exactly -1.
  for (int i = 0; i < std::ssize(inOrder); ++i)
    for (int j = 0; j < std::ssize(inOrder); ++j)
      EXPECT_EQ(inOrder[i].CompareTo(inOrder[j]), std::clamp(i - j, -1, 1)) << i << " with " << j;
}

TEST_F(AchievementTest, ABannerIsAskedForThroughAnAuthoredChannel) {
  // The name has to be registered before Load asks for it.
  Harness::AddResource("TierReached", R"({"type": "EventChannelAchievement"})");
  const auto tierReached = Resources::Load<EventChannelAchievement>("TierReached");
  tierReached->AddListener([&](const std::shared_ptr<Achievement>& reached) { reached->Notified = true; });

  const auto achievement = std::make_shared<Achievement>();
  tierReached->Raise(achievement);
  EXPECT_TRUE(achievement->Notified);
}

}  // namespace
}  // namespace Tevo::Vaskor
