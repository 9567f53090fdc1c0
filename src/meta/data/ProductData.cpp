/*
 * Ties products to their JSON field names and works out what a product mainly gives. GetMainItem
 * makes that choice, and the main id and quantity build on it, so a change there reaches both.
 * GetAssociatedLootBox searches the items by itself and then asks the GameDataManager for the box,
 * so it needs the game data to be in place.
 */
#include "meta/data/ProductData.h"

#include "meta/Describing.h"
#include "meta/GameDataManager.h"
#include "meta/Lookup.h"
#include "meta/data/LootData.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

void ProductItemData::Describe(TypeBuilder<ProductItemData>& type) {
  type.Field("id", &ProductItemData::Id);
  type.Field("productType", &ProductItemData::Type, Required{}, EnumAsString{});
  type.Field("value", &ProductItemData::Value, MinimumValue{1});
}

// A bundle goes by position and other products by type, so the order of a bundle's items matters.
// The pointer leads into Items and goes stale when they are replaced.
const ProductItemData* ProductData::GetMainItem() const {
  if (ProductType == ProductType::Bundle) return Items.empty() ? nullptr : &Items.front();
  return FindBy(Items, &ProductItemData::Type, ProductType);
}

std::string ProductData::GetMainItemId() const {
  const ProductItemData* item = GetMainItem();
  return item ? item->Id : "";
}

// A currency pack whose matching item has the value 500 gives 500. Other types count as 1, even an
// upgrade, whose item value is a level, or a bundle with currency in it. A pack or box without a
// matching item warns and gives 0.
int ProductData::GetMainQuantity() const {
  if (ProductType != ProductType::CurrencyPack && ProductType != ProductType::LootBox) return 1;
  if (const ProductItemData* item = GetMainItem()) return item->Value;
  Console::WriteWarning("Product {0} of type {1} must have a sub-item of the same type.", Id, ProductType);
  return 0;
}

// Goes by the items and not by ProductType, so a bundle that contains a box finds it too. Having
// no such item is normal and silent; an id that the catalogue does not know is warned about.
std::shared_ptr<LootBoxData> ProductData::GetAssociatedLootBox() const {
  const ProductItemData* item = FindBy(Items, &ProductItemData::Type, ProductType::LootBox);
  if (!item) return nullptr;
  std::shared_ptr<LootBoxData> box = GameDataManager::Instance().LootBoxes()->GetLootBoxData(item->Id);
  if (!box) Console::WriteWarning("No loot box found with id {0} for shop item {1}.", item->Id, Id);
  return box;
}

// Id, CanOnlyBeBoughtOnce, ProductSalesInfo and Origin stay as they were. A new member that
// belongs to the content has to be added here, or it keeps its old value after a takeover.
void ProductData::OverwriteProductContent(const ProductData& other) {
  ProductType = other.ProductType;
  Name = other.Name;
  Description = other.Description;
  Icon = other.Icon;
  Cost = other.Cost;
  Items = other.Items;
}

void ProductData::Describe(TypeBuilder<ProductData>& type) {
  type.Field("id", &ProductData::Id, JsonKey{});
  type.Field("productType", &ProductData::ProductType, Required{}, EnumAsString{});
  type.Field("name", &ProductData::Name);
  type.Field("description", &ProductData::Description);
  type.Field("icon", &ProductData::Icon);
  type.Field("cost", &ProductData::Cost, Required{});
  type.Field("canOnlyBeBoughtOnce", &ProductData::CanOnlyBeBoughtOnce);
  type.Field("items", &ProductData::Items, Required{});
}

void ProductDataCollection::Describe(TypeBuilder<ProductDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("products", &ProductDataCollection::Products, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
