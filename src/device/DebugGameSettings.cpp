/*
 * Registers the settings asset's fields and runs the frame-rate overlay. The overlay is made from
 * its template on the first toggle, and its handle then stays in the asset; both toggle methods
 * look at that handle to decide what to do.
 */
#include "device/DebugGameSettings.h"

#include "platform/console/Console.h"
#include "platform/device/StatisticsOverlay.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

// `_fpsOverlay` is not among the fields, since it is made at run time.
void DebugGameSettings::Describe(TypeBuilder<DebugGameSettings>& type) {
  type.Base<Asset>();
  type.Field("_metaServer", &DebugGameSettings::_metaServer);
  type.Field("LocalMetaServerUrl", &DebugGameSettings::LocalMetaServerUrl);
  type.Field("ShowMetaDebugLogs", &DebugGameSettings::ShowMetaDebugLogs);
  type.Field("ForceQuarnToOfflineMode", &DebugGameSettings::ForceQuarnToOfflineMode);
  type.Field("GameDataType", &DebugGameSettings::GameDataType);
  type.Field("LocalizationType", &DebugGameSettings::LocalizationType);
  type.Field("DebugCurrentChunk", &DebugGameSettings::DebugCurrentChunk);
  type.Field("DebugAndroidBackButtonInput", &DebugGameSettings::DebugAndroidBackButtonInput);
  type.Field("TutorialState", &DebugGameSettings::TutorialState);
  type.Field("FeaturedCityPopupState", &DebugGameSettings::FeaturedCityPopupState);
  type.Field("_fpsOverlayTemplate", &DebugGameSettings::_fpsOverlayTemplate);
  type.Field("_disablePauseOnFocusLoss", &DebugGameSettings::_disablePauseOnFocusLoss);
  type.Field("_enableRouteTestInEditor", &DebugGameSettings::_enableRouteTestInEditor);
}

void DebugGameSettings::ToggleFpsOverlay() {
  if (_fpsOverlay) return _fpsOverlay->Owner()->SetActive(!_fpsOverlay->Owner()->IsActiveSelf());
  _fpsOverlay = Instantiate(_fpsOverlayTemplate);
  // Needed because the handle is kept beyond the scene in which the overlay was made.
  _fpsOverlay->Owner()->KeepAcrossScenes();
}

void DebugGameSettings::ToggleFpsOverlayAdvancedData() {
  // A hidden overlay passes this check: its detail flag still flips, and the change shows when the
  // overlay is next switched on.
  if (!_fpsOverlay) return Console::WriteInfo("Switch the frame-rate overlay on first.");
  _fpsOverlay->IsDetailed = !_fpsOverlay->IsDetailed;
}

}  // namespace Tevo::Vaskor
