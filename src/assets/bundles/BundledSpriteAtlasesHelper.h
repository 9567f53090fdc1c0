#pragma once

#include <memory>

#include "assets/fwd.h"
#include "platform/base/Dictionary.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Vaskor {

/// Answers the sprites that ask for their atlas, by tag, with the atlases that the game loads from bundles.
/// It loads nothing itself: a sprite waits until somebody calls `AssetBundleSystem::LoadSpriteAtlasAsync`.
class BundledSpriteAtlasesHelper : public Listener {
 public:
  static constexpr std::string_view LogsHeader = "<color=white>[BundledSpriteAtlasesHelper] </color>";

  BundledSpriteAtlasesHelper();
  ~BundledSpriteAtlasesHelper();

  Handle<SpriteAtlas> GetCachedAtlas(const std::string& tag) const;
  void AtlasRequestedByAssetBundleSystem(const std::string& tag, const std::shared_ptr<LoaderRunner>& runner);
  void AtlasRequestedBySpriteAtlasManager(const std::string& tag, const SpriteAtlas::Delivery& callback);

 private:
  struct CachedSpriteAtlas {
    std::vector<SpriteAtlas::Delivery> SpriteManagerCallback;
    std::shared_ptr<LoaderRunner> Runner;
    Handle<SpriteAtlas> Atlas;
  };

  void HandleRunnerCompleted(const std::string& tag, LoaderRunner& runner);

  Dictionary<std::string, CachedSpriteAtlas> _cache;
};

}  // namespace Tevo::Vaskor
