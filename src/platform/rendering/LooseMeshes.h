#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// One sub-mesh that is drawn without a renderer.
struct LooseMesh {
  Handle<Platform::Mesh> Mesh;
  int SubMesh = 0;
  Handle<Platform::Material> Material;
  Matrix4 ToWorld{1};
  int Layer = 0;
  /// Unset: every camera that sees the layer.
  Handle<Platform::Camera> Camera;
};

/// What tools have asked to be drawn in the present frame. Nothing of it is culled.
class LooseMeshes : public Module {
 public:
  void Add(const LooseMesh& mesh);
  std::span<const LooseMesh> OfThisFrame() const;

 private:
  std::vector<LooseMesh> _meshes;
  std::int64_t _frame = -1;
};

}  // namespace Platform
