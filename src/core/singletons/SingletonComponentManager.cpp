#include "core/singletons/SingletonComponentManager.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {
namespace {

using Entries = std::vector<Handle<SingletonComponentBase>>;

Handle<SingletonComponentManager> instance;

Entries::const_iterator PlaceOf(const Entries& entries, const SingletonComponentBase* singleton) {
  return std::find_if(entries.begin(), entries.end(), [&](const auto& entry) { return entry.Get() == singleton; });
}

SingletonComponentBase* Latest(const Entries& entries, FunctionRef<bool(const SingletonComponentBase&)> matches) {
  const auto found = std::find_if(entries.rbegin(), entries.rend(), [&](const auto& entry) { return matches(*entry); });
  return found == entries.rend() ? nullptr : found->Get();
}

}  // namespace

void SingletonComponentManager::Describe(TypeBuilder<SingletonComponentManager>& type) {
  type.Base<Asset>();
  type.Field("Singletons", &SingletonComponentManager::Singletons);
}

Handle<SingletonComponentManager> SingletonComponentManager::Instance() {
  if (!instance) {
    const auto loaded = FindAssets<SingletonComponentManager>();
    instance = loaded.empty() ? CreateAsset<SingletonComponentManager>("SingletonComponentManager") : loaded[0].Get();
  }
  return instance;
}

bool SingletonComponentManager::IsInstantiated() { return static_cast<bool>(instance); }

void SingletonComponentManager::RegisterSingleton(SingletonComponentBase* singleton) {
  if (!singleton) throw ArgumentNullError(Format("RegisterSingleton({0}) This cannot be null.", this));
  RemoveAnyNullOrMissing();
  Singletons.emplace_back(singleton);
}

void SingletonComponentManager::UnregisterSingleton(const SingletonComponentBase* singleton) {
  if (const auto place = PlaceOf(Singletons, singleton); place != Singletons.end()) Singletons.erase(place);
}

void SingletonComponentManager::UnregisterAndDestroySingleton(SingletonComponentBase* singleton) {
  SingletonComponentBase::LogFormat(1, "UnregisterAndDestroySingleton() Destroy {0}", singleton);
  UnregisterSingleton(singleton);
  if (!singleton) return;
  DestroySingleton(*singleton);
  if (PlaceOf(Singletons, singleton) != Singletons.end())
    Console::WriteWarning("\tUnregisterAndDestroySingleton() Destroyed, yet now isFound={0}. Why?", true);
}

void SingletonComponentManager::DestroySingleton(SingletonComponentBase& singleton) {
  SingletonComponentBase::LogFormat(1, "DestroySingleton() About to destroy {0}", singleton.Owner());
  singleton._isDestroyed = true;
  Destroy(singleton.Owner());
}

void SingletonComponentManager::RemoveAnyNullOrMissing() {
  for (int index = GetSingletonCount() - 1; index >= 0; --index) {
    if (Singletons[index]) continue;
    Console::WriteWarning("Singletons.Remove at {0} because its null", index);
    Singletons.erase(Singletons.begin() + index);
  }
}

SingletonComponentBase* SingletonComponentManager::FindSingleton(const SceneObject* object) {
  RemoveAnyNullOrMissing();
  return Latest(Singletons, [&](const SingletonComponentBase& entry) { return entry.Owner() == object; });
}

SingletonComponentBase* SingletonComponentManager::FindSingleton(const std::type_info& type) {
  RemoveAnyNullOrMissing();
  return Latest(Singletons, [&](const SingletonComponentBase& entry) { return typeid(entry) == type; });
}

bool SingletonComponentManager::IsSingletonUniqueByType(const SingletonComponentBase& singleton) const {
  return std::none_of(Singletons.begin(), Singletons.end(), [&](const SingletonComponentBase* entry) {
    return entry && entry != &singleton && typeid(*entry) == typeid(singleton);
  });
}

void SingletonComponentManager::LogSingletons() const {
  SingletonComponentBase::LogFormat(0, "LogSingletons() Count:{0}", GetSingletonCount());
  for (const auto& entry : Singletons) SingletonComponentBase::LogFormat(0, "\t{0}", entry);
}

}  // namespace Tevo::Components::Utilities
