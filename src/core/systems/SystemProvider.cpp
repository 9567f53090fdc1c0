#include "core/systems/SystemProvider.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void SystemAsset::Describe(TypeBuilder<SystemAsset>& type) { type.Base<Asset>(); }

void SystemProvider::Describe(TypeBuilder<SystemProvider>& type) {
  type.Base<SingletonComponent>();
  type.Field("_systems", &SystemProvider::_systems);
}

Handle<SystemProvider> SystemProvider::Create(std::vector<Handle<SystemAsset>> systems) {
  return NewObjectNamedAfter(typeid(SystemProvider))->AddComponent<SystemProvider>([&](SystemProvider& provider) {
    provider._systems = std::move(systems);
  });
}

void SystemProvider::SubclassInitialize() {
  _systemDictionary.Clear();
  for (SystemAsset* system : _systems)
    if (system) _systemDictionary[typeid(*system)] = system;
}

}  // namespace Tevo::Common
