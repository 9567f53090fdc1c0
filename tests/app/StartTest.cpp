/*
 * Launches the whole game on prepared saves, settings, backends and disk faults, and checks what
 * the player ends up with: questions asked, coins, connection mode, game data and a way back from
 * failure. The fixture keeps the launch options in Setup, so a test can change them and call
 * Relaunch to start again on the same stored data. Downloaded game data is held by
 * QuarnHelperAsync first and reaches the DataManager only with a later refresh or start, which is
 * why the tests look at both.
 */
#include <gmock/gmock.h>

#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "ads/requests/RewardedAdRequest.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/text/GameVersion.h"
#include "core/variables/Variables.h"
#include "device/DebugGameSettings.h"
#include "device/rating/DeviceRatingSystem.h"
#include "device/rating/FeatureControllers.h"
#include "harness/GameDataSets.h"
#include "harness/LoopbackServer.h"
#include "harness/game/GameTest.h"
#include "meta/GameDataManager.h"
#include "meta/data/AllSections.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/ServerSettings.h"
#include "net/gamedata/API.h"
#include "net/gamedata/APIProvider.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/content/Scenes.h"
#include "platform/loop/Application.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Folders.h"
#include "platform/ui/widgets/Slider.h"
#include "startup/data/QuarnHelperAsync.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/checks/ScreenAudit.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;
using Harness::Save;

class GameStart : public Harness::GameTest {
 protected:
  static QuarnHelperAsync& Data() { return QuarnHelperAsync::Instance(); }
  static ConsentStatus Consent() { return Hub().LocalStorage().DataConsent.value().Consent; }
  static int StartingCoins() { return Hub().DataManager().General()->NewProfileRewards.at(0).Value; }
  // Doubled braces are literal ones to Format, and only {0} is replaced. For 777 the result is
  // {"newProfileRewards": [{"type": "Currency", "id": "Coins", "value": 777}]}.
  static std::string GeneralWithCoins(int coins) {
    return Format(R"({{"newProfileRewards": [{{"type": "Currency", "id": "Coins", "value": {0}}}]}})", coins);
  }

  /// Lets the first minute pass, after which the service is asked.
  bool Downloads(const std::string& version) {
    // Four steps of 16 seconds make 64, just past the minute.
    Step(4, 16);
    // This is the version that the helper holds. The game may still be running on older values, as
    // StartingCoins shows.
    const bool isStaged = StepUntil([&] { return Data().Dataset()->GamedataManifest->Version == version; }, 3000);
    Step(2);
    return isStaged;
  }
};

TEST_F(GameStart, ANewPlayerIsAskedOnceAndKeepsTheStartingRewardsOverAnEarlyQuit) {
  Launch({.Save = Save::None, .Locale = "de_AT"});
  ASSERT_TRUE(Shows("020_AgeGate"));
  EXPECT_TRUE(Player().Reads("Age/Title", "Wie alt bist du?"));
  const auto id = Profile().ProfileID;

  // The second start reports another language and another country. The language must stay as it
  // was, while the region follows the device and ends as "eg" below.
  Setup.Locale = "ar_EG";
  Relaunch();
  ASSERT_TRUE(Shows("020_AgeGate"));
  EXPECT_TRUE(Player().Reads("Age/Title", "Wie alt bist du?")) << "The first choice of language is kept.";
  std::vector<std::string> answers;
  // Listens from before the first question, so the check below proves that exactly one answer was
  // sent.
  Named<Common::EventChannelString>("ConsentStatus")->AddListener([&](const std::string& text) {
    answers.push_back(text);
  });
  for (const char* button : {"AgeSlider", "ConfirmAge", "ConfirmData", "Refuse"}) {
    // Each screen is audited before its button takes it away.
    EXPECT_THAT(UI::AuditScreen(), IsEmpty()) << button;
    ASSERT_TRUE(Player().Presses(button));
    Step(15);
  }
  ASSERT_TRUE(ReachesHome());
  EXPECT_EQ(Scenes::Active().Name, BootstrapAsync::MainSceneName);
  EXPECT_THAT(answers, ElementsAre("Refused"));
  EXPECT_EQ(Data().QuarnConnectionMode, QuarnConnectionMode::Offline);

  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  EXPECT_EQ(Profile().ProfileID, id);
  // Losing the starting reward in a restart, or granting it twice, would change this sum.
  EXPECT_EQ(Balance(CurrencyType::Coins), 300);
  EXPECT_EQ(Consent(), ConsentStatus::Refused);
  EXPECT_EQ(Hub().LocalStorage().Region, "eg");
}

TEST_F(GameStart, AChildIsNotAskedForConsent) {
  Launch({.Save = Save::None});
  ASSERT_TRUE(Shows("020_AgeGate"));
  // At twelve no data question follows the age, so the consent must stay NotAsked, which differs
  // from Refused.
  FindFirstComponent<Slider>()->SetValue(12);
  ASSERT_TRUE(Player().Presses("ConfirmAge"));
  ASSERT_TRUE(PassesStartUp());
  EXPECT_EQ(Consent(), ConsentStatus::NotAsked);
}

TEST_F(GameStart, SignsInAndRunsOnNewGameDataFromTheNextRefreshOnWithWorkerThreads) {
  Harness::LocalBackend backend;
  backend.PublishGameData(Harness::ShippedSetWith({{"general", GeneralWithCoins(777)}}, "new"));
  ASSERT_TRUE(StartsAtHome({.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}}));
  EXPECT_EQ(Data().QuarnConnectionMode, QuarnConnectionMode::Online);
  const auto user = AuthenticationHelper::Instance().UserId();
  ASSERT_TRUE(user);

  ASSERT_TRUE(Downloads("new"));
  EXPECT_TRUE(Data().PendingApply());
  // The download alone must not change the values in use. Only the Refresh below swaps them.
  EXPECT_NE(StartingCoins(), 777);
  Await(BootstrapAsync::Instance()->Refresh(false));
  EXPECT_EQ(StartingCoins(), 777);

  // Without a network, the 777 can only come from the copy on disk and the user from what was
  // saved.
  Setup.BeforeFirstFrame = [] { Network::SetReachability(Reachability::NotReachable); };
  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  EXPECT_EQ(StartingCoins(), 777);
  EXPECT_EQ(AuthenticationHelper::Instance().UserId(), user);

  // The hook in Setup still keeps the network away, so with the stored objects gone only the
  // shipped set is left.
  Folders::DeleteRecursively(DataFolder.Path() / "quarn/gamedata/object");
  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  EXPECT_EQ(Data().Dataset()->GamedataManifest->Version, "shipped");
}

TEST_F(GameStart, GameDataThatCannotBeParsedStaysPendingAndTheShippedSetServes) {
  Harness::LocalBackend backend;
  // The text is not valid JSON, but the set around it is published as usual, so the trouble shows
  // only in parsing.
  backend.PublishGameData(Harness::ShippedSetWith({{"general", "{cut"}}, "broken"));
  Launch({.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}});
  ASSERT_TRUE(PassesStartUp());
  // An earlier version of the game may have taken it for good.
  const ServerSettings servers = ServerSettings::Read();
  // Stores the broken set straight through the API, without going through the helper, so that the
  // next start finds it already on disk.
  const auto api = Quarn::APIProvider(servers).ProvideAPI(nullptr, nullptr, nullptr, false);
  const auto broken = Await(api->LoadRemoteDataset(GameDataClient::Identity(*Data().GameVersion(), servers)), 5000);
  ASSERT_TRUE(Await(api->StoreDatasetLocally(broken.Value())).Resolved());
  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  EXPECT_TRUE(Data().PendingApply());
  // The shipped amount, which proves that the broken set was not put to use.
  EXPECT_EQ(StartingCoins(), 3);
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains("[QuarnHelper] Unable to parse downloaded game data"));
}

TEST_F(GameStart, ABackendThatHangsCostsOneSecondAndASoftRefreshGoesOnlineLater) {
  Harness::LoopbackServer poll;
  // The poll site takes the request but keeps its answer back until Release, which makes it hang
  // and not refuse.
  poll.On("/", {.Body = "up", .HoldAfter = 0});
  Harness::LocalBackend backend;
  Launch({.Settings = {{"Servers",
                        Format(R"({{"PollSite": "{0}", "LocalMetaServerUrl": "{1}"}})", poll.Url(), backend.Url())}}});
  ASSERT_TRUE(PassesStartUp());
  EXPECT_LT(Time::RealTime(), 2);
  // As long as the poll is unanswered, the backend must not be called at all.
  EXPECT_THAT(backend.TakeCalls(), IsEmpty());
  ASSERT_TRUE(ReachesHome());

  poll.Release();
  // The refresh is queued only after the state has changed, so that it finds the service
  // available.
  ASSERT_TRUE(StepUntil(Common::OnlineState::IsAvailable));
  BootstrapAsync::QueueSoftRefreshIfOffline();
  Step(2);
  // The player leaves the home screen before the sign-in is done, which the last check depends on.
  ASSERT_TRUE(Opens("804_Empty"));
  ASSERT_TRUE(StepUntil([] { return AuthenticationHelper::Instance().IsSignedIn(); }));
  ASSERT_TRUE(ReachesHome());
  EXPECT_EQ(Data().QuarnConnectionMode, QuarnConnectionMode::Online);
  EXPECT_EQ(CurrentView(), "804_Empty") << "A player who has moved on is not pulled home.";
}

TEST_F(GameStart, ASignInThatFailedIsTriedAgainAndCallsAfterTheStartMayTakeLong) {
  Harness::LocalBackend backend;
  // Breaks off the registration, so the game reaches home without an account.
  backend.AddFault({Harness::Fault::HangUp, "auth/register"});
  ASSERT_TRUE(StartsAtHome({.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}}));
  ASSERT_TRUE(StepUntil([] {
    BootstrapAsync::QueueSoftRefreshIfOffline();  // As each visit to the home screen does.
    return AuthenticationHelper::Instance().IsSignedIn();
  }));

  // The answer takes 10.5 seconds and the wait below allows 15, so a client that gave up after ten
  // would fail here.
  backend.AddFault({.Kind = Harness::Fault::Delay, .Path = "profile/hello", .Milliseconds = 10'500});
  const Future<MetaResponse> slow = Start(MetaServiceHelper::Instance().SayHello());
  Network::WaitWhileBusy(15);
  EXPECT_TRUE(Await(slow).IsSuccess);
}

TEST_F(GameStart, WorksWithTheOfflineControllers) {
  // The server is chosen before the first frame, since the start already picks its controllers by
  // it.
  ASSERT_TRUE(StartsAtHome({.Save = Save::None, .BeforeFirstFrame = [] {
                              Named<DebugGameSettings>("DebugGameSettings")->SetMetaServer(MetaServer::Dummy);
                            }}));
  EXPECT_EQ(Profile().ProfileID, "dummy-profile");
}

TEST_F(GameStart, InstallsTheOfflineCatalogue) {
  Launch({.Save = Save::None, .BeforeFirstFrame = [] {
            Named<DebugGameSettings>("DebugGameSettings")->SetMetaServer(MetaServer::Dummy);
            // Unlike the test above, this one replaces the catalogue as well as the server.
            Named<DebugGameSettings>("DebugGameSettings")->GameDataType = GameDataType::Dummy;
          }});
  ASSERT_TRUE(ReachesHome());
  EXPECT_EQ(Hub().DataManager().GamedataHash, "dummy");
  EXPECT_TRUE(Named<CharacterSelectionSystem>("CharacterSelectionSystem")->SelectedRunOutfit());
  ASSERT_TRUE(Player().Presses("Play"));
  Step(100);
  EXPECT_THAT(Lines.TakeErrors(), IsEmpty());
}

TEST_F(GameStart, TheWeakestDeviceRunsWithoutTheExtras) {
  using namespace Common::DeviceRating;
  Launch();
  ASSERT_TRUE(PassesStartUp());
  Named<DeviceRatingSystem>("DeviceRatingSystem")->SetDevicePerformanceRating(DeviceLevels::VeryLow);
  ASSERT_TRUE(ReachesHome() && Player().Presses("Play"));
  Step(100);
  int extras = 0;
  for (const SceneObject* root : RootObjects()) {
    // The togglers in question sit on inactive objects, which a search without Include would miss.
    for (const auto& extra : root->GetComponentsInChildren<QualitySceneObjectToggler>(Inactive::Include)) {
      EXPECT_FALSE(extra->Owner()->IsActive()) << extra->Name();
      ++extras;
    }
  }
  // Without a minimum, a scene that had no togglers would pass unnoticed.
  EXPECT_GE(extras, 2);
}

TEST_F(GameStart, AdvertsMuteTheGameAndGiveThePlayersSettingsBack) {
  using Components::Ads::RewardedAd::RewardedAdRequest;
  Launch();
  ASSERT_TRUE(PassesStartUp());
  Await(BootstrapAsync::Instance()->Refresh(false));
  const auto music = Named<Common::BoolVariable>("MusicMuted"),
             effects = Named<Common::BoolVariable>("SoundEffectsMuted");
  // The two settings differ, so giving both the same value back would be noticed.
  music->SetValue(false);
  effects->SetValue(true);
  // Two adverts are open at once. After the first close one is left and the music stays muted; the
  // second close restores false and true. Were the settings saved again at the second opening, the
  // muted state would be kept and the music would stay off.
  for (int advert = 0; advert < 2; ++advert) RewardedAdRequest::OnAnyRewardedAdOpened().Raise();
  RewardedAdRequest::OnAnyRewardedAdClosed().Raise();
  EXPECT_TRUE(music->Value());
  RewardedAdRequest::OnAnyRewardedAdClosed().Raise();
  EXPECT_FALSE(music->Value());
  EXPECT_TRUE(effects->Value());
}

TEST_F(GameStart, WithoutGameDataItSaysSoAndCanBeTriedAgain) {
  // Atomic, because files may be read on other threads than the one that changes it. It is
  // declared before the hook and so outlives it.
  std::atomic<bool> isBroken = true;
  // The hook answers with an error number: EIO fails the access and 0 lets it through.
  const DiskHook disk([&](DiskOperation, const std::string& path) {
    return isBroken && Platform::Contains(path, "package/gamedata/") ? EIO : 0;
  });
  Launch();
  ASSERT_TRUE(Player().Reads("Failure/Text", "No game data could be loaded."));
  EXPECT_THAT(UI::AuditScreen(), IsEmpty());
  StepSeconds(1.1);
  // The code is set although the game goes on running, as the retry below shows.
  EXPECT_EQ(Application::Current().ExitCode(), 1);
  EXPECT_THAT(Lines.TakeErrors(), testing::Contains(HasSubstr("No game data could be loaded.")));

  // The disk has to work again before the button is pressed, or the retry would fail in the same
  // way.
  isBroken = false;
  ASSERT_TRUE(Player().Presses("Retry"));
  EXPECT_TRUE(PassesStartUp());
  EXPECT_TRUE(Player().SeesNo("Failure"));
}

}  // namespace
