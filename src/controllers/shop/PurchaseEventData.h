/*
 * Carries the results of buying: one for whoever asked to buy, and one for analytics after a
 * success. The builders pair each status with the fields that belong to it, so a reader looks at
 * the status first and then at the error text or the missing amount. Both hold shared pointers,
 * which keep the product alive for as long as a result refers to it.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "meta/data/ProductData.h"
#include "platform/objects/Handle.h"

namespace Tevo::Components::UI {
class ViewConfig;
}

namespace Tevo::Vaskor {

enum class PurchaseStatus { None, InsufficientFunds, Error, Success, AlreadyPurchased };

/// How an attempt to buy has ended.
struct PurchaseEventData {
  using ProductRecord = std::shared_ptr<Meta::Data::ProductData>;

  static PurchaseEventData BuildSuccess(ProductRecord product) { return {PurchaseStatus::Success, "", product, {}}; }
  static PurchaseEventData BuildFailure(ProductRecord product, std::string error) {
    return {PurchaseStatus::Error, std::move(error), product, {}};
  }
  // Has the status Error and a null product, so check the product before using it.
  static PurchaseEventData BuildNotForSale(const std::string& id) {
    return BuildFailure(nullptr, "There is no product for " + id);
  }
  static PurchaseEventData BuildAlreadyPurchased(ProductRecord product) {
    return {PurchaseStatus::AlreadyPurchased, "", product, {}};
  }
  static PurchaseEventData BuildInsufficientFunds(ProductRecord product, Currency missingCurrency) {
    return {PurchaseStatus::InsufficientFunds, "Insufficient funds", product, missingCurrency};
  }

  PurchaseStatus Status = PurchaseStatus::None;
  std::string Error;
  /// Null when what was asked for has no product.
  ProductRecord Product;
  // Filled in by BuildInsufficientFunds; the other builders leave it at its default.
  Currency MissingCurrency;
};

/// What analytics is told of a purchase.
struct ProductAcquiredEventData {
  static constexpr int DefaultLastVisitedScreensCount = 3;

  static ProductAcquiredEventData ProductAcquiredSuccessEventData(std::shared_ptr<Meta::Data::ProductData> product,
                                                                  int currencyBalanceAfter);

  std::shared_ptr<Meta::Data::ProductData> ProductData;
  // In the currency of the product's price.
  int CurrencyBalanceAfter = 0;
  /// Newest first.
  std::vector<Handle<Components::UI::ViewConfig>> ScreensBefore;
};

}  // namespace Tevo::Vaskor
