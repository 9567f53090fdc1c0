/*
 * Spreads the making of missing instances and the destroying of surplus ones over many frames. A
 * trigger marks a pass as wanted and, if none is running, starts a coroutine on the default spawn
 * pool. That coroutine lists a preload and a cull entry for each registered pool, sorts them by
 * priority and works them off one instance at a time, waiting a frame when the time budget is
 * spent. A trigger during a pass leads to another pass after it, so callers need not check whether
 * one is running.
 */
#include <algorithm>

#include "assets/pooling/PoolManager.h"
#include "platform/base/ScopeExit.h"
#include "platform/loop/Application.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Pooling {

namespace {

/// One half of a spawn pool's work: preloading or culling.
struct PoolPriority {
  int Priority;
  bool IsSpawnPriority;
  Handle<SpawnPool> Pool;
};

/// Makes or destroys one instance; false when there is nothing to do. Its log lines are one level less important than
/// those of the game's own spawns.
bool BalanceOne(TemplatePool& templatePool, bool preloads) {
  const Handle<SpawnPool> spawnPool = templatePool.spawnPool;
  if (!spawnPool) return false;
  ++spawnPool->logLevelAdjust;
  // The handle is tested again on exit because making or destroying an instance can run hooks that
  // destroy the pool itself.
  const ScopeExit restore([&] {
    if (spawnPool) --spawnPool->logLevelAdjust;
  });

  if (preloads) {
    if (templatePool.TotalCount() >= templatePool.preloadAmount || !templatePool.templateGO) return false;
    // A null instance has to give false, or the loop in Balance would ask again without end.
    SceneObject* instance = templatePool.SpawnNew();
    return instance && templatePool.DespawnInstance(instance, false);
  }
  if (!templatePool.cullDespawned || templatePool.TotalCount() <= templatePool.cullAbove) return false;
  // Instances in use are not culled. With cullAbove 10, 12 instances and none parked, this gives
  // false although GetBalanceOperations counted 2.
  if (templatePool.DespawnedCount() == 0) return false;
  templatePool.CullOne();
  return true;
}

class Balancer : public Module {
 public:
  bool IsEnabled = false;
  int BudgetMilliseconds = 5;

  bool IsWorking() const { return _isStarting || _routine.IsRunning(); }

  void Trigger() {
    if (!IsEnabled || Application::IsQuitting()) return;
    // Set before the IsWorking test, so that a running routine finds the flag when it finishes its
    // pass and goes round again.
    _isPassWanted = true;
    if (IsWorking()) return;
    _isStarting = true;  // Making the default pool triggers balancing too.
    const ScopeExit started([this] { _isStarting = false; });
    _routine = PoolManager::GetDefaultSpawnPool()->StartRoutine(Run());
  }

  void Begin(Action<float> onProgress) {
    _nextReceiver = std::move(onProgress);
    _nextReceiver(0);
    // The forced restart makes Balance skip the remaining work of a running pass. That pass still
    // sends 1 to its own receiver before Run takes up the new one.
    _isRestartForced = _isPassWanted = true;
    Trigger();
  }

 private:
  Task<> Run() {
    co_await NextFrame();
    _budget.emplace(BudgetMilliseconds);
    while (std::exchange(_isPassWanted, false)) {
      _isRestartForced = false;
      _receiver = std::exchange(_nextReceiver, {});
      _totalOperations = UpdatePriorityList();
      _doneOperations = 0;
      for (const PoolPriority& entry : _priorities) co_await Balance(entry);
      _receiver(1);
    }
    Log::PoolManager.LogFormat(1, "Balancing Done");
  }

  Task<> Balance(PoolPriority entry) {
    for (int index = 0; entry.Pool && index < entry.Pool->TemplatePoolCount(); ++index) {
      // The shared pointer keeps the template pool alive across the waits below, even if its spawn
      // pool is wiped meanwhile.
      const auto templatePool = entry.Pool->GetTemplatePool(index)->shared_from_this();
      while (!_isRestartForced && BalanceOne(*templatePool, entry.IsSpawnPriority)) {
        ++_doneOperations;
        if (!_budget->IsSpent()) continue;
        // The total was counted when the pass began, so later changes can push the count past it,
        // hence the cap. With a total of 0 the first operation gives 1/0, which is infinity as a
        // float and is capped to 1.
        _receiver(std::min(1.0f, static_cast<float>(_doneOperations) / static_cast<float>(_totalOperations)));
        co_await NextFrame();
        _budget.emplace(BudgetMilliseconds);
      }
    }
  }

  /// Returns how many instances there are to make or destroy.
  int UpdatePriorityList() {
    int operations = 0;
    _priorities.clear();
    for (const auto& [name, pool] : PoolManager::Pools()) {
      _priorities.push_back({pool->spawnPriority, true, pool});
      _priorities.push_back({pool->despawnPriority, false, pool});
      operations += pool->GetBalanceOperations();
    }
    // Stable, so that at equal priorities a pool's preloading stays ahead of its culling.
    std::stable_sort(_priorities.begin(), _priorities.end(),
                     [](const PoolPriority& a, const PoolPriority& b) { return a.Priority < b.Priority; });
    return operations;
  }

  Routine _routine;  // The default pool's: clearing or destroying that pool ends it.
  bool _isStarting = false;
  bool _isPassWanted = false;
  bool _isRestartForced = false;
  Action<float> _nextReceiver;

  Action<float> _receiver;
  std::vector<PoolPriority> _priorities;
  int _totalOperations = 0;
  int _doneOperations = 0;
  std::optional<TimeBudget> _budget;
};

}  // namespace

namespace PoolManager {

void SetBalancingEnabled(bool isEnabled) {
  ModuleOf<Balancer>().IsEnabled = isEnabled;
  TriggerPoolBalancing();
}

int BalancingBudgetMS() { return ModuleOf<Balancer>().BudgetMilliseconds; }

void SetBalancingBudgetMS(int milliseconds) { ModuleOf<Balancer>().BudgetMilliseconds = milliseconds; }

void TriggerPoolBalancing() { ModuleOf<Balancer>().Trigger(); }

void BeginBalancing(Action<float> onProgress) { ModuleOf<Balancer>().Begin(std::move(onProgress)); }

bool Working() { return ModuleOf<Balancer>().IsWorking(); }

}  // namespace PoolManager

}  // namespace Tevo::Components::Pooling
