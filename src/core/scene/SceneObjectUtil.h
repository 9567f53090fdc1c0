#pragma once

#include "platform/objects/Component.h"

namespace Tevo {

namespace Components::Utilities::SceneObjectUtil {

/// Null when the type or the target is missing.
inline Component* GetOrAddComponent(const TypeInfo* type, SceneObject* target, bool willForceHideInInspector = false) {
  if (!type || !Handle(target)) return nullptr;
  if (Component* existing = target->GetComponent(*type)) return existing;
  Component* added = target->AddComponent(*type);
  if (willForceHideInInspector) added->SetFlags(HideFlags::Hidden);
  return added;
}

template <class T>
T* GetOrAddComponent(SceneObject* target, bool willForceHideInInspector = false) {
  if (!Handle(target)) return nullptr;
  if (T* existing = target->GetComponent<T>()) return existing;
  return target->AddComponent<T>([&](T& added) {
    if (willForceHideInInspector) added.SetFlags(HideFlags::Hidden);
  });
}

}  // namespace Components::Utilities::SceneObjectUtil

namespace SceneObjectExtensions {

using Components::Utilities::SceneObjectUtil::GetOrAddComponent;

/// Looks the component up until it is found once. One that has been destroyed since is not looked for again.
template <class T>
const Handle<T>& CacheComponent(const Component* behaviour, Handle<T>& cacheVariable) {
  if (!cacheVariable && !cacheVariable.WasDestroyed()) cacheVariable = behaviour->GetComponent<T>();
  return cacheVariable;
}

}  // namespace SceneObjectExtensions

namespace Common::LayerExtensions {
inline void SetLayerRecursively(SceneObject* object, int layer) { Handle(object)->SetLayerOfTree(layer); }
}  // namespace Common::LayerExtensions

}  // namespace Tevo
