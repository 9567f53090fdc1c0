/*
 * Picks a picture from each active clip by the time within the clip and puts it on the bound
 * image. An object that is no `TextureImage` is left alone.
 */
#include "visuals/staging/StoryboardTrack.h"

#include "platform/maths/Scalar.h"
#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"

namespace Tevo::Vaskor {

void StoryboardBehaviour::Describe(TypeBuilder<StoryboardBehaviour>& type) {
  type.Field("Frames", &StoryboardBehaviour::Frames);
}

void StoryboardClip::Describe(TypeBuilder<StoryboardClip>& type) {
  type.Base<TimelineClip>();
  type.Field("Template", &StoryboardClip::Template);
}

void StoryboardMixerBehaviour::ProcessFrame(std::span<const TimelineInput> inputs, Object* bound) {
  auto* image = dynamic_cast<TextureImage*>(bound);
  if (!image) return;
  for (const TimelineInput& input : inputs) {
    const auto* clip = dynamic_cast<const StoryboardClip*>(input.Clip);
    if (!clip || clip->Template.Frames.empty()) continue;
    const int count = static_cast<int>(clip->Template.Frames.size());
    // With 4 frames and a duration of 2, a local time of 1.2 gives 2.4 and so frame 2. At the very
    // end the quotient equals the count, which the clamp turns into the last index.
    image->SetTexture(
        clip->Template.Frames[Clamp(TruncateToInt(input.LocalTime * count / clip->Duration), 0, count - 1)]);
  }
}

}  // namespace Tevo::Vaskor
