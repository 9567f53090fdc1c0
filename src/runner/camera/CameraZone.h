#pragma once

#include <vector>

#include "core/values/Vector3i.h"
#include "platform/objects/Component.h"
#include "platform/physics/Listeners.h"
#include "platform/rendering/Markers.h"
#include "runner/fwd.h"
#include "world/blocks/Mirroring.h"

namespace Tevo::RunnerCore::Character {

/// A box of cells in a chunk that keeps the camera low, or still, while the runner is in it.
class CameraZone : public Component, public BuildingBlocks::ICellMirrorable, public IMarked {
 public:
  static void Describe(TypeBuilder<CameraZone>& type);

  /// The one that it has last been entered by.
  Handle<CameraZoneDetector> Detector;

  int MirrorCellWidth() const override { return _size.x; }
  bool StopsCamera() const { return _stopsCamera; }
  float GetMaxHeight() const;
  void DrawMarkers(bool isSelected) const override;

 private:
  void HandleWake() override;
  void HandleDisable() override;

  Vector3i _size{3, 2, 4};
  /// How far below the zone's top the camera stays.
  float _topOffsetY = 1;
  bool _stopsCamera = false;
};

/// On the runner: the zones that he is in, each as often as he has entered it without leaving.
class CameraZoneDetector : public Component, public ITriggerListener {
 public:
  bool InActiveZone() const { return !_activeZones.empty(); }
  /// Infinite outside all zones.
  float GetMaxCameraHeight() const;
  bool StopsCamera() const;

  /// Takes back one entry.
  void RemoveZone(const CameraZone* zone);
  /// Takes back all.
  void ForgetZone(const CameraZone* zone) { std::erase(_activeZones, zone); }

  void HandleTriggerEnter(Collider& other) override;
  void HandleTriggerExit(Collider& other) override;

 private:
  std::vector<Handle<CameraZone>> _activeZones;
};

}  // namespace Tevo::RunnerCore::Character
