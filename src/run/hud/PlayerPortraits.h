#pragma once

#include <string_view>
#include <vector>

#include "platform/objects/Asset.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Vaskor {

class MetaPlayer;

/// Heads of the crew, for players without a picture of their own.
class PlayerPortraits : public Asset {
 public:
  static void Describe(TypeBuilder<PlayerPortraits>& type);

  /// The local player looks like his runner, a rival who is one of the crew like himself, and everybody else always the
  /// same.
  Handle<Sprite> PortraitOf(const MetaPlayer& player, std::string_view name) const;

 private:
  /// Each is called by its character's name and "Portrait".
  std::vector<Handle<Sprite>> _crew;
};

}  // namespace Tevo::Vaskor
