/*
 * Spawns, places and takes back the effects of one character. Most show calls go through
 * ShowEffect, which takes an instance from the pool and puts it under a parent, and the hide calls
 * end in StopEffectOnCharacter, which gives it back. The clouds are pooled too, but their own
 * controllers receive the attach points. Crash, coin and powerup effects are instantiated once and
 * reused. CharacterAttachPoints should be set before anything is placed on the model, and
 * PrepareForRun has to come before the coin effect can be moved.
 */
#include "visuals/effects/CharacterEffectsController.h"

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "assets/pooling/SpawnPoolsDict.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/ThemeConfig.h"
#include "visuals/effects/CharacterEffectsConfig.h"
#include "visuals/effects/DizzyStarsEffectsController.h"
#include "visuals/effects/JetpackEffectsController.h"
#include "visuals/effects/PogostickEffectsController.h"
#include "visuals/effects/RollDirtEffectController.h"
#include "visuals/effects/ShadowEffectController.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void CharacterEffectsController::Describe(TypeBuilder<CharacterEffectsController>& type) {
  type.Base<Component>();
  type.Field("_effectsPoolName", &CharacterEffectsController::_effectsPoolName);
  type.Field("_config", &CharacterEffectsController::_config);
  type.Field("_effectsRoot", &CharacterEffectsController::_effectsRoot);
  type.Field("_hoverboardCrashEffectRoot", &CharacterEffectsController::_hoverboardCrashEffectRoot);
  type.Field("_jetpackPuffEffectRoot", &CharacterEffectsController::_jetpackPuffEffectRoot);
  type.Field("_reviveEffect", &CharacterEffectsController::_reviveEffect);
  type.Field("_shadowRoot", &CharacterEffectsController::_shadowRoot);
  type.Field("_magnetVFXAttachPoint", &CharacterEffectsController::_magnetVFXAttachPoint);
  type.Field("_regularCoinVFXAttachPoint", &CharacterEffectsController::_regularCoinVFXAttachPoint);
  type.Field("_regularCoinVFXAttachPointOffset", &CharacterEffectsController::_regularCoinVFXAttachPointOffset);
  type.Operation("HandleRunFinished", &CharacterEffectsController::HandleRunFinished);
}

// The clouds are not below the character, so they would outlive him.
void CharacterEffectsController::ReleaseOnDestroy() {
  // Null is fine here, because hiding never reads the attach points, and without a cloud the call
  // returns at once.
  ShowJetpackEffects(false, nullptr);
  ShowPogostickEffects(false);
}

void CharacterEffectsController::SetTheme(ThemeConfig* themeConfig) { _currentTheme = themeConfig; }

// The pool

Components::Pooling::SpawnPool& CharacterEffectsController::Pool() {
  // The lookup by name happens once. StopEffectOnCharacter reads _pool directly instead, so
  // stopping an effect never creates a pool.
  if (!_pool) _pool = Components::Pooling::PoolManager::Pools().GetOrCreate(_effectsPoolName);
  return *_pool;
}

SceneObject* CharacterEffectsController::ShowEffect(SceneObject* effectTemplate, SceneObject* parent) {
  SceneObject* effect = Pool().Spawn(effectTemplate);
  effect->SetParent(parent, Keep::Local);
  // A pooled instance can come back with the scale of its last use, and Keep::Local would carry
  // that over to the new parent.
  effect->SetLocalScale(Vector3(1));
  effect->SetLayerOfTree(parent->Layer());  // Its last user may have been on a screen.
  return effect;
}

bool CharacterEffectsController::IsShown(const Handle<SceneObject>& effect) const {
  // A set handle is not enough: an effect that went back to the pool by itself leaves its handle
  // behind, and only its inactive object tells that it may be shown again.
  return effect && effect->IsActive();
}

void CharacterEffectsController::Despawn(Handle<SceneObject>& effect) {
  // The handle is emptied before the effect is returned, so hiding twice, or hiding what was never
  // shown, does nothing.
  StopEffectOnCharacter(std::exchange(effect, nullptr));
}

SceneObject* CharacterEffectsController::PlayEffectOnCharacter(SceneObject* effectTemplate,
                                                               const Handle<ModelAttachPointType>& attachPointType) {
  // Without a model, or when the lookup finds no point, the effect falls back to the effects root.
  SceneObject* point = CharacterAttachPoints ? CharacterAttachPoints->GetAttachPoint(attachPointType) : nullptr;
  return ShowEffect(effectTemplate, point ? point : EffectsRoot());
}

void CharacterEffectsController::StopEffectOnCharacter(SceneObject* instance) {
  // An effect may have returned by itself.
  if (instance && _pool && _pool->IsSpawned(instance)) _pool->Despawn(instance);
}

// Clouds

void CharacterEffectsController::ShowJetpackEffects(bool show, ModelAttachPoints* jetpackAttachPoints) {
  // Asking for the current state changes nothing, so new attach points are ignored while a cloud
  // is up; hide it first to move it to another jetpack.
  if (show == static_cast<bool>(_jetpackEffects)) return;
  if (show) {
    _jetpackEffects = Pool().Spawn(_config->JetpackCloud())->GetComponent<JetpackEffectsController>();
    _jetpackEffects->AttachToJetpack(*jetpackAttachPoints);
    _jetpackEffects->StartBoost();
  } else {
    // Detaches while the cloud is still ours; once despawned, the pool may hand it to another
    // user.
    _jetpackEffects->Detach();
    StopEffectOnCharacter(std::exchange(_jetpackEffects, nullptr)->Owner());
  }
}

void CharacterEffectsController::ShowJetpackBoostEffect(float time) {
  // A boost without a visible cloud is dropped, not remembered.
  if (_jetpackEffects) _jetpackEffects->StartBoost(time);
}

void CharacterEffectsController::ShowJetpackPuffEffect() {
  // No handle is kept, so each call spawns another puff and nothing here takes it back.
  if (auto* puff = ShowEffect(_config->JetpackPuff(), _jetpackPuffEffectRoot)->GetComponent<ParticleEffect>())
    return puff->Play();
  Console::WriteError("[CharacterEffectsController] Jetpack puff effect doesn't have a particle system!");
}

void CharacterEffectsController::ShowPogostickEffects(bool show, ModelAttachPoints* pogostickAttachPoints) {
  // Works as for the jetpack: attach points are needed to show the cloud and may be left out to
  // hide it.
  if (show == static_cast<bool>(_pogostickEffects)) return;
  if (show) {
    _pogostickEffects = Pool().Spawn(_config->PogostickCloud())->GetComponent<PogostickEffectsController>();
    _pogostickEffects->AttachToPogostick(*pogostickAttachPoints);
  } else {
    _pogostickEffects->Dettach();
    StopEffectOnCharacter(std::exchange(_pogostickEffects, nullptr)->Owner());
  }
}

// Around the body

SceneObject* CharacterEffectsController::ShowShadow() {
  // The old shadow has to go first, since its handle is overwritten below and it would stay
  // spawned with nobody to return it.
  HideShadow();
  _shadowEffect = ShowEffect(_config->ShadowTemplate(), _shadowRoot);
  // Set on every spawn, because a pooled shadow may still point at the character it served before.
  _shadowEffect->GetComponent<ShadowEffectController>()->CharacterCenter =
      CharacterAttachPoints ? CharacterAttachPoints->GetAttachPoint(_config->ShadowReferenceCenterPoint()) : nullptr;
  return _shadowEffect;
}

void CharacterEffectsController::ShowDizzyStars() {
  // Tests the handle alone, unlike the effects below, so the stars need HideDizzyStars before they
  // can be shown again. CharacterAttachPoints must be set by then.
  if (_dizzyStarsEffect) return;
  _dizzyStarsEffect = ShowEffect(_config->DizzyStarsFX(), Owner());
  _dizzyStarsEffect->GetComponent<DizzyStarsEffectsController>()->AttachToCharacter(*Owner(), *CharacterAttachPoints);
}

void CharacterEffectsController::ShowBushLeaves() {
  if (!IsShown(_bushLeavesEffect)) _bushLeavesEffect = ShowEffect(_config->BushLeavesFX(), EffectsRoot());
}

void CharacterEffectsController::ShowGrind() {
  if (!IsShown(_grindEffect)) _grindEffect = ShowEffect(_config->GrindFX(), EffectsRoot());
}

void CharacterEffectsController::ShowRollDirt() {
  if (IsShown(_rollDirtEffect)) return;
  _rollDirtEffect = ShowEffect(_config->RollDirtFX(), EffectsRoot());
  // Colours are applied only on spawning; a theme set while the dirt is visible waits for the next
  // roll.
  if (_currentTheme) _rollDirtEffect->GetComponent<RollDirtEffectController>()->ApplyTheme(*_currentTheme);
}

// Roll dirt and the clouds are not included and stay until their own calls end them.
void CharacterEffectsController::HideAll() {
  HideBushLeaves();
  HideShadow();
  HideDizzyStars();
  HideGrind();
}

void CharacterEffectsController::ShowHoverboardCrashEffect() {
  // Created at the first crash and kept under its root, so later crashes only replay it.
  if (!_hoverboardCrashEffect)
    _hoverboardCrashEffect =
        Instantiate(_config->HoverboardCrashEffect(), _hoverboardCrashEffectRoot)->GetComponent<ParticleEffect>();
  _hoverboardCrashEffect->Play();
}

void CharacterEffectsController::ShowReviveEffect() { _reviveEffect->Play(); }

// Pickups

void CharacterEffectsController::PrepareForRun() {
  // Safe to repeat for every run: existing objects are kept, and the reset below brings the coin
  // effect back from the place where the last run left it.
  if (!_coinEffectsTransform) _coinEffectsTransform = Instantiate(_config->CoinPickupFX(), Owner());
  ResetCoinVFX();
  if (!_powerupEffectsTransform) _powerupEffectsTransform = Instantiate(_config->PowerupPickupFX(), Owner());
}

void CharacterEffectsController::ResetCoinVFX() {
  MoveCoinEffect(_regularCoinVFXAttachPoint, _regularCoinVFXAttachPointOffset);
}

// The offset belongs to the regular attach point, so at the magnet the effect sits exactly on the
// point. ResetCoinVFX undoes this.
void CharacterEffectsController::MoveCoinVFXToMagnet() { MoveCoinEffect(_magnetVFXAttachPoint, {}); }

void CharacterEffectsController::MoveCoinEffect(const Handle<ModelAttachPointType>& attachPoint, Vector3 offset) {
  if (!_coinEffectsTransform || !CharacterAttachPoints) return;
  // Keeping its size in the world would freeze the squash of this moment into it.
  _coinEffectsTransform->SetParent(CharacterAttachPoints->GetAttachPoint(attachPoint), Keep::Local);
  // Must follow the change of parent, since the offset is measured from the new attach point.
  _coinEffectsTransform->SetLocalPosition(offset);
}

void CharacterEffectsController::HandleRunFinished() {
  if (!_coinEffectsTransform) return;
  // Moves the effect off the model to this object without a visible jump. Keep::Local alone would
  // shift it: at local height 1 under a point at 2 it is at 3 in the world, but under an owner at
  // 0 it would drop to 1. The saved position puts it back at 3.
  const Vector3 position = _coinEffectsTransform->Position();
  _coinEffectsTransform->SetParent(Owner(), Keep::Local);
  _coinEffectsTransform->SetPosition(position);
}

}  // namespace Tevo::Vaskor
