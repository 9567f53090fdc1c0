#pragma once

#include <string>

#include "device/fwd.h"
#include "platform/objects/Asset.h"

namespace Platform {
class StatisticsOverlay;
}

namespace Tevo::Vaskor {

/// `Auto` and `External` both mean the production backend; `Dummy` means the offline controllers.
enum class MetaServer { Auto, External, Dummy, Local };
enum class GameDataType { Real, Dummy };
enum class LocalizationLoaderType { Gamedata, Resources };
enum class TutorialDebugState { SkipInEditor, Skip, Default, ForcePlay };
enum class FeaturedCityPopupDebugState { Default, AllowShowing, DisallowShowing };

/// Switches the game between what players get and the developers' set-ups. There is one: "@DebugGameSettings".
class DebugGameSettings : public Asset {
 public:
  static void Describe(TypeBuilder<DebugGameSettings>& type);

  /// The backend's address when the kind is `Local`.
  std::string LocalMetaServerUrl;
  bool ShowMetaDebugLogs = false;
  /// Game data is read as if there were no network.
  bool ForceQuarnToOfflineMode = false;
  Vaskor::GameDataType GameDataType = GameDataType::Real;
  LocalizationLoaderType LocalizationType = LocalizationLoaderType::Gamedata;
  /// Shows the name of the chunk that is being run.
  bool DebugCurrentChunk = false;
  /// Logs what each press of the back key does.
  bool DebugAndroidBackButtonInput = false;
  TutorialDebugState TutorialState = TutorialDebugState::Default;
  FeaturedCityPopupDebugState FeaturedCityPopupState = FeaturedCityPopupDebugState::Default;

  bool UsingDebugMeta() const { return UseDummyMeta() || UseLocalMetaServer(); }
  bool UseDummyMeta() const { return _metaServer == MetaServer::Dummy; }
  bool UseLocalMetaServer() const { return _metaServer == MetaServer::Local; }
  void SetMetaServer(MetaServer kind) { _metaServer = kind; }
  bool DisablePauseOnFocusLoss() const { return _disablePauseOnFocusLoss; }
  bool EnableRouteTestInEditor() const { return _enableRouteTestInEditor; }

  /// The first call makes the overlay; later ones hide and show it.
  void ToggleFpsOverlay();
  void ToggleFpsOverlayAdvancedData();

 private:
  MetaServer _metaServer = MetaServer::Auto;
  Handle<StatisticsOverlay> _fpsOverlayTemplate;
  bool _disablePauseOnFocusLoss = false;
  bool _enableRouteTestInEditor = false;
  Handle<StatisticsOverlay> _fpsOverlay;
};

}  // namespace Tevo::Vaskor
