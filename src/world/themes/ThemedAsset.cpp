/*
 * Registers the two events and places an instance under a parent, at the given position with
 * neutral scale and rotation.
 */
#include "world/themes/ThemedAsset.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo {

void ThemedAsset::Describe(TypeBuilder<ThemedAsset>& type) {
  type.Base<Component>();
  type.Field("OnAssetSpawned", &ThemedAsset::OnAssetSpawned);
  type.Field("OnAssetDespawned", &ThemedAsset::OnAssetDespawned);
}

void ThemedAsset::PlaceAssetAtParent(SceneObject* parent, Vector3 localPosition) {
  Owner()->SetParent(parent, Keep::Local);
  Owner()->SetLocalPosition(localPosition);
  Owner()->SetLocalScale(Vector3(1));
  Owner()->SetLocalRotation({});
  // Raised last, so that listeners find the instance already under its parent and in position.
  OnAssetSpawned.Raise();
}

}  // namespace Tevo
