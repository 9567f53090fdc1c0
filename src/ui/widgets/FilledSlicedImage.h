#pragma once

#include "platform/ui/graphics/Image.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// An image that is nine-sliced and filled at once: a bar whose round caps keep their shape while it grows.
/// It fills horizontally or vertically; with another method it shows whole.
class FilledSlicedImage : public Image {
 public:
  static void Describe(TypeBuilder<FilledSlicedImage>& type);

 private:
  void BuildMesh(GraphicMesh& mesh) override;
};

}  // namespace Tevo::Components::UI
