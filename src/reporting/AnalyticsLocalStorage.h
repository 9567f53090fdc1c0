#pragma once

#include <cstdint>
#include <vector>

#include "platform/text/DateTime.h"
#include "reporting/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// The days on which the game was started offline, until they can be reported. It is "Yelko/analytics.json".
struct AnalyticsLocalStorage {
  static void Describe(TypeBuilder<AnalyticsLocalStorage>& type);

  /// Reads the file; without one it warns, and stays empty.
  void Initialize();
  bool Save();
  /// Deletes the file.
  bool Clear();

  /// Unix time in milliseconds.
  std::vector<std::int64_t> DailyLoginTimestamps;
  /// Midnight in UTC.
  DateTime LastStoredDailyLogin;
};

}  // namespace Tevo::Vaskor::Analytics
