/*
 * Works out which outfits of a character are free, locked or next in line from the catalogue's
 * data and the player's entry, if there is one.
 */
#include "meta/owned/AvailableCharacter.h"

namespace Tevo::Vaskor {

bool AvailableCharacter::HasFreeOutfit() const {
  for (const auto& outfit : Data->Outfits)
    if (outfit->IsFree() && !IsOutfitOwned(outfit->ID)) return true;
  return false;
}

bool AvailableCharacter::IsOutfitLocked(std::string_view outfitId) const {
  if (IsOutfitOwned(outfitId)) return false;
  const auto outfit = Data->GetOutfit(outfitId);
  if (!outfit) return true;
  // Of the outfits unlocked by tokens, only the next in line is open.
  if (outfit->IsUnlockableByTokens()) return outfit != GetNextUnlockableOutfit();
  // The first outfit can be had without the character; any other needs the character to be owned.
  return outfit != Data->GetOutfit(0) && !IsOwned();
}

std::shared_ptr<Meta::Data::OutfitData> AvailableCharacter::GetNextUnlockableOutfit() const {
  return State ? State->GetNextUnlockableOutfit(*Data) : Data->GetOutfit(0);
}

void AvailableCharacter::SetLastSelectedOutfit(std::optional<std::string> outfitId) {
  // The new entry holds no outfits, so IsOwned() does not become true through it.
  if (!State) State = std::make_shared<OwnedCharacterState>();
  State->LastSelectedOutfit = std::move(outfitId);
}

}  // namespace Tevo::Vaskor
