#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/notifications/IGameNotification.h"
#include "meta/data/ServiceData.h"
#include "platform/base/FunctionRef.h"

namespace Tevo::Vaskor {

/// Gives the times of reminders, and can keep planned ones in the profile.
class BasePushNotificationsMetaController : public BaseMetaController {
 public:
  using Notifications = std::vector<std::shared_ptr<IGameNotification>>;

  using BaseMetaController::BaseMetaController;

  const Meta::Data::NotificationsData& NotificationsData() const { return *DataManager().Notifications(); }
  /// Replaces those that were kept. A missing id is kept as -1, a missing time as the earliest date.
  void SaveNotifications(const Notifications& notifications);
  Notifications LoadNotifications(FunctionRef<std::shared_ptr<IGameNotification>()> create) const;

 protected:
  virtual void SaveProfile() = 0;
};

class PushNotificationsMetaController final : public BasePushNotificationsMetaController {
 public:
  using BasePushNotificationsMetaController::BasePushNotificationsMetaController;

 protected:
  void SaveProfile() override { SaveLocally(); }
};

}  // namespace Tevo::Vaskor
