/*
 * Calls the folders' registration functions from the lowest folder up, so that a folder finds the
 * types beneath it already registered. RegisterAnalyticsTypes calls the device and meta functions
 * again, so a repeated call must do no harm. StartGame runs this first and then prints the types
 * that are used but were not registered. A new folder needs both its include and its line here.
 */
#include "app/GameTypes.h"

#include "account/AccountTypes.h"
#include "ads/AdsTypes.h"
#include "analytics/AnalyticsTypes.h"
#include "app/items/ItemTypes.h"
#include "art/ArtTypes.h"
#include "assets/AssetsTypes.h"
#include "audio/AudioTypes.h"
#include "controllers/ControllersTypes.h"
#include "core/CoreTypes.h"
#include "debug/DebugTypes.h"
#include "device/DeviceTypes.h"
#include "events/EventsTypes.h"
#include "json/JsonTypes.h"
#include "logging/LoggingTypes.h"
#include "meta/MetaTypes.h"
#include "migration/MigrationTypes.h"
#include "net/NetTypes.h"
#include "offers/OffersTypes.h"
#include "platform/PlatformTypes.h"
#include "reporting/ReportingTypes.h"
#include "run/RunTypes.h"
#include "runner/RunnerTypes.h"
#include "screens/ScreensTypes.h"
#include "services/ServicesTypes.h"
#include "startup/StartupTypes.h"
#include "statemachines/StateMachinesTypes.h"
#include "ui/UITypes.h"
#include "visuals/VisualsTypes.h"

namespace Tevo {

void RegisterGameTypes() {
  // One folder a line, from low to high.
  Platform::RegisterPlatformTypes();
  RegisterCoreTypes();
  RegisterJsonTypes();
  RegisterLoggingTypes();
  RegisterServicesTypes();
  RegisterDeviceTypes();
  RegisterStateMachinesTypes();
  RegisterEventsTypes();
  RegisterMetaTypes();
  RegisterAssetsTypes();
  RegisterRunnerTypes();
  RegisterArtTypes();
  RegisterVisualsTypes();
  RegisterAudioTypes();
  RegisterUITypes();
  RegisterNetTypes();
  // Brings in the track types as well, which have no line of their own here.
  RegisterAnalyticsTypes();
  RegisterAccountTypes();
  RegisterControllersTypes();
  RegisterAdsTypes();
  RegisterReportingTypes();
  RegisterStartupTypes();
  RegisterOffersTypes();
  RegisterRunTypes();
  RegisterMigrationTypes();
  RegisterScreensTypes();
  RegisterDebugTypes();
  RegisterItemTypes();
}

}  // namespace Tevo
