#include "art/items/ItemPicture.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void ItemPicture::Describe(TypeBuilder<ItemPicture>& type) {
  type.Base<Sprite>();
  type.Field("_item", &ItemPicture::_item);
}

std::function<Shape()> ItemPicture::Recipe() const {
  return [item = _item] { return item.Build().Rotate(Y, item.Turn); };
}

}  // namespace Tevo::Art
