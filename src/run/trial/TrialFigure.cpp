/*
 * Shows the trial's runner: events set the animator's parameters, and each late frame places the
 * figure. HandleWake subscribes to the run for reset, start, stumble and crash, and to the motor
 * for jumps, falls, rolls and lane changes. In the late frame the position is copied first, then
 * CastShadow measures the height above the ground from it, and that height decides on the dust and
 * on skipping the fall animation.
 */
#include "run/trial/TrialFigure.h"

#include "core/scene/Layers.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Rotation.h"
#include "platform/physics/Queries.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/GuidedJumpStates.h"

namespace Tevo::Vaskor {
namespace {

/// Up to here he is only skipping from lane to lane.
constexpr float HopHeight = 4;
constexpr float SpeedOfLines = 150;

void SetPlaying(ParticleEffect& effect, bool plays) { plays ? effect.Play() : effect.Stop(); }

}  // namespace

void TrialFigure::Describe(TypeBuilder<TrialFigure>& type) {
  type.Base<Component>();
  type.Field("_run", &TrialFigure::_run);
  type.Field("_animator", &TrialFigure::_animator);
  type.Field("_shadow", &TrialFigure::_shadow);
  type.Field("_dust", &TrialFigure::_dust);
  type.Field("_speedLines", &TrialFigure::_speedLines);
}

void TrialFigure::HandleWake() {
  _run->OnReset.Add(this, &TrialFigure::HandleReset);
  _run->OnStarted.Add(this, &TrialFigure::HandleStarted);
  _run->OnStumble.Add(this, &TrialFigure::HandleStumble);
  _run->OnCrash.Add(this, &TrialFigure::HandleCrash);

  auto& events = *_run->Runner().Events();
  events.OnJumpStarted.Add(this, &TrialFigure::HandleJump);
  events.OnFallStarted.Add(this, &TrialFigure::HandleFall);
  events.OnLand.Add(this, &TrialFigure::HandleLand);
  // A dive and a roll share one handler, and so the same trigger.
  events.OnDiveStarted.Add(this, &TrialFigure::HandleRoll);
  events.OnRollStarted.Add(this, &TrialFigure::HandleRoll);
  events.OnRollFinished.Add(this, &TrialFigure::HandleRollFinished);
  events.OnLaneChangeStarted.Add(this, &TrialFigure::HandleLaneChange);
}

// What he does

void TrialFigure::HandleReset() {
  // Both flags are cleared before the trigger, since a run that ended in the air had no landing to
  // clear them.
  _animator->SetBool("Jumping", false);
  _animator->SetBool("Falling", false);
  _animator->SetTrigger("Reset");
}

void TrialFigure::HandleStarted() { _animator->SetTrigger("RunStart"); }

void TrialFigure::HandleJump() {
  // Jumps of an inactive runner leave the animator as it is.
  if (!_run->Runner().IsActive()) return;
  _animator->SetBool("Jumping", true);
  _animator->SetTrigger(_run->Runner().IsIn<RunnerCore::Character::DeterministicJumpingState>() ? "Launch" : "Jump");
}

void TrialFigure::HandleFall() { _animator->SetBool("Falling", true); }

void TrialFigure::HandleLand() {
  _animator->SetFloat("LandSpeed", _run->Runner().LastImpactVelocity().y);
  _animator->SetBool("Jumping", false);
  _animator->SetBool("Falling", false);
}

void TrialFigure::HandleRoll() { _animator->SetTrigger("Roll"); }

void TrialFigure::HandleRollFinished() { _animator->SetTrigger("ForceRun"); }

void TrialFigure::HandleLaneChange(int direction) {
  _animator->SetTrigger(direction < 0 ? "LaneChangeLeft" : "LaneChangeRight");
}

void TrialFigure::HandleStumble(const TrialRun::Impact& impact) {
  _animator->SetInteger("StumbleHorizontalHit", static_cast<int>(impact.HorizontalImpact));
  _animator->SetTrigger("Stumble");
}

void TrialFigure::HandleCrash() { _animator->SetTrigger("Die"); }

// Where he is

void TrialFigure::HandleLateFrame() {
  // Has to come before CastShadow, which measures from this object's position and not from the
  // runner's.
  Owner()->SetPosition(_run->Runner().DrawnPosition());
  const float height = CastShadow();
  UpdateEffects(height);
  _animator->SetBool("SkipFall", height < HopHeight);
  _animator->SetFloat("RunSpeedMultiplier", _run->Runner().SpeedModifier());
}

float TrialFigure::CastShadow() {
  constexpr float Knee = 3, HalfSizeHeight = 40;
  const Vector3 feet = Owner()->Position();
  // The ray starts 3 units above the feet, so ground that lies slightly higher than they do is
  // still hit.
  const auto ground = Physics::Raycast({feet + Axis::Up * Knee, Axis::Down}, Infinity,
                                       Layers::Environment.Mask() | Layers::Ground.Mask());
  _shadow->SetActive(ground.has_value());
  // An infinite height fails both comparisons with HopHeight, so over a gap there is no dust and
  // the fall is not skipped.
  if (!ground) return Infinity;

  // Ground above the feet counts as height 0, which keeps the shadow's scale from exceeding 1.
  const float height = std::max(0.f, feet.y - ground->Point.y);
  // Lifted a little along the normal, so that the shadow does not lie in the same plane as the
  // ground and flicker.
  _shadow->SetPosition(ground->Point + ground->Normal * 0.2f);
  _shadow->SetRotation(FromToRotation(Axis::Up, ground->Normal));
  // Full size on the ground, half at a height of 40, and a quarter at 120, so it shrinks without
  // ever reaching zero.
  _shadow->SetLocalScale(Vector3(HalfSizeHeight / (HalfSizeHeight + height)));
  return height;
}

void TrialFigure::UpdateEffects(float height) {
  const CharacterMotor& runner = _run->Runner();
  SetPlaying(*_dust, runner.IsActive() && height < HopHeight);
  SetPlaying(*_speedLines, runner.IsActive() && runner.Velocity.z > SpeedOfLines);
  // They keep to the middle of the track.
  const Vector3 lines = _speedLines->Owner()->Position();
  // Set anew in each late frame, after the figure has moved, so its sideways position does not
  // carry over to the lines.
  _speedLines->Owner()->SetPosition({0, lines.y, lines.z});
}

}  // namespace Tevo::Vaskor
