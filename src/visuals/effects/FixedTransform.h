#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Holds its object's position, rotation or scale, whatever its parents and clips do.
class FixedTransform : public Component {
 public:
  static void Describe(TypeBuilder<FixedTransform>& type);

 private:
  void HandleLateFrame() override;

  bool _fixPosition = false;
  bool _localPosition = false;
  Vector3 _position;
  bool _fixRotation = false;
  bool _localRotation = false;
  /// Euler degrees.
  Vector3 _rotation;
  bool _fixScale = false;
  Vector3 _scale{1, 1, 1};
};

}  // namespace Tevo::Vaskor
