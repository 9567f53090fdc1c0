/*
 * Offers two named operations that switch the emission of one trail.
 */
#include "visuals/effects/TrailRendererController.h"

#include "platform/rendering/Trail.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void TrailRendererController::Describe(TypeBuilder<TrailRendererController>& type) {
  type.Base<Component>();
  type.Field("_trailRenderer", &TrailRendererController::_trailRenderer);
  // Whatever refers to an operation by name depends on these strings, not on the names of the
  // methods.
  type.Operation("TurnOn", &TrailRendererController::TurnOn);
  type.Operation("TurnOff", &TrailRendererController::TurnOff);
}

void TrailRendererController::TurnOn() { _trailRenderer->Emitting = true; }

// Only the emission flag changes; the trail's object stays enabled.
void TrailRendererController::TurnOff() { _trailRenderer->Emitting = false; }

}  // namespace Tevo::Vaskor
