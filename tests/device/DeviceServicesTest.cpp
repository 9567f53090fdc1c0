/*
 * Runs the device services against a stepped engine: build environments, frame rates, application
 * focus and the statistics overlay. The fixture registers the types and opens the game's content,
 * so that the tests can look up variables and settings by name. Time is moved with Step and
 * StepUntil, which lets the expected rates be worked out by hand. The test of the environment
 * values needs no engine and stands outside the fixture.
 */
#include <gmock/gmock.h>

#include "core/variables/Variables.h"
#include "device/ApplicationLifecycleManager.h"
#include "device/DebugGameSettings.h"
#include "device/DeviceTypes.h"
#include "device/FramerateTracker.h"
#include "device/environments/EnvironmentHandler.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/PlatformTypes.h"
#include "platform/content/Resources.h"
#include "platform/device/StatisticsOverlay.h"
#include "platform/loop/Application.h"

namespace Tevo::Vaskor {
namespace {

using namespace Components::Build::Environment;
using testing::ElementsAre;
using testing::HasSubstr;

class DeviceServicesTest : public Harness::EngineTest {
 protected:
  DeviceServicesTest() {
    RegisterPlatformTypes();
    Tevo::RegisterDeviceTypes();
    Harness::OpenGameContent();
  }

  // Takes the first loaded asset with this name. A name that no asset has gives null, so callers
  // must use one that the game content holds.
  static Handle<Common::BoolVariable> Variable(std::string_view name) {
    for (const auto& variable : FindAssets<Common::BoolVariable>())
      if (variable->Name() == name) return variable;
    return nullptr;
  }
};

TEST_F(DeviceServicesTest, TheEnvironmentsAreReadOnceAndServeEarlyAndLateRequests) {
  std::vector<std::string> heard;
  const Action<ClientEnvironment> note([&](const ClientEnvironment& client) { heard.push_back(client.Id()); });
  // Asked before there is a handler, so the answer has to wait for the loading. The same request
  // further down comes when everything is loaded.
  EnvironmentHandler::RequestClientEnvironment(note);
  EnvironmentHandler handler;
  handler.LoadEnvironments();
  ASSERT_TRUE(StepUntil([&] { return handler.IsEnvironmentsLoaded(); }));
  EnvironmentHandler::RequestClientEnvironment(note);
  // A second load must not answer again: a third entry in the list would fail the expectation.
  handler.LoadEnvironments();
  Step(3);

  EXPECT_THAT(heard, ElementsAre("development", "development"));
  const auto build = EnvironmentHandler::CachedBuildEnvironment();
  EXPECT_EQ(build->ScriptingDefineString(), "BUILD_ENTERPRISE,CLIENT_DEVELOPMENT");
  EXPECT_EQ(build->IOSSigning(), Components::Build::Signing::IOSSigning::EnterpriseSigning);
  EXPECT_THAT(build->ToString(), HasSubstr("Product Name: Sundash\n"));
  EXPECT_THAT(build->ClientEnvironment()->ToString(), HasSubstr("iOS Architecture: Universal\n"));
  handler.UnloadBuildEnvironment();
  EXPECT_FALSE(handler.IsEnvironmentsLoaded());
}

TEST(EnvironmentValues, AreFoundByIdOrIndexAndFallBack) {
  using Components::Build::Signing::AndroidSigning;
  EXPECT_EQ(AndroidMinificationType::FromId("PROGUARD"), AndroidMinificationType::ProGuard);
  EXPECT_EQ(CompressionType::FromId("zip"), CompressionType::Default);
  EXPECT_EQ(AndroidSigning::FromIndex(3), AndroidSigning::Development);
  EXPECT_EQ(ScriptingImplementationType::Default.Index(), 1);
  EXPECT_EQ(
      BuildEnvironment::CreateStoreEnvironment(ClientEnvironment::CreateReleaseEnvironment()).ScriptingDefineString(),
      "BUILD_STORE,CLIENT_RELEASE");
}

TEST_F(DeviceServicesTest, FrameRatesCountOnlyWhileARunIsPlayed) {
  const Handle<FramerateTracker> tracker = FramerateTracker::Instance();
  Variable("IsInPlayState")->SetValue(true);
  tracker->StartFpsTracking();
  tracker->StartMaxFrameTimeTracking();
  // No frame has been counted yet, so there is no average to give.
  EXPECT_TRUE(std::isnan(tracker->AverageFps()));
  Step(60, .02);
  Variable("RunPaused")->SetValue(true);
  // These frames must not count. With them it would be 70 frames in 4.2 seconds, about 17 a
  // second, and not 60 frames in 1.2 seconds, which is 50.
  Step(10, .3);
  Variable("RunPaused")->SetValue(false);
  EXPECT_NEAR(tracker->AverageFps(), 50, .01);

  Step(1, .1);
  EXPECT_NEAR(tracker->MaxFrameTimeMs(), 100, .01);
  // 130 frames of 0.02 seconds take 2.6 seconds, enough to push the frame of 100 ms out of the
  // window.
  Step(130, .02);
  EXPECT_NEAR(tracker->MaxFrameTimeMs(), 20, .01) << "The long frame is more than two seconds ago.";
  tracker->EndMaxFrameTimeTracking();
  EXPECT_EQ(tracker->MaxFrameTimeMs(), 0);
}

TEST_F(DeviceServicesTest, FocusReachesThoseWhoAreNoComponent) {
  std::vector<bool> heard;
  ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent.Add(
      [&](bool hasFocus) { heard.push_back(hasFocus); });
  Application::Current().SetFocus(false);
  Application::Current().SetFocus(true);
  EXPECT_THAT(heard, ElementsAre(false, true));
}

TEST_F(DeviceServicesTest, TheOverlayIsMadeOnceAndThenToggled) {
  const auto settings = Resources::Load<DebugGameSettings>("device/DebugGameSettings");
  // There is no overlay yet, and asking for details must not create one.
  settings->ToggleFpsOverlayAdvancedData();
  EXPECT_EQ(FindFirstComponent<StatisticsOverlay>(), nullptr);
  settings->ToggleFpsOverlay();
  const Handle<StatisticsOverlay> overlay = FindFirstComponent<StatisticsOverlay>();
  settings->ToggleFpsOverlayAdvancedData();
  EXPECT_TRUE(overlay->IsDetailed);
  // The second toggle stops the overlay but keeps its component, which is still read through the
  // same handle.
  settings->ToggleFpsOverlay();
  EXPECT_FALSE(overlay->IsRunning());
}

}  // namespace
}  // namespace Tevo::Vaskor
