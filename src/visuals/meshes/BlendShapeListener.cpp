/*
 * Turns the local placement of a controller object into blend shape weights, frame by frame. Clips
 * move the controller, and each connection ties one number of it to one shape. Without a
 * controller or a mesh the weights stay untouched.
 */
#include "visuals/meshes/BlendShapeListener.h"

#include <cmath>

#include "platform/maths/Scalar.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void BlendShapeListener::BlendShapeConnection::Describe(TypeBuilder<BlendShapeConnection>& type) {
  type.Field("Source", &BlendShapeConnection::Source);
  type.Field("TargetIndex", &BlendShapeConnection::TargetIndex);
}

void BlendShapeListener::Describe(TypeBuilder<BlendShapeListener>& type) {
  type.Base<Component>();
  type.Field("_connections", &BlendShapeListener::_connections);
  type.Field("_adjustBlendShapes", &BlendShapeListener::_adjustBlendShapes);
}

void BlendShapeListener::HandleWake() { _renderer = GetComponent<SkinnedMeshRenderer>(); }

// A disabled connection writes nothing, so its shape keeps its weight until another writer, such
// as the blink controller, sets it.
void BlendShapeListener::SetBlendShapeEnabled(int index, bool isEnabled) {
  for (BlendShapeConnection& connection : _connections)
    if (connection.TargetIndex == index) connection.Disabled = !isEnabled;
}

void BlendShapeListener::HandleFrame() {
  if (!_blendShapeController || !_renderer || !_renderer->SharedMesh()) return;
  for (const BlendShapeConnection& connection : _connections) {
    if (connection.Disabled || connection.TargetIndex >= _renderer->SharedMesh()->BlendShapeCount()) continue;
    const float value = Read(connection.Source);
    // When adjusted, -0.3 gives weight 30 and 1.4 gives 100; otherwise the number is the weight
    // itself.
    _renderer->SetBlendShapeWeight(connection.TargetIndex, _adjustBlendShapes ? Clamp01(std::abs(value)) * 100 : value);
  }
}

float BlendShapeListener::Read(BlendShapeControlParameter source) const {
  const SceneObject& control = *_blendShapeController;
  const Quaternion& rotation = control.LocalRotation();
  const Vector3 triples[] = {control.LocalPosition(), {rotation.x, rotation.y, rotation.z}, control.LocalScale()};
  const auto index = static_cast<unsigned>(source);
  // Rotation_Y is 4: 4 / 3 picks the rotation, 4 % 3 its y. A negative source becomes a huge
  // unsigned number and reads as 0.
  return index < 9 ? triples[index / 3][index % 3] : 0;
}

}  // namespace Tevo::Vaskor
