#pragma once

#include "platform/rendering/Markers.h"
#include "track/entities/VaskorEntity.h"

namespace Tevo::Vaskor {

/// A place in a chunk where items appear. They are its children until they are taken or go back to their pools.
class SpawnLocation : public VaskorEntity, public IMarked {
 public:
  static void Describe(TypeBuilder<SpawnLocation>& type);

  /// Stays empty while the runner is about to fly over it.
  void Spawn() override;
  void Despawn() override;
  void ReviveDisabled() override;
  /// Those of its own spawner, if it has one.
  void DrawMarkers(bool isSelected) const override;

  /// Adds to what is there.
  void RespawnAll();
  void DespawnAll();
  /// Its own spawner, or else a new draw of the spawn controller.
  Spawner* GetSpawner();

  /// Null while there is no runner.
  Vaskor::CharacterMotor* CharacterMotor() const;
  Vaskor::Chunk* Chunk();
  /// Items this near are in plain sight, and stay when a flight begins.
  bool IsWithinPreserveRange() const;
  bool IsPlayerGonnaFlyOver() const;

 private:
  void HandleOnFlightStarted();

  Handle<Spawner> _spawnerOverride;
  Handle<SpawnInfo> _spawnInfo;
  bool _debug = false;
  bool _alwaysDisableWhenFlyingOver = false;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
  float _preserveWhenFlyoverDistance = 200;
  Handle<Vaskor::Chunk> _chunk;
  /// The runner whose flights it is listening to.
  Handle<Vaskor::CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
