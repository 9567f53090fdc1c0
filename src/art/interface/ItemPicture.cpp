#include "art/interface/ItemPicture.h"

#include <cstring>

#include "art/interface/SpriteSheets.h"
#include "art/items/Photograph.h"
#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

constexpr int SmallestPrintSide = 192;
/// Degrees by which a picture looks down on its toy.
constexpr float PrintTilt = 17;

Handle<Sprite> LastingSprite(Pixels pixels, Rect region = {}) {
  const Handle<Sprite> sprite = Sprite::Create(SpriteSheets::TextureOf(std::move(pixels)), region);
  sprite->SetFlags(HideFlags::KeptWhenUnused);
  return sprite;
}

}  // namespace

void ItemPicture::Describe(TypeBuilder<ItemPicture>& type) {
  type.Base<Sprite>();
  type.Field("_item", &ItemPicture::_item);
}

Handle<Sprite> ItemPicture::Magnified(float times) {
  constexpr float Unnoticed = 1.2f;
  for (int size = times > 2 * Unnoticed ? 2 : times > Unnoticed ? 1 : 0; size >= 0; --size) {
    if (const Handle<Sprite> print = PrintOfSize(size)) return print;
  }
  SetFlags(HideFlags::KeptWhenUnused);  // As its prints are.
  if (!_blank) _blank = LastingSprite(Pixels(1, 1), {0, 0, SmallestPrintSide, SmallestPrintSide});
  return _blank;
}

Handle<Sprite> ItemPicture::PrintOfSize(int size) {
  Print& print = _prints[size];
  if (print.Picture) return print.Picture;
  if (!print.Photographed) {
    print.Photographed = RunOnWorker([item = _item, side = SmallestPrintSide << size] {
      Pixels pixels(side, side);
      const auto colors = Photograph(item.Build().Rotate(Y, item.Turn).Rotate(X, -PrintTilt), side);
      std::memcpy(pixels.Bytes.data(), colors.data(), pixels.Bytes.size());
      return pixels;
    });
  }
  if (print.Photographed.IsDone()) print.Picture = LastingSprite(std::exchange(print.Photographed, {}).Result());
  return print.Picture;
}

}  // namespace Tevo::Art
