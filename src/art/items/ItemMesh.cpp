/*
 * Finishes an item's toy into geometry; the recipe holds a copy of the item, so it can run apart
 * from this object.
 */
#include "art/items/ItemMesh.h"

#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void ItemMesh::Describe(TypeBuilder<ItemMesh>& type) {
  type.Base<WorkerMesh>();
  type.Field("_item", &ItemMesh::_item);
}

std::function<Geometry()> ItemMesh::Recipe() const {
  return [item = _item] { return Finish(item.BuildToy()); };
}

}  // namespace Tevo::Art
