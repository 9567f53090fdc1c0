#pragma once

#include <array>

#include "art/interface/LateSprite.h"
#include "art/items/Item.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Art {

/// The icon of an item: a photograph of its toy. A worker takes it when the sprite is first shown, and again when it is
/// shown larger, so that neither loading nor a frame waits for it.
class ItemPicture : public Sprite {
 public:
  static void Describe(TypeBuilder<ItemPicture>& type);

  Handle<Sprite> Magnified(float times) override;

 private:
  /// Missing until the worker is done.
  Handle<Sprite> PrintOfSize(int size);

  Item _item;
  /// Each has twice the side of the one before.
  std::array<LateSprite, 3> _prints;
  Handle<Sprite> _blank;
};

}  // namespace Tevo::Art
