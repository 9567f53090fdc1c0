#pragma once

#include "track/entities/VaskorEntity.h"

namespace Tevo::Vaskor {

/// Gives the nearest moving trains their sound.
class ITrainAudioSystem {
 public:
  virtual ~ITrainAudioSystem() = default;
  virtual void RegisterMovingTrain(MovingTrain* train) = 0;
  /// Does nothing for a train that it does not know.
  virtual void UnregisterMovingTrain(MovingTrain* train) = 0;
};

/// A train that only seems to come towards the runner. Its collider stays put; its picture, and the pickups that ride
/// on it, are shifted so that they reach the collider just when he does.
class MovingTrain : public VaskorEntity {
 public:
  static void Describe(TypeBuilder<MovingTrain>& type);

  /// As a multiple of the runner's.
  float Speed() const { return _speed; }
  float Wagons() const { return _wagons; }
  /// How far ahead of its collider it is seen.
  float Distance() const { return _distance; }

 private:
  void HandleWake() override;
  void HandleFrame() override;
  void HandleGraphicsSpawned();
  void HandleChunkDespawned();

  Handle<IMainCharacterSystem> _mainCharacterSystem;
  /// The one above it, unless it is set.
  Handle<Chunk> _chunk;
  Handle<SceneObject> _pickups;
  Handle<ITrainAudioSystem> _trainAudioSystem;
  float _speed = 1;
  float _wagons = 5;

  Handle<TrainMaterialHelper> _materialHelper;
  Handle<CharacterMotor> _characterMotor;
  Vector3 _pickupOffset;
  float _distance = 0;
};

}  // namespace Tevo::Vaskor
