#pragma once

#include <memory>
#include <string>

#include "meta/owned/AvailableBoard.h"
#include "platform/maths/Color.h"
#include "run/fwd.h"
#include "screens/menus/crew/MultiStateButton.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;
class PriceDisplay;
class PurchaseFlowController;

enum class BoardActionButtonType { Locked, Select, Selected, Purchase, UpgradeToggle, ViewSeasonHunt };

/// The one thing that can be done with a board or an upgrade: select it, buy it, switch it, or find out how it is won.
class BoardActionButtonWidget : public MultiStateButton<BoardActionButtonType> {
 public:
  using ActionButtonType = BoardActionButtonType;
  using BoardActionButtonState = State;
  static constexpr const char* UnlockFirstKey = "ui.boards.unlockFirst";
  static void Describe(TypeBuilder<BoardActionButtonWidget>& type);

  BreadcrumbNotificationNode& ButtonNotificationNode() const;

  /// `defaultUpgradeId` stands for the plain board. The face changes with the next upgrade.
  void Initialize(const std::string& boardId, std::string defaultUpgradeId);
  void SetSelectedUpgrade(std::string upgradeId);

  void OnSelectButtonPressed();
  void OnPurchaseButtonPressed();
  void OnUpgradeButtonToggled(bool isOn);
  void OnSeasonHuntButtonPressed();

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  std::vector<State>& GetButtonStates() override { return _buttonStates; }
  ActionButtonType GetButtonType() const override;

  void HandleBoardsChanged();
  void ShowToggleFace();
  void ShowPurchaseFace();
  void ShowLockedFace();
  std::shared_ptr<Meta::Data::ProductData> UnlockProduct() const;

  std::vector<BoardActionButtonState> _buttonStates;
  Handle<PriceDisplay> _purchaseButtonPrice;
  Handle<BreadcrumbNotificationNode> _purchaseButtonNotification;
  Handle<UI::ToggleButton> _turnOnToggle;
  Handle<UI::ViewConfig> _seasonHuntView;
  Handle<PurchaseFlowController> _purchaseFlowController;
  Handle<Label> _lockedText;
  Handle<PriceDisplay> _lockedPrice;
  /// Of the name in the locked text.
  Color _nextUnlockableColor{0, 0, 0, 1};
  Handle<HoverboardSystem> _hoverboardSystem;

  std::shared_ptr<AvailableBoard> _boardMetaData;
  std::string _selectedUpgrade, _defaultUpgrade;
};

}  // namespace Tevo::Vaskor
