#pragma once

#include "platform/ui/graphics/Graphic.h"

namespace Platform {

/// Covers its rectangle with its colour, except for a rounded hole that follows another rectangle.
/// The hole is only to look through: the mask takes hits there like anywhere else.
class HoleMask : public Graphic {
 public:
  static void Describe(TypeBuilder<HoleMask>& type);

  /// While it is missing or inactive there is no hole.
  void SetHole(Handle<Rectangle> hole) { _hole = hole; }

 protected:
  void BuildMesh(GraphicMesh& mesh) override;
  void CheckForChanges() override;

 private:
  void AddCorner(GraphicMesh& mesh, Vector2 corner, Vector2 inward, float radius) const;

  Handle<Rectangle> _hole;
  float _cornerRadius = 36;

  Rect _opening;  // The hole in the mask's own space.
};

}  // namespace Platform
