#include "art/interface/DrawnTexture.h"

#include <cstring>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void DrawnTexture::Describe(TypeBuilder<DrawnTexture>& type) {
  type.Base<Texture>();
  type.Field("_box", &DrawnTexture::_box);
  type.Field("_shapes", &DrawnTexture::_shapes);
}

Pixels DrawnTexture::Generate() const {
  Painting painting(Rect::FromMinMax({}, _box), 1);
  for (const DrawnShape& shape : _shapes) painting.Paint(shape.Outline(), shape.Brush());
  Pixels pixels(painting.Width(), painting.Height());
  std::memcpy(pixels.Bytes.data(), painting.Pixels().data(), pixels.Bytes.size());
  return pixels;
}

}  // namespace Tevo::Art
