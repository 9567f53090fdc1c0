#pragma once

#include <string>

#include "startup/runner/VaskorBootstrapItemAsync.h"

// The start-up items that prepare the device's side. Their static operations also serve the items of the frame-stepped
// runner.
namespace Tevo::Vaskor {

/// Only reports its step: the check itself runs beside the refresh.
class CheckOnlineBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "CheckOnline"; }
};

/// Keeps the pools from filling themselves while the game loads.
class StartupBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  void Initialize(BootstrapAsync* bootstrap) override;
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "Startup"; }
};

class CheckRegionBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<CheckRegionBootstrapItemAsync>& type);

  /// In lower case; empty until the first refresh.
  const std::string& Region() const { return _region; }
  Task<> Refresh(bool isHardRefresh) override;
  /// The region of the device's locale, in lower case.
  static std::string DeviceRegion(const std::string& fallback);

 private:
  std::string_view AnalyticsName() const override { return "CheckRegion"; }

  /// For a device that does not say.
  std::string _fallbackRegion = "dk";
  std::string _region;
};

/// Starts reading the environment files, and does not wait for them.
class EnvironmentsBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "Environments"; }
};

/// Starts the check of the analytics service, and does not wait for it.
class AnalyticsSdkBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static constexpr const char* MissingAnalyticsSdk =
      "Could not resolve all AnalyticsSdk dependencies: UnavailableOther";

  static void Describe(TypeBuilder<AnalyticsSdkBootstrapItemAsync>& type);

  Task<> Refresh(bool isHardRefresh) override;
  /// Switches the collection of events on or off, and gives whether the analytics service has all that it needs.
  static Task<bool> CheckAnalyticsSdk(Handle<DebugGameSettings> gameSettings);

 private:
  std::string_view AnalyticsName() const override { return "AnalyticsSdk"; }
  Task<> InitializeAnalyticsSdk();

  Handle<DebugGameSettings> _gameSettings;
};

}  // namespace Tevo::Vaskor
