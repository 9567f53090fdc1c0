#pragma once

#include <functional>
#include <string>

#include "platform/objects/Asset.h"

namespace Tevo::Common {

/// An asset that equals every other named asset of its name, also a copy from another bundle.
/// Compare handles: raw pointers compare by address.
class NamedAsset : public Asset {
 public:
  static void Describe(TypeBuilder<NamedAsset>& type);

  /// The name it had when first asked.
  const std::string& CachedName() const;
  bool Equals(const Object& other) const override;
  std::size_t GetHashCode() const { return std::hash<std::string>()(CachedName()); }

 private:
  mutable std::string _cacheName;
};

/// An asset whose name serves as a key.
class KeyAsset : public NamedAsset {
 public:
  static void Describe(TypeBuilder<KeyAsset>& type);

 protected:
  KeyAsset() = default;
};

}  // namespace Tevo::Common

template <std::derived_from<Tevo::Common::NamedAsset> T>
struct std::hash<Platform::Handle<T>> {
  std::size_t operator()(const Platform::Handle<T>& asset) const { return asset ? asset->GetHashCode() : 0; }
};
