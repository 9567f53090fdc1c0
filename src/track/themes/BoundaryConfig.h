#pragma once

#include "platform/objects/Asset.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Whether rails, and shadows on them, belong beside a kind of scenery.
struct BoundaryTrackInfo {
  static const BoundaryTrackInfo Default;
  static void Describe(TypeBuilder<BoundaryTrackInfo>& type);

  Handle<BoundarySlotAssetType> BoundaryType;
  bool SpawnTracks = true;
  bool ShowShadows = false;
};

enum class TransitionType { Entering = 0, Exiting = 1 };

/// The piece that marks where a kind of scenery begins or ends, such as the mouth of a tunnel.
struct BoundaryTransitionInfo {
  static const BoundaryTransitionInfo Default;
  static void Describe(TypeBuilder<BoundaryTransitionInfo>& type);

  Handle<BoundarySlotAssetType> BoundaryType;
  Handle<ThemedAsset> AssetType;
  TransitionType Transition = TransitionType::Entering;
  float Probability = 1;
  /// Neighbouring kinds next to which it is left out.
  std::vector<Handle<BoundarySlotAssetType>> Exceptions;
};

class BoundaryConfig : public Asset {
 public:
  static void Describe(TypeBuilder<BoundaryConfig>& type);

  std::vector<BoundaryTrackInfo> TrackInfos;
  std::vector<BoundaryTransitionInfo> TransitionInfo;

  // The first entry that fits, or else the default.
  const BoundaryTrackInfo& GetTrackInfo(BoundarySlotAssetType* assetType) const;
  const BoundaryTransitionInfo& GetTransitionInfo(BoundarySlotAssetType* assetType, TransitionType transition) const;
};

}  // namespace Tevo::Vaskor
