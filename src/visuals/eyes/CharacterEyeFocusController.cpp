/*
 * Turns the eyes by shifting the texture of the eye material, according to the direction from an
 * origin to a target as the head sees it. A normal frame first moves the target if a shift is due,
 * then works out the angle, checks it against the limits and applies it only while the target is
 * in sight; otherwise the eyes stay as they were. While IsEyeBeingAnimated is set, another pair of
 * objects gives the angle and the state is left alone. Settings, face and focus point must all be
 * present before a frame does anything.
 */
#include "visuals/eyes/CharacterEyeFocusController.h"

#include <cmath>

#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/eyes/CharacterBlinkController.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void CharacterEyeFocusController::Describe(TypeBuilder<CharacterEyeFocusController>& type) {
  type.Base<Component>();
  type.Field("_textureOffsetMultiplier", &CharacterEyeFocusController::_textureOffsetMultiplier);
  type.Field("_headTransform", &CharacterEyeFocusController::_headTransform);
  type.Field("_defaultFocusOrigin", &CharacterEyeFocusController::_defaultFocusOrigin);
  type.Field("_focusOriginWhenAnimated", &CharacterEyeFocusController::_focusOriginWhenAnimated);
  type.Field("_focusTargetWhenAnimated", &CharacterEyeFocusController::_focusTargetWhenAnimated);
  type.Field("_debugMode", &CharacterEyeFocusController::_debugMode);
}

void CharacterEyeFocusController::Initialize(const CharacterGraphics& graphics,
                                             const std::optional<EyeFocusSettings>& settings) {
  _graphics = &graphics;
  _focusSettings = settings;
  // The face may have been assigned before the settings. This does not switch the component on,
  // which is left to EnableEyeFocusIfValid.
  if (_faceRenderer) _faceRendererMaterialsCache = _faceRenderer->OwnMaterials();
}

void CharacterEyeFocusController::AssignMeshRenderer(SkinnedMeshRenderer* face) {
  if (!face) return;
  _faceRenderer = face;
  _faceRendererMaterialsCache = face->OwnMaterials();
  EnableEyeFocusIfValid();
}

void CharacterEyeFocusController::EnableEyeFocusIfValid() {
  if (!_faceRenderer || !_focusSettings) return;
  // The material cache must be filled before this check, as its size decides: index 2 needs three
  // materials.
  SetEnabled(_faceRenderer->SharedMesh() && _focusSettings->EyeMaterialIndex < std::ssize(_faceRendererMaterialsCache));
}

void CharacterEyeFocusController::AssignScreenFocusPoint(SceneObject* point) {
  // The point has wandered since it was first given; taking that for its place would let it drift with every outfit.
  if (_defaultFocusTarget == point) return;
  _defaultFocusTarget = point;
  // This place is the centre of all random shifts until another point is given.
  if (point) _originalFocusPosition = point->LocalPosition();
}

void CharacterEyeFocusController::HandleFrame() {
  if (!_faceRenderer || !_faceRenderer->Owner()->IsActive() || !_focusSettings || !_defaultFocusTarget) return;
  if (_graphics->IsCovered()) return;  // The eyes would give the face its own material back.
  if (_debugMode) {
    IsEyeBeingAnimated = false;
    // In debug mode the point can be moved freely, and later shifts start from where it was left.
    _originalFocusPosition = _defaultFocusTarget->LocalPosition();
    return ApplyAngle(EyeAngle());
  }

  // Runs before the angle is worked out, so that the eyes turn to the new place in the same frame.
  ShiftFocusWhenDue();
  const Vector2 angle = EyeAngle();
  if (!IsEyeBeingAnimated) UpdateState(angle);
  if (_currentState == FocusState::LookingAtFocusPoint) ApplyAngle(angle);
}

void CharacterEyeFocusController::ShiftFocusWhenDue() {
  _focusShiftTimer += Time::DeltaTime();
  // The timer also runs while the eyes look away, so a shift may be due as soon as they are back
  // on the target.
  if (_currentState != FocusState::LookingAtFocusPoint || _focusShiftTimer < _focusShiftWaitTime) return;
  const Vector2 area = _focusSettings->FocusAreaSize;
  const float x = Random::Range(-area.x, area.x);
  const float y = Random::Range(-area.y, area.y);
  // Shifts start from the original place, not the last one, so they do not add up. The area is
  // measured to each side: a width of 2 allows -2 to 2.
  _defaultFocusTarget->SetLocalPosition(_originalFocusPosition + Vector3(x, y, 0));
  _focusShiftTimer = 0;
  _focusShiftWaitTime = Random::Range(_focusSettings->MinTimeBetweenShifts, _focusSettings->MaxTimeBetweenShifts);
}

void CharacterEyeFocusController::UpdateState(Vector2 angle) {
  // Both axes must be within their limits: with 0.3 for each, the angle (0.2, 0.4) is out of
  // sight.
  const bool isInSight = glm::all(glm::lessThanEqual(glm::abs(angle), _focusSettings->TextureOffsetLimit));
  const FocusState state = isInSight ? FocusState::LookingAtFocusPoint : FocusState::LookingAway;
  // The exchange stores the new state and compares the old one, so a blink hides the jump once per
  // change, in either direction.
  if (std::exchange(_currentState, state) != state && _graphics->BlinkController())
    _graphics->BlinkController()->Blink();
}

Vector2 CharacterEyeFocusController::EyeAngle() const {
  const Handle<SceneObject>& origin = IsEyeBeingAnimated ? _focusOriginWhenAnimated : _defaultFocusOrigin;
  const Handle<SceneObject>& target = IsEyeBeingAnimated ? _focusTargetWhenAnimated : _defaultFocusTarget;
  // The inverse rotation brings the vector into the head's space, so turning the head changes the
  // angle even if the target stands still.
  const Vector3 inwards = glm::inverse(_headTransform->Rotation()) * (origin->Position() - target->Position());
  // These are radians: 1 to the side at a depth of 10 gives about 0.1. A target on the opposite
  // side of the head makes z negative and gives an angle near pi.
  return {std::atan2(inwards.x, inwards.z), std::atan2(inwards.y, inwards.z)};
}

void CharacterEyeFocusController::ApplyAngle(Vector2 angle) {
  const auto index = static_cast<std::size_t>(_focusSettings->EyeMaterialIndex);
  // Checked again here, because Initialize can bring in another index after the component was
  // switched on.
  if (index >= _faceRendererMaterialsCache.size() || !_faceRendererMaterialsCache[index]) return;
  Vector2 limits = _focusSettings->TextureOffsetLimit;
  // A limit of 0.3 with a decrease of 0.1 leaves 0.2 to each side.
  if (_currentState == FocusState::LookingAway) limits -= _focusSettings->OutOfFocusOffsetDecrease;
  _faceRendererMaterialsCache[index]->SetTextureOffset("_MainTex",
                                                       glm::clamp(angle, -limits, limits) * _textureOffsetMultiplier);
  _faceRenderer->SetSharedMaterials(_faceRendererMaterialsCache);
}

}  // namespace Tevo::Vaskor
