#include <gtest/gtest.h>

#include "world/JumpUtils.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore {
namespace {

using namespace JumpUtils;
using namespace WorldConstants;

TEST(WorldGrid, HalfwayBetweenTwoCellsBelongsToTheEvenOne) {
  for (const auto& [x, lane] : {std::pair{10.f, 0}, {10.1f, 1}, {30.f, 2}, {-10.f, 0}, {-20.f, -1}}) {
    EXPECT_EQ(GetLanePosition(x), lane) << x;
  }
  EXPECT_EQ(CellFromWorldPositionRounded({-30, 7, 17}), Vector3i(-2, 0, 2));
}

TEST(WorldGrid, BlocksAreCentredOnTheirFirstLaneOnly) {
  EXPECT_EQ(GetBlockLocalBounds({1, 1, 1}), (Bounds{{0, 7, 5.625f}, {20, 14, 11.25f}}));
  const Bounds wide = GetBlockWorldBounds({-20, 14, 100}, {3, 2, 4});
  EXPECT_EQ(wide.Min(), Vector3(-30, 14, 100));
  EXPECT_EQ(wide.Max(), Vector3(30, 42, 145));
  EXPECT_EQ(WorldFromCellPositionCentered(2, 1, 3), Vector3(0, 14, 33.75f));
}

TEST(Jumps, AllFormulasDescribeTheSameArc) {
  const float apexTime = JumpApexTime(10, -40);
  EXPECT_FLOAT_EQ(apexTime, std::sqrt(0.5f));
  EXPECT_NEAR(RelativeJumpY(apexTime, 10, -40), 10, 1e-4);
  EXPECT_NEAR(JumpVelocityAt(apexTime, 10, -40), 0, 1e-4);

  const float landing = JumpTime(5, -23, 10, -40);
  EXPECT_GT(landing, apexTime);
  EXPECT_NEAR(RelativeJumpY(landing, 10, -40), -28, 1e-3);
  EXPECT_NEAR(EvalulateInitialJumpVelocity(5, -23, -40, landing), InitialJumpVelocity(10, -40), 1e-3);
  EXPECT_NEAR(EvaluateJump(5, -23, -40, landing, apexTime), 15, 1e-3);
}

TEST(Jumps, ALandingAboveTheApexIsPreviewedAsALevelJump) {
  EXPECT_TRUE(std::isnan(JumpTime(0, 20, 10, -40)));
  EXPECT_FLOAT_EQ((JumpCurve{-40, 10, 20}.ComputeDuration()), 2 * std::sqrt(0.5f));
}

TEST(Jumps, ThePreviewRunsFromTakeOffToLanding) {
  std::vector<std::pair<Vector3, Vector3>> lines;
  JumpCurve{-40, 5, 0}.DrawGizmo({1, 2, 3}, 30, [&](Vector3 from, Vector3 to) { lines.emplace_back(from, to); });
  ASSERT_EQ(lines.size(), 19u);
  EXPECT_EQ(lines.front().first, Vector3(1, 2, 3));
  EXPECT_LT(glm::distance(lines.back().second, Vector3(1, 2, 33)), 1e-4);
}

}  // namespace
}  // namespace Tevo::RunnerCore
