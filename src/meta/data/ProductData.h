#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/wallet/Currency.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor::Meta::Data {

enum class ProductType { CurrencyPack, LootBox, Character, Hoverboard, City, Upgrade, Bundle };
enum class ProductOrigin { Default, Promotion, Event };
enum class DiscountType { NoDiscount, DiscountPercentage, DiscountPrice };

/// One thing that a product gives.
struct ProductItemData {
  static void Describe(TypeBuilder<ProductItemData>& type);

  /// As the id of a reward; for an upgrade, the powerup.
  std::string Id;
  ProductType Type = ProductType::CurrencyPack;
  /// The amount; for an upgrade, the level bought.
  int Value = 1;
};

/// What a product was before a sale changed it.
struct ProductSalesInfo {
  std::shared_ptr<ProductData> ReplacedProduct;
  std::optional<Currency> ReplacedPrice;
  /// The old price's value, or the fraction that is still paid.
  float Discount = 0;
  Data::DiscountType DiscountType = Data::DiscountType::NoDiscount;
};

/// Something to buy with the game's own currencies. Sales and events change it while they run.
struct ProductData {
  bool IsFree() const { return Cost.CurrencyType == CurrencyType::None || Cost.Value == 0; }
  /// A bundle's first item, else the first of the product's own type; null when there is none.
  const ProductItemData* GetMainItem() const;
  /// Empty when there is none.
  std::string GetMainItemId() const;
  int GetMainQuantity() const;
  /// The installed catalogue's box for the first loot-box item, or null.
  std::shared_ptr<LootBoxData> GetAssociatedLootBox() const;
  /// Takes over what the other is, costs and gives, but stays the same product.
  void OverwriteProductContent(const ProductData& other);
  static void Describe(TypeBuilder<ProductData>& type);

  std::string Id;
  Data::ProductType ProductType = Data::ProductType::CurrencyPack;
  std::string Name;
  std::string Description;
  std::string Icon;
  Currency Cost;
  bool CanOnlyBeBoughtOnce = false;
  std::vector<ProductItemData> Items;

  // Not stored.
  std::optional<Data::ProductSalesInfo> ProductSalesInfo;
  ProductOrigin Origin = ProductOrigin::Default;
};

using ProductList = std::vector<std::shared_ptr<ProductData>>;

struct ProductDataCollection {
  std::shared_ptr<ProductData> GetProduct(std::string_view id) const { return Products.ValueOr(id); }
  static void Describe(TypeBuilder<ProductDataCollection>& type);

  Dictionary<std::string, std::shared_ptr<ProductData>> Products;
};

}  // namespace Tevo::Vaskor::Meta::Data
