/*
 * Pointer events record each finger's position and add up the wheel, and the slice update turns
 * that record into one set of values per frame. Drag and the list of things under the finger are
 * also set as the last finger lifts, so that listeners to the release can read them.
 */
#include "screens/worldmap/input/MapInput.h"

#include <utility>

#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/input/MapCameraController.h"
#include "screens/worldmap/input/MapInteractable.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapInput::Describe(TypeBuilder<MapInput>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mapCameraController", &MapInput::_mapCameraController, UI::Required());
}

// A density of 1 or less is not taken as a real one, and 96 stands in.
float MapInput::DPI() { return Screen::Density() > 1 ? Screen::Density() : 96; }

void MapInput::HandlePointerDown(const PointerEvent& event) {
  if (_touches.ContainsKey(event.FingerId)) return;
  const bool isFirst = _touches.empty();
  _touches[event.FingerId] = {event.Position, event.Position, event.Position};
  if (!isFirst) return;
  _mapInteractables.clear();
  _hasTouchInput = true;
  OnTouchInputStarted.Raise();
}

void MapInput::HandleDrag(const PointerEvent& event) {
  if (_touches.ContainsKey(event.FingerId)) _touches[event.FingerId].CurrentPosition = event.Position;
}

// A touch may begin and end between two frames, before any frame has looked for what is under it.
void MapInput::HandlePointerUp(const PointerEvent& event) {
  _mapInteractables.clear();
  if (_touches.ContainsKey(event.FingerId)) {
    _drag = event.Position - _touches[event.FingerId].InitialPosition;
    _touches.Remove(event.FingerId);
    // While other fingers remain, the list stays empty until the next update looks under the main
    // one.
    if (_touches.empty()) FindInteractablesAt(event.Position);
  }
  if (!_touches.empty()) return;
  _hasTouchInput = false;
  OnRelease.Raise();
}

void MapInput::HandleUpdateSlice() {
  _wheelDelta = std::exchange(_pendingWheel, 0.f);
  // A lost press just removes its touch, so this is where the flag learns of it.
  _hasTouchInput = !_touches.empty();
  _frameDelta = _drag = {};
  _pinchDistanceDelta = 0;
  if (!_hasTouchInput) return;

  const TouchData main = _touches.begin()->second;
  // At 96 pixels to the inch, a move of 48 pixels gives .5.
  _frameDelta = (main.CurrentPosition - main.PreviousFramePosition) / DPI();
  _drag = main.CurrentPosition - main.InitialPosition;
  if (_touches.size() > 1) {
    const TouchData& second = std::next(_touches.begin())->second;
    // Fingers 200 pixels apart in the last frame and 150 now give 50.
    _pinchDistanceDelta = glm::distance(main.PreviousFramePosition, second.PreviousFramePosition) -
                          glm::distance(main.CurrentPosition, second.CurrentPosition);
  }
  // Runs after the deltas are taken, and for every finger: if the main one lifts, the next takes
  // over without a jump.
  for (auto& [id, touch] : _touches) touch.PreviousFramePosition = touch.CurrentPosition;
  FindInteractablesAt(main.CurrentPosition);
}

void MapInput::FindInteractablesAt(Vector2 screenPoint) {
  _mapInteractables.clear();
  // Hits without a link, or whose link has nothing assigned, are left out of the list.
  Physics::RaycastAll(_mapCameraController->MapCamera()->ScreenPointToRay(screenPoint), InputRayLength, _hits);
  for (const RayHit& hit : _hits) {
    const MapInteractableCollider* link = hit.Collider->GetComponent<MapInteractableCollider>();
    if (const auto interactable = link ? link->GetInteractable() : nullptr) _mapInteractables.push_back(interactable);
  }
}

}  // namespace Tevo::Vaskor
