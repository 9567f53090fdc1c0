/*
 * Draws one button of the board details: the icon of a variation's power and the marks for owned
 * and switched on. The owner binds it with SetData, which also supplies the callback for presses,
 * and then sets the marks itself whenever ownership or the switch changes.
 */
#include "screens/menus/crew/boards/BoardUpgradeButtonWidget.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "run/boards/HoverboardSystem.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BoardUpgradeButtonWidget::Describe(TypeBuilder<BoardUpgradeButtonWidget>& type) {
  type.Base<VariantButtonWidget>();
  type.Field("_upgradeOwnedIndicator", &BoardUpgradeButtonWidget::_upgradeOwnedIndicator);
  type.Field("_upgradeOnIndicator", &BoardUpgradeButtonWidget::_upgradeOnIndicator);
  type.Field("_hoverboardSystem", &BoardUpgradeButtonWidget::_hoverboardSystem, UI::Required());
  type.Operation("OnUpgradeSelected", &BoardUpgradeButtonWidget::OnUpgradeSelected);
}

void BoardUpgradeButtonWidget::SetData(std::string variationId, Handle<IHoverboardMenuVariationConfig> variation,
                                       Action<BoardUpgradeButtonWidget*> selectedCallback) {
  _variationId = std::move(variationId);
  _variation = variation;
  _selectedCallback = std::move(selectedCallback);
  // Buttons are bound again for each new board, so a selection left from the last one is taken
  // off. The owner selects a button afterwards.
  SetSelectionState(false);

  // The variation's own visuals come first, then the defaults for its first power.
  const HoverboardPowerUIVisuals* visuals = variation->CustomPowerUIVisuals();
  if (!visuals && !variation->PowerTypes().empty())
    visuals = _hoverboardSystem->GetDefaultVisualsForPower(variation->PowerTypes().front());
  if (!visuals) return;
  _iconBackground->SetColor(visuals->BackgroundIconColor);
  _iconForeground->SetColor(visuals->ForegroundIconColor);
  _iconForeground->SetSprite(visuals->Icon);
}

void BoardUpgradeButtonWidget::SetUpgradePurchaseState(bool isOwned) {
  if (_upgradeOwnedIndicator) _upgradeOwnedIndicator->SetActive(isOwned);
}

void BoardUpgradeButtonWidget::SetUpgradeOn(bool isOn) {
  if (_upgradeOnIndicator) _upgradeOnIndicator->SetActive(isOn);
}

}  // namespace Tevo::Vaskor
