#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "offers/fwd.h"
#include "platform/objects/Asset.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

struct IDReferencedIcon {
  static void Describe(TypeBuilder<IDReferencedIcon>& type);

  std::string Id;
  Handle<Sprite> Icon;
};

/// Sprites that game data names by an id.
class IconCollection : public Asset {
 public:
  static void Describe(TypeBuilder<IconCollection>& type);

  /// Missing for an unknown id.
  Handle<Sprite> GetIcon(std::string_view id) const;

 private:
  std::vector<IDReferencedIcon> _icons;
};

}  // namespace Tevo::Vaskor
