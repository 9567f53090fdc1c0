/*
 * Fills the large view of one board: its texts, a button for each variation, the action button,
 * the banners and the board model under the rider. SetData names the board and AssignHoverboardSet
 * brings its configs; a new set runs through Populate, which ends by selecting the plain board's
 * button, while the same set again only refreshes the marks. A selection goes through
 * SelectVariationButton to ShowVariationDetails, which brings texts, model, action button and
 * banners in line. Empty _variationConfigs mean that nothing is populated for the current board,
 * so handlers that can run at such a time check them first.
 */
#include "screens/menus/crew/boards/BoardDetailsWidget.h"

#include <algorithm>

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/menus/crew/boards/BoardActionButtonWidget.h"
#include "screens/menus/crew/boards/BoardUpgradeButtonWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

namespace {

// The id of the variation without an upgrade. Selected ids are compared with it to tell the plain
// board from an upgrade.
constexpr const char* PlainBoard = Meta::Data::BoardData::PlainVariation;

}  // namespace

void BoardDetailsWidget::Describe(TypeBuilder<BoardDetailsWidget>& type) {
  using Widget = BoardDetailsWidget;
  type.Base<CrewDetailsWidget>();
  type.Field("_boardNameText", &Widget::_boardNameText, UI::Required());
  type.Field("_upgradeNameText", &Widget::_upgradeNameText, UI::Required());
  type.Field("_upgradeEffectText", &Widget::_upgradeEffectText, UI::Required());
  type.Field("_upgradeNameGroup", &Widget::_upgradeNameGroup, UI::Required());
  type.Field("_boardDescriptionText", &Widget::_boardDescriptionText, UI::Required());
  type.Field("_boardDescriptionGroup", &Widget::_boardDescriptionGroup, UI::Required());
  type.Field("_upgradeButtons", &Widget::_upgradeButtons);
  type.Field("_actionButton", &Widget::_actionButton, UI::Required());
  type.Field("_charactersSystem", &Widget::_charactersSystem, UI::Required());
}

void BoardDetailsWidget::HandleEnable() {
  CrewDetailsWidget::HandleEnable();
  // Without a selected outfit there is nothing to dress the rider in yet, so DressRider then runs
  // as the callback of the refresh.
  if (_charactersSystem->SelectedMenuOutfit()) return DressRider();
  _charactersSystem->RefreshSelectedCharacter({this, &BoardDetailsWidget::DressRider});
}

void BoardDetailsWidget::DressRider() {
  // As a callback this can arrive after the widget has stopped running.
  if (!IsRunning()) return;
  _characterModel->ShowOutfitDefault(_charactersSystem->SelectedMenuOutfit(), false);
  _characterModel->PrepareForHoverboardPreview();
  // Configs may have been assigned before the rider was dressed, so the preview is started again
  // on the prepared model. With no configs yet, Populate starts it later.
  if (!_variationConfigs.empty()) UpdateModel(ConfigOf(_selectedUpgrade));
}

// The rider's animator starts anew, so the next board is populated even when it is the same.
void BoardDetailsWidget::HandleDisable() {
  CrewDetailsWidget::HandleDisable();
  _variationConfigs.clear();
}

void BoardDetailsWidget::SetData(std::shared_ptr<AvailableBoard> boardMetaData,
                                 const HoverboardMenuVariations& variationConfigs) {
  // Records are compared by pointer, so a new record of the same board also counts as another
  // board and is populated afresh. The comparison has to come before the move.
  if (boardMetaData != _boardMetaData) _variationConfigs.clear();
  _boardMetaData = std::move(boardMetaData);
  AssignHoverboardSet(variationConfigs);
}

void BoardDetailsWidget::AssignHoverboardSet(const HoverboardMenuVariations& configs) {
  if (configs.empty()) return;
  // The first config, the plain board's, stands for the whole set. Populating the same set again
  // would throw the player's chosen upgrade back to the plain board.
  if (!_variationConfigs.empty() && _variationConfigs.front() == configs.front()) return Refresh();
  _variationConfigs = configs;
  // One index means the same variation in _variationIds, _variationConfigs and _upgradeButtons;
  // Populate and ConfigOf pair them by position alone.
  _variationIds = _boardMetaData->Data->GetAllVariationIDs();
  Populate();
}

// The buttons

void BoardDetailsWidget::Populate() {
  const std::string& id = _boardMetaData->ID();
  _forcePlayAnimationIntro = true;
  // With no selected button and no previous upgrade, the selection at the end counts as a first
  // one. Otherwise a choice made on the board before would pass for a step between two upgrades of
  // this one.
  _selectedVariationButton = nullptr;
  _previousUpgrade.clear();
  _boardNameText->SetText(LocalizationHelper::GetBoardName(id));
  _actionButton->Initialize(_boardMetaData, PlainBoard);

  const std::size_t upgrades = _boardMetaData->Data->Upgrades.size();
  for (std::size_t index = 0; index < _upgradeButtons.size(); ++index) {
    BoardUpgradeButtonWidget& button = *_upgradeButtons[index];
    // The plain board takes index 0, hence "<=": with two upgrades, indices 0 to 2 can exist and
    // button 3 is hidden. The config is read only within that range, so the set needs an entry,
    // even if a null one, for each of those indices that has a button.
    const bool exists = index <= upgrades && _variationConfigs[index];
    // A board without upgrades leaves nothing to choose, so its plain button is hidden. It still
    // gets its data below, because the closing SelectVariationButton reads its id and config.
    button.Owner()->SetActive(exists && upgrades > 0);
    if (!exists) continue;
    button.SetData(_variationIds[index], _variationConfigs[index],
                   {this, &BoardDetailsWidget::HandleVariationButtonSelected});
    button.InitializeNotification(BreadcrumbNotificationsHelper::BoardUpgradeNotification(id, _variationIds[index]));
    RefreshMarks(button);
  }
  SelectVariationButton(*_upgradeButtons.front());
}

void BoardDetailsWidget::RefreshMarks(BoardUpgradeButtonWidget& button) const {
  const AvailableBoard& board = *_boardMetaData;
  const bool isPlain = button.VariationID() == PlainBoard;
  // The plain button's owned mark follows the board itself. Upgrades are locked until the board is
  // owned, and the plain button is never locked or marked as on.
  button.SetUpgradePurchaseState(isPlain ? board.IsOwned() : board.IsUpgradeOwned(button.VariationID()));
  button.SetUpgradeOn(!isPlain && board.IsUpgradeOn(button.VariationID()));
  button.SetLocked(!isPlain && !board.IsOwned());
}

void BoardDetailsWidget::Refresh() {
  _actionButton->SetSelectedUpgrade(_selectedUpgrade);
  for (const Handle<BoardUpgradeButtonWidget>& button : _upgradeButtons) {
    // A hidden button may have been skipped by Populate and can still hold an id of an earlier
    // board, or none.
    if (!button->Owner()->IsActive()) continue;
    RefreshMarks(*button);
    button->NotificationNode().CheckForNotifications();
  }
}

void BoardDetailsWidget::RefreshUpgradeState() {
  if (!_selectedVariationButton || _variationConfigs.empty()) return;
  RefreshMarks(*_selectedVariationButton);
  // Selecting the same button again makes _previousUpgrade equal to _selectedUpgrade. UpdateModel
  // then gets past its early return and plays the preview for the new state.
  SelectVariationButton(*_selectedVariationButton);
  _selectedVariationButton->NotificationNode().CheckForNotifications();
}

void BoardDetailsWidget::HandleVariationButtonSelected(BoardUpgradeButtonWidget* button) {
  // While configs are loading, the buttons still belong to the board before, but _boardMetaData is
  // already the new one, so a press could act on the wrong board.
  if (_variationConfigs.empty()) return;
  // The first press selects. A further press replays the preview on the plain board, switches an
  // owned upgrade on or off, and does nothing for an upgrade that is not owned.
  if (button != _selectedVariationButton.Get())
    SelectVariationButton(*button);
  else if (_selectedUpgrade == PlainBoard)
    _characterModel->ReplayCurrentPreviewAnimation();
  else if (_boardMetaData->IsUpgradeOwned(_selectedUpgrade))
    _actionButton->OnUpgradeButtonToggled(!_boardMetaData->IsUpgradeOn(_selectedUpgrade));
}

void BoardDetailsWidget::SelectVariationButton(BoardUpgradeButtonWidget& button) {
  if (_selectedVariationButton) {
    _selectedVariationButton->SetSelectionState(false);
    // Has to be kept before _selectedUpgrade is overwritten, since UpdateModel compares the two.
    _previousUpgrade = _selectedVariationButton->VariationID();
  }
  _selectedVariationButton = &button;
  button.SetSelectionState(true);
  _selectedUpgrade = button.VariationID();
  // Cleared before the details are shown, because they sync the action button's notification node
  // to this one.
  button.NotificationNode().ClearNotification();
  ShowVariationDetails(button.Variation());
}

// The shown variation

void BoardDetailsWidget::ShowVariationDetails(const Variation& config) {
  ShowPowerOrDescription(*config);
  UpdateModel(config);
  _actionButton->SetSelectedUpgrade(_selectedUpgrade);
  _actionButton->ButtonNotificationNode().SyncToNode(_selectedVariationButton->NotificationNode());

  // Each branch below shows only its own kind of banner, so what the last selection left has to go
  // first.
  HideBanners();
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  if (const std::optional<std::string> eventId = events.IsEventBoard(*_boardMetaData->Data))
    ShowEventBanner(*eventId, events.GetTimeStatusForEvent(*eventId).StartTime.DayOfWeek(), _boardMetaData->IsOwned());
  else
    ShowOfferTimer(_boardMetaData->Data->GetProducts());
}

void BoardDetailsWidget::ShowPowerOrDescription(const IHoverboardMenuVariationConfig& config) {
  // A power takes precedence over the description. A variation with neither a power nor a
  // description label hides both groups.
  const bool hasPower = !config.PowerTypes().empty();
  _upgradeNameGroup->SetActive(hasPower);
  _boardDescriptionGroup->SetActive(!hasPower && config.ShowDescriptionLabel());
  if (hasPower)
    ShowPower(config);
  else if (config.ShowDescriptionLabel())
    _boardDescriptionText->SetText(LocalizationHelper::GetBoardDescription(_boardMetaData->ID()));
}

void BoardDetailsWidget::ShowPower(const IHoverboardMenuVariationConfig& config) {
  // Only the first power is shown. The list must not be empty, which the caller has checked.
  const HoverboardPowerType power = config.PowerTypes().front();
  const std::string& customName = config.CustomPowerName();
  const auto& localization = Localization::Instance();
  _upgradeNameText->SetText(customName.empty() ? LocalizationHelper::GetBoardPowerName(power)
                                               : localization.GetString(customName));
  // A custom name is a localization key, and its effect text has the same key with "Effect" added:
  // "glide" leads to "glideEffect".
  _upgradeEffectText->SetText(customName.empty() ? LocalizationHelper::GetBoardPowerEffect(power)
                                                 : localization.GetString(customName + "Effect"));
}

void BoardDetailsWidget::UpdateModel(Variation config) {
  const AvailableBoard& board = *_boardMetaData;
  // Two configs are in play: `shown` gives the model and the idle animations, `config` only the
  // intro. For the plain board and for owned upgrades, `shown` is the look with the upgrades now
  // switched on.
  const bool isUpgrade = _selectedUpgrade != PlainBoard;
  const bool isOwnedUpgrade = isUpgrade && board.IsUpgradeOwned(_selectedUpgrade);
  // An upgrade that is not owned is tried on.
  const Variation shown =
      ConfigOf(isUpgrade && !isOwnedUpgrade ? board.GetSelectedVariationIDWithUpgrade(_selectedUpgrade)
                                            : board.GetSelectedVariationID());
  _characterModel->ShowHoverboard(shown->BoardTemplate());

  if (isOwnedUpgrade) {
    // Two owned upgrades both show the board's current look, so stepping from one to the other
    // lets the running animation go on.
    if (_previousUpgrade != _selectedUpgrade && board.IsUpgradeOwned(_previousUpgrade)) return;
    // An owned upgrade that is switched off is not part of the shown look, so the plain board's
    // intro is played.
    if (!board.IsUpgradeOn(_selectedUpgrade)) config = ConfigOf(PlainBoard);
  }
  // The exchange uses the flag up: only the first preview after Populate is forced to play its
  // intro.
  _characterModel->PlayHoverboardPreviewAnimation(config->MenuIntroAnimations(), shown->MenuIdleAnimations(),
                                                  std::exchange(_forcePlayAnimationIntro, false));
}

BoardDetailsWidget::Variation BoardDetailsWidget::ConfigOf(const std::string& variationId) const {
  // An unknown id gives the size of the id list. With three ids and three configs that is index 3,
  // which fails the range check and falls back to 0. The configs must not be empty.
  const std::size_t index = std::ranges::find(_variationIds, variationId) - _variationIds.begin();
  const bool isThere = index < _variationConfigs.size() && _variationConfigs[index];
  return _variationConfigs[isThere ? index : 0];
}

}  // namespace Tevo::Vaskor
