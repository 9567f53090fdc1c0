/*
 * Holds the templates that CharacterEffectsController copies from, with read access only. The
 * controller spawns most of them from its pool and instantiates the crash, coin and powerup
 * effects once for itself.
 */
#pragma once

#include "platform/objects/Asset.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// The templates of a character's effects.
class CharacterEffectsConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CharacterEffectsConfig>& type);

  const Handle<ModelAttachPointType>& ShadowReferenceCenterPoint() const { return _shadowReferenceCenterPoint; }
  // The template needs a ShadowEffectController, which the controller looks up on the spawned copy
  // and uses without a test.
  SceneObject* ShadowTemplate() const { return _shadowTemplate; }
  // Must carry a JetpackEffectsController, as the pogostick cloud must carry a
  // PogostickEffectsController.
  SceneObject* JetpackCloud() const { return _jetpackCloud; }
  SceneObject* JetpackPuff() const { return _jetpackPuff; }
  SceneObject* PogostickCloud() const { return _pogostickCloud; }
  SceneObject* HoverboardCrashEffect() const { return _hoverboardCrashEffect; }
  SceneObject* CoinPickupFX() const { return _coinPickupFX; }
  SceneObject* PowerupPickupFX() const { return _powerupPickupFX; }
  // Must carry a DizzyStarsEffectsController to be placed above the head.
  SceneObject* DizzyStarsFX() const { return _dizzyStarsFX; }
  SceneObject* BushLeavesFX() const { return _bushLeavesFX; }
  // Needs a RollDirtEffectController once a theme has been set.
  SceneObject* RollDirtFX() const { return _rollDirtFX; }
  SceneObject* GrindFX() const { return _grindFX; }

 private:
  Handle<ModelAttachPointType> _shadowReferenceCenterPoint;
  Handle<SceneObject> _shadowTemplate;
  Handle<SceneObject> _jetpackCloud;
  Handle<SceneObject> _jetpackPuff;
  Handle<SceneObject> _pogostickCloud;
  Handle<SceneObject> _hoverboardCrashEffect;
  Handle<SceneObject> _coinPickupFX;
  Handle<SceneObject> _powerupPickupFX;
  Handle<SceneObject> _dizzyStarsFX;
  Handle<SceneObject> _bushLeavesFX;
  Handle<SceneObject> _rollDirtFX;
  Handle<SceneObject> _grindFX;
};

}  // namespace Tevo::Vaskor
