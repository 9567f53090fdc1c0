/*
 * Answers the menus' questions about looks by searching the lists that the asset's fields
 * describe. Boxes, trophies and achievement tiers share one search by id, currencies are found by
 * type and then by amount, and promotion art by sprite type or id with a default to fall back on.
 * City icons are passed on to another asset system, which answers through a callback. The lookups
 * change nothing here, so they need no order of calls.
 */
#include "offers/visuals/UIItemVisualsSystem.h"

#include <algorithm>

#include "assets/configs/CityIconAssetSystem.h"
#include "offers/visuals/IconCollection.h"
#include "platform/console/Console.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Numbers.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

// The whole id must match. Works for a type with an ID field, and reads entries without a check,
// so the list must hold no missing ones.
template <class Visuals>
Handle<Visuals> FindVisuals(const std::vector<Handle<Visuals>>& list, std::string_view id) {
  for (const Handle<Visuals>& visuals : list)
    if (visuals->ID == id) return visuals;
  return {};
}

/// Empty when there is no such entry.
template <class Visuals>
ItemVisualSet FindVisualSet(const std::vector<Handle<Visuals>>& list, std::string_view id) {
  const Handle<Visuals> visuals = FindVisuals(list, id);
  return visuals ? visuals->ItemVisualSet : ItemVisualSet{};
}

// Falls back in three cases: there is no collection, it does not know the id, or its entry has no
// sprite.
Handle<Sprite> IconOr(const Handle<IconCollection>& icons, std::string_view id, Handle<Sprite> fallback) {
  const Handle<Sprite> icon = icons ? icons->GetIcon(id) : nullptr;
  return icon ? icon : fallback;
}

}  // namespace

void PromotionSpriteMapping::Describe(TypeBuilder<PromotionSpriteMapping>& type) {
  type.Field("SpriteType", &PromotionSpriteMapping::SpriteType);
  type.Field("Sprite", &PromotionSpriteMapping::Sprite);
}

void UIItemVisualsSystem::Describe(TypeBuilder<UIItemVisualsSystem>& type) {
  using System = UIItemVisualsSystem;
  type.Base<SystemAsset>();
  type.Field("_lootBoxVisuals", &System::_lootBoxVisuals);
  type.Field("_currencyVisuals", &System::_currencyVisuals);
  type.Field("_achievementTierRewardVisuals", &System::_achievementTierRewardVisuals);
  type.Field("_trophyVisuals", &System::_trophyVisuals);
  // GetCityIcon uses this one without a check, whereas a missing icon or an empty list merely
  // gives a missing answer.
  type.Field("_cityIconAssetSystem", &System::_cityIconAssetSystem, UI::Required());
  type.Field("_defaultTokensIcon", &System::_defaultTokensIcon);
  type.Field("_defaultTrophiesIcon", &System::_defaultTrophiesIcon);
  type.Field("_promotionButtonBackgroundMapping", &System::_promotionButtonBackgroundMapping);
  type.Field("_defaultPromotionButtonBackground", &System::_defaultPromotionButtonBackground);
  type.Field("_promotionIconCollection", &System::_promotionIconCollection);
  type.Field("_promotionWidgetImageCollection", &System::_promotionWidgetImageCollection);
  type.Field("_defaultPromotionWidgetImage", &System::_defaultPromotionWidgetImage);
  type.Field("_defaultPromotionIcon", &System::_defaultPromotionIcon);
}

Handle<LootboxVisuals> UIItemVisualsSystem::GetLootboxVisuals(std::string_view visualId) const {
  return FindVisuals(_lootBoxVisuals, visualId);
}

Handle<Sprite> UIItemVisualsSystem::GetLootBoxIcon(std::string_view visualId) const {
  return FindVisualSet(_lootBoxVisuals, visualId).Icon;
}

Handle<SceneObject> UIItemVisualsSystem::GetLootBoxMenuModel(std::string_view visualId) const {
  return FindVisualSet(_lootBoxVisuals, visualId).MenuModel;
}

Handle<SceneObject> UIItemVisualsSystem::GetTrophyModel(std::string_view trophyId) const {
  return FindVisualSet(_trophyVisuals, trophyId).MenuModel;
}

Handle<Sprite> UIItemVisualsSystem::GetTrophyIcon(std::string_view trophyId) const {
  return FindVisualSet(_trophyVisuals, trophyId).Icon;
}

Handle<CurrencyVisuals> UIItemVisualsSystem::GetCurrencyVisuals(CurrencyType type) const {
  for (const Handle<CurrencyVisuals>& visuals : _currencyVisuals)
    if (visuals->Type == type) return visuals;
  return {};
}

Handle<Sprite> UIItemVisualsSystem::GetCurrencyIcon(CurrencyType type) const {
  const Handle<CurrencyVisuals> visuals = GetCurrencyVisuals(type);
  return visuals ? visuals->GetIcon() : nullptr;
}

// Null if the currency has no visuals or the amount no pack. The pointer leads into the currency's
// own pack list, so use it at once, as the two callers below do, and do not keep it.
const CurrencyPackVisuals* UIItemVisualsSystem::FindPack(CurrencyType type, int amount) const {
  const Handle<CurrencyVisuals> visuals = GetCurrencyVisuals(type);
  return visuals ? visuals->GetPackVisuals(amount) : nullptr;
}

Handle<Sprite> UIItemVisualsSystem::GetCurrencyPackIcon(CurrencyType type, int amount) const {
  const CurrencyPackVisuals* pack = FindPack(type, amount);
  return pack ? pack->GetIcon() : nullptr;
}

Handle<SceneObject> UIItemVisualsSystem::GetCurrencyPackMenuModel(CurrencyType type, int amount) const {
  const CurrencyPackVisuals* pack = FindPack(type, amount);
  return pack ? pack->GetMenuModel() : nullptr;
}

Handle<Sprite> UIItemVisualsSystem::GetGenericLootableEntry(Meta::Data::LootTableEntryType type) const {
  if (type == Meta::Data::LootTableEntryType::Trophy) return _defaultTrophiesIcon;
  // Trophies have returned by now, so a type other than Token is warned about and still gets the
  // tokens icon.
  if (type != Meta::Data::LootTableEntryType::Token)
    Console::WriteWarning(" There isn't any generic sprite for the lootableEntryType {0}: ", type);
  return _defaultTokensIcon;
}

// Not capped as the icon below is: with five tiers, "0" to "4", the tier "7" has no model.
Handle<SceneObject> UIItemVisualsSystem::GetAchievementTierVisualObject(std::string_view tier) const {
  return FindVisualSet(_achievementTierRewardVisuals, tier).MenuModel;
}

Handle<Sprite> UIItemVisualsSystem::GetAchievementTierIcon(std::string_view tier) const {
  // The cast comes before the subtraction, so an empty list gives -1 and not a huge unsigned
  // number.
  const int last = static_cast<int>(_achievementTierRewardVisuals.size()) - 1;
  // With five entries last is 4, so tier "7" becomes "4" and tier "2" stays. This counts on the
  // ids running from "0" without a gap.
  return FindVisualSet(_achievementTierRewardVisuals, std::to_string(std::min(ParseNumber<int>(tier), last))).Icon;
}

void UIItemVisualsSystem::GetCityIcon(const std::string& cityId, Action<Handle<CityIconConfiguration>> onLoaded) const {
  _cityIconAssetSystem->RequestCityIcon(cityId, std::move(onLoaded));
}

Handle<Sprite> UIItemVisualsSystem::GetPromotionButtonBackground(Meta::Data::ButtonSpriteType type) const {
  for (const PromotionSpriteMapping& mapping : _promotionButtonBackgroundMapping)
    if (mapping.SpriteType == type) return mapping.Sprite;
  // An unmapped type is logged here, while the two lookups below take their defaults silently.
  Console::WriteWarning("Cannot find sprite for sprite type {0}. Using default sprite in stead", type);
  return _defaultPromotionButtonBackground;
}

Handle<Sprite> UIItemVisualsSystem::GetPromotionButtonIcon(std::string_view iconId) const {
  return IconOr(_promotionIconCollection, iconId, _defaultPromotionIcon);
}

Handle<Sprite> UIItemVisualsSystem::GetPromotionWidgetImage(std::string_view imageId) const {
  return IconOr(_promotionWidgetImageCollection, imageId, _defaultPromotionWidgetImage);
}

// Lists a type after those it contains or derives from. A new kind of visuals has to be added here
// beside its Describe.
void RegisterItemVisualsTypes() {
  RegisterAll<ItemVisualSet, IDReferencedItemVisuals, LootboxVisuals, TrophyVisuals, AchievementTierRewardVisuals>();
  RegisterAll<IDReferencedIcon, IconCollection, IntInterval, CurrencyPackVisuals, CurrencyVisuals>();
  RegisterAll<PromotionSpriteMapping, UIItemVisualsSystem>();
}

}  // namespace Tevo::Vaskor
