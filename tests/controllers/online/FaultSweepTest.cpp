/*
 * Repeats a whole session with one request spoilt at a time and checks that progress, gifts, data
 * requests and medals come out as if nothing had gone wrong. Sweep starts a new player for each
 * round, and the session calls BeginTrouble and EndTrouble round the part under test. These two
 * share Number, which picks the request to spoil, and WasReached, which ends the sweep once Number
 * lies beyond the requests made.
 */
#include "controllers/online/OnlineTest.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"

namespace Tevo::Vaskor {
namespace {

using Rewards = std::vector<Meta::Data::RewardItemData>;

/// Plays a session again and again with a new player, each time with the next request going wrong.
struct FaultSweepTest : OnlineTest, testing::WithParamInterface<Fault::Effect> {
  /// Gives the number of requests that were hit.
  int Sweep(const std::function<void()>& session) {
    for (Number = 0; !HasFailure(); ++Number) {
      SCOPED_TRACE(Number);
      Player = Format("device{0}", Number);
      Restart();
      session();
      // The fault hits request Number + 1. A session of 16 requests is thus hit in rounds 0 to 15,
      // and round 16 runs unharmed, ends the loop and gives 16.
      if (!WasReached) break;
    }
    return Number;
  }

  void Restart() { StartGame(Player); }

  void BeginTrouble() {
    // The requests of the start-up have to be over, or they would be counted as the session's.
    Settle();
    Server.ForgetRequests();
    Server.AddFault({.Kind = GetParam(), .After = Number, .Milliseconds = 60});
  }

  void EndTrouble() {
    // Requests still under way count too, so they must end before the comparison.
    Settle();
    WasReached = std::ssize(Server.Requests()) > Number;
    Server.ClearFaults();
  }

  /// As the screens do it: the rewards are granted and saved when they are announced.
  void TakeGifts() {
    const auto grant = [](const Rewards& rewards) {
      Profile().Wallet.AddCurrency(CurrencyType::Coins, rewards.at(0).Value);
      Profiles().SaveProfileLocally(false);
    };
    BaseMailboxMetaController& mailbox = Hub().MailboxController();
    mailbox.MailClaimed.Add([=](const std::optional<Rewards>& rewards) {
      if (rewards) grant(*rewards);
    });
    Hub().PromoCodeController().CodeAccepted.Add(grant);
    mailbox.NeedsRefresh = true;
    Await(mailbox.FetchMail());
    // Runs over a copy, since the mailbox can change while a claim or a read is awaited. A mail
    // with attachments is marked read only after its claim has succeeded, so that its gift can
    // still be fetched after a failure.
    for (const std::shared_ptr<Mail>& mail : std::vector(mailbox.Mailbox))
      if (!mail->IsRead() && (mail->Attachments.empty() || Await(mailbox.ClaimMail(mail))))
        Await(mailbox.MarkRead(mail));
    Await(Hub().PromoCodeController().Redeem("WELCOME"));
  }

  int Number = 0;
  bool WasReached = false;
};

TEST_P(FaultSweepTest, ProgressIsKeptAndNoConflictIsMadeUp) {
  const auto session = [this] {
    PlayRun(10);
    BeginTrouble();
    // The fault may spoil the first try, but there is only one, so the second has to succeed.
    EXPECT_TRUE(Connect() || Connect());
    PlayRun(10);
    Profiles().FinishRun(5000);
    Profiles().SaveProfileOnline();
    Server.ExpireIdTokens();
    PlayRun(10);
    SaveOnline();
    EndTrouble();

    Restart();
    PlayRun(10);
    SaveOnline();
    EXPECT_EQ(Coins(), 340);
    EXPECT_EQ(Profile().Highscore, 5000);
    EXPECT_EQ(RunsAtBackend(), 4);
    EXPECT_THAT(Conflicts, IsEmpty());
  };
  EXPECT_GT(Sweep(session), 15);
}

TEST_P(FaultSweepTest, AMailAndACodePayExactlyOnce) {
  const auto session = [this] {
    Connect();
    BeginTrouble();
    TakeGifts();
    EndTrouble();
    // The first start may make up for what the fault prevented; the second shows that nothing is
    // paid again.
    for (int start = 0; start < 2; ++start) {
      Restart();
      TakeGifts();
      EXPECT_EQ(Coins(), 300 + 500 + 2500);
    }
    EXPECT_EQ(Hub().MailboxController().UnreadCount(), 0);
    EXPECT_THAT(Hub().LocalStorage().OpenClaimIds, IsEmpty());
  };
  EXPECT_GE(Sweep(session), 5);
}

TEST_P(FaultSweepTest, ACopyAndADeletionComeThroughAtTheSecondTryAndCostNoProgress) {
  const auto privacy = []() -> auto& { return Hub().DataProtectionController(); };
  const auto triesTwice = [this](const auto& request) {
    bool isDone = false;
    for (int time = 0; time < 2 && !isDone; ++time) {
      isDone = AnswerOf(request);
      Pass(TimeSpan::FromMinutes(1));
    }
    return isDone;
  };
  const auto session = [&] {
    privacy().SetUserAge(30);
    PlayRun(10);
    Connect();
    // Noted now, because the deletion leaves the device with another user.
    const std::string user = *Auth().UserId();
    BeginTrouble();
    EXPECT_TRUE(triesTwice([&](auto done) { privacy().RequestDataDownload(done); }));
    EXPECT_TRUE(
        triesTwice([&](auto done) { privacy().DeleteMyData([done](bool is, JobRequestStatus) { done(is); }); }));
    EndTrouble();

    Restart();
    EXPECT_FALSE(Server.User(user).ContainsKey("profile"));
    EXPECT_NE(Auth().UserId(), user);
    EXPECT_EQ(Coins(), 310);
    EXPECT_THAT(Conflicts, IsEmpty());
  };
  EXPECT_GE(Sweep(session), 5);
}

TEST_P(FaultSweepTest, AWeeksScoreBringsItsMedalOnceAndStaysOutOfTheNext) {
  const auto topRun = []() -> auto& { return Hub().TopRunController(); };
  const auto fetch = [&] {
    // A score still being sent has to arrive first, or the fetched week could lack it.
    Settle();
    Await(topRun().FetchAndSetTournamentAsync(true));
    Settle();
  };
  const auto session = [&] {
    Connect();
    BeginTrouble();
    Profiles().FinishRun(200'000);
    fetch();
    Pass(TimeSpan::FromDays(7));
    fetch();
    EndTrouble();

    Restart();
    fetch();
    ASSERT_TRUE(topRun().ActiveTopRun && topRun().HasUnclaimedTopRunReward());
    EXPECT_EQ(topRun().ActiveTopRun->Me->scores.past, 200'000);
    EXPECT_EQ(topRun().ActiveTopRun->Me->scores.current, 0);
    topRun().CollectTopRunReward(topRun().ActiveTopRun->Me->PastBracket);
    Restart();
    fetch();
    EXPECT_FALSE(topRun().HasUnclaimedTopRunReward());
  };
  EXPECT_GE(Sweep(session), 4);
}

// Five kinds of fault for four tests make 20 sweeps.
INSTANTIATE_TEST_SUITE_P(, FaultSweepTest,
                         testing::Values(Fault::Delay, Fault::HangUp, Fault::Refuse, Fault::Unanswered,
                                         Fault::CutBody));

}  // namespace
}  // namespace Tevo::Vaskor
