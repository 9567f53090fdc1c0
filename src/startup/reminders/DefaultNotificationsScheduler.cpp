/*
 * Turns the state of the hub into reminders on the device. ScheduleNotifications goes through the
 * sources one by one; each works out a local time and a text, and Schedule hands the two to the
 * notification system. CreateDeliveryTime puts a time that is past or too near off by one day, and
 * ClampDeliveryTime moves a time into the permitted hours of its own day. Times and texts come
 * from the hub, the game data and the localization, so these must be ready before the first call,
 * and nothing here takes back reminders that were queued earlier.
 */
#include "startup/reminders/DefaultNotificationsScheduler.h"

#include <algorithm>

#include "account/records/TopRunGroup.h"
#include "account/social/SocialManager.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/notifications/BasePushNotificationsMetaController.h"
#include "controllers/notifications/IGameNotification.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "core/dates/DateTimeExtensions.h"
#include "meta/GameDataManager.h"
#include "meta/data/AllSections.h"
#include "platform/console/Console.h"
#include "platform/text/Clock.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

using Common::DateTimeExtensions::ToLocalDate;
using Common::DateTimeExtensions::ToLocalToday;

const Meta::Data::NotificationsData& Times() { return Hub::PushNotifications().NotificationsData(); }

std::string PlayerName() { return SocialManager::Instance().GetLocalName(); }

/// Into the hours of its own day at which players may be disturbed.
DateTime ClampDeliveryTime(DateTime time) {
  // With limits of 9:00 and 21:00, 7:30 becomes 9:00 and 23:10 becomes 21:00 of the same day. The
  // result can lie later than the time given, so callers with a deadline compare again.
  const DateTime earliest = ToLocalDate(Times().EarliestReminderTime, time);
  return time < earliest ? earliest : std::min(time, ToLocalDate(Times().LatestReminderTime, time));
}

std::string BodyOfDailyEvent(const Meta::Data::LiveEventData& event, int occurrence) {
  const Localization& texts = Localization::Instance();
  if (Hub::Scheduler().GetActualStartTime(*event.TimeSlot).DayOfWeek() != DayOfWeek::Thursday)
    return texts.GetString(event.NotificationText);
  // Thursday's event is about one character.
  const Meta::Data::RecurringLiveEventData* variant = event.GetRecurringData(occurrence);
  // Logged but not fatal: the fallback name below still gives a complete text.
  if (!variant) Console::WriteError("recurring live event data is null. This shouldnt happen.");
  const auto character = variant && variant->CharacterMultiplier ? variant->CharacterMultiplier->Character : nullptr;
  return texts.FormatString(event.NotificationText, character ? LocalizationHelper::GetCharacterName(character->ID)
                                                              : LocalizationHelper::GetNotificationFallBackString());
}

}  // namespace

void DefaultNotificationsScheduler::ScheduleNotifications() {
  ScheduleDailyEvents();
  ScheduleWordHunt();
  ScheduleDailyGift();
  ScheduleTopRun();
  // Counts from this moment, so it needs no shift to another day; the permitted hours are not
  // applied.
  Schedule(Clock::Now().AddDays(Times().InactivityReminderDays), LocalizationHelper::GetNotificationBodyInactivity());
  ScheduleSeasonHunt();
  SchedulePromotionLastCall();
  Schedule(CreateDeliveryTime(ToLocalToday(Times().DailyVideoReminderTime)),
           LocalizationHelper::GetNotificationBodyDailyVideo(PlayerName()));
}

void DefaultNotificationsScheduler::ScheduleDailyEvents() const {
  for (const auto& [id, event] : Hub::LiveEvents().LiveEventDataCollection().Events) {
    if (!event || event->NotificationText.empty()) continue;
    if (!event->TimeSlot) {
      Console::WriteError("liveEventData.TimeSlot is null. This shouldnt happen.");
      continue;
    }
    // Time and occurrence come from the same status, so Thursday's text names the character of the
    // event that is announced.
    const TimeSlotStatus next = Hub::Scheduler().GetNextOccurrence(event->TimeSlot, false);
    const DateTime time = next.StartTime.WithKind(DateTimeKind::Local).AddHours(Times().DailyEventOffsetHours);
    Schedule(CreateDeliveryTime(time), BodyOfDailyEvent(*event, next.Occurrence));
  }
}

void DefaultNotificationsScheduler::ScheduleWordHunt() const {
  const std::vector<Meta::Data::RewardItemData>& rewards = Hub::Hunts().GetWordHuntRewards();
  // The clamp below needs at least one reward, or its upper bound would fall under its lower one.
  if (rewards.empty()) return;
  const WordHuntState& hunt = Hub::Hunts().WordHuntState();
  const DateTime today = ToLocalToday(Times().WordHuntReminderTime);
  // Compares whole hours: with a reminder at 18:30, today is over from 18:00 on.
  const bool isForTomorrow = Clock::Now().Hour() >= today.Hour() || hunt.HasCompletedWordHunt();
  const DateTime time = CreateDeliveryTime(today.AddDays(isForTomorrow ? 1 : 0));
  // Looks at the final time, as CreateDeliveryTime may have moved it by a day too. If today's hunt
  // is still open and the reminder comes later, today is counted as done by then: a streak of 2
  // gives index 3, or 2 when the list has three rewards.
  const bool skipsToday = time.Date() != Clock::Today() && !hunt.HasCompletedWordHunt();
  // A streak that is longer than the list goes on earning the last reward.
  const auto index = std::clamp<std::int64_t>(std::int64_t(hunt.CurrentStreak) + skipsToday, 0, rewards.size() - 1);
  Schedule(time, LocalizationHelper::GetNotificationBodyWordHunt(PlayerName(), rewards[index]));
}

void DefaultNotificationsScheduler::ScheduleDailyGift() const {
  const DateTime time = CreateDeliveryTime(ToLocalToday(Times().DailyGiftReminderTime));
  // A gift that is ready in 3 hours fits a reminder in 5; one that needs 8 hours moves the
  // reminder to the day after.
  const bool isReadyByThen = Hub::FreeStuff().GetTimeToNextFreeLootBox() <= (time - Clock::Now()).TotalSeconds();
  Schedule(time.AddDays(isReadyByThen ? 0 : 1), LocalizationHelper::GetNotificationBodyDailyGift(PlayerName()));
}

void DefaultNotificationsScheduler::ScheduleTopRun() const {
  const std::shared_ptr<TopRunGroup> group = Hub::TopRun().ActiveTopRun;
  if (!group) return;
  // Brought to local time, because the permitted hours are local.
  const DateTime end = group->end.ToUniversalTime().ToLocalTime();
  const DateTime time = ClampDeliveryTime(end.AddHours(-Times().TopRunReminderHours));
  // Clamping can push the time past the end: a run that ends at 8:00 with a lead of 2 hours gives
  // 6:00, which becomes 9:00 if the day starts then, and no reminder is sent.
  if (time < end) Schedule(time, LocalizationHelper::GetNotificationBodyTopRun(PlayerName()));
}

void DefaultNotificationsScheduler::ScheduleSeasonHunt() const {
  const std::shared_ptr<Meta::Data::SeasonHuntData> season = Hub::Hunts().CurrentSeasonHuntData();
  if (!season) return;
  const TimeSlotStatus slot = Hub::Scheduler().GetCurrentOrNextOccurrence(season->TimeSlot);
  const DateTime now = Clock::Now();
  const DateTime start = CreateDeliveryTime(ToLocalDate(Times().SeasonHuntStartReminderTime, slot.StartTime));
  // For a season that began 10 days ago the shift by one day still leaves the time in the past,
  // and it is dropped here.
  if (start > now) Schedule(start, LocalizationHelper::GetNotificationBodySeasonHuntStart());

  const DateTime end =
      ClampDeliveryTime(CreateDeliveryTime(slot.EndTime.AddHours(-Times().SeasonHuntEndReminderHours)));
  // Without a last part the total is 0, so no tokens are left and the end reminder is not sent.
  const int tokens = season->GetLastPart() ? season->GetLastPart()->TotalTokens : 0;
  const int tokensLeft = tokens - Hub::Hunts().SeasonHuntState().TokensPickedUpThisSeason;
  // The reminder must lie ahead, after the one for the start and before the season's end. With 40
  // tokens in all and 33 picked up, the text speaks of 7.
  if (end > now && end > start && end < slot.EndTime && tokensLeft >= 1)
    Schedule(end, LocalizationHelper::GetNotificationBodySeasonHuntEnd(tokensLeft));
}

void DefaultNotificationsScheduler::SchedulePromotionLastCall() const {
  const TimeSpan lead = TimeSpan::FromHours(Times().PromotionLastCallOffsetHours);
  const Meta::Data::PromotionData* first = nullptr;
  TimeSlotStatus firstSlot;
  for (const auto& promotion : Hub::Catalogue().Promotions()->Promotions) {
    if (!promotion || promotion->LastCallNotificationKey.empty()) continue;
    const TimeSlotStatus slot = Hub::Scheduler().GetCurrentOrNextOccurrence(promotion->TimeSlot);
    // Keeps the promotion that starts first, and of equal starts the one found first. At 12:00
    // with a lead of 4 hours, one that ends at 15:00 is passed over, as its last call would have
    // been at 11:00.
    if (slot.EndTime < Clock::Now() + lead || (first && slot.StartTime >= firstSlot.StartTime)) continue;
    first = promotion.get();
    firstSlot = slot;
  }
  if (!first) return;
  const DateTime time = ClampDeliveryTime(firstSlot.EndTime - lead);
  // The earliest permitted hour may lie after the promotion's end, and then there is nothing left
  // to call for.
  if (time < firstSlot.EndTime) Schedule(time, Localization::Instance().GetString(first->LastCallNotificationKey));
}

void DefaultNotificationsScheduler::Schedule(DateTime deliveryTime, const std::string& body) const {
  const std::shared_ptr<IGameNotification> notification = _notificationSystem->CreateNotification();
  notification->SetBody(body);
  notification->SetDeliveryTime(deliveryTime.WithKind(DateTimeKind::Local));
  _notificationSystem->ScheduleNotification(notification);
}

DateTime DefaultNotificationsScheduler::CreateDeliveryTime(DateTime time) const {
  // With a minimum of 15 minutes, at 12:00 a time of 12:15 moves to tomorrow and 12:16 stays. It
  // adds one day at most, so a time further back remains in the past.
  return time - _notificationSystem->MinimumNotificationTime() <= Clock::Now() ? time.AddDays(1) : time;
}

}  // namespace Tevo::Vaskor
