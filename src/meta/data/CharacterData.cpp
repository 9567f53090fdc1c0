/*
 * Describes characters and their outfits for loading, and finds them by ID, bundle name or
 * position. Lookups that need both a character and an outfit go through the character first. The
 * order of outfits matters, since the previous outfit is found by position.
 */
#include "meta/data/CharacterData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor::Meta::Data {

void OutfitData::Describe(TypeBuilder<OutfitData>& type) {
  type.Field("id", &OutfitData::ID, Required{});
  type.Field("unlockProduct", &OutfitData::UnlockProduct, JsonSerializeKeyOnly{});
}

// An index out of range gives null, which GetPreviousOutfit relies on.
std::shared_ptr<OutfitData> CharacterData::GetOutfit(int index) const { return FindAt(Outfits, index); }

std::shared_ptr<OutfitData> CharacterData::GetOutfit(std::string_view id) const {
  return FindBy(Outfits, &OutfitData::ID, id);
}

std::shared_ptr<OutfitData> CharacterData::GetPreviousOutfit(std::string_view id) const {
  // std::ssize is signed, so the first outfit leads to index -1 and thus to null. With outfits a,
  // b, c, asking for c gives b. An unknown ID gives null too, so the two cases look alike to the
  // caller.
  for (int index = 0; index < std::ssize(Outfits); ++index)
    if (Outfits[index]->ID == id) return GetOutfit(index - 1);
  return nullptr;
}

ProductList CharacterData::GetOutfitProducts() const {
  ProductList products;
  // Outfits that cannot be bought are left out, so positions differ from outfit indices: if the
  // second of three has no product, the third outfit's product comes at position 1.
  for (const auto& outfit : Outfits)
    if (outfit->UnlockProduct) products.push_back(outfit->UnlockProduct);
  return products;
}

bool CharacterData::IsUnlockableByTokens() const {
  // Compares the result of the outfit's own check with true, so one outfit with a token price is
  // enough.
  return FindBy(Outfits, &OutfitData::IsUnlockableByTokens, true) != nullptr;
}

void CharacterData::Describe(TypeBuilder<CharacterData>& type) {
  type.Field("id", &CharacterData::ID, JsonKey{});
  type.Field("configuration", &CharacterData::BundleID, Required{});
  // At least one outfit is demanded, because the character comes in the first.
  type.Field("outfits", &CharacterData::Outfits, Required{}, ArrayMinItems{1});
}

void DefaultCharactersData::Describe(TypeBuilder<DefaultCharactersData>& type) {
  type.Field("startingCharacters", &DefaultCharactersData::StartingCharacterIDs);
  type.Field("facebookLoginCharacter", &DefaultCharactersData::FacebookLoginCharacterID);
}

std::shared_ptr<CharacterData> CharacterDataCollection::GetCharacter(std::string_view characterId) const {
  return FindBy(Characters, &CharacterData::ID, characterId);
}

std::shared_ptr<CharacterData> CharacterDataCollection::GetCharacterByBundle(std::string_view bundleId) const {
  return FindBy(Characters, &CharacterData::BundleID, bundleId);
}

std::shared_ptr<OutfitData> CharacterDataCollection::GetOutfit(std::string_view characterId,
                                                               std::string_view outfitId) const {
  const std::shared_ptr<CharacterData> character = GetCharacter(characterId);
  // An unknown character gives null just as an unknown outfit does.
  return character ? character->GetOutfit(outfitId) : nullptr;
}

void CharacterDataCollection::Describe(TypeBuilder<CharacterDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("defaultCharacters", &CharacterDataCollection::DefaultCharacters);
  type.Field("characters", &CharacterDataCollection::Characters, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
