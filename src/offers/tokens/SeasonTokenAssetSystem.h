#pragma once

#include "assets/configs/AssetBundleSubSystem.h"
#include "core/systems/NamedAsset.h"

namespace Tevo::Vaskor {

/// The models of a season's token.
class SeasonTokenConfiguration : public Common::KeyAsset {
 public:
  static void Describe(TypeBuilder<SeasonTokenConfiguration>& type);

  Handle<SceneObject> GameToken;
  Handle<SceneObject> MenuToken;
};

/// Loads the token of the season. Only one season runs at a time, so it keeps only the token that loaded last.
class SeasonTokenAssetSystem : public AssetBundleSubSystem {
 public:
  static constexpr const char* BundleName = "hunttokens";
  static void Describe(TypeBuilder<SeasonTokenAssetSystem>& type);

  void RequestSeasonToken(const std::string& id, OnSuccess<SeasonTokenConfiguration> onSuccess, Action<> onError = {});
  void RequestDefaultSeasonToken(OnSuccess<SeasonTokenConfiguration> onSuccess, Action<> onError = {});
  /// The default token stands in for one that cannot be loaded.
  void RequestSeasonTokenOrDefault(const std::string& id, OnSuccess<SeasonTokenConfiguration> onSuccess,
                                   Action<> onError = {});

  void ClearCache();
  /// Forgets the loads in flight. They still answer their callers.
  void Cleanup() { _requests.Clear(); }

 private:
  using TokenRequest = ConfigRequest<SeasonTokenConfiguration>;

  void HandleResolved(const TokenRequest& request);

  std::string _defaultToken;
  bool _debug = false;

  Handle<SeasonTokenConfiguration> _cachedConfiguration;
  RequestTable<SeasonTokenConfiguration> _requests;
};

}  // namespace Tevo::Vaskor
