#pragma once

#include <string>
#include <vector>

#include "app/stepped/ServiceItems.h"
#include "platform/events/DesignerEvent.h"

// The items of the frame-stepped runner that bring up the game itself.
namespace Tevo::Vaskor {

class UIViewController;

/// Installs the catalogue, and builds the hub. It fails without valid game data.
class MetaBootstrapItem : public ConfiguredBootstrapItem {
 public:
  static void Describe(TypeBuilder<MetaBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "Meta"; }
  Task<> Work(bool isHardRefresh) override;

  Handle<UI::ViewConfig> _conflictViewConfig;
  /// Once; for the analytics, which listen to the controllers.
  DesignerEvent<> _onHubBuilt;
};

class PlayerProfileBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<PlayerProfileBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "PlayerProfile"; }
  Task<> Work(bool isHardRefresh) override;

  Handle<DeviceRatingSystem> _deviceRatingSystem;
};

/// Loads no fonts.
class LocalizationBootstrapItem : public ConfiguredBootstrapItem {
  std::string_view AnalyticsName() const override { return "Localization"; }
  Task<> Work(bool isHardRefresh) override;
};

class SocialBootstrapItem : public ConfiguredBootstrapItem {
  std::string_view AnalyticsName() const override { return "Social"; }
  Task<> Work(bool isHardRefresh) override;
};

class AgeGateBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<AgeGateBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "AgeGate"; }
  Task<> Work(bool isHardRefresh) override;

  Handle<UI::ViewConfig> _ageGateView;
};

/// Starts the adverts, but only online.
class AdManagerBootstrapItem : public ConfiguredBootstrapItem {
 public:
  static void Describe(TypeBuilder<AdManagerBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "AdManager"; }
  Task<> Work(bool isHardRefresh) override;

  Handle<Common::BoolVariable> _isMusicMuted, _isSoundEffectMuted;
};

/// Loads the main scene, initialises the run's systems, and opens the home screen when the first run is prepared.
/// Once that is done, every refresh only opens the home screen.
class RunSystemsBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<RunSystemsBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "RunSystems"; }
  Task<> Work(bool isHardRefresh) override;
  Task<> LoadMainScene();
  void HandleOnPreparingRunChanged(bool preparing) { _isPrepared |= !preparing; }

  std::string _mainSceneName;
  std::vector<Handle<Common::SystemAsset>> _systems;
  Handle<UIViewController> _uiViewController;
  Handle<Common::EventChannelBool> _uiDropdownsAllowedEvent;
  Handle<Common::BoolVariable> _preparingRun;

  bool _isSceneLoaded = false;
  bool _isPrepared = false;
};

}  // namespace Tevo::Vaskor
