#pragma once

#include "platform/objects/Component.h"
#include "platform/types/Types.h"

/// Turns what a bundle holds into what was asked for: templates are stored as scene objects, but asked for by
/// component.
namespace Tevo::Vaskor::AssetConverter {

/// The type under which a bundle holds what is asked for as `type`.
inline const TypeInfo* StoredType(const TypeInfo* type) {
  return type && type->DerivesFrom(TypeOf<Component>()) ? &TypeOf<SceneObject>() : type;
}

/// A template's component of that type, or null when it has none; anything else as it is.
inline Object* ConvertAsset(Object* asset, const TypeInfo& type) {
  const auto* root = dynamic_cast<SceneObject*>(asset);
  return !root || TypeOf<SceneObject>().DerivesFrom(type) ? asset : root->GetComponent(type);
}

/// Null unless the asset, or a component of the template, is a T.
template <class T>
T* ConvertAsset(Object* asset) {
  if (T* itself = dynamic_cast<T*>(asset)) return itself;
  const auto* root = dynamic_cast<SceneObject*>(asset);
  return root ? root->GetComponent<T>() : nullptr;
}

}  // namespace Tevo::Vaskor::AssetConverter
