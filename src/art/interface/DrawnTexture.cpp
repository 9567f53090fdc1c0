/*
 * Paints its shapes in list order, one pixel to the unit, on a board whose top left corner is the
 * origin, and returns the finished pixels.
 */
#include "art/interface/DrawnTexture.h"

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
  return painting.ToPixels();
}

}  // namespace Tevo::Art
