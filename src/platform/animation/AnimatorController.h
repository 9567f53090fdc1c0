#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/animation/AnimationClip.h"
#include "platform/animation/AnimatorBehaviour.h"
#include "platform/base/Dictionary.h"

namespace Platform {

/// A trigger stays set until a transition takes it.
enum class AnimatorParameterType { Trigger, Bool, Int, Float };

struct AnimatorParameter {
  static void Describe(TypeBuilder<AnimatorParameter>& type);

  std::string Name;
  AnimatorParameterType Type = AnimatorParameterType::Trigger;
  double Default = 0;
};

/// Written as ["Jump"], ["Grounded", "IfNot"] or ["Speed", "Greater", 150].
struct AnimatorCondition {
  enum class Test { If, IfNot, Greater, Less, Equals, NotEqual };
  static void Describe(TypeBuilder<AnimatorCondition>& type);

  std::string Parameter;
  Test Mode = Test::If;
  double Value = 0;
};

/// Taken as soon as all of its conditions hold and its exit time, if it has one, is reached.
struct AnimatorTransition {
  static void Describe(TypeBuilder<AnimatorTransition>& type);

  /// A state or machine of the same layer, by short or full name.
  std::string To;
  std::vector<AnimatorCondition> When;
  /// Seconds of cross-fade.
  float Duration = 0;
  /// A normalised time; below 1, a looping state reaches it in every loop.
  std::optional<float> ExitTime;
  /// Whether a transition from any state may start its target over.
  bool MayRestart = false;
};

struct BlendedClip {
  static void Describe(TypeBuilder<BlendedClip>& type);

  Handle<AnimationClip> Clip;
  float At = 0;
};

struct AnimatorState {
  static void Describe(TypeBuilder<AnimatorState>& type);

  std::string Name;
  /// One clip; or a blend of the two clips, in rising order, that lie around a parameter's value; or nothing.
  Handle<AnimationClip> Clip;
  std::string BlendParameter;
  std::vector<BlendedClip> Blend;
  float Speed = 1;
  /// A float parameter that the speed is multiplied by.
  std::string SpeedParameter;
  std::vector<AnimatorTransition> Transitions;
  std::vector<std::shared_ptr<AnimatorBehaviour>> Behaviours;
};

/// A group of states. Entering it leads to where the first entry transition that holds does, or else to its first
/// state.
struct AnimatorMachine {
  static void Describe(TypeBuilder<AnimatorMachine>& type);

  std::string Name;
  std::vector<AnimatorState> States;
  std::vector<AnimatorMachine> Machines;
  std::vector<AnimatorTransition> Entry;
  std::vector<std::shared_ptr<AnimatorBehaviour>> Behaviours;
};

/// Covers the layers before it, by its weight, where its clips have tracks. The first layer always counts in full.
struct AnimatorLayer : AnimatorMachine {
  static void Describe(TypeBuilder<AnimatorLayer>& type);

  float Weight = 1;
  /// Tested first, whatever the state.
  std::vector<AnimatorTransition> FromAnyState;
};

/// The state machines of an animator. With a base controller it is that one, with some clips replaced.
class AnimatorController : public Asset {
 public:
  static void Describe(TypeBuilder<AnimatorController>& type);

  std::vector<AnimatorParameter> Parameters;
  std::vector<AnimatorLayer> Layers;

  Handle<AnimatorController> BaseController;
  /// By the name of the clip that the machines name.
  Dictionary<std::string, Handle<AnimationClip>> Overrides;

  /// The controller that holds the machines.
  const AnimatorController& Definition() const;
  /// What plays in place of a clip that the machines name.
  AnimationClip* Replacement(AnimationClip* clip) const;
  /// Every clip that can play, once.
  std::vector<Handle<AnimationClip>> Clips() const;
};

}  // namespace Platform
