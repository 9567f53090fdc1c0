#pragma once

#include <memory>

#include "platform/content/AssetRequest.h"
#include "platform/content/bundles/Hash128.h"
#include "platform/objects/Asset.h"

namespace Platform {

class ContentSource;
struct SourceEntry;

/// An open bundle. Its assets are built when first asked for; the bundles that it depends on must be open by then.
/// In all operations a null type stands for any, and a template is of the type SceneObject.
class AssetBundle : public Asset {
 public:
  using Request = std::shared_ptr<const AssetRequest>;

  /// Opens a packaged file, or any file by its full path. Throws IoError or FormatError.
  static Handle<AssetBundle> Open(const std::string& path, Hash128 expected = {});

  /// Null when the bundle has no asset of that name and type.
  Object* LoadAsset(std::string_view name, const TypeInfo* type = nullptr);
  /// The asset, then those written inline in it.
  std::vector<Handle<Object>> LoadAssetWithSubAssets(std::string_view name, const TypeInfo* type = nullptr);
  std::vector<Handle<Object>> LoadAllAssets();

  // The same within a budget of time in each frame. A request ends in the next frame at the earliest.
  Request LoadAssetAsync(std::string_view name, const TypeInfo* type = nullptr);
  Request LoadAssetWithSubAssetsAsync(std::string_view name, const TypeInfo* type = nullptr);
  Request LoadAllAssetsAsync();

  /// The bytes of the file that it was opened from.
  std::string ToFile() const;

  /// Closes and destroys the bundle. What was loaded from it is destroyed too, or stays until nothing uses it.
  void Unload(bool destroyLoaded);

 protected:
  void HandleUnload() override;

 private:
  friend class BundleRequest;

  AssetBundle() = default;
  static std::shared_ptr<ContentSource> ReadSource(const std::string& path, Hash128 expected);
  static Handle<AssetBundle> Create(std::shared_ptr<ContentSource> source);

  SourceEntry* Find(std::string_view name, const TypeInfo* type) const;
  std::vector<SourceEntry*> AssetEntries() const;

  std::shared_ptr<ContentSource> _source;
  bool _destroysLoaded = false;
};

}  // namespace Platform
