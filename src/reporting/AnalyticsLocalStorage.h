#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "json/fwd.h"
#include "platform/text/DateTime.h"
#include "reporting/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// The days on which the game was started offline, until they can be reported. It is "Yelko/analytics.json".
class AnalyticsLocalStorage {
 public:
  AnalyticsLocalStorage() = default;
  AnalyticsLocalStorage(const AnalyticsLocalStorage&) = delete;

  static void Describe(TypeBuilder<AnalyticsLocalStorage>& type);

  /// Reads the file; without one it warns, and stays empty.
  void Initialize();
  /// False, and nothing is written, when the file could not be read: it may hold days that were never reported.
  bool Save();
  /// Deletes the file.
  bool Clear();

  /// Unix time in milliseconds.
  std::vector<std::int64_t> DailyLoginTimestamps;
  /// Midnight in UTC.
  DateTime LastStoredDailyLogin;

 private:
  std::shared_ptr<Components::Json::LocalStorage<AnalyticsLocalStorage>> _file;
};

}  // namespace Tevo::Vaskor::Analytics
