/*
 * Creates assets, hands them to the World and runs their hooks once their fields are set.
 * CreateUnloadedAsset stops short of the hooks, so CloneAsset can copy fields first and then call
 * FinishLoading.
 */
#include "platform/objects/Asset.h"

#include "platform/console/Console.h"
#include "platform/objects/World.h"
#include "platform/types/FieldCopier.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Asset::Describe(TypeBuilder<Asset>& type) { type.Base<Object>(); }

void Asset::FinishLoading() {
  if (_isLoaded || IsBeingDestroyed()) return;
  // Set before the hooks, so that a hook calling FinishLoading again does nothing.
  _isLoaded = true;
  Console::Guard([this] { HandleLoad(); }, this);
  // HandleLoad may have destroyed the asset, which then must not be enabled.
  if (!IsBeingDestroyed()) Console::Guard([this] { HandleEnable(); }, this);
}

void AdoptAsset(Asset* created, std::string name) {
  created->SetName(std::move(name));
  ModuleOf<World>().Adopt(*created);
}

Asset* CreateUnloadedAsset(const TypeInfo& type, std::string name) {
  Asset* asset = type.CreateAs<Asset>();
  AdoptAsset(asset, std::move(name));
  return asset;
}

Asset* CloneAsset(const Asset& original) {
  Asset* copy = CreateUnloadedAsset(Types::Require(typeid(original)), original.Name() + "(Clone)");
  FieldCopier copier;
  copier.Pair(original, *copy);
  copier.CopyPairs();
  copy->FinishLoading();
  return copy;
}

std::span<Asset* const> AllAssets() { return ModuleOf<World>().Assets(); }

}  // namespace Platform
