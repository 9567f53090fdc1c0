/*
 * Brings the running sales and promotions into the shop's data. Sales change products where they
 * stand, while promotions add their characters and boards to the matching shop groups and leave a
 * map from product to promotion for later questions. Time slots are looked at when these steps
 * run, so the map shows the state of the last run.
 */
#include "controllers/shop/ShopMetaController.h"

#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

// The first sale to reach a product wins, so those of single products go before those of groups.
std::vector<const SalesData*> ShopMetaController::RunningSales() const {
  // These point into the catalogue's sales, so the list must not be kept beyond new game data.
  std::vector<const SalesData*> running;
  for (const SalesData& sale : DataManager().Sales()->Sales)
    if (sale.IsValidSale() && Manager.SchedulerController().GetTimeSlotStatus(sale.TimeSlot).Happening)
      running.push_back(&sale);
  // Stable, so the catalogue's order holds within both parts: group A, product B, group C becomes
  // B, A, C.
  std::stable_partition(running.begin(), running.end(), std::mem_fn(&SalesData::IsProductSale));
  return running;
}

void ShopMetaController::ApplySales() {
  for (const SalesData* sale : RunningSales()) {
    if (sale->IsProductSale()) {
      if (const auto product = DataManager().Products()->GetProduct(sale->ProductID)) sale->ApplyTo(*product);
    } else if (const auto group = Shop().GetProductGroup(sale->ProductGroupID)) {
      for (const auto& product : GetProductsInGroup(*group)) sale->ApplyTo(*product);
    }
  }
}

// Goes through the sales in the same order as ApplySales, so the same sale reaches the product
// first whether it joined the group before or after.
void ShopMetaController::ApplySalesToExtraProduct(ProductData& product, const ProductGroupData& group) {
  for (const SalesData* sale : RunningSales())
    if (sale->IsProductSale() ? sale->ProductID == product.Id : sale->ProductGroupID == group.Id)
      sale->ApplyTo(product);
}

void ShopMetaController::ApplyPromotions() {
  // Rebuilt from nothing, so that promotions which have ended leave no entries behind.
  _productPromotionMapping.Clear();
  ClearGroupExtraProducts(ProductOrigin::Promotion);

  bool hasCharacters = false;
  bool hasBoards = false;
  for (const auto& promotion : Promotions().Promotions) {
    if (!Manager.SchedulerController().GetTimeSlotStatus(promotion->TimeSlot).Happening) continue;
    for (const auto& display : promotion->PromotionDisplays) {
      for (const auto& product : display->Products) {
        // If two running promotions offer the product, the later one in the catalogue stays in the
        // map.
        _productPromotionMapping[product->Id] = promotion->ID;
        if (product->ProductType == ProductType::Character)
          hasCharacters |= AddPromotedProduct(product, BaseCharactersMetaController::CharactersProductGroupId);
        if (product->ProductType == ProductType::Hoverboard)
          hasBoards |= AddPromotedProduct(product, BaseBoardsMetaController::BoardsProductGroupId);
      }
    }
  }
  // Done after the loop, so each controller refreshes once, with all promoted products in place.
  if (hasCharacters) Manager.CharactersController().ForceRefreshAvailableCharacters();
  if (hasBoards) Manager.BoardsController().ForceRefreshAvailableBoards();
}

bool ShopMetaController::AddPromotedProduct(const std::shared_ptr<ProductData>& product, std::string_view groupId) {
  const auto group = Shop().GetProductGroup(groupId);
  if (group) AddProductToGroup(product, *group, ProductOrigin::Promotion);
  return group != nullptr;
}

std::shared_ptr<PromotionData> ShopMetaController::IsPromotionProduct(std::string_view productId) const {
  const std::string* promotionId = _productPromotionMapping.Find(productId);
  return promotionId ? Promotions().GetPromotionData(*promotionId) : nullptr;
}

}  // namespace Tevo::Vaskor
