/*
 * Declares the events with the inputs that cannot be looked up later, such as why a run ended or
 * which mission was completed. Events without fields, such as the achievement and the word hunt,
 * take everything from shared state when their parameters are built, so that state has to be right
 * at the time of sending.
 */
#pragma once

#include <memory>

#include "analytics/AnalyticsEvent.h"
#include "controllers/shop/PurchaseEventData.h"
#include "meta/ActiveMission.h"
#include "meta/PlayerScore.h"
#include "reporting/fwd.h"

// The events of runs, goals and purchases.
namespace Tevo::Vaskor::Analytics {

enum class RunEndedReason { None, Hit, Stumble, Leave, Quit };
enum class RevivalType { None, Video, Purchase };

class RunFinishedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "run_finished"; }
  Parameters GetEventParameters() override;

  // Qualified because the field has the name of its type. The initialiser still finds the enum,
  // since a name before `::` is looked up only among types and namespaces.
  Analytics::RunEndedReason RunEndedReason = RunEndedReason::None;
  // Refers to the container rather than to fixed numbers, so the score is the one it holds when
  // the parameters are built.
  Handle<PlayerScoreContainer> Score;
};

class GameContinuedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "game_continued"; }
  Parameters GetEventParameters() override;

  Analytics::RevivalType RevivalType = RevivalType::None;
};

class AchievementCollectedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "achievement_claimed"; }
  Parameters GetEventParameters() override;
};

class MissionCompletedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "mission_completed"; }
  Parameters GetEventParameters() override;

  // Shared and const: the event keeps the mission alive but cannot change it.
  std::shared_ptr<const ActiveMission> Mission;
};

class WordHuntCompletedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "wordhunt_completed"; }
  Parameters GetEventParameters() override;
};

class SeasonHuntPartCompletedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "seasonhunt_part_completed"; }
  Parameters GetEventParameters() override;

  int TokensRequired = 0;
  int SeasonHuntPart = 0;
};

class CurrencySpentEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "currency_spent"; }
  Parameters GetEventParameters() override;

  ProductAcquiredEventData Data;
};

}  // namespace Tevo::Vaskor::Analytics
