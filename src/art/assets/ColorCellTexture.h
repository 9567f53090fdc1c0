#pragma once

#include <vector>

#include "art/fwd.h"
#include "platform/maths/Color.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Art {

/// A row of plain colours that repeats. An offset of k over their number shows colour k on a mesh without a uv.
class ColorCellTexture : public Texture {
 public:
  ColorCellTexture();
  static void Describe(TypeBuilder<ColorCellTexture>& type);

 protected:
  Pixels Generate() const override;

 private:
  std::vector<Color> _cells;
};

}  // namespace Tevo::Art
