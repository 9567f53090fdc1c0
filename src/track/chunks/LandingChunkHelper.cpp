/*
 * Raises the landing event with the world z of its own object when the chunk is prepared; without
 * a channel it does nothing.
 */
#include "track/chunks/LandingChunkHelper.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void LandingChunkHelper::Describe(TypeBuilder<LandingChunkHelper>& type) {
  type.Base<Component>();
  type.Field("_landingPlacedEvent", &LandingChunkHelper::_landingPlacedEvent);
  type.Operation("OnPrepared", &LandingChunkHelper::OnPrepared);
}

void LandingChunkHelper::OnPrepared() {
  if (_landingPlacedEvent) _landingPlacedEvent->Raise(Owner()->Position().z);
}

}  // namespace Tevo::Vaskor
