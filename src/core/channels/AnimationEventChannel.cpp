/*
 * Describes two components that link clips and designer events: one offers Raise, which fires its
 * Event, and the other offers PlayClip, which hands a clip name to its player.
 */
#include "core/channels/AnimationEventChannel.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void AnimationEventChannel::Describe(TypeBuilder<AnimationEventChannel>& type) {
  type.Base<Component>();
  type.Field("Event", &AnimationEventChannel::Event);
  type.Operation("Raise", &AnimationEventChannel::Raise);
}

void AnimationClipPlayer::Describe(TypeBuilder<AnimationClipPlayer>& type) {
  type.Base<Component>();
  type.Field("_animation", &AnimationClipPlayer::_animation);
  type.Operation("PlayClip", &AnimationClipPlayer::PlayClip);
}

}  // namespace Tevo::Common
