/*
 * Fills the large view of a character: names, outfit buttons, model, action button and banners.
 * SetData takes over the character and the wanted outfit, but Refresh runs only when configs are
 * there, either at once or later through AssignOutfitConfigs. From Refresh or from a press, the
 * choice of a button goes through HandleOutfitButtonSelected to ShowOutfitDetails, which brings
 * all parts in line with `_selectedOutfit`.
 */
#include "screens/menus/crew/characters/CharacterDetailsWidget.h"

#include "controllers/Hub.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "core/time/DateTimeCache.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/widgets/AddedMultiplierWidget.h"
#include "screens/menus/crew/characters/CharacterActionButtonWidget.h"
#include "screens/menus/crew/characters/OutfitButtonWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CharacterDetailsWidget::Describe(TypeBuilder<CharacterDetailsWidget>& type) {
  using Widget = CharacterDetailsWidget;
  type.Base<CrewDetailsWidget>();
  type.Field("_characterNameText", &Widget::_characterNameText, UI::Required());
  type.Field("_outfitNameText", &Widget::_outfitNameText, UI::Required());
  type.Field("_outfitButtonsGroup", &Widget::_outfitButtonsGroup);
  type.Field("_outfitButtons", &Widget::_outfitButtons);
  type.Field("_actionButton", &Widget::_actionButton, UI::Required());
  type.Field("_facebookBanner", &Widget::_facebookBanner, UI::Required());
  type.Field("_scoreMultiplierGroup", &Widget::_scoreMultiplierGroup, UI::Required());
  type.Field("_characterMultiplierWidget", &Widget::_characterMultiplierWidget, UI::Required());
  type.Field("_onOutfitSelected", &Widget::_onOutfitSelected);
}

void CharacterDetailsWidget::SetData(std::shared_ptr<AvailableCharacter> characterMetaData, std::string selectedOutfit,
                                     const CharacterIdles& outfits) {
  _characterMetaData = std::move(characterMetaData);
  _selectedOutfit = std::move(selectedOutfit);
  // Must be cleared here, because AssignOutfitConfigs returns early on an empty list. Until new
  // configs arrive, the empty list makes HandleOutfitButtonSelected ignore presses on the old
  // buttons, which would otherwise put an outfit of the former character on the new one.
  _outfitConfigs.clear();
  AssignOutfitConfigs(outfits);
}

void CharacterDetailsWidget::AssignOutfitConfigs(const CharacterIdles& configs) {
  if (configs.empty()) return;
  _outfitConfigs = configs;
  Refresh();
}

void CharacterDetailsWidget::Refresh() {
  const std::string& id = _characterMetaData->ID();
  const auto& outfits = _characterMetaData->Data->Outfits;
  _characterNameText->SetText(LocalizationHelper::GetCharacterName(id));
  // The action button needs the character before ShowOutfitDetails gives it an outfit, as that
  // second call redraws it from both.
  _actionButton->Initialize(_characterMetaData);
  // The loop below may find no button to choose. ShowOutfitDetails would then tie the action
  // button's badge to a button of the character before.
  _selectedOutfitButton = nullptr;

  const bool hasChoice = outfits.size() > 1;
  if (_outfitButtonsGroup) _outfitButtonsGroup->SetActive(hasChoice);
  OutfitButtonWidget* chosen = nullptr;
  for (std::size_t index = 0; index < _outfitButtons.size(); ++index) {
    OutfitButtonWidget& button = *_outfitButtons[index];
    // The smaller of the two sizes keeps both lookups in range. With 4 buttons, 3 outfits and 2
    // configs, only buttons 0 and 1 can be used; if config 1 is missing, only button 0 is. A
    // character with a single outfit uses none.
    const bool isUsed = hasChoice && index < std::min(outfits.size(), _outfitConfigs.size()) && _outfitConfigs[index];
    button.Owner()->SetActive(isUsed);
    if (!isUsed) continue;
    const std::string& outfitId = outfits[index]->ID;
    button.SetData(outfitId, _outfitConfigs[index], _characterMetaData->IsOutfitLocked(outfitId),
                   {this, &CharacterDetailsWidget::HandleOutfitButtonSelected});
    button.InitializeNotification(BreadcrumbNotificationsHelper::OutfitNotification(id, outfitId));
    // The first usable button is the fallback until the wanted outfit turns up. With outfits A, B
    // and C and B wanted, A is taken first, B replaces it, and C changes nothing.
    if (!chosen || outfitId == _selectedOutfit) chosen = &button;
  }
  if (chosen) return HandleOutfitButtonSelected(chosen);
  // No button is in use, as with a character of one outfit. The first outfit is then shown,
  // whichever id was asked for.
  _selectedOutfit = outfits.front()->ID;
  ShowOutfitDetails(_outfitConfigs.front());
}

void CharacterDetailsWidget::HandleOutfitButtonSelected(OutfitButtonWidget* button) {
  if (_outfitConfigs.empty()) return;
  // Switching off comes before switching on, so that pressing the chosen button again leaves it
  // selected.
  if (_selectedOutfitButton) _selectedOutfitButton->SetSelectionState(false);
  _selectedOutfitButton = button;
  button->SetSelectionState(true);
  _selectedOutfit = button->OutfitID();
  ShowOutfitDetails(button->Outfit());
  // An outfit counts as seen once it is shown, also when Refresh chose it without a press.
  button->NotificationNode().ClearNotification();
  _onOutfitSelected.Raise();
}

void CharacterDetailsWidget::ShowOutfitDetails(const Handle<ICharacterOutfitIdleConfig>& config) {
  _outfitNameText->SetText(LocalizationHelper::GetOutfitName(_characterMetaData->ID(), _selectedOutfit));
  _characterModel->ShowOutfitIdles(config);
  _actionButton->SetSelectedOutfit(_selectedOutfit);
  if (_selectedOutfitButton)
    _actionButton->ButtonNotificationNode().SyncToNode(_selectedOutfitButton->NotificationNode());
  // This has to follow SetSelectedOutfit, because the type of the button depends on the outfit.
  _facebookBanner->SetActive(_actionButton->ButtonType() == CharacterActionButtonType::FacebookLogin);
  ShowBanners();
}

void CharacterDetailsWidget::ShowBanners() {
  // Everything is hidden first, since each early return below leaves the rest as it is.
  HideBanners();
  _scoreMultiplierGroup->SetActive(false);
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  const std::optional<std::string> eventId = events.IsEventCharacter(*_characterMetaData->Data);
  if (!eventId) return ShowOfferTimer(_characterMetaData->Data->GetOutfitProducts());
  if (!ShowEventBanner(*eventId, DateTimeCache::Now().DayOfWeek(), _characterMetaData->IsOwned())) return;

  const int multiplier = events.TryGetMultiplierForCharacter(_characterMetaData->ID());
  // A multiplier is shown from 2 upwards; with 0 or 1 the group stays hidden.
  if (multiplier < 2) return;
  _scoreMultiplierGroup->SetActive(true);
  _characterMultiplierWidget->SetMultiplier(multiplier);
}

}  // namespace Tevo::Vaskor
