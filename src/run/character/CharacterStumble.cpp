/*
 * Holds the runner's condition as one state and a timer that starts again with each change.
 * Stumble takes him from Normal to Stumbling and then to StumblingToDeath, and UpdateStumbleState
 * lets time bring recovery or death. Kill is the only way into Killed, but auto-revive and the
 * tutorial turn it aside. Owners of invincibility are kept in a separate list, which outlasts
 * changes of state.
 */
#include "run/character/CharacterStumble.h"

#include <algorithm>

#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"
#include "run/tutorial/TutorialSystem.h"
#include "world/blocks/Block.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void CharacterStumble::Describe(TypeBuilder<CharacterStumble>& type) {
  type.Base<Component>();
  type.Field("OnStumble", &CharacterStumble::OnStumble);
  type.Field("OnKilled", &CharacterStumble::OnKilled);
  type.Field("OnStumbleRecovered", &CharacterStumble::OnStumbleRecovered);
  type.Field("OnStumbleReset", &CharacterStumble::OnStumbleReset);
  type.Field("_characterCaughtEvent", &CharacterStumble::_characterCaughtEvent);
  type.Field("_characterStumbleEvent", &CharacterStumble::_characterStumbleEvent);
  type.Field("_characterHitByMovingTrainEvent", &CharacterStumble::_characterHitByMovingTrainEvent);
  type.Field("_playerAutoReviveEvent", &CharacterStumble::_playerAutoReviveEvent);
  type.Field("_isAlive", &CharacterStumble::_isAlive);
  type.Field("_stumbleToDeathDuration", &CharacterStumble::_stumbleToDeathDuration);
  type.Field("_postReviveInvincibilityDuration", &CharacterStumble::_postReviveInvincibilityDuration);
  type.Field("_stumbleEntities", &CharacterStumble::_stumbleEntities);
  type.Field("_movingTrainType", &CharacterStumble::_movingTrainType);
  type.Field("_logStumbles", &CharacterStumble::_logStumbles);
  type.Field("_possibleDeathAnimations", &CharacterStumble::_possibleDeathAnimations);
  type.Field("_tutorialSystem", &CharacterStumble::_tutorialSystem);
  type.Operation("Revive", &CharacterStumble::Revive);
  type.Operation("SetAutoRevive", &CharacterStumble::SetAutoRevive);
}

// Every change of state goes through here, because UpdateStumbleState measures its durations from
// the moment of entry. Entering the same state again restarts the time as well.
void CharacterStumble::Enter(State state) {
  _state = state;
  _stumbleTimer = 0;
}

void CharacterStumble::LogCause(std::string_view what, const DeathCause& cause) const {
  if (_logStumbles) Console::WriteInfo("{0} by {1}", what, cause.ToString());
}

void CharacterStumble::Stumble(const DeathCause& cause) {
  if (_state == State::Normal) {
    Enter(State::Stumbling);
    LogCause("Stumbled", cause);
    OnStumble.Raise(cause);
  } else if (_state == State::Stumbling) {
    // This does not kill yet: outside the tutorial, UpdateStumbleState does so after
    // `_stumbleToDeathDuration`. Further hits in this state do not restart the delay.
    Enter(State::StumblingToDeath);
    LogCause("Double stumble", cause);
    // The cause has to be kept, as the delayed kill has no other source for it.
    LastDeathCause = cause;
    LastDeathCause.WasStumbling = true;
    OnStumble.Raise(LastDeathCause);
    // In the tutorial nobody chases him, so he falls at once.
    if (IsInTutorial()) Kill(LastDeathCause);
  }
  if (_characterStumbleEvent) _characterStumbleEvent->Raise();
}

void CharacterStumble::UpdateStumbleState() {
  _stumbleTimer += Time::DeltaTime();
  if (_state == State::Reviving && _stumbleTimer > _postReviveInvincibilityDuration) {
    // An owner may have been added before the revive and still be there, in which case the
    // protection passes into invincibility without a gap.
    Enter(_invincibleOwners.empty() ? State::Normal : State::Invincible);
  } else if (_state == State::StumblingToDeath && _stumbleTimer > _stumbleToDeathDuration) {
    // With a duration of 0.2 and steps of 0.15 seconds, the first update reaches 0.15 and waits,
    // and the second reaches 0.30 and kills.
    Kill(LastDeathCause);
  } else if (_state == State::Stumbling && _stumbleTimer > StumbleDuration) {
    Enter(State::Normal);
    OnStumbleRecovered.Raise();
  }
}

bool CharacterStumble::IsInTutorial() const { return _tutorialSystem && _tutorialSystem->IsRunTutorialActive(); }

void CharacterStumble::Kill(DeathCause cause) {
  LastDeathCause = cause;
  // Nothing here clears the flag, so deaths go on being turned into revives until SetAutoRevive
  // switches it off.
  if (_autoRevive) return ExecuteAutoRevive();
  // Without this a second fatal hit would announce the same death again.
  if (_state == State::Killed) return;
  // The tutorial takes over with a rewind, so no death is announced and he stays alive.
  if (IsInTutorial()) {
    _tutorialSystem->SetDeathCause(cause);
    return _tutorialSystem->RewindToLastCheckpoint();
  }

  // The flag and the state change before any event goes out, so listeners already see him as dead.
  _isAlive.SetValue(false);
  Enter(State::Killed);
  // The animation is set on the local copy, so it reaches the listeners of OnKilled but not
  // LastDeathCause. An empty list would make `at` throw.
  cause.DeathAnimation =
      _possibleDeathAnimations.at(Random::Range(0, static_cast<int>(_possibleDeathAnimations.size())));
  LogCause("Killed", cause);
  const auto& channel =
      cause.IsFrontalHitBy(_movingTrainType) ? _characterHitByMovingTrainEvent : _characterCaughtEvent;
  if (channel) channel->Raise();
  OnKilled.Raise(cause);
}

void CharacterStumble::ResetStumbleState() {
  // The events go out before the state changes, and only if there was a stumble to end.
  if (IsOffBalance()) {
    OnStumbleRecovered.Raise();
    OnStumbleReset.Raise();
  }
  Enter(State::Normal);
  _isAlive.SetValue(true);
}

void CharacterStumble::InitializeStumble(bool startStumbled, float stumbleDuration) {
  StumbleDuration = stumbleDuration;
  ResetStumbleState();
  // He starts off balance without an OnStumble event. A hit within `stumbleDuration` seconds
  // therefore counts as his second stumble.
  if (startStumbled) Enter(State::Stumbling);
}

void CharacterStumble::Revive() {
  _isAlive.SetValue(true);
  Enter(State::Reviving);
}

void CharacterStumble::ExecuteAutoRevive() {
  // This must come before Revive, which changes the state that the test reads.
  if (IsOffBalance()) OnStumbleRecovered.Raise();
  Revive();
  _playerAutoReviveEvent->Raise();
}

bool CharacterStumble::HasInvincibilityOwner(const Object* owner) const {
  return std::ranges::find(_invincibleOwners, owner) != _invincibleOwners.end();
}

void CharacterStumble::AddInvincibilityOwner(const Object* owner, bool) {
  if (HasInvincibilityOwner(owner)) return Console::WriteWarning("Attempting to add invicibility owner twice");
  _invincibleOwners.push_back(owner);
  if (_state == State::Killed) return;  // He could be killed a second time.
  // A second stumble that has not killed him yet is called off too, since the delayed kill happens
  // only in StumblingToDeath.
  if (IsOffBalance()) OnStumbleRecovered.Raise();
  Enter(State::Invincible);
}

void CharacterStumble::RemoveInvincibilityOwner(const Object* owner) {
  if (std::erase(_invincibleOwners, owner) == 0)
    return Console::WriteWarning("Attempting to remove unregistered invicibility owner");
  // With two owners, removing the first changes nothing. The test for Invincible keeps a runner
  // who is dead or reviving from being set to Normal.
  if (_invincibleOwners.empty() && Invincible()) Enter(State::Normal);
}

StumbleType CharacterStumble::GetStumbleType(const DeathCause& cause) const {
  // A block without an asset type counts as a boundary, whatever entity was hit, so this is tested
  // first.
  if (cause.Block && !cause.Block->AssetType()) return StumbleType::Boundary;
  const bool isMinor =
      cause.EntityType && std::ranges::find(_stumbleEntities, cause.EntityType) != _stumbleEntities.end();
  return isMinor ? StumbleType::Minor : StumbleType::Normal;
}

StumbleData CharacterStumble::GetStumbleData(const DeathCause& cause) const {
  return {GetStumbleType(cause), cause.VerticalImpact, cause.HorizontalImpact};
}

}  // namespace Tevo::Vaskor
