/*
 * Looks up and extends what the player owns: characters with outfits, boards with upgrades, and
 * cities. The roster and the board inventory work alike: a lookup by id gives a shared entry or
 * null, and the Add methods use that lookup to make an entry only when there is none, then put the
 * outfit or upgrade into it. Because entries are shared pointers, changing a returned one changes
 * the stored state. The Describe methods register the fields under fixed names.
 */
#include "meta/Lookup.h"
#include "meta/data/CharacterData.h"
#include "meta/owned/BoardInventoryState.h"
#include "meta/owned/CharacterRosterState.h"
#include "meta/owned/CityState.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

bool OwnedCharacterState::HasOutfit(std::string_view outfitId) const { return Holds(OwnedOutfits, outfitId); }

// Only the number of owned outfits picks the next one, not which they are: with two owned, it asks
// the character for outfit number 2.
std::shared_ptr<Meta::Data::OutfitData> OwnedCharacterState::GetNextUnlockableOutfit(
    const Meta::Data::CharacterData& character) const {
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

// An absent character or outfit is looked up as an empty id. An unknown character gives null,
// which has to be ruled out before its outfits are asked.
bool CharacterRosterState::HasOutfit(const CharacterOutfitIdentifier& characterOutfit) const {
  const auto character = GetCharacter(characterOutfit.Character.value_or(""));
  return character && character->HasOutfit(characterOutfit.Outfit.value_or(""));
}

// Returns the entry, be it old or new. HasOutfit is asked first, so that an outfit which is
// already owned is not handed to AddOutfit again.
std::shared_ptr<OwnedCharacterState> CharacterRosterState::AddCharacter(
    const CharacterOutfitIdentifier& characterOutfit) {
  const std::string id = characterOutfit.Character.value_or("");
  std::shared_ptr<OwnedCharacterState> character = GetCharacter(id);
  if (!character) character = OwnedCharacters.emplace_back(new OwnedCharacterState{.ID = id});
  if (!HasOutfit(characterOutfit)) character->AddOutfit(characterOutfit.Outfit.value_or(""));
  return character;
}

// Leaves one outfit of each character out of the count: two characters with three outfits and one
// outfit give 2 + 0 = 2.
int CharacterRosterState::NumberOfOwnedOutfits() const {
  int count = 0;
  for (const auto& character : OwnedCharacters) count += static_cast<int>(character->OwnedOutfits.size()) - 1;
  return count;
}

void CharacterRosterState::Describe(TypeBuilder<CharacterRosterState>& type) {
  type.Field("selectedCharacter", &CharacterRosterState::SelectedCharacter);
  type.Field("ownedCharacters", &CharacterRosterState::OwnedCharacters);
}

void OwnedBoardState::AddUpgrade(const std::string& upgradeId, bool automaticallyTurnOn) {
  if (!OwnedUpgrades.TryAdd(upgradeId, automaticallyTurnOn))
    Console::WriteError("Trying to add upgrade with id '{0}', but it's already owned. Board: {1}", upgradeId, ID);
}

void OwnedBoardState::SetUpgradeState(std::string_view upgradeId, bool isOn) {
  // Find points at the stored switch itself, so writing through it changes the board's state.
  if (bool* state = OwnedUpgrades.Find(upgradeId))
    *state = isOn;
  else
    Console::WriteError("{1}: Trying to set state for upgrade {0} that we don't own! This shouldn't be happening! ",
                        upgradeId, ID);
}

void OwnedBoardState::Describe(TypeBuilder<OwnedBoardState>& type) {
  type.Field("id", &OwnedBoardState::ID);
  type.Field("ownedUpgrades", &OwnedBoardState::OwnedUpgrades);
}

std::shared_ptr<OwnedBoardState> BoardInventoryState::GetBoard(std::string_view boardId) const {
  return FindBy(OwnedBoards, &OwnedBoardState::ID, boardId);
}

std::shared_ptr<OwnedBoardState> BoardInventoryState::AddBoard(const BoardUpgradeIdentifier& boardUpgrade) {
  const std::string id = boardUpgrade.Board.value_or("");
  std::shared_ptr<OwnedBoardState> board = GetBoard(id);
  if (!board) board = OwnedBoards.emplace_back(new OwnedBoardState{.ID = id});
  // An upgrade that comes this way starts switched on. Without one, only the board is added.
  if (!IsNullOrEmpty(boardUpgrade.Upgrade)) board->AddUpgrade(*boardUpgrade.Upgrade, true);
  return board;
}

// Upgrades that are switched off count too.
int BoardInventoryState::NumberOfOwnedBoardUpgrades() const {
  int count = 0;
  for (const auto& board : OwnedBoards) count += static_cast<int>(board->OwnedUpgrades.size());
  return count;
}

void BoardInventoryState::Describe(TypeBuilder<BoardInventoryState>& type) {
  type.Field("selectedBoard", &BoardInventoryState::SelectedBoard);
  type.Field("ownedBoards", &BoardInventoryState::OwnedBoards);
}

void TemporarilyOwnedCityState::Describe(TypeBuilder<TemporarilyOwnedCityState>& type) {
  type.Field("ExpirationTime", &TemporarilyOwnedCityState::ExpirationTime);
}

void CityStateEntry::Describe(TypeBuilder<CityStateEntry>& type) {
  type.Field("ID", &CityStateEntry::ID);
  type.Field("IsPermanentlyOwned", &CityStateEntry::IsPermanentlyOwned);
  type.Field("TemporarilyOwned", &CityStateEntry::TemporarilyOwned);
}

int CityState::OwnedCitiesAmount() const {
  int count = 0;
  // The flag counts as 0 or 1, so true, false, true gives 2. A temporary claim adds nothing.
  for (const auto& city : CityStateEntries) count += city->IsPermanentlyOwned;
  return count;
}

void CityState::Describe(TypeBuilder<CityState>& type) { type.Field("CityStateEntries", &CityState::CityStateEntries); }

}  // namespace Tevo::Vaskor
