/*
 * Looks up how the track deals with a kind of scenery by scanning a list from its first entry on.
 * Callers get a reference either into the config's own list or to a shared default, so they have
 * no null to check but must not keep it past a change of the list.
 */
#include "track/themes/BoundaryConfig.h"

#include "platform/types/TypeBuilder.h"
#include "world/blocks/BoundarySlots.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::Vaskor {

// Built from the member initialisers: rails but no shadows, and a transition with no asset.
const BoundaryTrackInfo BoundaryTrackInfo::Default;
const BoundaryTransitionInfo BoundaryTransitionInfo::Default;

void BoundaryTrackInfo::Describe(TypeBuilder<BoundaryTrackInfo>& type) {
  type.Field("BoundaryType", &BoundaryTrackInfo::BoundaryType);
  type.Field("SpawnTracks", &BoundaryTrackInfo::SpawnTracks);
  type.Field("ShowShadows", &BoundaryTrackInfo::ShowShadows);
}

void BoundaryTransitionInfo::Describe(TypeBuilder<BoundaryTransitionInfo>& type) {
  type.Field("BoundaryType", &BoundaryTransitionInfo::BoundaryType);
  type.Field("AssetType", &BoundaryTransitionInfo::AssetType);
  type.Field("Transition", &BoundaryTransitionInfo::Transition);
  type.Field("Probability", &BoundaryTransitionInfo::Probability);
  type.Field("Exceptions", &BoundaryTransitionInfo::Exceptions);
}

void BoundaryConfig::Describe(TypeBuilder<BoundaryConfig>& type) {
  type.Base<Asset>();
  type.Field("TrackInfos", &BoundaryConfig::TrackInfos);
  type.Field("TransitionInfo", &BoundaryConfig::TransitionInfo);
}

const BoundaryTrackInfo& BoundaryConfig::GetTrackInfo(BoundarySlotAssetType* assetType) const {
  for (const BoundaryTrackInfo& info : TrackInfos)
    if (info.BoundaryType == assetType) return info;
  return BoundaryTrackInfo::Default;
}

const BoundaryTransitionInfo& BoundaryConfig::GetTransitionInfo(BoundarySlotAssetType* assetType,
                                                                TransitionType transition) const {
  // Both kind and direction must match, so a kind with only an Entering entry gets the default on
  // Exiting.
  for (const BoundaryTransitionInfo& info : TransitionInfo)
    if (info.BoundaryType == assetType && info.Transition == transition) return info;
  return BoundaryTransitionInfo::Default;
}

}  // namespace Tevo::Vaskor
