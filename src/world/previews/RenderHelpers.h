#pragma once

#include "platform/fwd.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Tevo::RenderHelpers {

// These draw the meshes of a template for one frame, without making a copy of it. An unset camera stands for all.

/// How a template is set down at its origin: scaled, shifted along the origin's axes, and turned in the world.
struct Placement {
  Vector3 Offset{0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1};
};

/// Inactive parts too. Nothing without a template.
void RenderTemplate(const Handle<Camera>& camera, const SceneObject* model, const SceneObject& origin,
                    const Placement& placement = {});
void RenderMeshInTemplate(const Handle<Camera>& camera, const Renderer& renderer, const SceneObject& model,
                          const SceneObject& origin, const Placement& placement = {});
void RenderMesh(const Handle<Camera>& camera, const Renderer& renderer, const Matrix4& matrix);
/// Missing for a renderer that has none, such as a trail.
Handle<Mesh> GetMesh(const Renderer& renderer);

}  // namespace Tevo::RenderHelpers
