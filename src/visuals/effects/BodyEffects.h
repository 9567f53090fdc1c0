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

/// Keeps a shadow on the ground under the middle of the body.
class ShadowEffectController : public Component {
 public:
  Handle<SceneObject> CharacterCenter;

 private:
  void HandleFrame() override;
};

/// Gives the dirt of a roll the colours of the city.
class RollDirtEffectController : public Component {
 public:
  static void Describe(TypeBuilder<RollDirtEffectController>& type);

  void ApplyTheme(const ThemeConfig& theme);

 private:
  Handle<ParticleEffect> _rockEffect;
  Handle<ParticleEffect> _dustEffect;
};

}  // namespace Tevo::Vaskor
