/*
 * Moves one blend shape weight of the face between open and closed, with a single timer for both
 * phases. Between blinks the timer runs towards a random wait time, during a blink towards
 * BlinkDuration, and each change sets it back to 0. Face and settings may arrive in either order,
 * but Initialize does not switch the component on, so EnableBlinkIfValid has to be called after it
 * if the face came first.
 */
#include "visuals/eyes/CharacterBlinkController.h"

#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CharacterBlinkController::Describe(TypeBuilder<CharacterBlinkController>& type) {
  type.Base<Component>();
  type.Field("_blinkBlendShapeIndex", &CharacterBlinkController::_blinkBlendShapeIndex);
  type.Field("_closedEyeValue", &CharacterBlinkController::_closedEyeValue);
  type.Field("_openEyeValue", &CharacterBlinkController::_openEyeValue);
  type.Field("_openEyeThreshold", &CharacterBlinkController::_openEyeThreshold);
  type.Operation("Blink", &CharacterBlinkController::Blink);
}

void CharacterBlinkController::AssignMeshRenderer(SkinnedMeshRenderer* face) {
  if (!face) return;
  _faceRenderer = face;
  EnableBlinkIfValid();
}

void CharacterBlinkController::Initialize(const std::optional<EyeBlinkSettings>& settings) {
  _blinkSettings = settings;
  // Without settings no frame would end the blink.
  _isBlinking ? EndBlink() : DrawWaitTime();
}

void CharacterBlinkController::EnableBlinkIfValid() {
  // With either one missing, the component stays on or off as it was.
  if (!_faceRenderer || !_blinkSettings) return;
  const Mesh* mesh = _faceRenderer->SharedMesh();
  // Indices start at 0, so index 3 needs at least four shapes.
  SetEnabled(mesh && _blinkBlendShapeIndex < mesh->BlendShapeCount());
}

void CharacterBlinkController::DisableBlink() {
  // The eyes must be opened first, since no frame would do it once the component is off.
  if (_isBlinking) EndBlink();
  SetEnabled(false);
}

void CharacterBlinkController::Blink() {
  // Filling the timer lets the next frame's check pass. A blink under way is not prolonged.
  if (!_isBlinking) _blinkTimer = _blinkWaitTime;
}

void CharacterBlinkController::HandleFrame() {
  if (!_faceRenderer || !_faceRenderer->Owner()->IsActive() || !_blinkSettings) return;
  _blinkTimer += Time::DeltaTime();
  if (_blinkTimer < (_isBlinking ? _blinkSettings->BlinkDuration : _blinkWaitTime)) return;
  _isBlinking ? EndBlink() : BeginBlink();
}

void CharacterBlinkController::BeginBlink() {
  // Eyes that are already shut are opened for the blink instead: by default a weight of 0 goes to
  // 100, and a weight of 100 goes to 0.
  const bool isOpen = _faceRenderer->GetBlendShapeWeight(_blinkBlendShapeIndex) < _openEyeThreshold;
  _faceRenderer->SetBlendShapeWeight(_blinkBlendShapeIndex, isOpen ? _closedEyeValue : _openEyeValue);
  _isBlinking = true;
  _blinkTimer = 0;
}

// It always opens: a clip may have opened the eyes meanwhile, and a toggle would then shut them until the next blink.
void CharacterBlinkController::EndBlink() {
  _faceRenderer->SetBlendShapeWeight(_blinkBlendShapeIndex, _openEyeValue);
  _isBlinking = false;
  _blinkTimer = 0;
  DrawWaitTime();
}

// The 0 without settings starts no blink, as HandleFrame returns before it compares the times.
void CharacterBlinkController::DrawWaitTime() {
  _blinkWaitTime =
      _blinkSettings ? Random::Range(_blinkSettings->MinTimeBetweenBlinks, _blinkSettings->MaxTimeBetweenBlinks) : 0;
}

}  // namespace Tevo::Vaskor
