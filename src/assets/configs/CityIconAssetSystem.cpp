/*
 * Loads city icons, all from one bundle, and lets callers who want the same icon share a load. A
 * request stays in the table until it resolves; it is then reported and forgotten before its
 * callers are answered.
 */
#include "assets/configs/CityIconAssetSystem.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CityIconConfiguration::Describe(TypeBuilder<CityIconConfiguration>& type) {
  type.Base<Asset>();
  type.Field("Icon", &CityIconConfiguration::Icon);
}

void CityIconAssetSystem::Describe(TypeBuilder<CityIconAssetSystem>& type) {
  type.Base<AssetBundleSubSystem>();
  type.Field("_defaultCityIconConfiguraiton", &CityIconAssetSystem::_defaultCityIconConfiguration);  // Stored so.
  type.Field("_debug", &CityIconAssetSystem::_debug);
}

void CityIconAssetSystem::RequestCityIcon(const std::string& id, OnSuccess<CityIconConfiguration> success,
                                          Action<> error) {
  if (_debug) Console::WriteInfo("Requesting city icon with id {0}", id);
  if (const auto pending = _requests.ValueOr(id)) return HookToRequest(*pending, success, error);

  const auto request = _requests[id] = std::make_shared<IconRequest>(id);
  // Hooked ahead of the caller, so asking for the same icon from within the answer starts a fresh
  // load.
  request->OnResolved.Add(this, &CityIconAssetSystem::HandleResolved);
  HookToRequest(*request, success, error);
  // Started last, as it may fail at once. The id "paris" loads the asset "CityIcon_paris".
  LoadAsset(BundleName, "CityIcon_" + id, request);
}

void CityIconAssetSystem::HandleResolved(const IconRequest& request) {
  if (_debug) Console::WriteInfo("Request resolved for city icon with id {0}", request.Id);
  Report(AssetBundleRequestedPlacement::CityIcon, request.Id, request);
  Forget(_requests, request);
}

}  // namespace Tevo::Vaskor
