/*
 * Splits the making of a sprite in two: a worker paints the pixels, and the first Get after that
 * turns them into a texture and a sprite. Begin must come before Get can return anything.
 */
#include "art/interface/LateSprite.h"

#include <utility>

#include "platform/tasks/Workers.h"

namespace Tevo::Art {

Handle<Texture> LateSprite::TextureOf(Pixels pixels) {
  const Handle<Texture> texture = Texture::Create(std::move(pixels));
  texture->Filter = TextureFilter::Mipmapped;
  texture->IsPremultiplied = true;
  texture->SetFlags(HideFlags::KeptWhenUnused);
  return texture;
}

void LateSprite::Begin(std::function<Pixels()> paint) {
  _painting = RunOnWorker([paint = std::move(paint)] { return std::make_unique<Pixels>(paint()); });
}

Handle<Sprite> LateSprite::Get() {
  if (_painting && _painting.IsDone()) {
    // Emptying the future first means the pixels are moved out just once; later calls return the
    // kept sprite.
    _sprite = Sprite::Create(TextureOf(std::move(*std::exchange(_painting, {}).Result())));
    _sprite->SetFlags(HideFlags::KeptWhenUnused);
  }
  return _sprite;
}

void LateSprite::Wait() const { WaitForJob(_painting); }

}  // namespace Tevo::Art
