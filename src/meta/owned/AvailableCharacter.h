#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "meta/data/CharacterData.h"
#include "meta/owned/CharacterRosterState.h"

namespace Tevo::Vaskor {

/// A character of the catalogue together with what the player has of it.
struct AvailableCharacter {
  const std::string& ID() const { return Data->ID; }
  bool IsOwned() const { return DebugAllOutfitsUnlocked || (State && !State->OwnedOutfits.empty()); }
  bool IsOutfitOwned(std::string_view outfitId) const {
    return DebugAllOutfitsUnlocked || (State && State->HasOutfit(outfitId));
  }
  /// One that is not yet owned costs nothing.
  bool HasFreeOutfit() const;
  /// It cannot be bought before something else is. An outfit that the character lacks is locked.
  bool IsOutfitLocked(std::string_view outfitId) const;
  std::shared_ptr<Meta::Data::OutfitData> GetNextUnlockableOutfit() const;

  std::optional<std::string> LastSelectedOutfit() const { return State ? State->LastSelectedOutfit : std::nullopt; }
  /// For a character that is not owned it is remembered outside the roster.
  void SetLastSelectedOutfit(std::optional<std::string> outfitId);

  std::shared_ptr<Meta::Data::CharacterData> Data;
  /// The roster's entry, or null.
  std::shared_ptr<OwnedCharacterState> State;
  bool DebugAllOutfitsUnlocked = false;
};

}  // namespace Tevo::Vaskor
