/*
 * Draws a scene object into a texture that this graphic shows. SetDirty marks the material, and
 * UpdateMaterial then replaces the texture if needed, records the draw commands and hangs them on
 * the camera. The list stays there until Detach takes it off, so the texture it draws into must
 * outlive it.
 */
#include "ui/widgets/RenderImage.h"

#include "platform/rendering/Camera.h"
#include "platform/rendering/CommandList.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

void RenderImage::Describe(TypeBuilder<RenderImage>& type) {
  type.Base<Graphic>();
  type.Field("_camera", &RenderImage::_camera);
  type.Field("_target", &RenderImage::_target);
  type.Field("_setDirtyOnEnable", &RenderImage::_setDirtyOnEnable);
  type.Field("_forceResolution", &RenderImage::_forceResolution);
  type.Operation("SetDirty", &RenderImage::SetDirty);
}

void RenderImage::SetCamera(Handle<Platform::Camera> camera) {
  if (camera == _camera) return;
  // Detach looks for the list on the current camera, so the list has to move along with the field.
  if (_commandBuffer && _camera) _camera->RemoveCommandList(_commandBuffer);
  _camera = camera;
  if (_commandBuffer && _camera) _camera->AddCommandList(_commandBuffer);
}

void RenderImage::SetTarget(Handle<SceneObject> target) {
  _target = target;
  SetDirty();
}

glm::ivec2 RenderImage::Resolution() const {
  return _forceResolution.x >= 1 && _forceResolution.y >= 1 ? _forceResolution : PixelSnappedRect().Size();
}

Handle<Texture> RenderImage::MainTexture() const { return _renderTexture; }

void RenderImage::HandleEnable() {
  Graphic::HandleEnable();
  if (_setDirtyOnEnable) SetDirty();
}

void RenderImage::HandleDisable() {
  Graphic::HandleDisable();
  // Detach first, or the camera would still hold commands that draw into a destroyed texture.
  Detach();
  Destroy(_renderTexture);
}

void RenderImage::UpdateMaterial() {
  if (!_camera) _camera = Platform::Camera::Main();
  if (_target && _camera) {
    // Takes off the previous list, which would otherwise go on drawing beside the new one.
    Detach();
    const glm::ivec2 resolution = Resolution();
    // One that still fits in one direction is kept, and its picture stretched in the other.
    if (_renderTexture && _renderTexture->Width() != resolution.x && _renderTexture->Height() != resolution.y)
      Destroy(_renderTexture);
    // After a texture of 256 by 256, a size of 256 by 128 keeps it, while 128 by 128 makes a new
    // one.
    if (!_renderTexture) _renderTexture = RenderTexture::Create(resolution.x, resolution.y);
    Record(resolution);
    _camera->AddCommandList(_commandBuffer);
  }
  // Comes last, so that MainTexture already returns the new texture.
  Graphic::UpdateMaterial();
}

void RenderImage::Record(glm::ivec2 resolution) {
  _commandBuffer = std::make_shared<CommandList>();
  _commandBuffer->SetTarget(_renderTexture);
  // Transparent, so that the interface behind shows wherever the object covers nothing.
  _commandBuffer->Clear(true, Platform::Color(0, 0, 0, 0));
  if (resolution.x >= 1 && resolution.y >= 1) {
    // The camera's height of view, with the width that this graphic's shape asks for.
    Matrix4 projection = _camera->ProjectionMatrix();
    // With a height scale of 2 and a size of 400 by 200, the width scale becomes 1, which keeps
    // the object's proportions.
    projection[0][0] = projection[1][1] * static_cast<float>(resolution.y) / static_cast<float>(resolution.x);
    _commandBuffer->SetProjection(projection);
  }
  for (const Handle<Renderer>& renderer : _target->GetComponentsInChildren<Renderer>()) {
    const auto& materials = renderer->SharedMaterials();
    // One draw for each filled material slot. Whether a renderer is enabled is read now, at
    // recording, not when the camera draws.
    for (int slot = 0; renderer->IsEnabled() && slot < std::ssize(materials); ++slot)
      if (materials[slot]) _commandBuffer->DrawRenderer(renderer, materials[slot], slot);
  }
}

void RenderImage::Detach() {
  // The field is emptied in the same step, so a second call does nothing.
  if (const auto list = std::exchange(_commandBuffer, nullptr); list && _camera) _camera->RemoveCommandList(list);
}

}  // namespace Tevo::Components::UI
