#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/objects/Asset.h"

namespace Tevo::Components::AssetCollections {

/// How a tool would gather a collection's list. The game only keeps it.
struct AssetCollectionConfiguration {
  static void Describe(TypeBuilder<AssetCollectionConfiguration>& type);

  /// Searching the project is the tool's work: the game finds none.
  template <class T>
  std::vector<Handle<T>> FindConfiguredAssetsOfType() const {
    return {};
  }

  std::vector<Handle<Object>> IncludeAssets;
  std::vector<std::string> IncludeFolders;
  std::vector<std::string> ExcludeFolders;
  bool ClearOnReload = false;
  bool SortOnReload = true;
  bool UseIncludeAndExcludeFolders = true;
};

class AssetCollectionBase : public Asset {
 public:
  static void Describe(TypeBuilder<AssetCollectionBase>& type);

  AssetCollectionConfiguration Configuration;

 protected:
  AssetCollectionBase() = default;
};

/// An authored list of assets that are found by name. A kind of it is a subclass, registered with `RegisterDerived`.
template <class T>
class AssetCollection : public AssetCollectionBase {
 public:
  static void Describe(TypeBuilder<AssetCollection>& type) {
    type.template Base<AssetCollectionBase>();
    type.Field("_loadedAssets", &AssetCollection::_loadedAssets);
    type.Field("DefaultAsset", &AssetCollection::DefaultAsset);
  }

  std::span<const Handle<T>> LoadedAssets() const { return _loadedAssets; }
  /// Missing entries count too.
  int Count() const { return static_cast<int>(_loadedAssets.size()); }
  const std::type_info& GetAssetType() const { return typeid(T); }

  /// The first living asset of that name, or else the default one.
  virtual Handle<T> GetAsset(std::optional<std::string_view> name) const {
    Handle<T> asset;
    TryGetAsset(name, asset);
    return asset;
  }

  /// When there is none, the result is false and `asset` the default one.
  virtual bool TryGetAsset(std::optional<std::string_view> name, Handle<T>& asset) const {
    for (const Handle<T>& entry : _loadedAssets) {
      if (!entry || entry->Name() != name) continue;
      asset = entry;
      return true;
    }
    asset = DefaultAsset;
    return false;
  }

  Handle<T> DefaultAsset;

 private:
  std::vector<Handle<T>> _loadedAssets;
};

}  // namespace Tevo::Components::AssetCollections
