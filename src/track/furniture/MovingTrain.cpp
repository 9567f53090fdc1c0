/*
 * Slides a train's picture and pickups along the track in step with the runner's approach, without
 * moving the train's own object. The chunk's events drive it: spawned graphics bring the material
 * helper and the motor, and despawning drops both. The motor doubles as the switch, since frames
 * do nothing while it is null.
 */
#include "track/furniture/MovingTrain.h"

#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"
#include "track/chunks/Chunk.h"
#include "track/furniture/TrainMaterialHelper.h"

namespace Tevo::Vaskor {

void MovingTrain::Describe(TypeBuilder<MovingTrain>& type) {
  type.Base<VaskorEntity>();
  type.Field("_mainCharacterSystem", &MovingTrain::_mainCharacterSystem);
  type.Field("_chunk", &MovingTrain::_chunk);
  type.Field("_pickups", &MovingTrain::_pickups);
  type.Field("_trainAudioSystem", &MovingTrain::_trainAudioSystem);
  type.Field("_speed", &MovingTrain::_speed);
  type.Field("_wagons", &MovingTrain::_wagons);
}

void MovingTrain::HandleWake() {
  if (!_chunk) _chunk = Owner()->GetComponentInParent<Chunk>();
  _chunk->OnGraphicsSpawned.Add(this, &MovingTrain::HandleGraphicsSpawned);
  _chunk->OnDespawned.Add(this, &MovingTrain::HandleChunkDespawned);
  // Taken once, before any frame shifts the pickups; later shifts start from this offset, so they
  // do not add up.
  if (_pickups) _pickupOffset = _pickups->LocalPosition();
}

void MovingTrain::HandleGraphicsSpawned() {
  if (!Owner()->IsActive()) return;  // A randomizer has left it out of this use, so it must not be heard.
  _materialHelper = Owner()->GetComponentInChildren<TrainMaterialHelper>();
  _characterMotor = _mainCharacterSystem->Motor();
  if (_trainAudioSystem) _trainAudioSystem->RegisterMovingTrain(this);
}

void MovingTrain::HandleChunkDespawned() {
  _materialHelper = nullptr;
  _characterMotor = nullptr;
  if (_trainAudioSystem) _trainAudioSystem->UnregisterMovingTrain(this);
}

void MovingTrain::HandleFrame() {
  if (!_characterMotor) return;
  // While he can run on, the gap sets the distance: train at 100, runner at 60 and speed 0.5 give
  // 20, and 0 once he is level. Otherwise time runs the distance down at his target speed,
  // whatever the gap does.
  if (_characterMotor->CanAccelerateForward())
    _distance = (Owner()->Position().z - _characterMotor->DrawnPosition().z) * _speed;
  else
    _distance -= _characterMotor->ForwardSpeedTarget() * Time::DeltaTime() * _speed;

  if (_materialHelper) _materialHelper->Displace(_distance);
  if (_pickups) _pickups->SetLocalPosition(_pickupOffset + Axis::Forward * _distance);
}

}  // namespace Tevo::Vaskor
