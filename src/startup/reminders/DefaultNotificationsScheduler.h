#pragma once

#include <string>

#include "platform/objects/Handle.h"
#include "platform/text/DateTime.h"
#include "startup/reminders/PushNotificationsSystem.h"

namespace Tevo::Vaskor {

/// Plans the reminders from the catalogue and the profile. Its times are local; a time of day from the catalogue counts
/// as it is written there, in every zone.
class DefaultNotificationsScheduler final : public IGameNotificationsScheduler {
 public:
  void Initialize(PushNotificationsSystem& system) override { _notificationSystem = &system; }
  void ScheduleNotifications() override;

 private:
  void ScheduleDailyEvents() const;
  void ScheduleWordHunt() const;
  void ScheduleDailyGift() const;
  void ScheduleTopRun() const;
  void ScheduleSeasonHunt() const;
  void SchedulePromotionLastCall() const;

  void Schedule(DateTime deliveryTime, const std::string& body) const;
  /// A day later when it is too soon.
  DateTime CreateDeliveryTime(DateTime time) const;

  Handle<PushNotificationsSystem> _notificationSystem;
};

}  // namespace Tevo::Vaskor
