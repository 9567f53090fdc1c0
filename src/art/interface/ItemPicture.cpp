/*
 * Picks a print of the item by how much the sprite is magnified, and has workers take the
 * photographs. Prints are begun on first demand and kept. Until one is ready, a smaller print or a
 * blank sprite is shown.
 */
#include "art/interface/ItemPicture.h"

#include "art/interface/SpriteSheets.h"
#include "art/items/Photograph.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

constexpr int SmallestPrintSide = 192;
/// Degrees by which a picture looks down on its toy.
constexpr float PrintTilt = 17;

}  // namespace

void ItemPicture::Describe(TypeBuilder<ItemPicture>& type) {
  type.Base<Sprite>();
  type.Field("_item", &ItemPicture::_item);
}

Handle<Sprite> ItemPicture::Magnified(float times) {
  constexpr float Unnoticed = 1.2f;
  // Print sides are 192, 384 and 768 pixels. At 2.5 times, the largest is tried first, and each
  // one still missing also begins the next smaller.
  for (int size = times > 2 * Unnoticed ? 2 : times > Unnoticed ? 1 : 0; size >= 0; --size) {
    if (const Handle<Sprite> print = PrintOfSize(size)) return print;
  }
  SetFlags(HideFlags::KeptWhenUnused);  // As its prints are.
  if (!_blank) {
    _blank = Sprite::Create(SpriteSheets::TextureOf(Pixels(1, 1)), {0, 0, SmallestPrintSide, SmallestPrintSide});
    _blank->SetFlags(HideFlags::KeptWhenUnused);
  }
  return _blank;
}

Handle<Sprite> ItemPicture::PrintOfSize(int size) {
  LateSprite& print = _prints[size];
  if (!print.HasBegun()) {
    // The worker gets its own copy of the item.
    print.Begin([item = _item, side = SmallestPrintSide << size] {
      return LateSprite::PixelsOf(Photograph(item.Build().Rotate(Y, item.Turn).Rotate(X, -PrintTilt), side), side);
    });
  }
  return print.Get();
}

}  // namespace Tevo::Art
