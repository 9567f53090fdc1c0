/*
 * Keeps a renderer's materials and lists it with the graphics module while it is enabled. Shared
 * materials are handed out as they are; asking for own ones swaps the slot for a copy, and
 * `_copies` remembers it until the renderer is detached.
 */
#include "platform/rendering/Renderer.h"

#include <algorithm>

#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Renderer::Describe(TypeBuilder<Renderer>& type) {
  type.Base<Component>();
  type.Field("_materials", &Renderer::_materials);
}

Handle<Material> Renderer::SharedMaterial() const {
  return _materials.empty() ? Handle<Material>() : _materials.front();
}

void Renderer::SetSharedMaterial(Handle<Material> material) {
  if (_materials.empty()) _materials.emplace_back();
  _materials.front() = material;
}

const std::vector<Handle<Material>>& Renderer::OwnMaterials() {
  for (Handle<Material>& material : _materials) MakeOwn(material);
  return _materials;
}

Handle<Material> Renderer::OwnMaterial() {
  if (!_materials.empty()) MakeOwn(_materials.front());
  return SharedMaterial();
}

void Renderer::MakeOwn(Handle<Material>& material) {
  // A slot that holds a copy already is left alone, while a shared material that was set later is
  // copied in its turn.
  if (material && std::find(_copies.begin(), _copies.end(), material) == _copies.end())
    material = _copies.emplace_back(material->Copy());
}

void Renderer::HandleEnable() { ModuleOf<Graphics>().Add(*this); }
void Renderer::HandleDisable() { ModuleOf<Graphics>().Remove(*this); }

void Renderer::HandleDetach() {
  // Copies that have since been replaced in `_materials` are still listed here, and so are
  // destroyed too.
  for (const Handle<Material>& copy : _copies) Destroy(copy);
}

}  // namespace Platform
