#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Keeps the stars of a stumble above the head.
class DizzyStarsEffectsController : public Component {
 public:
  static void Describe(TypeBuilder<DizzyStarsEffectsController>& type);

  void AttachToCharacter(SceneObject& character, const ModelAttachPoints& attachPoints);

 private:
  void HandleLateFrame() override;

  float _heightOffset = 3;
  Handle<ModelAttachPointType> _dizzyStarsAttachPoint;
  Handle<SceneObject> _characterTransform;
  Handle<SceneObject> _targetTransform;
};

}  // namespace Tevo::Vaskor
