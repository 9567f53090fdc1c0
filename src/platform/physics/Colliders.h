#pragma once

#include "platform/physics/Collider.h"

namespace Platform {

class BoxCollider final : public Collider {
 public:
  static void Describe(TypeBuilder<BoxCollider>& type);

  Vector3 Size() const { return _size; }
  void SetSize(Vector3 size) { Change(_size, size); }

 private:
  Solids::Shape WorldShape() const override;

  Vector3 _size{1, 1, 1};
};

/// Grows with the largest scale of its object.
class SphereCollider final : public Collider {
 public:
  static void Describe(TypeBuilder<SphereCollider>& type);

  float Radius() const { return _radius; }
  void SetRadius(float radius) { Change(_radius, radius); }

 private:
  Solids::Shape WorldShape() const override;

  float _radius = 0.5f;
};

/// Lies along its object's y axis.
class CapsuleCollider : public Collider {
 public:
  static void Describe(TypeBuilder<CapsuleCollider>& type);

  /// From tip to tip. A capsule lower than twice its radius is a sphere.
  float Height() const { return _height; }
  void SetHeight(float height) { Change(_height, height); }
  float Radius() const { return _radius; }
  void SetRadius(float radius) { Change(_radius, radius); }

 private:
  Solids::Shape WorldShape() const override;

  float _height = 2;
  float _radius = 0.5f;
};

}  // namespace Platform
