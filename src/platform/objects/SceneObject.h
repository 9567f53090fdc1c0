#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/objects/ObjectWatcher.h"

namespace Platform {

/// Which placement stays as it is when an object gets a new parent.
enum class Keep { World, Local };
/// Whether a search below an object enters children that are switched off.
enum class Inactive { Skip, Include };

/// Names a loaded scene. A root belongs to one, and all below it with it.
using SceneId = std::int32_t;
/// The scene of objects that survive scene loads.
inline constexpr SceneId LastingScene = -1;

/// A named, placed node of the scene's tree that carries components. The world owns it.
class SceneObject final : public Object {
 public:
  static void Describe(TypeBuilder<SceneObject>& type);

  /// An active, empty object at its parent's origin; without a parent, a root of the active scene.
  static SceneObject* Create(std::string name = {}, SceneObject* parent = nullptr);
  /// The root of a template: a tree outside every scene that never wakes and is copied by Instantiate.
  static SceneObject* CreateTemplate(std::string name);

  const std::string& Name() const override { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  const std::string& Tag() const { return _tag; }
  void SetTag(std::string tag) { _tag = std::move(tag); }
  int Layer() const { return _layer; }
  void SetLayer(int layer);
  void SetLayerOfTree(int layer);

  SceneId Scene() const { return Root()->_scene; }
  /// Moves the whole tree that this object is in.
  void MoveToScene(SceneId scene) { Root()->_scene = scene; }
  void KeepAcrossScenes() { MoveToScene(LastingScene); }

  // Activation

  bool IsActiveSelf() const { return _isActiveSelf; }
  /// Switched on, like all its ancestors, and no template.
  bool IsActive() const { return _isActive; }
  /// Wakes, enables or disables the components on and below the object, inside the call.
  void SetActive(bool isActive);

  // Tree

  SceneObject* Parent() const { return _parent; }
  SceneObject* Root() const;
  void SetParent(SceneObject* parent, Keep keep = Keep::World);
  /// The live list. Walk ChildHandles instead when the loop moves or destroys children, or calls out.
  std::span<SceneObject* const> Children() const { return _children; }
  std::vector<Handle<SceneObject>> ChildHandles() const { return {_children.begin(), _children.end()}; }
  int ChildCount() const { return static_cast<int>(_children.size()); }
  SceneObject* Child(int index) const;
  /// The descendant at a path such as "Body/Head", active or not; null when there is none.
  SceneObject* FindChild(std::string_view path) const;
  /// True for the object itself too.
  bool IsWithin(const SceneObject* ancestor) const;
  int SiblingIndex() const;
  /// An index past the end makes it the last.
  void SetSiblingIndex(int index);
  /// "Root/Child/This"
  std::string Path() const;

  // Placement

  Vector3 LocalPosition() const;
  void SetLocalPosition(const Vector3& position);
  const Quaternion& LocalRotation() const { return _localRotation; }
  void SetLocalRotation(const Quaternion& rotation);
  const Vector3& LocalScale() const { return _localScale; }
  void SetLocalScale(const Vector3& scale);

  Vector3 Position() const { return Vector3(LocalToWorld()[3]); }
  void SetPosition(const Vector3& position);
  Quaternion Rotation() const;
  void SetRotation(const Quaternion& rotation);
  /// The product of the scales from the root down; exact unless a rotated child lies under an uneven scale.
  Vector3 WorldScale() const;
  Vector3 Right() const { return Rotation() * Axis::Right; }
  Vector3 Up() const { return Rotation() * Axis::Up; }
  Vector3 Forward() const { return Rotation() * Axis::Forward; }

  const Matrix4& LocalToWorld() const {
    if (_nearestDriver) _nearestDriver->ResolvePlacement();
    if (_isWorldStale) RefreshWorld();
    return _localToWorld;
  }
  Matrix4 WorldToLocal() const;
  Vector3 PointToWorld(const Vector3& localPoint) const;
  Vector3 PointToLocal(const Vector3& worldPoint) const;

  /// True for the objects of the interface, which a rectangle places.
  bool HasPlacementDriver() const { return _driver != nullptr; }
  void SetPlacementDriver(IPlacementDriver* driver);
  /// How the driver itself writes the local position.
  void SetDrivenPosition(const Vector3& position);

  void AddWatcher(IObjectWatcher* watcher) { _watchers.push_back(watcher); }
  void RemoveWatcher(IObjectWatcher* watcher) { std::erase(_watchers, watcher); }

  // Components. T is a class or an interface; subtypes count.

  /// The live list, in the order added.
  std::span<Component* const> Components() const { return _components; }

  /// Adds a component, which on an active object wakes inside the call; `configure(T&)` runs before it does.
  template <class T, class Configure>
  T* AddComponent(Configure&& configure) {
    T* component = new T;
    Attach(component);
    configure(*component);
    Activate(component);
    return component;
  }
  template <class T>
  T* AddComponent() {
    return AddComponent<T>([](T&) {});
  }
  Component* AddComponent(const TypeInfo& type);

  template <class T>
  T* GetComponent() const;
  Component* GetComponent(const TypeInfo& type) const;
  template <class T>
  std::vector<Handle<T>> GetComponents() const;
  /// The nearest upward, self first.
  template <class T>
  T* GetComponentInParent() const;
  /// The first on this object or below it, parents before children.
  template <class T>
  T* GetComponentInChildren(Inactive inactive = Inactive::Skip) const;
  template <class T>
  std::vector<Handle<T>> GetComponentsInChildren(Inactive inactive = Inactive::Skip) const;
  /// Appends to a list of the caller's, so that a search in every step allocates nothing.
  template <class T>
  void CollectComponentsInChildren(std::vector<Handle<T>>& found, Inactive inactive = Inactive::Skip) const;

  /// Calls the registered operation of that name on every component of this object and its active descendants that
  /// has one; returns how many did.
  int Broadcast(std::string_view operation, const Argument& argument);

 private:
  friend class TreeCopier;
  friend class World;

  explicit SceneObject(std::string name) : _name(std::move(name)) {}

  // C is always Component; as a parameter it need not be complete before a search is written.
  template <class T, class C>
  static T* Match(C* component) {
    return dynamic_cast<T*>(component);
  }

  void Attach(Component* created);
  void Activate(Component* component);

  std::vector<SceneObject*>& Siblings() const;
  void Link(SceneObject* parent);
  void Unlink();
  void InheritFromParent();
  void Notify(void (IObjectWatcher::*change)()) const;
  void NotifyParent() const;

  void MarkMoved();
  void RefreshWorld() const;

  std::string _name;
  std::string _tag;
  int _layer = 0;
  SceneId _scene = 0;
  bool _isActiveSelf = true;
  bool _isActive = false;
  bool _isTemplate = false;
  mutable bool _isWorldStale = true;

  SceneObject* _parent = nullptr;
  std::vector<SceneObject*> _children;
  std::vector<Component*> _components;
  std::vector<IObjectWatcher*> _watchers;
  IPlacementDriver* _driver = nullptr;
  IPlacementDriver* _nearestDriver = nullptr;  // Its own, or else the closest ancestor's.

  Vector3 _localPosition;
  Quaternion _localRotation;
  Vector3 _localScale{1, 1, 1};
  mutable Matrix4 _localToWorld;
  mutable Quaternion _worldRotation;
};

/// The roots of all loaded scenes, in order. Creating, moving or destroying one invalidates the span.
std::span<SceneObject* const> RootObjects();
/// The object at a path such as "Canvas/Top/Coins" from a root, active or not; null when there is none.
SceneObject* FindObject(std::string_view path);

/// The first component of a class or interface on an active object of any loaded scene.
template <class T>
T* FindFirstComponent() {
  for (SceneObject* root : RootObjects())
    if (T* found = root->IsActive() ? root->GetComponentInChildren<T>() : nullptr) return found;
  return nullptr;
}

template <class T>
T* SceneObject::GetComponent() const {
  for (Component* component : _components)
    if (T* match = Match<T>(component)) return match;
  return nullptr;
}

template <class T>
std::vector<Handle<T>> SceneObject::GetComponents() const {
  std::vector<Handle<T>> found;
  for (Component* component : _components)
    if (T* match = Match<T>(component)) found.emplace_back(match);
  return found;
}

template <class T>
T* SceneObject::GetComponentInParent() const {
  for (const SceneObject* object = this; object; object = object->_parent)
    if (T* match = object->GetComponent<T>()) return match;
  return nullptr;
}

template <class T>
T* SceneObject::GetComponentInChildren(Inactive inactive) const {
  if (T* match = GetComponent<T>()) return match;
  for (const SceneObject* child : _children) {
    if (inactive == Inactive::Skip && !child->_isActiveSelf) continue;
    if (T* match = child->GetComponentInChildren<T>(inactive)) return match;
  }
  return nullptr;
}

template <class T>
std::vector<Handle<T>> SceneObject::GetComponentsInChildren(Inactive inactive) const {
  std::vector<Handle<T>> found;
  CollectComponentsInChildren(found, inactive);
  return found;
}

template <class T>
void SceneObject::CollectComponentsInChildren(std::vector<Handle<T>>& found, Inactive inactive) const {
  for (Component* component : _components)
    if (T* match = Match<T>(component)) found.emplace_back(match);
  for (const SceneObject* child : _children)
    if (inactive == Inactive::Include || child->_isActiveSelf) child->CollectComponentsInChildren(found, inactive);
}

}  // namespace Platform
