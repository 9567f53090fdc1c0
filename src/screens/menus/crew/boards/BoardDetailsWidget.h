#pragma once

#include <memory>
#include <vector>

#include "assets/fwd.h"
#include "meta/owned/AvailableBoard.h"
#include "run/boards/HoverboardLoadingQueues.h"
#include "screens/menus/crew/CrewDetailsWidget.h"

namespace Tevo::Vaskor {

class BoardActionButtonWidget;
class BoardUpgradeButtonWidget;

/// The large view of one board under the player's character, with its upgrades and what can be done with the shown one.
class BoardDetailsWidget : public CrewDetailsWidget {
 public:
  static void Describe(TypeBuilder<BoardDetailsWidget>& type);

  const std::shared_ptr<AvailableBoard>& CurrentlyDisplayedBoard() const { return _boardMetaData; }

  /// Without configs, what is on the screen stays until they are assigned.
  void SetData(std::shared_ptr<AvailableBoard> boardMetaData, const HoverboardMenuVariations& variationConfigs);
  /// The plain board's must be there. An upgrade whose config is missing gets no button.
  void AssignHoverboardSet(const HoverboardMenuVariations& configs);
  /// After an upgrade was bought or switched.
  void RefreshUpgradeState();

 private:
  using Variation = Handle<IHoverboardMenuVariationConfig>;

  void HandleEnable() override;
  void HandleDisable() override;
  void DressRider();

  void Populate();
  void Refresh();
  void RefreshMarks(BoardUpgradeButtonWidget& button) const;
  void HandleVariationButtonSelected(BoardUpgradeButtonWidget* button);
  void SelectVariationButton(BoardUpgradeButtonWidget& button);
  void ShowVariationDetails(const Variation& config);
  void ShowPowerOrDescription(const IHoverboardMenuVariationConfig& config);
  void ShowPower(const IHoverboardMenuVariationConfig& config);
  void UpdateModel(Variation config);
  /// The plain board's stands in for one that is missing.
  Variation ConfigOf(const std::string& variationId) const;

  Handle<Label> _boardNameText;
  Handle<Label> _upgradeNameText;
  /// Says what the upgrade does.
  Handle<Label> _upgradeEffectText;
  /// Holds both of these labels.
  Handle<SceneObject> _upgradeNameGroup;
  Handle<Label> _boardDescriptionText;
  Handle<SceneObject> _boardDescriptionGroup;
  /// The plain board, then the upgrades in their order.
  std::vector<Handle<BoardUpgradeButtonWidget>> _upgradeButtons;
  Handle<BoardActionButtonWidget> _actionButton;
  Handle<CharacterSelectionSystem> _charactersSystem;

  std::shared_ptr<AvailableBoard> _boardMetaData;
  /// Both are empty while the buttons still belong to the board before.
  HoverboardMenuVariations _variationConfigs;
  std::vector<std::string> _variationIds;
  Handle<BoardUpgradeButtonWidget> _selectedVariationButton;
  std::string _selectedUpgrade, _previousUpgrade;
  /// The next preview plays its intro even when the same one is playing.
  bool _forcePlayAnimationIntro = false;
};

}  // namespace Tevo::Vaskor
