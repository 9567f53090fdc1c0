#pragma once

#include <vector>

#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "core/variables/Variables.h"
#include "meta/MissionKinds.h"
#include "meta/wallet/Currency.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Counts what happens in a run and in the wallet, and reports it to the missions and the achievements.
/// Any channel or entity type may be left unset.
class MissionTargetHelper : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<MissionTargetHelper>& type);

  /// Needs the hub. A second call changes nothing.
  void Initialize() override;

  void HandleEvent(MissionTarget target, int amount);
  void HandlePickup(MissionTarget target, bool isPowerup);
  void HandleCharacterJump() { HandleEvent(MissionTarget::Jump, 1); }
  void HandleCharacterRoll() { HandleEvent(MissionTarget::Roll, 1); }
  void HandleCharacterLand();
  void HandleCharacterSumble(const DeathCause& cause);
  void HandleCharacterChangedLane() { TargetReset.Raise(MissionTarget::StayInLane); }
  /// In every step of play. Only whole seconds are reported.
  void HandleRunTime(float delta);
  /// The seconds of play since the program started, without pauses.
  double RunTime() const { return _runTime; }

  /// With the amount by which it has advanced.
  Event<MissionTarget, int> TargetUpdate;
  Event<MissionTarget> TargetReset;

 private:
  using Channel = Handle<Common::EventChannel>;
  using Entity = Handle<RunnerCore::Entities::EntityType>;

  bool IsTrain(const Entity& entity) const { return entity && (entity == _trainType || entity == _movingTrainType); }
  void ListenToChannels();
  void HandleOnProfileLoaded();
  void HandleCurrencyUpdated(Currency currency, int delta);
  void HandleVariable(int amount, MissionTarget increaseTarget, MissionTarget decreaseTarget);

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Channel _coinPickedEvent;
  Channel _doubleCoinPickedEvent;
  Channel _doubleJumpPickedEvent;
  Channel _doubleScorePickedEvent;
  Channel _hoverboardPickedEvent;
  Channel _jetpackPickedEvent;
  Channel _keyPickedEvent;
  Channel _magnetPickedEvent;
  Channel _mysteryBoxPickedEvent;
  Channel _plusScorePickedEvent;
  Channel _pogoStickPickedEvent;
  Channel _sneakersPickedEvent;
  Channel _wordTokenPickedEvent;
  Channel _wordHuntCompleted;
  Channel _missionSkipped;
  Channel _blockerPassed;
  Channel _trainJumped;
  Handle<Common::IntVariable> _runScore;
  std::vector<Entity> _barrierTypes;
  Entity _bushType;
  Entity _lightType;
  Entity _trainType;
  Entity _movingTrainType;

  bool _isInitialized = false;
  double _runTime = 0;
};

}  // namespace Tevo::Vaskor
