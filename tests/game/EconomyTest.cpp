// A new player's first evenings in the real game: the bot runs, and a Shopper spends what it brings home. It prints
// the table of docs/gamedata.md; ECONOMY_DAYS and ECONOMY_SEED in the environment choose another stretch or player.
#include <gmock/gmock.h>

#include <cstdlib>
#include <map>

#include "controllers/goals/BaseMissionMetaController.h"
#include "game/ShopperTest.h"
#include "platform/input/Input.h"
#include "platform/rendering/Camera.h"
#include "platform/text/Format.h"
#include "run/boosters/BoosterSystem.h"
#include "run/goals/MissionTargetHelper.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;
using namespace testing;

constexpr int RunsOfFirstEvening = 10, RunsOfAnEvening = 6;
/// After so many runs with one set of missions, he pays to skip what is left of it.
constexpr int Patience = 18;

int FromEnvironment(const char* name, int otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atoi(text) : otherwise;
}

/// The bot would run for ever, so it is stopped where a learner would fall: after about 50 s on the first evening,
/// and 4 s later on each of the next, up to two and a half minutes.
float SecondsOf(int day, int run) {
  constexpr float Luck[] = {.7f, 1.2f, .5f, 1, 1.7f, .9f};
  return std::min(50.f + 4 * day, 150.f) * Luck[run % std::size(Luck)];
}

/// What a player does at will, and the bot only by accident. It is taken as done after an evening's runs.
bool IsTrick(const ActiveMission& mission) {
  using enum MissionTarget;
  constexpr MissionTarget Tricks[] = {
      Jump, Roll, StayInLane, StumbleIntoBarriers, StumbleIntoBushes, StumbleIntoLights, StumbleIntoTrains};
  return mission.MissionCondition >= MissionCondition::WithoutCoins ||
         std::ranges::count(Tricks, mission.MissionTarget) > 0;
}

class EconomyTest : public ShopperTest {
 protected:
  struct Evening {
    int Coins = 0, Keys = 0;
    ProductList Bought;
  };

  void PlayEvening(int day) {
    Now->SetUtcNow(Setup.UtcNow.AddDays(day));
    ASSERT_TRUE(RestartsAtHome());
    Evenings.emplace_back();
    Profile().Wallet.CurrencyUpdated.Add([this](const Currency& currency, int change) {
      if (change > 0 && currency.CurrencyType == CurrencyType::Coins) Evenings.back().Coins += change;
      if (change > 0 && currency.CurrencyType == CurrencyType::Keys) Evenings.back().Keys += change;
    });
    Named<MissionTargetHelper>("MissionTargetHelper")->TargetUpdate.Add([this](MissionTarget target, int amount) {
      if (State() == "Playing") Counts[target] += amount;
    });
    Shopper.TakeFreeBox();
    for (int run = 0; run < (day == 0 ? RunsOfFirstEvening : RunsOfAnEvening); ++run) {
      ASSERT_NO_FATAL_FAILURE(PlayRun(SecondsOf(day, run)));
      if (!SavesForMissions()) Spend();
    }
    std::string bought;
    for (const auto& product : Evenings.back().Bought) bought += " " + product->Id;
    std::puts(Format("| {0} | {1} | {2} | {3} | {4} |{5} |", day + 1, Evenings.back().Coins, Evenings.back().Keys,
                     Missions().CurrentMissionSet(), Profile().Highscore, bought)
                  .c_str());
    std::fflush(stdout);
  }

  /// The most evenings in a row on which he bought nothing for this currency.
  int LongestWaitFor(CurrencyType currency) const {
    int longest = 0, wait = 0;
    for (const Evening& evening : Evenings) {
      const auto isPaidSo = [&](const auto& product) { return product->Cost.CurrencyType == currency; };
      wait = std::ranges::any_of(evening.Bought, isPaidSo) ? 0 : wait + 1;
      longest = std::max(longest, wait);
    }
    return longest;
  }

  static BaseMissionMetaController& Missions() { return Hub().MissionController(); }

  std::vector<Evening> Evenings;
  /// Of all runs together.
  std::map<MissionTarget, double> Counts;
  double Minutes = 0;
  /// The run after which he first bought such a thing, from 1.
  std::map<ProductType, int> FirstBought;
  std::vector<std::string> Skipped;

 private:
  static const ActiveMission* OpenMission(MissionTarget target) {
    for (const auto& mission : Missions().GetActiveMissions())
      if (!mission->IsCompleted && mission->MissionTarget == target) return mission.get();
    return nullptr;
  }

  static bool HasExactCount() {
    return std::ranges::any_of(Missions().GetActiveMissions(), [](const auto& mission) {
      return !mission->IsCompleted && mission->MissionCondition == MissionCondition::Exactly &&
             mission->MissionProgress == mission->MissionGoal;
    });
  }

  static bool WantsScoreBooster() {
    return OpenMission(MissionTarget::SpendScoreBoosters) ||
           std::ranges::any_of(Missions().GetActiveMissions(), [](const auto& mission) {
             return !mission->IsCompleted && mission->MissionCondition == MissionCondition::WithScoreBooster;
           });
  }

  void PlayRun(float seconds) {
    if (OpenMission(MissionTarget::LoseBefore)) seconds = 5;
    ASSERT_TRUE(RunsAgain());
    Camera::Main()->CullingMask = {};  // Nobody watches, and that saves much time.
    Bot.FetchGifts();
    UseBoosts();
    while (State() == "Playing" && Motor().ElapsedRunTime() < seconds && !HasExactCount()) BotStep();
    Minutes += Motor().ElapsedRunTime() / 60;
    ASSERT_TRUE(EndsRun());
    ++_runs;
  }

  /// Only when a mission asks for it.
  void UseBoosts() {
    const auto has = [](CurrencyType type) { return Profile().Wallet.HasCurrency(type); };
    const Handle<BoosterSystem> boosters = Named<BoosterSystem>("BoosterSystem");
    if (OpenMission(MissionTarget::SpendHeadstarts) && has(CurrencyType::HeadStarts)) boosters->UseHeadstart();
    if (WantsScoreBooster() && has(CurrencyType::ScoreBoosters)) boosters->UseScoreBooster();
    if (!OpenMission(MissionTarget::SpendHoverboards) || !has(CurrencyType::Hoverboards)) return;
    for (int tap = 0; tap < 2; ++tap) {
      Input::Inject::KeyPress(Key::Space);
      Step(2);
    }
  }

  /// Buys what the missions need, or skips them. True while he lacks the coins for that.
  bool SavesForMissions() {
    using enum MissionTarget;
    if (_set != Missions().CurrentMissionSet()) {
      _set = Missions().CurrentMissionSet();
      _setBegan = _runs;
    }
    const auto lacks = [](CurrencyType type) { return !Profile().Wallet.HasCurrency(type); };
    const std::pair<bool, const char*> needs[] = {
        {OpenMission(BuyMysteryBox), "mystery_box"},
        {OpenMission(SpendKeys), "token_box"},
        {OpenMission(CollectHoverboards) || (OpenMission(SpendHoverboards) && lacks(CurrencyType::Hoverboards)),
         "hoverboard_single"},
        {OpenMission(CollectHeadstarts) || (OpenMission(SpendHeadstarts) && lacks(CurrencyType::HeadStarts)),
         "headstart_single"},
        {WantsScoreBooster() && lacks(CurrencyType::ScoreBoosters), "scoreBooster_single"}};
    for (const auto& [isNeeded, product] : needs)
      if (isNeeded && !Shopper.Buy(product)) return true;
    return SkipsMissions();
  }

  /// True while he cannot afford it.
  bool SkipsMissions() {
    for (const auto& mission : std::vector(Missions().GetActiveMissions())) {
      if (mission->IsCompleted || _runs - _setBegan < (IsTrick(*mission) ? RunsOfAnEvening : Patience)) continue;
      if (!IsTrick(*mission)) {
        const Currency price = Missions().GetMissionSkipCost();
        if (!Profile().Wallet.CanAfford(price)) return true;
        Profile().Wallet.RemoveCurrency(price);
        Skipped.push_back(Format("set {0}: {1} {2}, at {3} of {4}", _set + 1, mission->MissionTarget,
                                 mission->MissionCondition, mission->MissionProgress, mission->MissionGoal));
        std::puts(("Skipped in " + Skipped.back()).c_str());
      }
      Missions().CompleteMission(mission, MissionCompletion::Purchase);
      Missions().UpdateMissionState(true);
    }
    return false;
  }

  void Spend() {
    for (const auto& product : Shopper.Spend()) {
      FirstBought.emplace(product->ProductType, _runs);
      Evenings.back().Bought.push_back(product);
    }
    Hub().SaveProfileLocally(true);
  }

  int _runs = 0, _set = 0, _setBegan = 0;
};

TEST_F(EconomyTest, ThereIsAlwaysSomethingWithinReachAndSomethingLeft) {
  const int days = FromEnvironment("ECONOMY_DAYS", 21);
  Launch({.Seed = std::uint64_t(FromEnvironment("ECONOMY_SEED", 1)),
          .EditSave = [] { Profile().TutorialState.TutorialCompletionTime = Clock::Now(); }});
  std::puts("| Evening | Coins | Keys | Mission sets | High score | Bought |");
  ASSERT_NO_FATAL_FAILURE(PlayEvening(0));
  EXPECT_THAT(FirstBought, Contains(Pair(ProductType::Upgrade, Le(2))));
  EXPECT_GT(Profile().CharacterInfo.OwnedCharacters.size(), 1u);
  for (int day = 1; day < days; ++day) ASSERT_NO_FATAL_FAILURE(PlayEvening(day));

  for (const CurrencyType currency : {CurrencyType::Coins, CurrencyType::Keys}) {
    EXPECT_LT(LongestWaitFor(currency), std::min(days, 7)) << "A week without a purchase";
    std::puts(Format("Longest wait for {0}: {1} evenings", currency, LongestWaitFor(currency)).c_str());
  }
  EXPECT_THAT(Skipped, IsEmpty());
  EXPECT_GT(Shopper.Wishes().size(), 20u);
  for (const auto& [target, count] : Counts) std::puts(Format("{0}: {1:F1} a minute", target, count / Minutes).c_str());
  std::puts(Format("First upgrade after run {0}, {1} characters; {2} wishes are left.",
                   FirstBought[ProductType::Upgrade], Profile().CharacterInfo.OwnedCharacters.size(),
                   Shopper.Wishes().size())
                .c_str());
}

}  // namespace
}  // namespace Tevo::Vaskor
