/*
 * Finds a sprite by its id in a list of pairs, comparing ids exactly.
 */
#include "offers/visuals/IconCollection.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void IDReferencedIcon::Describe(TypeBuilder<IDReferencedIcon>& type) {
  type.Field("Id", &IDReferencedIcon::Id);
  type.Field("Icon", &IDReferencedIcon::Icon);
}

void IconCollection::Describe(TypeBuilder<IconCollection>& type) {
  type.Base<Asset>();
  type.Field("_icons", &IconCollection::_icons);
}

Handle<Sprite> IconCollection::GetIcon(std::string_view id) const {
  // The first match ends the search, even when its sprite is missing, so a later entry with the
  // same id is not reached.
  for (const IDReferencedIcon& entry : _icons)
    if (entry.Id == id) return entry.Icon;
  return {};
}

}  // namespace Tevo::Vaskor
