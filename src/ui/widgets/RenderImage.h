#pragma once

#include <memory>

#include "platform/ui/graphics/Graphic.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Shows a 3D object in the interface. A camera draws it, besides its own picture, into a texture of this graphic.
/// The object may move and animate; after a change of its renderers or materials, call `SetDirty`.
class RenderImage : public Graphic {
 public:
  static void Describe(TypeBuilder<RenderImage>& type);

  /// The main camera when none is set.
  Handle<Platform::Camera> Camera() const { return _camera; }
  void SetCamera(Handle<Platform::Camera> camera);
  Handle<SceneObject> Target() const { return _target; }
  void SetTarget(Handle<SceneObject> target);
  void SetDirty() { SetMaterialDirty(); }
  /// The forced one, or else the graphic's size.
  glm::ivec2 Resolution() const;

  Handle<Texture> MainTexture() const override;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  void UpdateMaterial() override;

 private:
  void Record(glm::ivec2 resolution);
  void Detach();

  Handle<Platform::Camera> _camera;
  Handle<SceneObject> _target;
  bool _setDirtyOnEnable = true;
  /// Counts when both sides are at least 1.
  Vector2 _forceResolution;
  Handle<RenderTexture> _renderTexture;
  std::shared_ptr<CommandList> _commandBuffer;
};

}  // namespace Tevo::Components::UI
