#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

#include "platform/base/Dictionary.h"
#include "platform/console/CrashReports.h"
#include "platform/events/Action.h"

namespace Platform {

using AnalyticsValue = std::variant<std::string, std::int64_t, double>;
using AnalyticsValues = Dictionary<std::string, AnalyticsValue>;

/// Takes the game's events, and is the sink of its crash reports too: both carry the one user id. Any thread may call.
class IAnalytics : public ICrashSink {
 public:
  virtual void LogEvent(std::string_view name, const AnalyticsValues& parameters) = 0;
  virtual void SetUserProperty(std::string_view name, std::string_view value) = 0;
  /// While it is off, events are dropped; crash reports are not.
  virtual void SetCollectionEnabled(bool isEnabled) = 0;

  /// What tells this installation from all others; nothing when it cannot be had.
  virtual void RequestInstanceId(Action<std::optional<std::string>> receive) = 0;
  /// Whether all that the provider stands on is there.
  virtual void CheckDependencies(Action<bool> receive) = 0;
};

}  // namespace Platform
