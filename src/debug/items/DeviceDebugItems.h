/*
 * Debug components that deal with the device's quality level, the FPS overlay, the environment
 * labels and the analytics ids. They share no state, and each reaches its labels or settings
 * through its own handles. Three of them declare a start step that shows their values, while the
 * FPS one declares none and acts through its two toggles.
 */
#pragma once

#include "device/rating/DeviceRatingSystem.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows the device's quality level, and forces another until the game ends.
class DeviceRatingDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<DeviceRatingDebugItem>& type);

  // Each of these five binds one level and hands it to Force, so a change to how a level is forced
  // belongs there and reaches them all.
  void ForceVeryLowSettings() { Force(Level::VeryLow); }
  void ForceLowSettings() { Force(Level::Low); }
  void ForceMediumSettings() { Force(Level::Medium); }
  void ForceHighSettings() { Force(Level::High); }
  void ForceFantasticSettings() { Force(Level::Fantastic); }

 private:
  using Level = Common::DeviceRating::DeviceLevels;

  void HandleStart() override { ShowRating(); }
  void Force(Level level);
  void ShowRating();

  Handle<Common::DeviceRating::DeviceRatingSystem> _deviceRatingSystem;
  Handle<Label> _infoText;
};

class FpsOverlayDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<FpsOverlayDebugItem>& type);

  void ToggleFpsOverlay();
  void ToggleFpsOverlayAdvancedData();

 private:
  Handle<DebugGameSettings> _debugGameSettings;
};

class BuildEnvironmentDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<BuildEnvironmentDebugItem>& type);

 private:
  void HandleStart() override;

  Handle<Label> _clientEnvironmentLabel, _buildEnvironmentLabel;
};

/// The two ids by which a player's events are found.
class AnalyticsDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<AnalyticsDebugItem>& type);

 private:
  void HandleStart() override;

  // Their texts are formats.
  Handle<Label> _labelProfileID, _labelAnalyticsInstanceID;
};

}  // namespace Tevo::Vaskor
