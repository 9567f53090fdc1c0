/*
 * Combines the meshes and material of outfits, either by laying one set over another field by
 * field or by filling gaps from the parts of a figure.
 */
#include "visuals/model/CharacterOutfitVisuals.h"

#include "art/figures/FigureMesh.h"
#include "platform/rendering/Material.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CharacterOutfitVisuals::Describe(TypeBuilder<CharacterOutfitVisuals>& type) {
  type.Field("Material", &CharacterOutfitVisuals::Material);
  type.Field("HeadMesh", &CharacterOutfitVisuals::HeadMesh);
  type.Field("MainMesh", &CharacterOutfitVisuals::MainMesh);
  type.Field("ExtraMesh", &CharacterOutfitVisuals::ExtraMesh);
  type.Field("Look", &CharacterOutfitVisuals::Look);
}

// Overrides that hold only a material keep all the meshes of `base`. An extra mesh that is
// switched on wins even if its mesh is null. The result has no `Look`, so meshes must be taken
// from the looks before merging.
CharacterOutfitVisuals CharacterOutfitVisuals::GetOverriddenVisuals(const CharacterOutfitVisuals& base,
                                                                    const CharacterOutfitVisuals& overrides) {
  return {.Material = overrides.Material ? overrides.Material : base.Material,
          .HeadMesh = overrides.HeadMesh ? overrides.HeadMesh : base.HeadMesh,
          .MainMesh = overrides.MainMesh ? overrides.MainMesh : base.MainMesh,
          .ExtraMesh = overrides.ExtraMesh.On ? overrides.ExtraMesh : base.ExtraMesh};
}

void CharacterOutfitVisuals::TakeMeshesFromLook() {
  if (!Look) return;
  if (!HeadMesh) HeadMesh = Look->MeshOf(Art::FigurePart::Head);
  if (!MainMesh) MainMesh = Look->MeshOf(Art::FigurePart::Body);
  // A switched-off extra mesh counts as not set, whatever mesh it holds.
  if (!ExtraMesh.On) ExtraMesh = {true, Look->MeshOf(Art::FigurePart::Flyer)};
}

}  // namespace Tevo::Vaskor
