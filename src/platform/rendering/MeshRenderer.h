#pragma once

#include "platform/rendering/Renderer.h"

namespace Platform {

/// Draws a mesh where its object is. All renderers of one mesh and material share a draw call.
class MeshRenderer : public Renderer {
 public:
  static void Describe(TypeBuilder<MeshRenderer>& type);

  Handle<Mesh> SharedMesh() const { return _mesh; }
  void SetSharedMesh(Handle<Mesh> mesh) { _mesh = mesh; }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list, int subMesh, Material& material) override;

 protected:
  void HandleWake() override;

 private:
  Handle<Mesh> _mesh;
};

}  // namespace Platform
