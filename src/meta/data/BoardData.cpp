/*
 * Describes boards and their upgrades for loading, and answers lookups by position, ID or bundle
 * name. A board and each of its upgrades may carry a product of their own, and the lists of
 * products and looks are built afresh on each call from the board and its upgrades.
 */
#include "meta/data/BoardData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor::Meta::Data {

void BoardUpgradeData::Describe(TypeBuilder<BoardUpgradeData>& type) {
  type.Field("id", &BoardUpgradeData::ID, Required{});
  // Marked to be written as the product's key alone, not as a nested product.
  type.Field("unlockProduct", &BoardUpgradeData::UnlockProduct, JsonSerializeKeyOnly{});
}

std::shared_ptr<BoardUpgradeData> BoardData::GetUpgrade(int index) const { return FindAt(Upgrades, index); }

std::shared_ptr<BoardUpgradeData> BoardData::GetUpgrade(std::string_view upgradeId) const {
  return FindBy(Upgrades, &BoardUpgradeData::ID, upgradeId);
}

ProductList BoardData::GetProducts() const {
  ProductList products{UnlockProduct};
  for (const auto& upgrade : Upgrades) products.push_back(upgrade->UnlockProduct);
  // A board or an upgrade may have no product, so the nulls are dropped here in one go. Callers
  // can use every entry, but positions no longer match upgrade indices.
  std::erase(products, nullptr);
  return products;
}

std::vector<std::string> BoardData::GetAllVariationIDs() const {
  std::vector<std::string> ids{PlainVariation};
  for (const auto& upgrade : Upgrades) ids.push_back(upgrade->ID);
  // With a single upgrade, the full look would be the same as that upgrade's. Upgrades a and b
  // give default, a, b, all; a alone gives default, a.
  if (Upgrades.size() > 1) ids.emplace_back(FullVariation);
  return ids;
}

void BoardData::Describe(TypeBuilder<BoardData>& type) {
  type.Field("id", &BoardData::ID, JsonKey{});
  type.Field("configuration", &BoardData::BundleID, Required{});
  type.Field("unlockProduct", &BoardData::UnlockProduct, JsonSerializeKeyOnly{});
  type.Field("upgrades", &BoardData::Upgrades);
}

void DefaultBoardsData::Describe(TypeBuilder<DefaultBoardsData>& type) {
  type.Field("startingBoards", &DefaultBoardsData::StartingBoardIDs);
}

std::shared_ptr<BoardData> BoardDataCollection::GetBoard(std::string_view boardId) const {
  return FindBy(Boards, &BoardData::ID, boardId);
}

// Searches by content name, which is a separate field from the board's ID.
std::shared_ptr<BoardData> BoardDataCollection::GetBoardByBundle(std::string_view bundleId) const {
  return FindBy(Boards, &BoardData::BundleID, bundleId);
}

void BoardDataCollection::Describe(TypeBuilder<BoardDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("defaultBoards", &BoardDataCollection::DefaultBoards);
  type.Field("boards", &BoardDataCollection::Boards);
}

}  // namespace Tevo::Vaskor::Meta::Data
