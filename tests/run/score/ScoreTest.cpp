/*
 * Checks how distance, coins and multipliers become a score. The fixture builds a score controller
 * from a small template and links it to the shared variables and signals, so the tests drive it by
 * setting values and read the result from the score container. The mission and city multipliers
 * are set to 3 and 2, which gives the base of 5 used throughout.
 */
#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/HubTest.h"
#include "meta/PlayerScore.h"
#include "meta/profile/ProfileState.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "run/RunTypes.h"
#include "run/powers/ActivePowerups.h"
#include "run/score/ScoreIntVariable.h"
#include "run/score/ScoreMultiplier.h"

namespace Tevo::Vaskor {
namespace {

class Score : public Harness::HubTest {
 protected:
  Score() {
    RegisterRunTypes();
    Harness::OpenGameContent();
    Harness::AddResource("Rules", R"({"type": "Template", "root": {"components": [
      {"type": "PlayerScoreController", "scoreContainer": "@PlayerScoreContainer", "scoreMultiplier": "@ScoreMultiplier",
       "activePowerups": "@ActivePowerups", "distancePassed": "@RunDistance", "runScore": "@RunScore",
       "runStarted": "@PlayerStartedRun", "playerQuitRun": "@PlayerQuitRun", "coinPickedUp": "@CoinPickedUp"}]}})");
    Instantiate(Resources::LoadTemplate("Rules"));
    Powers = Resources::Load<ActivePowerups>("powers/ActivePowerups");
    Multiplier = Resources::Load<ScoreMultiplier>("run/ScoreMultiplier");
    Multiplier->Reset();
    Resources::Load<Common::IntVariable>("signals/MissionMultiplier")->SetValue(3);
    Resources::Load<Common::IntVariable>("signals/CityMultiplier")->SetValue(2);
  }

  // Sets the distance without moving anyone. The tests read the points with no step in between, so
  // the controller has to follow the variable itself.
  static void RunTo(float distance) {
    Resources::Load<Common::FloatVariable>("signals/RunDistance")->SetValue(distance);
  }
  static PlayerScore& Result() {
    return Resources::Load<PlayerScoreContainer>("run/PlayerScoreContainer")->PlayerScore;
  }

  Handle<ActivePowerups> Powers;
  Handle<ScoreMultiplier> Multiplier;
};

TEST_F(Score, TheBoosterAndDoubleScoreMultiplyPointsButNotCoinsAndAreShownCountingUp) {
  EXPECT_EQ(Multiplier->ScoreMultiplierValue(), 5);
  Powers->ScoreBoosterTier->SetValue(2);
  Powers->DoubleScorePowerupActive->SetValue(true);
  // This equals (5 + 6) * 2: tier 2 adds 6 to the base before the doubling. Coins keep the plain
  // 5.
  EXPECT_EQ(Multiplier->ScoreMultiplierValue(), 22);
  EXPECT_EQ(Multiplier->CoinScoreMultiplier(), 5);
  // The doubling is shown at once, as 5 * 2 = 10. The remaining 12 from the booster are counted up
  // within the 2.6 seconds.
  EXPECT_EQ(Multiplier->ScoreMultiplierDisplayValue(), 10);
  StepSeconds(2.6);
  EXPECT_EQ(Multiplier->ScoreMultiplierDisplayValue(), 22);

  // A fall in the middle of a count is shown at once, and stays.
  Powers->ScoreBoosterTier->SetValue(3);
  Powers->ScoreBoosterTier->SetValue(4);
  StepSeconds(2.6);
  EXPECT_EQ(Multiplier->ScoreMultiplierDisplayValue(), 10);
}

TEST_F(Score, GroundThatIsRunTwiceCountsOnceAndAHeadstartPaysAsHeAdvances) {
  for (const float distance : {100, 40, 100, 110}) RunTo(distance);
  // The way from 40 back to 100 was already paid for, so the farthest distance of 110 counts and
  // not the sum of the advances.
  EXPECT_EQ(Result().PointsEarned(), 110 * 5);

  Powers->HeadstartTier->SetValue(3);
  StepSeconds(1);
  // Time alone pays nothing of the headstart; he has to move forward.
  EXPECT_EQ(Result().PointsEarned(), 110 * 5);
  for (int step = 1; step <= 1000; ++step) RunTo(110 + step);
  // He ends at 110 + 1000 = 1110, and the headstart has added 1650 on the way, all of it
  // multiplied by 5.
  EXPECT_EQ(Result().PointsEarned(), (1110 + 1650) * 5);
}

TEST_F(Score, OnlyAHigherEndScoreIsANewHighScoreAndNoneWrapsAround) {
  Result().AddPoints(100.9f);
  Result().AddCoins(10);
  // A score equal to the high score is not a new one, but one point more is. The first pair is
  // spelled out because the type of the list is deduced from it.
  for (const auto& [highscore, isNew] : {std::pair(200, false), {199, true}}) {
    Profile().Highscore = highscore;
    Result().SetEndGameScore(2, 5);
    // This equals 100 + 10 * 2 * 5; the fraction of the 100.9 points is dropped.
    EXPECT_EQ(Result().EndGamePoints, 200);
    EXPECT_EQ(Result().IsNewHighScore, isNew);
  }
  // Three billion is beyond the largest int, 2,147,483,647. Converting such a float directly is
  // undefined in C++, so the score has to be limited first.
  Result().AddPoints(3e9f);
  Result().SetEndGameScore(2, 5);
  EXPECT_EQ(Result().EndGamePoints, std::numeric_limits<int>::max());
}

}  // namespace
}  // namespace Tevo::Vaskor
