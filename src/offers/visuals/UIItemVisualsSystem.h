#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "assets/fwd.h"
#include "core/systems/SystemAsset.h"
#include "meta/data/LootData.h"
#include "meta/data/PromotionData.h"
#include "offers/visuals/CurrencyVisuals.h"
#include "platform/events/Action.h"

namespace Tevo::Vaskor {

class CityIconConfiguration;

struct PromotionSpriteMapping {
  static void Describe(TypeBuilder<PromotionSpriteMapping>& type);

  Meta::Data::ButtonSpriteType SpriteType = Meta::Data::ButtonSpriteType::Green;
  Handle<Platform::Sprite> Sprite;
};

/// Where the menus look up the icon and the model of an item. The first entry that fits counts, and without one the
/// answer is missing. There is one: "@UIItemVisualsSystem".
class UIItemVisualsSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<UIItemVisualsSystem>& type);

  // By a box's `VisualId`.
  Handle<LootboxVisuals> GetLootboxVisuals(std::string_view visualId) const;
  Handle<Sprite> GetLootBoxIcon(std::string_view visualId) const;
  Handle<SceneObject> GetLootBoxMenuModel(std::string_view visualId) const;

  Handle<SceneObject> GetTrophyModel(std::string_view trophyId) const;
  Handle<Sprite> GetTrophyIcon(std::string_view trophyId) const;

  Handle<CurrencyVisuals> GetCurrencyVisuals(CurrencyType type) const;
  Handle<Sprite> GetCurrencyIcon(CurrencyType type) const;
  Handle<Sprite> GetCurrencyPackIcon(CurrencyType type, int amount) const;
  Handle<SceneObject> GetCurrencyPackMenuModel(CurrencyType type, int amount) const;

  /// Stands for any token or any trophy.
  Handle<Sprite> GetGenericLootableEntry(Meta::Data::LootTableEntryType type) const;

  Handle<SceneObject> GetAchievementTierVisualObject(std::string_view tier) const;
  /// A tier past the last has the last one's icon.
  Handle<Sprite> GetAchievementTierIcon(std::string_view tier) const;

  /// Never calls back for a city without an icon.
  void GetCityIcon(const std::string& cityId, Action<Handle<CityIconConfiguration>> onLoaded) const;

  // Each of these three has a default.
  Handle<Sprite> GetPromotionButtonBackground(Meta::Data::ButtonSpriteType type) const;
  Handle<Sprite> GetPromotionButtonIcon(std::string_view iconId) const;
  Handle<Sprite> GetPromotionWidgetImage(std::string_view imageId) const;

 private:
  const CurrencyPackVisuals* FindPack(CurrencyType type, int amount) const;

  std::vector<Handle<LootboxVisuals>> _lootBoxVisuals;
  std::vector<Handle<CurrencyVisuals>> _currencyVisuals;
  std::vector<Handle<AchievementTierRewardVisuals>> _achievementTierRewardVisuals;
  std::vector<Handle<TrophyVisuals>> _trophyVisuals;
  Handle<CityIconAssetSystem> _cityIconAssetSystem;
  Handle<Sprite> _defaultTokensIcon, _defaultTrophiesIcon;
  std::vector<PromotionSpriteMapping> _promotionButtonBackgroundMapping;
  Handle<Sprite> _defaultPromotionButtonBackground;
  Handle<IconCollection> _promotionIconCollection, _promotionWidgetImageCollection;
  Handle<Sprite> _defaultPromotionWidgetImage, _defaultPromotionIcon;
};

void RegisterItemVisualsTypes();

}  // namespace Tevo::Vaskor
