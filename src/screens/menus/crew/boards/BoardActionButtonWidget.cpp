/*
 * Chooses the face of a board's action button and carries out its presses. Initialize has to
 * supply the board before SetSelectedUpgrade, which refreshes the button. A refresh asks
 * GetButtonType for the state, and showing that state calls the method hooked in HandleWake, which
 * fills in the price, locked text or toggle. Later changes reported by the boards controller
 * refresh it in the same way.
 */
#include "screens/menus/crew/boards/BoardActionButtonWidget.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/PurchaseFlowController.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {

void BoardActionButtonWidget::Describe(TypeBuilder<BoardActionButtonWidget>& type) {
  using Widget = BoardActionButtonWidget;
  type.Base<Component>();
  type.Base<CrewActionButton>();
  type.Field("_buttonStates", &Widget::_buttonStates);
  type.Field("_turnOnToggle", &Widget::_turnOnToggle, UI::Required());
  type.Field("_selectBesideToggle", &Widget::_selectBesideToggle, UI::Required());
  type.Field("_lockedPrice", &Widget::_lockedPrice, UI::Required());
  type.Field("_hoverboardSystem", &Widget::_hoverboardSystem, UI::Required());
  type.Operation("OnSelectButtonPressed", &Widget::OnSelectButtonPressed);
  type.Operation("OnPurchaseButtonPressed", &Widget::OnPurchaseButtonPressed);
  type.Operation("OnUpgradeButtonToggled", &Widget::OnUpgradeButtonToggled);
  type.Operation("OnSeasonHuntButtonPressed", &Widget::OnSeasonHuntButtonPressed);
}

void BoardActionButtonWidget::HandleWake() {
  // Hooking writes into entries that _buttonStates already holds; a state without an entry gets no
  // callback. The states not hooked here have nothing to fill in.
  HookOnShowCallback(ActionButtonType::UpgradeToggle, {this, &BoardActionButtonWidget::ShowToggleFace});
  HookOnShowCallback(ActionButtonType::Purchase, {this, &BoardActionButtonWidget::ShowPurchaseFace});
  HookOnShowCallback(ActionButtonType::Locked, {this, &BoardActionButtonWidget::ShowLockedFace});
}

void BoardActionButtonWidget::HandleEnable() {
  // The subscriptions last until the next enabling replaces them or their owner ends them.
  Common::Subscriptions* const my = &_whileEnabled.emplace();
  Hub::Boards().OnSelectedBoardChanged.Add(my, this, &BoardActionButtonWidget::HandleBoardsChanged);
  Hub::Boards().OnBoardUpgradeStateChanged.Add(my, this, &BoardActionButtonWidget::HandleBoardsChanged);
}

void BoardActionButtonWidget::HandleBoardsChanged() {
  // A change can be reported before the button has its board, and GetButtonType reads the board
  // without testing it.
  if (_boardMetaData && !_selectedUpgrade.empty()) RefreshButton();
}

void BoardActionButtonWidget::Initialize(std::shared_ptr<AvailableBoard> board, std::string defaultUpgradeId) {
  // Nothing is refreshed here, since _selectedUpgrade may still belong to the former board.
  // SetSelectedUpgrade has to follow.
  _boardMetaData = std::move(board);
  _defaultUpgrade = std::move(defaultUpgradeId);
}

void BoardActionButtonWidget::SetSelectedUpgrade(std::string upgradeId) {
  _selectedUpgrade = std::move(upgradeId);
  RefreshButton();
}

// The faces

BoardActionButtonType BoardActionButtonWidget::GetButtonType() const {
  using enum BoardActionButtonType;
  const AvailableBoard& board = *_boardMetaData;
  // Any upgrade but the default one is judged by itself. On a board not owned it is Locked; on an
  // owned board it is Purchase until bought, then UpgradeToggle.
  if (_selectedUpgrade != _defaultUpgrade) {
    if (!board.IsOwned()) return Locked;
    return board.IsUpgradeOwned(_selectedUpgrade) ? UpgradeToggle : Purchase;
  }
  // From here on the default upgrade stands for the board itself.
  if (board.IsOwned()) return Hub::Boards().SelectedBoard() == board.ID() ? Selected : Select;
  // A board that the season hunt gives as a reward leads to the hunt and not to a purchase.
  return Hub::Boards().IsSeasonHuntRewardBoard(board.ID()) ? ViewSeasonHunt : Purchase;
}

std::shared_ptr<Meta::Data::ProductData> BoardActionButtonWidget::UnlockProduct() const {
  const auto upgrade = _boardMetaData->Data->GetUpgrade(_selectedUpgrade);
  // When the board's data has no such upgrade, the board's own product is used. The result may be
  // null, which ShowPrice turns into no price.
  return upgrade ? upgrade->UnlockProduct : _boardMetaData->Data->UnlockProduct;
}

void BoardActionButtonWidget::ShowToggleFace() {
  _turnOnToggle->SilentToggle(_boardMetaData->IsUpgradeOn(_selectedUpgrade));
  // The toggle face takes the place of the Select face, so the board needs this extra button to be
  // selected, but only while another board is in use.
  _selectBesideToggle->SetActive(Hub::Boards().SelectedBoard() != _boardMetaData->ID());
}

void BoardActionButtonWidget::ShowPurchaseFace() { ShowPurchasePrice(UnlockProduct()); }

void BoardActionButtonWidget::ShowLockedFace() {
  ShowLockedText(UnlockFirstKey, LocalizationHelper::GetBoardName(_boardMetaData->ID()));
  // The price of a locked upgrade goes to its own display, apart from the one on the purchase
  // face.
  ShowPrice(*_lockedPrice, UnlockProduct());
}

// What they do

void BoardActionButtonWidget::OnSelectButtonPressed() { Hub::Boards().SelectBoard(_boardMetaData->ID()); }

void BoardActionButtonWidget::OnPurchaseButtonPressed() {
  // Started before the request, so that an answer arriving at once still finds the flow open.
  _purchaseFlowController->StartPurchaseFlow();
  const BoardUpgradeIdentifier wanted(_boardMetaData->ID(),
                                      _selectedUpgrade == _defaultUpgrade ? "" : _selectedUpgrade);
  const auto conclude = [this](const PurchaseEventData& result) {
    _purchaseFlowController->EndPurchaseFlow(result, {});
  };
  Hub::Boards().TryPurchaseBoardOrUpgrade(wanted, {this, conclude});
}

void BoardActionButtonWidget::OnUpgradeButtonToggled(bool isOn) {
  if (isOn)
    _hoverboardSystem->TurnOnBoardUpgrade(_boardMetaData->ID(), _selectedUpgrade);
  else
    _hoverboardSystem->TurnOffBoardUpgrade(_boardMetaData->ID(), _selectedUpgrade);
}

void BoardActionButtonWidget::OnSeasonHuntButtonPressed() {
  OpenSeasonHunt(Meta::Data::RewardType::Hoverboard, _boardMetaData->ID());
}

}  // namespace Tevo::Vaskor
