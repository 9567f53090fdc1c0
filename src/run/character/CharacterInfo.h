#pragma once

#include "platform/objects/Component.h"
#include "run/character/DeathCause.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The way to the runner's parts. It turns the motor's impacts into stumbles and deaths, and says when he has died.
class CharacterInfo : public Component {
 public:
  struct EntityPickedUpEventData {
    Handle<RunnerCore::Entities::EntityController> Entity;
  };
  struct PowerupPickedUpEventData {
    Handle<RunnerCore::Powers::PowerConfig> Config;
  };
  using EntityPickedUpEvent = DesignerEvent<EntityPickedUpEventData>;
  using PowerupPickedUpEvent = DesignerEvent<PowerupPickedUpEventData>;

  static void Describe(TypeBuilder<CharacterInfo>& type);

  /// At the start of every run.
  DesignerEvent<> OnReset;
  EntityPickedUpEvent OnEntityPickedUp;
  PowerupPickedUpEvent OnPowerupPickedUp;

  const Handle<CharacterMotor>& Motor() const { return _characterMotor; }
  const Handle<CharacterStumble>& Stumble() const { return _characterStumble; }
  const Handle<CharacterGraphicsController>& Graphics() const { return _graphicsController; }
  const Handle<Magnetizer>& JumpMagnet() const { return _jumpMagnet; }

  /// Puts him at `origin`, dressed as the selected character.
  void Initialize(Vector3 origin);
  void PreRunSetup(const GameConfig& config);

 private:
  using Impact = RunnerCore::Character::CharacterMotorEvents::CollisionEventData;

  void HandleWake() override;
  void HandleGlancingImpact(const Impact& impact);
  void HandleHeadOnImpact(const Impact& impact);
  void HandleKilled(const DeathCause& cause);
  void HandleLand();
  void HandleFallStarted();
  void StartPogostick();
  void EndPogostick();

  Handle<CharacterMotor> _characterMotor;
  Handle<CharacterStumble> _characterStumble;
  Handle<CharacterGraphicsController> _graphicsController;
  Handle<RunnerCore::Character::CharacterMotorEvents> _characterMotorEvents;
  /// Raised once he lies on the ground.
  Handle<Common::EventChannel> _characterDiedEvent;
  Handle<Common::EventChannel> _pogostickPickedUpEvent;
  Handle<Common::EventChannel> _pogostickFinishedEvent;
  Handle<Common::EventChannel> _gameEndedEvent;
  /// These two may be missing.
  Handle<Common::EventChannel> _characterStumbleTwiceEvent;
  Handle<Common::EventChannel> _characterHitEvent;
  Handle<Common::BoolVariable> _isAlive;
  Handle<Magnetizer> _jumpMagnet;

  bool _hasPogostick = false;
};

}  // namespace Tevo::Vaskor
