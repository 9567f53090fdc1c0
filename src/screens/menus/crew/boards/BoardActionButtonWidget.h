#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/channels/Subscriptions.h"
#include "meta/owned/AvailableBoard.h"
#include "run/fwd.h"
#include "screens/menus/crew/CrewActionButton.h"
#include "screens/menus/crew/MultiStateButton.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

enum class BoardActionButtonType { Locked, Select, Selected, Purchase, UpgradeToggle, ViewSeasonHunt };

/// The one thing that can be done with a board or an upgrade: select it, buy it, switch it, or find out how it is won.
class BoardActionButtonWidget : public MultiStateButton<BoardActionButtonType>, public CrewActionButton {
 public:
  using ActionButtonType = BoardActionButtonType;
  static constexpr const char* UnlockFirstKey = "ui.boards.unlockFirst";
  static void Describe(TypeBuilder<BoardActionButtonWidget>& type);

  /// `defaultUpgradeId` stands for the plain board. The face changes with the next upgrade.
  void Initialize(std::shared_ptr<AvailableBoard> board, std::string defaultUpgradeId);
  void SetSelectedUpgrade(std::string upgradeId);

  void OnSelectButtonPressed();
  void OnPurchaseButtonPressed();
  void OnUpgradeButtonToggled(bool isOn);
  void OnSeasonHuntButtonPressed();

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override { _whileEnabled.reset(); }
  ActionButtonType GetButtonType() const override;

  void HandleBoardsChanged();
  void ShowToggleFace();
  void ShowPurchaseFace();
  void ShowLockedFace();
  std::shared_ptr<Meta::Data::ProductData> UnlockProduct() const;

  Handle<UI::ToggleButton> _turnOnToggle;
  /// A button beside the toggle, shown while another board is selected.
  Handle<SceneObject> _selectBesideToggle;
  Handle<PriceDisplay> _lockedPrice;
  Handle<HoverboardSystem> _hoverboardSystem;

  std::shared_ptr<AvailableBoard> _boardMetaData;
  std::string _selectedUpgrade, _defaultUpgrade;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
