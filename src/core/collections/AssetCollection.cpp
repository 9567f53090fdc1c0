/*
 * Describes the part of an asset collection that does not depend on its element type: the settings
 * for a tool. The list itself and the default asset are described by the AssetCollection template.
 */
#include "core/collections/AssetCollection.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::AssetCollections {

void AssetCollectionConfiguration::Describe(TypeBuilder<AssetCollectionConfiguration>& type) {
  // Changing these settings does not alter what GetAsset finds, since the lookup reads only
  // _loadedAssets and DefaultAsset.
  type.Field("IncludeAssets", &AssetCollectionConfiguration::IncludeAssets);
  type.Field("IncludeFolders", &AssetCollectionConfiguration::IncludeFolders);
  type.Field("ExcludeFolders", &AssetCollectionConfiguration::ExcludeFolders);
  type.Field("ClearOnReload", &AssetCollectionConfiguration::ClearOnReload);
  type.Field("SortOnReload", &AssetCollectionConfiguration::SortOnReload);
  type.Field("UseIncludeAndExcludeFolders", &AssetCollectionConfiguration::UseIncludeAndExcludeFolders);
}

void AssetCollectionBase::Describe(TypeBuilder<AssetCollectionBase>& type) {
  type.Base<Asset>();
  type.Field("Configuration", &AssetCollectionBase::Configuration);
}

}  // namespace Tevo::Components::AssetCollections
