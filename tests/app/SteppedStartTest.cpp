/*
 * Covers the start that begins in the SteppedLoader scene and is driven by Bootstrap and
 * QuarnHelper. LaunchStepped puts the game there and Ends steps it until the running refresh is
 * over; only then do scene, data version and account mean anything. Newer game data is fetched
 * while the old set stays in use, and a later refresh or GoOnline takes it over.
 */
#include <gmock/gmock.h>

#include <atomic>

#include "account/auth/AuthenticationHelper.h"
#include "ads/AdManager.h"
#include "harness/GameDataSets.h"
#include "harness/game/GameTest.h"
#include "meta/GameDataManager.h"
#include "platform/content/Scenes.h"
#include "platform/loop/Time.h"
#include "platform/storage/DiskHook.h"
#include "startup/data/QuarnHelper.h"
#include "startup/stepped/Bootstrap.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;
using Components::Bootstraps::Bootstrap;
using Harness::Save;

class SteppedStart : public Harness::GameTest {
 protected:
  void LaunchStepped(Harness::GameSetup setup) {
    setup.Scene = "SteppedLoader";
    Launch(setup);
  }
  bool Ends() {
    // Says only that the refresh is over, not that it succeeded: the start without game data ends
    // too, with Main not loaded.
    return StepUntil([] { return !Bootstrap::Instance()->IsRefreshing(); }, 3000);
  }
  static bool IsMainLoaded() { return Scenes::Active().Name == "Main"; }
  static std::string DataVersion() { return Named<QuarnHelper>("QuarnHelper")->Dataset()->GamedataManifest->Version; }
};

TEST_F(SteppedStart, BringsANewPlayerThroughTheAgeGateIntoTheGameOffline) {
  LaunchStepped({.Save = Save::None});
  for (const char* button : {"AgeSlider", "ConfirmAge", "ConfirmData", "Give"}) ASSERT_TRUE(Player().Presses(button));
  ASSERT_TRUE(Ends());
  EXPECT_TRUE(IsMainLoaded());
  EXPECT_EQ(Balance(CurrencyType::Coins), 300);
  EXPECT_THAT(Lines.TakeInfos(), testing::Contains(AllOf(HasSubstr("SteppedRunSystems finished"), EndsWith("True"))));

  // A later hard refresh does not load the scene again.
  const std::size_t scenes = Scenes::Loaded().size();
  Bootstrap::Instance()->Refresh(true);
  ASSERT_TRUE(Ends());
  EXPECT_EQ(Scenes::Loaded().size(), scenes);
}

TEST_F(SteppedStart, TakesTheServicesDataAtOnceAndHoldsNewerDataBackUntilTheNextRefresh) {
  Harness::LocalBackend backend;
  backend.PublishGameData(Harness::ShippedSetWith({}, "first"));
  // Three refusals are one fewer than the four tries named in the log line below, so the last try
  // still gets the set.
  backend.AddFault({.Kind = Harness::Fault::Refuse, .Path = "manifest.json", .Times = 3});
  LaunchStepped({.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}});
  ASSERT_TRUE(Ends());
  EXPECT_EQ(DataVersion(), "first");
  EXPECT_THAT(Lines.TakeInfos(), testing::Contains(HasSubstr("Failed Dataset Task. Try 3/4")));
  EXPECT_TRUE(AuthenticationHelper::Instance().IsSignedIn());
  EXPECT_TRUE(Components::Ads::AdManager::Instance().IsInitialized());

  const std::string key = backend.PublishGameData(Harness::ShippedSetWith({}, "second"));
  bool isChecked = false;
  Named<QuarnHelper>("QuarnHelper")->RefreshQuarn([&] { isChecked = true; });
  // Waits for the callback, because before it the version would be "first" simply for want of an
  // answer.
  ASSERT_TRUE(StepUntil([&] { return isChecked; }));
  EXPECT_EQ(DataVersion(), "first");
  Bootstrap::Instance()->Refresh(false);
  ASSERT_TRUE(Ends());
  // The hash belongs to the data manager, so this shows that the game itself runs on the second
  // set, not just that the helper holds it.
  EXPECT_EQ(Hub().DataManager().GamedataHash, key);
}

TEST_F(SteppedStart, LooksForDataNowAndThenAndGoesOnlineWithIt) {
  Harness::LocalBackend backend;
  backend.PublishGameData(Harness::ShippedSetWith({}, "first"));
  LaunchStepped({.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}});
  ASSERT_TRUE(Ends());
  const Handle quarn = Named<QuarnHelper>("QuarnHelper");
  quarn->QuarnConnectionMode = QuarnConnectionMode::Offline;  // As after a start without a network.
  backend.PublishGameData(Harness::ShippedSetWith({}, "second"));

  // Adds up the time that frames really took and stops short of a minute. At a full quarter second
  // each, 236 frames make 59 seconds, and the helper must not be ready by then.
  for (float seconds = 0; seconds < 59; seconds += Time::DeltaTime()) {
    Step(1, .25);
    quarn->UpdateQuarnHelper();
  }
  EXPECT_FALSE(quarn->IsReadyToGoOnline());
  // The comma runs the update first and then lets readiness decide, so the helper is driven once
  // per check.
  EXPECT_TRUE(StepUntil([&] { return quarn->UpdateQuarnHelper(), quarn->IsReadyToGoOnline(); }, 5000));
  // Being ready does not change the data in use; GoOnline does.
  EXPECT_EQ(DataVersion(), "first");
  quarn->GoOnline();
  ASSERT_TRUE(Ends());
  EXPECT_EQ(DataVersion(), "second");
  EXPECT_EQ(quarn->QuarnConnectionMode, QuarnConnectionMode::Online);
}

TEST_F(SteppedStart, StopsAndSaysWhyWithoutGameDataAndCanBeTriedAgain) {
  std::atomic<bool> isBroken = true;
  // The flag is read at each disk operation, so clearing it mends the disk without another launch.
  const DiskHook disk([&](DiskOperation, const std::string& path) {
    return isBroken && Platform::Contains(path, "package/gamedata/") ? EIO : 0;
  });
  LaunchStepped({});
  ASSERT_TRUE(Ends());
  EXPECT_FALSE(IsMainLoaded());
  EXPECT_TRUE(Player().Reads("Status", "Failed to load valid gamedata"));
  EXPECT_THAT(Lines.TakeErrors(), testing::Contains(HasSubstr("Failed to load any valid dataset")));

  isBroken = false;
  // A hard refresh repeats the start in the running game, and this time it has to load the main
  // scene as well.
  Bootstrap::Instance()->Refresh(true);
  ASSERT_TRUE(Ends());
  EXPECT_TRUE(IsMainLoaded());
}

}  // namespace
