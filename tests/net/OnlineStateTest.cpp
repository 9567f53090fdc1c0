/*
 * Follows how the client learns whether its backend can be reached, by polling a loopback server
 * whose answers the tests choose. The newer helper is watched through the global OnlineState,
 * which also takes over the server's clock. The two older helpers are watched through the events
 * they raise, in the order in which they are polled.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/LoopbackServer.h"
#include "net/NetTypes.h"
#include "net/online/NetworkAvailabilityMonitor.h"
#include "net/online/OnlineStateHelper.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/network/HttpClient.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/text/Clock.h"

namespace Tevo::Common {
namespace {

struct OnlineStateTest : Harness::EngineTest {
  OnlineStateTest() { RegisterNetTypes(); }

  // Works for both older helpers, since each takes a callback for the end of a forced poll.
  // Returning only after that callback keeps the events of two polls from mixing.
  template <class Helper>
  void ForcePoll(const Handle<Helper>& helper) {
    bool isDone = false;
    helper->ForceNetworkAvailabilityUpdate([&] { isDone = true; });
    ASSERT_TRUE(StepUntil([&] { return isDone; }));
  }

  ManualClock Calendar{DateTime(2027, 3, 10, 11), "Europe/Copenhagen"};
  Harness::LoopbackServer Site;
};

TEST_F(OnlineStateTest, FollowsTheBackendsAnswersAndItsClock) {
  // Even a failed answer carries a usable clock. Copenhagen is one hour ahead of GMT in early
  // March, so 11:01:30 GMT is expected as 12:01:30 below.
  Site.On("/", {.Status = 500, .Headers = {{"Date", "Wed, 10 Mar 2027 11:01:30 GMT"}}});
  const Handle<OnlineStateHelperAsync> helper = SceneObject::Create()->AddComponent<OnlineStateHelperAsync>();
  helper->SetPollSite(Site.Url());
  helper->Initialize(std::make_shared<HttpClient>());
  // No answer has come yet, and an unknown state does not count as down.
  EXPECT_FALSE(OnlineState::IsKnownToBeDown());
  Await(helper->UpdateNetworkReachability());
  EXPECT_TRUE(OnlineState::IsKnownToBeDown());
  EXPECT_EQ(OnlineState::ServerTime(), DateTime(2027, 3, 10, 12, 1, 30));

  Site.On("/", {});
  // After a failure the next poll is not sent within 4.9 seconds; the wait below covers the moment
  // when it is.
  StepSeconds(4.9);
  EXPECT_EQ(Site.Requests().size(), 1u);
  EXPECT_TRUE(StepUntil(OnlineState::IsAvailable));
  Calendar.Advance(TimeSpan::FromSeconds(10));
  StepSeconds(1.1);
  // The second answer was given no date, so the first still counts: 12:01:30 plus the ten seconds
  // by which the calendar was moved. Stepping frames does not move it.
  EXPECT_EQ(OnlineState::ServerTime(), DateTime(2027, 3, 10, 12, 1, 40));
}

TEST_F(OnlineStateTest, TheOlderHelpersTellOfEachChangeOnce) {
  const auto helper = OnlineStateHelper::Instance();
  const auto monitor = Components::Utilities::NetworkAvailabilityMonitor::Instance();
  std::string events;
  helper->OnNetworkAvailabilityChanged.Add([&] { events += "changed "; });
  helper->OnPolledServer.Add([&] { events += "polled "; });
  monitor->OnNetworkReachabilityChanged.Add([&] { events += "monitor "; });
  helper->SetPollSite(Site.Url());
  monitor->SetPollSite(Site.Url());
  // Polls one after the other to give the events a fixed order, and empties the text so that the
  // next call shows only its own.
  const auto pollBoth = [&] {
    ForcePoll(helper);
    ForcePoll(monitor);
    return std::exchange(events, "");
  };

  Site.On("/", {});
  EXPECT_EQ(pollBoth(), "changed polled monitor ");
  Site.On("/", {.HangsUp = true});
  // A connection that is hung up changes the state but brings no answer, so "polled" is missing.
  EXPECT_EQ(pollBoth(), "changed monitor ");
  EXPECT_THAT(Lines.TakeErrors(), testing::ElementsAre(testing::HasSubstr("when polling backend")));
  Network::SetReachability(Reachability::NotReachable);
  // The state was already down, so losing the network is no change and nobody is told.
  EXPECT_EQ(pollBoth(), "");
}

}  // namespace

}  // namespace Tevo::Common
