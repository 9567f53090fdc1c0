#pragma once

#include <algorithm>
#include <vector>

#include "core/singletons/SingletonComponentBase.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Utilities {

/// Lists the singleton components that were assigned as an instance. The first of a type makes itself the instance as
/// it wakes, and is not listed.
class SingletonComponentManager : public Asset {
 public:
  static void Describe(TypeBuilder<SingletonComponentManager>& type);

  static Handle<SingletonComponentManager> Instance();
  static bool IsInstantiated();

  /// Throws ArgumentNullError for null.
  void RegisterSingleton(SingletonComponentBase* singleton);
  void UnregisterSingleton(const SingletonComponentBase* singleton);
  /// Destroys its whole object.
  void UnregisterAndDestroySingleton(SingletonComponentBase* singleton);
  /// Warns of each.
  void RemoveAnyNullOrMissing();

  // The searches give the latest entry. By type, only the exact one counts.
  SingletonComponentBase* FindSingleton(const SceneObject* object);
  template <class T>
  T* FindSingleton() {
    return static_cast<T*>(FindSingleton(typeid(T)));
  }
  bool HasSingleton(const SceneObject* object) { return FindSingleton(object) != nullptr; }
  template <class T>
  bool HasSingleton() {
    return FindSingleton<T>() != nullptr;
  }

  int GetSingletonCount() const { return static_cast<int>(Singletons.size()); }
  /// Subtypes count.
  template <class T>
  int GetSingletonCount() const {
    return std::count_if(Singletons.begin(), Singletons.end(),
                         [](const auto& entry) { return entry.template As<T>(); });
  }
  bool IsSingletonUniqueByType(const SingletonComponentBase& singleton) const;
  void LogSingletons() const;

  std::vector<Handle<SingletonComponentBase>> Singletons;

 private:
  void HandleEnable() override { Instance()->RemoveAnyNullOrMissing(); }
  void HandleDisable() override { Instance()->RemoveAnyNullOrMissing(); }
  SingletonComponentBase* FindSingleton(const std::type_info& type);
  void DestroySingleton(SingletonComponentBase& singleton);
};

}  // namespace Tevo::Components::Utilities
