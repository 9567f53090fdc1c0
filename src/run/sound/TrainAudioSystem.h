#pragma once

#include "core/systems/SystemAsset.h"
#include "platform/events/DesignerEvent.h"
#include "run/fwd.h"
#include "run/sound/AudioHandler.h"
#include "track/furniture/MovingTrain.h"

namespace Tevo::Vaskor {

/// Lends a few looping sources to the moving trains that are nearest to the camera.
class TrainAudioSystem : public Common::SystemAsset, public ITrainAudioSystem {
 public:
  static void Describe(TypeBuilder<TrainAudioSystem>& type);

  void Initialize() override;
  void RegisterMovingTrain(MovingTrain* train) override;
  void UnregisterMovingTrain(MovingTrain* train) override;
  /// Once in every step of play.
  void UpdateTrainAudio();

 private:
  struct Voice {
    Handle<AudioSource> Source;
    /// Missing while it is free.
    Handle<MovingTrain> Train;
  };

  void HandleDisable() override;
  void SetupAudioSourceMapping();
  void PlayAudio(MovingTrain* train);
  void StopAudio(const MovingTrain* train);
  bool IsMuted() const;
  void HandleMuteOrPause(bool);

  int _numberOfSources = 3;
  /// Along the track, from the camera.
  float _maxDistanceForTrainAudio = 300;
  Handle<AudioClipInfo> _passingTrainAudioClip;
  /// Between these a source fades.
  float _minDistance = 20;
  float _maxDistance = 50;
  Handle<Common::BoolVariable> _isSoundEffectMuted;
  Handle<Common::BoolVariable> _isGamePaused;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  /// May be missing.
  Handle<AudioMixerGroup> _outputGroup;
  /// Raised when a train comes into hearing.
  DesignerEvent<> _onTrainHeard;
  bool _debug = false;

  /// The free ones stand in the order in which they were given back.
  std::vector<Voice> _voices;
  std::vector<Handle<MovingTrain>> _movingTrains;
};

}  // namespace Tevo::Vaskor
