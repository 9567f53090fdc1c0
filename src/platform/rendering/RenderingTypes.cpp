/*
 * Makes rendering's enums, assets and components known to the type system in one call. Each enum
 * is registered as pairs of a text name and a value, and each class by its type alone.
 */
#include "platform/rendering/RenderingTypes.h"

#include "platform/rendering/Camera.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/rendering/Sprite.h"
#include "platform/rendering/Trail.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void RegisterRenderingTypes() {
  // The names are written out by hand: an enumerator that is added or renamed in C++ has to be
  // changed here as well.
  RegisterEnum<TextureFilter>(
      {{"Smooth", TextureFilter::Smooth}, {"Sharp", TextureFilter::Sharp}, {"Mipmapped", TextureFilter::Mipmapped}});
  RegisterEnum<TextureWrap>({{"Clamp", TextureWrap::Clamp}, {"Repeat", TextureWrap::Repeat}});
  RegisterEnum<BlendMode>({{"Opaque", BlendMode::Opaque}, {"Blended", BlendMode::Blended}});
  RegisterEnum<CameraClear>({{"Sky", CameraClear::Sky},
                             {"Color", CameraClear::Color},
                             {"Depth", CameraClear::Depth},
                             {"Nothing", CameraClear::Nothing}});
  RegisterEnum<ParticleFacing>(
      {{"Camera", ParticleFacing::Camera}, {"Flight", ParticleFacing::Flight}, {"Object", ParticleFacing::Object}});
  RegisterEnum<EmitterShape>({{"Box", EmitterShape::Box}, {"Ring", EmitterShape::Ring}});
  RegisterAll<Mesh, QuadMesh, Texture, WhiteTexture, RenderTexture, Sprite, SpriteAtlas, Shader, Material>();
  // `Renderer` is not in the list because it is abstract; `SkinnedMeshRenderer`, for one, names it
  // as its base in `Describe`.
  RegisterAll<Camera, MeshRenderer, SkinnedMeshRenderer, ParticleEffect, Trail>();
}

}  // namespace Platform
