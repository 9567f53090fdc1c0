/*
 * Carries an outfit from its authored data to a model in two steps. `ImportContent` copies what a
 * visual mode needs out of a `CharacterOutfit`, and `ApplyToCharacter` later pushes the copy
 * through `ICharacterGraphics`. The idle and menu configs build on the base import and then lay
 * their own overrides over the visuals. Applying visuals also removes props, so props have to be
 * added after the last such call.
 */
#include "visuals/model/OutfitBaseConfig.h"

#include "platform/animation/AnimatorController.h"
#include "platform/rendering/Mesh.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/eyes/CharacterEyesConfig.h"
#include "visuals/model/CharacterConfig.h"
#include "visuals/model/ICharacterGraphics.h"

namespace Tevo::Vaskor {

void OutfitBaseConfig::Describe(TypeBuilder<OutfitBaseConfig>& type) {
  type.Base<Asset>();
  type.Field("_visuals", &OutfitBaseConfig::_visuals);
  type.Field("_eyeConfig", &OutfitBaseConfig::_eyeConfig);
  type.Field("_source", &OutfitBaseConfig::_source);
}

// The flag has no effect here, since the base brings no animator controller. A null eye config is
// passed on and selects the model's default.
void OutfitBaseConfig::ApplyToCharacter(ICharacterGraphics& graphics, bool) {
  graphics.ApplyVisuals(_visuals);
  graphics.ConfigureEyes(_eyeConfig);
}

void OutfitBaseConfig::ImportContent(const CharacterOutfit& outfit) {
  _visuals = outfit.Visuals;
  _eyeConfig = outfit.EyeConfig;
}

void OutfitIdleConfig::Describe(TypeBuilder<OutfitIdleConfig>& type) {
  type.Base<OutfitBaseConfig>();
  type.Field("_animatorIndexParameter", &OutfitIdleConfig::_animatorIndexParameter);
  type.Field("_idleAnimator", &OutfitIdleConfig::_idleAnimator);
  type.Field("_props", &OutfitIdleConfig::_props);
  type.Field("_iconForeground", &OutfitIdleConfig::_iconForeground);
  type.Field("_iconBackground", &OutfitIdleConfig::_iconBackground);
}

// Ignores the flag: the idle controller goes on in either case, and a null one leaves the current
// controller in place.
void OutfitIdleConfig::ApplyToCharacter(ICharacterGraphics& graphics, bool) {
  graphics.ApplyVisuals(_visuals);
  graphics.ApplyAnimatorController(_idleAnimator);
  // Must follow `ApplyVisuals`, which would remove these props again.
  graphics.AddProps(_props);
  graphics.SetOutfitIndex(_animatorIndexParameter);
  graphics.ConfigureEyes(_eyeConfig);
}

void OutfitIdleConfig::ImportContent(const CharacterOutfit& outfit) {
  OutfitBaseConfig::ImportContent(outfit);
  const CharacterOutfitMenu& menu = outfit.MenuConfig;
  // Replaces the plain visuals that the base import has just stored. If the idle overrides set
  // only a head mesh, the material, main mesh and extra mesh still come from the outfit.
  _visuals = CharacterOutfitVisuals::GetOverriddenVisuals(outfit.Visuals, menu.IdleOverrides);
  _idleAnimator = menu.IdleAnimator;
  _props = menu.Props;
  _animatorIndexParameter = menu.AnimatorIndexParameter;
  _iconForeground = menu.IconForeground;
  _iconBackground = menu.IconBackground;
}

void OutfitMenuConfig::Describe(TypeBuilder<OutfitMenuConfig>& type) {
  type.Base<OutfitBaseConfig>();
  type.Field("_animatorIndexParameter", &OutfitMenuConfig::_animatorIndexParameter);
  type.Field("_poseAnimator", &OutfitMenuConfig::_poseAnimator);
  type.Field("_props", &OutfitMenuConfig::_props);
  type.Field("_customizePoseVisuals", &OutfitMenuConfig::_customizePoseVisuals);
  type.Field("_visualsForPoseAnimator", &OutfitMenuConfig::_visualsForPoseAnimator);
  type.Field("_highscoreAnimationOverrideTrigger", &OutfitMenuConfig::_highscoreAnimationOverrideTrigger);
}

// The base part runs in both cases, so even without the outfit's animator the old props go and the
// eyes are set.
void OutfitMenuConfig::ApplyToCharacter(ICharacterGraphics& graphics, bool useOutfitAnimator) {
  OutfitBaseConfig::ApplyToCharacter(graphics, useOutfitAnimator);
  if (!useOutfitAnimator) return;
  // A second full application, not a merge: the pose visuals are passed on as they stand, without
  // falling back on `_visuals`. It comes before `AddProps` because it removes props too.
  if (_customizePoseVisuals) graphics.ApplyVisuals(_visualsForPoseAnimator);
  graphics.AddProps(_props);
  graphics.ApplyAnimatorController(_poseAnimator);
  graphics.SetOutfitIndex(_animatorIndexParameter);
}

void OutfitMenuConfig::ImportContent(const CharacterOutfit& outfit) {
  OutfitBaseConfig::ImportContent(outfit);
  const CharacterOutfitMenu& menu = outfit.MenuConfig;
  _visuals = CharacterOutfitVisuals::GetOverriddenVisuals(outfit.Visuals, menu.MenuOverrides);
  _poseAnimator = menu.PoseAnimator;
  _animatorIndexParameter = menu.AnimatorIndexParameter;
  _highscoreAnimationOverrideTrigger = menu.HighscoreAnimationOverrideTrigger;
}

}  // namespace Tevo::Vaskor
