#pragma once

#include <vector>

#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// A component that cameras draw while it is switched on. Material k draws sub-mesh k.
class Renderer : public Component {
 public:
  static void Describe(TypeBuilder<Renderer>& type);

  const std::vector<Handle<Material>>& SharedMaterials() const { return _materials; }
  void SetSharedMaterials(const std::vector<Handle<Material>>& materials) { _materials = materials; }
  /// The first one, or missing.
  Handle<Material> SharedMaterial() const;
  void SetSharedMaterial(Handle<Material> material);

  /// Replaces shared materials by copies that only this renderer uses, once. They are destroyed with it.
  const std::vector<Handle<Material>>& OwnMaterials();
  Handle<Material> OwnMaterial();

  /// Before any shift by a shader.
  virtual Bounds WorldBounds() const = 0;
  virtual void Draw(DrawList& list, int subMesh, Material& material) = 0;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleDetach() override;
  /// Once a frame, after the late callbacks, for a renderer that answers `IsEffect`.
  virtual void AdvanceEffect(float /*seconds*/) {}
  /// Moves what the effect has left behind in the world.
  virtual void ShiftEffect(Vector3 /*offset*/) {}
  virtual bool IsEffect() const { return false; }

 private:
  friend class Graphics;

  void MakeOwn(Handle<Material>& material);

  std::vector<Handle<Material>> _materials;
  std::vector<Handle<Material>> _copies;
  int _placeAmongEnabled = -1;
};

}  // namespace Platform
