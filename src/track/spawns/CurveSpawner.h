#pragma once

#include "platform/objects/Component.h"
#include "track/spawns/Curve.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

/// Lays a row of items along a curve, which may grow with the runner's speed as his jump does.
class CurveSpawner : public Spawner {
 public:
  static void Describe(TypeBuilder<CurveSpawner>& type);

  void Spawn(Vector3 position, SceneObject* parent, Component* runner) override;
  void DrawGizmos(Vector3 position, bool isSelected) const override;

  int SpeedScaledNumberOfItems() const;
  /// Relative to the spawn point.
  Vector3 PositionAt(float t) const;
  void AddSpeedReposition(SceneObject& item, float t) const;

 private:
  Handle<Spawning::Curve> _curve;
  /// At the starting speed.
  int _baseNumItems = 0;
  bool _scaleWithSpeed = false;
  bool _repositionWithSpeed = false;
  Handle<Common::EventChannel> _speedChangeEventChannel;
  /// The point of the curve that stays when it is stretched.
  float _scaleT = 0.5f;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
};

/// Moves an item along its stretched curve when the speed jumps. It leaves the item when that is despawned.
class CurveItemRepositioner : public Component {
 public:
  void Initialize(Common::EventChannel* speedChangedEvent, Spawning::Curve* curve, float t,
                  const Handle<IMainCharacterSystem>& mainCharacterSystem, float scaleT);
  void SpeedChanged();

 private:
  void HandleDisable() override;

  Handle<Common::EventChannel> _speedChangedEvent;
  Handle<Spawning::Curve> _curve;
  float _t = 0;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
  float _scaleT = 0;
};

}  // namespace Tevo::Vaskor
