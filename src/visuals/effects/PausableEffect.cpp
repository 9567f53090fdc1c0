/*
 * Tells derived effects whether the run is paused; they have to ask in their own frame handlers.
 */
#include "visuals/effects/PausableEffect.h"

#include "core/variables/Variables.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PausableEffect::Describe(TypeBuilder<PausableEffect>& type) {
  type.Base<Component>();
  type.Field("_runPaused", &PausableEffect::_runPaused);
}

// Without the variable the effect counts as running.
bool PausableEffect::IsPaused() const { return _runPaused && _runPaused->Value(); }

}  // namespace Tevo::Vaskor
