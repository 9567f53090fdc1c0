#pragma once

#include <string>

#include "offers/fwd.h"
#include "platform/objects/Asset.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

/// How an item looks in the menus.
struct ItemVisualSet {
  static void Describe(TypeBuilder<ItemVisualSet>& type);

  Handle<Sprite> Icon;
  /// A template.
  Handle<SceneObject> MenuModel;
};

/// The looks of an item that game data names by an id.
class IDReferencedItemVisuals : public Asset {
 public:
  static void Describe(TypeBuilder<IDReferencedItemVisuals>& type);

  Handle<Sprite> GetIcon() const { return ItemVisualSet.Icon; }
  Handle<SceneObject> GetMenuModel() const { return ItemVisualSet.MenuModel; }

  std::string ID;
  Vaskor::ItemVisualSet ItemVisualSet;
};

/// Its id is a box's `VisualId`. Its model has a `MenuLootboxController`.
class LootboxVisuals : public IDReferencedItemVisuals {
 public:
  static void Describe(TypeBuilder<LootboxVisuals>& type);
};

class TrophyVisuals : public IDReferencedItemVisuals {
 public:
  static void Describe(TypeBuilder<TrophyVisuals>& type);
};

/// Its id is the tier's number, from "0".
class AchievementTierRewardVisuals : public IDReferencedItemVisuals {
 public:
  static void Describe(TypeBuilder<AchievementTierRewardVisuals>& type);
};

}  // namespace Tevo::Vaskor
