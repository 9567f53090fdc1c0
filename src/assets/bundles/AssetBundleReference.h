#pragma once

#include <string>

#include "platform/fwd.h"

namespace Platform {
class AudioClip;
class AudioMixer;
class Material;
struct Scene;
class Sprite;
class SpriteAtlas;
class TextAsset;
class Texture;
}  // namespace Platform

namespace Tevo::Vaskor {

/// "name.variant", or the name alone when the variant is empty.
std::string BundleNameWithVariant(const std::string& name, const std::string& variant);

/// Points at content inside a bundle without loading it. Authored as its fields, or as the text "bundle:Asset".
struct AssetBundleReference {
  static void Describe(TypeBuilder<AssetBundleReference>& type);

  AssetBundleReference() = default;
  AssetBundleReference(const AssetBundleReference&) = default;
  AssetBundleReference& operator=(const AssetBundleReference&) = default;
  virtual ~AssetBundleReference() = default;

  /// The type to load.
  virtual const TypeInfo* AssetType() const { return nullptr; }
  /// The type that tools offer when the asset is picked.
  virtual const TypeInfo* ObjectFieldType() const { return nullptr; }
  std::string FullBundleName() const { return BundleNameWithVariant(AssetBundleName, AssetBundleVariant); }

  std::string AssetBundleName;
  std::string AssetBundleVariant;
  std::string AssetName;
  /// Only for tools.
  std::string AssetGuid;
};

/// A new kind of it gets a line in AssetBundleReference.cpp.
template <class T>
struct AssetBundleReferenceOf : AssetBundleReference {
  const TypeInfo* AssetType() const override;
  const TypeInfo* ObjectFieldType() const override { return AssetType(); }
};

struct AudioClipAssetBundleReference : AssetBundleReferenceOf<AudioClip> {};
struct AudioMixerAssetBundleReference : AssetBundleReferenceOf<AudioMixer> {};
struct DataAssetAssetBundleReference : AssetBundleReferenceOf<Asset> {};
struct MaterialAssetBundleReference : AssetBundleReferenceOf<Material> {};
struct SceneObjectAssetBundleReference : AssetBundleReferenceOf<SceneObject> {};
struct SpriteAssetBundleReference : AssetBundleReferenceOf<Sprite> {};
struct SpriteAtlasAssetBundleReference : AssetBundleReferenceOf<SpriteAtlas> {};
struct TextAssetAssetBundleReference : AssetBundleReferenceOf<TextAsset> {};
struct Texture2DAssetBundleReference : AssetBundleReferenceOf<Texture> {};
struct SceneAssetBundleReference : AssetBundleReferenceOf<Scene> {
  const TypeInfo* ObjectFieldType() const override;
};

void RegisterAssetBundleReferences();

}  // namespace Tevo::Vaskor
