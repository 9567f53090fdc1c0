/*
 * Carries components through waking, enabling, starting, disabling and destruction. Work on a
 * whole tree first gathers its components in a Batch, then calls one kind of hook on all of them
 * before the next kind, checking before each call whether the component has gone. Destruction
 * marks things missing but keeps their memory in _destroyed, so the plain pointers in open batches
 * stay valid. FreeDestroyed must therefore run only when no batch is open.
 */
#include "platform/objects/World.h"

#include <algorithm>
#include <utility>

#include "platform/console/Console.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Scheduler.h"

namespace Platform {

/// Components gathered before any of them is called, so that no live list is walked while calling out. Hooks may
/// open batches of their own; all share one buffer, so switching objects on and off allocates nothing.
class World::Batch {
 public:
  // With 5 entries from outer batches this one starts at 5, and its destructor cuts the buffer
  // back to 5. Batches must therefore close in reverse order, and gathering always appends to the
  // newest.
  explicit Batch(World& world) : _gathered(world._gathered), _begin(_gathered.size()) {}
  ~Batch() { _gathered.resize(_begin); }

  template <class Visit>
  void ForEach(Visit visit) const {
    // Indexed, since a nested batch may make the buffer move.
    for (std::size_t index = _begin, end = _gathered.size(); index < end; ++index)
      if (!_gathered[index]->IsMissing()) visit(*_gathered[index]);
  }

 private:
  std::vector<Component*>& _gathered;
  std::size_t _begin;
};

namespace {

std::size_t CountTrees(std::span<SceneObject* const> objects) {
  std::size_t count = 0;
  for (const SceneObject* object : objects) count += 1 + object->Components().size() + CountTrees(object->Children());
  return count;
}

/// A child or component that a hook has given to one of these objects while they were being destroyed.
Object* FindAddition(std::span<SceneObject* const> condemned) {
  for (const SceneObject* object : condemned) {
    for (SceneObject* child : object->Children())
      if (!child->IsBeingDestroyed()) return child;
    for (Component* component : object->Components())
      if (!component->IsBeingDestroyed()) return component;
  }
  return nullptr;
}

}  // namespace

World::~World() { DestroyEverything(); }

std::size_t World::CountObjects() const { return CountTrees(_roots) + CountTrees(_templates) + _assets.size(); }

void World::Reconcile(SceneObject& object) { Reconcile(std::array{&object}); }

void World::Reconcile(std::span<SceneObject* const> objects) {
  MainThread::Assert();
  const Batch batch(*this);
  for (SceneObject* object : objects) {
    const bool isBelowActive = object->_parent ? object->_parent->_isActive : !object->_isTemplate;
    const bool isActive = object->_isActiveSelf && isBelowActive;
    if (isActive != object->_isActive) SpreadActivation(*object, isActive);
  }
  WakeAndReconcile(batch);
  // Asked after the hooks, as one of them may have switched the object back on.
  batch.ForEach([](Component& component) {
    if (!component.Owner()->IsActive()) Scheduler::StopRoutinesOf(component);
  });
}

void World::Activate(Component& component) {
  const Batch batch(*this);
  _gathered.push_back(&component);
  WakeAndReconcile(batch);
}

bool World::IsWaitingForOthersToWake(const Component& component) const {
  return std::find(_justWoken.rbegin(), _justWoken.rend(), &component) != _justWoken.rend();
}

void World::WakeAndReconcile(const Batch& batch) {
  const std::size_t wokenByOuterCalls = _justWoken.size();
  batch.ForEach([this](Component& component) { Wake(component); });
  // Drops this call's entries only: with 2 from outer calls and 3 woken here, 5 go back to 2. It
  // comes before the enabling, when nothing in this batch waits any more.
  _justWoken.resize(wokenByOuterCalls);
  batch.ForEach([this](Component& component) { Reconcile(component); });
}

// Sets the flags of the whole tree before any hook runs. Children that are switched off themselves
// are inactive before and after, so their trees are passed over.
void World::SpreadActivation(SceneObject& object, bool isActive) {
  object._isActive = isActive;
  _gathered.insert(_gathered.end(), object._components.begin(), object._components.end());
  for (SceneObject* child : object._children)
    if (child->_isActiveSelf) SpreadActivation(*child, isActive);
}

void World::Wake(Component& component) {
  if (component._isAwake || component.IsBeingDestroyed() || !component._owner->_isActive) return;
  // Set before the hook, so that an activation inside it cannot wake the component twice.
  component._isAwake = true;
  _justWoken.push_back(&component);
  Console::Guard([&] { component.HandleWake(); }, &component);
}

void World::Reconcile(Component& component) {
  const bool shouldRun =
      component._isAwake && component._isEnabled && component._owner->_isActive && !component.IsBeingDestroyed();
  // The new state is stored before the hooks run, so a nested call that finds nothing changed
  // returns here.
  if (std::exchange(component._isRunning, shouldRun) == shouldRun) return;

  if (!shouldRun) {
    for (ComponentPass& pass : _passes) pass.Leave(component);
    return Console::Guard([&] { component.HandleDisable(); }, &component);
  }
  // Joining comes before HandleEnable: if that hook switches the object off, the nested call takes
  // the component out of the passes again.
  for (ComponentPass& pass : _passes) pass.Join(component);
  // A component switched off and on again before its start keeps its one entry.
  if (!component._hasStarted && !std::exchange(component._isStartPending, true)) _pendingStarts.push_back(&component);
  Console::Guard([&] { component.HandleEnable(); }, &component);
}

void World::Run(Pass pass) {
  RunPendingStarts();
  PassOf(pass).Run();
}

void World::RunPendingStarts() {
  for (std::size_t index = 0; index < _pendingStarts.size(); ++index) {  // A start may add more.
    Component* component = _pendingStarts[index];
    if (!component) continue;
    // Cleared even for a component that is not running, so that enabling it later queues it anew.
    component->_isStartPending = false;
    if (!component->_isRunning) continue;
    component->_hasStarted = true;
    Console::Guard([&] { component->HandleStart(); }, component);
  }
  _pendingStarts.clear();
}

// Takes the top object whether switched on or not; only children are tested. The caller must have
// opened a Batch first.
void World::GatherSwitchedOn(SceneObject& object) {
  _gathered.insert(_gathered.end(), object._components.begin(), object._components.end());
  for (SceneObject* child : object._children)
    if (child->_isActiveSelf) GatherSwitchedOn(*child);
}

void World::ForEachComponent(SceneObject& top, FunctionRef<void(Component&)> visit) {
  const Batch batch(*this);
  GatherSwitchedOn(top);
  batch.ForEach(visit);
}

void World::ForEachAwake(FunctionRef<void(Component&)> notify) {
  const Batch batch(*this);
  for (SceneObject* root : _roots)
    if (root->_isActive) GatherSwitchedOn(*root);
  batch.ForEach([&](Component& component) {
    if (component._isAwake) Console::Guard([&] { notify(component); }, &component);
  });
}

void World::ReportFocus(bool hasFocus) {
  ForEachAwake([&](Component& component) { component.HandleFocus(hasFocus); });
}

void World::ReportPause(bool isPaused) {
  ForEachAwake([&](Component& component) { component.HandlePause(isPaused); });
}

void World::ReportQuit() {
  ForEachAwake([](Component& component) { component.HandleQuit(); });
}

void World::Destroy(Object& victim) {
  MainThread::Assert();
  if (victim._isBeingDestroyed) return;
  if (auto* object = dynamic_cast<SceneObject*>(&victim)) return DestroyTree(*object);
  if (auto* component = dynamic_cast<Component*>(&victim)) return DestroyComponent(*component);
  DestroyAsset(dynamic_cast<Asset&>(victim));
}

// The tree stays linked while the disable, release and detach hooks run, each kind over all
// components before the next. Only then is the top taken from its siblings; the condemned keep
// their links to each other.
void World::DestroyTree(SceneObject& top) {
  const Batch batch(*this);
  std::vector<SceneObject*> condemned;
  Condemn(top, condemned);
  batch.ForEach([this](Component& component) { Reconcile(component); });
  batch.ForEach([this](Component& component) { Release(component); });

  for (SceneObject* object : condemned) Scheduler::StopAllOf(*object);
  while (Object* addition = FindAddition(condemned)) Destroy(*addition);  // Its own hooks may add more.
  batch.ForEach([this](Component& component) { Detach(component); });

  top.Unlink();
  // FreeDestroyed works from the back, so the objects are freed before the components buried here.
  // A component's destructor must not reach for its owner.
  batch.ForEach([this](Component& component) { Bury(component); });
  for (SceneObject* object : condemned) Bury(*object);
}

void World::Condemn(SceneObject& object, std::vector<SceneObject*>& condemned) {
  if (std::exchange(object._isBeingDestroyed, true)) return;  // An outer call is at it already.
  condemned.push_back(&object);
  for (Component* component : object._components)
    if (!std::exchange(component->_isBeingDestroyed, true)) _gathered.push_back(component);
  for (SceneObject* child : object._children) Condemn(*child, condemned);
}

void World::DestroyComponent(Component& component) {
  component._isBeingDestroyed = true;
  Reconcile(component);
  Release(component);
  Detach(component);
  std::erase(component._owner->_components, &component);
  Bury(component);
}

void World::Release(Component& component) {
  if (component._isAwake) Console::Guard([&] { component.ReleaseOnDestroy(); }, &component);
  // Comes after the hook, so that it also covers what the hook has started.
  Scheduler::StopAllOf(component);
}

void World::Detach(Component& component) {
  Console::Guard([&] { component.HandleDetach(); }, &component);
}

void World::DestroyAsset(Asset& asset) {
  asset._isBeingDestroyed = true;
  if (asset._isLoaded) {
    Console::Guard([&] { asset.HandleDisable(); }, &asset);
    Console::Guard([&] { asset.HandleUnload(); }, &asset);
  }
  Scheduler::StopAllOf(asset);
  const auto found = std::find(_assets.rbegin(), _assets.rend(), &asset);
  if (found == _assets.rend()) return asset.MarkMissing();  // Not the store's: whoever made it frees it.
  _assets.erase(std::next(found).base());
  Bury(asset);
}

// Takes ownership, so an object may come here only once.
void World::Bury(Object& object) {
  object.MarkMissing();
  _destroyed.emplace_back(&object);
}

void World::DestroyEverything() {
  // The lists are read anew each round, as hooks may create or destroy. Assets go last, when no
  // root or template is left to use them. This must not be called from a destroy hook: Destroy
  // returns at once for a victim already under way, and the loop would not end.
  while (true) {
    if (!_roots.empty())
      Destroy(*_roots.back());
    else if (!_templates.empty())
      Destroy(*_templates.back());
    else if (!_assets.empty())
      Destroy(*_assets.back());
    else
      return FreeDestroyed();
  }
}

void World::FreeDestroyed() {
  while (!_destroyed.empty()) {  // A destructor may destroy more.
    // Taken out of the list before it is freed at the end of the round, so that its destructor can
    // bury others.
    const std::unique_ptr<Object> last = std::move(_destroyed.back());
    _destroyed.pop_back();
  }
}

}  // namespace Platform
