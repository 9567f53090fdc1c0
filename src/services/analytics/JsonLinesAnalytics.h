#pragma once

#include <mutex>

#include "json/dom/JsonDict.h"
#include "platform/services/IAnalytics.h"
#include "services/analytics/RollingLines.h"

namespace Tevo::Vaskor::StandIns {

/// Writes each event, log line and exception as one line of JSON to "services/analytics.jsonl" among the player's
/// files; nothing leaves the machine. Collection starts switched on. Lines get lost while the file fails, with one
/// warning.
class JsonLinesAnalytics final : public IAnalytics {
 public:
  static constexpr std::int64_t MostFileBytes = 1 << 20;
  /// Longer texts are cut; in UTF-16 units.
  static constexpr std::size_t LongestText = 4000;

  void LogEvent(std::string_view name, const AnalyticsValues& parameters) override;
  void SetUserProperty(std::string_view name, std::string_view value) override;
  void SetCollectionEnabled(bool isEnabled) override;
  void RequestInstanceId(Action<std::optional<std::string>> receive) override;
  void CheckDependencies(Action<bool> receive) override;

  void SetUserId(std::string_view userId) override;
  void LogLine(std::string_view line) override;
  void LogException(std::string_view type, std::string_view message, std::string_view stackTrace) override;

 private:
  /// The caller holds the lock.
  void Write(const char* kind, const Components::Json::JsonDict& members);

  std::mutex _mutex;
  std::optional<RollingLines> _lines;
  bool _isFileFailing = false;
  bool _isCollecting = true;
  std::string _userId;
  Components::Json::JsonDict _userProperties;
};

}  // namespace Tevo::Vaskor::StandIns
