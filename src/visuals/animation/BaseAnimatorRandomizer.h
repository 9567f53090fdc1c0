#pragma once

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Chooses a variant of an animation with a shared generator, and writes its number into a parameter.
class BaseAnimatorRandomizer : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<BaseAnimatorRandomizer>& type);

  void SetRandom(std::shared_ptr<Common::TevoRandom> random) { _random = std::move(random); }
  virtual void SetParameter(Animator& animator);
  /// Without a generator it warns once and makes its own.
  int GetRandomAnimation();

 protected:
  virtual int GetRandomAnimation(Common::TevoRandom& random) = 0;

 private:
  std::string _selectionParameter;
  std::shared_ptr<Common::TevoRandom> _random;
};

/// Gives the generator to every randomizer that the animator has with its current controller.
void ShareRandom(const Animator& animator, const std::shared_ptr<Common::TevoRandom>& random);

}  // namespace Tevo::Vaskor
