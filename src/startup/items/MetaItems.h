#pragma once

#include "platform/events/DesignerEvent.h"
#include "startup/runner/VaskorBootstrapItemAsync.h"

// The start-up items that bring up the game around the run. Their static operations also serve the items of the
// frame-stepped runner.
namespace Tevo::Vaskor {

/// Builds the hub; with the offline controllers when the debug settings or the item's own debug switch say so.
class MetaBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<MetaBootstrapItemAsync>& type);

  Task<> Refresh(bool isHardRefresh) override;
  static void WarnOfDummyDataOnRealBackend(const DebugGameSettings& gameSettings);
  /// False when the hub was there already.
  static bool BuildHub(bool useDummyLayer, Handle<UI::ViewConfig> conflictView);

 private:
  std::string_view AnalyticsName() const override { return "Meta"; }

  Handle<DebugGameSettings> _gameSettings;
  Handle<UI::ViewConfig> _conflictViewConfig;
  /// Once; for the analytics, which listen to the controllers.
  DesignerEvent<> _onHubBuilt;
};

class PlayerProfileBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "PlayerProfile"; }
};

/// Starts the sign-in services, and counts the launch for the reminders.
class SocialBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<SocialBootstrapItemAsync>& type);

  Task<> Refresh(bool isHardRefresh) override;
  /// A service that fails or takes long holds nothing up: it comes later, or not at all.
  static Task<> InitializeSocialProviders();

 private:
  std::string_view AnalyticsName() const override { return "Social"; }

  Handle<DebugGameSettings> _gameSettings;
  Handle<PushNotificationsSystem> _notificationsSystem;
};

/// Stores the region, waits for the player's age and consent when they are needed, and then registers him if he has
/// no account.
class AgeGateBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<AgeGateBootstrapItemAsync>& type);

  void Initialize(BootstrapAsync* bootstrap) override;
  Task<> Refresh(bool isHardRefresh) override;
  /// Opens the age gate, and ends when the player has answered and the gate has closed.
  static Task<> AskForAgeAndConsent(Handle<UI::ViewConfig> ageGateView);

 private:
  std::string_view AnalyticsName() const override { return "AgeGate"; }

  Handle<UI::ViewConfig> _ageGateView;
  Handle<CheckRegionBootstrapItemAsync> _vaskorCheckRegionBI;
};

}  // namespace Tevo::Vaskor
