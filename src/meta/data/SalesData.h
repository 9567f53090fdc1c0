#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "meta/data/ProductData.h"

namespace Tevo::Vaskor::Meta::Data {

struct SalesData {
  bool IsProductSale() const { return !ProductID.empty(); }
  bool IsGroupSale() const { return !ProductGroupID.empty(); }
  bool IsValidSale() const { return IsProductSale() || IsGroupSale(); }
  /// Changes the product's price, or else lowers it, or else replaces its content, and notes what it was before.
  /// A product that is on sale already stays as it is.
  void ApplyTo(ProductData& product) const;
  static void Describe(TypeBuilder<SalesData>& type);

  std::string ProductGroupID;
  std::string ProductID;
  std::shared_ptr<TimeSlotData> TimeSlot;
  std::optional<Currency> DiscountPrice;
  /// The fraction of the price that is still paid.
  float DiscountPercentage = 0;
  std::shared_ptr<ProductData> ReplacementProduct;
};

struct SalesDataCollection {
  static void Describe(TypeBuilder<SalesDataCollection>& type);

  std::vector<SalesData> Sales;
};

}  // namespace Tevo::Vaskor::Meta::Data
