#pragma once

#include "art/items/Item.h"
#include "platform/rendering/Mesh.h"

namespace Tevo::Art {

/// An item that models itself when first used.
class ItemMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<ItemMesh>& type);

 protected:
  std::vector<MeshLevel> Generate() const override;

 private:
  Item _item;
};

}  // namespace Tevo::Art
