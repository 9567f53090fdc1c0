#pragma once

#include "startup/runner/VaskorBootstrapItemAsync.h"

// The start-up items that connect the game to its servers and its data. Their static operations also serve the items
// of the frame-stepped runner.
namespace Tevo::Vaskor {

/// Starts the loading of game data, points the backend client at its server, and decides whether the game is online.
class QuarnBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<QuarnBootstrapItemAsync>& type);

  void Initialize(BootstrapAsync* bootstrap) override;
  Task<> Refresh(bool isHardRefresh) override;
  static void ConfigureBackendClient(const DebugGameSettings& gameSettings, const Common::GameVersion& gameVersion);

 private:
  std::string_view AnalyticsName() const override { return "Quarn"; }
  Task<> WaitForReachability() const;

  /// A backend that takes longer to answer the poll counts as down, until the next one.
  float _longestPollSeconds = 1;
};

class AuthenticationBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  /// The preference that is set once the player was registered.
  static constexpr const char* HasUserPrefsKey = "hasUser";

  Task<> Refresh(bool isHardRefresh) override;
  /// Keeps the stored user, unless the preferences have been wiped.
  static Task<> SignIn();
  /// Makes an anonymous user for a player without one. Nobody gets an account before he was asked for his age.
  static Task<> RegisterPlayer();

 private:
  std::string_view AnalyticsName() const override { return "Authentication"; }
};

/// Waits for the profile and the dataset, installs the catalogue if it is new, and announces both.
class SynchronizationBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "Synchronization"; }
};

class AssetBundleSystemBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;
  /// Throws when the system cannot be started. An empty hash leaves the present one.
  static Task<> InitializeAssetBundles(std::string quarnHash);

 private:
  std::string_view AnalyticsName() const override { return "AssetBundleSystem"; }
};

}  // namespace Tevo::Vaskor
