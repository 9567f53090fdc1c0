#pragma once

#include "offers/fwd.h"
#include "screens/events/achievements/AchievementWidget.h"

namespace Tevo::Vaskor {

/// The ticket of a trophy set. It also shows the trophies, and the box in which they are found.
class AchievementTrophyWidget : public AchievementWidget {
 public:
  static void Describe(TypeBuilder<AchievementTrophyWidget>& type);

 protected:
  void UpdateInfo() override;

 private:
  /// For the first set, and for any other.
  std::vector<Handle<Sprite>> _lootBoxVisuals;
  Handle<Image> _lootboxIcon;
  std::vector<Handle<Image>> _trophySlots, _trophyCheckmarks;
  Color _missingTrophyColor = Colors::White;
  Handle<UIItemVisualsSystem> _itemVisualsSystem;
};

}  // namespace Tevo::Vaskor
