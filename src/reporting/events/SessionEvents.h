/*
 * Declares each event with its fixed name and the few inputs its sender has to supply. Values that
 * can be read when the parameters are built, such as the online state or the screen size, have no
 * field here.
 */
#pragma once

#include <cstdint>
#include <string>

#include "analytics/AnalyticsEvent.h"
#include "reporting/fwd.h"

// The events of the start-up, the device and the interface.
namespace Tevo::Vaskor::Analytics {

class BootstrapStepEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "bootstrap_step"; }
  Parameters GetEventParameters() override;

  std::string Step;
  /// Milliseconds.
  int LoadingTime = 0;
  bool Status = false;
};

class BootstrapCompletedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "bootstrap_completed"; }
  Parameters GetEventParameters() override;

  /// Milliseconds.
  int LoadingTime = 0;
};

class DailyLoginEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "daily_login"; }
  Parameters GetEventParameters() override;

  /// Unix time in milliseconds.
  std::int64_t TimeStamp = 0;
};

// Has no fields: the request is read from the helper, so it has to be stored there before this
// event is sent.
class AssetBundleRequestedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "asset_bundle_requested"; }
  Parameters GetEventParameters() override;
};

class DeviceInfoEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "device_info"; }
  Parameters GetEventParameters() override;

  // Gives the device, graphics and processor ratings; the other device facts are queried directly.
  Handle<DeviceRatingSystem> Rating;
};

class UIClickedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "ui_clicked"; }
  Parameters GetEventParameters() override;

  // Followed without a check when the parameters are built, so it has to be set before logging.
  Handle<UI::ViewConfig> ViewConfig;
};

}  // namespace Tevo::Vaskor::Analytics
