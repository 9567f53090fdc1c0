#pragma once

#include "art/interface/ToyPicture.h"
#include "art/items/Item.h"

namespace Tevo::Art {

/// The icon of an item.
class ItemPicture final : public ToyPicture {
 public:
  static void Describe(TypeBuilder<ItemPicture>& type);

 protected:
  std::function<Shape()> Recipe() const override;

 private:
  Item _item;
};

}  // namespace Tevo::Art
