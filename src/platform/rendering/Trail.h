#pragma once

#include "platform/maths/Curve.h"
#include "platform/maths/Gradient.h"
#include "platform/rendering/Renderer.h"

namespace Platform {

/// A ribbon along the way that its object has come, turned towards the camera.
class Trail : public Renderer {
 public:
  static void Describe(TypeBuilder<Trail>& type);

  /// While it is off the ribbon fades where it is; switching it on again starts a new piece.
  bool Emitting = true;
  /// Seconds that a point of the ribbon lasts.
  float Lifetime = .5f;
  float Width = 1;
  /// The least distance between points.
  float Spacing = .5f;
  /// A jump further than this in one frame leaves a gap.
  float LongestStep = 500;
  /// Both over a point's life from 0 to 1, which is also the texture's u.
  Curve WidthOverLife = Curve::Linear(0, 1, 1, 0);
  Gradient ColorOverLife;

  void Clear() { _points.clear(); }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list, int subMesh, Material& material) override;

 protected:
  void HandleDisable() override;
  void AdvanceEffect(float seconds) override;
  void ShiftEffect(Vector3 offset) override;
  bool IsEffect() const override { return true; }

 private:
  struct Point {
    Vector3 Position;
    float Age;
    bool JoinsPrevious;
  };

  void Extend(Vector3 position);

  std::vector<Point> _points;  // Oldest first.
  bool _wasEmitting = false;
};

}  // namespace Platform
