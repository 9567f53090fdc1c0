/*
 * Keeps a texture's pixels, makes them when first needed, and counts revisions so that others can
 * tell when their copy is out of date. Reading and editing both go through `Data`, which generates
 * missing pixels and then lets `Complete` finish them.
 */
#include "platform/rendering/Texture.h"

#include <algorithm>

#include "platform/rendering/BuiltIns.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr int LargestTargetSide = 4096;

}  // namespace

void Texture::Describe(TypeBuilder<Texture>& type) {
  type.Base<Asset>();
  type.Field("Filter", &Texture::Filter);
  type.Field("Wrap", &Texture::Wrap);
}

Handle<Texture> Texture::Create(Pixels pixels) {
  return CreateAsset<Texture>("", [&](Texture& texture) { texture.SetPixels(std::move(pixels)); });
}

Handle<Texture> Texture::White() { return &BuiltIn<WhiteTexture>(); }

const Pixels& Texture::Data() const {
  // Pixels that were set beforehand keep `Generate` from ever running.
  if (!_pixels) _pixels = Generate();
  Complete(*_pixels);
  return *_pixels;
}

void Texture::SetPixels(Pixels pixels) {
  _pixels = std::move(pixels);
  ++_revision;
}

Pixels& Texture::EditPixels() {
  // Called only so that there are pixels to hand out. The revision rises before the caller writes,
  // so later writes through a kept reference are not counted.
  Data();
  ++_revision;
  return *_pixels;
}

void WhiteTexture::Describe(TypeBuilder<WhiteTexture>& type) { type.Base<Texture>(); }

Pixels WhiteTexture::Generate() const {
  Pixels pixel(1, 1);
  pixel.Fill(Colors::White);
  return pixel;
}

void RenderTexture::Describe(TypeBuilder<RenderTexture>& type) {
  type.Base<Texture>();
  type.Field("_width", &RenderTexture::_width);
  type.Field("_height", &RenderTexture::_height);
}

Handle<RenderTexture> RenderTexture::Create(int width, int height) {
  return CreateAsset<RenderTexture>("", [&](RenderTexture& texture) {
    texture._width = width;
    texture._height = height;
  });
}

// Clamped on reading, so the range also holds for values that did not come through `Create`: 0
// gives 1, and 8192 gives 4096.
int RenderTexture::Width() const { return std::clamp(_width, 1, LargestTargetSide); }
int RenderTexture::Height() const { return std::clamp(_height, 1, LargestTargetSide); }

}  // namespace Platform
