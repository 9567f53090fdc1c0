#include "art/items/ItemMesh.h"

#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void ItemMesh::Describe(TypeBuilder<ItemMesh>& type) {
  type.Base<Mesh>();
  type.Field("_item", &ItemMesh::_item);
}

std::vector<MeshLevel> ItemMesh::Generate() const { return {{Finish(_item.Build())}}; }

}  // namespace Tevo::Art
