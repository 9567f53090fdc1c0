#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo {

/// Marks the root of a theme's template, and announces when an instance is placed and taken back.
class ThemedAsset : public Component {
 public:
  static void Describe(TypeBuilder<ThemedAsset>& type);

  DesignerEvent<> OnAssetSpawned;
  DesignerEvent<> OnAssetDespawned;

  void PlaceAssetAtParent(SceneObject* parent, Vector3 localPosition);
};

}  // namespace Tevo
