/*
 * Turns the state of runs, goals and purchases into parameters at the moment GetEventParameters is
 * called. What belongs to a single occurrence comes from the event's own fields, which the sender
 * sets first. Run counters, the achievement and the game number come from the shared helper, while
 * missions, hunts and the profile come from Hub. The finished run also writes to the helper's
 * statistics, so its parameters cannot be built twice with the same result.
 */
#include "reporting/events/ProgressEvents.h"

#include <cmath>

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "meta/Achievement.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"
#include "platform/text/Format.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor::Analytics {

// Has to be called once per finished run, with `Score` set: a second call with an unchanged score
// would report 0 coins and 0 points.
Parameters RunFinishedEvent::GetEventParameters() {
  // After a revive, coins and points count from the end of the run before.
  PlayerRunStats& stats = _helper->RunStats;
  const int coins = Score->PlayerScore.CoinsPickedUp, points = Score->PlayerScore.PointsEarned();
  // std::exchange stores the new total and returns the old one. If 0 was stored, 120 coins at the
  // first end are reported as 120; with 200 after a revive, the next event reports 200 - 120 = 80.
  const int coinsBefore = std::exchange(stats.CoinsCollectedLastRun, coins);
  const int pointsBefore = std::exchange(stats.ScoreLastRun, points);
  // Coins and points go out as differences, the other counters as they stand in the statistics.
  // The two frame figures are rounded, so 59.6 is sent as 60.
  return {{Key::GameNumber, _helper->CurrentGameNumber()},
          {Key::RunNumber, _helper->RunStats.RunNumber},
          {Key::RunTime, static_cast<int>(stats.RunTime)},
          {Key::EndReason, TextOf(RunEndedReason)},
          {Key::HoverboardsUsed, stats.HoverboardsUsed},
          {Key::HoverboardHits, stats.HoverboardHits},
          {Key::HeadstartsUsed, stats.HeadstartsUsed},
          {Key::ScoreBoostersUsed, stats.ScoreBoostersUsed},
          {Key::CoinsCollected, coins - coinsBefore},
          {Key::KeysCollected, stats.KeysCollected},
          {Key::BoxesCollected, stats.BoxesCollected},
          {Key::TokenCollected, stats.TokensCollected},
          {Key::Score, points - pointsBefore},
          {Key::LettersCollected, stats.LettersCollected},
          {Key::ChunkBefore, stats.ChunkBefore},
          {Key::ChunkCurrent, stats.ChunkCurrent},
          {Key::ChunkAfter, stats.ChunkAfter},
          {Key::Stumbles, stats.StumbleCount},
          {Key::DoubleCoin, int{Hub::Profile()->UpgradeInfo.DoubleCoinsActive}},
          {Key::RunSpeed, stats.RunSpeed},
          {Key::AvgFps, static_cast<int>(std::lrint(stats.AvgFps))},
          {Key::MaxFrameTime, static_cast<int>(std::lrint(stats.MaxFrameTimeLastSeconds))}};
}

// Game and run number are read from the helper at the call, so any update to them has to be done
// before.
Parameters GameContinuedEvent::GetEventParameters() {
  return {{Key::GameNumber, _helper->CurrentGameNumber()},
          {Key::RunNumber, _helper->RunStats.RunNumber},
          {Key::RevivalType, TextOf(RevivalType)}};
}

// The achievement is not a field of the event: the helper must already hold it, as it is followed
// without a check. KeysCollected is the value of its next reward, not a count from the run.
Parameters AchievementCollectedEvent::GetEventParameters() {
  const Achievement& achievement = *_helper->Achievement;
  return {{Key::Type, TextOf(achievement.Type)},
          {Key::Goal, achievement.Goal},
          {Key::Tier, achievement.CurrentTier},
          {Key::KeysCollected, achievement.NextReward.Value}};
}

// `Mission` must be set. The set number is sent counting from one, so set 0 goes out as 1.
Parameters MissionCompletedEvent::GetEventParameters() {
  return {{Key::Target, TextOf(Mission->MissionTarget)},
          {Key::Condition, TextOf(Mission->MissionCondition)},
          {Key::Goal, Mission->MissionGoal},
          {Key::MissionSetNumber, Hub::Missions().CurrentMissionSet() + 1},
          {Key::Completion, TextOf(Mission->Completion)}};
}

// Without a current word an empty text is sent, and the streak is still reported.
Parameters WordHuntCompletedEvent::GetEventParameters() {
  const WordHuntState& hunt = Hub::Hunts().WordHuntState();
  return {{Key::GameNumber, _helper->CurrentGameNumber()},
          {Key::RunNumber, _helper->RunStats.RunNumber},
          {Key::Word, hunt.CurrentWord.value_or("")},
          {Key::ConsecutiveDays, hunt.CurrentStreak}};
}

// There may be no active season, or one without a time slot. Both are checked before the slot is
// followed, and in either case the id is an empty text.
Parameters SeasonHuntPartCompletedEvent::GetEventParameters() {
  const auto& season = Hub::Hunts().ActiveSeasonHunt();
  return {{Key::GameNumber, _helper->CurrentGameNumber()},
          {Key::RunNumber, _helper->RunStats.RunNumber},
          {Key::SeasonHuntId, season && season->TimeSlot ? season->TimeSlot->ID : ""},
          {Key::SeasonHuntPart, SeasonHuntPart},
          {Key::TokensRequired, TokensRequired}};
}

// `Data.ProductData` must be set, as cost, type, id and quantity are all read through it.
Parameters CurrencySpentEvent::GetEventParameters() {
  const Meta::Data::ProductData& product = *Data.ProductData;
  // The screens are copied into a list of Asset handles, the form in which the helper is given
  // them.
  const std::vector<Handle<Asset>> screens(Data.ScreensBefore.begin(), Data.ScreensBefore.end());
  return {{Key::CurrencyType, TextOf(product.Cost.CurrencyType)},
          {Key::CurrencySpent, product.Cost.Value},
          {Key::CurrencyBalanceAfter, Data.CurrencyBalanceAfter},
          {Key::ScreensBefore, AnalyticsHelper::GetScreenNumbersBefore(screens)},
          {Key::ProductType, TextOf(AnalyticsHelper::GetAnalyticsProductTypeDescription(product))},
          {Key::ProductId, product.Id},
          {Key::ItemQuantity, product.GetMainQuantity()}};
}

}  // namespace Tevo::Vaskor::Analytics
