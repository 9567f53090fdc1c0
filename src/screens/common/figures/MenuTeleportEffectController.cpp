/*
 * Hides a menu rider and his board for a teleport and brings them back, in two styles that share a
 * small state machine. TeleportStart leaves the None state, TeleportEnd enters Appearing, and the
 * frame handler moves on when the timer reaches the configured duration. Initialize has to supply
 * the character before a start, which reads his model. Cleanup shows the rider again, so that a
 * board switched off halfway does not leave him hidden.
 */
#include "screens/common/figures/MenuTeleportEffectController.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void MenuTeleportEffectController::Describe(TypeBuilder<MenuTeleportEffectController>& type) {
  type.Base<Component>();
  type.Field("_hoverboardRenderers", &MenuTeleportEffectController::_hoverboardRenderers);
  type.Field("_warpAttachPoint", &MenuTeleportEffectController::_warpAttachPoint);
  type.Field("_teleportEndDuration", &MenuTeleportEffectController::_teleportEndDuration);
  // The pointers name virtual methods, so a call through them runs the version of the derived
  // class.
  type.Operation("TeleportStart", &MenuTeleportEffectController::TeleportStart);
  type.Operation("TeleportEnd", &MenuTeleportEffectController::TeleportEnd);
}

void MenuTeleportEffectController::Initialize(MenuCharacter* character) { _character = character; }

// The timer is reset with the state, so the durations count from the moment a state is entered.
void MenuTeleportEffectController::EnterState(TeleportEffectState state) {
  _teleportState = state;
  _timer = 0;
}

// Cleanup can lead here before a character has been set, and then only the board is switched.
void MenuTeleportEffectController::ShowRider(bool isShown) const {
  if (_character && _character->CharacterGraphics()) _character->CharacterGraphics()->SetRenderersEnabled(isShown);
  TeleportEffectHelper::SetEnabled(_hoverboardRenderers, isShown);
}

// Falls back to the position of the character's own object when the model has no such attach
// point.
Vector3 MenuTeleportEffectController::WarpPosition() const {
  const SceneObject* point = _character->CharacterGraphics()->AttachPoints()->GetAttachPoint(_warpAttachPoint);
  return (point ? point : _character->Owner())->Position();
}

// Shrinking

void DefaultMenuTeleportEffectController::Describe(TypeBuilder<DefaultMenuTeleportEffectController>& type) {
  type.Base<MenuTeleportEffectController>();
  type.Field("_teleportFXMaterial", &DefaultMenuTeleportEffectController::_teleportFXMaterial);
  type.Field("_warpEffectTemplate", &DefaultMenuTeleportEffectController::_warpEffectTemplate);
  type.Field("_endModelScale", &DefaultMenuTeleportEffectController::_endModelScale);
  type.Field("_teleportStartDuration", &DefaultMenuTeleportEffectController::_teleportStartDuration);
}

void DefaultMenuTeleportEffectController::TeleportStart() {
  // A second start would take the shrunken size for the full one and the effect material for the
  // board's own, and Restore would then bring back the wrong look.
  if (_teleportState != TeleportEffectState::None) return;
  SceneObject* root = Character()->Owner();
  if (!_warp) {
    // Beside him, so that it has his size and is seen by his camera, but does not shrink with him.
    _warp = Instantiate(_warpEffectTemplate, root->Parent());
    _warp->SetLayerOfTree(root->Layer());
    _warp->SetLocalScale(root->LocalScale());
    _warp->SetActive(false);
  }
  Character()->CharacterGraphics()->SetMaterials(_teleportFXMaterial);
  _hoverboardMaterialsCache = TeleportEffectHelper::AssignMaterialToAll(_hoverboardRenderers, _teleportFXMaterial);
  _fullScale = root->LocalScale();
  // The share is applied per axis: a size of 2 with a share of 0.1 shrinks to 0.2.
  _scaleTween = Tweens::LocalScale(root, *_fullScale * _endModelScale, _teleportStartDuration);
  EnterState(TeleportEffectState::Disappearing);
}

void DefaultMenuTeleportEffectController::TeleportEnd() {
  _scaleTween.Kill();
  // Full size comes before the warp is placed, because an attach point inside a shrunken model
  // lies closer to its root.
  SetShare(Vector3(1));
  if (!_warp) return;
  _warp->SetPosition(WarpPosition());
  _warp->SetActive(true);
  EnterState(TeleportEffectState::Appearing);
}

void DefaultMenuTeleportEffectController::HandleFrame() {
  _timer += Time::DeltaTime();
  // The state changes in the first frame that reaches the duration: with 0.15 seconds and frames
  // of 0.04 that is the fourth, at 0.16.
  if (_teleportState == TeleportEffectState::Disappearing && _timer >= _teleportStartDuration) {
    EnterState(TeleportEffectState::Invisible);
    _scaleTween.Kill();
    SetShare({});
    ShowRider(false);
  } else if (_teleportState == TeleportEffectState::Appearing && _timer >= _teleportEndDuration) {
    Restore();
    _warp->SetActive(false);
  }
}

void DefaultMenuTeleportEffectController::Cleanup() {
  _scaleTween.Kill();
  Restore();
  Destroy(_warp);
}

void DefaultMenuTeleportEffectController::SetShare(Vector3 share) const {
  if (Character() && _fullScale) Character()->Owner()->SetLocalScale(*_fullScale * share);
}

// SetShare needs the stored size, so it runs before the reset. Once that size is cleared, a later
// call leaves alone whatever size a screen has set since.
void DefaultMenuTeleportEffectController::Restore() {
  EnterState(TeleportEffectState::None);
  SetShare(Vector3(1));
  _fullScale.reset();
  ShowRider(true);
  if (Character() && Character()->CharacterGraphics()) Character()->CharacterGraphics()->ResetMaterials();
  TeleportEffectHelper::AssignMaterials(_hoverboardRenderers, _hoverboardMaterialsCache);
}

// Two warps

void SimpleWarpsMenuTeleportEffectController::Describe(TypeBuilder<SimpleWarpsMenuTeleportEffectController>& type) {
  type.Base<MenuTeleportEffectController>();
  type.Field("_startWarp", &SimpleWarpsMenuTeleportEffectController::_startWarp);
  type.Field("_endWarp", &SimpleWarpsMenuTeleportEffectController::_endWarp);
}

void SimpleWarpsMenuTeleportEffectController::Initialize(MenuCharacter* character) {
  MenuTeleportEffectController::Initialize(character);
  _startWarpRotation = _startWarp->LocalRotation();
  _endWarpRotation = _endWarp->LocalRotation();
  HideWarps();
}

void SimpleWarpsMenuTeleportEffectController::TeleportStart() {
  if (_teleportState != TeleportEffectState::None) return;
  EnterState(TeleportEffectState::Disappearing);
  // Switching both off first lets a warp left active by the last teleport start afresh when it is
  // activated again.
  HideWarps();
  ShowRiderAndShadow(false);
  PlayWarp(*_startWarp, _startWarpRotation);
}

void SimpleWarpsMenuTeleportEffectController::TeleportEnd() {
  EnterState(TeleportEffectState::Appearing);
  PlayWarp(*_endWarp, _endWarpRotation);
}

// Only the way back is timed: he stays hidden in Disappearing until TeleportEnd, however long that
// takes.
void SimpleWarpsMenuTeleportEffectController::HandleFrame() {
  _timer += Time::DeltaTime();
  if (_teleportState != TeleportEffectState::Appearing || _timer < _teleportEndDuration) return;
  ShowRiderAndShadow(true);
  EnterState(TeleportEffectState::None);
}

void SimpleWarpsMenuTeleportEffectController::Cleanup() {
  // Cleanup also runs for a board whose effects were never shown, and then there may be neither a
  // character nor saved rotations.
  if (!Character()) return;
  ShowRiderAndShadow(true);
  // A later Initialize reads these rotations again, so the values written by PlayWarp must not
  // stay.
  _startWarp->SetLocalRotation(_startWarpRotation);
  _endWarp->SetLocalRotation(_endWarpRotation);
}

void SimpleWarpsMenuTeleportEffectController::ShowRiderAndShadow(bool isShown) const {
  ShowRider(isShown);
  const CharacterEffectsController* effects = Character()->EffectsController();
  if (effects && effects->CurrentShadow()) effects->CurrentShadow()->SetActive(isShown);
}

void SimpleWarpsMenuTeleportEffectController::HideWarps() const {
  _startWarp->SetActive(false);
  _endWarp->SetActive(false);
}

void SimpleWarpsMenuTeleportEffectController::PlayWarp(SceneObject& warp, const Quaternion& rotation) const {
  warp.SetRotation(rotation);
  warp.SetPosition(WarpPosition());
  warp.SetActive(true);
}

// Changing colour

void ColorChangingMenuTeleportEffectController::Describe(TypeBuilder<ColorChangingMenuTeleportEffectController>& type) {
  type.Base<SimpleWarpsMenuTeleportEffectController>();
  type.Field("_colorCount", &ColorChangingMenuTeleportEffectController::_colorCount);
  type.Field("_effectRenderers", &ColorChangingMenuTeleportEffectController::_effectRenderers);
  type.Field("_offsetInXAxis", &ColorChangingMenuTeleportEffectController::_offsetInXAxis);
}

void ColorChangingMenuTeleportEffectController::Initialize(MenuCharacter* character) {
  SimpleWarpsMenuTeleportEffectController::Initialize(character);
  _affectedMaterials = {_hoverboardRenderers, _effectRenderers, _offsetInXAxis};
}

void ColorChangingMenuTeleportEffectController::TeleportStart() {
  SimpleWarpsMenuTeleportEffectController::TeleportStart();
  // With 4 colours the offset goes from 0 to 0.25, 0.5 and 0.75, and then wraps from 1 to 0. The
  // test keeps a count of zero out of the division.
  if (_colorCount > 0) _affectedMaterials.SetOffset(Repeat(_affectedMaterials.Offset() + 1.f / _colorCount, 1));
}

void ColorChangingMenuTeleportEffectController::Cleanup() {
  SimpleWarpsMenuTeleportEffectController::Cleanup();
  _affectedMaterials.SetOffset(0);
}

}  // namespace Tevo::Vaskor
