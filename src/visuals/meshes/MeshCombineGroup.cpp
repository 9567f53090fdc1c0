/*
 * Bakes many small renderers into one mesh at start. Each part that fits is moved into the space
 * of the group's object, appended to one geometry and switched off, and the group's own renderer
 * then draws the sum. The parts are read only once, so moving one later does not change the
 * picture.
 */
#include "visuals/meshes/MeshCombineGroup.h"

#include "platform/console/Console.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MeshCombineGroup::Describe(TypeBuilder<MeshCombineGroup>& type) {
  type.Base<Component>();
  type.Field("_material", &MeshCombineGroup::_material);
  type.Field("_renderer", &MeshCombineGroup::_renderer);
  type.Field("_renderers", &MeshCombineGroup::_renderers);
}

void MeshCombineGroup::HandleStart() {
  constexpr int VertexLimit = 65000;  // Indices have 16 bits.
  if (!_renderer) _renderer = Owner()->AddComponent<MeshRenderer>();
  _renderer->SetSharedMaterial(_material);
  if (_renderers.empty()) _renderers = Owner()->GetComponentsInChildren<MeshRenderer>();

  Geometry merged;
  const Matrix4 toLocal = Owner()->WorldToLocal();
  for (MeshRenderer* part : _renderers) {
    if (!part || !part->SharedMesh() || part->SharedMaterials().size() > 1 || part->SharedMaterial() != _material)
      continue;
    // With 60000 vertices gathered, a part of 5000 reaches the limit and ends the search. That
    // part and all after it stay enabled and draw themselves.
    if (std::ssize(merged.Vertices) + part->SharedMesh()->VertexCount() >= VertexLimit) {
      Console::WriteWarning("Max combined vertex count exceeded {0}", Name());
      break;
    }
    // Its one material draws the first sub-mesh only.
    Geometry drawn = part->SharedMesh()->Data();
    const SubMesh first = drawn.SubMeshAt(0);
    drawn.Indices = {drawn.Indices.begin() + first.First, drawn.Indices.begin() + first.First + first.Count};
    // The old ranges refer to the full index list, which has just been cut down.
    drawn.SubMeshes.clear();
    merged.Merge(drawn, toLocal * part->Owner()->LocalToWorld());
    part->SetEnabled(false);
  }

  _mesh = CreateAsset<Mesh>(Name());
  _mesh->SetData(std::move(merged));
  _renderer->SetSharedMesh(_mesh);
  // The group's renderer may be among the parts, and the loop has then switched it off.
  _renderer->SetEnabled(true);
}

void MeshCombineGroup::ReleaseOnDestroy() { Destroy(_mesh); }

}  // namespace Tevo::Vaskor
