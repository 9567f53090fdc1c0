#include "reporting/AnalyticsLocalStorage.h"

#include "core/files/PersistentDataPathUtility.h"
#include "json/storage/LocalStorage.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Analytics {

void AnalyticsLocalStorage::Describe(TypeBuilder<AnalyticsLocalStorage>& type) {
  type.Field("DailyLoginTimestamps", &AnalyticsLocalStorage::DailyLoginTimestamps);
  type.Field("LastStoredDailyLogin", &AnalyticsLocalStorage::LastStoredDailyLogin);
}

void AnalyticsLocalStorage::Initialize() {
  try {
    const Components::Utilities::IO::PersistentDataPathUtility folders;
    _file = std::make_shared<Components::Json::LocalStorage<AnalyticsLocalStorage>>(
        *this, folders.CreateStorageLocation("Yelko", "analytics.json"));
    if (_file->CanLoad()) return _file->ReadAndSerializeOnto(*this);
  } catch (const IoError&) {
    _file = nullptr;
  } catch (const Error&) {
    // The start-up goes on without the stored logins.
    DailyLoginTimestamps.clear();
    LastStoredDailyLogin = {};
  }
  Console::WriteWarning("[AnalyticsLocalStorage] Cannot load local storage.");
}

bool AnalyticsLocalStorage::Save() {
  try {
    return _file && _file->Write();
  } catch (const IoError&) {
    return false;
  }
}

bool AnalyticsLocalStorage::Clear() { return _file && _file->Clear(); }

}  // namespace Tevo::Vaskor::Analytics
