#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "meta/owned/AvailableBoard.h"
#include "meta/owned/AvailableCharacter.h"

namespace Tevo::Vaskor {

/// Keeps the markers that lead through the menus to something new. Only GatherNotifications saves.
class BaseBreadcrumbNotificationsMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// Drops those that have expired, and adds what the other controllers have to show.
  void GatherNotifications();
  /// The week's table and last week's result. The backend tells of them only after the start has gathered.
  void MarkTournament();
  /// A marker of this type whose path begins with `path` only takes the new date, and is unseen again if it had
  /// expired.
  void AddOrUpdateNotification(const std::string& path, UINotificationType type, DateTime expirationDate,
                               bool canBePartiallySeen);
  /// The one at exactly this path.
  void RemoveNotification(std::string_view path, UINotificationType type);
  /// Those whose path begins with `filter`.
  std::vector<std::shared_ptr<BreadcrumbNotification>> GetNotifications(std::string_view filter,
                                                                        bool includeSeen) const;

 private:
  std::vector<std::shared_ptr<BreadcrumbNotification>>& CurrentNotifications() const {
    return CurrentProfile().NotificationsState.CurrentNotifications;
  }
  void RefreshNotifications(const AvailableCharacter& character);
  void RefreshNotifications(const AvailableBoard& board);
  void MarkProduct(const std::string& path, const std::shared_ptr<Meta::Data::ProductData>& product, bool isOwned);
  void MarkEvent(const std::string& path, bool isSeasonReward, const std::optional<std::string>& eventId, bool isOwned);
  void MarkShop();
  DateTime EndOf(const std::shared_ptr<Meta::Data::TimeSlotData>& slot) const;
};

class BreadcrumbNotificationsMetaController final : public BaseBreadcrumbNotificationsMetaController {
 public:
  using BaseBreadcrumbNotificationsMetaController::BaseBreadcrumbNotificationsMetaController;
};

}  // namespace Tevo::Vaskor
