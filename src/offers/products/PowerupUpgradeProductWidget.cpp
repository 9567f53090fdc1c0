/*
 * Draws the upgrade track of a powerup as a row of cells, and swaps the purchase button for a
 * banner when the track is complete. SetUpgradeData picks one of three looks for a cell, and the
 * cell shows the visuals of that look and hides the other two. Durations are looked up by the id
 * that SetProductItemVisuals stores, so the product has to be set first.
 */
#include "offers/products/PowerupUpgradeProductWidget.h"

#include <cmath>

#include "meta/data/ProductData.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "runner/powers/UpgradeSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void PowerupUpgradeLevelWidget::Describe(TypeBuilder<PowerupUpgradeLevelWidget>& type) {
  type.Base<Component>();
  type.Field("_ownedLevelVisuals", &PowerupUpgradeLevelWidget::_ownedLevelVisuals, UI::Required());
  type.Field("_nextLevelVisuals", &PowerupUpgradeLevelWidget::_nextLevelVisuals, UI::Required());
  type.Field("_maxLevelVisuals", &PowerupUpgradeLevelWidget::_maxLevelVisuals, UI::Required());
  type.Field("_durationFormat", &PowerupUpgradeLevelWidget::_durationFormat, UI::TextKey());
}

void PowerupUpgradeLevelWidget::ShowNextLevel(int duration) {
  // Switched on before the search for the label, which does not ask for inactive objects here.
  ShowOnly(_nextLevelVisuals);
  if (Label* label = _nextLevelVisuals->GetComponentInChildren<Label>())
    label->SetText(Localization::Instance().FormatString(_durationFormat, duration));
}

void PowerupUpgradeLevelWidget::ShowMaxLevelVisuals(int duration) {
  ShowOnly(_maxLevelVisuals);
  // An earlier call with a duration below 1 may have switched the label's object off. The search
  // includes inactive objects so that the label can be found and shown again.
  Label* label = _maxLevelVisuals->GetComponentInChildren<Label>(Inactive::Include);
  if (!label) return;
  label->Owner()->SetActive(duration >= 1);
  if (duration >= 1) label->SetText(Localization::Instance().FormatString(_durationFormat, duration));
}

void PowerupUpgradeLevelWidget::ShowOnly(SceneObject* visuals) {
  // Touches all three visuals on each call, so nothing remains of an earlier look; it also means
  // that none of them may be missing.
  for (SceneObject* candidate : {_ownedLevelVisuals, _nextLevelVisuals, _maxLevelVisuals})
    candidate->SetActive(candidate == visuals);
}

void PowerupUpgradeProductWidget::Describe(TypeBuilder<PowerupUpgradeProductWidget>& type) {
  type.Base<ProductWidget>();
  type.Field("_upgradeCompletedBanner", &PowerupUpgradeProductWidget::_upgradeCompletedBanner, UI::Required());
  type.Field("_purchaseButton", &PowerupUpgradeProductWidget::_purchaseButton);
  type.Field("_levelWidgets", &PowerupUpgradeProductWidget::_levelWidgets);
  type.Field("_upgradeSystem", &PowerupUpgradeProductWidget::_upgradeSystem, UI::Required());
}

void PowerupUpgradeProductWidget::SetProductItemVisuals(const Product& product) {
  ProductWidget::SetProductItemVisuals(product);
  _upgradeId = product->GetMainItemId();
}

void PowerupUpgradeProductWidget::SetUpgradeData(int currentLevel, int maxLevel) {
  // With five cells and a maximum of 5, level 2 shows cells 0 and 1 as owned, offers level 3 in
  // cell 2 and hides cells 3 and 4. At level 5 all cells take the completed look; cell 4 shows the
  // duration of level 5, and the others get -1, which hides their label.
  const bool isComplete = currentLevel == maxLevel;
  const int count = static_cast<int>(_levelWidgets.size());
  for (int index = 0; index < count; ++index) {
    PowerupUpgradeLevelWidget& cell = *_levelWidgets[index];
    cell.Owner()->SetActive(isComplete || index <= currentLevel);
    if (isComplete)
      cell.ShowMaxLevelVisuals(index == count - 1 ? DurationAtLevel(currentLevel) : -1);
    else if (index < currentLevel)
      cell.ShowOwnedLevel();
    else if (index == currentLevel)
      cell.ShowNextLevel(DurationAtLevel(currentLevel + 1));
  }
  _upgradeCompletedBanner->SetActive(isComplete);
  if (_purchaseButton) _purchaseButton->SetActive(!isComplete);
}

int PowerupUpgradeProductWidget::DurationAtLevel(int level) const {
  const auto* levels = _upgradeSystem->GetPowerConfigSet(_upgradeId);
  // Part seconds are rounded up, so 7.2 reads 8. An id without a config set gives 0, which the
  // completed look does not print.
  return levels ? static_cast<int>(std::ceil(levels->GetPowerAtLevel(level)->BaseDuration)) : 0;
}

}  // namespace Tevo::Vaskor
