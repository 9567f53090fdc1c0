/*
 * Describes an item's look, an icon and a menu model, and the assets that tie such a look to an
 * id.
 */
#include "offers/visuals/ItemVisuals.h"

#include "platform/objects/SceneObject.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ItemVisualSet::Describe(TypeBuilder<ItemVisualSet>& type) {
  type.Field("_icon", &ItemVisualSet::Icon);
  type.Field("_menuModel", &ItemVisualSet::MenuModel);
}

void IDReferencedItemVisuals::Describe(TypeBuilder<IDReferencedItemVisuals>& type) {
  type.Base<Asset>();
  type.Field("_id", &IDReferencedItemVisuals::ID);
  type.Field("_itemVisualSet", &IDReferencedItemVisuals::ItemVisualSet);
}

// This type and the two below add no fields to their base, but being separate types they keep the
// lists of boxes, trophies and tiers apart.
void LootboxVisuals::Describe(TypeBuilder<LootboxVisuals>& type) { type.Base<IDReferencedItemVisuals>(); }

void TrophyVisuals::Describe(TypeBuilder<TrophyVisuals>& type) { type.Base<IDReferencedItemVisuals>(); }

void AchievementTierRewardVisuals::Describe(TypeBuilder<AchievementTierRewardVisuals>& type) {
  type.Base<IDReferencedItemVisuals>();
}

}  // namespace Tevo::Vaskor
