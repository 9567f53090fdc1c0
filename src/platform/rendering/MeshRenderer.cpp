#include "platform/rendering/MeshRenderer.h"

#include "platform/rendering/DrawList.h"
#include "platform/rendering/Mesh.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void MeshRenderer::Describe(TypeBuilder<MeshRenderer>& type) {
  type.Base<Renderer>();
  type.Field("_mesh", &MeshRenderer::_mesh);
}

void MeshRenderer::HandleWake() {
  // Pools wake their objects before a run; generating now keeps that work out of the run's frames.
  if (_mesh) _mesh->Levels();
}

Bounds MeshRenderer::WorldBounds() const {
  return (_mesh ? _mesh->LocalBounds() : Bounds()).Transformed(Owner()->LocalToWorld());
}

void MeshRenderer::Draw(DrawList& list, int subMesh, Material& material) {
  if (_mesh) list.AddMesh(*_mesh, subMesh, material, Owner()->LocalToWorld());
}

}  // namespace Platform
