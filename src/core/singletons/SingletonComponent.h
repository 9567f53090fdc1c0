#pragma once

#include "core/singletons/SingletonComponentBase.h"

namespace Tevo::Components::Utilities {

/// Base of a component that there is one of and that survives scene loads. When a second one wakes, it usually takes
/// over and the older one's object is destroyed. T's Describe begins with `type.Base<SingletonComponent>();`.
template <class T>
class SingletonComponent : public SingletonComponentBase {
 public:
  static void Describe(TypeBuilder<SingletonComponent>& type) { type.template Base<SingletonComponentBase>(); }

  /// Made when there is none: from the template of T's ResourcePathAttribute, or else by `T::Construct`.
  /// Missing when that fails, and when there is none while the game shuts down.
  static Handle<T> Instance() { return static_cast<T*>(InstanceOf(TheKind()).Get()); }
  static bool IsInstantiated() { return static_cast<bool>(TheKind().Instance); }
  static Handle<T> Instantiate() { return Instance(); }

  /// A new object named after T with one T on it. T may hide this with its own.
  static T* Construct() { return NewObjectNamedAfter(typeid(T))->template AddComponent<T>(); }
  static T* InstantiateFromPath(std::string_view path) {
    const Handle<SceneObject> copy = InstantiateSceneObjectFromPath(path);
    return copy ? copy->template GetComponentInChildren<T>() : nullptr;
  }
  /// The path of T's ResourcePathAttribute.
  static std::optional<std::string> GetResourcePath() { return ResourcePathOf(typeid(T)); }
  static bool HasResourcePathAttribute() { return GetResourcePath().has_value(); }

 protected:
  SingletonComponent() : SingletonComponentBase(TheKind()) {}

  /// Also registers it. Throws InvalidOperationError while another instance lives.
  static void SetInstance(T* value) { Assign(TheKind(), value); }

 private:
  static Kind& TheKind() {
    static Kind kind{typeid(T), []() -> SingletonComponentBase* { return T::Construct(); }};
    return kind;
  }
};

}  // namespace Tevo::Components::Utilities
