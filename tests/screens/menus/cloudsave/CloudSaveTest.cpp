/*
 * Plays through the online save as a player meets it: connecting an account, choosing between a
 * local and a remote save, restoring an old one, and buying or entering a code while a choice is
 * due. The fixture reaches a conflict in two ways. ChangeDevice uploads a save and then starts
 * again with an emptied data folder, while AskToChoose shows the question directly and records the
 * answers. The tests then compare the profile in memory with the one at the test server. The last
 * suite calls the comparison of two saves without any screens.
 */
#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/channels/EventChannel.h"
#include "harness/Fields.h"
#include "harness/HubTest.h"
#include "harness/game/OnlineGameTest.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "migration/OldSaves.h"
#include "migration/save/PelmoPlatform.h"
#include "offers/products/PurchaseFlowController.h"
#include "platform/loop/Application.h"
#include "platform/storage/Folders.h"
#include "platform/ui/widgets/TextField.h"
#include "run/flow/ShowView.h"
#include "screens/menus/cloudsave/ConflictResolveSlice.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/widgets/TapAreas.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;

class CloudSave : public OnlineGameTest {
 protected:
  /// The first time, a tap beside the restore button closes its highlight.
  testing::AssertionResult OpensThePopup() { return Presses({"Settings", "OnlineSave", "Spotlight/Hint"}); }

  /// A veteran saves online, and then another device is switched on.
  void ChangeDevice(Harness::GameSetup other) {
    // A failed ASSERT_TRUE leaves just this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE
    // to stop the test as well.
    ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran}));
    ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}) && Player().Sees("PlayGames/Disconnect"));
    // The upload must be complete before the restart. Once the folder is emptied, the server has
    // the sole copy of the veteran's save.
    Await(Hub().ProfileController().SaveProfileOnlineAsync());
    RestartEngine();
    Folders::DeleteRecursively(DataFolder.Path());
    Folders::Create(DataFolder.Path());
    other.Seed = 2;
    ASSERT_TRUE(StartsOnline(other));
  }

  /// Gives where the answers will stand.
  static std::shared_ptr<std::vector<ConflictResolveResult>> AskToChoose() {
    // The list is shared with the callback, which may answer long after this function has
    // returned. A second answer would be appended, so tests can also see that a question was
    // answered twice.
    const auto answers = std::make_shared<std::vector<ConflictResolveResult>>();
    const auto conflict = std::make_shared<ConflictResolveStateInfo>();
    // Both sides are the same profile, so either answer leaves the same contents and the test
    // looks at the flow alone.
    conflict->LocalProfile = conflict->RemoteProfile = Hub().Profile();
    conflict->OnConflictResolved = [answers](ConflictResolveResult result) { answers->push_back(result); };
    ShowView(Resources::Load<UI::ViewConfig>("views/030_SaveConflict"), conflict);
    return answers;
  }

  std::int64_t HighscoreAtBackend() const {
    // A user must be signed in, as the id is dereferenced. The save lies in the user's "profile"
    // dictionary as text under a second "profile" key, hence the extra parse.
    const auto user = Server.User(*AuthenticationHelper::Instance().UserId());
    return Backend::JsonDict::Deserialize(user.GetDict("profile")->ValueOr("profile").ToText())->GetInt64("highscore");
  }
};

// The parameter pairs the side whose Keep button is pressed with the highscore that both the game
// and the server must have afterwards.
class SaveConflict : public CloudSave, public testing::WithParamInterface<std::pair<const char*, int>> {};

TEST_P(SaveConflict, IsSettledOnlyByAChoiceWhichHoldsOnBothSides) {
  const auto [side, highscore] = GetParam();
  // The edited save makes the local highscore 777, while the server keeps the veteran's 250000.
  ASSERT_NO_FATAL_FAILURE(ChangeDevice({.EditSave = [] { Profile().Highscore = 777; }}));
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}));
  ASSERT_TRUE(Shows("030_SaveConflict"));
  EXPECT_TRUE(Player().Reads("Local/HighScore/Number", "777"));
  EXPECT_TRUE(Player().Sees("Remote/Further"));
  EXPECT_TRUE(Player().SeesNo("Local/Further"));
  // Escape must not settle the question: MoreInfo can still be pressed after it.
  Player().Types(Key::Escape);
  ASSERT_TRUE(Presses({"MoreInfo"}));
  EXPECT_TRUE(Player().Reads("Remote/Coins/Number", "500000"));
  ASSERT_TRUE(Presses({"Close", std::string(side) + "/Keep"}));

  ASSERT_TRUE(Shows("705_CloudSave") && Player().Sees("PlayGames/Disconnect"));
  // The kept save reaches the server some steps after the choice, so this waits until both sides
  // agree. With "Remote" both must come to 250000, with "Local" both to 777.
  EXPECT_TRUE(StepUntil([&, best = highscore] { return HighscoreAtBackend() == best && Profile().Highscore == best; }));
  EXPECT_THAT(Reported("social_link_requested", "status"), ElementsAre("account_linked"));
  ASSERT_TRUE(Presses({"Close"}));
  // A restart reads the profile anew, which shows that the choice was also stored on the device.
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(Profile().Highscore, highscore);
}

// The lambda names each case after its side, so a failure ends in /Local or /Remote.
INSTANTIATE_TEST_SUITE_P(, SaveConflict, testing::Values(std::pair("Local", 777), std::pair("Remote", 250'000)),
                         [](const auto& info) { return std::string(info.param.first); });

TEST_F(CloudSave, AnAnswerThatComesDuringTheQuestionStillFreesTheScreen) {
  ASSERT_TRUE(StartsAtHome());
  const auto busy = Named<Common::EventChannelBool>("BusyOverlay");
  // Two waits are raised and then lowered one at a time. The first ends while the question is
  // open, the second after it is answered, so the overlay has to keep count while it is hidden.
  for (int waits = 0; waits < 2; ++waits) busy->Raise(true);
  AskToChoose();
  ASSERT_TRUE(Shows("030_SaveConflict"));
  EXPECT_FALSE(ThinkingOverlay::IsShowing());
  busy->Raise(false);
  ASSERT_TRUE(Presses({"Remote/Keep"}) && Shows("100_Home"));
  // One wait is still left, so the overlay returns as soon as the question is gone.
  EXPECT_TRUE(ThinkingOverlay::IsShowing());
  busy->Raise(false);
  EXPECT_FALSE(ThinkingOverlay::IsShowing());
}

TEST_F(CloudSave, ACodeWaitsForTheChoiceBetweenTwoSavesAndPaysIntoTheKeptOne) {
  ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran}));
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}) && Player().Sees("PlayGames/Disconnect"));
  // This goes to the server without passing through the game's own profile. Its different
  // profileID and its highscore make it a rival to the veteran's save.
  const std::string ofAnotherDevice = R"({"version": 2, "profileID": "other", "totalRuns": 3, "highscore": 777})";
  Await(MetaServiceHelper::Instance().StoreProfile({ofAnotherDevice}));
  ASSERT_TRUE(Presses({"Close", "PromoCode"}) && Shows("130_PromoCodes"));
  FindFirstComponent<TextField>()->SetText("WELCOME");
  // Sending the code brings up the conflict first, so Remote/Keep is pressed before any reward
  // appears.
  ASSERT_TRUE(Presses({"Send", "Remote/Keep"}));
  ASSERT_TRUE(TakesRewardsUntil("130_PromoCodes"));
  // 777 shows that the remote save was kept, so the balance below is that save's with the code
  // paid in.
  EXPECT_EQ(Profile().Highscore, 777);
  EXPECT_EQ(Balance(Coins), 2500);
}

TEST_F(CloudSave, AConflictThatMeetsARunIsAskedAfterwards) {
  ASSERT_TRUE(StartsRunning());
  Profile().Highscore = 200'000;
  const auto answers = AskToChoose();
  // The question comes up for a moment and then gives way to the run, so both views are awaited in
  // this order.
  ASSERT_TRUE(StepUntil([] { return CurrentView() == "030_SaveConflict"; }) && Shows("800_Game", 50));
  const auto busy = Named<Common::EventChannelBool>("BusyOverlay");
  busy->Raise(true);
  EXPECT_TRUE(ThinkingOverlay::IsShowing()) << "Nothing is asked now.";
  busy->Raise(false);

  Raise("PlayerQuitRun");
  // Once the run is over the question returns, and its answer leads on to the end screen.
  ASSERT_TRUE(Presses({"Remote/Keep"}) && Shows("810_EndRun"));
  // Further steps give a repeated question time to appear. The single entry in the answers shows
  // that the callback ran once.
  Step(20);
  EXPECT_EQ(CurrentView(), "810_EndRun");
  EXPECT_THAT(*answers, ElementsAre(ConflictResolveResult::Remote));
}

TEST_F(CloudSave, ANewDeviceTakesTheSaveWithoutAskingAndSkipsTheTutorial) {
  ASSERT_NO_FATAL_FAILURE(ChangeDevice({.Save = Harness::Save::PastAgeGate}));
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}));
  ASSERT_TRUE(Shows("100_Home", 2000));
  EXPECT_FALSE(ThinkingOverlay::IsShowing());
  // The highscore is the veteran's, so the uploaded save has replaced the local one although no
  // conflict was shown.
  EXPECT_TRUE(Player().Reads("Highscore", "250000"));
  ASSERT_TRUE(Presses({"Play"}));
  EXPECT_TRUE(Shows("800_Game"));
}

TEST_F(CloudSave, FacebookPaysOnceHoweverOftenItIsConnected) {
  ASSERT_TRUE(StartsOnline());
  const auto gift = Hub().CharactersController().GetSpecialCharacterIdentifier(SpecialCharacterType::FacebookLogin);
  Accounts().Facebook.Refuses = true;
  ASSERT_TRUE(OpensThePopup() && Presses({"Facebook/Connect", "Account/Connect"}));
  EXPECT_TRUE(Player().Sees("Account/Failed"));
  EXPECT_FALSE(Hub().CharactersController().IsOwned(gift));

  Accounts().Facebook.Refuses = false;
  // Taken after the refused attempt and before the successful one, so the difference is what
  // connecting has paid.
  const int before = Balance(Coins);
  ASSERT_TRUE(Presses({"Account/Connect"}));
  ASSERT_TRUE(TakesRewardsUntil("705_CloudSave"));
  EXPECT_TRUE(Hub().CharactersController().IsOwned(gift));
  const int after = Balance(Coins);
  EXPECT_GT(after, before);

  // No rewards are collected on this second round. The balance must equal the one after the first
  // payment.
  ASSERT_TRUE(Presses({"Facebook/Disconnect", "Facebook/Connect", "Account/Connect"}));
  ASSERT_TRUE(Player().Sees("Facebook/Disconnect"));
  EXPECT_EQ(Balance(Coins), after);
  EXPECT_THAT(Reported("social_link_requested", "status"),
              ElementsAre("linking_failed", "account_linked", "account_unlinked", "account_linked"));
}

TEST_F(CloudSave, APurchaseWhoseSaveOutlastsTheTimeoutStillEndsInItsOwnReward) {
  ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran}));
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}) && Player().Sees("PlayGames/Disconnect"));
  ASSERT_TRUE(Presses({"Close", "Back"}) && Shows("100_Home"));
  PurchaseFlowController& flow = *FindFirstComponent<PurchaseFlowController>();
  // These fields make the purchase wait for an online save, and let the overlay give up after .2
  // seconds.
  Harness::SetField(&flow, "_saveOnlineAfterPurchase", true);
  Harness::SetField(&flow, "_thinkingOverlayTimeout", .2f);
  const auto heldBoxes = [] {
    return Hub().RewardsController().CountLootBoxesInQueue(BaseRewardsMetaController::HeldLootBoxes);
  };

  // The delay of 1000 seconds far outlasts the overlay's .2, so the save stays open until
  // ClearFaults.
  Server.AddFault({.Kind = Fault::Delay, .Path = "profile/safe", .Milliseconds = 1'000'000});
  int successes = 0;
  flow.DoPurchase(Hub().DataManager().Products()->GetProduct("mystery_box"), [&] { ++successes; });
  EXPECT_EQ(heldBoxes(), 1) << "It would be lost if the player left now.";
  EXPECT_TRUE(StepUntil([] { return !ThinkingOverlay::IsShowing(); }));
  // The timeout takes away the overlay but does not report success. The callback waits for the
  // save itself.
  EXPECT_EQ(successes, 0);

  // The next purchase is under way when it ends.
  Harness::SetField(&flow, "_thinkingOverlayTimeout", 1000.f);
  // A second flow now owns the overlay, with a timeout too long to interfere. When the first save
  // ends, it must report its success without hiding the overlay of the second.
  flow.StartPurchaseFlow();
  Server.ClearFaults();
  ASSERT_TRUE(StepUntil([&] { return successes == 1; }));
  EXPECT_TRUE(ThinkingOverlay::IsShowing());
  flow.HideOverlay();
  EXPECT_TRUE(Shows("751_OpenLootbox"));
  // The box still counts as held while its opening screen is shown.
  EXPECT_EQ(heldBoxes(), 1);
}

TEST_F(CloudSave, APurchaseThatTheChosenSaveDoesNotHoldShowsNoReward) {
  ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran}));
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}) && Player().Sees("PlayGames/Disconnect"));
  ASSERT_TRUE(Presses({"Close", "Back"}) && Shows("100_Home"));
  Await(Hub().ProfileController().SaveProfileOnlineAsync());
  // The server has the save from before the purchase. With the remembered hash changed and the
  // unanswered ones cleared, the save that follows the purchase meets a conflict.
  Hub().LocalStorage().SavedRemoteHash = "of an earlier save";
  Hub().LocalStorage().UnansweredHashes.clear();

  const int coins = Balance(Coins);
  int successes = 0;
  FindFirstComponent<PurchaseFlowController>()->DoPurchase(Hub().DataManager().Products()->GetProduct("coinPack_2"),
                                                           [&] { ++successes; });
  ASSERT_TRUE(Shows("030_SaveConflict") && Presses({"Remote/Keep"}));
  ASSERT_TRUE(StepUntil([&] { return successes == 1; }));
  // Gives a late reward screen time to appear. The remote save lacks the bought coins, so the
  // balance must stay as it was and home must remain in view.
  StepSeconds(2);
  EXPECT_EQ(Balance(Coins), coins);
  EXPECT_EQ(CurrentView(), "100_Home");
  EXPECT_FALSE(ThinkingOverlay::IsShowing());
  Lines.TakeWarnings();
}

TEST_F(CloudSave, ConnectingBlocksEvenTheBackKeyUntilTheFocusIsLost) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(OpensThePopup() && Presses({"PlayGames/Connect"}));
  // Checked right after the press, while connecting is still under way. Escape has no effect then,
  // and the block is lifted once the account is connected.
  EXPECT_TRUE(UI::InteractionBlocker::IsBlocking());
  Player().Types(Key::Escape);
  EXPECT_EQ(CurrentView(), "705_CloudSave");
  ASSERT_TRUE(Player().Sees("PlayGames/Disconnect"));
  EXPECT_FALSE(UI::InteractionBlocker::IsBlocking());

  ASSERT_TRUE(Presses({"PlayGames/Disconnect"}));
  // Losing the focus lifts the block within one step, even with a disconnect just begun. That
  // disconnect still takes effect, as the Connect button shows.
  Application::Current().SetFocus(false);
  Step();
  EXPECT_FALSE(UI::InteractionBlocker::IsBlocking());
  Application::Current().SetFocus(true);
  EXPECT_TRUE(Player().Sees("PlayGames/Connect"));
}

TEST_F(CloudSave, TheHighlightStartsARestoreOnceAndOnlySuccessTakesTheButtonAway) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(Presses({"Settings", "OnlineSave"}) && Shows("705_CloudSave"));
  // Raises the mask's own click event, as a tap on the highlighted button would. No old save
  // exists yet, so the restore fails.
  FindFirstComponent<UI::UIMask>()->OnClickedInsideMask.Raise();
  EXPECT_TRUE(Player().Reads("Title", "Nothing restored"));
  ASSERT_TRUE(Presses({"Positive", "Close", "OnlineSave"}));
  EXPECT_TRUE(Player().Sees("Restore"));
  // One request and one failure, though the popup was opened twice: opening it again starts no
  // further restore.
  EXPECT_THAT(Reported("save_game_transfer", "status"), ElementsAre("Requested", "Failed"));

  // Puts an old save where the game looks for it, so the same button now succeeds.
  Files::Write(PelmoPlatform::GetCloudsaveFilename(), OldSave("veteran"), {.CreateFolders = true});
  ASSERT_TRUE(Presses({"Restore"}) && Player().SeesNo("Restore"));
  EXPECT_TRUE(Profile().IsMigrated);
  ASSERT_TRUE(Presses({"Close", "OnlineSave"}) && Shows("705_CloudSave"));
  EXPECT_TRUE(Player().SeesNo("Restore"));
}

class BetterSave : public Harness::HubTest {};

TEST_F(BetterSave, IsDecidedByTheMultiplierAndThenByTheHighScore) {
  using enum BetterSaveState;
  // The mission set decides first: 4 against 3 wins although the score is 1 against 9'000'000'000,
  // a number that needs 64 bits. With equal sets the score decides, so 1 beats -5. In the last row
  // 900 and 800 count as equal, and 2 beats 1.
  const struct {
    int LocalSet, RemoteSet;
    std::int64_t LocalScore, RemoteScore;
    BetterSaveState Better;
  } cases[] = {{3, 3, 10, 10, None},
               {4, 3, 1, 9'000'000'000, LocalBetter},
               {3, 3, -5, 1, RemoteBetter},
               {900, 800, 1, 2, RemoteBetter}};  // Sets beyond the story's add nothing.
  for (const auto& row : cases) {
    ProfileState local, remote;
    local.MissionInfo.CurrentMissionSet = row.LocalSet;
    remote.MissionInfo.CurrentMissionSet = row.RemoteSet;
    local.Highscore = row.LocalScore;
    remote.Highscore = row.RemoteScore;
    EXPECT_EQ(ConflictResolveSlice::GetBetterSaveState(local, remote), row.Better) << row.LocalSet;
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
