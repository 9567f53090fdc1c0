/*
 * Swaps the materials of a model for copies, cached by the id of their source, and displaces the
 * copies together. Until HandleStart has run the cache is empty, so Displace has no effect and
 * lookups find nothing. The copies belong to this component and are destroyed with it.
 */
#include "track/furniture/TrainMaterialHelper.h"

#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"

namespace Tevo::Vaskor {

void TrainMaterialHelper::HandleStart() {
  for (Renderer* renderer : Owner()->GetComponentsInChildren<Renderer>()) {
    std::vector<Handle<Material>> materials = renderer->SharedMaterials();
    for (Handle<Material>& material : materials)
      if (material) material = CopyOf(*material);
    renderer->SetSharedMaterials(materials);
  }
}

Handle<Material> TrainMaterialHelper::CopyOf(const Material& source) {
  // A reference into the cache, so assigning to it stores the new copy; renderers that share a
  // source thus share one copy.
  Handle<Material>& copy = _materialCache[source.Id()];
  if (!copy) {
    copy = source.Copy();
    copy->SetName("[CACHED]" + source.Name());
  }
  return copy;
}

void TrainMaterialHelper::Displace(float position) {
  for (const auto& [id, copy] : _materialCache) copy->SetVector(MaterialProperty, {0, 0, position, 0});
}

void TrainMaterialHelper::ReleaseOnDestroy() {
  for (const auto& [id, copy] : _materialCache) Destroy(copy);
}

}  // namespace Tevo::Vaskor
