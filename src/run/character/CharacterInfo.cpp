/*
 * Connects the runner's motor with the rules for stumbling and dying. HandleWake subscribes to
 * impacts, landings and falls, and the impact handlers pass each hit to CharacterStumble as a
 * stumble or a kill. Whether he really dies is decided there and comes back through OnKilled,
 * which puts the motor into its death state. The pogostick handlers share `_hasPogostick`, so that
 * each invincibility they add is removed once.
 */
#include "run/character/CharacterInfo.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "run/GameConfig.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/pickups/Magnetizer.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/GroundStates.h"
#include "runner/states/GuidedJumpStates.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void CharacterInfo::Describe(TypeBuilder<CharacterInfo>& type) {
  type.Base<Component>();
  type.Field("OnReset", &CharacterInfo::OnReset);
  type.Field("OnEntityPickedUp", &CharacterInfo::OnEntityPickedUp);
  type.Field("OnPowerupPickedUp", &CharacterInfo::OnPowerupPickedUp);
  type.Field("_characterMotor", &CharacterInfo::_characterMotor);
  type.Field("_characterStumble", &CharacterInfo::_characterStumble);
  type.Field("_graphicsController", &CharacterInfo::_graphicsController);
  type.Field("_jumpMagnet", &CharacterInfo::_jumpMagnet);
  type.Field("_characterMotorEvents", &CharacterInfo::_characterMotorEvents);
  type.Field("_characterDiedEvent", &CharacterInfo::_characterDiedEvent);
  type.Field("_pogostickPickedUpEvent", &CharacterInfo::_pogostickPickedUpEvent);
  type.Field("_pogostickFinishedEvent", &CharacterInfo::_pogostickFinishedEvent);
  type.Field("_gameEndedEvent", &CharacterInfo::_gameEndedEvent);
  type.Field("_characterStumbleTwiceEvent", &CharacterInfo::_characterStumbleTwiceEvent);
  type.Field("_characterHitEvent", &CharacterInfo::_characterHitEvent);
  type.Field("_isAlive", &CharacterInfo::_isAlive);
}

void CharacterInfo::HandleWake() {
  auto& events = *_characterMotorEvents;
  events.OnLowerImpact.Add(this, &CharacterInfo::HandleGlancingImpact);
  events.OnSideImpact.Add(this, &CharacterInfo::HandleGlancingImpact);
  events.OnLaneChangeFrontalImpact.Add(this, &CharacterInfo::HandleGlancingImpact);
  events.OnFrontalImpact.Add(this, &CharacterInfo::HandleHeadOnImpact);
  events.OnUpperImpact.Add(this, &CharacterInfo::HandleHeadOnImpact);
  events.OnLand.Add(this, &CharacterInfo::HandleLand);
  // Death is handled only on this report, since a call to Kill may also end in a revive or a
  // tutorial rewind.
  _characterStumble->OnKilled.Add(this, &CharacterInfo::HandleKilled);

  _pogostickPickedUpEvent->AddListener(this, &CharacterInfo::StartPogostick);
  events.OnFallStarted.Add(this, &CharacterInfo::HandleFallStarted);
  events.OnDiveStarted.Add(this, &CharacterInfo::EndPogostick);
  _gameEndedEvent->AddListener(this, &CharacterInfo::EndPogostick);
}

void CharacterInfo::Initialize(Vector3 origin) {
  _characterMotor->Teleport(origin);
  _characterMotor->ResetMotor(false);
  _graphicsController->LoadSelectedCharacter();
}

void CharacterInfo::PreRunSetup(const GameConfig& config) {
  // This comes before OnReset, so that its listeners find him alive and with the new run's stumble
  // state.
  _characterStumble->InitializeStumble(config.StartStumbled, config.StumbleTimeout);
  OnReset.Raise();
  _graphicsController->OnStartRun();
}

// Hits and death

void CharacterInfo::HandleGlancingImpact(const Impact& impact) {
  _characterStumble->Stumble(DeathCause::FromCollisionEventData(impact));
}

void CharacterInfo::HandleHeadOnImpact(const Impact& impact) {
  const DeathCause cause = DeathCause::FromCollisionEventData(impact);
  // A hit without an entity type cannot count as soft, so it kills.
  const bool isSoft = cause.EntityType && cause.EntityType->ImpactType == RunnerCore::Entities::ImpactType::Soft;
  isSoft ? _characterStumble->Stumble(cause) : _characterStumble->Kill(cause);
}

void CharacterInfo::HandleKilled(const DeathCause& cause) {
  // CharacterStumble sets WasStumbling for a second stumble. The condition tests the chosen
  // channel, so a missing one is skipped and the rest of the death goes on.
  if (const auto& channel = cause.WasStumbling ? _characterStumbleTwiceEvent : _characterHitEvent) channel->Raise();
  // He is already in the Killed state here, so giving up the invincibility cannot put him back to
  // Normal. It does keep this owner from making him invincible again after a revive.
  EndPogostick();
  _characterMotor->SwitchState<RunnerCore::Character::DeathState>();
  // If he is killed in the air, HandleLand raises the event when he comes down.
  if (_characterMotor->Grounded()) _characterDiedEvent->Raise();
}

void CharacterInfo::HandleLand() {
  // Ordinary landings arrive here too, and only the flag tells them from the fall of a dead
  // runner.
  if (!_isAlive->Value()) _characterDiedEvent->Raise();
}

// The pogostick

void CharacterInfo::StartPogostick() {
  // Picking up another one while the first lasts changes nothing, as the same owner may be added
  // only once.
  if (!std::exchange(_hasPogostick, true)) _characterStumble->AddInvincibilityOwner(this);
}

// The pogostick's own jump reports a fall at its top, and goes on.
void CharacterInfo::HandleFallStarted() {
  if (!_characterMotor->IsIn<RunnerCore::Character::CustomJumpingState>()) EndPogostick();
}

void CharacterInfo::EndPogostick() {
  // A dive, a fall, a death and the end of the game can all lead here for one pogostick. The first
  // clears the flag and the others return, so the finished event is raised once.
  if (!std::exchange(_hasPogostick, false)) return;
  _characterStumble->RemoveInvincibilityOwner(this);
  _pogostickFinishedEvent->Raise();
}

}  // namespace Tevo::Vaskor
