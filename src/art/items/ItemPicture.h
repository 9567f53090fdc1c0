#pragma once

#include "art/assets/ModelKind.h"
#include "art/interface/ToyPicture.h"

namespace Tevo::Art {

/// The icon of an item.
class ItemPicture final : public ToyPicture {
 public:
  static void Describe(TypeBuilder<ItemPicture>& type);

 protected:
  std::function<Shape()> Recipe() const override;

 private:
  ModelKind _item;
};

}  // namespace Tevo::Art
