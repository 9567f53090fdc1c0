#pragma once

#include <optional>

#include "platform/base/FunctionRef.h"
#include "platform/objects/Component.h"

namespace Platform {

/// Where a copy is put before it wakes. What is left out is taken over from the original, as a local placement.
struct Placing {
  Placing(SceneObject* parent = nullptr) : Parent(parent) {}
  Placing(const Handle<SceneObject>& parent) : Parent(parent) {}
  Placing(const Vector3& position, const Quaternion& rotation, SceneObject* parent = nullptr)
      : Parent(parent), Position(position), Rotation(rotation) {}

  SceneObject* Parent;
  std::optional<Vector3> Position;  ///< In the world.
  std::optional<Quaternion> Rotation;
};

/// Copies a template or a living object with all below it, as "name(Clone)", and activates the copy. Registered fields
/// are copied deeply; handles into the original point into the copy, all others are shared.
/// The copy is missing on return when it destroyed itself while waking.
SceneObject* Instantiate(const SceneObject* original, const Placing& placing = {});
/// The same; `prepare` gets the placed copy before it wakes, and may rename it, switch it off or take it apart.
SceneObject* Instantiate(const SceneObject* original, const Placing& placing, FunctionRef<void(SceneObject&)> prepare);
/// Copies the object of a component and returns that component's copy.
Component* InstantiateOwnerOf(const Component* original, const Placing& placing);

template <class T>
requires std::is_base_of_v<Component, T> T* Instantiate(const T* original, const Placing& placing = {}) {
  return static_cast<T*>(InstantiateOwnerOf(original, placing));
}

template <class T>
T* Instantiate(const Handle<T>& original, const Placing& placing = {}) {
  return Instantiate(&*original, placing);
}

/// Copies the children of a template as roots of a scene, under their own names, and activates them together.
std::vector<Handle<SceneObject>> InstantiateScene(const SceneObject& original, SceneId scene);

}  // namespace Platform
