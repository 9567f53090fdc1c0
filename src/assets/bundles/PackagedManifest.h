#pragma once

#include <string>

#include "platform/content/bundles/AssetBundle.h"
#include "platform/content/bundles/BundleManifest.h"

namespace Tevo::Vaskor {

/// Takes the manifest out of its bundle, which is closed. Missing, and logged, when either is not there.
Handle<BundleManifest> TakeManifest(const Handle<AssetBundle>& bundle);

/// The manifest of the bundles that are shipped with the game.
struct PackagedManifest {
  static constexpr std::string_view Sha1Key = "ABS_StreamingAssetsManifestBundleSha1_Key";

  /// Reads the manifest bundle at a path of the package and notes its hash in the preferences. Failures are logged.
  static PackagedManifest Load(const std::string& platform, const std::string& path);

  Handle<BundleManifest> Manifest;
  /// Of the bundle's file; empty when that could not be read.
  std::string Sha1;
};

}  // namespace Tevo::Vaskor
