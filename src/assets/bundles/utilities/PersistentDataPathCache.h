#pragma once

#include <string>
#include <string_view>

#include "platform/content/bundles/AssetBundle.h"

/// Bundle files in the player's data folder. A name that would leave it does not exist, and writing or deleting it
/// throws.
namespace Tevo::Vaskor::PersistentDataPathCache {

bool Exists(const std::string& bundleName);
void WriteAssetBundle(const std::string& bundleName, std::string_view bytes);
void WriteAssetBundle(const std::string& bundleName, const AssetBundle& bundle);
void DeleteAssetBundle(const std::string& bundleName);

}  // namespace Tevo::Vaskor::PersistentDataPathCache
