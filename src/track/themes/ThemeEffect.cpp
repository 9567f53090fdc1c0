/*
 * Ties a theme's effects to the start and end of a run through two event channels, and keeps one
 * kind of effect at the runner's side. Listening lasts as long as the component is enabled.
 */
#include "track/themes/ThemeEffect.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {

void ThemeEffect::Describe(TypeBuilder<ThemeEffect>& type) {
  type.Base<Component>();
  type.Field("_runOnly", &ThemeEffect::_runOnly);
  type.Field("_gameStartedRun", &ThemeEffect::_gameStartedRun);
  type.Field("_gameEndedRun", &ThemeEffect::_gameEndedRun);
}

void ThemeEffect::HandleEnable() {
  // An effect not bound to runs gets no listeners here, so these channels neither start nor stop
  // it.
  if (!_runOnly) return;
  if (_gameStartedRun) _gameStartedRun->AddListener(this, &ThemeEffect::Play);
  if (_gameEndedRun) _gameEndedRun->AddListener(this, &ThemeEffect::Stop);
}

void ThemeEffect::HandleDisable() {
  if (_gameStartedRun) _gameStartedRun->RemoveListener(this, &ThemeEffect::Play);
  if (_gameEndedRun) _gameEndedRun->RemoveListener(this, &ThemeEffect::Stop);
}

void ThemeEffectFollowPlayer::Describe(TypeBuilder<ThemeEffectFollowPlayer>& type) {
  type.Base<ThemeEffect>();
  type.Field("_mainCharacterSystem", &ThemeEffectFollowPlayer::_mainCharacterSystem);
  type.Field("_offset", &ThemeEffectFollowPlayer::_offset);
  type.Field("_playEffect", &ThemeEffectFollowPlayer::_playEffect);
  type.Field("_stopEffect", &ThemeEffectFollowPlayer::_stopEffect);
}

void ThemeEffectFollowPlayer::Initialize(SceneObject* root) {
  // Taken once, so another runner is followed only after a new call.
  _motor = _mainCharacterSystem->Motor();
  Owner()->SetParent(root);
  // Puts the effect in place at once, without waiting for a frame.
  Follow();
}

void ThemeEffectFollowPlayer::Follow() {
  if (_motor) Owner()->SetPosition(_motor->WorldBodyCenterPosition() + _offset);
}

}  // namespace Tevo::Vaskor
