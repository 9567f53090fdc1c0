/*
 * Describes controllers to the type system and resolves which clips they play. A controller may
 * stand on a base: Definition follows that chain to the one whose machines are used, and
 * Replacement follows the same chain to find what plays in place of a named clip. Clips combines
 * both, walking the machines of the definition but looking up replacements from the controller it
 * was called on. Both walks are bounded, so a circular chain still ends.
 */
#include "platform/animation/AnimatorController.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

/// Ends a chain of base controllers that runs in a circle.
constexpr int MostBases = 16;

// Visits a machine's own states before the nested machines. A state without a clip passes null and
// a shared clip is passed repeatedly, so the visitor must cope with both.
void ForEachClip(const AnimatorMachine& machine, FunctionRef<void(AnimationClip*)> visit) {
  for (const AnimatorState& state : machine.States) {
    visit(state.Clip);
    for (const BlendedClip& blended : state.Blend) visit(blended.Clip);
  }
  for (const AnimatorMachine& inner : machine.Machines) ForEachClip(inner, visit);
}

}  // namespace

void AnimatorParameter::Describe(TypeBuilder<AnimatorParameter>& type) {
  type.Field("Name", &AnimatorParameter::Name);
  // The registered name differs from the member here: the field Type is known as "Kind".
  type.Field("Kind", &AnimatorParameter::Type);
  type.Field("Default", &AnimatorParameter::Default);
}

void AnimatorCondition::Describe(TypeBuilder<AnimatorCondition>& type) {
  type.Field("Parameter", &AnimatorCondition::Parameter);
  type.Field("Mode", &AnimatorCondition::Mode);
  type.Field("Value", &AnimatorCondition::Value);
}

void AnimatorTransition::Describe(TypeBuilder<AnimatorTransition>& type) {
  type.Field("To", &AnimatorTransition::To);
  type.Field("When", &AnimatorTransition::When);
  type.Field("Duration", &AnimatorTransition::Duration);
  type.Field("ExitTime", &AnimatorTransition::ExitTime);
  type.Field("MayRestart", &AnimatorTransition::MayRestart);
}

void BlendedClip::Describe(TypeBuilder<BlendedClip>& type) {
  type.Field("Clip", &BlendedClip::Clip);
  type.Field("At", &BlendedClip::At);
}

void AnimatorState::Describe(TypeBuilder<AnimatorState>& type) {
  type.Field("Name", &AnimatorState::Name);
  type.Field("Clip", &AnimatorState::Clip);
  type.Field("BlendParameter", &AnimatorState::BlendParameter);
  type.Field("Blend", &AnimatorState::Blend);
  type.Field("Speed", &AnimatorState::Speed);
  type.Field("SpeedParameter", &AnimatorState::SpeedParameter);
  type.Field("Transitions", &AnimatorState::Transitions);
  type.Field("Behaviours", &AnimatorState::Behaviours);
}

void AnimatorMachine::Describe(TypeBuilder<AnimatorMachine>& type) {
  type.Field("Name", &AnimatorMachine::Name);
  type.Field("States", &AnimatorMachine::States);
  type.Field("Machines", &AnimatorMachine::Machines);
  type.Field("Entry", &AnimatorMachine::Entry);
  type.Field("Behaviours", &AnimatorMachine::Behaviours);
}

void AnimatorLayer::Describe(TypeBuilder<AnimatorLayer>& type) {
  type.Base<AnimatorMachine>();
  type.Field("Weight", &AnimatorLayer::Weight);
  type.Field("FromAnyState", &AnimatorLayer::FromAnyState);
}

void AnimatorController::Describe(TypeBuilder<AnimatorController>& type) {
  type.Base<Asset>();
  type.Field("Parameters", &AnimatorController::Parameters);
  type.Field("Layers", &AnimatorController::Layers);
  type.Field("BaseController", &AnimatorController::BaseController);
  type.Field("Overrides", &AnimatorController::Overrides);
}

const AnimatorController& AnimatorController::Definition() const {
  const AnimatorController* controller = this;
  // A controller without a base returns itself. In a circle the walk stops after MostBases steps
  // at whichever controller it has reached.
  for (int depth = 0; depth < MostBases && controller->BaseController; ++depth) controller = controller->BaseController;
  return *controller;
}

AnimationClip* AnimatorController::Replacement(AnimationClip* clip) const {
  const AnimatorController* controller = this;
  // The nearest override wins: if this controller and its base both replace "Run", this one's clip
  // is returned. The result is not looked up again under its own name. A null clip skips the loop
  // and comes back as null.
  for (int depth = 0; depth < MostBases && controller && clip; ++depth, controller = controller->BaseController)
    if (AnimationClip* replacement = controller->Overrides.ValueOr(clip->Name())) return replacement;
  return clip;
}

std::vector<Handle<AnimationClip>> AnimatorController::Clips() const {
  std::vector<Handle<AnimationClip>> clips;
  for (const AnimatorLayer& layer : Definition().Layers)
    ForEachClip(layer, [&](AnimationClip* named) {
      AnimationClip* clip = Replacement(named);
      // Duplicates are tested after replacement, because two different named clips may be replaced
      // by the same one.
      if (clip && std::find(clips.begin(), clips.end(), clip) == clips.end()) clips.emplace_back(clip);
    });
  return clips;
}

}  // namespace Platform
