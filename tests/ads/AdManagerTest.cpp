/*
 * Plays rewarded adverts and interstitials through the AdManager, mostly with a scripted service
 * whose outcomes, caps and supply of adverts the test sets. Requester asks for an advert and
 * writes down all it is told, in order, while the fixture counts openings against closings. Time
 * passes only through the Step calls, so the seconds in a test are measured from its last action.
 * What the service or the configuration should do differently from the start has to be set before
 * Start, which initialises the manager.
 */
#include <gmock/gmock.h>

#include "ads/AdManager.h"
#include "ads/AdsTypes.h"
#include "ads/CappingRules.h"
#include "ads/configuration/EditorAdConfiguration.h"
#include "ads/configuration/MobileAdConfiguration.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "harness/Player.h"
#include "harness/ServiceRecorder.h"
#include "platform/content/Resources.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/services/Services.h"
#include "platform/types/TypeBuilder.h"
#include "services/adverts/ScriptedAdverts.h"
#include "visuals/VisualsTypes.h"

namespace Tevo::Components::Ads {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using Vaskor::StandIns::AdvertOutcome;
using Vaskor::StandIns::ScriptedAdverts;
using RequestType = RewardedAdRequest::RequestType;
using RequestStatus = RewardedAdRequest::RequestStatus;
using AdStatus = RewardedAd::RewardedAd::RewardedAdStatus;

/// Notes what a request tells it.
struct Requester : IRewardedAdRequestListener {
  // The request holds this object as its listener, so it has to be disposed before the object
  // goes.
  ~Requester() override {
    if (Request) Request->Dispose();
  }
  void Ask(const std::string& placement, RequestType type) {
    Request = AdManager::Instance().RequestRewardedAd(*this, placement, type);
  }
  // Changes of status and results of a showing go into the same list, so a test can check their
  // order across the callbacks.
  void OnRewardedAdRequestStatusChanged(const std::string&, RequestStatus status) override { Hear(TextOf(status)); }
  void OnRewardedAdClosed(AdStatus status, const std::optional<AdRewardPlacement>&) override { Hear(TextOf(status)); }
  void OnRewardedAdWatchFailure() override { Hear("NotShown"); }
  void Hear(const std::string& news) {
    Heard.push_back(news);
    // Request is emptied before Dispose runs. A callback that comes back in from there, and the
    // destructor later, then find null and do not dispose it twice. This needs Ask to have stored
    // the request already.
    if (news == LeavesAt) std::exchange(Request, nullptr)->Dispose();
  }

  std::shared_ptr<RewardedAdRequest> Request;
  std::vector<std::string> Heard;
  /// Disposes and drops its request inside that callback.
  std::string LeavesAt;
};

// Rules in JSON name this type once it is registered, as the test for interstitials does.
class AlwaysCapped : public Conditionals::ClientCappingConditional {
  bool IsPlacementCapped() const override { return true; }
};

// The 90 seconds after the epoch come back as UserCreationUnixSeconds. Of the two parameters only
// the whole number 5 is expected among the custom texts, as "5", while the ratio of .5 does not
// show up there.
AdUserData Player(int age = 30) {
  return {"player", 7, age, 2, true, DateTime::UnixEpoch().AddSeconds(90), {{"accountLifetime", 5}, {"ratio", .5}}};
}

class AdManagerTest : public Harness::EngineTest {
 protected:
  AdManagerTest() {
    RegisterAdsTypes();
    RegisterVisualsTypes();  // The simulated advert shows a storyboard.
    // The manager is given the same object that the test holds, so changes to the script reach the
    // service in use.
    Services::Offer<IAdverts>("Scripted", [service = Service] { return service; });
    Harness::OpenGameContent();
  }

  static AdManager& Manager() { return AdManager::Instance(); }
  // Initialises the manager and takes the waiting time out of the interval rules, which would
  // otherwise cap interstitials that a test plays soon after the start.
  void Start(const AdUserData& player = Player()) {
    Manager().Initialize(player);
    for (const auto& rule : FindAssets<Vaskor::InterstitialIntervalConditional>())
      Harness::SetField(&*rule, "_seconds", 0.f);
    Manager().AddOnAnyAdOpened([this] { ++OpenCount; });
    Manager().AddOnAnyAdClosed([this] { --OpenCount; });
  }
  // Uses the scripted service in place of the simulated adverts. The switch has to be set before
  // Initialize runs.
  void StartWithService(const AdUserData& player = Player()) {
    Configuration::AdConfigurationList::Instance()->SimulatesAdverts = false;
    Start(player);
  }
  // A failed assertion ends only this helper, not the test that called it.
  void AwaitAdvert(const Requester& requester) {
    ASSERT_TRUE(StepUntil([&] { return requester.Request->IsAdAvailable(); }));
  }

  std::shared_ptr<ScriptedAdverts> Service = std::make_shared<ScriptedAdverts>(Vaskor::StandIns::AdvertScript());
  /// Openings less closings.
  int OpenCount = 0;
};

TEST_F(AdManagerTest, BadUserDataLeavesEveryPlacementCapped) {
  // The empty id, the level -1 and the age 201 each give an error of their own, followed by one
  // for the whole. No request is handed out afterwards.
  Manager().Initialize({"", -1, 201, 0, true, {}});
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("UserId"), HasSubstr("Level"), HasSubstr("Age"), HasSubstr("Invalid user data")));
  Requester requester;
  requester.Ask("FreeCoins", RequestType::Single);
  EXPECT_EQ(requester.Request, nullptr);
  EXPECT_TRUE(Manager().IsRewardedAdCapped("FreeCoins"));
}

TEST_F(AdManagerTest, AChildGetsItsOwnKeyAndNeverConsents) {
  Harness::ServiceRecorder calls;
  // At 12 the player counts as a child and at 13 no longer: the segment made below for 13 says
  // that consent was given.
  StartWithService(Player(12));
  // Consent is asked for but must reach the service as False.
  Manager().SetUserConsent(true);
  Application::Current().SetPaused(true);
  EXPECT_EQ(Service->AppKey(), "placeholder-child");
  EXPECT_THAT(calls.Take(), testing::AllOf(Contains(HasSubstr("SetConsent(False)")),
                                           testing::Not(Contains(HasSubstr("SetConsent(True)"))),
                                           Contains(HasSubstr("Pause(True)"))));

  const AdSegment segment = Player(13).GenerateSegment();
  EXPECT_EQ(segment.UserCreationUnixSeconds, 90);
  EXPECT_THAT(std::vector(segment.CustomTexts.begin(), segment.CustomTexts.end()),
              ElementsAre(testing::Pair("accountLifetime", "5"), testing::Pair("consentGiven", "true")));
}

TEST_F(AdManagerTest, OnlyTheAdvertThatWasShownPaysAlsoWhenTheServiceUsesAThread) {
  // The service now calls back from a thread of its own. The results heard below must be the same
  // as without it.
  Service->Script.RaisesOnWorker = true;
  StartWithService();
  Requester watched, other;
  watched.Ask("FreeCoins", RequestType::Single);
  other.Ask("CoinKing", RequestType::Single);
  AwaitAdvert(watched);
  ASSERT_TRUE(watched.Request->PlayAd());
  EXPECT_EQ(OpenCount, 1);
  // The advert of the first requester is still open, so the second is refused and must not be paid
  // when the first one ends.
  EXPECT_FALSE(other.Request->PlayAd());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("another ad is already playing")));

  StepSeconds(5);
  // A Single request disposes of itself after the success.
  EXPECT_THAT(watched.Heard, ElementsAre("Requesting", "Available", "Success", "Disposed"));
  EXPECT_THAT(other.Heard, testing::Not(Contains("Success")));
  EXPECT_FALSE(Manager().IsAdActive());
  EXPECT_EQ(OpenCount, 0);
}

TEST_F(AdManagerTest, ARequestGoesOnAfterASkipAndASuccessUntilItIsCapped) {
  // The script has one outcome only, for the first showing. The showings after it are watched
  // through and succeed.
  Service->Script.Outcomes = {AdvertOutcome::Skipped};
  StartWithService();
  Requester requester;
  requester.Ask("FreeCoins", RequestType::UntilCapped);
  for (int showing = 1; showing <= 3; ++showing) {
    AwaitAdvert(requester);
    requester.Request->PlayAd();
    // The cap is set while the third advert is open, so the request learns of it when that advert
    // ends and stops instead of asking again.
    if (showing == 3) Service->Script.CappedPlacements = {"FreeCoins"};
    ASSERT_TRUE(StepUntil([&] { return OpenCount == 0; }));
    EXPECT_NE(requester.Request->Status(), RequestStatus::Available) << "A tap would play the same advert again.";
  }
  // Only the results matter here, so the news of loading between them is taken out.
  std::erase_if(requester.Heard, [](const std::string& news) { return news == "Requesting" || news == "Available"; });
  EXPECT_THAT(requester.Heard, ElementsAre("Failure", "Success", "Success", "Disposed"));
}

TEST_F(AdManagerTest, WithoutAdvertsARequestTimesOutAtItsSeventhWait) {
  Service->Script.HasAdverts = false;
  StartWithService();
  Requester requester;
  requester.Ask("FreeCoins", RequestType::Single);
  // Seven equal waits of 3 seconds would end at 21. The checks at 20.9 and 21.2 seconds lie close
  // on either side of that.
  StepSeconds(20.9);
  EXPECT_EQ(requester.Request->Status(), RequestStatus::Requesting);
  StepSeconds(.3);
  EXPECT_EQ(requester.Request->Status(), RequestStatus::Timeout);
}

TEST_F(AdManagerTest, ARequesterMayLeaveInsideAnyCallbackAndFreesItsPlacement) {
  StartWithService();
  // All rounds use the same placement. If a requester that left did not free it, the next round
  // would get no request.
  for (const char* moment : {"Requesting", "Available", "Success", "NotShown"}) {
    Requester requester;
    requester.LeavesAt = moment;
    if (requester.LeavesAt == "NotShown") Service->Script.Outcomes = {AdvertOutcome::Failed};
    requester.Ask("FreeCoins", RequestType::UntilCapped);
    ASSERT_NE(requester.Request, nullptr) << moment;
    ASSERT_TRUE(StepUntil([&] {
      // Playing may lead to the callback in which the requester leaves, so Request can be null
      // after this line and is checked once more.
      if (requester.Request && requester.Request->IsAdAvailable()) requester.Request->PlayAd();
      return !requester.Request;
    }));
    // Gives late callbacks the time to arrive, since none may follow the "Disposed".
    Step(5);
    EXPECT_EQ(requester.Heard.back(), "Disposed") << moment;
    EXPECT_EQ(OpenCount, 0);
  }
}

TEST_F(AdManagerTest, InterstitialsComeAgainAfterTheirDelayAndObeyCapsAndTheSwitch) {
  StartWithService();
  // No advert has been prepared yet, so there is nothing to play.
  EXPECT_FALSE(Manager().TryPlayInterstitial("ReturnToMain"));
  Manager().PrepareInterstitial(InterstitialRequest::RequestType::Continuous);
  StepSeconds(3.2);
  // An advert is ready by now, so a refusal can only come from the switch.
  Manager().Debug().SetInterstitialsEnabled(false);
  EXPECT_FALSE(Manager().TryPlayInterstitial("ReturnToMain"));
  Manager().Debug().SetInterstitialsEnabled(true);

  // The type has to be registered before the resource below is loaded, since the JSON refers to it
  // by name.
  RegisterDerived<AlwaysCapped, Conditionals::ClientCappingConditional>();
  Harness::AddResource(
      "Caps",
      R"({"type": "ClientCappingConditionalList", "placementConditionals": [["AppOpen", {"type": "AlwaysCapped"}]],
    "rewardedAdConditionals": [{"type": "AlwaysCapped"}]})");
  // The list caps a single interstitial placement, AppOpen, and all rewarded adverts. ReturnToMain
  // is not named in it and still plays.
  Configuration::AdConfigurationList::Instance()->ActiveConfiguration()->ClientCappingConditionalList =
      Resources::Load<ClientCappingConditionalList>("Caps");
  EXPECT_TRUE(Manager().IsRewardedAdCapped("FreeCoins"));
  EXPECT_FALSE(Manager().TryPlayInterstitial("AppOpen"));
  EXPECT_TRUE(Manager().TryPlayInterstitial("ReturnToMain"));
  EXPECT_TRUE(Manager().IsAdActive());

  // A Continuous request prepares the next advert by itself. It is not ready 20 seconds after the
  // showing but is ready after 25.
  StepSeconds(20);
  EXPECT_FALSE(Manager().IsInterstitialPrepared());
  StepSeconds(5);
  EXPECT_TRUE(Manager().IsInterstitialPrepared());
  EXPECT_EQ(OpenCount, 0);
}

TEST_F(AdManagerTest, AnotherAdvertComesAfterOneThatCannotBeShownOrIsWithdrawn) {
  StartWithService();
  Service->Script.Outcomes = {AdvertOutcome::Failed};
  Manager().PrepareInterstitial(InterstitialRequest::RequestType::Continuous);
  StepSeconds(3.2);
  ASSERT_TRUE(Manager().TryPlayInterstitial("ReturnToMain"));
  // An advert that fails counts as opened first. Its closing must be reported too, or the count
  // would stay at 1.
  EXPECT_EQ(OpenCount, 1);
  StepSeconds(1);
  EXPECT_EQ(OpenCount, 0);
  EXPECT_FALSE(Manager().IsAdActive());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("could not be shown"), HasSubstr("interstitial failed")));
  // Together with the second above this makes 25, the same delay as after an advert that was
  // shown.
  StepSeconds(24);
  EXPECT_TRUE(Manager().IsInterstitialPrepared());

  Requester requester;
  requester.Ask("FreeCoins", RequestType::Single);
  AwaitAdvert(requester);
  // The service withdraws an advert that was ready. The request must notice this and become
  // available again later without a new Ask.
  Service->SetHasAdverts(false);
  StepSeconds(1);
  EXPECT_FALSE(requester.Request->IsAdAvailable());
  Service->SetHasAdverts(true);
  AwaitAdvert(requester);
}

TEST_F(AdManagerTest, AForcedNetworkReplacesTheParametersAndHidesThePurchases) {
  // The network is chosen before the start, so that it is already in force when the manager sets
  // up the service.
  Manager().Debug().EnableAdapterSegment(Data::AdAdapter::Vungle);
  StartWithService();
  const AdSegment segment = Manager().Debug().GetUserData()->GenerateSegment();
  EXPECT_EQ(segment.IsPaying, false);
  // The entry for the network takes the place of the player's accountLifetime. Only the consent is
  // still added.
  EXPECT_THAT(std::vector(segment.CustomTexts.begin(), segment.CustomTexts.end()),
              ElementsAre(testing::Pair("vungle", "true"), testing::Pair("consentGiven", "true")));

  Service->OnSegmentReceived.Raise("testers");
  Step(2);
  EXPECT_EQ(Manager().Debug().ActiveSegment(), "testers");
}

TEST_F(AdManagerTest, TheTestersOverlayPaysOnlyWhenItWasWatchedThrough) {
  // Start alone leaves the simulated adverts on, so the overlay appears and not the scripted
  // service.
  Start();
  Manager().Debug().SetShowsPlainAdverts(true);
  Requester requester;
  requester.Ask("FreeCoins", RequestType::UntilCapped);
  Step(3);
  ASSERT_TRUE(requester.Request->PlayAd()) << "It is ready without a noticeable wait.";
  // With 5 seconds to run, 1.1 seconds leave 3.9, which the label shows as 4. There is no button
  // to close it yet.
  StepSeconds(1.1);
  Harness::Player player(Engine(), 5);
  EXPECT_TRUE(player.Reads("Center Label", "RewardedVideo will finish in 4"));
  EXPECT_TRUE(player.SeesNo("CloseAdvert"));
  // The key ends the advert early, which counts as the one Failure below.
  Input::Inject::KeyPress(Key::Control);
  Step(6);

  // An UntilCapped request goes on after the skip, so the same one can play again.
  ASSERT_TRUE(requester.Request->PlayAd());
  // After 5.2 seconds the advert has run to its end and the button is there. Closing it now is the
  // one Success.
  StepSeconds(5.2);
  ASSERT_TRUE(player.Presses("CloseAdvert"));
  Step(3);
  EXPECT_THAT(requester.Heard, testing::AllOf(Contains("Failure").Times(1), Contains("Success").Times(1)));
  EXPECT_TRUE(player.SeesNo("DUMMY_PANEL"));
  EXPECT_EQ(OpenCount, 0);
}

TEST_F(AdManagerTest, TheTestersOverlayOfAnInterstitialIsClosedByAKey) {
  Start();
  Manager().Debug().SetShowsPlainAdverts(true);
  Manager().PrepareInterstitial(InterstitialRequest::RequestType::Continuous);
  Step(2);
  ASSERT_TRUE(Manager().TryPlayInterstitial("ReturnFromRun"));
  Step(5);
  EXPECT_TRUE(Harness::Player(Engine()).Reads("Timer Label", "SHOWING INTERSTITIAL\n\nTap LeftCtrl\n to close"));
  // Escape closes it as well, though the label names only the Ctrl key.
  Input::Inject::KeyPress(Key::Escape);
  Step(3);
  EXPECT_FALSE(Manager().IsAdActive());
  EXPECT_EQ(OpenCount, 0);
}

}  // namespace
}  // namespace Tevo::Components::Ads
