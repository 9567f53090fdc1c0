/*
 * Checks what the player gets through others: friends and their runs, linked accounts, mail and
 * promo codes. The fixture's constructor starts the game, and the tests then call the controllers
 * against the local server, often overlapping two calls or breaking one of them. What counts is
 * that a gift is paid once, that a failure in one place does not stop the rest, and that listeners
 * hear the outcome.
 */
#include <cerrno>

#include "backend/People.h"
#include "controllers/online/OnlineTest.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "harness/ServiceRecorder.h"
#include "platform/storage/DiskHook.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {
namespace {

struct FriendsAndGiftsTest : OnlineTest {
  FriendsAndGiftsTest() { StartGame(); }

  // Looked up through the hub at each call, so that it is the running game's controller also after
  // another StartGame.
  static BaseFriendsMetaController& Friends() { return Hub().LeaderboardsController().FriendsMetaController; }
  static BaseMailboxMetaController& Mailbox() { return Hub().MailboxController(); }
};

TEST_F(FriendsAndGiftsTest, AFriendsRunsPayOnce) {
  Connect();
  ASSERT_THAT(Friends().Friends, SizeIs(1));
  EXPECT_EQ(Friends().Friends[0]->Highscore,
            Backend::People::HighscoreOf(Backend::People::Friends[0], Clock::UtcNow()));
  for (int tap = 0; tap < 2; ++tap) Hub().LeaderboardsController().CollectFriendRun(*Friends().Friends[0]);
  EXPECT_THAT(Coins() - 300, testing::AllOf(testing::Ge(250), testing::Le(349)));

  StartGame();
  ASSERT_THAT(Friends().Friends, SizeIs(1));
  EXPECT_EQ(Friends().Friends[0]->RunsSinceLastCollect(), 0);
}

TEST_F(FriendsAndGiftsTest, AListThatLacksAPageIsNotSent) {
  Accounts().Friends = {{"friend-1", "Mika"}, {"friend-2", "Noor"}};
  Accounts().FriendsPerPage = 1;
  Connect();
  Server.ForgetRequests();
  Harness::ServiceRecorder calls;
  const Future<bool> befriending = Start(Friends().BefriendAllFriendsAsync());
  // Take empties the recorder, so the calls are added up over the frames until the second page has
  // been asked for.
  ASSERT_TRUE(StepUntil([&, pages = 0u]() mutable { return (pages += calls.Take().size()) >= 2; }));
  Accounts().Facebook.Fails = true;
  EXPECT_TRUE(Await(befriending));
  // With half the list missing the game must not send it, but it still fetches the friends that
  // the backend knows.
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("GET friends", "POST metrics/friends"));
  EXPECT_THAT(Friends().Friends, SizeIs(2));
}

TEST_F(FriendsAndGiftsTest, AnIdThatIsTakenCountsAsLinkedOnlyWhenItIsOurs) {
  Await(Client().LinkSocialID({{SocialProviderID::Facebook}, "robin"}));
  // The ID is already taken, here by this very account, and the game has to find out that it is
  // the owner itself.
  EXPECT_TRUE(Await(Friends().LinkSocialIDAsync("robin", SocialProviderID::Facebook)));
  EXPECT_FALSE(Await(Friends().LinkSocialIDAsync("friend-1", SocialProviderID::Facebook)));
}

TEST_F(FriendsAndGiftsTest, SigningOutOfAllGoesOnAfterAFailure) {
  Connect(SocialProviderID::Facebook);
  Connect(SocialProviderID::PlayGames);
  EXPECT_FALSE(Connect(SocialProviderID::Google));
  const auto signOut = [](auto done) { SocialProviderConnectionHelper::SignOutFromAllProvidersAsync(done); };
  Server.AddFault({Fault::Refuse, "facebook/disconnect"});
  EXPECT_FALSE(AnswerOf(signOut));
  EXPECT_TRUE(Provider(SocialProviderID::Facebook)->IsConnected());
  EXPECT_FALSE(Provider(SocialProviderID::PlayGames)->IsConnected());
  // Friends and links are dropped on the device even though Facebook is still connected.
  EXPECT_THAT(Friends().Friends, IsEmpty());
  EXPECT_THAT(Profile().LinkedSocialProviders, IsEmpty());

  EXPECT_TRUE(AnswerOf(signOut));
  EXPECT_TRUE(Auth().IsUserAnonymous());
  EXPECT_THAT(*UserAtBackend().GetDict("socialIds"), IsEmpty());
}

TEST_F(FriendsAndGiftsTest, MailIsFetchedEveryFiveMinutesAndNeverDoubled) {
  const Future<int> first = Start(Mailbox().FetchMail());
  Mailbox().NeedsRefresh = true;
  EXPECT_EQ(Await(Mailbox().FetchMail()), 2);
  Await(first);
  EXPECT_THAT(Mailbox().Mailbox, SizeIs(2));

  Await(Mailbox().MarkRead(Mailbox().Mailbox[1]));
  Pass(TimeSpan::FromMinutes(4));
  // Four minutes are too soon for another request, and the box has let go of the mail that was
  // read.
  EXPECT_EQ(Await(Mailbox().FetchMail()), 0);
  EXPECT_THAT(Mailbox().Mailbox, SizeIs(1));
  Pass(TimeSpan::FromMinutes(1));
  EXPECT_EQ(Await(Mailbox().FetchMail()), 1);
  // The backend still lists the read mail, so a real fetch brings the box back to two.
  EXPECT_THAT(Mailbox().Mailbox, SizeIs(2));
}

TEST_F(FriendsAndGiftsTest, AnAccountThatComesDuringAFetchGetsItsOwnMail) {
  const Future<int> fetch = Start(Mailbox().FetchMail());
  // The end of the running fetch must not clear this flag, or the next fetch would be skipped as
  // too early.
  Mailbox().NeedsRefresh = true;
  Await(fetch);
  EXPECT_EQ(Await(Mailbox().FetchMail()), 2);
}

TEST_F(FriendsAndGiftsTest, AMailIsClaimedOnceAndAFailedReadStillMovesOn) {
  std::vector<std::string> heard;
  Mailbox().MailClaimed.Add([&](const std::optional<std::vector<Meta::Data::RewardItemData>>& rewards) {
    heard.push_back(rewards ? rewards->at(0).ID : "nothing");
  });
  Mailbox().MailRead.Add([&] { heard.push_back("read"); });
  Await(Mailbox().FetchMail());
  const std::shared_ptr<Mail> mail = Mailbox().TryGetUnreadMail();
  const Future<bool> claim = Start(Mailbox().ClaimMail(mail));
  EXPECT_FALSE(Await(Mailbox().ClaimMail(mail)));
  EXPECT_TRUE(Await(claim));
  Server.AddFault({Fault::HangUp});
  Await(Mailbox().MarkRead(mail));
  EXPECT_THAT(heard, ElementsAre("Coins", "nothing", "read"));
}

TEST_F(FriendsAndGiftsTest, APromoCodeIsAcceptedOnceAndElseDeclinedWithTheStatus) {
  BasePromoCodesMetaController& codes = Hub().PromoCodeController();
  std::string heard;
  codes.CodeAccepted.Add(
      [&](const std::vector<Meta::Data::RewardItemData>& rewards) { heard += Format("{0} for ", rewards.size()); });
  codes.CodeRedeemed.Add([&](const std::string& code) { heard += code; });
  codes.CodeDeclined.Add([&](int status) { heard += std::to_string(status); });
  Start(codes.Redeem("welcome"));
  Await(codes.Redeem("WELCOME"));
  // The accepted code writes "2 for " and then "welcome". The second spelling counts as the same
  // code and is declined with 409.
  EXPECT_EQ(std::exchange(heard, ""), "2 for welcome409");
  const struct {
    // Body is null where the backend is to answer by itself. An answer without attachments is
    // declined as 400 although its status was 200, while an empty list is accepted.
    const char *Code, *Body, *Heard;
  } cases[] = {{"other", nullptr, "404"}, {"bare", "{}", "400"}, {"empty", R"({"attachments": []})", "0 for empty"}};
  for (const auto& each : cases) {
    if (each.Body) Server.AddFault({.Kind = Fault::Refuse, .Status = 200, .Body = each.Body});
    Await(codes.Redeem(each.Code));
    EXPECT_EQ(std::exchange(heard, ""), each.Heard);
  }
}

TEST_F(FriendsAndGiftsTest, AGiftWaitsWhileTheDiskIsFull) {
  const auto takeGifts = [this] {
    const auto grant = [](const std::vector<Meta::Data::RewardItemData>& rewards) {
      Hub().RewardsController().AddRewardsToWallet(rewards, Meta::Data::RewardOrigin::Mailbox);
      Profiles().SaveProfileLocally(false);
    };
    Mailbox().MailClaimed.Add([=](const auto& rewards) {
      if (rewards) grant(*rewards);
    });
    Hub().PromoCodeController().CodeAccepted.Add(grant);
    Await(Mailbox().FetchMail());
    Await(Mailbox().ClaimMail(Mailbox().TryGetUnreadMail()));
    Await(Hub().PromoCodeController().Redeem("WELCOME"));
  };
  {
    // Fails writes alone; 0 lets the other operations through.
    const DiskHook full(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Write ? ENOSPC : 0; });
    takeGifts();
    // Has to happen inside the block, so that the game goes down while nothing can be written.
    RestartEngine();
  }
  Lines.TakeErrors();
  StartGame();
  takeGifts();
  // Both gifts can be had again after the restart and are paid once: 300 + 500 + 2500 = 3300.
  EXPECT_EQ(Coins(), 300 + 500 + 2500);
}

}  // namespace

}  // namespace Tevo::Vaskor
