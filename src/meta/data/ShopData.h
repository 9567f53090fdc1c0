#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/FreeStuffData.h"
#include "meta/data/ProductData.h"

namespace Tevo::Vaskor::Meta::Data {

struct ProductGroupData {
  /// That very record, not one like it.
  bool ContainsProduct(const ProductData& product) const;
  static void Describe(TypeBuilder<ProductGroupData>& type);

  std::string Id;
  std::string Name;
  std::string Subtitle;
  ProductList Products;
};

struct ShopWidgetData {
  static void Describe(TypeBuilder<ShopWidgetData>& type);

  /// The name of its template.
  std::string Widget;
  std::string Text;
  std::shared_ptr<ProductData> Product;
  /// The id of a promotion or of a group of them.
  std::string Promotion;
};

struct ShopLayoutData {
  static void Describe(TypeBuilder<ShopLayoutData>& type);

  /// The template that arranges the widgets; empty: they stand on the page itself.
  std::string Layout;
  std::string Identifier;
  std::vector<std::shared_ptr<ShopWidgetData>> Widgets;
};

struct BoostsData {
  static void Describe(TypeBuilder<BoostsData>& type);

  std::shared_ptr<ProductGroupData> SingleUseGroup;
  /// For each powerup, the product that leads from level n to the next at position n.
  Dictionary<std::string, ProductList> Upgrades;
};

struct ShopData {
  const std::vector<std::shared_ptr<ProductGroupData>>& GetProductGroups() const { return Groups; }
  const std::vector<std::shared_ptr<ShopLayoutData>>& GetShopLayout() const { return ShopLayout; }
  std::shared_ptr<ProductGroupData> GetProductGroup(std::string_view id) const;
  std::shared_ptr<ShopLayoutData> FindShopLayoutData(std::string_view identifier) const;
  std::shared_ptr<ProductGroupData> GetValuePacksProductsGroup() const { return GetProductGroup(ValuePacksGroupId); }
  static void Describe(TypeBuilder<ShopData>& type);

  std::string ValuePacksGroupId;
  std::vector<std::shared_ptr<ProductGroupData>> Groups;
  std::vector<std::shared_ptr<ShopLayoutData>> ShopLayout;
  BoostsData Boosts;
  FreeStuffData FreeStuff;
};

}  // namespace Tevo::Vaskor::Meta::Data
