/*
 * Plays two effects in front of the camera. The revive effect is instantiated on first use and
 * replayed from then on, while the speed stripes are borrowed from a shared pool and handed back
 * when they stop. The `_speedStripes` handle doubles as the flag that tells whether they are
 * showing. HandleStart has to run before the stripes are played, because it fetches their pool.
 */
#include "run/camera/CameraEffectsController.h"

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "assets/pooling/SpawnPoolsDict.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "run/hud/SpeedStripesEffectController.h"

namespace Tevo::Vaskor {

void CameraEffectsController::Describe(TypeBuilder<CameraEffectsController>& type) {
  type.Base<Component>();
  type.Field("_effectsPoolName", &CameraEffectsController::_effectsPoolName);
  type.Field("_reviveEffectParent", &CameraEffectsController::_reviveEffectParent);
  type.Field("_speedStripesParent", &CameraEffectsController::_speedStripesParent);
  type.Field("_reviveEffectTemplate", &CameraEffectsController::_reviveEffectTemplate);
  type.Field("_speedStripesEffect", &CameraEffectsController::_speedStripesEffect);
}

void CameraEffectsController::HandleStart() {
  _pool = Components::Pooling::PoolManager::Pools().GetOrCreate(_effectsPoolName);
}

void CameraEffectsController::PlayReviveEffect() {
  if (!_reviveEffect) _reviveEffect = Instantiate(_reviveEffectTemplate, _reviveEffectParent);
  _reviveEffect->Play();
}

void CameraEffectsController::PlaySpeedStripes() {
  // A second spawn while the first is out would overwrite its handle, and that object could no
  // longer be returned to the pool.
  if (_speedStripes || !_speedStripesEffect) return;
  SceneObject* stripes = _pool->Spawn(_speedStripesEffect);
  stripes->SetParent(_speedStripesParent, Keep::Local);
  _speedStripes = stripes->GetComponent<SpeedStripesEffectController>();
  _speedStripes->Activate(true);
}

void CameraEffectsController::StopSpeedStripes() {
  if (!_speedStripes) return;
  _speedStripes->Activate(false);
  // Clearing the handle in the same step lets the next PlaySpeedStripes spawn again.
  SceneObject* stripes = std::exchange(_speedStripes, nullptr)->Owner();
  _pool->Despawn(stripes);
  stripes->SetLocalPosition({});
  stripes->SetLocalRotation({});
  stripes->SetLocalScale(Vector3(1));
}

}  // namespace Tevo::Vaskor
