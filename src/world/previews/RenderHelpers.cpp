/*
 * Queues the meshes of a template for drawing at another place, while the template itself stays
 * where it is. RenderTemplate walks the renderers, RenderMeshInTemplate works out the matrix for
 * each, and RenderMesh adds one entry per submesh to the LooseMeshes module.
 */
#include "world/previews/RenderHelpers.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "platform/objects/SceneObject.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/LooseMeshes.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/SkinnedMeshRenderer.h"

namespace Tevo::RenderHelpers {

void RenderTemplate(const Handle<Camera>& camera, const SceneObject* model, const SceneObject& origin,
                    const Placement& placement) {
  if (!model) return;
  for (const auto& renderer : model->GetComponentsInChildren<Renderer>(Inactive::Include))
    RenderMeshInTemplate(camera, *renderer, *model, origin, placement);
}

void RenderMeshInTemplate(const Handle<Camera>& camera, const Renderer& renderer, const SceneObject& model,
                          const SceneObject& origin, const Placement& placement) {
  const auto shift = [](Vector3 offset) { return glm::translate(Matrix4(1), offset); };
  const Vector3 pivot = origin.Position() + placement.Offset;
  // Read from right to left: the pivot goes to the world's origin, the turn happens there, and the
  // pivot goes back. Without the two shifts the model would swing round the world's origin.
  const Matrix4 turn = shift(pivot) * glm::mat4_cast(placement.Rotation) * shift(-pivot);
  // The scale applies before the offset, so the offset is not scaled: with scale 2 and offset 1, a
  // point at 3 lands at 7, not at 8.
  const Matrix4 setDown = origin.LocalToWorld() * glm::scale(shift(placement.Offset), placement.Scale);
  // The two matrices on the right give the renderer's place relative to the template's root, so it
  // does not matter where the template stands. For a renderer on the root itself they cancel out.
  RenderMesh(camera, renderer, turn * setDown * model.WorldToLocal() * renderer.Owner()->LocalToWorld());
}

void RenderMesh(const Handle<Camera>& camera, const Renderer& renderer, const Matrix4& matrix) {
  const Handle<Mesh> mesh = GetMesh(renderer);
  if (!mesh || !renderer.SharedMaterial()) return;
  const auto& materials = renderer.SharedMaterials();
  // Materials and submeshes are paired by index and the surplus of either is skipped: three
  // materials on a mesh with two submeshes give two entries.
  for (int index = 0; index < std::min(static_cast<int>(materials.size()), mesh->Data().SubMeshCount()); ++index)
    ModuleOf<LooseMeshes>().Add({mesh, index, materials[index], matrix, renderer.Owner()->Layer(), camera});
}

Handle<Mesh> GetMesh(const Renderer& renderer) {
  if (const auto* plain = dynamic_cast<const MeshRenderer*>(&renderer)) return plain->SharedMesh();
  if (const auto* skinned = dynamic_cast<const SkinnedMeshRenderer*>(&renderer)) return skinned->SharedMesh();
  return nullptr;
}

}  // namespace Tevo::RenderHelpers
