/*
 * Describes the fields of text assets and named colours, and registers the content types together
 * with the two scene loading modes. Each Describe names Asset as the base and ties a field's name
 * to its member.
 */
#include "platform/content/ContentTypes.h"

#include "platform/content/NamedColor.h"
#include "platform/content/Scenes.h"
#include "platform/content/TextAsset.h"
#include "platform/content/bundles/AssetBundle.h"
#include "platform/content/bundles/BundleManifest.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void TextAsset::Describe(TypeBuilder<TextAsset>& type) {
  type.Base<Asset>();
  type.Field("Text", &TextAsset::Text);
}

void NamedColor::Describe(TypeBuilder<NamedColor>& type) {
  type.Base<Asset>();
  type.Field("Value", &NamedColor::Value);
}

void RegisterContentTypes() {
  RegisterAll<TextAsset, NamedColor, BundleManifest, Scene>();
  RegisterDerived<AssetBundle, Asset>();
  // The names are given as text, so a renamed enumerator keeps its old name here.
  RegisterEnum<LoadSceneMode>({{"Single", LoadSceneMode::Single}, {"Additive", LoadSceneMode::Additive}});
}

}  // namespace Platform
