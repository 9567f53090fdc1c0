#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/shop/PurchaseEventData.h"
#include "meta/owned/AvailableCharacter.h"

namespace Tevo::Vaskor {

enum class SpecialCharacterType { None, FacebookLogin };

/// The characters that the player has or can get now, and the one that is selected.
class BaseCharactersMetaController : public BaseMetaController {
 public:
  static constexpr std::string_view CharactersProductGroupId = "characters";

  using BaseMetaController::BaseMetaController;

  CharacterRosterState& CharacterInfo() const { return CurrentProfile().CharacterInfo; }
  const Meta::Data::CharacterDataCollection& CharacterDataCollection() const { return *DataManager().Characters(); }

  const std::vector<std::shared_ptr<AvailableCharacter>>& GetAvailableCharacters() const {
    return _availableCharacters;
  }
  /// Null for one that is not listed.
  std::shared_ptr<AvailableCharacter> GetCharacter(std::string_view id) const;
  bool IsAvailable(std::string_view id) const { return GetCharacter(id) != nullptr; }
  /// Without an outfit it asks for the character alone.
  bool IsOwned(const CharacterOutfitIdentifier& id) const;
  bool IsSeasonHuntRewardCharacter(std::string_view characterId) const;
  void SetRefreshNeeded() { _refreshNeeded = true; }
  /// Brings the list in line with catalogue, shop and hunts, if a refresh is needed.
  void TryRefreshCharacters();
  void ForceRefreshAvailableCharacters();

  const CharacterOutfitIdentifier& SelectedCharacter() const { return CharacterInfo().SelectedCharacter; }
  bool IsSelected(std::string_view characterId, std::string_view outfitId) const;
  void SelectCharacter(CharacterOutfitIdentifier id);
  void SelectCharacter(const std::string& character, const std::string& outfit) {
    SelectCharacter(CharacterOutfitIdentifier(character, outfit));
  }

  /// Gives the starting characters.
  void InitializeCharacterRoster();
  /// Without an outfit it adds the character's first. The caller saves.
  void AddCharacter(CharacterOutfitIdentifier id);
  /// Selects what was bought.
  virtual void TryPurchaseCharacter(CharacterOutfitIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) = 0;

  /// What all outfits that the player lacks cost in this token, whatever the wallet holds.
  int GetRemainingRequiredTokens(CurrencyType tokenType) const;
  bool AreAllRequiredTokensOwned() const;
  /// The outfit is empty for a character that is not owned; None when nothing is left to unlock.
  CharacterOutfitIdentifier GetNextTokenUnlockableOutfit(CurrencyType tokenType, int& targetTokens) const;
  /// Buys and selects the first outfit that the tokens pay for. Calls back with None when there is none.
  void TryUnlockTokenCharacter(CurrencyType tokenType, Action<CharacterOutfitIdentifier> onCharacterAdded);

  SpecialCharacterType GetSpecialCharacterTypeFromCharacter(std::string_view characterId) const;
  bool IsSpecialCharacter(std::string_view characterId, SpecialCharacterType type) const {
    return GetSpecialCharacterTypeFromCharacter(characterId) == type;
  }
  /// None when the catalogue has no such character.
  CharacterOutfitIdentifier GetSpecialCharacterIdentifier(SpecialCharacterType type) const;
  /// Grants it. None when the player has it already.
  CharacterOutfitIdentifier TryGetSpecialCharacter(SpecialCharacterType type);

  void AddCharacterNotification(std::string_view characterId, UINotificationType type, DateTime expirationTime);
  void RemoveCharacterNotification(std::string_view characterId, UINotificationType type);

  /// Also raised when a profile is loaded.
  Event<CharacterOutfitIdentifier> OnSelectedCharacterChanged;
  Event<CharacterOutfitIdentifier> OnCharacterAdded;
  /// For a character that was owned before.
  Event<CharacterOutfitIdentifier> OnOutfitAdded;
  bool DebugAllCharactersUnlocked = false;
  bool DebugAllCharactersVisible = false;

 protected:
  void HandleOnProfileLoaded() override;
  void HandleOnNewGameDataLoaded() override { ForceRefreshAvailableCharacters(); }

  void RemoveGiftNotification(const CharacterOutfitIdentifier& id);

 private:
  void InitializeAvailableCharacters();
  bool IsCharacterAvailableForPurchase(const Meta::Data::CharacterData& character) const;

  std::vector<std::shared_ptr<AvailableCharacter>> _availableCharacters;
  bool _refreshNeeded = false;
};

}  // namespace Tevo::Vaskor
