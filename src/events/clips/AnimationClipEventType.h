#pragma once

#include "core/collections/AssetCollection.h"
#include "events/fwd.h"

namespace Tevo::Components::AnimationEvents {

/// Names one kind of clip event; compared by identity.
class AnimationClipEventType : public Asset {};

class AnimationClipEventTypeLoader : public AssetCollections::AssetCollection<AnimationClipEventType> {};

}  // namespace Tevo::Components::AnimationEvents
