/*
 * Chooses which rail model a stretch of track shows, so that shadows start and stop where
 * neighbouring stretches differ. Prepare stores whether a stretch has rails and shadow;
 * UpdateVariant then reads the shadows of the stretch and both neighbours, so all three must be
 * prepared before it is called. Static stretches only supply their answers, while dynamic ones
 * also switch their lanes.
 */
#include "track/furniture/TrackController.h"

#include "platform/types/TypeBuilder.h"
#include "track/chunks/ChunkAssetPlacer.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {
namespace {

/// The order in which a theme lists its rail models.
enum RailVariant { Unshadowed, Shadowed, ShadowEnds, ShadowBegins, ShadowBeginsAndEnds };

}  // namespace

void TrackController::Describe(TypeBuilder<TrackController>& type) {
  type.Base<VaskorEntity>();
  type.Field("_cellDepth", &TrackController::_cellDepth);
}

float TrackController::Depth() const { return _cellDepth * RunnerCore::WorldConstants::CellDepth; }

int TrackController::CompareTo(const TrackController& other) const {
  return (Position() > other.Position()) - (Position() < other.Position());
}

void TrackController::Prepare(bool hasTracks, bool hasShadow) {
  _hasTracks = hasTracks;
  _hasShadow = hasShadow;
}

void TrackControllerDynamic::Describe(TypeBuilder<TrackControllerDynamic>& type) {
  type.Base<TrackController>();
  type.Field("_leftLane", &TrackControllerDynamic::_leftLane);
  type.Field("_middleLane", &TrackControllerDynamic::_middleLane);
  type.Field("_rightLane", &TrackControllerDynamic::_rightLane);
}

void TrackControllerDynamic::UpdateVariant(const TrackController& previous, const TrackController& next) {
  // A shadowed stretch after an unshadowed one and before a shadowed one gets ShadowBegins, index
  // 3.
  if (!HasShadow())
    UpdateVariant(Unshadowed);
  else if (previous.HasShadow())
    UpdateVariant(next.HasShadow() ? Shadowed : ShadowEnds);
  else
    UpdateVariant(next.HasShadow() ? ShadowBegins : ShadowBeginsAndEnds);
}

void TrackControllerDynamic::UpdateVariant(int variant) {
  for (const auto& lane : {_leftLane, _middleLane, _rightLane}) {
    lane->Owner()->SetActive(HasTracks());
    lane->SetVisualVariant(variant);
  }
}

void TrackControllerStatic::Describe(TypeBuilder<TrackControllerStatic>& type) {
  type.Base<TrackController>();
  // The quoted names are those of the base's private members, which the base does not describe
  // because Prepare fills them.
  type.Field("_hasTracks", &TrackControllerStatic::_authoredTracks);
  type.Field("_hasShadow", &TrackControllerStatic::_authoredShadow);
}

}  // namespace Tevo::Vaskor
