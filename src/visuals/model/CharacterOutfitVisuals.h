#pragma once

#include "art/fwd.h"
#include "core/values/ToggleValue.h"
#include "platform/objects/Handle.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

using ToggleMesh = Common::ToggleValue<Handle<Mesh>>;

/// The meshes and the material of an outfit.
struct CharacterOutfitVisuals {
  static void Describe(TypeBuilder<CharacterOutfitVisuals>& type);

  /// Takes from `overrides` what it has, and its extra mesh only when that is switched on.
  static CharacterOutfitVisuals GetOverriddenVisuals(const CharacterOutfitVisuals& base,
                                                     const CharacterOutfitVisuals& overrides);

  /// Fills in the meshes that are not set with the parts of `Look`.
  void TakeMeshesFromLook();

  Handle<Platform::Material> Material;
  Handle<Mesh> HeadMesh;
  Handle<Mesh> MainMesh;
  ToggleMesh ExtraMesh;
  /// The short way to author the three meshes.
  Handle<Art::FigureMesh> Look;
};

}  // namespace Tevo::Vaskor
