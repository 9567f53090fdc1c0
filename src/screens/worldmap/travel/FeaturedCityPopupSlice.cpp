/*
 * Fills a welcome screen for the city named in the navigation context. Texts are set at once,
 * while the header picture and the character appear when their assets arrive, through callbacks
 * bound to the current showing. The character comes from the rewards of the active season hunt, or
 * else from the configured fallback. Confirming runs the opener's callback if there is one and
 * otherwise goes back.
 */
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "assets/configs/CityIconAssetSystem.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "meta/data/CharacterData.h"
#include "offers/tokens/SeasonHuntTokenLoader.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/DescriptionTextPairContainer.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void FeaturedCityPopupSlice::Describe(TypeBuilder<FeaturedCityPopupSlice>& type) {
  type.Base<Slice>();
  type.Field("_menuCharacter", &FeaturedCityPopupSlice::_menuCharacter, UI::Required());
  type.Field("_fallbackCharacterBundle", &FeaturedCityPopupSlice::_fallbackCharacterBundle);
  type.Field("_descriptionTextPairContainer", &FeaturedCityPopupSlice::_descriptionTextPairContainer, UI::Required());
  type.Field("_descriptonsRoot", &FeaturedCityPopupSlice::_descriptonsRoot, UI::Required());
  type.Field("_confirmButton", &FeaturedCityPopupSlice::_confirmButton, UI::Required());
  type.Field("_headerImage", &FeaturedCityPopupSlice::_headerImage);
  type.Field("_headerText", &FeaturedCityPopupSlice::_headerText, UI::Required());
  type.Field("_confirmButtonText", &FeaturedCityPopupSlice::_confirmButtonText, UI::Required());
  type.Field("_characterSelectionSystem", &FeaturedCityPopupSlice::_characterSelectionSystem, UI::Required());
  type.Field("_cityIconAssetSystem", &FeaturedCityPopupSlice::_cityIconAssetSystem, UI::Required());
  type.Field("_seasonHuntTokenHolder", &FeaturedCityPopupSlice::_seasonHuntTokenHolder, UI::Required());
  type.Field("_tokenLoader", &FeaturedCityPopupSlice::_tokenLoader, UI::Required());
}

// Assigned once on waking and bound to this object rather than to a showing, so the holder is
// turned on whenever the token finishes loading.
void FeaturedCityPopupSlice::HandleWake() {
  _tokenLoader->OnTokenLoaded = {this, [this] { _seasonHuntTokenHolder->SetActive(true); }};
}

void FeaturedCityPopupSlice::PrepareShow() {
  Slice::PrepareShow();
  const auto featured = NavigationContext()->TryGet<FeaturedCityStateInfo>();
  // Without a context the earlier contents stay and the confirm button gets no handler for this
  // showing.
  if (!featured) return;

  _headerText->SetText(
      Localization::Instance().FormatString(WelcomeTo, LocalizationHelper::GetCityName(featured->cityId)));
  _confirmButtonText->SetText(LocalizationHelper::GetCommonText(OkCommonString));
  _cityIconAssetSystem->RequestCityIcon(featured->cityId,
                                        {WhileShown(), this, &FeaturedCityPopupSlice::ShowHeaderImage});
  ShowDescription(featured->cityId);
  _confirmButton->OnClick.Add(WhileShown(), this, &FeaturedCityPopupSlice::HandleConfirm);
  // Overwritten on each showing with a context, even by an empty callback, so that one from an
  // earlier opener is not run again.
  _buttonCallback = featured->ButtonCallback;

  const CharacterOutfitIdentifier resident = ResidentCharacter();
  // Hidden before the request is made, so a character from an earlier showing is not seen while
  // the new one loads. It must come first, because an answer that arrived at once would otherwise
  // be hidden again.
  _menuCharacter->Owner()->SetActive(false);
  _characterSelectionSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(
      resident.Character.value_or(""), resident.Outfit.value_or(""), OutfitVisualMode::Menu,
      {WhileShown(), this, &FeaturedCityPopupSlice::ShowCharacter});
}

// The description is built anew for each showing. The previous one is destroyed first, otherwise
// they would pile up under the root.
void FeaturedCityPopupSlice::ShowDescription(const std::string& cityId) {
  Destroy(_description);
  DescriptionTextPairContainer& container = *Instantiate(_descriptionTextPairContainer, _descriptonsRoot);
  container.SetTexts(
      {LocalizationHelper::GetCityFlavourText(cityId), LocalizationHelper::GetCityFlavourSubText(cityId)});
  _description = container.Owner();
  // Puts the text ahead of the root's other children.
  _description->SetSiblingIndex(0);
}

// The header is optional, and an empty configuration leaves the present sprite in place.
void FeaturedCityPopupSlice::ShowHeaderImage(const Handle<CityIconConfiguration>& configuration) {
  if (_headerImage && configuration) _headerImage->SetSprite(configuration->Icon);
}

// Each character reward overwrites the one before, so with coins, character A and character B as
// rewards, B is chosen. Rewards of other types are ignored.
CharacterOutfitIdentifier FeaturedCityPopupSlice::ResidentCharacter() const {
  CharacterOutfitIdentifier prize = CharacterOutfitIdentifier::None;
  if (const auto& season = Hub::Hunts().ActiveSeasonHunt()) {
    for (const auto& stop : season->GetRewards())
      if (stop->Reward.Type == Meta::Data::RewardType::Character) prize = stop->Reward.GetCharacterOutfitId();
  }
  const auto character = Hub::Catalogue().Characters()->GetCharacter(prize.Character.value_or(""));
  // Covers a season without a character, no season at all and a character that the catalogue does
  // not know. The check for outfits must precede the call to front, which is undefined on an empty
  // list.
  if (!character || character->Outfits.empty()) return _fallbackCharacterBundle;
  // Only the character is taken from the prize. The outfit is the first in the catalogue, even if
  // the reward names another, and the character is identified by its bundle rather than by its own
  // id.
  return CharacterOutfitIdentifier(character->BundleID, character->Outfits.front()->ID);
}

void FeaturedCityPopupSlice::ShowCharacter(const Handle<ICharacterOutfitConfig>& outfit) {
  // With no outfit the character stays hidden, as PrepareShow left it, and the rest of the screen
  // still works.
  if (!outfit) return;
  _menuCharacter->Owner()->SetActive(true);
  _menuCharacter->ShowOutfitDefault(outfit, true);
}

void FeaturedCityPopupSlice::HandleConfirm() {
  // The callback replaces going back, so closing the screen is then up to whoever supplied it.
  if (_buttonCallback) return _buttonCallback();
  UI::UIManager::Instance()->NavigationManager()->GoBack();
}

}  // namespace Tevo::Vaskor
