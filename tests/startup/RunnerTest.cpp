/*
 * Runs two start-up runners, BootstrapAsync and the older-style stepped Bootstrap, over scripted
 * items that wait, fail or succeed as their JSON fields say. The fixture registers the items and
 * the scenes as resources; Run() and RunStepped() wrap a list of items in a first scene, load it
 * and return its runner. Items write their names into the shared Journal when they succeed, so its
 * order shows what ran and when. Tests of the asynchronous runner move it on by stepping frames,
 * while the stepped one gets through its list without that.
 */
#include <gmock/gmock.h>

#include "analytics/AnalyticsHelper.h"
#include "harness/Content.h"
#include "harness/HubTest.h"
#include "harness/ServiceRecorder.h"
#include "platform/content/Resources.h"
#include "platform/content/Scenes.h"
#include "platform/loop/Application.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"
#include "startup/StartupTypes.h"
#include "startup/runner/BootstrapAsync.h"
#include "startup/runner/VaskorBootstrapItemAsync.h"
#include "startup/stepped/Bootstrap.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;
using Components::Bootstraps::Bootstrap;

// Items are created from JSON and know nothing of the test, so they report here. It outlives a
// test, which is why the fixture clears it.
std::vector<std::string> Journal;

struct ScriptedItem : VaskorBootstrapItemAsync {
  static void Describe(TypeBuilder<ScriptedItem>& type) {
    type.Base<VaskorBootstrapItemAsync>();
    type.Field("Frames", &ScriptedItem::Frames);
    type.Field("Failures", &ScriptedItem::Failures);
  }
  std::string_view AnalyticsName() const override { return Name(); }
  // Waits its frames, then throws as long as Failures is above zero. Every attempt takes one off,
  // so an item with Failures 1 throws at the first refresh and succeeds at the second. A failed
  // attempt leaves no entry in the Journal.
  Task<> Refresh(bool isHardRefresh) override {
    co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
    for (int frame = 0; frame < Frames; ++frame) co_await NextFrame();
    if (Failures-- > 0) throw IoError(Name() + " failed");
    Journal.push_back(Name());
    NotifyItemFinished(true);
  }
  int Frames = 0, Failures = 0;
};

struct ScriptedSteppedItem : Components::Bootstraps::BootstrapItem {
  static void Describe(TypeBuilder<ScriptedSteppedItem>& type) {
    type.Base<BootstrapItem>();
    type.Field("Failures", &ScriptedSteppedItem::Failures);
  }
  void Refresh(bool isHardRefresh) override {
    BootstrapItem::Refresh(isHardRefresh);
    if (Failures-- > 0) throw IoError(Name() + " failed");
    // Written before the item ends, so the share is the one that holds while this item runs.
    Journal.push_back(Format("{0} {1}", Name(), Bootstrap()->RefreshPercentComplete()));
    EndItemWithSuccess();
  }
  int Failures = 0;
};

class StartupRunner : public Harness::EngineTest {
 protected:
  StartupRunner() {
    Journal.clear();
    RegisterStartupTypes();
    Harness::PrepareEngineForHub();
    RegisterAll<ScriptedItem, ScriptedSteppedItem>();
    Harness::AddResource("Helper", R"({"type": "AnalyticsHelper"})");
    Harness::AddResource("Step", R"({"type": "BootstrapStepEvent", "helper": "@Helper"})");
    // The assets are of the outer type unless they name their own, and a plain string is an item
    // with default fields. Other resources refer to them by name with "@".
    Harness::AddResource("Items", R"({"type": "ScriptedItem", "assets": ["A", "B", {"name": "Off", "isEnabled": false},
      {"name": "Broken", "Failures": 1}, {"name": "Slow", "Frames": 5},
      {"name": "Timed", "Frames": 50, "analyticsHelper": "@Helper", "bootstrapStepAnalyticsEvent": "@Step"},
      {"name": "Group", "type": "VaskorBootstrapItemAsyncComposite", "bootstrapItems": ["@Slow", "@Off", "@Broken", "@B"]},
      "InMain"]})");
    // InMain is run by the main scene alone, so its name in the Journal proves that this scene was
    // woken.
    Harness::AddResource("Main", R"({"type": "Scene", "objects": [
      {"name": "Start", "components": [{"type": "BootstrapStartAsync", "bootstrapItems": ["@InMain"]}]}]})");
  }

  BootstrapAsync& Run(const std::string& items) {
    Harness::AddResource("First", R"({"type": "Scene", "objects": [{"name": "Runner", "components": [
      "OnlineStateHelperAsync", {"type": "BootstrapAsync", "gameVersion": {"type": "GameVersion"},
      "gameSettings": {"type": "DebugGameSettings"}, "bootstrapItems": )" +
                                      items + "}]}]}");
    Scenes::Load("First");
    return *BootstrapAsync::Instance();
  }

  Bootstrap& RunStepped(const std::string& wrappers) {
    Harness::AddResource("Stepped", R"({"type": "ScriptedSteppedItem", "assets": [
      "X", "Y", {"name": "Skipped", "isEnabled": false}, {"name": "Throws", "Failures": 1}]})");
    Harness::AddResource("First",
                         R"({"type": "Scene", "objects": [{"name": "Runner", "components": [{"type": "Bootstrap",
      "bootstrapConfig": {"type": "BootstrapConfig", "bootstrapItemWrappers": )" +
                             wrappers + "}}]}]}");
    Scenes::Load("First");
    return *Bootstrap::Instance();
  }
};

TEST_F(StartupRunner, RefreshesTheEnabledItemsInOrderAndThenWakesTheMainScene) {
  BootstrapAsync& runner = Run(R"(["@Slow", null, "@Off", "@A"])");
  // The null and the disabled entry do not count: two items remain, so the shares are 1/2 and 2/2.
  std::vector<float> shares;
  runner.ItemComplete.Add([&](const Handle<BootstrapItemAsync>&, float share) { shares.push_back(share); });
  // Slow needs five frames, so after four the runner is still busy and has to turn the second call
  // down.
  Step(4);
  runner.Refresh(false);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre("Runner.Refresh() Failed. Cannot call when already refreshing."));
  Step(20);
  EXPECT_THAT(Journal, ElementsAre("Slow", "A", "InMain"));
  EXPECT_THAT(shares, ElementsAre(0.5f, 1));
  EXPECT_TRUE(runner.MainSceneLoaded());
  EXPECT_EQ(Scenes::Active().Name, "Main");
}

TEST_F(StartupRunner, AFailingChildLetsItsSiblingsEndHoldsTheMainSceneBackAndCanBeTriedAgain) {
  BootstrapAsync& runner = Run(R"(["@Group", "@A"])");
  runner.BootstrapFailed.Add([](const std::string& reason) { Journal.push_back(reason); });
  Step(30);
  // The children run side by side: B needs no frames and Slow five. The failure of Broken is
  // reported only after both have ended, and A, which follows the group, is not started.
  EXPECT_THAT(std::exchange(Journal, {}), ElementsAre("B", "Slow", "Broken failed"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Broken failed")));
  EXPECT_FALSE(runner.MainSceneLoaded());
  // The search also looks inside groups, whose first child is Slow.
  EXPECT_EQ(runner.GetBootstrapItem<ScriptedItem>()->Name(), "Slow");

  // Broken has used up its one failure, so now the whole list goes through and the main scene
  // follows.
  runner.Refresh(true);
  Step(30);
  EXPECT_THAT(Journal, ElementsAre("Broken", "B", "Slow", "A", "InMain"));
}

TEST_F(StartupRunner, AStepLeavesOutTheTimeWithoutFocusAndIsSentOnlyInAHardRefresh) {
  Harness::ServiceRecorder calls;
  BootstrapAsync& runner = Run(R"(["@Timed"])");
  Step(10);
  Application::Current().SetFocus(false);
  Step(20);
  Application::Current().SetFocus(true);
  Step(40);
  const auto helper = Resources::Load<Analytics::AnalyticsHelper>("Helper");
  // The item takes 50 frames, 20 of them without focus. The other 30 count at 20 each, which makes
  // 600; the undisturbed refresh below adds 50 times 20, hence 1600.
  EXPECT_EQ(helper->TotalBootstrapTime, 600);
  EXPECT_THAT(calls.Take(), testing::Contains(HasSubstr("bootstrap_step")).Times(1));
  // A soft refresh still adds to the time, but sends no event.
  Await(runner.Refresh(false));
  EXPECT_EQ(helper->TotalBootstrapTime, 1600);
  EXPECT_THAT(calls.Take(), Not(testing::Contains(HasSubstr("bootstrap_step"))));
}

Task<> TakeFrames(int count) {
  for (int frame = 0; frame < count; ++frame) co_await NextFrame();
}

TEST_F(StartupRunner, GoesNoFurtherWhileTheGameQuitsAndWaitsForItsLastSave) {
  Run(R"(["@Slow", "@A"])");
  Step(3);
  // The restart has to wait 20 frames for this task. That would be long enough for Slow to finish
  // and A to follow, so an empty Journal shows that the runner stopped.
  Application::Current().MarkAsVital(Start(TakeFrames(20)));
  RestartEngine();
  EXPECT_THAT(Journal, IsEmpty());
}

TEST_F(StartupRunner, TheSteppedOneStopsAtAnErrorAndStartsOverOnReturnToTheForeground) {
  Bootstrap& runner = RunStepped(R"([["@X"], ["@Skipped"], [null], ["@Throws"], ["@Y"]])");
  // X is the first of five entries and counts while it runs, so it stands at 1/5. Throws stands at
  // 3/5 though it is the fourth entry: of the two passed over before it, just one counts.
  EXPECT_THAT(std::exchange(Journal, {}), ElementsAre("X 0.2"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Throws failed")));
  EXPECT_FALSE(runner.IsRefreshing());

  runner.OnSuccess.Add([] { Journal.push_back("success"); });
  // Coming back restarts the list at its first entry, so X runs again. Throws has used up its
  // failure and lets Y follow.
  Application::Current().SetPaused(true);
  Application::Current().SetPaused(false);
  EXPECT_THAT(Journal, ElementsAre("X 0.2", "Throws 0.6", "Y 0.8", "success"));
}

// A null entry further down is passed over, as the test above shows, but in first place it ends
// the run with an error before X gets its turn.
TEST_F(StartupRunner, TheSteppedOneFailsOnAnEmptyFirstEntry) {
  EXPECT_FALSE(RunStepped(R"([[null], ["@X"]])").IsRefreshing());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Finishing the loop without success or failure")));
  EXPECT_THAT(Journal, IsEmpty());
}

}  // namespace
