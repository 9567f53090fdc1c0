#pragma once

#include <vector>

#include "assets/queues/AssetLoadingQueue.h"
#include "run/boards/IHoverboardVariationConfig.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// In the order of the catalogue's variation ids; one that could not be loaded is missing.
using HoverboardMenuVariations = std::vector<Handle<IHoverboardMenuVariationConfig>>;

/// Loads all looks of a board at once. Its ids are the boards' bundle ids.
class HoverboardMenuLoadingQueue : public AssetLoadingQueue<HoverboardMenuVariations> {
 public:
  static void Describe(TypeBuilder<HoverboardMenuLoadingQueue>& type);

 private:
  void LoadAsset(const std::string& id, Action<HoverboardMenuVariations> success, Action<> error) override;
  void UnloadAssetInternal(const std::string& id) override;

  Handle<HoverboardSystem> _hoverboardSystem;
};

/// Its ids are a bundle id and a variation id: "kipper.jumper".
class HoverboardThumbnailLoadingQueue : public AssetLoadingQueue<Handle<IHoverboardThumbnailVariationConfig>> {
 public:
  static void Describe(TypeBuilder<HoverboardThumbnailLoadingQueue>& type);

  void Cleanup() override;

 private:
  void LoadAsset(const std::string& id, Action<Handle<IHoverboardThumbnailVariationConfig>> success,
                 Action<> error) override;
  void UnloadAssetInternal(const std::string& id) override;

  Handle<HoverboardSystem> _hoverboardSystem;
};

}  // namespace Tevo::Vaskor
