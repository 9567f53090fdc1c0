#include "controllers/shop/PurchaseEventData.h"

namespace Tevo::Vaskor {

ProductAcquiredEventData ProductAcquiredEventData::ProductAcquiredSuccessEventData(
    std::shared_ptr<Meta::Data::ProductData> product, int currencyBalanceAfter) {
  return {std::move(product), currencyBalanceAfter};
}

}  // namespace Tevo::Vaskor
