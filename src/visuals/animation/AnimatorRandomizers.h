#pragma once

#include <optional>
#include <vector>

#include "platform/events/DesignerEvent.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Chooses a variant of an animation with a shared generator, and writes its number into a parameter.
class BaseAnimatorRandomizer : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<BaseAnimatorRandomizer>& type);

  void SetRandom(std::shared_ptr<TevoRandom> random) { _random = std::move(random); }
  virtual void SetParameter(Animator& animator);
  /// Without a generator it warns once and makes its own.
  int GetRandomAnimation();

 protected:
  virtual int GetRandomAnimation(TevoRandom& random) = 0;

 private:
  std::string _selectionParameter;
  std::shared_ptr<TevoRandom> _random;
};

/// Gives the generator to every randomizer that the animator has with its current controller.
void ShareRandom(const Animator& animator, const std::shared_ptr<TevoRandom>& random);

/// Chooses among a number of variants.
class AnimatorRandomizer : public BaseAnimatorRandomizer {
 public:
  static void Describe(TypeBuilder<AnimatorRandomizer>& type);

  void OnMachineEnter(Animator& animator, int layer) override;
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  int GetRandomAnimation(TevoRandom& random) override;

  int _options = 0;
  ParameterSetMode _mode = ParameterSetMode::OnStateMachineEnter;
};

/// Chooses among the clips that the current board allows; -1 for a name that is not among its clips.
class ConstrainedAnimationSelector : public BaseAnimatorRandomizer {
 public:
  static void Describe(TypeBuilder<ConstrainedAnimationSelector>& type);

  /// The state of a board's animation data that it serves.
  const std::string& State() const { return _state; }
  /// An empty list lifts the constraint.
  void UpdateAnimationConstraints(std::vector<std::string> clipNames) { _availableAnimations = std::move(clipNames); }

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  int GetRandomAnimation(TevoRandom& random) override;

  std::vector<Handle<AnimationClip>> _animations;
  std::string _state;
  DesignerEvent<> _onAnimationSelected;
  /// While there is no constraint.
  bool _defaultToFirst = false;

  std::vector<std::string> _availableAnimations;
};

/// Lets a shared variable choose the variant.
class VariableAnimationSelector : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<VariableAnimationSelector>& type);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  std::string _selectionParameter;
  Handle<Common::IntVariable> _variable;
};

}  // namespace Tevo::Vaskor
