#include "startup/StartupTypes.h"

#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/ReportingTypes.h"
#include "startup/data/QuarnHelper.h"
#include "startup/items/BackendItems.h"
#include "startup/items/DeviceItems.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "startup/items/MetaItems.h"
#include "startup/reminders/PushNotificationsSystem.h"
#include "startup/runner/BootstrapAsync.h"
#include "startup/runner/BootstrapStartAsync.h"
#include "startup/runner/BootstrapsLoader.h"
#include "startup/screens/AgeGateSlice.h"
#include "startup/screens/AgeInputs.h"
#include "startup/screens/AlreadyOpenNotice.h"
#include "startup/screens/LoadingScreen.h"
#include "startup/stepped/Bootstrap.h"
#include "startup/stepped/BootstrapLoaderSlice.h"

namespace Tevo {
namespace {

template <class... Item>
void RegisterItemsWithoutFields() {
  (RegisterDerived<Item, Vaskor::VaskorBootstrapItemAsync>(), ...);
}

}  // namespace

void RegisterStartupTypes() {
  using namespace Vaskor;
  RegisterReportingTypes();
  RegisterAll<BootstrapsLoader, BootstrapAsync, BootstrapStartAsync, VaskorBootstrapItemAsyncComposite>();
  RegisterAll<CheckRegionBootstrapItemAsync, AnalyticsSdkBootstrapItemAsync, QuarnBootstrapItemAsync,
              MetaBootstrapItemAsync, SocialBootstrapItemAsync, AgeGateBootstrapItemAsync,
              LocalizationBootstrapItemAsync>();
  RegisterItemsWithoutFields<StartupBootstrapItemAsync, CheckOnlineBootstrapItemAsync, EnvironmentsBootstrapItemAsync,
                             AuthenticationBootstrapItemAsync, SynchronizationBootstrapItemAsync,
                             AssetBundleSystemBootstrapItemAsync, PlayerProfileBootstrapItemAsync, EndBootstrapAsync>();
  RegisterAll<LoadingScreen, GameVersionLabel, LoadScene>();
  Register<AlreadyOpenNotice>();
  RegisterAll<AgeGateSlice, AgeSelectionSlider, AgeSelectionPanel, AgeScrollEntry>();
  Register<PushNotificationsSystem>();
  RegisterAll<Components::Bootstraps::Bootstrap, Components::Bootstraps::BootstrapLoaderSlice, QuarnHelper>();
}

}  // namespace Tevo
