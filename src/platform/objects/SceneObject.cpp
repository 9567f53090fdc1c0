/*
 * Keeps the tree of scene objects with their components, and finds both by path or type. Creation
 * and reparenting meet in Link, which sets the parent, passes down what children take from it,
 * joins the sibling list and marks the placement stale. Siblings picks that list from the parent
 * and the template flag, so both must be right before it is asked. Changes of activation go to the
 * World, which calls the component hooks.
 */
#include "platform/objects/SceneObject.h"

#include <algorithm>
#include <utility>

#include "platform/base/Errors.h"
#include "platform/console/Console.h"
#include "platform/objects/World.h"
#include "platform/tasks/MainThread.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

// For "Body/Head" it compares "Body", then searches that object's children for "Head". When one
// "Body" has no "Head", the next sibling of the same name is tried.
SceneObject* FindAmong(std::span<SceneObject* const> objects, std::string_view path) {
  const std::size_t slash = path.find('/');
  for (SceneObject* object : objects) {
    if (object->Name() != path.substr(0, slash)) continue;
    if (slash == std::string_view::npos) return object;
    if (SceneObject* found = FindAmong(object->Children(), path.substr(slash + 1))) return found;
  }
  return nullptr;
}

void RequireLiving(const SceneObject* object) {
  if (object && object->IsMissing())
    throw MissingObjectError("The object '" + object->Name() + "' has been destroyed.");
}

float DivideOrKeep(float value, float divisor) { return divisor == 0 ? value : value / divisor; }

}  // namespace

void SceneObject::Describe(TypeBuilder<SceneObject>& type) {
  type.Base<Object>();
  type.Operation("SetActive", &SceneObject::SetActive);
}

SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
  RequireLiving(parent);
  auto* object = new SceneObject(std::move(name));
  object->_scene = ModuleOf<World>().ActiveScene;
  object->Link(parent);
  // A new object has no components to wake, so the flag is set directly, without a Reconcile.
  object->_isActive = !parent || parent->_isActive;
  return object;
}

SceneObject* SceneObject::CreateTemplate(std::string name) {
  auto* object = new SceneObject(std::move(name));
  // Must precede Link, or Siblings would put the object among the scene roots.
  object->_isTemplate = true;
  object->Link(nullptr);
  return object;
}

void SceneObject::SetLayer(int layer) {
  if (std::exchange(_layer, layer) != layer) Notify(&IObjectWatcher::HandleLayerChanged);
}

void SceneObject::SetLayerOfTree(int layer) {
  SetLayer(layer);
  for (SceneObject* child : _children) child->SetLayerOfTree(layer);
}

void SceneObject::SetActive(bool isActive) {
  if (std::exchange(_isActiveSelf, isActive) == isActive || IsMissing()) return;
  NotifyParent();
  ModuleOf<World>().Reconcile(*this);
}

SceneObject* SceneObject::Root() const { return _parent ? _parent->Root() : const_cast<SceneObject*>(this); }

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
  if (parent == _parent) return;
  RequireLiving(this);
  RequireLiving(parent);
  if (IsBeingDestroyed()) return;
  if (parent && parent->IsWithin(this)) throw ArgumentError("The object '" + _name + "' cannot be put below itself.");

  // Read while the old parent still applies; Link makes all three depend on the new one.
  const Vector3 position = Position();
  const Quaternion rotation = Rotation();
  const Vector3 scale = WorldScale();
  // Only a root's scene counts, so the object takes along its old root's, in case it becomes a
  // root itself. This must come before Link replaces the parent.
  _scene = Scene();
  Unlink();
  Link(parent);
  if (keep == Keep::World) {
    const Vector3 above = parent ? parent->WorldScale() : Vector3(1);
    // A world scale of 6 below a parent of scale 2 becomes a local 3; below a scale of 0 it stays
    // 6.
    SetLocalScale({DivideOrKeep(scale.x, above.x), DivideOrKeep(scale.y, above.y), DivideOrKeep(scale.z, above.z)});
    SetRotation(rotation);
    SetPosition(position);
  }
  ModuleOf<World>().Reconcile(*this);
}

SceneObject* SceneObject::Child(int index) const {
  if (index < 0 || index >= ChildCount())
    throw OutOfRangeError("The object '" + _name + "' has no child " + std::to_string(index) + ".");
  return _children[index];
}

SceneObject* SceneObject::FindChild(std::string_view path) const { return FindAmong(_children, path); }

bool SceneObject::IsWithin(const SceneObject* ancestor) const {
  return this == ancestor || (_parent && _parent->IsWithin(ancestor));
}

int SceneObject::SiblingIndex() const {
  const auto& siblings = Siblings();
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  MainThread::Assert();
  RequireLiving(this);
  auto& siblings = Siblings();
  std::erase(siblings, this);
  // The object is out of the list when the index is clamped: of A, B, C, moving A to 1 gives B, A,
  // C, and 9 becomes 2, the end.
  siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
  NotifyParent();
}

std::string SceneObject::Path() const { return _parent ? _parent->Path() + "/" + _name : _name; }

Component* SceneObject::AddComponent(const TypeInfo& type) {
  Component* component = type.CreateAs<Component>();
  Attach(component);
  Activate(component);
  return component;
}

Component* SceneObject::GetComponent(const TypeInfo& type) const {
  for (Component* component : _components)
    if (const TypeInfo* actual = component->RunTimeType(); actual && actual->DerivesFrom(type)) return component;
  return nullptr;
}

int SceneObject::Broadcast(std::string_view operation, const Argument& argument) {
  int receivers = 0;
  ModuleOf<World>().ForEachComponent(*this, [&](Component& component) {
    Console::Guard([&] { receivers += CallOperation(component, operation, argument); }, &component);
  });
  return receivers;
}

void SceneObject::Attach(Component* created) {
  // Owns the component until the list takes it, so that the throw for a destroyed object frees it.
  std::unique_ptr<Component> held(created);
  RequireLiving(this);
  created->_owner = this;
  _components.push_back(held.release());
  created->HandleAttach();
}

void SceneObject::Activate(Component* component) { ModuleOf<World>().Activate(*component); }

std::vector<SceneObject*>& SceneObject::Siblings() const {
  if (_parent) return _parent->_children;
  World& world = ModuleOf<World>();
  return _isTemplate ? world._templates : world._roots;
}

void SceneObject::Link(SceneObject* parent) {
  _parent = parent;
  InheritFromParent();
  Siblings().push_back(this);
  MarkMoved();
  NotifyParent();
}

// Works on the present parent's list and leaves _parent set, so it must run before Link.
void SceneObject::Unlink() {
  MainThread::Assert();
  auto& siblings = Siblings();
  if (const auto found = std::find(siblings.rbegin(), siblings.rend(), this); found != siblings.rend())
    siblings.erase(std::next(found).base());
  NotifyParent();
}

// A root keeps its own template flag, so a child taken out of a template becomes a template root.
// Parents go first because children read the nearest driver from them.
void SceneObject::InheritFromParent() {
  if (_parent) _isTemplate = _parent->_isTemplate;
  _nearestDriver = _driver || !_parent ? _driver : _parent->_nearestDriver;
  Notify(&IObjectWatcher::HandleParentChanged);
  for (SceneObject* child : _children) child->InheritFromParent();
}

// Walks the live list, so a watcher must not add or remove watchers of this object inside the
// call.
void SceneObject::Notify(void (IObjectWatcher::*change)()) const {
  for (IObjectWatcher* watcher : _watchers) (watcher->*change)();
}

void SceneObject::NotifyParent() const {
  if (_parent) _parent->Notify(&IObjectWatcher::HandleChildrenChanged);
}

std::span<SceneObject* const> RootObjects() { return ModuleOf<World>().Roots(); }

SceneObject* FindObject(std::string_view path) { return FindAmong(RootObjects(), path); }

}  // namespace Platform
