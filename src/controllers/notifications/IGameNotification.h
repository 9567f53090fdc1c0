#pragma once

#include <optional>
#include <string>

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// A reminder for the device to show, in the form that its notification service needs.
class IGameNotification {
 public:
  using Text = std::optional<std::string>;

  virtual ~IGameNotification() = default;

  virtual std::optional<int> Id() const = 0;
  virtual void SetId(std::optional<int> id) = 0;
  virtual Text Title() const = 0;
  virtual void SetTitle(Text title) = 0;
  virtual Text Body() const = 0;
  virtual void SetBody(Text body) = 0;
  virtual Text Subtitle() const = 0;
  virtual void SetSubtitle(Text subtitle) = 0;
  virtual Text Group() const = 0;
  virtual void SetGroup(Text group) = 0;
  virtual std::optional<int> BadgeNumber() const = 0;
  virtual void SetBadgeNumber(std::optional<int> badgeNumber) = 0;
  virtual std::optional<DateTime> DeliveryTime() const = 0;
  virtual void SetDeliveryTime(std::optional<DateTime> deliveryTime) = 0;
  /// The device has taken it.
  virtual bool Scheduled() const = 0;
  virtual Text SmallIcon() const = 0;
  virtual void SetSmallIcon(Text icon) = 0;
  virtual Text LargeIcon() const = 0;
  virtual void SetLargeIcon(Text icon) = 0;
};

}  // namespace Tevo::Vaskor
