#pragma once

#include <string>
#include <vector>

#include "meta/data/ProductData.h"

namespace Tevo::Vaskor {

/// What a player does between runs, by the hub's own operations. He watches no adverts and has no friends.
class Shopper {
 public:
  /// Opens every box that waits, and collects what achievements and the season have brought.
  void Collect();
  void TakeFreeBox();
  /// Buys what lasts, the cheapest first, until he can afford nothing more.
  Meta::Data::ProductList Spend();
  /// False when it is too dear.
  bool Buy(const std::string& productId);
  /// Upgrades, characters, outfits, boards, cities and promotions that are on offer and that he lacks, the cheapest
  /// first.
  Meta::Data::ProductList Wishes() const;

 private:
  void Open(const std::string& boxId);
};

}  // namespace Tevo::Vaskor
