#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "assets/queues/AssetLoadingQueue.h"

namespace Tevo::Vaskor {

/// One for each outfit of a character, in the catalogue's order; missing where it could not be loaded.
using CharacterIdles = std::vector<Handle<ICharacterOutfitIdleConfig>>;

/// Loads the idle configs of all outfits of a character, one after the other. Its ids are bundle ids.
class CharacterIdlesLoadingQueue : public AssetLoadingQueue<CharacterIdles> {
 public:
  static constexpr std::string_view MenuItem = "CharacterIdlesLoadingQueue";
  static void Describe(TypeBuilder<CharacterIdlesLoadingQueue>& type);

 private:
  struct CharacterIdlesRequest;

  void LoadAsset(const std::string& bundleId, Action<CharacterIdles> success, Action<> error) override;
  void UnloadAssetInternal(const std::string& bundleId) override;

  void RequestNextOutfit(const std::shared_ptr<CharacterIdlesRequest>& request);

  Handle<CharacterSelectionSystem> _charactersSystem;
};

/// Loads thumbnail configs. Its ids are a bundle id and an outfit id, joined by ".".
class CharacterThumbnailLoadingQueue : public AssetLoadingQueue<Handle<ICharacterOutfitConfig>> {
 public:
  static constexpr std::string_view MenuItem = "CharacterThumbnailLoadingQueue";
  static void Describe(TypeBuilder<CharacterThumbnailLoadingQueue>& type);

  /// Also unloads the characters' bundles.
  void Cleanup() override;

 private:
  void LoadAsset(const std::string& id, Action<Handle<ICharacterOutfitConfig>> success, Action<> error) override;
  void UnloadAssetInternal(const std::string& id) override;

  Handle<CharacterSelectionSystem> _charactersSystem;
};

}  // namespace Tevo::Vaskor
