/*
 * Describes one reminder through getters and setters, so that it can be filled without knowing the
 * device's service. Nearly all values are optional, which keeps "not given" apart from an empty
 * text or a zero. Scheduled has no setter, so its answer is up to the implementation.
 */
#pragma once

#include <optional>
#include <string>

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// A reminder for the device to show, in the form that its notification service needs.
class IGameNotification {
 public:
  using OptionalText = std::optional<std::string>;

  // Lets an implementation be destroyed through a pointer to this interface.
  virtual ~IGameNotification() = default;

  virtual std::optional<int> Id() const = 0;
  virtual void SetId(std::optional<int> id) = 0;
  virtual OptionalText Title() const = 0;
  virtual void SetTitle(OptionalText title) = 0;
  virtual OptionalText Body() const = 0;
  virtual void SetBody(OptionalText body) = 0;
  virtual OptionalText Subtitle() const = 0;
  virtual void SetSubtitle(OptionalText subtitle) = 0;
  virtual OptionalText Group() const = 0;
  virtual void SetGroup(OptionalText group) = 0;
  virtual std::optional<int> BadgeNumber() const = 0;
  virtual void SetBadgeNumber(std::optional<int> badgeNumber) = 0;
  virtual std::optional<DateTime> DeliveryTime() const = 0;
  virtual void SetDeliveryTime(std::optional<DateTime> deliveryTime) = 0;
  /// The device has taken it.
  virtual bool Scheduled() const = 0;
  // BasePushNotificationsMetaController does not keep the icons, so a loaded reminder has just
  // those that its factory gave it.
  virtual OptionalText SmallIcon() const = 0;
  virtual void SetSmallIcon(OptionalText icon) = 0;
  virtual OptionalText LargeIcon() const = 0;
  virtual void SetLargeIcon(OptionalText icon) = 0;
};

}  // namespace Tevo::Vaskor
