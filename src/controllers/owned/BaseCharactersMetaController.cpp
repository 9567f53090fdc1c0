/*
 * Keeps a list of characters that pairs catalogue data with the state from the player's roster,
 * and handles selection, grants and unlocking by tokens. Loading a profile fills an empty roster,
 * picks a selection, builds the list and then announces the selection. Later refreshes update the
 * list in place. Token queries walk that list in order and look for outfits the roster state
 * lacks. Granting a character changes roster and list and raises an event but does not save, while
 * selecting one does.
 */
#include "controllers/owned/BaseCharactersMetaController.h"

#include "account/social/SocialManager.h"
#include "account/social/SocialProvider.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

namespace {

using namespace Meta::Data;

// The token test comes first, so the product's cost is read only for outfits that tokens can
// unlock.
bool IsPricedIn(const OutfitData& outfit, CurrencyType tokenType) {
  return outfit.IsUnlockableByTokens() && outfit.UnlockProduct->Cost.CurrencyType == tokenType;
}

/// The debug switch does not count here.
bool LacksOutfit(const AvailableCharacter& character, const OutfitData& outfit) {
  // A character without a state lacks each of its outfits.
  return !character.State || !character.State->HasOutfit(outfit.ID);
}

// Follows catalogue order and skips what is owned or priced otherwise: with a first outfit for
// another currency, a second already owned and a third still lacking, it returns the third. The
// pointer belongs to the character's data.
const OutfitData* FirstOutfitToUnlock(const AvailableCharacter& character, CurrencyType tokenType) {
  for (const auto& outfit : character.Data->Outfits)
    if (IsPricedIn(*outfit, tokenType) && LacksOutfit(character, *outfit)) return outfit.get();
  return nullptr;
}

// Fills in the first outfit when the id names none. A character without outfits gets the id back
// unchanged, so the result can still lack one.
CharacterOutfitIdentifier WithOutfit(const CharacterOutfitIdentifier& id, const CharacterData& character) {
  if (!IsNullOrEmpty(id.Outfit) || character.Outfits.empty()) return id;
  return CharacterOutfitIdentifier(character.ID, character.Outfits.front()->ID);
}

}  // namespace

void BaseCharactersMetaController::HandleOnProfileLoaded() {
  CharacterRosterState& roster = CharacterInfo();
  if (roster.OwnedCharacters.empty()) InitializeCharacterRoster();
  // The roster can still be empty here, when none of the starting ids is in the game data. Then
  // there is no front() to take and the selection stays empty.
  if (IsNullOrEmpty(roster.SelectedCharacter.Character) && !roster.OwnedCharacters.empty()) {
    const OwnedCharacterState& first = *roster.OwnedCharacters.front();
    roster.SelectedCharacter =
        CharacterOutfitIdentifier(first.ID, first.OwnedOutfits.empty() ? "" : first.OwnedOutfits.front());
    // Also stores the starting characters added above, since filling the roster does not save.
    SaveLocally();
  }
  // Built after the roster so that starting characters are listed with their states, and before
  // the event so that listeners can look the selected character up.
  InitializeAvailableCharacters();
  OnSelectedCharacterChanged.Raise(CharacterOutfitIdentifier(roster.SelectedCharacter));
}

// Adds to the roster directly and not through this class's AddCharacter, so no events are raised
// and the list is left alone. An unknown id is reported and skipped, and the rest are still added.
void BaseCharactersMetaController::InitializeCharacterRoster() {
  for (const std::string& startingId : CharacterDataCollection().DefaultCharacters.StartingCharacterIDs) {
    const auto id = CharacterOutfitIdentifier::FromID(startingId);
    if (const auto character = CharacterDataCollection().GetCharacter(*id.Character))
      CharacterInfo().AddCharacter(WithOutfit(id, *character));
    else
      Console::WriteWarning("The starting character {0} is not in the game data.", startingId);
  }
}

void BaseCharactersMetaController::InitializeAvailableCharacters() {
  _availableCharacters.clear();
  for (const auto& character : CharacterDataCollection().Characters) {
    const auto state = CharacterInfo().GetCharacter(character->ID);
    if (state || IsCharacterAvailableForPurchase(*character))
      _availableCharacters.emplace_back(new AvailableCharacter{character, state});
  }
}

// Entries that stay are changed in place, so pointers held elsewhere keep following the list. A
// listed character gets new Data but keeps its State, which AddCharacter sets when something is
// granted.
void BaseCharactersMetaController::TryRefreshCharacters() {
  if (!std::exchange(_refreshNeeded, false)) return;
  for (const auto& character : CharacterDataCollection().Characters) {
    const auto listed = GetCharacter(character->ID);
    const auto state = CharacterInfo().GetCharacter(character->ID);
    if (!state && !IsCharacterAvailableForPurchase(*character))
      std::erase(_availableCharacters, listed);
    else if (listed)
      listed->Data = character;
    else
      _availableCharacters.emplace_back(new AvailableCharacter{character, state});
  }
  // Comes last to reach entries that the loop has just added.
  for (const auto& listed : _availableCharacters) listed->DebugAllOutfitsUnlocked = DebugAllCharactersUnlocked;
}

void BaseCharactersMetaController::ForceRefreshAvailableCharacters() {
  SetRefreshNeeded();
  TryRefreshCharacters();
}

bool BaseCharactersMetaController::IsCharacterAvailableForPurchase(const CharacterData& character) const {
  if (character.IsUnlockableByTokens() || DebugAllCharactersUnlocked || DebugAllCharactersVisible) return true;
  // For the login character the social provider alone decides, and the shop and the hunts below
  // are not asked. Without a provider it is not available.
  if (IsSpecialCharacter(character.ID, SpecialCharacterType::FacebookLogin)) {
    const auto provider = SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook);
    return provider && provider->IsAllowed();
  }
  // One outfit in the shop group is enough to list the whole character.
  for (const auto& outfit : character.Outfits)
    if (Manager.ShopController().IsProductInGroup(outfit->UnlockProduct, CharactersProductGroupId)) return true;
  return IsSeasonHuntRewardCharacter(character.ID) || Manager.HuntsController().IsCurrentHuntCharacter(character.ID);
}

bool BaseCharactersMetaController::IsSeasonHuntRewardCharacter(std::string_view characterId) const {
  return Manager.HuntsController().IsSeasonHuntReward(RewardType::Character, characterId);
}

std::shared_ptr<AvailableCharacter> BaseCharactersMetaController::GetCharacter(std::string_view id) const {
  return FindBy(_availableCharacters, &AvailableCharacter::ID, id);
}

bool BaseCharactersMetaController::IsOwned(const CharacterOutfitIdentifier& id) const {
  const auto character = GetCharacter(id.Character.value_or(""));
  return character && character->IsOwned() && (IsNullOrEmpty(id.Outfit) || character->IsOutfitOwned(*id.Outfit));
}

// Both parts must match, so another outfit of the selected character counts as not selected.
bool BaseCharactersMetaController::IsSelected(std::string_view characterId, std::string_view outfitId) const {
  return SelectedCharacter().Character == characterId && SelectedCharacter().Outfit == outfitId;
}

// Compares the whole id, so changing just the outfit is a new selection. Ownership is not checked
// here. The roster is updated before the event, so listeners already read the new selection.
void BaseCharactersMetaController::SelectCharacter(CharacterOutfitIdentifier id) {
  if (id == SelectedCharacter()) return;
  CharacterInfo().SelectedCharacter = id;
  if (const auto character = GetCharacter(id.Character.value_or(""))) character->SetLastSelectedOutfit(id.Outfit);
  OnSelectedCharacterChanged.Raise(id);
  SaveLocally();
}

void BaseCharactersMetaController::AddCharacter(CharacterOutfitIdentifier id) {
  const auto character = CharacterDataCollection().GetCharacter(id.Character.value_or(""));
  if (!character) {
    Console::WriteError(
        "Trying to add invalid character {0}! Maybe available characters have not being initialized yet.", id);
    return;
  }
  // Needed before the ownership check: with a concrete outfit, HasOutfit and the events below
  // speak of the outfit that is really added.
  id = WithOutfit(id, *character);
  // The roster decides: an entry of the list may have a state of its own, which is never saved.
  if (CharacterInfo().HasOutfit(id)) return;
  // Must be read before the roster changes, because afterwards the character has a state either
  // way. The first outfit of a new character raises OnCharacterAdded, a further one OnOutfitAdded.
  const bool wasOwned = CharacterInfo().GetCharacter(character->ID) != nullptr;

  auto listed = GetCharacter(character->ID);
  if (!listed) listed = _availableCharacters.emplace_back(new AvailableCharacter{character});
  // Replaces a state that the entry had of its own with the one the roster returns.
  listed->State = CharacterInfo().AddCharacter(id);
  (wasOwned ? OnOutfitAdded : OnCharacterAdded).Raise(id);
}

int BaseCharactersMetaController::GetRemainingRequiredTokens(CurrencyType tokenType) const {
  // Sums in 64 bits and cuts the result to the range of int at the end. Lacking outfits at 200 and
  // 350 beside an owned one at 100 give 550; a sum of 3000000000 would come back as 2147483647.
  std::int64_t tokens = 0;
  for (const auto& character : _availableCharacters)
    for (const auto& outfit : character->Data->Outfits)
      if (IsPricedIn(*outfit, tokenType) && LacksOutfit(*character, *outfit))
        tokens += outfit->UnlockProduct->Cost.Value;
  return static_cast<int>(std::min<std::int64_t>(tokens, std::numeric_limits<int>::max()));
}

// Looks at outfits, not at the wallet: it is true once no listed character has an outfit left to
// unlock with these tokens. A token type missing from the array is not considered.
bool BaseCharactersMetaController::AreAllRequiredTokensOwned() const {
  using enum CurrencyType;
  return std::ranges::all_of(std::array{SprayCan, Boombox, Hat, Guitar, UFO},
                             [this](CurrencyType token) { return GetRemainingRequiredTokens(token) <= 0; });
}

CharacterOutfitIdentifier BaseCharactersMetaController::GetNextTokenUnlockableOutfit(CurrencyType tokenType,
                                                                                     int& targetTokens) const {
  // Set first, so that None always comes with a target of 0.
  targetTokens = 0;
  for (const auto& character : _availableCharacters) {
    const OutfitData* outfit = FirstOutfitToUnlock(*character, tokenType);
    if (!outfit) continue;
    targetTokens = outfit->UnlockProduct->Cost.Value;
    // The price is that of the outfit found, even when its id is left out. An unowned character
    // whose outfit costs 200 gives an empty outfit and 200; once owned, a next outfit at 350 gives
    // its id and 350.
    return CharacterOutfitIdentifier(character->ID(), character->State ? outfit->ID : "");
  }
  return CharacterOutfitIdentifier::None;
}

void BaseCharactersMetaController::TryUnlockTokenCharacter(CurrencyType tokenType,
                                                           Action<CharacterOutfitIdentifier> onCharacterAdded) {
  const auto conclude = [&](const PurchaseEventData& result) {
    if (result.Status != PurchaseStatus::Success) return onCharacterAdded(CharacterOutfitIdentifier::None);
    // The first item of the product names what gets selected.
    const auto bought = CharacterOutfitIdentifier::FromID(result.Product->Items.front().Id);
    SelectCharacter(bought);
    // SelectCharacter returns without saving when this is already the selection, and AddCharacter
    // leaves saving to its caller.
    SaveLocally();
    onCharacterAdded(bought);
  };
  // Only the first lacking outfit of each character is tried. With 300 tokens, a character whose
  // next outfit costs 500 is passed over, even if a later outfit of theirs is cheaper, and a
  // following character at 250 is bought. The loop ends with the first purchase it starts.
  for (const auto& character : _availableCharacters) {
    const OutfitData* outfit = FirstOutfitToUnlock(*character, tokenType);
    if (outfit && CurrentProfile().Wallet.CanAfford(outfit->UnlockProduct->Cost))
      return Manager.ShopController().TryPurchaseProduct(outfit->UnlockProduct, conclude);
  }
  onCharacterAdded(CharacterOutfitIdentifier::None);
}

SpecialCharacterType BaseCharactersMetaController::GetSpecialCharacterTypeFromCharacter(
    std::string_view characterId) const {
  const bool isForLogin = characterId == CharacterDataCollection().DefaultCharacters.FacebookLoginCharacterID;
  return isForLogin ? SpecialCharacterType::FacebookLogin : SpecialCharacterType::None;
}

// Gives None for another type, for an id that is not set and for one the catalogue lacks; just the
// last is reported.
CharacterOutfitIdentifier BaseCharactersMetaController::GetSpecialCharacterIdentifier(SpecialCharacterType type) const {
  const std::string& id = CharacterDataCollection().DefaultCharacters.FacebookLoginCharacterID;
  if (type != SpecialCharacterType::FacebookLogin || id.empty()) return CharacterOutfitIdentifier::None;
  if (const auto character = CharacterDataCollection().GetCharacter(id))
    return WithOutfit(CharacterOutfitIdentifier(id), *character);
  Console::WriteWarning("The special character {0} is not in the game data.", id);
  return CharacterOutfitIdentifier::None;
}

CharacterOutfitIdentifier BaseCharactersMetaController::TryGetSpecialCharacter(SpecialCharacterType type) {
  const CharacterOutfitIdentifier id = GetSpecialCharacterIdentifier(type);
  // The id normally carries an outfit, so a player who owns the character without that outfit
  // still receives it.
  if (id == CharacterOutfitIdentifier::None || IsOwned(id)) return CharacterOutfitIdentifier::None;
  // Leaves the grant unsaved, so the caller has to save.
  AddCharacter(id);
  return id;
}

void BaseCharactersMetaController::AddCharacterNotification(std::string_view characterId, UINotificationType type,
                                                            DateTime expirationTime) {
  Manager.BreadcrumbsController().AddOrUpdateNotification(
      BreadcrumbNotificationsHelper::CharacterNotification(characterId), type, expirationTime, true);
}

void BaseCharactersMetaController::RemoveCharacterNotification(std::string_view characterId, UINotificationType type) {
  Manager.BreadcrumbsController().RemoveNotification(BreadcrumbNotificationsHelper::CharacterNotification(characterId),
                                                     type);
}

// Keyed by character and outfit, unlike the character notifications above, and limited to the gift
// type.
void BaseCharactersMetaController::RemoveGiftNotification(const CharacterOutfitIdentifier& id) {
  Manager.BreadcrumbsController().RemoveNotification(BreadcrumbNotificationsHelper::OutfitNotification(id),
                                                     UINotificationType::Gift);
}

}  // namespace Tevo::Vaskor
