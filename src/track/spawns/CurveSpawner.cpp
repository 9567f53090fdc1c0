/*
 * Spreads items evenly over a curve and, if told to scale, adds items and stretches the curve with
 * the runner's speed. Spawn settles the count, turns each index into a t and places an item there.
 * With both speed flags set, the item also gets a CurveItemRepositioner that keeps its t. That
 * component works out the item's place anew at each speed change, until it is disabled.
 */
#include "track/spawns/CurveSpawner.h"

#include "core/channels/EventChannel.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {
namespace {

float PlaceOnCurve(int item, int count) {
  // Five items get 0, 0.25, 0.5, 0.75 and 1. A lone item goes to the middle, which also avoids a
  // division by zero.
  return count == 1 ? 0.5f : static_cast<float>(item) / static_cast<float>(count - 1);
}

// Without a motor the modifier is 1, which leaves both the count and the curve as they were set
// up.
float SpeedModifierOf(IMainCharacterSystem& system) {
  const CharacterMotor* motor = system.Motor();
  return motor ? motor->SpeedModifier() : 1;
}

}  // namespace

void CurveSpawner::Describe(TypeBuilder<CurveSpawner>& type) {
  type.Base<Spawner>();
  type.Field("_curve", &CurveSpawner::_curve);
  type.Field("_baseNumItems", &CurveSpawner::_baseNumItems);
  type.Field("_scaleWithSpeed", &CurveSpawner::_scaleWithSpeed);
  type.Field("_repositionWithSpeed", &CurveSpawner::_repositionWithSpeed);
  type.Field("_speedChangeEventChannel", &CurveSpawner::_speedChangeEventChannel);
  type.Field("_scaleT", &CurveSpawner::_scaleT);
  type.Field("_mainCharacterSystem", &CurveSpawner::_mainCharacterSystem);
}

void CurveSpawner::Spawn(Vector3 position, SceneObject* parent, Component*) {
  const int count = SpeedScaledNumberOfItems();
  for (int i = 0; i < count; ++i) {
    const float t = PlaceOnCurve(i, count);
    SceneObject* item = SpawnItem(position + PositionAt(t), {}, parent);
    if (item && _scaleWithSpeed && _repositionWithSpeed) AddSpeedReposition(*item, t);
  }
}

void CurveSpawner::DrawGizmos(Vector3 position, bool isSelected) const {
  if (!_showGizmos || !_curve) return;
  _curve->DrawGizmos(position);
  for (int i = 0; i < _baseNumItems; ++i)
    DrawItemGizmo(position + PositionAt(PlaceOnCurve(i, _baseNumItems)), isSelected);
}

int CurveSpawner::SpeedScaledNumberOfItems() const {
  if (!_scaleWithSpeed) return _baseNumItems;
  // Five base items give floor(4.5) + 1 = 5 at a modifier of 1, and floor(6.75) + 1 = 7 at 1.5.
  // Taking off half an item keeps the product away from a whole number at normal speed, so a small
  // rounding error cannot change the count.
  return FloorToInt((static_cast<float>(_baseNumItems) - 0.5f) * SpeedModifierOf(*_mainCharacterSystem)) + 1;
}

Vector3 CurveSpawner::PositionAt(float t) const {
  if (!_scaleWithSpeed) return _curve->GetRelativePositionAt(t);
  return _curve->SpeedScaledPosition(t, _scaleT, SpeedModifierOf(*_mainCharacterSystem));
}

void CurveSpawner::AddSpeedReposition(SceneObject& item, float t) const {
  item.AddComponent<CurveItemRepositioner>()->Initialize(_speedChangeEventChannel, _curve, t, _mainCharacterSystem,
                                                         _scaleT);
}

void CurveItemRepositioner::Initialize(Common::EventChannel* speedChangedEvent, Spawning::Curve* curve, float t,
                                       const Handle<IMainCharacterSystem>& mainCharacterSystem, float scaleT) {
  _speedChangedEvent = speedChangedEvent;
  _curve = curve;
  _t = t;
  _mainCharacterSystem = mainCharacterSystem;
  _scaleT = scaleT;
  _speedChangedEvent->AddListener(this, &CurveItemRepositioner::SpeedChanged);
}

// Starts from the stored t, not from where the item is now, so repeated speed changes do not add
// up.
void CurveItemRepositioner::SpeedChanged() {
  Owner()->SetLocalPosition(_curve->SpeedScaledPosition(_t, _scaleT, SpeedModifierOf(*_mainCharacterSystem)));
}

// The listener goes first, so that the event cannot call a destroyed component. Spawn adds a new
// component each time, so one that stayed behind would pile up on an item that is used again.
void CurveItemRepositioner::HandleDisable() {
  if (_speedChangedEvent) _speedChangedEvent->RemoveListener(this, &CurveItemRepositioner::SpeedChanged);
  Destroy(this);
}

}  // namespace Tevo::Vaskor
