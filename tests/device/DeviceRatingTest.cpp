/*
 * Checks how a device is given a rating from 0 to 100, how that rating selects a quality level,
 * and how scene components follow the level. The first cases score chip names and look up
 * frequencies without an engine. The others load the real rating system from the game's content
 * and feed it invented device facts before Initialize. Ratings are stored in the preferences, so a
 * case that wants a second calculation must change the version or delete them.
 */
#include <gmock/gmock.h>

#include "core/systems/SystemProvider.h"
#include "core/text/GameVersion.h"
#include "device/DeviceTypes.h"
#include "device/rating/DeviceQualityConfig.h"
#include "device/rating/DeviceQualityRating.h"
#include "device/rating/DeviceRatingSystem.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/PlatformTypes.h"
#include "platform/content/Resources.h"
#include "platform/loop/Application.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Common::DeviceRating {
namespace {

using namespace Components::Utilities::Device;

TEST(ChipRules, ScoreANameByItsWordsAndDigits) {
  // A rule that reads a version number of the given length from the chip's name and multiplies it
  // by 2.
  const auto byVersion = [](int length) {
    return RuleData{
        .Name = "chip", .RuleMatchElementVersionMatchLength = 3, .RuleMatchElementVersionLength = length, .Val = 2};
  };
  // 640 counts as 6.4, 605 as 6.5 and 600 as 6, each times 2, and the clock speed after the name
  // is left out. A rule for four digits does not fit three. Words joined by a dot must both occur,
  // a skipped word cancels the rule, and a negative value ends at 0. The last row adds 1 for the
  // chip, 2 for "pro" and 4 for two digits, while the rule for three digits does not apply: 7.
  const struct {
    const char* Name;
    RuleData Rule;
    float Score;
  } cases[] = {
      {"Chip (TM) 640", byVersion(3), 12.8f},
      {"Chip 605", byVersion(3), 13},
      {"Chip 600 @ 2.4GHz", byVersion(3), 12},
      {"Chip 640", byVersion(4), 0},
      {"big fast", {.Name = "big.fast", .RuleType = RuleMatchType::RuleMultipleContained, .Val = 3}, 3},
      {"big slow", {.Name = "big.fast", .RuleType = RuleMatchType::RuleMultipleContained, .Val = 3}, 0},
      {"chip lite", {.Name = "chip", .Val = 3, .SkipRuleFor = {"lite"}}, 0},
      {"chip", {.Name = "chip", .Val = -3}, 0},
      {"chip pro 12",
       {.Name = "chip",
        .Val = 1,
        .SimpleSubRules = {{"pro", 2}},
        .RegexCountSubRules = {{"[0-9]", 2, 4}, {"\\d", 3, 8}}},
       7},
  };
  for (const auto& [name, rule, score] : cases)
    EXPECT_NEAR(DeviceQualityRating::GetElementRulesScore(name, {&rule, 1}), score, 1e-4) << name;
}

TEST(IosFrequencies, FallBackOnTheFastestOfTheFamily) {
  IosProcessorFrequencyData table;
  table.Cache = {{"iphone8,1", 1850}, {"iphone10,1", 2390}, {"ipad7,1", 2340}};
  // Has to run after the table is filled, since it works out the fastest entry of each family that
  // unknown models fall back on.
  table.FindMaxValues();
  // Case, the space and the dot in place of a comma do not matter for the lookup. An unknown phone
  // gets the fastest phone's 2390, and a name of no known family gets 0.
  EXPECT_EQ(table.TryGetFrequency("iPhone 8.1"), 1850);
  EXPECT_EQ(table.TryGetFrequency("iPhone99,1"), 2390);
  EXPECT_EQ(table.TryGetFrequency("Toaster"), 0);
}

class DeviceRatingTest : public Harness::EngineTest {
 protected:
  // Types are registered before the content that uses them is loaded. The listener is added before
  // a case calls Initialize, so the first rating is counted.
  DeviceRatingTest() {
    RegisterPlatformTypes();
    Tevo::RegisterDeviceTypes();
    Harness::OpenGameContent();
    System = Resources::Load<DeviceRatingSystem>("device/DeviceRatingSystem");
    System->OnDeviceRatingSet.Add([this] { ++FirstRatings; });
  }

  Handle<DeviceRatingSystem> System;
  int FirstRatings = 0;
};

TEST_F(DeviceRatingTest, RatesOnceForEachVersion) {
  // 1.25 + 1.4 + 8 + 3 + 3.33 = 16.98, which lies 37 % of the way from 6 to 35.
  System->Initialize();
  // The exact result is 37.86 %, which is cut and not rounded.
  EXPECT_EQ(System->DeviceRating(), 37);
  EXPECT_TRUE(System->HasSetRatingThisRun());

  // Far more processors would raise the rating, but for the same version the stored one is used
  // and the facts are not weighed again.
  Platform::Device::SetFacts({.ProcessorCount = 64});
  System->Initialize();
  EXPECT_EQ(System->DeviceRating(), 37);
  EXPECT_FALSE(System->HasSetRatingThisRun());

  // Raises the version on the shared asset, so the stored rating is out of date and the 64
  // processors now count, up to the limit of 100. The event was still raised just once, for the
  // very first rating.
  ++Resources::Load<GameVersion>("core/GameVersion")->PatchVersion;
  System->Initialize();
  EXPECT_EQ(Preferences::GetInt("deviceRating.Rating"), 100);
  EXPECT_EQ(FirstRatings, 1);
}

TEST_F(DeviceRatingTest, ASoftwareRendererRatesLowHoweverStrongTheMachine) {
  // The many processors would rate 100 by themselves, as the case above shows, so the low level
  // comes from the renderer's name.
  Platform::Device::SetFacts({.GraphicsName = "llvmpipe (LLVM 15)", .ProcessorCount = 64});
  System->Initialize();
  EXPECT_EQ(System->DeviceLevel(), DeviceLevels::Low);
  EXPECT_TRUE(RenderSettings::Current().Quality.SimpleShading);
  EXPECT_FALSE(RenderSettings::Current().Quality.FinestMeshes);
}

TEST_F(DeviceRatingTest, AListedPhoneGetsItsRatingUnlessThatIsZero) {
  Platform::Device::SetFacts({.Kind = PlatformKind::Android, .Model = "Maker X9 Plus"});
  // A listed rating of 0 means that the list has no opinion, and the calculated 37 is used.
  for (const auto& [listed, rating] : {std::pair(80, 80), std::pair(0, 37)}) {
    // Without this the second pass would find the rating stored by the first and never reach the
    // list.
    Preferences::DeleteAll();
    // The entry's "X9" is just a part of the model's full name, so the match is by containment.
    // The first entry does not fit and must be passed over.
    FindAssets<DeviceQualityConfig>().front()->AndroidDevices = {{"Other", "Y1", 3}, {"X9", "X9", listed}};
    System->Initialize();
    EXPECT_EQ(System->DeviceRating(), rating);
  }
}

TEST_F(DeviceRatingTest, TakesTheFirstProfileThatReachesTheRating) {
  using enum DeviceLevels;
  // A profile includes its upper bound: 50 is still Medium and 51 is High. A rating above the last
  // bound finds no profile and falls back to the lowest level.
  for (const auto& [rating, level] :
       {std::pair(0, VeryLow), {6, Low}, {50, Medium}, {51, High}, {100, Fantastic}, {101, VeryLow}}) {
    System->SetDevicePerformanceRating(rating);
    EXPECT_EQ(System->DeviceLevel(), level) << rating;
    EXPECT_EQ(Application::Current().TargetFrameRate, level == VeryLow ? 30 : 60);
  }
  // Comes last because it empties the loaded configuration. With no profile left, the frame rate
  // is set to 1000.
  FindAssets<DeviceQualityConfig>().front()->DeviceQualityProfiles.clear();
  System->SetDevicePerformanceRating(50);
  EXPECT_EQ(Application::Current().TargetFrameRate, 1000);
}

TEST_F(DeviceRatingTest, FeatureComponentsFollowTheProfile) {
  // Names with a hash refer to children of the same template. The null in the second list checks
  // that an empty entry is passed over. The renderer of "House" starts without a mesh, which the
  // check at the end relies on.
  Harness::AddResource("Extras", R"({"type": "Template", "root": {
    "components": [{"type": "AdvancedQualitySceneObjectToggler", "_toCheck": ["Environment_Effects"],
                    "_activeObjectsWhenEnabled": ["#Rich"], "_activeObjectsWhenDisabled": ["#Plain", null]}],
    "children": [{"name": "Rich"}, {"name": "Plain"},
      {"name": "Glow", "components": [{"type": "QualitySceneObjectToggler", "_toCheck": ["Particles_PickupGlow"]}]},
      {"name": "House", "components": ["MeshRenderer", {"type": "DeviceQualityLowPolySwapper",
        "_replacementMesh": {"type": "QuadMesh"}, "_replaceMaterials": [{"type": "Material"}]}]}]}})");
  // The provider must know the rating system before the template is instantiated, so that the
  // components can ask it as they wake.
  SystemProvider::Create({System});
  for (const DeviceLevels level : {DeviceLevels::VeryLow, DeviceLevels::Fantastic}) {
    // The level is set before each new copy is made, since the components decide when they start.
    System->SetDevicePerformanceRating(level);
    const SceneObject* extras = Instantiate(Resources::LoadTemplate("Extras"));
    const bool isRich = level == DeviceLevels::Fantastic;
    EXPECT_EQ(extras->FindChild("Rich")->IsActive(), isRich);
    EXPECT_EQ(extras->FindChild("Plain")->IsActive(), !isRich);
    EXPECT_EQ(extras->FindChild("Glow")->IsActive(), isRich);
    // On the low level the replacement quad fills the empty renderer. On the high one nothing is
    // swapped, so a missing mesh is the expected result.
    EXPECT_EQ(!extras->FindChild("House")->GetComponent<MeshRenderer>()->SharedMesh(), isRich);
  }
}

}  // namespace
}  // namespace Tevo::Common::DeviceRating
