#pragma once

#include <algorithm>
#include <string>

#include "platform/objects/Handle.h"

namespace Tevo::Vaskor {

/// A loaded asset with the names it came from. Handing it back to the system drops the asset's reference again.
template <class T>
struct BundledAsset {
  /// A bundle name with exactly one dot is a name and a variant.
  BundledAsset(std::string bundleName, std::string assetName, Handle<T> asset)
      : AssetBundleName(std::move(bundleName)), AssetName(std::move(assetName)), Asset(asset) {
    if (std::count(AssetBundleName.begin(), AssetBundleName.end(), '.') != 1) return;
    const std::size_t dot = AssetBundleName.find('.');
    AssetBundleVariant = AssetBundleName.substr(dot + 1);
    AssetBundleName.resize(dot);
  }

  std::string AssetBundleName;
  std::string AssetBundleVariant;
  std::string AssetName;
  Handle<T> Asset;
};

}  // namespace Tevo::Vaskor
