#pragma once

#include <typeindex>
#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "core/systems/SystemAsset.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Common {

/// Finds systems by their exact type. It reads its list once, as it wakes, and does not initialise them.
class SystemProvider : public Components::Utilities::SingletonComponent<SystemProvider> {
 public:
  static void Describe(TypeBuilder<SystemProvider>& type);

  /// Makes the provider in code, in place of any there was.
  static Handle<SystemProvider> Create(std::vector<Handle<SystemAsset>> systems);

  /// Missing when no system has exactly this type. Of two, the later counts.
  template <class T>
  Handle<T> GetSystem() const {
    return static_cast<T*>(_systemDictionary.ValueOr(typeid(T)).Get());
  }

 private:
  void SubclassInitialize() override;

  std::vector<Handle<SystemAsset>> _systems;
  Dictionary<std::type_index, Handle<SystemAsset>> _systemDictionary;
};

}  // namespace Tevo::Common
