/*
 * Starts the game against a local backend and checks what reaches the server and which account
 * comes of it. No POST may go out before the age questions are answered, a hanging or refusing
 * social service must not keep the player from home, and a server that has lost its state leads to
 * a new account with the old coins. The last test swaps the backend between two starts while the
 * saved progress stays.
 */
#include <gmock/gmock.h>

#include "account/auth/AuthenticationHelper.h"
#include "account/social/SocialManager.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "harness/game/OnlineGameTest.h"
#include "platform/services/Services.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {
namespace {

using Harness::Save;
using testing::Each;
using testing::HasSubstr;
using testing::Not;

class OnlineStart : public OnlineGameTest {
 protected:
  static AuthenticationHelper& Account() { return AuthenticationHelper::Instance(); }
};

TEST_F(OnlineStart, NobodyGetsAnAccountBeforeHeWasAskedForHisAge) {
  Harness::GameSetup setup{.Save = Save::None};
  Harness::PlayOnline(setup, Server);
  Launch(setup);
  ASSERT_TRUE(Shows("020_AgeGate"));
  Step(30);
  // Registering is a POST, as the later check shows, so a start without one has registered nobody.
  // Other calls are allowed.
  EXPECT_THAT(Server.TakeCalls(), Each(Not(testing::StartsWith("POST"))));
  EXPECT_FALSE(Account().IsSignedIn());

  ASSERT_TRUE(Presses({"AgeSlider", "ConfirmAge", "ConfirmData", "Give"}));
  ASSERT_TRUE(ReachesHome());
  EXPECT_THAT(Server.TakeCalls(), testing::Contains("POST auth/register").Times(1));
  EXPECT_TRUE(StepUntil([] { return Hub().TopRunController().ActiveTopRun != nullptr; }));
}

/// A sign-in that was kept from an earlier run, at a service that says nothing from some point on.
struct SilentFacebook : IFacebookSignIn {
  // With false, done is never called and whoever waits for it waits for good. With true the
  // service reports a kept login and token, but LogIn and GetFromGraph still drop their callbacks.
  explicit SilentFacebook(bool initializes) : _initializes(initializes) {}
  void Initialize(Action<> done) override {
    if (_initializes) done();
  }
  bool IsInitialized() const override { return _initializes; }
  void LogIn(const std::vector<std::string>&, Action<>) override {}
  void LogOut() override {}
  bool IsLoggedIn() const override { return _initializes; }
  std::optional<AccessToken> CurrentToken() const override { return AccessToken{"robin", "token"}; }
  void GetFromGraph(const std::string&, Action<GraphResult>) override {}

 private:
  bool _initializes;
};

TEST_F(OnlineStart, NoSocialServiceHoldsItUp) {
  // Captures the flag by value, because the hook runs after this call has returned.
  const auto goesSilent = [](bool initializes) {
    return [initializes] {
      Services::Offer<IFacebookSignIn>("Silent", [=] { return std::make_shared<SilentFacebook>(initializes); });
      Services::Choose<IFacebookSignIn>("Silent");
    };
  };
  const std::function<void()> troubles[] = {goesSilent(false), goesSilent(true), [] {
                                              Accounts().Facebook.IsSignedIn = true;
                                              Accounts().CancelsGraphRequests = true;
                                            }};
  for (const auto& trouble : troubles) {
    Launch({.BeforeFirstFrame = trouble});
    EXPECT_TRUE(ReachesHome());
    // A start that sat out a long timeout would still reach home, but fails here.
    EXPECT_LT(Time::RealTime(), 8);
  }
  EXPECT_TRUE(SocialManager::Instance().IsConnectedToAnySocialProviders());
}

TEST_F(OnlineStart, ALostServerStateLeadsToANewAccountWithTheOldProgress) {
  ASSERT_TRUE(StartsOnline({.Save = Save::Veteran}));
  ASSERT_TRUE(Presses({"Ranks", "Invite", "Connect"}) && TakesRewardsUntil("600_TopRun"));
  // Kept for after the restart, when the id must differ and the coins must not.
  const std::optional<std::string> user = Account().UserId();
  const int coins = Balance(Coins);
  StepSeconds(1);

  const Harness::LocalBackend another;
  Harness::PlayOnline(Setup, another);
  ASSERT_TRUE(RestartsAtHome());
  // Being signed in is not enough, since the old id would satisfy that too.
  ASSERT_TRUE(StepUntil([&] { return Account().IsSignedIn() && Account().UserId() != user; }));
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains(HasSubstr("no longer knows this account")));
  EXPECT_EQ(Balance(Coins), coins);

  ASSERT_TRUE(Presses({"Ranks", "Invite", "Connect"}) && Shows("600_TopRun"));
  // Connecting a second time must not pay its reward again.
  EXPECT_EQ(Balance(Coins), coins);
  ASSERT_TRUE(Presses({"FriendsTab"}));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 1/Name", "Mika"));
  EXPECT_FALSE(another.User(*Account().UserId()).GetDict("profile")->empty());
}

}  // namespace
}  // namespace Tevo::Vaskor
