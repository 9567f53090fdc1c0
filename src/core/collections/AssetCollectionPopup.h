#pragma once

#include <optional>
#include <string>

#include "platform/fwd.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Components::AssetCollections {

/// Tells a tool that a field's value is chosen from the entries of a collection. The game does not read it.
struct AssetCollectionPopupAttribute : Attribute {
  AssetCollectionPopupAttribute(const TypeInfo& type, std::string name, bool includeNullAsset = false,
                                std::optional<std::string> parentfolder = {})
      : AssetCollectionType(&type),
        AssetCollectionName(std::move(name)),
        IncludeNullAsset(includeNullAsset),
        Parentfolder(std::move(parentfolder)) {}

  const TypeInfo* AssetCollectionType;
  std::string AssetCollectionName;
  /// Whether "none" is on offer too.
  bool IncludeNullAsset;
  std::optional<std::string> Parentfolder;
};

}  // namespace Tevo::Components::AssetCollections
