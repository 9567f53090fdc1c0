/*
 * Hands out a season token's configuration by id, from the cache, from a load already under way or
 * from a new one. A new load ends in HandleResolved, which reports it, caches a success and takes
 * the request out of the table. The default token goes the same way, so it too replaces the cached
 * one.
 */
#include "offers/tokens/SeasonTokenAssetSystem.h"

#include "platform/console/Console.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

std::string AssetNameOf(const std::string& id) { return "TokenConfig_" + id; }

}  // namespace

void SeasonTokenConfiguration::Describe(TypeBuilder<SeasonTokenConfiguration>& type) {
  type.Base<KeyAsset>();
  type.Field("GameToken", &SeasonTokenConfiguration::GameToken);
  type.Field("MenuToken", &SeasonTokenConfiguration::MenuToken);
}

void SeasonTokenAssetSystem::Describe(TypeBuilder<SeasonTokenAssetSystem>& type) {
  type.Base<AssetBundleSubSystem>();
  type.Field("_defaultToken", &SeasonTokenAssetSystem::_defaultToken);
  type.Field("_debug", &SeasonTokenAssetSystem::_debug);
}

void SeasonTokenAssetSystem::RequestSeasonToken(const std::string& id, OnSuccess<SeasonTokenConfiguration> onSuccess,
                                                Action<> onError) {
  if (_debug) Console::WriteInfo("Requesting season token with id {0}", id);
  // Compares asset names: id "7" fits a kept asset called "TokenConfig_7". A hit calls onSuccess
  // before this method returns, so callers must be ready for it.
  if (_cachedConfiguration && _cachedConfiguration->Name() == AssetNameOf(id)) {
    if (_debug) Console::WriteInfo("Using cached value for token with id {0}", id);
    return onSuccess(_cachedConfiguration);
  }
  if (const auto pending = _requests.ValueOr(id)) {
    if (_debug) Console::WriteInfo("Pending Request with the same id {0}", id);
    return HookToRequest(*pending, onSuccess, onError);
  }
  const auto request = _requests[id] = std::make_shared<TokenRequest>(id);
  request->OnResolved.Add(this, &SeasonTokenAssetSystem::HandleResolved);
  HookToRequest(*request, onSuccess, onError);
  // Comes last, so that the request is in the table and has its listeners before it can resolve.
  LoadAsset(BundleName, AssetNameOf(id), request);
}

void SeasonTokenAssetSystem::RequestDefaultSeasonToken(OnSuccess<SeasonTokenConfiguration> onSuccess,
                                                       Action<> onError) {
  RequestSeasonToken(_defaultToken, std::move(onSuccess), std::move(onError));
}

void SeasonTokenAssetSystem::RequestSeasonTokenOrDefault(const std::string& id,
                                                         OnSuccess<SeasonTokenConfiguration> onSuccess,
                                                         Action<> onError) {
  // Both callbacks are copied into the error handler, which may run long after this call returns.
  // The caller hears onError only if the default token fails too.
  RequestSeasonToken(id, onSuccess,
                     {this, [this, onSuccess, onError] { RequestDefaultSeasonToken(onSuccess, onError); }});
}

void SeasonTokenAssetSystem::HandleResolved(const TokenRequest& request) {
  if (_debug) Console::WriteInfo("Request resolved for seaon token with id {0}", request.Id);
  Report(AssetBundleRequestedPlacement::SeassonToken, request.Id, request);
  if (request.State == RequestState::Ready) {
    if (_debug) Console::WriteInfo("Caching token with id {0}", request.Id);
    _cachedConfiguration = request.Config;
    UnloadBundle(BundleName, false);
  }
  // Done for failures too, or a later call for this id would join a request that has already
  // resolved.
  Forget(_requests, request);
}

// Leaves the table alone, so a load in flight still fills the cache when it succeeds.
void SeasonTokenAssetSystem::ClearCache() {
  _cachedConfiguration = nullptr;
  UnloadBundle(BundleName, false);
}

}  // namespace Tevo::Vaskor
