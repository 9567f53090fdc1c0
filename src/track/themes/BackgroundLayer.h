#pragma once

#include "platform/maths/Bounds.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// One piece of a background, centred on its object in x.
class BackgroundLayerObject : public Component {
 public:
  static void Describe(TypeBuilder<BackgroundLayerObject>& type);

  Bounds GetBounds() const;
  void SetMaterial(const Handle<Material>& material);

 private:
  Handle<Renderer> _renderer;
};

/// A filled layer stands edge to edge between the limits; a single one shows one piece at a time.
enum class BgLayerStyle { FillRandom = 0, FillSequential = 1, SingleRandom = 2, SingleSequential = 3 };

struct BackgroundLayer {
  static void Describe(TypeBuilder<BackgroundLayer>& type);

  std::vector<Handle<BackgroundLayerObject>> Templates;
  BgLayerStyle Style = BgLayerStyle::FillRandom;
  /// Sideways, for each unit that the runner moves ahead.
  float Speed = 0;
  Vector3 Offset;
  Color Tint = Colors::White;
};

}  // namespace Tevo::Vaskor
