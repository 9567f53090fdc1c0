/*
 * Looks up the shop in the current game data and picks currency amounts out of a product.
 */
#include "screens/menus/shop/ShopCatalogue.h"

#include "meta/GameDataManager.h"

namespace Tevo::Vaskor {

const Meta::Data::ShopData& ShopCatalogue() {
  // Static, so that the reference handed out without a shop outlives the call.
  static const Meta::Data::ShopData empty;
  const auto shop = Meta::GameDataManager::Instance().Shop();
  return shop ? *shop : empty;
}

std::vector<int> PackAmountsOf(const Meta::Data::ProductData& product, CurrencyType currency) {
  std::vector<int> amounts;
  for (const Meta::Data::ProductItemData& item : product.Items)
    if (item.Type == Meta::Data::ProductType::CurrencyPack && Currency::TryToCurrency(item.Id) == currency)
      amounts.push_back(item.Value);
  return amounts;
}

}  // namespace Tevo::Vaskor
