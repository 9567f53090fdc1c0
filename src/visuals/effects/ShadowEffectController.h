#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Keeps a shadow on the ground under the middle of the body.
class ShadowEffectController : public Component {
 public:
  Handle<SceneObject> CharacterCenter;

 private:
  void HandleFrame() override;
};

}  // namespace Tevo::Vaskor
