/*
 * Binds the shop to the game data and finds its groups and layouts. The shop owns the groups and
 * layouts in full, whereas groups, widgets and boosts name their products by key. The value packs
 * are reached in two steps: the stored group id is read, then passed to GetProductGroup.
 */
#include "meta/data/ShopData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor::Meta::Data {

bool ProductGroupData::ContainsProduct(const ProductData& product) const {
  // Compares addresses, so an equal copy of a listed product gives false. Pass the shared record
  // itself. An empty group contains nothing.
  return std::any_of(Products.begin(), Products.end(), [&](const auto& listed) { return listed.get() == &product; });
}

void ProductGroupData::Describe(TypeBuilder<ProductGroupData>& type) {
  type.Field("id", &ProductGroupData::Id, JsonKey{});
  type.Field("name", &ProductGroupData::Name);
  type.Field("subtitle", &ProductGroupData::Subtitle);
  type.Field("products", &ProductGroupData::Products, Required{}, JsonSerializeKeyOnly{});
}

void ShopWidgetData::Describe(TypeBuilder<ShopWidgetData>& type) {
  type.Field("widget", &ShopWidgetData::Widget, Required{});
  type.Field("text", &ShopWidgetData::Text);
  type.Field("product", &ShopWidgetData::Product, JsonSerializeKeyOnly{});
  // A plain string without a typed reference, because it may name a group of promotions as well as
  // a single one.
  type.Field("promotion", &ShopWidgetData::Promotion);
}

void ShopLayoutData::Describe(TypeBuilder<ShopLayoutData>& type) {
  type.Field("layout", &ShopLayoutData::Layout);
  type.Field("identifier", &ShopLayoutData::Identifier);
  type.Field("widgets", &ShopLayoutData::Widgets, Required{});
}

void BoostsData::Describe(TypeBuilder<BoostsData>& type) {
  type.Field("singleUseGroup", &BoostsData::SingleUseGroup, Required{}, JsonSerializeKeyOnly{});
  // The position in the list carries the level: the upgrade from level 2 is at index 2, the third
  // entry. Leaving one out or reordering them shifts the levels.
  type.Field("upgrades", &BoostsData::Upgrades, Required{}, ByPosition{}, JsonSerializeKeyOnly{});
}

std::shared_ptr<ProductGroupData> ShopData::GetProductGroup(std::string_view id) const {
  return FindBy(Groups, &ProductGroupData::Id, id);
}

std::shared_ptr<ShopLayoutData> ShopData::FindShopLayoutData(std::string_view identifier) const {
  return FindBy(ShopLayout, &ShopLayoutData::Identifier, identifier);
}

void ShopData::Describe(TypeBuilder<ShopData>& type) {
  type.Attributes(ValidatableData{});
  // Declared as a reference to a product group, since GetValuePacksProductsGroup looks the id up
  // among the groups.
  type.Field("valuePacksGroupId", &ShopData::ValuePacksGroupId, Required{}, TypedKeyReference::To<ProductGroupData>());
  type.Field("groups", &ShopData::Groups, Required{});
  type.Field("shopLayout", &ShopData::ShopLayout, Required{});
  type.Field("boosts", &ShopData::Boosts, Required{});
  type.Field("freeStuff", &ShopData::FreeStuff, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
