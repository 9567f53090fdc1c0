#include "reporting/events/ProgressEvents.h"

#include <cmath>

#include "analytics/AnalyticsHelper.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "meta/Achievement.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"
#include "platform/text/Format.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor::Analytics {

Parameters RunFinishedEvent::GetEventParameters() {
  // After a revive, coins and points count from the end of the run before.
  PlayerRunStats& stats = _helper->RunStats;
  const int coins = Score->PlayerScore.CoinsPickedUp, points = Score->PlayerScore.PointsEarned();
  const int coinsBefore = std::exchange(stats.CoinsCollectedLastRun, coins);
  const int pointsBefore = std::exchange(stats.ScoreLastRun, points);
  return {{"game_no", _helper->CurrentGameNumber()},
          {"run_no", _helper->RunStats.RunNumber},
          {"run_time", static_cast<int>(stats.RunTime)},
          {"end_reason", TextOf(RunEndedReason)},
          {"hoverboards_used", stats.HoverboardsUsed},
          {"hoverboard_hits", stats.HoverboardHits},
          {"headstarts_used", stats.HeadstartsUsed},
          {"score_boosters_used", stats.ScoreBoostersUsed},
          {"coins_collected", coins - coinsBefore},
          {"keys_collected", stats.KeysCollected},
          {"boxes_collected", stats.BoxesCollected},
          {"tokens_collected", stats.TokensCollected},
          {"score", points - pointsBefore},
          {"letters_collected", stats.LettersCollected},
          {"chunk_before", stats.ChunkBefore},
          {"chunk_current", stats.ChunkCurrent},
          {"chunk_after", stats.ChunkAfter},
          {"stumbles", stats.StumbleCount},
          {"double_coin", int{Hub::Profile()->UpgradeInfo.DoubleCoinsActive}},
          {"run_speed", stats.RunSpeed},
          {"avg_fps", static_cast<int>(std::lrint(stats.AvgFps))},
          {"max_frame_time_2s", static_cast<int>(std::lrint(stats.MaxFrameTimeLastSeconds))}};
}

Parameters GameContinuedEvent::GetEventParameters() {
  return {{"game_no", _helper->CurrentGameNumber()},
          {"run_no", _helper->RunStats.RunNumber},
          {"revival_type", TextOf(RevivalType)}};
}

Parameters AchievementCollectedEvent::GetEventParameters() {
  const Achievement& achievement = *_helper->Achievement;
  return {{"type", TextOf(achievement.Type)},
          {"goal", achievement.Goal},
          {"tier", achievement.CurrentTier},
          {"keys_collected", achievement.NextReward.Value}};
}

Parameters MissionCompletedEvent::GetEventParameters() {
  return {{"target", TextOf(Mission->MissionTarget)},
          {"condition", TextOf(Mission->MissionCondition)},
          {"goal", Mission->MissionGoal},
          {"mission_set_no", Hub::Missions().CurrentMissionSet() + 1},
          {"completion", TextOf(Mission->Completion)}};
}

Parameters WordHuntCompletedEvent::GetEventParameters() {
  const WordHuntState& hunt = Hub::Hunts().WordHuntState();
  return {{"game_no", _helper->CurrentGameNumber()},
          {"run_no", _helper->RunStats.RunNumber},
          {"word", hunt.CurrentWord.value_or("")},
          {"consecutive_days", hunt.CurrentStreak}};
}

Parameters SeasonHuntPartCompletedEvent::GetEventParameters() {
  const auto& season = Hub::Hunts().ActiveSeasonHunt();
  return {{"game_no", _helper->CurrentGameNumber()},
          {"run_no", _helper->RunStats.RunNumber},
          {"season_hunt_id", season && season->TimeSlot ? season->TimeSlot->ID : ""},
          {"season_hunt_part", SeasonHuntPart},
          {"tokens_required", TokensRequired}};
}

Parameters CurrencySpentEvent::GetEventParameters() {
  const Meta::Data::ProductData& product = *Data.ProductData;
  const std::vector<Handle<Asset>> screens(Data.ScreensBefore.begin(), Data.ScreensBefore.end());
  return {{"currency_type", TextOf(product.Cost.CurrencyType)},
          {"currency_spent", product.Cost.Value},
          {"currency_balance_after", Data.CurrencyBalanceAfter},
          {"screens_before", AnalyticsHelper::GetScreenNumbersBefore(screens)},
          {"product_type", TextOf(AnalyticsHelper::GetAnalyticsProductTypeDescription(product))},
          {"product_id", product.Id},
          {"item_quantity", product.GetMainQuantity()}};
}

}  // namespace Tevo::Vaskor::Analytics
