/*
 * Swaps the materials of renderers and returns the replaced ones, so that a caller can put them
 * back, and moves the texture offset of a group of materials together. Lists are matched by index,
 * so the same renderers must be passed in the same order both times. An empty entry means that
 * there is nothing to put back.
 */
#include "visuals/effects/TeleportEffectHelper.h"

#include <algorithm>

#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"

namespace Tevo::Vaskor {

namespace TeleportEffectHelper {

Materials AssignMaterialToAll(const Renderers& renderers, Material* material) {
  Materials replaced(renderers.size());
  for (std::size_t index = 0; index < renderers.size(); ++index) {
    Renderer* renderer = renderers[index];
    if (!renderer) continue;
    // Assigning the same material twice returns only empty entries the second time, so the list
    // from the first call is the one to keep for undoing it.
    if (renderer->SharedMaterial() != material) replaced[index] = renderer->SharedMaterial();
    renderer->SetSharedMaterial(material);
  }
  return replaced;
}

void AssignMaterials(const Renderers& renderers, const Materials& materials) {
  if (renderers.size() != materials.size()) return;
  for (std::size_t index = 0; index < renderers.size(); ++index)
    if (renderers[index] && materials[index]) renderers[index]->SetSharedMaterial(materials[index]);
}

Materials ReassignMaterial(Renderer& renderer, const Materials& materials) {
  Materials slots = renderer.SharedMaterials();
  Materials replaced(slots.size());
  // Also keeps size() - 1 below from wrapping round at zero.
  if (materials.empty()) return replaced;
  for (std::size_t slot = 0; slot < slots.size(); ++slot) {
    // With two materials and four slots the indices are 0, 1, 1, 1.
    const Handle<Material>& material = materials[std::min(slot, materials.size() - 1)];
    if (slots[slot] != material) replaced[slot] = std::exchange(slots[slot], material);
  }
  // The slots were changed in a local copy and take effect only here.
  renderer.SetSharedMaterials(slots);
  return replaced;
}

void SetEnabled(const Renderers& renderers, bool isEnabled) {
  for (Renderer* renderer : renderers)
    if (renderer) renderer->SetEnabled(isEnabled);
}

}  // namespace TeleportEffectHelper

ColorCells::ColorCells(const TeleportEffectHelper::Renderers& board, const TeleportEffectHelper::Renderers& effects,
                       bool runAlongX)
    : _runAlongX(runAlongX) {
  // The board comes first, so Offset reads a board material if there is one.
  for (const TeleportEffectHelper::Renderers* renderers : {&board, &effects})
    for (Renderer* renderer : *renderers)
      if (renderer && renderer->SharedMaterial()) _materials.push_back(renderer->OwnMaterial());
}

float ColorCells::Offset() const {
  if (_materials.empty() || !_materials.front()) return 0;
  return _materials.front()->GetTextureOffset("_MainTex")[_runAlongX ? 0 : 1];
}

// The other axis is set to 0.
void ColorCells::SetOffset(float offset) const {
  for (Material* material : _materials)
    if (material) material->SetTextureOffset("_MainTex", _runAlongX ? Vector2(offset, 0) : Vector2(0, offset));
}

}  // namespace Tevo::Vaskor
