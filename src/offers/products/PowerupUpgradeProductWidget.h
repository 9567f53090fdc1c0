#pragma once

#include <string>
#include <vector>

#include "offers/products/ProductWidget.h"

namespace Tevo::Vaskor {

class UpgradeSystem;

/// One level on the track of an upgrade. Durations are whole seconds.
class PowerupUpgradeLevelWidget : public Component {
 public:
  static void Describe(TypeBuilder<PowerupUpgradeLevelWidget>& type);

  void ShowOwnedLevel() { ShowOnly(_ownedLevelVisuals); }
  void ShowNextLevel(int duration);
  /// A duration below 1 is not shown.
  void ShowMaxLevelVisuals(int duration);

 private:
  void ShowOnly(SceneObject* visuals);

  Handle<SceneObject> _ownedLevelVisuals;
  Handle<SceneObject> _nextLevelVisuals;
  Handle<SceneObject> _maxLevelVisuals;
  std::string _durationFormat = "ui.store.upgradeDurationFormat";
};

/// The next level of a powerup, with the track of those that are bought.
class PowerupUpgradeProductWidget : public ProductWidget {
 public:
  static void Describe(TypeBuilder<PowerupUpgradeProductWidget>& type);

  void SetProductItemVisuals(const Product& product) override;
  /// After SetData.
  void SetUpgradeData(int currentLevel, int maxLevel);

 private:
  int DurationAtLevel(int level) const;

  Handle<SceneObject> _upgradeCompletedBanner;
  /// Makes way for the banner; may be missing.
  Handle<SceneObject> _purchaseButton;
  std::vector<Handle<PowerupUpgradeLevelWidget>> _levelWidgets;
  Handle<UpgradeSystem> _upgradeSystem;

  std::string _upgradeId;
};

}  // namespace Tevo::Vaskor
