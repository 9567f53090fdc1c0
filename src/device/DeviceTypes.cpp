/*
 * Makes the device module's enums and classes known to the type registry. RegisterDeviceTypes is
 * the entry point: it first registers the types of the layers beneath, then runs the three local
 * functions, one each for the build environment, device rating and debug settings, and ends with
 * the lifecycle component. The enum lists are written by hand, so a new enumerator has to be added
 * here as well before it can be found by name.
 */
#include "device/DeviceTypes.h"

#include "core/CoreTypes.h"
#include "device/ApplicationLifecycleManager.h"
#include "device/DebugGameSettings.h"
#include "device/FramerateTracker.h"
#include "device/environments/BuildEnvironment.h"
#include "device/rating/DeviceQualityConfig.h"
#include "device/rating/DeviceQualityRating.h"
#include "device/rating/DeviceRatingSystem.h"
#include "device/rating/FeatureControllers.h"
#include "json/JsonTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

// The using-directives are local to each of these functions, which keeps the names of the
// different namespaces from mixing.
void RegisterEnvironmentTypes() {
  using namespace Components::Build::Environment;
  RegisterEnum<iOSArchitecture>(
      {{"None", iOSArchitecture::None}, {"ARM64", iOSArchitecture::ARM64}, {"Universal", iOSArchitecture::Universal}});
  RegisterAll<ClientEnvironment, BuildEnvironment>();
}

void RegisterRatingTypes() {
  using namespace Common::DeviceRating;
  using namespace Components::Utilities::Device;
  RegisterEnum<RuleMatchType>({{"RuleNameContained", RuleMatchType::RuleNameContained},
                               {"RuleMultipleContained", RuleMatchType::RuleMultipleContained}});
  RegisterEnum<DeviceLevels>({{"Unsupported", DeviceLevels::Unsupported},
                              {"VeryLow", DeviceLevels::VeryLow},
                              {"Low", DeviceLevels::Low},
                              {"Medium", DeviceLevels::Medium},
                              {"High", DeviceLevels::High},
                              {"Fantastic", DeviceLevels::Fantastic}});
  RegisterEnum<FPSCap>({{"Uncapped", FPSCap::Uncapped}, {"CapTo60", FPSCap::CapTo60}, {"CapTo30", FPSCap::CapTo30}});
  // Registered as flags, so that one value can hold several features, such as Particles_PickupGlow
  // together with WorldMap_VFX. The other enums here take the default kind.
  RegisterEnum<Features>({{"Particles_CharacterEffects", Features::Particles_CharacterEffects},
                          {"Particles_CharacterTrails", Features::Particles_CharacterTrails},
                          {"Particles_PickupGlow", Features::Particles_PickupGlow},
                          {"Shaders_ObjectRimlight", Features::Shaders_ObjectRimlight},
                          {"Misc_PickupRotation", Features::Misc_PickupRotation},
                          {"WorldMap_VFX", Features::WorldMap_VFX},
                          {"WorldMap_Animations", Features::WorldMap_Animations},
                          {"Environment_Effects", Features::Environment_Effects},
                          {"Environment_High_Poly", Features::Environment_High_Poly}},
                         EnumKind::Flags);
  RegisterAll<DeviceQualityRating, DeviceQualityConfig, DeviceRatingSystem, FramerateTracker>();
  RegisterAll<AdvancedQualitySceneObjectToggler, DeviceQualityMultiFeatureController, DeviceQualityLowPolySwapper>();
  // Here the second type is the base of the first, not one more entry in a list as with
  // RegisterAll.
  RegisterDerived<QualitySceneObjectToggler, DeviceQualityFeatureController>();
}

// The five enums are the types of the five enum fields that DebugGameSettings::Describe lists, and
// they go in before the class itself.
void RegisterDebugSettings() {
  using namespace Vaskor;
  RegisterEnum<MetaServer>({{"Auto", MetaServer::Auto},
                            {"External", MetaServer::External},
                            {"Dummy", MetaServer::Dummy},
                            {"Local", MetaServer::Local}});
  RegisterEnum<GameDataType>({{"Real", GameDataType::Real}, {"Dummy", GameDataType::Dummy}});
  RegisterEnum<LocalizationLoaderType>(
      {{"Gamedata", LocalizationLoaderType::Gamedata}, {"Resources", LocalizationLoaderType::Resources}});
  RegisterEnum<TutorialDebugState>({{"SkipInEditor", TutorialDebugState::SkipInEditor},
                                    {"Skip", TutorialDebugState::Skip},
                                    {"Default", TutorialDebugState::Default},
                                    {"ForcePlay", TutorialDebugState::ForcePlay}});
  RegisterEnum<FeaturedCityPopupDebugState>({{"Default", FeaturedCityPopupDebugState::Default},
                                             {"AllowShowing", FeaturedCityPopupDebugState::AllowShowing},
                                             {"DisallowShowing", FeaturedCityPopupDebugState::DisallowShowing}});
  Register<DebugGameSettings>();
}

}  // namespace

void RegisterDeviceTypes() {
  using Vaskor::ApplicationLifecycleManager;
  // Qualified, because inside Tevo the bare name would call this very function again. The
  // platform, core and json types go first, so whatever the device types need from them is already
  // registered.
  Platform::RegisterDeviceTypes();
  RegisterCoreTypes();
  RegisterJsonTypes();
  RegisterEnvironmentTypes();
  RegisterRatingTypes();
  RegisterDebugSettings();
  // This class declares no Describe of its own; it is registered by naming its base, the singleton
  // component made for it.
  RegisterDerived<ApplicationLifecycleManager,
                  Components::Utilities::SingletonComponent<ApplicationLifecycleManager>>();
}

}  // namespace Tevo
