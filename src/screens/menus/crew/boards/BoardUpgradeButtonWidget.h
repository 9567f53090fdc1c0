#pragma once

#include "platform/events/Action.h"
#include "run/boards/IHoverboardVariationConfig.h"
#include "run/fwd.h"
#include "screens/menus/crew/VariantButtonWidget.h"

namespace Tevo::Vaskor {

/// A disc for the plain board, or for one upgrade with the sign of its power.
class BoardUpgradeButtonWidget : public VariantButtonWidget {
 public:
  static void Describe(TypeBuilder<BoardUpgradeButtonWidget>& type);

  const std::string& VariationID() const { return _variationId; }
  const Handle<IHoverboardMenuVariationConfig>& Variation() const { return _variation; }

  /// A variation without a power leaves the icon as it is.
  void SetData(std::string variationId, Handle<IHoverboardMenuVariationConfig> variation,
               Action<BoardUpgradeButtonWidget*> selectedCallback);
  void SetUpgradePurchaseState(bool isOwned);
  void SetUpgradeOn(bool isOn);
  void OnUpgradeSelected() { _selectedCallback(this); }

 private:
  // These two may be missing.
  Handle<SceneObject> _upgradeOwnedIndicator;
  Handle<SceneObject> _upgradeOnIndicator;
  Handle<HoverboardSystem> _hoverboardSystem;

  std::string _variationId;
  Handle<IHoverboardMenuVariationConfig> _variation;
  Action<BoardUpgradeButtonWidget*> _selectedCallback;
};

}  // namespace Tevo::Vaskor
