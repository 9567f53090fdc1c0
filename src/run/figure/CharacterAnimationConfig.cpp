/*
 * Publishes the config's fields to the type system under string names and holds no run-time logic.
 * CharacterGraphicsController reads the filled members: it puts the override sets over the
 * animator's default controller and takes them off again, and joins the Enabled and Disabled
 * channels in pairs to one setter each.
 */
#include "run/figure/CharacterAnimationConfig.h"

#include "core/channels/EventChannel.h"
#include "core/random/TevoRandomContainer.h"
#include "platform/types/TypeBuilder.h"
#include "world/blocks/BlockConfig.h"

namespace Tevo::Vaskor {

void CharacterAnimationConfig::Describe(TypeBuilder<CharacterAnimationConfig>& type) {
  type.Base<Asset>();
  type.Field("_randomContainer", &CharacterAnimationConfig::RandomContainer);
  type.Field("_guardCatchLayer", &CharacterAnimationConfig::GuardCatchLayer);
  type.Field("_catchLayerWeightSmoothTime", &CharacterAnimationConfig::CatchLayerWeightSmoothTime);
  type.Field("_superSneakersOverride", &CharacterAnimationConfig::SuperSneakersOverride);
  type.Field("_pogostickOverride", &CharacterAnimationConfig::PogostickOverride);
  // Has no pair of channels, because a flight is followed through the motor's own events.
  type.Field("_jetpackOverride", &CharacterAnimationConfig::JetpackOverride);
  type.Field("_hoverboardOverride", &CharacterAnimationConfig::HoverboardOverride);
  type.Field("_trainConfig", &CharacterAnimationConfig::TrainConfig);
  // Clears the rolling flag in the graphics controller; until it is raised, a further dive or roll
  // sets no trigger.
  type.Field("_rollEnded", &CharacterAnimationConfig::RollEnded);
  type.Field("_magnetEnabled", &CharacterAnimationConfig::MagnetEnabled);
  type.Field("_magnetDisabled", &CharacterAnimationConfig::MagnetDisabled);
  type.Field("_pogostickEnabled", &CharacterAnimationConfig::PogostickEnabled);
  type.Field("_pogostickDisabled", &CharacterAnimationConfig::PogostickDisabled);
  type.Field("_superSneakersEnabled", &CharacterAnimationConfig::SuperSneakersEnabled);
  type.Field("_superSneakersDisabled", &CharacterAnimationConfig::SuperSneakersDisabled);
  type.Field("_hoverboardEnabled", &CharacterAnimationConfig::HoverboardEnabled);
  type.Field("_hoverboardDisabled", &CharacterAnimationConfig::HoverboardDisabled);
}

}  // namespace Tevo::Vaskor
