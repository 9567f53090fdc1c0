#pragma once

#include <string>

#include "platform/fwd.h"

namespace Tevo::Vaskor {

enum class LoadOperations { LoadAsset, LoadAllAssets, LoadAllAssetsWithSubAssets };

/// What is to be taken out of a bundle.
struct AssetQuery {
  static constexpr const char* FailureText = "Impossible to load the asset from the bundle !!";

  /// Logs that the bundle does not have it.
  void LogFailure() const;

  std::string SourceAssetBundleName;
  std::string AssetName;
  /// Null for any.
  const TypeInfo* AssetType = nullptr;
  LoadOperations Operation = LoadOperations::LoadAsset;
};

}  // namespace Tevo::Vaskor
