#pragma once

#include <vector>

#include "art/interface/Drawing.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Art {

/// A drawing on a texture of its own, for what cannot draw sprites. It is painted when it is first shown.
class DrawnTexture : public Texture {
 public:
  DrawnTexture() { IsPremultiplied = true; }
  static void Describe(TypeBuilder<DrawnTexture>& type);

 protected:
  Pixels Generate() const override;

 private:
  /// In pixels, which are the shapes' units too.
  Vector2 _box{48, 48};
  std::vector<DrawnShape> _shapes;
};

}  // namespace Tevo::Art
