/*
 * Lets zones in the track limit the runner's camera. A zone puts a trigger box over its cells when
 * it wakes; the detector adds an entry when it enters such a box, takes one back when it leaves,
 * and answers from the entries that remain.
 */
#include "runner/camera/CameraZone.h"

#include "core/collections/ListExtensions.h"
#include "platform/maths/Scalar.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "runner/triggers/TriggerBase.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::Character {

void CameraZone::Describe(TypeBuilder<CameraZone>& type) {
  type.Base<Component>();
  type.Field("_size", &CameraZone::_size);
  type.Field("_topOffsetY", &CameraZone::_topOffsetY);
  type.Field("_stopsCamera", &CameraZone::_stopsCamera);
}

float CameraZone::GetMaxHeight() const {
  // With a height of 2 cells and an offset of 1, the limit is two cell heights less 1 above the
  // owner's position.
  return Owner()->Position().y + _size.y * WorldConstants::CellHeight - _topOffsetY;
}

void CameraZone::DrawMarkers(bool) const {
  Markers::WireBox(WorldConstants::GetBlockWorldBounds(Owner()->Position(), _size));
}

void CameraZone::HandleWake() {
  const Bounds cells = WorldConstants::GetBlockLocalBounds(_size);
  AddCharacterTriggerBox(*Owner(), cells.Center, cells.Size);
}

void CameraZone::HandleDisable() {
  // The detector uses its zones without checking them, so a zone must drop all its entries before
  // it goes.
  if (Detector) Detector->ForgetZone(this);
  Detector = nullptr;
}

float CameraZoneDetector::GetMaxCameraHeight() const {
  // The lowest limit wins where zones overlap.
  float height = Infinity;
  for (const Handle<CameraZone>& zone : _activeZones) height = std::min(height, zone->GetMaxHeight());
  return height;
}

bool CameraZoneDetector::StopsCamera() const {
  return std::any_of(_activeZones.begin(), _activeZones.end(), [](const auto& zone) { return zone->StopsCamera(); });
}

// Order may be lost, since the getters only look for a minimum or a single match.
void CameraZoneDetector::RemoveZone(const CameraZone* zone) { ListExtensions::RemoveUnordered(_activeZones, zone); }

void CameraZoneDetector::HandleTriggerEnter(Collider& other) {
  auto* zone = other.GetComponent<CameraZone>();
  if (!zone || !zone->IsRunning()) return;
  zone->Detector = this;
  _activeZones.emplace_back(zone);
}

void CameraZoneDetector::HandleTriggerExit(Collider& other) {
  if (const auto* zone = other.GetComponent<CameraZone>()) RemoveZone(zone);
}

}  // namespace Tevo::RunnerCore::Character
