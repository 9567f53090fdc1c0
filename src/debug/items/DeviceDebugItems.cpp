/*
 * Shows and changes what the debug panel knows of the device and the build: performance rating,
 * FPS overlay, environments and IDs. The components do not depend on each other, and each hands
 * its work to a system or service. The rating item sets a level and reads the result back, while
 * the environment and analytics items send a request at start and fill their labels from a
 * callback.
 */
#include "debug/items/DeviceDebugItems.h"

#include "controllers/Hub.h"
#include "debug/items/FillIn.h"
#include "device/DebugGameSettings.h"
#include "device/environments/EnvironmentHandler.h"
#include "meta/profile/ProfileState.h"
#include "platform/services/IAnalytics.h"
#include "platform/services/Services.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void DeviceRatingDebugItem::Describe(TypeBuilder<DeviceRatingDebugItem>& type) {
  type.Base<Component>();
  type.Field("_deviceRatingSystem", &DeviceRatingDebugItem::_deviceRatingSystem, UI::Required());
  type.Field("_infoText", &DeviceRatingDebugItem::_infoText, UI::Required());
  type.Operation("ForceVeryLowSettings", &DeviceRatingDebugItem::ForceVeryLowSettings);
  type.Operation("ForceLowSettings", &DeviceRatingDebugItem::ForceLowSettings);
  type.Operation("ForceMediumSettings", &DeviceRatingDebugItem::ForceMediumSettings);
  type.Operation("ForceHighSettings", &DeviceRatingDebugItem::ForceHighSettings);
  type.Operation("ForceFantasticSettings", &DeviceRatingDebugItem::ForceFantasticSettings);
}

void DeviceRatingDebugItem::Force(Level level) {
  _deviceRatingSystem->SetDevicePerformanceRating(level);
  // Reads everything back from the rating system instead of printing `level`, so the text shows
  // what the system holds after the change.
  ShowRating();
}

void DeviceRatingDebugItem::ShowRating() {
  const auto& device = *_deviceRatingSystem;
  // The arguments fill the numbered places in order, so level, device rating, CPU and GPU must
  // stay in this sequence. The line break puts the last two on a second line.
  _infoText->SetText(Format("Device Level: {0} | Device Rating: {1} \nCPU Rating: {2} | GPU Rating: {3}",
                            TextOf(device.DeviceLevel()), device.DeviceRating(), device.CpuQualityRating(),
                            device.GpuQualityRating()));
}

void FpsOverlayDebugItem::Describe(TypeBuilder<FpsOverlayDebugItem>& type) {
  type.Base<Component>();
  type.Field("_debugGameSettings", &FpsOverlayDebugItem::_debugGameSettings, UI::Required());
  type.Operation("ToggleFpsOverlay", &FpsOverlayDebugItem::ToggleFpsOverlay);
  type.Operation("ToggleFpsOverlayAdvancedData", &FpsOverlayDebugItem::ToggleFpsOverlayAdvancedData);
}

// Holds no on or off state here; the flip is left to _debugGameSettings, as it is for the advanced
// data below.
void FpsOverlayDebugItem::ToggleFpsOverlay() { _debugGameSettings->ToggleFpsOverlay(); }

void FpsOverlayDebugItem::ToggleFpsOverlayAdvancedData() { _debugGameSettings->ToggleFpsOverlayAdvancedData(); }

void BuildEnvironmentDebugItem::Describe(TypeBuilder<BuildEnvironmentDebugItem>& type) {
  type.Base<Component>();
  type.Field("_clientEnvironmentLabel", &BuildEnvironmentDebugItem::_clientEnvironmentLabel, UI::Required());
  type.Field("_buildEnvironmentLabel", &BuildEnvironmentDebugItem::_buildEnvironmentLabel, UI::Required());
}

void BuildEnvironmentDebugItem::HandleStart() {
  using namespace Components::Build::Environment;
  // Both texts come from the one build that is handed in, so the two labels belong to the same
  // answer.
  const auto show = [this](const BuildEnvironment& build) {
    _buildEnvironmentLabel->SetText(build.ToString());
    _clientEnvironmentLabel->SetText(build.ClientEnvironment()->ToString());
  };
  // The labels keep their authored texts until the callback runs.
  EnvironmentHandler::RequestBuildEnvironment({this, show});
}

void AnalyticsDebugItem::Describe(TypeBuilder<AnalyticsDebugItem>& type) {
  type.Base<Component>();
  type.Field("_labelProfileID", &AnalyticsDebugItem::_labelProfileID, UI::Required());
  type.Field("_labelAnalyticsInstanceID", &AnalyticsDebugItem::_labelAnalyticsInstanceID, UI::Required());
}

void AnalyticsDebugItem::HandleStart() {
  // Without a profile the label is left as authored. A profile that has no ID yet fills in an
  // empty text.
  if (const auto profile = Hub::Profile()) FillIn(*_labelProfileID, profile->ProfileID.value_or(""));
  const auto show = [this](const std::optional<std::string>& id) {
    // An answer without an ID leaves the label as it was.
    if (id) FillIn(*_labelAnalyticsInstanceID, *id);
  };
  // Sent whether or not there is a profile, as the two labels are filled independently.
  Services::Get<IAnalytics>().RequestInstanceId({this, show});
}

}  // namespace Tevo::Vaskor
