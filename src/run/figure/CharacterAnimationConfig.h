#pragma once

#include "platform/objects/Asset.h"
#include "run/fwd.h"
#include "visuals/animation/AnimationOverrideSet.h"

namespace Tevo::Vaskor {

/// What the runner's graphics need besides the scene: the animations of his powers, and the channels that announce
/// them.
class CharacterAnimationConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CharacterAnimationConfig>& type);

  Handle<Common::TevoRandomContainer> RandomContainer;
  int GuardCatchLayer = 1;
  /// Seconds.
  float CatchLayerWeightSmoothTime = 0.2f;
  AnimationOverrideSet SuperSneakersOverride;
  AnimationOverrideSet PogostickOverride;
  AnimationOverrideSet JetpackOverride;
  AnimationOverrideSet HoverboardOverride;
  /// Blocks of this config count as the roof of a train.
  Handle<RunnerCore::BuildingBlocks::BlockConfig> TrainConfig;
  Handle<Common::EventChannel> RollEnded;
  Handle<Common::EventChannel> MagnetEnabled;
  Handle<Common::EventChannel> MagnetDisabled;
  Handle<Common::EventChannel> PogostickEnabled;
  Handle<Common::EventChannel> PogostickDisabled;
  Handle<Common::EventChannel> SuperSneakersEnabled;
  Handle<Common::EventChannel> SuperSneakersDisabled;
  Handle<Common::EventChannel> HoverboardEnabled;
  Handle<Common::EventChannel> HoverboardDisabled;
};

}  // namespace Tevo::Vaskor
