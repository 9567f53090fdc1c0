#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/ProductData.h"

namespace Tevo::Vaskor::Meta::Data {

struct BoardUpgradeData {
  bool IsFree() const { return UnlockProduct && UnlockProduct->IsFree(); }
  static void Describe(TypeBuilder<BoardUpgradeData>& type);

  std::string ID;
  std::shared_ptr<ProductData> UnlockProduct;
};

/// Every lookup gives null for what is not there.
struct BoardData {
  /// A board's looks are these two and one for each upgrade.
  static constexpr const char* PlainVariation = "default";
  static constexpr const char* FullVariation = "all";

  std::shared_ptr<BoardUpgradeData> GetUpgrade(int index) const;
  std::shared_ptr<BoardUpgradeData> GetUpgrade(std::string_view upgradeId) const;
  int GetUpgradeCount() const { return static_cast<int>(Upgrades.size()); }
  /// Its own product, then those of its upgrades.
  ProductList GetProducts() const;
  std::vector<std::string> GetAllVariationIDs() const;
  bool IsFree() const { return UnlockProduct && UnlockProduct->IsFree(); }
  static void Describe(TypeBuilder<BoardData>& type);

  std::string ID;
  /// The name of its content in the asset bundles.
  std::string BundleID;
  std::shared_ptr<ProductData> UnlockProduct;
  std::vector<std::shared_ptr<BoardUpgradeData>> Upgrades;
};

struct DefaultBoardsData {
  static void Describe(TypeBuilder<DefaultBoardsData>& type);

  std::vector<std::string> StartingBoardIDs;
};

struct BoardDataCollection {
  std::shared_ptr<BoardData> GetBoard(std::string_view boardId) const;
  std::shared_ptr<BoardData> GetBoardByBundle(std::string_view bundleId) const;
  bool BoardExists(std::string_view boardId) const { return GetBoard(boardId) != nullptr; }
  static void Describe(TypeBuilder<BoardDataCollection>& type);

  DefaultBoardsData DefaultBoards;
  std::vector<std::shared_ptr<BoardData>> Boards;
};

}  // namespace Tevo::Vaskor::Meta::Data
