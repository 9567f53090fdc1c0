#include "reporting/AnalyticsLocalStorage.h"

#include "core/files/PersistentDataPathUtility.h"
#include "json/storage/LocalStorage.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Analytics {
namespace {

Components::Json::LocalStorage<AnalyticsLocalStorage> FileOf(AnalyticsLocalStorage& record) {
  return {record,
          Components::Utilities::IO::PersistentDataPathUtility().CreateStorageLocation("Yelko", "analytics.json")};
}

}  // namespace

void AnalyticsLocalStorage::Describe(TypeBuilder<AnalyticsLocalStorage>& type) {
  type.Field("DailyLoginTimestamps", &AnalyticsLocalStorage::DailyLoginTimestamps);
  type.Field("LastStoredDailyLogin", &AnalyticsLocalStorage::LastStoredDailyLogin);
}

void AnalyticsLocalStorage::Initialize() {
  try {
    if (FileOf(*this).CanLoad()) return FileOf(*this).ReadAndSerializeOnto(*this);
  } catch (const Error&) {
    *this = {};  // Nothing in it is worth a failed start.
  }
  Console::WriteWarning("[AnalyticsLocalStorage] Cannot load local storage.");
}

bool AnalyticsLocalStorage::Save() {
  try {
    return FileOf(*this).Write();
  } catch (const IoError&) {
    return false;
  }
}

bool AnalyticsLocalStorage::Clear() { return FileOf(*this).Clear(); }

}  // namespace Tevo::Vaskor::Analytics
