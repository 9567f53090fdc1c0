/*
 * Maps pool names to live spawn pools and creates or destroys them by name. Creating a pool does
 * not enter it here: the new component adds itself when it wakes and is removed through
 * PoolManager when it is destroyed. The word "Pool" is kept for object names, so names given to
 * Create are stripped of it.
 */
#include "assets/pooling/SpawnPoolsDict.h"

#include "assets/pooling/MissingName.h"
#include "assets/pooling/PoolManager.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Pooling {

namespace {
constexpr std::string_view ReservedWord = "Pool";
}

std::string SpawnPoolsDict::CleanName(std::string_view name) { return Replace(name, ReservedWord, ""); }

SpawnPool* SpawnPoolsDict::Create(std::string_view name, SceneObject* owner) {
  if (!AssertValidPoolName(name)) return nullptr;
  // The name "Enemy" gives an object called "EnemyPool" with the pool name "Enemy".
  if (!owner) owner = SceneObject::Create(std::string(name) + std::string(ReservedWord));
  return owner->AddComponent<SpawnPool>([&](SpawnPool& pool) { pool.poolName = CleanName(name); });
}

SpawnPool* SpawnPoolsDict::GetOrCreate(std::string_view name) {
  SpawnPool* pool = TryGetValue(name);
  return pool ? pool : Create(name);
}

// A reserved word in the name just causes a warning; false is returned when the cleaned name is
// already taken.
bool SpawnPoolsDict::AssertValidPoolName(std::string_view name) const {
  const std::string cleanName = CleanName(name);
  if (cleanName != name)
    Log::PoolManager.LogWarningFormat(
        "'{0}' has the word 'Pool' in it. This word is reserved for SceneObject defaul naming. The pool name has been "
        "changed to '{1}'",
        name, cleanName);
  if (!ContainsKey(cleanName)) return true;
  Log::PoolManager.LogWarningFormat("A pool with the name '{0}' already exists", cleanName);
  return false;
}

bool SpawnPoolsDict::Destroy(std::string_view name) {
  SpawnPool* pool = TryGetValue(name);
  if (!pool) {
    Log::PoolManager.LogErrorFormat("PoolManager: Unable to destroy '{0}'. Not in PoolManager", name);
    return false;
  }
  // The entry is not erased here, because the pool's ReleaseOnDestroy takes it out.
  Platform::Destroy(pool->Owner());
  return true;
}

void SpawnPoolsDict::DestroyAll() {
  // Iterates over a copy, since a destroyed pool removes itself from _pools.
  for (const auto& [name, pool] : Dictionary(_pools))
    if (pool) Platform::Destroy(pool->Owner());
  _pools.Clear();
}

SpawnPool* SpawnPoolsDict::TryGetValue(std::string_view name) const {
  // The exact name goes first, because a pool name set by a designer is not cleaned and may
  // contain "Pool". Otherwise "EnemyPool" is looked up again as "Enemy".
  if (const Handle<SpawnPool>* pool = _pools.Find(name)) return *pool;
  return name.find(ReservedWord) == std::string_view::npos ? nullptr : _pools.ValueOr(CleanName(name)).Get();
}

SpawnPool* SpawnPoolsDict::operator[](std::string_view name) const {
  SpawnPool* pool = TryGetValue(name);
  if (!pool) ReportMissingName("A Pool with the name '{0}' not found. \nPools={1}", name, _pools);
  return pool;
}

std::string SpawnPoolsDict::ToString() const { return NamesIn(_pools); }

void SpawnPoolsDict::Add(SpawnPool* pool) {
  // A second pool with a taken name is not entered and triggers no balancing, though its template
  // pools are registered by then.
  if (_pools.TryAdd(pool->poolName, pool)) return PoolManager::TriggerPoolBalancing();
  Log::PoolManager.LogErrorFormat(
      "A pool with the name '{0}' already exists. This should only happen if a SpawnPool with this name is added to a "
      "scene twice.",
      pool->poolName);
}

bool SpawnPoolsDict::Remove(const SpawnPool& pool) {
  // By identity: a second pool of the same name must not take the first one's entry with it.
  if (_pools.ValueOr(pool.poolName).Get() == &pool) return _pools.Remove(pool.poolName);
  Log::PoolManager.LogErrorFormat("PoolManager: Unable to remove '{0}'. Pool not in PoolManager", pool.poolName);
  return false;
}

}  // namespace Tevo::Components::Pooling
