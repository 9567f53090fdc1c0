#include "art/assets/ColorCellTexture.h"

#include "platform/rendering/Pixels.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

ColorCellTexture::ColorCellTexture() {
  Filter = TextureFilter::Sharp;
  Wrap = TextureWrap::Repeat;
}

void ColorCellTexture::Describe(TypeBuilder<ColorCellTexture>& type) {
  type.Base<Texture>();
  type.Field("_cells", &ColorCellTexture::_cells);
}

// Each cell is centred on its offset, so that rounding cannot tip a sample into the neighbour.
Pixels ColorCellTexture::Generate() const {
  const int count = static_cast<int>(_cells.size());
  Pixels row(2 * count, 1);
  for (int x = 0; x < row.Width; ++x) row.Set(x, 0, _cells[(x + 1) / 2 % count]);
  return row;
}

}  // namespace Tevo::Art
