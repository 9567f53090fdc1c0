/*
 * Copies planned reminders into plain records in the profile and back. Saving ends in the
 * SaveProfile hook, and loading fills one object from the caller's factory for each record. The
 * icons and the scheduled state are not kept.
 */
#include "controllers/notifications/BasePushNotificationsMetaController.h"

namespace Tevo::Vaskor {

void BasePushNotificationsMetaController::SaveNotifications(const Notifications& notifications) {
  std::vector<PushNotification>& kept = CurrentProfile().PushNotificationsState.PushNotifications;
  kept.clear();
  for (const auto& planned : notifications) {
    // Values are given by position, so they must follow the field order of PushNotification.
    kept.push_back({planned->Id().value_or(-1), planned->Title(), planned->Body(), planned->Subtitle(),
                    planned->Group(), planned->BadgeNumber(), planned->DeliveryTime().value_or(DateTime())});
  }
  SaveProfile();
}

BasePushNotificationsMetaController::Notifications BasePushNotificationsMetaController::LoadNotifications(
    FunctionRef<std::shared_ptr<IGameNotification>()> create) const {
  Notifications notifications;
  for (const PushNotification& kept : CurrentProfile().PushNotificationsState.PushNotifications) {
    IGameNotification& made = *notifications.emplace_back(create());
    // A reminder saved without an id comes back with -1, not with an empty id.
    made.SetId(kept.Id);
    made.SetTitle(kept.Title);
    made.SetBody(kept.Body);
    made.SetSubtitle(kept.Subtitle);
    made.SetGroup(kept.Group);
    made.SetBadgeNumber(kept.BadgeNumber);
    made.SetDeliveryTime(kept.DeliveryTime);
  }
  return notifications;
}

}  // namespace Tevo::Vaskor
