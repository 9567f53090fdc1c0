/*
 * Draws an animation variant and writes its number to the animator, leaving the draw itself to
 * derived classes. SetParameter goes through the GetRandomAnimation without arguments, which
 * supplies a missing generator before it calls the override.
 */
#include "visuals/animation/BaseAnimatorRandomizer.h"

#include "core/random/TevoRandom.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor {

void BaseAnimatorRandomizer::Describe(TypeBuilder<BaseAnimatorRandomizer>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_selectionParameter", &BaseAnimatorRandomizer::_selectionParameter);
}

// An animator keeps all numbers alike, so this serves a float parameter too.
void BaseAnimatorRandomizer::SetParameter(Animator& animator) {
  animator.SetInteger(_selectionParameter, GetRandomAnimation());
}

int BaseAnimatorRandomizer::GetRandomAnimation() {
  if (!_random) {
    Console::WriteWarning("{0}: TevoRandom not assigned. Parameter: {1}", Types::ShortNameOf(typeid(*this)),
                          _selectionParameter);
    // Stored in the member, so the next draw continues this generator's sequence instead of
    // starting a new one.
    _random = std::make_shared<Common::TevoRandom>();
  }
  return GetRandomAnimation(*_random);
}

void ShareRandom(const Animator& animator, const std::shared_ptr<Common::TevoRandom>& random) {
  // They all hold the same generator, so a draw by one moves the sequence on for the others.
  for (const auto& randomizer : animator.GetBehaviours<BaseAnimatorRandomizer>()) randomizer->SetRandom(random);
}

}  // namespace Tevo::Vaskor
