/*
 * Brings up the game in a fixed order: types are registered before content is loaded, the package
 * is opened before the version is loaded from it, and services are installed before the first
 * scene starts.
 */
#include "app/Game.h"

#include "app/GameTypes.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "assets/pooling/PoolManager.h"
#include "core/text/GameVersion.h"
#include "json/AuthoredText.h"
#include "logging/LogManager.h"
#include "platform/console/Console.h"
#include "platform/content/Resources.h"
#include "platform/content/Scenes.h"
#include "platform/device/DeviceSettings.h"
#include "platform/loop/Application.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/types/Types.h"
#include "services/ServiceSettings.h"

namespace Tevo {

void StartGame(std::string_view scene) {
  RegisterGameTypes();
  // A type that was left out is only reported; the start goes on.
  for (const std::string& line : Types::UsedButNotRegistered()) Console::WriteError("Not registered: {0}", line);
  Resources::OpenPackage();
  Application::Current().Version = Resources::Load<Common::GameVersion>("core/GameVersion")->GetCleanVersion();
  DeviceSettings::Read(Components::Json::ReadAuthoredText).Apply();
  Vaskor::InstallServices();
  Components::Logging::LogManager::Instance();
  if (scene.empty()) scene = "Loader";
  if (scene != "Loader") {  // No start-up does it for the other scenes.
    // With "Loader", start-up items do this work; RunSystemsBootstrapItemAsync, for one, turns
    // balancing on once the home screen is open.
    Vaskor::AssetBundleSystem::Instance()->Initialize();
    Components::Pooling::PoolManager::SetBalancingEnabled(true);
    RenderSettings::Current().SetQualityLevel(4);
  }
  Scenes::Load(scene);
}

}  // namespace Tevo
