/*
 * Plays whole sessions against a local server and checks which progress survives when devices
 * save, restore, fail or disagree. The tests start the game under a device name, play runs, save
 * and start again, so that local save, backend profile and conflict question all take part. Coins
 * tell the saves apart: a new profile has 300 and PlayRun(n) adds n, while RunsAtBackend shows
 * what the backend holds. Conflicts gathers the questions put to the player across restarts, and
 * Choice answers them, in favour of the device's profile unless a test sets it otherwise.
 */
#include "controllers/online/OnlineTest.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "harness/Content.h"
#include "platform/content/Resources.h"
#include "platform/text/Format.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/SliceManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

struct CloudSaveTest : OnlineTest {
  /// The phone has one run and 310 coins; the tablet, which took that over, has stored a second run and 330.
  void LetTheTabletGetAhead() {
    StartGame("phone");
    PlayRun(10);
    ASSERT_TRUE(Connect());
    StartGame("tablet");
    ASSERT_TRUE(Connect());
    PlayRun(20);
    SaveOnline();
    // The phone still has its first save, so its next online save is what meets the tablet's.
    StartGame("phone");
    ASSERT_THAT(Conflicts, IsEmpty());
  }

  /// Notes the announcements of the hub and of the cloud save.
  void Listen() {
    // Listeners last until the next StartGame, so a test that starts another device has to call
    // this again.
    CloudSaveEvents& events = YelkoCloudSaveHelper::Events();
    events.OnFirstOnlineSave.Add([this] { Heard.push_back("first"); });
    events.OnKeepCurrentProgress.Add([this] { Heard.push_back("keep"); });
    events.OnRestoreProgress.Add([this] { Heard.push_back("restore"); });
    events.OnAutomaticRestore.Add([this](bool found) { Heard.push_back(found ? "automatic" : "nothing"); });
    Hub().OnProfileLoaded.Add([this] { Heard.push_back("loaded"); });
  }

  std::vector<std::string> Heard;
};

TEST_F(CloudSaveTest, AnAnonymousPlayerSavesOnTheDeviceOnly) {
  StartGame();
  const std::optional<std::string> id = Profile().ProfileID;
  PlayRun(10);
  EXPECT_FALSE(SaveOnline());
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());
  EXPECT_EQ(Hub().LocalStorage().UnsavedLocalHash, YelkoCloudSaveHelper::CalculateProfileHash(Profile()));

  StartGame();
  EXPECT_EQ(Profile().ProfileID, id);
  EXPECT_EQ(Coins(), 310);
}

TEST_F(CloudSaveTest, SavesOnWorkerThreadsEndWithTheLastOneOnDisk) {
  StartGame();
  Connect();
  Server.ExpireIdTokens();
  Profiles().SaveProfileOnline();
  for (int run = 0; run < 20; ++run) {
    PlayRun(1);
    if (run % 5 == 0) Hub().LocalStorage().Save();
  }
  StartGame();  // Without a frame in between.
  // Twenty runs of one coin make 320; a lower sum would mean that an older save was written last.
  EXPECT_EQ(Coins(), 320);
}

TEST_F(CloudSaveTest, AnOldVersionStartsAnewAndANewerOneStays) {
  for (const auto& [version, coins] : {std::pair(3, 310), std::pair(0, 300)}) {
    StartGame();
    Profile().Version = version;
    PlayRun(10);
    StartGame();
    // Version 3 keeps 300 + 10 = 310. The second pass goes on from there to 320, but with version
    // 0 the next start drops that and gives 300 again.
    EXPECT_EQ(Coins(), coins);
    EXPECT_EQ(Profile().Version, std::max(version, 2));
  }
}

TEST_F(CloudSaveTest, ANewDeviceTakesOverTheAccountWithoutAsking) {
  StartGame("phone");
  PlayRun(10);
  Listen();
  std::vector<SocialProviderConnectStep> steps;
  AnswerOf([&](auto done) {
    SocialProviderConnectionHelper::ConnectToSocialProvider(
        SocialProviderID::Facebook, done, [&](SocialProviderConnectStep step) { steps.push_back(step); });
  });
  using enum SocialProviderConnectStep;
  EXPECT_THAT(steps, ElementsAre(SocialProviderConnectStep(0), Authentication, Linking));
  EXPECT_EQ(UserAtBackend().GetDict("profile")->GetString("hash"), Hub().LocalStorage().SavedRemoteHash);
  SaveOnline();
  EXPECT_THAT(std::exchange(Heard, {}), ElementsAre("loaded", "first"));

  StartGame("tablet");
  Listen();
  Connect();
  EXPECT_THAT(Heard, ElementsAre("automatic", "loaded"));
  EXPECT_EQ(Coins(), 310);
  EXPECT_THAT(Conflicts, IsEmpty());
}

TEST_F(CloudSaveTest, ChoosingTheBackendsProfileReplacesAndAnnouncesIt) {
  LetTheTabletGetAhead();
  PlayRun(1);
  Listen();
  // Without a choice the question stays open until the test answers it.
  Choice.reset();
  const Future<bool> first = Start(Profiles().SaveProfileOnlineAsync());
  ASSERT_TRUE(StepUntil([&] { return !Conflicts.empty(); }));
  // A save that starts while the question is open must wait for its answer and not ask again.
  const Future<bool> second = Start(Profiles().SaveProfileOnlineAsync());
  Step(20);
  EXPECT_EQ(Conflicts[0]->LocalProfile, Hub().Profile());
  Conflicts[0]->OnConflictResolved(ConflictResolveResult::Remote);
  // The first answer counts; this later one must change nothing.
  Conflicts[0]->OnConflictResolved(ConflictResolveResult::Local);
  Await(first);
  Await(second);
  EXPECT_THAT(Heard, ElementsAre("restore", "loaded"));
  EXPECT_THAT(Conflicts, SizeIs(1));
  StartGame("phone");
  // The phone had 310 + 1 = 311, so 330 shows that the tablet's save has also replaced the one on
  // the disk.
  EXPECT_EQ(Coins(), 330);
}

TEST_F(CloudSaveTest, AGiftGoesIntoTheSaveThatThePlayerKeeps) {
  const auto receive = [](const std::vector<Meta::Data::RewardItemData>& rewards) {  // As its screen does.
    Hub().RewardsController().AddRewardsToWallet(rewards, Meta::Data::RewardOrigin::Mailbox);
    Profiles().SaveProfileOnline();
  };
  Choice = ConflictResolveResult::Remote;
  LetTheTabletGetAhead();
  Hub().PromoCodeController().CodeAccepted.Add(receive);
  Await(Hub().PromoCodeController().Redeem("WELCOME"));
  EXPECT_THAT(Conflicts, SizeIs(1));
  // Choosing the backend's save drops the phone's 310 coins, yet the 2500 just granted must be
  // added to the 330.
  EXPECT_EQ(Coins(), 330 + 2500);
  Settle();

  StartGame("tablet");  // Its save lacks the code's gift now.
  BaseMailboxMetaController& mailbox = Hub().MailboxController();
  mailbox.MailClaimed.Add([receive](const auto& rewards) { receive(rewards.value()); });
  Await(mailbox.FetchMail());
  Await(mailbox.ClaimMail(mailbox.TryGetUnreadMail()));
  EXPECT_THAT(Conflicts, SizeIs(2));
  // The tablet's 330 give way to the backend's 2830, and the mail's 500 go on top: 3330.
  EXPECT_EQ(Coins(), 330 + 2500 + 500);
}

TEST_F(CloudSaveTest, FriendsRunsThatTheKeptSaveLacksCanBeCollectedAgain) {
  LetTheTabletGetAhead();
  const auto collect = [] {
    BaseLeaderboardsMetaController& ranks = Hub().LeaderboardsController();
    ranks.CollectFriendRun(*ranks.FriendsMetaController.Friends.at(0));
  };
  Choice = ConflictResolveResult::Remote;
  collect();
  Settle();
  EXPECT_EQ(Coins(), 330);
  for (int tap = 0; tap < 2; ++tap) collect();
  // One payout gives 580 to 679 coins. None would leave 330, and two would reach at least 830.
  EXPECT_THAT(Coins(), testing::AllOf(testing::Ge(330 + 250), testing::Le(330 + 349)));
}

TEST_F(CloudSaveTest, ConnectingAnyServiceSavesOnlineAtOnce) {
  for (const SocialProviderID service : {SocialProviderID::PlayGames, SocialProviderID::Facebook}) {
    Player = std::to_string(static_cast<int>(service));
    StartGame(Player);
    PlayRun(10);
    Connect(service);
    EXPECT_EQ(RunsAtBackend(), 1) << Player;
  }
}

TEST_F(CloudSaveTest, TheConflictViewOpensThoughAnotherIsStillComingIn) {
  using namespace Components::UI;
  LetTheTabletGetAhead();
  Harness::AddResource("interface/UIRoot", R"({"type": "Template", "root": {
    "components": [{"type": "UIManager", "navigationManager": "#", "interactionBlocker": "#Blocker"},
                   {"type": "NavigationManager", "sliceManager": "#", "interactionBlocker": "#Blocker"},
                   {"type": "SliceManager", "sliceRoot": "#Panels"}],
    "children": [{"name": "Panels"}, {"name": "Blocker", "components": ["InteractionBlocker"]}]}})");
  Harness::AddResource("Panel",
                       R"({"type": "Template", "root": {"components": [{"type": "Slice", "cameraList": ["#Camera"]}],
                                    "children": [{"name": "Camera", "components": ["Camera"]}]}})");
  // Gives both views a transition that takes time, so that Other is still coming in when the
  // conflict arises.
  Harness::AddResource("Late", R"({"type": "InstantTransitionConfig", "offset": 2})");
  for (const char* name : {"Other", "Conflict"})
    Harness::AddResource(name,
                         R"({"type": "ViewConfig", "showTransitionConfig": "@Late", "hideTransitionConfig": "@Late",
                                   "sliceConfigList": [{"slice": "@Panel"}]})");
  const Handle<ViewConfig> view = Resources::Load<ViewConfig>("Conflict");
  Profiles().SetConflictViewConfig(view);
  const auto navigation = UIManager::Instance()->NavigationManager();
  Step();
  navigation->NavigateTo(Resources::Load<ViewConfig>("Other"));

  const Future<bool> save = Start(Profiles().SaveProfileOnlineAsync());
  // The conflict's view must wait in the queue instead of being turned away.
  ASSERT_TRUE(StepUntil([&] { return navigation->HasNavigationQueued(); }));
  ASSERT_TRUE(StepUntil([&] { return navigation->CurrentView() == view; }));
  const auto panel = navigation->SliceManager()->GetActiveSlice("Panel");
  // The answer goes through the context of the open panel, as a player's tap would, and not
  // through Conflicts.
  panel->NavigationContext()->Get<ConflictResolveStateInfo>()->OnConflictResolved(ConflictResolveResult::Remote);
  Await(save);
  EXPECT_EQ(Coins(), 330);
}

TEST_F(CloudSaveTest, ChoosingTheDevicesProfileHoldsThoughTheForcedSaveFails) {
  LetTheTabletGetAhead();
  for (int run = 0; run < 4; ++run) PlayRun(1);
  // Lets the first request to this path pass, which is the fetch of the backend's profile, and
  // hangs up on the second, the forced save.
  Server.AddFault({.Kind = Fault::HangUp, .Path = "/profile", .After = 1});
  SaveOnline();
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST profile/safe", "GET profile", "POST profile", "POST metrics"));
  // The choice must be remembered: this save sends the phone's 1 + 4 = 5 runs without asking
  // again.
  SaveOnline();
  EXPECT_EQ(RunsAtBackend(), 5);
  EXPECT_THAT(Conflicts, SizeIs(1));

  StartGame("tablet");
  EXPECT_EQ(Coins(), 330) << "The start-up ignores conflicts.";
}

TEST_F(CloudSaveTest, WithNobodyToAskAConflictDestroysNothingAndStaysOpen) {
  LetTheTabletGetAhead();
  // StartGame provides for an answer, so this has to come after the phone's start in the helper.
  Profiles().SetConflictViewConfig(nullptr);
  for (int run = 0; run < 2; ++run) {
    PlayRun(1);
    SaveOnline();
  }
  EXPECT_EQ(Coins(), 312);
  // These two are the tablet's runs; the phone's unsent ones stay on the device as 310 + 2 = 312
  // coins.
  EXPECT_EQ(RunsAtBackend(), 2);

  StartGame("phone");
  SaveOnline();
  EXPECT_THAT(Conflicts, SizeIs(1));
}

TEST_F(CloudSaveTest, ANewDeviceTakesOverTheAccountThoughItsFirstFetchFails) {
  LetTheTabletGetAhead();
  StartGame("laptop");
  // Spoils one fetch. The laptop must not take that for an empty account and store its own new
  // profile over the two runs.
  Server.AddFault({Fault::Refuse, "/profile"});
  Connect();
  EXPECT_THAT(Conflicts, IsEmpty());
  EXPECT_EQ(Coins(), 330);
  EXPECT_EQ(RunsAtBackend(), 2);
}

TEST_F(CloudSaveTest, AProfileOfTheOlderEditionIsNotReplacedWithoutAsking) {
  LetTheTabletGetAhead();
  StartGame("laptop");
  const auto migrated = std::make_shared<ProfileState>();
  migrated->IsMigrated = true;
  migrated->Wallet.AddCurrency(CurrencyType::Coins, 9000);
  Profiles().SaveMigratedProfile(migrated);
  Connect();
  EXPECT_THAT(Conflicts, SizeIs(1));
  EXPECT_EQ(Coins(), 9000);
}

TEST_F(CloudSaveTest, AGiftBeforeTheFirstRunIsNotReplacedWithoutAsking) {
  LetTheTabletGetAhead();
  StartGame("laptop");
  // The laptop has no run yet, so by its runs alone the profile would look untouched; the added
  // coins are what make it worth asking about.
  Profile().Wallet.AddCurrency(CurrencyType::Coins, 500);
  Profiles().SaveProfileLocally(true);
  Connect();
  EXPECT_THAT(Conflicts, SizeIs(1));
  EXPECT_EQ(Coins(), 800);
}

TEST_F(CloudSaveTest, FalseAcknowledgementsMakeUpNoConflict) {
  StartGame();
  Connect();
  // Twice a 200 arrives with a body that is no acknowledgement; the device must not take these
  // saves for stored ones.
  Server.AddFault({.Kind = Fault::Refuse, .Path = "profile/safe", .Times = 2, .Status = 200, .Body = "<html>"});
  for (int run = 0; run < 3; ++run) {
    PlayRun(1);
    SaveOnline();
  }
  EXPECT_THAT(Conflicts, IsEmpty());
  EXPECT_EQ(RunsAtBackend(), 3);
}

TEST_F(CloudSaveTest, ARunIsKeptWhenTheGameClosesBeforeTheTournamentAnswers) {
  StartGame();
  Hub().TopRunController().ActiveTopRun = nullptr;  // So that a fetch is due.
  Profiles().TemporaryRunWallet().AddCurrency(CurrencyType::Coins, 25);
  Profile().ProcessTemporaryWallet();
  // The run has to be on the disk before the tournament answers, because the game is started again
  // at once.
  Profiles().FinishRun(5000);
  StartGame();  // Without a frame in between.
  EXPECT_EQ(Coins(), 325);
  EXPECT_EQ(Profile().Highscore, 5000);
}

TEST_F(CloudSaveTest, AnUnreadableProfileAtTheBackendKeepsTheLocalOne) {
  StartGame();
  Connect();
  // A number where the wallet belongs, a text cut short, and valid JSON that holds no profile.
  for (const char* text : {"{\"version\": 2, \"wallet\": 7}", "{\"ver", "null"}) {
    // Stored past the game's own saving, so the device's next save finds a profile it does not
    // know.
    Await(Client().StoreProfile({text}));
    PlayRun(1);
    Lines.TakeWarnings();
    SaveOnline();
    EXPECT_THAT(Lines.TakeWarnings(), ElementsAre("Failed to load remote profile")) << text;
  }
  EXPECT_EQ(Coins(), 303);
}

TEST_F(CloudSaveTest, OverlappingSavesGoOutOneAfterTheOtherAndTheLatestWins) {
  StartGame();
  Connect();
  Server.ForgetRequests();
  Profile().Highscore = 900;
  std::vector<Future<bool>> saves;
  for (int run = 0; run < 4; ++run) {
    PlayRun(1);
    saves.push_back(Start(Profiles().SaveProfileOnlineAsync()));
    if (run == 1) Step();  // The first two go out together, and the others after them.
  }
  for (const auto& save : saves) EXPECT_TRUE(Await(save));
  EXPECT_THAT(Server.TakeCalls(),
              ElementsAre("POST profile/safe", "POST metrics", "POST profile/safe", "POST metrics"));
  EXPECT_EQ(RunsAtBackend(), 4);
  const auto forFriends = UserAtBackend().GetDict("metrics");
  EXPECT_EQ(forFriends->GetDict("0")->GetInt("value"), 900);
  EXPECT_EQ(forFriends->GetDict("1")->GetInt("value"), 4);
}

TEST_F(CloudSaveTest, ASaveThatArrivedUnansweredIsKnownAfterFurtherFailuresAndAKill) {
  StartGame();
  Connect();
  // The backend stores this save, but the device hears nothing of it and must later recognise it
  // as its own.
  Server.AddFault({Fault::Unanswered, "profile/safe"});
  PlayRun(1);
  SaveOnline();
  // This second failure must not make the device forget the save that may have arrived.
  Server.AddFault({Fault::HangUp, "profile/safe"});
  PlayRun(1);
  SaveOnline();
  PlayRun(1);
  SaveOnline();
  EXPECT_EQ(RunsAtBackend(), 3);

  PlayRun(1);
  // Sent but not awaited: the kill below comes between the backend's storing and the device's
  // hearing of it.
  Profiles().SaveProfileOnline();
  while (!Network::IsBusy()) Step();
  Network::WaitWhileBusy(10);                                    // The answer is there, but no frame takes it.
  Server.AddFault({.Kind = Fault::Refuse, .Path = "/profile"});  // Nor does the next start find out.
  StartGame();
  PlayRun(1);
  SaveOnline();
  // Three runs from before, one stored unnoticed and one after the start make five.
  EXPECT_EQ(RunsAtBackend(), 5);
  EXPECT_THAT(Conflicts, IsEmpty());
}

}  // namespace

}  // namespace Tevo::Vaskor
