#pragma once

#include "platform/ui/graphics/Graphic.h"

namespace Platform {

/// Draws four shifted copies of its graphic behind it. For a wide rim round letters, labels have their own.
class Outline : public MeshEffect {
 public:
  static void Describe(TypeBuilder<Outline>& type);

  Color EffectColor() const { return _effectColor; }
  void SetEffectColor(Color color);

  void ModifyMesh(GraphicMesh& mesh) override;

 private:
  Color _effectColor{0, 0, 0, 0.5f};
  Vector2 _distance{2, 2};
};

}  // namespace Platform
