/*
 * Keeps the offline login days in memory and moves them to and from a JSON file through `_file`,
 * turning failures into an empty list or a false result.
 */
#include "reporting/AnalyticsLocalStorage.h"

#include "platform/console/Console.h"
#include "platform/storage/AppFolders.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Analytics {

void OfflineLogins::Describe(TypeBuilder<OfflineLogins>& type) {
  type.Field("DailyLoginTimestamps", &OfflineLogins::DailyLoginTimestamps);
  type.Field("LastStoredDailyLogin", &OfflineLogins::LastStoredDailyLogin);
}

AnalyticsLocalStorage::AnalyticsLocalStorage() : _file(*this, AppFolders::Persistent("Yelko/analytics.json")) {}

// A failed read may already have filled some fields, so the whole base is reset.
void AnalyticsLocalStorage::Initialize() try { _file.ReadAndSerializeOnto(*this); } catch (const Error&) {
  static_cast<OfflineLogins&>(*this) = {};
  Console::WriteWarning("[AnalyticsLocalStorage] Cannot load local storage.");
}

bool AnalyticsLocalStorage::Save() { return _file.TryWrite(); }

bool AnalyticsLocalStorage::Clear() try { return _file.Clear(); } catch (const IoError&) {
  return false;
}

}  // namespace Tevo::Vaskor::Analytics
