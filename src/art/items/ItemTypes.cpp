/*
 * Gives items a text form, their name, so that fields can hold them, and registers the mesh and
 * the picture that do.
 */
#include "art/items/ItemTypes.h"

#include "art/items/ItemMesh.h"
#include "art/items/ItemPicture.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

std::string PrintItem(Item item) { return std::string(item.Name); }

}  // namespace

void RegisterItemTypes() {
  Register<Item>([](TypeBuilder<Item>& type) { type.TextForm<&Item::Named, &PrintItem>(); });
  RegisterAll<ItemMesh, ItemPicture>();
}

}  // namespace Tevo::Art
