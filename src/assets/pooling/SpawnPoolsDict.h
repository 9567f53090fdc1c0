#pragma once

#include <string>
#include <string_view>

#include "assets/pooling/SpawnPool.h"

namespace Tevo::Components::Pooling {

/// All spawn pools by name, in the order they woke. The word "Pool" is no part of a name: wherever one is given, it is
/// left out.
class SpawnPoolsDict {
 public:
  /// A pool on a new object, or on `owner`; null, with a warning, when the name is taken.
  SpawnPool* Create(std::string_view name, SceneObject* owner = nullptr);
  SpawnPool* GetOrCreate(std::string_view name);
  /// Destroys a pool's object; false, with an error, when there is none of that name.
  bool Destroy(std::string_view name);
  void DestroyAll();

  /// Null when there is none.
  SpawnPool* TryGetValue(std::string_view name) const;
  /// The same, and a miss goes to the crash reports.
  SpawnPool* operator[](std::string_view name) const;
  bool ContainsKey(std::string_view name) const { return TryGetValue(name) != nullptr; }
  int Count() const { return static_cast<int>(_pools.size()); }
  auto begin() const { return _pools.begin(); }
  auto end() const { return _pools.end(); }
  std::string ToString() const;

  /// For pools that wake and are destroyed.
  void Add(SpawnPool* pool);
  bool Remove(const SpawnPool& pool);
  static std::string CleanName(std::string_view name);

 private:
  bool AssertValidPoolName(std::string_view name) const;

  Dictionary<std::string, Handle<SpawnPool>> _pools;
};

}  // namespace Tevo::Components::Pooling
