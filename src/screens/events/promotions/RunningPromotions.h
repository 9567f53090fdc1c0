#pragma once

#include <memory>
#include <vector>

#include "meta/data/PromotionData.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// In the catalogue's order.
std::vector<std::shared_ptr<Meta::Data::PromotionData>> RunningPromotions();
/// Of the occurrence that is running, in local time.
DateTime EndOf(const Meta::Data::PromotionData& promotion);
float SecondsLeftOf(const Meta::Data::PromotionData& promotion);

/// Null when it has none.
std::shared_ptr<Meta::Data::ProductData> FirstProductOf(const Meta::Data::PromotionDisplayData& display);

}  // namespace Tevo::Vaskor
