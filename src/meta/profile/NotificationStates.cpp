/*
 * Holds the markers that lead a player through the menus, and the reminders handed to the device.
 * MarkPathSeen moves SeenPath along a marker's path, and Seen compares the two, so a marker counts
 * as seen once they are equal. Unsee starts it over.
 */
#include "meta/profile/NotificationStates.h"

#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

bool BreadcrumbNotification::IsExpired(DateTime now) const {
  // At the very moment of Expiration the marker still holds. For other types the date is ignored.
  return (Type == UINotificationType::LimitedTimeOffer || Type == UINotificationType::Event) && now > Expiration;
}

bool BreadcrumbNotification::IsPartiallySeen(std::string_view subPath) const {
  return !subPath.empty() && Contains(SeenPath, subPath);
}

void BreadcrumbNotification::MarkPathSeen(std::string_view nodePath) {
  // Going back must not undo progress: once "me.boards" is seen, a visit to "me" changes nothing,
  // as the seen path already contains it. A marker without a Path equals no node, so it can move
  // only if it may be seen in part.
  if (nodePath.empty() || IsPartiallySeen(nodePath)) return;
  if (CanBePartiallySeen || Path == nodePath) SeenPath = nodePath;
}

void BreadcrumbNotification::Describe(TypeBuilder<BreadcrumbNotification>& type) {
  type.Field("path", &BreadcrumbNotification::Path);
  type.Field("type", &BreadcrumbNotification::Type);
  type.Field("expiration", &BreadcrumbNotification::Expiration);
  type.Field("seenPath", &BreadcrumbNotification::SeenPath);
  type.Field("canBePartiallySeen", &BreadcrumbNotification::CanBePartiallySeen);
}

void BreadcrumbNotificationsState::Describe(TypeBuilder<BreadcrumbNotificationsState>& type) {
  type.Field("currentNotifications", &BreadcrumbNotificationsState::CurrentNotifications);
}

void PushNotification::Describe(TypeBuilder<PushNotification>& type) {
  type.Field("id", &PushNotification::Id);
  type.Field("title", &PushNotification::Title);
  type.Field("body", &PushNotification::Body);
  type.Field("subtitle", &PushNotification::Subtitle);
  type.Field("group", &PushNotification::Group);
  type.Field("badge", &PushNotification::BadgeNumber);
  type.Field("deliveryTime", &PushNotification::DeliveryTime);
}

void PushNotificationsState::Describe(TypeBuilder<PushNotificationsState>& type) {
  type.Field("pushNotifications", &PushNotificationsState::PushNotifications);
  type.Field("lastFeaturedCity", &PushNotificationsState::LastFeaturedCity);
}

}  // namespace Tevo::Vaskor
