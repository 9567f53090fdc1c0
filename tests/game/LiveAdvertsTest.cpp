/*
 * Tests what players get from rewarded adverts when the advert service is slow, fails or has no
 * network. A script in JSON, handed over at the start, decides how the service answers, and the
 * network can be switched off and on during play. StartsWithService has to come first in a test,
 * since the script and the switch away from simulated adverts are set before the first frame.
 */
#include "ads/configuration/AdConfiguration.h"
#include "harness/ServiceRecorder.h"
#include "harness/game/OnlineGameTest.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/network/Network.h"
#include "platform/services/Services.h"
#include "services/adverts/ScriptedAdverts.h"

namespace Tevo::Vaskor {
namespace {

/// The game with an advert service in place of the simulated adverts.
class LiveAdverts : public OnlineGameTest {
 protected:
  [[nodiscard]] testing::AssertionResult StartsWithService(const std::string& script) {
    // The script is pasted in unquoted, so it has to be a JSON value itself.
    Harness::GameSetup setup{.Settings = {{"Services", "{\"advertScript\": " + script + "}"}}};
    Harness::PlayOnline(setup, Server);
    // The hook already in setup is copied into the new one and run first; plain assignment would
    // drop it.
    setup.BeforeFirstFrame = [befriend = setup.BeforeFirstFrame] {
      befriend();
      Components::Ads::Configuration::AdConfigurationList::Instance()->SimulatesAdverts = false;
    };
    return StartsAtHome(setup);
  }
  [[nodiscard]] bool SetsNetwork(bool isThere) {
    Network::SetReachability(isThere ? std::nullopt : std::optional(Reachability::NotReachable));
    return StepUntil([&] { return Common::OnlineState::IsAvailable() == isThere; });
  }
};

TEST_F(LiveAdverts, AnOfferThatWasOpenedOfflinePaysOnceTheNetworkIsBack) {
  ASSERT_TRUE(StartsWithService("{}") && SetsNetwork(false));
  ASSERT_TRUE(EntersShop() && Presses({"FreeTab"}) && Player().Sees("Hoverboards/Failed"));
  const int boards = Balance(CurrencyType::Hoverboards);
  ASSERT_TRUE(SetsNetwork(true) && Presses({"Hoverboards/Watch"}));
  StepSeconds(2);
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 3);
}

TEST_F(LiveAdverts, ARevivalWaitsForAnAdvertThatCanBeShown) {
  ASSERT_TRUE(StartsWithService(R"({"Outcomes": ["Failed", "Skipped"]})") && RunsAgain() && Crashes());
  // The script covers two adverts, one failed and one skipped; the third is completed, which the
  // reports below show as 0, 0, 1.
  for (int advert = 0; advert < 3; ++advert) {
    EXPECT_EQ(State(), "Dead");
    ASSERT_TRUE(Presses({"WatchAdvert"})) << advert;
    StepSeconds(1.5);
  }
  ASSERT_TRUE(Enters("Playing"));
  EXPECT_THAT(Reported("rewarded_ad_served", "completed"), testing::ElementsAre("0", "0", "1"));
  EXPECT_THAT(Reported("game_continued", "revival_type"), testing::ElementsAre("Video"));
}

TEST_F(LiveAdverts, ATapThatAnotherAdvertOutranIsForgotten) {
  ASSERT_TRUE(StartsWithService(R"({"Outcomes": ["Skipped"], "LoadSeconds": 3})") && EntersShop());
  Harness::ServiceRecorder services;
  ASSERT_TRUE(Presses({"FreeTab", "Hoverboards/Watch", "Headstarts/Watch"}));
  StepSeconds(5);
  auto& adverts = dynamic_cast<StandIns::ScriptedAdverts&>(Services::Get<IAdverts>());
  // If a losing tap were still remembered, adverts becoming available again would show another
  // one.
  for (const bool hasAdverts : {false, true}) {
    adverts.SetHasAdverts(hasAdverts);
    StepSeconds(2);
  }
  EXPECT_THAT(services.Take(), testing::Contains(testing::StartsWith("Adverts.ShowRewarded")).Times(1));
}

}  // namespace
}  // namespace Tevo::Vaskor
