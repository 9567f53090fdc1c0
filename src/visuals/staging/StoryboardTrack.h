#pragma once

#include "platform/animation/Timeline.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

struct StoryboardBehaviour {
  static void Describe(TypeBuilder<StoryboardBehaviour>& type);

  std::vector<Handle<Texture>> Frames;
};

/// Pictures that share a stretch of a timeline evenly.
struct StoryboardClip : TimelineClip {
  static void Describe(TypeBuilder<StoryboardClip>& type);

  StoryboardBehaviour Template;
};

/// Shows the current frame on a `TextureImage`. It does not look at weights, so the last clip that has frames decides.
class StoryboardMixerBehaviour : public TimelineMixer {
 public:
  void ProcessFrame(std::span<const TimelineInput> inputs, Object* bound) override;
};

struct StoryboardTrack : TimelineTrack {
  std::unique_ptr<TimelineMixer> CreateTrackMixer() const override {
    return std::make_unique<StoryboardMixerBehaviour>();
  }
};

}  // namespace Tevo::Vaskor
