/*
 * Applies a sale to a product and binds sales to the game data. ApplyTo looks at neither the ids
 * nor the time slot, so the caller must already have picked a running sale that fits the product.
 */
#include "meta/data/SalesData.h"

#include "meta/Describing.h"
#include "meta/data/ShopData.h"
#include "meta/data/TimeSlotData.h"
#include "platform/maths/Scalar.h"

namespace Tevo::Vaskor::Meta::Data {

void SalesData::ApplyTo(ProductData& product) const {
  // Stops a second sale from recording a reduced price as the original.
  if (product.ProductSalesInfo) return;
  // Copied before the cost changes, so the sales info keeps the old price.
  const Currency price = product.Cost;
  if (DiscountPrice) {
    product.ProductSalesInfo = {nullptr, price, static_cast<float>(price.Value), DiscountType::DiscountPrice};
    product.Cost = *DiscountPrice;
  } else if (DiscountPercentage > 0) {
    product.ProductSalesInfo = {nullptr, price, DiscountPercentage, DiscountType::DiscountPercentage};
    // The fraction is what remains to be paid, rounded down: 99 at 0.75 is 74.25 and becomes 74.
    // The currency stays the same, unlike with a fixed price, which replaces the whole cost.
    product.Cost.Value = FloorToInt(static_cast<float>(price.Value) * DiscountPercentage);
  } else if (ReplacementProduct) {
    // The copy must be made before the content is overwritten, or the original would be lost.
    product.ProductSalesInfo = {std::make_shared<ProductData>(product)};
    product.OverwriteProductContent(*ReplacementProduct);
  }
}

void SalesData::Describe(TypeBuilder<SalesData>& type) {
  type.Field("productGroupID", &SalesData::ProductGroupID, TypedKeyReference::To<ProductGroupData>());
  type.Field("productID", &SalesData::ProductID, TypedKeyReference::To<ProductData>());
  type.Field("timeSlot", &SalesData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
  type.Field("discountPrice", &SalesData::DiscountPrice);
  type.Field("discountPercentage", &SalesData::DiscountPercentage, MinimumValue{0}, MaximumValue{1});
  type.Field("replacementProduct", &SalesData::ReplacementProduct, JsonSerializeKeyOnly{});
}

void SalesDataCollection::Describe(TypeBuilder<SalesDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("sales", &SalesDataCollection::Sales);
}

}  // namespace Tevo::Vaskor::Meta::Data
