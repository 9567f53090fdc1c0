/*
 * Turns an item's toy about y for its photograph, by the angle of its pose, or not at all without
 * one.
 */
#include "art/items/ItemPicture.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void ItemPicture::Describe(TypeBuilder<ItemPicture>& type) {
  type.Base<Sprite>();
  type.Field("_item", &ItemPicture::_item);
}

std::function<Shape()> ItemPicture::Recipe() const {
  return [item = _item] { return item.BuildToy().Rotate(Y, item.Pose ? item.Pose->Turn : 0); };
}

}  // namespace Tevo::Art
