/*
 * Turns authored data into references to bundled content and ties each kind of reference to the
 * type it loads. Reading accepts a short text or a record, then checks the named asset against its
 * bundle. The template instances and the registration further down must both cover a kind before
 * it can be used.
 */
#include "assets/bundles/AssetBundleReference.h"

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/content/AuthoredForm.h"
#include "platform/content/Scenes.h"
#include "platform/content/TextAsset.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

// The first colon splits the text: "ui:icons:Star" gives bundle "ui" and asset "icons:Star". The
// text form has no place of its own for a variant, so it is written into the bundle name, as in
// "ui.hd:Star".
bool ReadAuthored(ValueReader& reader, AssetBundleReference& reference, const Document& written) {
  if (const std::size_t colon = written.Text.find(':'); colon != std::string::npos) {
    reference.AssetBundleName = written.Text.substr(0, colon);
    reference.AssetName = written.Text.substr(colon + 1);
  } else if (written.IsRecord()) {
    reader.ReadFields(TypeOf<AssetBundleReference>(), &reference, written, {"type"});
  } else {
    reader.Expect(false, written, "\"bundle:Asset\"");
  }
  // A reference without an asset name may stand for the bundle alone, so there is nothing to look
  // up.
  if (!reference.AssetName.empty()) reader.CheckBundleHolds(reference.FullBundleName(), reference.AssetName, written);
  return true;
}

template <class... Reference>
void RegisterKinds() {
  (RegisterDerived<Reference, AssetBundleReference>(), ...);
}

}  // namespace

// "ui" with "hd" gives "ui.hd". An empty name stays empty whatever the variant, so ".hd" never
// arises.
std::string BundleNameWithVariant(const std::string& name, const std::string& variant) {
  return name.empty() || variant.empty() ? name : name + "." + variant;
}

void AssetBundleReference::Describe(TypeBuilder<AssetBundleReference>& type) {
  type.Field("AssetBundleName", &AssetBundleReference::AssetBundleName);
  type.Field("AssetBundleVariant", &AssetBundleReference::AssetBundleVariant);
  type.Field("AssetName", &AssetBundleReference::AssetName);
  type.Field("AssetGuid", &AssetBundleReference::AssetGuid);
  type.Attributes(AuthoredForm::Of(ReadAuthored));
}

template <class T>
const TypeInfo* AssetBundleReferenceOf<T>::AssetType() const {
  return &TypeOf<T>();
}

// AssetType is defined in this source file, so other files can link only against the types
// instantiated here.
template struct AssetBundleReferenceOf<Asset>;
template struct AssetBundleReferenceOf<AudioClip>;
template struct AssetBundleReferenceOf<AudioMixer>;
template struct AssetBundleReferenceOf<Material>;
template struct AssetBundleReferenceOf<Scene>;
template struct AssetBundleReferenceOf<SceneObject>;
template struct AssetBundleReferenceOf<Sprite>;
template struct AssetBundleReferenceOf<SpriteAtlas>;
template struct AssetBundleReferenceOf<TextAsset>;
template struct AssetBundleReferenceOf<Texture>;

const TypeInfo* SceneAssetBundleReference::ObjectFieldType() const { return &TypeOf<Object>(); }

void RegisterAssetBundleReferences() {
  RegisterKinds<AudioClipAssetBundleReference, AudioMixerAssetBundleReference, DataAssetAssetBundleReference,
                MaterialAssetBundleReference, SceneAssetBundleReference, SceneObjectAssetBundleReference,
                SpriteAssetBundleReference, SpriteAtlasAssetBundleReference, TextAssetAssetBundleReference,
                Texture2DAssetBundleReference>();
}

}  // namespace Tevo::Vaskor
