/*
 * Adds the trophies and the loot box icon to the shared ticket. Each update lets the base fill its
 * part first, then reads the trophies afresh and pairs them with the slots by index.
 */
#include "screens/events/achievements/AchievementTrophyWidget.h"

#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/events/achievements/AchievementList.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void AchievementTrophyWidget::Describe(TypeBuilder<AchievementTrophyWidget>& type) {
  type.Base<AchievementWidget>();
  type.Field("_lootBoxVisuals", &AchievementTrophyWidget::_lootBoxVisuals);
  type.Field("_trophySlots", &AchievementTrophyWidget::_trophySlots);
  type.Field("_trophyCheckmarks", &AchievementTrophyWidget::_trophyCheckmarks);
  type.Field("_missingTrophyColor", &AchievementTrophyWidget::_missingTrophyColor);
  type.Field("_itemVisualsSystem", &AchievementTrophyWidget::_itemVisualsSystem, UI::Required());
  type.Field("_lootboxIcon", &AchievementTrophyWidget::_lootboxIcon, UI::Required());
}

void AchievementTrophyWidget::UpdateInfo() {
  AchievementWidget::UpdateInfo();
  // Needs two sprites in the list, since at() throws when the index is out of range.
  _lootboxIcon->SetSprite(_lootBoxVisuals.at(Achievement().Type == AchievementType::TrophySet1 ? 0 : 1));
  const std::vector<AchievementList::Trophy> trophies = AchievementList::TrophiesOf(Achievement().Type);
  // Runs over the slots and not the trophies: with six slots and four trophies the last two slots
  // are hidden.
  for (std::size_t slot = 0; slot < _trophySlots.size(); ++slot) {
    const bool isUsed = slot < trophies.size();
    // A completed tier marks each used slot as earned, so a ticket that is ready to collect shows
    // no trophy as missing.
    const bool isEarned = isUsed && (trophies[slot].IsEarned || Achievement().IsTierCompleted());
    _trophySlots[slot]->Owner()->SetActive(isUsed);
    if (isUsed) _trophySlots[slot]->SetSprite(_itemVisualsSystem->GetTrophyIcon(trophies[slot].Id));
    _trophySlots[slot]->SetColor(isEarned ? Colors::White : _missingTrophyColor);
    // Each slot needs a checkmark at the same index.
    _trophyCheckmarks.at(slot)->Owner()->SetActive(isEarned);
  }
}

}  // namespace Tevo::Vaskor
