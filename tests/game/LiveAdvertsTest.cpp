#include "ads/configuration/AdConfiguration.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/network/Network.h"
#include "screens/OnlineGameTest.h"

namespace Tevo::Vaskor {
namespace {

/// The game with an advert service in place of the simulated adverts.
class LiveAdverts : public OnlineGameTest {
 protected:
  [[nodiscard]] testing::AssertionResult StartsWithService(const std::string& script) {
    Harness::GameSetup setup{.Settings = {{"Services", "{\"advertScript\": " + script + "}"}}};
    Harness::PlayOnline(setup, Server);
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
  for (int advert = 0; advert < 3; ++advert) {
    EXPECT_EQ(State(), "Dead");
    ASSERT_TRUE(Presses({"WatchAdvert"})) << advert;
    StepSeconds(1.5);
  }
  ASSERT_TRUE(Enters("Playing"));
  EXPECT_THAT(Reported("rewarded_ad_served", "completed"), testing::ElementsAre("0", "0", "1"));
  EXPECT_THAT(Reported("game_continued", "revival_type"), testing::ElementsAre("Video"));
}

}  // namespace
}  // namespace Tevo::Vaskor
