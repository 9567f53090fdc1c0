#include "core/systems/NamedAsset.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void NamedAsset::Describe(TypeBuilder<NamedAsset>& type) { type.Base<Asset>(); }

const std::string& NamedAsset::CachedName() const {
  if (_cacheName.empty()) _cacheName = Name();
  return _cacheName;
}

bool NamedAsset::Equals(const Object& other) const {
  const auto* named = dynamic_cast<const NamedAsset*>(&other);
  return named && named->CachedName() == CachedName();
}

void KeyAsset::Describe(TypeBuilder<KeyAsset>& type) { type.Base<NamedAsset>(); }

}  // namespace Tevo::Common
