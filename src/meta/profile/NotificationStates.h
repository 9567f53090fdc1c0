#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

enum class UINotificationType { None, Generic, Gift, LimitedTimeOffer, Event, Sale };

/// A marker that leads through the menus to something new, along a dotted path such as "me.boards.kipper".
struct BreadcrumbNotification {
  bool Seen() const { return Path == SeenPath; }
  /// Only offers and events expire.
  bool IsExpired(DateTime now) const;
  /// The empty path is never seen, or a badge for everything would count nothing.
  bool IsPartiallySeen(std::string_view subPath) const;
  /// A marker that cannot be seen in part is seen only at the end of its path.
  void MarkPathSeen(std::string_view nodePath);
  void Unsee() { SeenPath.clear(); }
  static void Describe(TypeBuilder<BreadcrumbNotification>& type);

  std::optional<std::string> Path;
  UINotificationType Type = UINotificationType::None;
  DateTime Expiration;
  /// How far the player has followed it.
  std::string SeenPath;
  bool CanBePartiallySeen = false;
};

struct BreadcrumbNotificationsState {
  static void Describe(TypeBuilder<BreadcrumbNotificationsState>& type);

  std::vector<std::shared_ptr<BreadcrumbNotification>> CurrentNotifications;
};

/// A reminder that the device was asked to show.
struct PushNotification {
  static void Describe(TypeBuilder<PushNotification>& type);

  int Id = 0;
  std::optional<std::string> Title;
  std::optional<std::string> Body;
  std::optional<std::string> Subtitle;
  std::optional<std::string> Group;
  std::optional<int> BadgeNumber;
  DateTime DeliveryTime;
};

struct PushNotificationsState {
  static void Describe(TypeBuilder<PushNotificationsState>& type);

  std::vector<PushNotification> PushNotifications;
  std::string LastFeaturedCity;
};

}  // namespace Tevo::Vaskor
