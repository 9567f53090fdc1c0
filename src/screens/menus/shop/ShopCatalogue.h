#pragma once

#include <string>
#include <vector>

#include "meta/data/ShopData.h"

namespace Tevo::Vaskor {

/// The id of the box of tokens, and of its product.
inline constexpr const char* TokenBoxId = "token_box";

/// Empty when the game data has no shop. Valid until new game data is installed.
const Meta::Data::ShopData& ShopCatalogue();

/// The amounts of the product's items that are packs of this currency, in their order.
std::vector<int> PackAmountsOf(const Meta::Data::ProductData& product, CurrencyType currency);

}  // namespace Tevo::Vaskor
