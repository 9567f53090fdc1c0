#pragma once

#include <cstdint>
#include <vector>

#include "json/storage/LocalStorage.h"
#include "platform/text/DateTime.h"
#include "reporting/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// The days on which the game was started offline, until they can be reported.
struct OfflineLogins {
  static void Describe(TypeBuilder<OfflineLogins>& type);

  /// Unix time in milliseconds.
  std::vector<std::int64_t> DailyLoginTimestamps;
  /// Midnight in UTC.
  DateTime LastStoredDailyLogin;
};

/// The same, bound to the file "Yelko/analytics.json".
class AnalyticsLocalStorage : public OfflineLogins {
 public:
  AnalyticsLocalStorage();

  /// Reads the file. Without one it stays empty.
  void Initialize();
  /// False, and nothing is written, when the file could not be read: it may hold days that were never reported.
  bool Save();
  /// Deletes the file.
  bool Clear();

 private:
  Components::Json::LocalStorage<OfflineLogins> _file;
};

}  // namespace Tevo::Vaskor::Analytics
