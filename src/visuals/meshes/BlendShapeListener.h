#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Drives blend shapes of the skinned mesh on its object from the local placement of an object that clips move.
class BlendShapeListener : public Component {
 public:
  /// Those of the rotation are parts of its quaternion.
  enum class BlendShapeControlParameter {
    Position_X,
    Position_Y,
    Position_Z,
    Rotation_X,
    Rotation_Y,
    Rotation_Z,
    Scale_X,
    Scale_Y,
    Scale_Z
  };

  struct BlendShapeConnection {
    static void Describe(TypeBuilder<BlendShapeConnection>& type);

    BlendShapeControlParameter Source = BlendShapeControlParameter::Position_X;
    int TargetIndex = 0;
    bool Disabled = false;
  };

  static void Describe(TypeBuilder<BlendShapeListener>& type);

  virtual void AssignController(SceneObject* controller) { _blendShapeController = controller; }
  void SetBlendShapeEnabled(int index, bool isEnabled);

 private:
  void HandleWake() override;
  void HandleFrame() override;

  float Read(BlendShapeControlParameter source) const;

  std::vector<BlendShapeConnection> _connections;
  /// Takes a value's size, from 0 to 1, as the share of the full weight.
  bool _adjustBlendShapes = true;

  Handle<SkinnedMeshRenderer> _renderer;
  Handle<SceneObject> _blendShapeController;
};

}  // namespace Tevo::Vaskor
