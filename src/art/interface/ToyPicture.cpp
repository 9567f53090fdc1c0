/*
 * Serves a toy's picture in three sizes, each photographed when first asked for, with a smaller
 * print or a blank standing in until it is there.
 */
#include "art/interface/ToyPicture.h"

#include "art/items/Photograph.h"

namespace Tevo::Art {
namespace {

constexpr int SmallestPrintSide = 192;
/// Degrees by which a picture looks down on its toy.
constexpr float PrintTilt = 17;

}  // namespace

Handle<Sprite> ToyPicture::Magnified(float times) {
  constexpr float Unnoticed = 1.2f;
  // Up to 1.2 times the print of 192 serves, up to 2.4 the one of 384, above that the one of 768.
  // Falling back to a smaller size starts that one too.
  for (int size = times > 2 * Unnoticed ? 2 : times > Unnoticed ? 1 : 0; size >= 0; --size) {
    if (const Handle<Sprite> print = PrintOfSize(size)) return print;
  }
  SetFlags(HideFlags::KeptWhenUnused);  // As its prints are.
  if (!_blank) {
    _blank = Sprite::Create(LateSprite::TextureOf(Pixels(1, 1)), {0, 0, SmallestPrintSide, SmallestPrintSide});
    _blank->SetFlags(HideFlags::KeptWhenUnused);
  }
  return _blank;
}

Handle<Sprite> ToyPicture::PrintOfSize(int size) {
  LateSprite& print = _prints[size];
  if (!print.HasBegun()) {
    // Recipe() runs here and only its result goes along, so the worker never needs this object.
    print.Begin([build = Recipe(), side = SmallestPrintSide << size] {
      return Photograph(build().Rotate(X, -PrintTilt), side);
    });
  }
  return print.Get();
}

}  // namespace Tevo::Art
