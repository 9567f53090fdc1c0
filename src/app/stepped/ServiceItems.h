#pragma once

#include <string>

#include "startup/stepped/VaskorBootstrapItem.h"

// The items of the frame-stepped runner that reach the device and the servers.
namespace Tevo::Vaskor {

/// Polls the backend. It succeeds whatever the answer.
class CheckOnlineBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<CheckOnlineBootstrapItem>& type);

 private:
  std::string_view AnalyticsName() const override { return "CheckOnline"; }
  Task<> Work(bool isHardRefresh) override;

  /// Polls after the first.
  int _retries = 0;
};

class CheckRegionBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<CheckRegionBootstrapItem>& type);

  /// In lower case, as of the last hard refresh.
  const std::string& Region() const { return _region; }

 private:
  std::string_view AnalyticsName() const override { return "CheckRegion"; }
  Task<> Work(bool isHardRefresh) override;

  std::string _fallbackRegion = "dk";
  std::string _region;
};

/// Base of the items that the debug settings or the game data concern.
class ConfiguredBootstrapItem : public VaskorBootstrapItem {
 public:
  static void Describe(TypeBuilder<ConfiguredBootstrapItem>& type);

 protected:
  Handle<DebugGameSettings> _gameSettings;
  Handle<QuarnHelper> _quarnHelper;
};

/// Fails when the analytics service lacks something.
class AnalyticsSdkBootstrapItem : public ConfiguredBootstrapItem {
  std::string_view AnalyticsName() const override { return "AnalyticsSdk"; }
  Task<> Work(bool isHardRefresh) override;
};

/// Loads the dataset, and gives the backend client its address, or none when the game is offline.
class QuarnBootstrapItem : public ConfiguredBootstrapItem {
 public:
  static void Describe(TypeBuilder<QuarnBootstrapItem>& type);

  void Initialize(Components::Bootstraps::Bootstrap& bootstrap) override;

 private:
  std::string_view AnalyticsName() const override { return "Quarn"; }
  Task<> Work(bool isHardRefresh) override;

  Handle<Common::GameVersion> _gameVersion;
};

class AuthenticationBootstrapItem : public VaskorBootstrapItem {
  std::string_view AnalyticsName() const override { return "Authentication"; }
  Task<> Work(bool isHardRefresh) override;
};

class AssetBundleSystemBootstrapItem : public ConfiguredBootstrapItem {
  std::string_view AnalyticsName() const override { return "AssetBundleSystem"; }
  Task<> Work(bool isHardRefresh) override;
};

}  // namespace Tevo::Vaskor
