#pragma once

#include <memory>
#include <optional>
#include <string>

#include "assets/fwd.h"
#include "core/channels/Subscriptions.h"
#include "meta/CompoundIds.h"
#include "meta/owned/AvailableCharacter.h"
#include "offers/fwd.h"
#include "screens/menus/crew/CrewActionButton.h"
#include "screens/menus/crew/MultiStateButton.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class NotEnoughOtherCurrecySystem;
class RewardViewSystem;

enum class CharacterActionButtonType { Locked, Select, Selected, Purchase, Tokens, FacebookLogin, ViewSeasonHunt };

/// The one thing that can be done with an outfit: select it, buy it, or find out how it is won.
class CharacterActionButtonWidget : public MultiStateButton<CharacterActionButtonType>, public CrewActionButton {
 public:
  using ActionButtonType = CharacterActionButtonType;
  static constexpr const char* UnlockFirstKey = "ui.characters.unlockFirst";
  static void Describe(TypeBuilder<CharacterActionButtonWidget>& type);

  /// The face changes with the next outfit.
  void Initialize(std::shared_ptr<AvailableCharacter> character) { _characterMetaData = std::move(character); }
  void SetSelectedOutfit(std::string outfitId);

  void OnSelectButtonPressed();
  void OnTokensButtonPressed();
  void OnPurchaseButtonPressed();
  void OnSeasonHuntButtonPressed();

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override { _whileEnabled.reset(); }
  ActionButtonType GetButtonType() const override;

  void HandleRosterChanged();
  void ShowPurchaseFace();
  void ShowTokensFace();
  void ShowLockedFace();
  CharacterOutfitIdentifier ShownOutfit() const;
  /// Null for an outfit that cannot be bought.
  std::shared_ptr<Meta::Data::ProductData> UnlockProduct() const;

  Handle<PriceDisplay> _tokenButtonPrice;
  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<NotEnoughOtherCurrecySystem> _notEnoughOtherCurrencySystem;
  Handle<RewardViewSystem> _rewardViewSystem;

  std::shared_ptr<AvailableCharacter> _characterMetaData;
  std::string _selectedOutfit;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
