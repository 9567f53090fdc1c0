#pragma once

#include "assets/configs/AssetBundleSubSystem.h"

namespace Tevo::Vaskor {

class CityIconConfiguration : public Asset {
 public:
  static constexpr std::string_view MenuName = "City Icon Configuration";
  static void Describe(TypeBuilder<CityIconConfiguration>& type);

  Handle<Sprite> Icon;
};

/// Loads the icons of the world map's cities, and reports each load to analytics.
class CityIconAssetSystem : public AssetBundleSubSystem {
 public:
  static constexpr std::string_view MenuName = "City Icon Asset System";
  static constexpr const char* BundleName = "unthemed_assets";
  static void Describe(TypeBuilder<CityIconAssetSystem>& type);

  /// For cities without an icon of their own.
  const Handle<CityIconConfiguration>& DefaultIconConfiguration() const { return _defaultCityIconConfiguration; }

  void RequestCityIcon(const std::string& id, OnSuccess<CityIconConfiguration> success, Action<> error = {});
  bool IsBeingDownloaded(const std::string& id) const { return _requests.ContainsKey(id); }
  /// Forgets the loads in flight. They still answer their callers.
  void Cleanup() { _requests.Clear(); }

 private:
  using IconRequest = ConfigRequest<CityIconConfiguration>;

  void HandleResolved(const IconRequest& request);

  Handle<CityIconConfiguration> _defaultCityIconConfiguration;
  bool _debug = false;
  RequestTable<CityIconConfiguration> _requests;
};

}  // namespace Tevo::Vaskor
