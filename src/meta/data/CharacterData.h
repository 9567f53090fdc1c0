#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/ProductData.h"

namespace Tevo::Vaskor::Meta::Data {

struct OutfitData {
  bool IsFree() const { return UnlockProduct && UnlockProduct->IsFree(); }
  bool IsUnlockableByTokens() const { return UnlockProduct && UnlockProduct->Cost.IsToken(); }
  static void Describe(TypeBuilder<OutfitData>& type);

  std::string ID;
  /// Null: it cannot be bought.
  std::shared_ptr<ProductData> UnlockProduct;
};

/// Every lookup gives null for what is not there.
struct CharacterData {
  std::shared_ptr<OutfitData> GetOutfit(int index) const;
  std::shared_ptr<OutfitData> GetOutfit(std::string_view id) const;
  std::shared_ptr<OutfitData> GetPreviousOutfit(std::string_view id) const;
  ProductList GetOutfitProducts() const;
  bool IsUnlockableByTokens() const;
  static void Describe(TypeBuilder<CharacterData>& type);

  std::string ID;
  /// The name of its content in the asset bundles.
  std::string BundleID;
  /// The first is the one that the character comes in.
  std::vector<std::shared_ptr<OutfitData>> Outfits;
};

struct DefaultCharactersData {
  static void Describe(TypeBuilder<DefaultCharactersData>& type);

  std::vector<std::string> StartingCharacterIDs;
  std::string FacebookLoginCharacterID;
};

struct CharacterDataCollection {
  std::shared_ptr<CharacterData> GetCharacter(std::string_view characterId) const;
  std::shared_ptr<CharacterData> GetCharacterByBundle(std::string_view bundleId) const;
  std::shared_ptr<OutfitData> GetOutfit(std::string_view characterId, std::string_view outfitId) const;
  static void Describe(TypeBuilder<CharacterDataCollection>& type);

  DefaultCharactersData DefaultCharacters;
  std::vector<std::shared_ptr<CharacterData>> Characters;
};

}  // namespace Tevo::Vaskor::Meta::Data
