/*
 * Renders the latest plan in blocks of at most 256 frames, so 600 become 256, 256 and 88. One plan
 * serves the whole call, and the limiter runs once over the finished sum.
 */
#include "platform/audio/mixing/Mixdown.h"

namespace Platform {

void Mixdown::Render(std::span<StereoFrame> output) {
  const MixPlan& plan = _plans.Latest();
  for (std::size_t done = 0; done < output.size(); done += BlockFrames)
    RenderBlock(plan, output.subspan(done, std::min(BlockFrames, output.size() - done)));
  _limiter.Process(output);
}

void Mixdown::RenderBlock(const MixPlan& plan, std::span<StereoFrame> sum) {
  std::fill(sum.begin(), sum.end(), StereoFrame());
  const std::span<StereoFrame> block(_voiceBlock.data(), sum.size());
  StereoFrame goingOn;
  for (const VoiceOrder& order : plan.Voices) {
    const StereoFrame last = order.Player->LastFrameBefore(_now);
    const auto filters = std::span(plan.Filters).subspan(order.FirstFilter, order.FilterCount);
    if (!order.Player->Render(order, filters, _whenNotReady, _now, block)) continue;
    goingOn += last;
    for (std::size_t i = 0; i < sum.size(); ++i) sum[i] += block[i];
  }
  // Voices that have left the plan break off in mid-swing.
  _declicker.Bridge(_lastSum - goingOn);
  // Taken before the declicker adds its slope, because the next block compares it with the voices
  // alone: a last sum of 0.5 with 0.3 going on leaves 0.2 to bridge.
  _lastSum = sum.back();
  _declicker.Process(sum);
  _now += std::ssize(sum);
}

}  // namespace Platform
