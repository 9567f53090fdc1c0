/*
 * Keeps the characters that a player owns, each with its outfits in the order they were added.
 * AddCharacter brings in characters and outfits without duplicates, and the lookups and the count
 * work on the same list. The next outfit to unlock is derived from how many are owned, not from
 * which ones.
 */
#include "meta/owned/CharacterRosterState.h"

#include "meta/Lookup.h"
#include "meta/data/CharacterData.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

bool OwnedCharacterState::HasOutfit(std::string_view outfitId) const { return Holds(OwnedOutfits, outfitId); }

std::shared_ptr<Meta::Data::OutfitData> OwnedCharacterState::GetNextUnlockableOutfit(
    const Meta::Data::CharacterData& character) const {
  // The number of owned outfits serves as the index of the next one: with two owned, it is the
  // outfit at index 2. This holds as long as outfits are gained in the catalogue's order.
  return character.GetOutfit(static_cast<int>(OwnedOutfits.size()));
}

void OwnedCharacterState::Describe(TypeBuilder<OwnedCharacterState>& type) {
  type.Field("id", &OwnedCharacterState::ID);
  type.Field("ownedOutfits", &OwnedCharacterState::OwnedOutfits);
  type.Field("lastOutfit", &OwnedCharacterState::LastSelectedOutfit);
}

std::shared_ptr<OwnedCharacterState> CharacterRosterState::GetCharacter(std::string_view characterId) const {
  return FindBy(OwnedCharacters, &OwnedCharacterState::ID, characterId);
}

bool CharacterRosterState::HasOutfit(const CharacterOutfitIdentifier& characterOutfit) const {
  const auto character = GetCharacter(characterOutfit.Character.value_or(""));
  return character && character->HasOutfit(characterOutfit.Outfit.value_or(""));
}

std::shared_ptr<OwnedCharacterState> CharacterRosterState::AddCharacter(
    const CharacterOutfitIdentifier& characterOutfit) {
  const std::string id = characterOutfit.Character.value_or("");
  std::shared_ptr<OwnedCharacterState> character = GetCharacter(id);
  if (!character) character = OwnedCharacters.emplace_back(new OwnedCharacterState{.ID = id});
  // HasOutfit looks the character up again in the list, so a new entry must have been added before
  // this line. AddOutfit itself does not check for duplicates.
  if (!HasOutfit(characterOutfit)) character->AddOutfit(characterOutfit.Outfit.value_or(""));
  return character;
}

int CharacterRosterState::NumberOfOwnedOutfits() const {
  int count = 0;
  // A character with three outfits adds 2. The subtraction relies on each entry having at least
  // one outfit, which AddCharacter sees to.
  for (const auto& character : OwnedCharacters) count += static_cast<int>(character->OwnedOutfits.size()) - 1;
  return count;
}

void CharacterRosterState::Describe(TypeBuilder<CharacterRosterState>& type) {
  type.Field("selectedCharacter", &CharacterRosterState::SelectedCharacter);
  type.Field("ownedCharacters", &CharacterRosterState::OwnedCharacters);
}

}  // namespace Tevo::Vaskor
