#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Merges the meshes of the renderers that use one material when it starts, so that they take one draw call.
class MeshCombineGroup : public Component {
 public:
  static void Describe(TypeBuilder<MeshCombineGroup>& type);

 private:
  void HandleStart() override;
  void ReleaseOnDestroy() override;

  Handle<Material> _material;
  /// Draws the result; added when missing.
  Handle<MeshRenderer> _renderer;
  /// When empty, all that are active on and below its object.
  std::vector<Handle<MeshRenderer>> _renderers;

  Handle<Mesh> _mesh;
};

}  // namespace Tevo::Vaskor
