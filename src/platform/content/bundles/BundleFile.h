#pragma once

#include <string>
#include <string_view>

#include "platform/content/bundles/BundleContents.h"
#include "platform/content/bundles/Hash128.h"

/// A bundle on disk: a signature with the format's version, the hash of the payload, and the deflated payload.
/// The payload holds documents that are parsed already, so loading needs no parser. Usable from any thread.
namespace Platform::BundleFile {

/// Where the packer puts things, relative to the package.
inline constexpr std::string_view ResourcesPath = "resources.bundle";
inline constexpr std::string_view BundlesFolder = "AssetBundles/android";
inline constexpr std::string_view ManifestBundle = "android";

std::string Write(const BundleContents& contents);

/// Throws FormatError for a file that is cut, damaged, too large, or not the version that a valid `expected` names.
BundleContents Read(std::string_view file, Hash128 expected = {});

/// The hash that the file claims.
Hash128 HashOf(std::string_view file);

/// The payload alone, neither compressed nor guarded by a hash.
std::string WritePayload(const BundleContents& contents);
BundleContents ReadPayload(std::string_view payload);

}  // namespace Platform::BundleFile
