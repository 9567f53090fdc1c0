/*
 * Small controllers that sit on spawned effects and fit them to a character or a theme. The stars
 * and the shadow copy a position every frame from objects handed to them after spawning, and the
 * roll dirt takes its colours when a theme is applied.
 */
#include "visuals/effects/BodyEffects.h"

#include "platform/rendering/Material.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/ThemeConfig.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void DizzyStarsEffectsController::Describe(TypeBuilder<DizzyStarsEffectsController>& type) {
  type.Base<Component>();
  type.Field("_heightOffset", &DizzyStarsEffectsController::_heightOffset);
  type.Field("_dizzyStarsAttachPoint", &DizzyStarsEffectsController::_dizzyStarsAttachPoint);
}

void DizzyStarsEffectsController::AttachToCharacter(SceneObject& character, const ModelAttachPoints& attachPoints) {
  _characterTransform = &character;
  _targetTransform = attachPoints.GetAttachPoint(_dizzyStarsAttachPoint);
}

void DizzyStarsEffectsController::HandleLateFrame() {
  // Nothing moves until AttachToCharacter has supplied both objects.
  if (!_characterTransform || !_targetTransform) return;
  const Vector3 head = _targetTransform->Position();
  // Sideways the stars follow the body, not the head, so a swaying head does not shake them. With
  // the body at x 0, the head at (0.4, 1.6, 5) and an offset of 3, they sit at (0, 4.6, 5).
  Owner()->SetPosition({_characterTransform->Position().x, head.y + _heightOffset, head.z});
}

void ShadowEffectController::HandleFrame() {
  // Zeroing y keeps the shadow at its parent's height during a jump: (0.2, 0.9, 0.1) becomes (0.2,
  // 0, 0.1).
  if (CharacterCenter) Owner()->SetLocalPosition(CharacterCenter->LocalPosition() * Vector3(1, 0, 1));
}

void RollDirtEffectController::Describe(TypeBuilder<RollDirtEffectController>& type) {
  type.Base<Component>();
  type.Field("_rockEffect", &RollDirtEffectController::_rockEffect);
  type.Field("_dustEffect", &RollDirtEffectController::_dustEffect);
}

void RollDirtEffectController::ApplyTheme(const ThemeConfig& theme) {
  _rockEffect->OwnMaterial()->SetMainColor(theme.RollDirtRockColor);
  _dustEffect->StartColorMin = theme.RollDirtDustColorMin;
  _dustEffect->StartColorMax = theme.RollDirtDustColorMax;
}

}  // namespace Tevo::Vaskor
