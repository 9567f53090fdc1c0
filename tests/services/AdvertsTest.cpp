/*
 * Runs the scripted advert service and checks which events it raises, in what order and on which
 * thread. Begin restarts the services with a script, adds the listeners and initializes; each
 * listener notes its event as text in _heard. HeardWithin lets time pass and hands over the notes,
 * leaving the list empty for the next step.
 */
#include "platform/tasks/MainThread.h"
#include "services/ServicesTest.h"
#include "services/adverts/ScriptedAdverts.h"

namespace Tevo::Vaskor::StandIns {
namespace {

class Adverts : public ServicesTest {
 protected:
  ScriptedAdverts& Begin(const std::string& script, const std::vector<std::string>& units) {
    StartAgain("{\"advertScript\": " + script + "}");
    // Must be fetched after StartAgain, which installs the services anew. The cast throws if
    // another provider is in place.
    auto& adverts = dynamic_cast<ScriptedAdverts&>(Services::Get<IAdverts>());
    adverts.OnRewardedAvailabilityChanged.Add([this](bool isAvailable) { Hear(isAvailable ? "available" : "gone"); });
    adverts.OnRewarded.Add([this](const AdRewardPlacement& reward) { Hear("reward " + reward.PlacementName); });
    adverts.OnRewardedClosed.Add([this] { Hear("closed"); });
    adverts.OnRewardedShowFailed.Add([this] { Hear("failed"); });
    adverts.OnInterstitialLoadFailed.Add([this] { Hear("interstitial not loaded"); });
    adverts.OnInterstitialClosed.Add([this] { Hear("interstitial closed"); });
    adverts.OnInterstitialShowFailed.Add([this] { Hear("interstitial failed"); });
    // Comes after the listeners, so that the first news of availability is heard too.
    adverts.Initialize("secret-key", units);
    return adverts;
  }

  std::vector<std::string> HeardWithin(double seconds) {
    // Checks the calls made since the last look: their events must wait for a later frame.
    EXPECT_THAT(_heard, IsEmpty()) << "An event came from inside the call.";
    StepSeconds(seconds);
    return std::exchange(_heard, {});
  }

  void Hear(const std::string& what) { _heard.push_back(MainThread::IsCurrent() ? what : what + " (worker)"); }

  std::vector<std::string> _heard;
};

TEST_F(Adverts, RewardedOnesEndAsScripted) {
  // Neither the show that comes too early nor the capped one uses up an outcome: the first
  // "revive" still gets Skipped and the second Failed. With the script used up, the third is
  // rewarded.
  ScriptedAdverts& adverts =
      Begin(R"({"outcomes": ["Skipped", "Failed"], "cappedPlacements": ["shop"]})", {AdUnitNames::RewardedVideo});
  adverts.ShowRewarded("too early");
  EXPECT_THAT(HeardWithin(1), ElementsAre("failed", "available"));

  EXPECT_TRUE(adverts.IsRewardedCapped("shop"));
  adverts.ShowRewarded("shop");
  EXPECT_THAT(HeardWithin(2), ElementsAre("failed"));
  adverts.ShowRewarded("revive");
  EXPECT_THAT(HeardWithin(2), ElementsAre("closed"));
  adverts.ShowRewarded("revive");
  EXPECT_THAT(HeardWithin(2), ElementsAre("failed"));
  adverts.ShowRewarded("revive");
  // The second show fails while the first is still running and does not disturb it: the reward
  // comes later, ahead of the close.
  adverts.ShowRewarded("on top");
  EXPECT_THAT(HeardWithin(0.9), ElementsAre("failed"));
  EXPECT_THAT(HeardWithin(2), ElementsAre("reward revive", "closed"));

  adverts.SetHasAdverts(false);
  EXPECT_FALSE(adverts.IsRewardedAvailable());
  // Losing the adverts is told from inside the call, so _heard is read directly; HeardWithin would
  // object.
  EXPECT_THAT(_heard, ElementsAre("gone"));
}

TEST_F(Adverts, AnInterstitialIsLoadedForOneShowing) {
  ScriptedAdverts& adverts = Begin("{}", {AdUnitNames::Interstitial});
  adverts.LoadInterstitial();
  EXPECT_FALSE(adverts.IsInterstitialReady());
  // Begin has no listener for a load that succeeds, so success is silent here and has to be asked
  // for.
  EXPECT_THAT(HeardWithin(1), IsEmpty());
  EXPECT_TRUE(adverts.IsInterstitialReady());
  EXPECT_FALSE(adverts.IsRewardedAvailable());

  adverts.ShowInterstitial("home");
  EXPECT_THAT(HeardWithin(2), ElementsAre("interstitial closed"));
  // The showing before has used up the loaded advert, so this one fails. The load after it fails
  // for want of adverts, and the two failures arrive in the order of the calls.
  adverts.ShowInterstitial("home");
  adverts.SetHasAdverts(false);
  adverts.LoadInterstitial();
  EXPECT_THAT(HeardWithin(2), ElementsAre("interstitial failed", "interstitial not loaded"));
}

TEST_F(Adverts, AllEventsButAvailabilityCanComeOnAnotherThread) {
  ScriptedAdverts& adverts = Begin(R"({"raisesOnWorker": true})", {AdUnitNames::RewardedVideo});
  // Without the worker mark: availability stays on the main thread even with this script.
  EXPECT_THAT(HeardWithin(1), ElementsAre("available"));
  adverts.ShowRewarded("revive");
  EXPECT_THAT(HeardWithin(2), ElementsAre("reward revive (worker)", "closed (worker)"));
}

TEST_F(Adverts, CallsAreRecordedInOrderWithoutTheKey) {
  // Begin is not needed here, as the fixture's constructor has already installed the services and
  // their recorder.
  IAdverts& adverts = Services::Get<IAdverts>();
  adverts.SetUserId("u1");
  adverts.SetAge(12);
  adverts.SetConsent(false);
  adverts.SetSegment({12, 3, true, 1000, 2, {{"city", "newYork"}}});
  adverts.Initialize("secret-key", {AdUnitNames::RewardedVideo, AdUnitNames::Interstitial});
  // The key given to Initialize does not appear in its record; only the ad units do.
  EXPECT_THAT(Calls->Take(),
              ElementsAre("Adverts.SetUserId(u1)", "Adverts.SetAge(12)", "Adverts.SetConsent(False)",
                          "Adverts.SetSegment(age 12, level 3, paying True, created 1000, purchases 2, [city=newYork])",
                          "Adverts.Initialize(rewardedvideo, interstitial)"));
}

}  // namespace
}  // namespace Tevo::Vaskor::StandIns
