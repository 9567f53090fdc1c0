/*
 * Places the chaser behind the runner: x and ground height are smoothed, and z is the runner's
 * minus a tweened distance. UpdateMovement works out the place in each step and HandleLateFrame
 * draws it, until FinalCatchUp sets _isCatching and a sequence moves the object instead. The
 * runner's events drive the rest: jumps and dives are repeated after a delay, stumbles, recoveries
 * and flights change the distance, and a death starts the catch. ResetGuardAndDogPosition ends a
 * catch and hands control back to the following.
 */
#include "run/chaser/GuardAndDogBehaviour.h"

#include "core/random/TevoRandomContainer.h"
#include "core/scene/Layers.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Queries.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/chaser/EnemySystem.h"
#include "run/chaser/GuardAndDogGraphics.h"
#include "run/tutorial/TutorialSystem.h"
#include "runner/character/CharacterMotor.h"
#include "runner/character/CharacterMotorConfig.h"
#include "track/themes/ThemeConfig.h"
#include "world/JumpUtils.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void GuardAndDogBehaviour::Describe(TypeBuilder<GuardAndDogBehaviour>& type) {
  type.Base<Component>();
  type.Field("_mainCharacterSystem", &GuardAndDogBehaviour::_mainCharacterSystem);
  type.Field("_tutorialSystem", &GuardAndDogBehaviour::_tutorialSystem);
  type.Field("_enemySystem", &GuardAndDogBehaviour::_enemySystem);
  type.Field("_minDistance", &GuardAndDogBehaviour::_minDistance);
  type.Field("_maxDistance", &GuardAndDogBehaviour::_maxDistance);
  type.Field("_catchupTime", &GuardAndDogBehaviour::_catchupTime);
  type.Field("_catchupResetTime", &GuardAndDogBehaviour::_catchupResetTime);
  type.Field("_laneChangeSmoothTime", &GuardAndDogBehaviour::_laneChangeSmoothTime);
  type.Field("_groundHeightSmoothTime", &GuardAndDogBehaviour::_groundHeightSmoothTime);
  type.Field("_relativeGuardJumpHeight", &GuardAndDogBehaviour::_relativeGuardJumpHeight);
  type.Field("_dogTrainFlyDelay", &GuardAndDogBehaviour::_dogTrainFlyDelay);
  type.Field("_guardTrainFlyDelay", &GuardAndDogBehaviour::_guardTrainFlyDelay);
  type.Field("_trainHitCatchupTime", &GuardAndDogBehaviour::_trainHitCatchupTime);
  type.Field("_movingTrainType", &GuardAndDogBehaviour::_movingTrainType);
  type.Field("_characterFlyFallback", &GuardAndDogBehaviour::_characterFlyFallback);
  type.Field("_guardTutorialFallbackDistance", &GuardAndDogBehaviour::_guardTutorialFallbackDistance);
  type.Field("_deathRaycastDistance", &GuardAndDogBehaviour::_deathRaycastDistance);
  type.Field("_randomContainer", &GuardAndDogBehaviour::_randomContainer);
  type.Field("_debug", &GuardAndDogBehaviour::_debug);
}

void GuardAndDogBehaviour::HandleWake() {
  // The main character, with his motor and stumble component, must exist before this wakes, as
  // none of them is tested here.
  auto& events = *CharacterMotor().Events();
  events.OnLaneChangeStarted.Add(this, &GuardAndDogBehaviour::HandleLaneChangeStarted);
  events.OnJumpStarted.Add(this, &GuardAndDogBehaviour::HandleJumpStarted);
  events.OnDiveStarted.Add(this, &GuardAndDogBehaviour::HandleDiveStarted);
  events.OnLand.Add(this, &GuardAndDogBehaviour::HandleLand);
  events.OnFlightStarted.Add(this, &GuardAndDogBehaviour::HandleFlightStarted);
  CharacterStumble& stumble = *_mainCharacterSystem->MainCharacter()->Stumble();
  stumble.OnStumble.Add(this, &GuardAndDogBehaviour::HandleStumble);
  stumble.OnStumbleRecovered.Add(this, &GuardAndDogBehaviour::HandleStumbleRecovered);
  stumble.OnKilled.Add(this, &GuardAndDogBehaviour::HandleOnKilled);
  _tutorialSystem->PlayerRewindTriggered.Add(this, &GuardAndDogBehaviour::HandleRewind);

  // Copied once, so later changes to these fields have no effect on the height. The sideways
  // duration is chosen anew at each lane change.
  _followX.Duration = _laneChangeSmoothTime;
  _followY.Duration = _groundHeightSmoothTime;
  // A component added this way has neither animators nor renderers, so calls on it change nothing
  // on screen. It spares the handlers a null check before a theme has brought its model.
  _guardAndDogGraphics = SceneObject::Create("NoEnemies", Owner())->AddComponent<Vaskor::GuardAndDogGraphics>();
}

CharacterMotor& GuardAndDogBehaviour::CharacterMotor() const { return *_mainCharacterSystem->MainCharacter()->Motor(); }

bool GuardAndDogBehaviour::IsRunnerAlive() const { return _mainCharacterSystem->MainCharacter()->Stumble()->IsAlive(); }

// Setting up

void GuardAndDogBehaviour::PrepareEnemies(const ThemeConfig& theme) {
  if (!theme.Enemies) return Hide();
  // The old figures hang under their own object, so destroying that object removes them before the
  // new ones are created.
  if (_guardAndDogGraphics) Destroy(_guardAndDogGraphics->Owner());
  _guardAndDogGraphics = Instantiate(theme.Enemies, Owner())->GetComponent<Vaskor::GuardAndDogGraphics>();
  Hide();
  _guardAndDogGraphics->SetRandom(_randomContainer->Random());
  // Remembered because the final catch-up moves both figures to the local origin, and a reset has
  // to put them back.
  if (const SceneObject* guard = _guardAndDogGraphics->GuardTransform())
    _guardOriginalLocalPosition = guard->LocalPosition();
  if (const SceneObject* dog = _guardAndDogGraphics->DogTransform()) _dogOriginalLocalPosition = dog->LocalPosition();
}

void GuardAndDogBehaviour::EnterRunSetup() {
  _guardAndDogGraphics->SetVisible(true);
  _guardAndDogGraphics->SetTrigger("RunStart");
  ResetGuardAndDogPosition(_minDistance);
}

void GuardAndDogBehaviour::ReviveReset() {
  // Ends the pose of the catch, which the next stumble would show otherwise.
  _guardAndDogGraphics->SetTrigger("RunStart");
  // Starting from the far distance gives the next stumble a full approach, by default from 30 down
  // to 10.
  ResetGuardAndDogPosition(_maxDistance);
  Hide();
}

void GuardAndDogBehaviour::ResetWorldPosition() {
  // Done first, or a catch still running would pull the object away from the origin again.
  KillTweens();
  Hide();
  _position.JumpTo({});
  Owner()->SetPosition({});
}

void GuardAndDogBehaviour::ResetGuardAndDogPosition(float distance) {
  const Vector3 runner = CharacterMotor().WorldBodyCenterPosition();
  _currentDistanceToCharacter = distance;
  // The smoothed value is set directly, so he doesn't slide in from the lane where he was before
  // the reset.
  _followX.Value = runner.x;
  // Equal heights make IsInAir() false, and without a leftover speed no old jump carries on.
  _followY.Value = _guardY = _jumpVelocity = 0;
  if (SceneObject* guard = _guardAndDogGraphics->GuardTransform()) guard->SetLocalPosition(_guardOriginalLocalPosition);
  if (SceneObject* dog = _guardAndDogGraphics->DogTransform()) dog->SetLocalPosition(_dogOriginalLocalPosition);
  KillTweens();
  // Ends the delayed train-hit triggers, which could otherwise fire after the reset.
  _guardAndDogGraphics->StopAllRoutines();
  // Borrowed for its side effects: it drops a jump or dive that is still waiting and clears both
  // animator flags.
  HandleLand();
  _isCatching = false;
  // Set before UpdateMovement, which returns at once if the runner is dead. The reset place holds
  // in that case too.
  _position.JumpTo({runner.x, 0, runner.z - distance});
  UpdateMovement();
}

void GuardAndDogBehaviour::KillTweens() {
  _currentTween.Kill();
  _sequence.Kill();
}

void GuardAndDogBehaviour::Pause() {
  _currentTween.Pause();
  _guardAndDogGraphics->PauseAnimator();
}

void GuardAndDogBehaviour::Unpause() {
  _currentTween.Play();
  _guardAndDogGraphics->UnpauseAnimator();
}

void GuardAndDogBehaviour::Hide() { _guardAndDogGraphics->SetVisible(false); }

// Following

void GuardAndDogBehaviour::UpdateMovement() {
  if (!IsRunnerAlive()) return;

  const Vaskor::CharacterMotor& motor = CharacterMotor();
  const Vector3 runner = motor.WorldBodyCenterPosition();
  _followX.Target = runner.x;
  // Follows the ground rather than the runner's body, so that his jumps don't lift the chaser, who
  // makes his own.
  _followY.Target = motor.LastGroundedY();
  _followX.Update();
  _followY.Update();

  // The first step of a jump has no gravity: he still stands on the ground, and the speed alone
  // lifts him, which makes IsInAir() true for the next step.
  if (IsInAir()) _jumpVelocity += motor.Config()->Gravity * Time::DeltaTime();
  // Landing is this maximum choosing the ground. The speed left from the fall isn't cleared; it
  // keeps him on the ground until a jump, dive or reset replaces it.
  _guardY = std::max(_guardY + _jumpVelocity * Time::DeltaTime(), _followY.Value);
  // Otherwise the flag would wait for the runner's own landing, although the chaser is already
  // down.
  if (_enemySystem->GliderBoardActive && !IsInAir()) _guardAndDogGraphics->SetBool("Jumping", false);
  // With the runner at z 100 and a distance of 10, he stands at 90. A tween of the distance
  // therefore shows as soon as the next step.
  _position.StepTo({_followX.Value, _guardY, runner.z - _currentDistanceToCharacter});
}

void GuardAndDogBehaviour::HandleLateFrame() {
  // During a catch the sequence writes the position, and this would overwrite it in every frame.
  if (!_isCatching) Owner()->SetPosition(_position.Drawn());
}

void GuardAndDogBehaviour::WorldReposition(float amount) {
  // The stored place, the object and both ends of the catch must shift by the same amount. For a
  // shift of 50, a catch from 60 to 70 becomes one from 10 to 20, and its halfway point goes from
  // 65 to 15.
  _position.Shift(Axis::Back * amount);
  Owner()->SetPosition(Owner()->Position() + Axis::Back * amount);
  _catchStart.z -= amount;
  _catchTarget.z -= amount;
}

// Doing what he does

float GuardAndDogBehaviour::ReactionDelay() const {
  // At a distance of 10 and a speed of 20 this gives half a second. A runner who stands still
  // gives 0 instead of a division by zero.
  const float speed = CharacterMotor().ForwardSpeedTarget();
  return speed > 0 ? _currentDistanceToCharacter / speed : 0;
}

void GuardAndDogBehaviour::ReactLater(void (GuardAndDogBehaviour::*reaction)()) {
  // Only one reaction waits at a time, so a dive soon after a jump replaces the jump if that
  // hasn't begun.
  StopAllRoutines();
  StartRoutine(WaitAndReact(reaction));
}

Task<> GuardAndDogBehaviour::WaitAndReact(void (GuardAndDogBehaviour::*reaction)()) {
  // Worked out once, before the wait. A change of speed or distance during the wait doesn't move
  // the reaction.
  const float delay = ReactionDelay();
  co_await Seconds(delay);
  (this->*reaction)();
}

void GuardAndDogBehaviour::HandleJumpStarted() { ReactLater(&GuardAndDogBehaviour::Jump); }
void GuardAndDogBehaviour::HandleDiveStarted() { ReactLater(&GuardAndDogBehaviour::Dive); }

void GuardAndDogBehaviour::Jump() {
  const auto& config = *CharacterMotor().Config();
  _guardAndDogGraphics->SetTrigger("Jump");
  _guardAndDogGraphics->SetBool("Jumping", true);
  // Aims at a share of the runner's jump height: with the default 0.7, a height of 10 becomes 7.
  // UpdateMovement then carries out the jump.
  _jumpVelocity =
      RunnerCore::JumpUtils::InitialJumpVelocity(config.JumpHeight * _relativeGuardJumpHeight, config.Gravity);
}

void GuardAndDogBehaviour::Dive() {
  _guardAndDogGraphics->SetBool("Jumping", false);
  // Stays set until HandleLand clears it, by the runner's landing or by a reset.
  _guardAndDogGraphics->SetBool("Falling", true);
  _jumpVelocity = CharacterMotor().Config()->JumpDiveVelocityY;
}

void GuardAndDogBehaviour::HandleLand() {
  // A runner who lands before the delay is over cancels the reaction: with a delay of 0.5 seconds,
  // a hop of 0.4 is not repeated. The height is left alone, so a chaser in mid-jump finishes his
  // fall in UpdateMovement.
  StopAllRoutines();
  _guardAndDogGraphics->SetBool("Jumping", false);
  _guardAndDogGraphics->SetBool("Falling", false);
}

void GuardAndDogBehaviour::HandleLaneChangeStarted(int direction) {
  // The guard runs at his right. When the runner comes over to that side, he makes room at once, or he would hide him.
  _followX.Duration = direction > 0 ? _laneChangeSmoothTime * 0.3f : _laneChangeSmoothTime;
  // In the air only the animation is skipped. The new duration already applies, by default 0.03
  // seconds to the right and 0.1 to the left.
  if (IsInAir() || direction == 0) return;
  _guardAndDogGraphics->SetTrigger(direction < 0 ? "LaneChangeLeft" : "LaneChangeRight");
}

// Catching up and falling back

const Tween& GuardAndDogBehaviour::TweenDistance(float distance, float duration) {
  // Two tweens of the same field would fight over it, so the running one ends first. The new one
  // is returned so that the caller can add a completion handler.
  _currentTween.Kill();
  return _currentTween = Tweens::Field(this, _currentDistanceToCharacter, distance, duration);
}

void GuardAndDogBehaviour::CatchUp(float duration) {
  // A finished fall-back has hidden him, so he must be shown before he approaches.
  _guardAndDogGraphics->SetVisible(true);
  TweenDistance(_minDistance, duration);
}

void GuardAndDogBehaviour::FallBack(float duration) {
  // Hidden only on completion, so that he is seen dropping back.
  TweenDistance(_maxDistance, duration).OnComplete({this, &GuardAndDogBehaviour::Hide});
}

void GuardAndDogBehaviour::HandleFlightStarted() {
  if (_guardAndDogGraphics->IsVisible()) FallBack(_characterFlyFallback);
}

void GuardAndDogBehaviour::HandleStumble(const DeathCause&) {
  // During the tutorial a stumble brings no chaser.
  if (_tutorialSystem->IsRunTutorialActive()) return;
  _guardAndDogGraphics->SetTrigger("Stumble");
  CatchUp(_catchupTime);
}

void GuardAndDogBehaviour::HandleRewind() {
  // By default this is well beyond _maxDistance. Unlike FallBack it doesn't hide him at the end,
  // so IsVisible() stays true.
  if (_guardAndDogGraphics->IsVisible()) TweenDistance(_guardTutorialFallbackDistance, _catchupTime);
}

void GuardAndDogBehaviour::HandleOnKilled(const DeathCause& cause) {
  // A jump or dive still waiting would otherwise start in the middle of the catch.
  StopAllRoutines();
  if (_debug)
    Console::WriteInfo(
        "HandleOnKilled. Cause type: {0} Stumble type: {1} horizontal impact: {2}, vertical impact: {3} was stumbling "
        "{4} ",
        cause.Type, _mainCharacterSystem->MainCharacter()->Stumble()->GetStumbleType(cause), cause.HorizontalImpact,
        cause.VerticalImpact, cause.WasStumbling);

  // Dereferenced without a test, so whoever raises OnKilled must have set the animation.
  const DeathAnimationSet& animation = *cause.DeathAnimation;
  // Any death but a frontal hit by the moving train shows the chaser, even if he was hidden, and
  // plays the catch. In a train hit he takes part only if he was already in view.
  if (!cause.IsFrontalHitBy(_movingTrainType)) {
    _guardAndDogGraphics->SetVisible(true);
    FinalCatchUp(animation.CatchupTime());
    _guardAndDogGraphics->SetTrigger(animation.Trigger());
  } else if (_guardAndDogGraphics->IsVisible()) {
    FinalCatchUp(animation.CatchupTime());
    // Must follow FinalCatchUp, whose KillTweens would end this tween of the distance.
    CatchUp(_trainHitCatchupTime);
    _guardAndDogGraphics->SetTriggersDelayed("HitByMovingTrain", _dogTrainFlyDelay, _guardTrainFlyDelay);
  }
}

void GuardAndDogBehaviour::FinalCatchUp(float duration) {
  KillTweens();
  _isCatching = true;

  _catchStart = Owner()->LocalPosition();
  _catchTarget = CharacterMotor().WorldPlacerPosition();
  // Looks for the ground below the runner, who may have died in the air. If nothing lies within
  // reach, the target keeps the height of the placer position.
  const Ray down{CharacterMotor().WorldBodyCenterPosition(), Axis::Down};
  if (const auto ground =
          Physics::Raycast(down, _deathRaycastDistance, Layers::Environment.Mask() | Layers::Ground.Mask()))
    _catchTarget.y = ground->Point.y;

  // Both ends move with the world, which may be shifted on the way.
  const auto place = [this](float share) { Owner()->SetLocalPosition(glm::mix(_catchStart, _catchTarget, share)); };
  // The tween runs a share from 0 to 1 instead of a position, so the ends are read afresh each
  // time. From z 90 to 100, a share of 0.5 gives 95.
  _sequence = Sequence::Create(this).Append(Tweens::FromTo<float>(this, 0, 1, duration, place));
  // Joined, so both figures lose their offsets over the same time and end at the object's own
  // place.
  for (SceneObject* figure : {_guardAndDogGraphics->GuardTransform(), _guardAndDogGraphics->DogTransform()})
    if (figure) _sequence.Join(Tweens::LocalPosition(figure, {}, duration));
}

}  // namespace Tevo::Vaskor
