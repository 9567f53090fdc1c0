#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/CompoundIds.h"

namespace Tevo::Vaskor {

struct OwnedCharacterState {
  void AddOutfit(std::string outfitId) { OwnedOutfits.push_back(std::move(outfitId)); }
  bool HasOutfit(std::string_view outfitId) const;
  /// Outfits unlock in the catalogue's order. Null when all are owned.
  std::shared_ptr<Meta::Data::OutfitData> GetNextUnlockableOutfit(const Meta::Data::CharacterData& character) const;
  static void Describe(TypeBuilder<OwnedCharacterState>& type);

  std::string ID;
  std::vector<std::string> OwnedOutfits;
  std::optional<std::string> LastSelectedOutfit;
};

struct CharacterRosterState {
  /// Null for a character that is not owned.
  std::shared_ptr<OwnedCharacterState> GetCharacter(std::string_view characterId) const;
  bool HasOutfit(const CharacterOutfitIdentifier& characterOutfit) const;
  /// Adds what is not yet there of character and outfit.
  std::shared_ptr<OwnedCharacterState> AddCharacter(const CharacterOutfitIdentifier& characterOutfit);
  /// Those beyond each character's first.
  int NumberOfOwnedOutfits() const;
  static void Describe(TypeBuilder<CharacterRosterState>& type);

  CharacterOutfitIdentifier SelectedCharacter;
  std::vector<std::shared_ptr<OwnedCharacterState>> OwnedCharacters;
};

}  // namespace Tevo::Vaskor
