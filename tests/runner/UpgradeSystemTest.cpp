/*
 * Checks that two powers sharing one ladder of configs are still looked up by their own levels,
 * kept in the profile under each power's id.
 */
#include "harness/Content.h"
#include "meta/MetaTest.h"
#include "platform/content/Resources.h"
#include "runner/RunnerTypes.h"
#include "runner/powers/UpgradeSystem.h"

namespace Tevo::Vaskor {
namespace {

using UpgradeSystemTest = MetaTest;

TEST_F(UpgradeSystemTest, EachPowerFollowsItsOwnLevel) {
  RegisterRunnerTypes();
  Harness::AddResource("Levels", R"({"type": "PowerConfig", "assets": ["Weak", "Fair", "Strong"]})");
  Harness::AddResource("Ladder", R"({"type": "PowerConfigSet", "powerLevels": ["@Weak", "@Fair", "@Strong"]})");
  Harness::AddResource("Upgrades", R"({"type": "UpgradeSystem",
      "magnetUpgradeSet": {"PowerupId": "magnet", "PowerConfigSet": "@Ladder"},
      "jetpackUpgradeSet": {"PowerupId": "jetpack", "PowerConfigSet": "@Ladder"}})");
  const auto upgrades = Resources::Load<UpgradeSystem>("Upgrades");

  // Only the magnet goes up, one step from "Weak" to "Fair"; the jetpack stays on the first rung
  // of the same ladder.
  Profile.UpgradeInfo.UpgradePowerupLevel("magnet", 1);
  EXPECT_EQ(upgrades->GetMagnetPower()->Name(), "Fair");
  EXPECT_EQ(upgrades->GetJetpackPower()->Name(), "Weak");
  EXPECT_EQ(upgrades->GetPowerConfigSet("jetpack")->Name(), "Ladder");
  // An id that belongs to no set gives null.
  EXPECT_EQ(upgrades->GetPowerConfigSet("umbrella"), nullptr);
}

}  // namespace
}  // namespace Tevo::Vaskor
