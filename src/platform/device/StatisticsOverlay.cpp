/*
 * Gathers frames into a sample and, once half a second has passed, turns it into text and starts
 * the next. Drawing shows the last finished text, so the figures stay readable and the costlier
 * details are collected only once per sample. Time is unscaled, so slowing the game down does not
 * distort the rate.
 */
#include "platform/device/StatisticsOverlay.h"

#include "platform/device/Device.h"
#include "platform/device/Memory.h"
#include "platform/loop/Time.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr float SampleSeconds = 0.5f;

// Asks for the facts once and uses that copy throughout, since gathering them may mean reading
// system files.
std::string Details() {
  const FramePlan& frame = ModuleOf<Graphics>().LastFrame();
  const DeviceFacts device = Device::Facts();
  return Format("\n{0} draw calls   {1:N0} triangles   {2} x {3}", frame.DrawCallCount(), frame.TriangleCount(),
                Screen::Width(), Screen::Height()) +
         Format("\n{0:N0} MB in use   {1:N0} of {2:N0} MB free", Memory::BytesInUse() >> 20,
                device.FreeMemoryBytes >> 20, device.TotalMemoryMegabytes()) +
         Format("\n{0} x {1}\n{2}\n{3}", device.ProcessorCount, device.ProcessorName, device.GraphicsName,
                device.System);
}

}  // namespace

void StatisticsOverlay::Describe(TypeBuilder<StatisticsOverlay>& type) {
  type.Base<ImmediateView>();
  type.Field("IsDetailed", &StatisticsOverlay::IsDetailed);
}

void StatisticsOverlay::HandleFrame() {
  ++_sample.Frames;
  _sample.Seconds += Time::UnscaledDeltaTime();
  _sample.SlowestFrame = std::max(_sample.SlowestFrame, Time::UnscaledDeltaTime());
  if (_sample.Seconds < SampleSeconds) return;

  // 30 frames in 0.5 seconds give 60 FPS and 16.7 ms. The slowest frame stands beside the mean
  // because a single hitch hardly moves the mean. Frames is at least 1 here, as it was counted
  // above.
  _text = Format("{0:0} FPS   {1:0.0} ms   slowest {2:0.0} ms", _sample.Frames / _sample.Seconds,
                 1000 * _sample.Seconds / _sample.Frames, 1000 * _sample.SlowestFrame);
  if (IsDetailed) _text += Details();
  _sample = {};
}

void StatisticsOverlay::HandleImmediateEvent(ImmediateControls& controls) {
  // The font grows with the screen: 30 at a width of 1080, and 12 at the least.
  const ImmediateStyle style{.BackgroundColor = Color(0, 0, 0, 0.6f),
                             .Inset = {8, 8, 6, 6},
                             .FontSize = std::max(12, Screen::Width() / 36),
                             .TextColor = Colors::White};
  const Rect safeArea = Screen::SafeArea();
  // The safe area is measured from the bottom but the label from the top: on a screen 1080 high
  // whose safe area ends at 1040, the label starts at 40.
  const float top = Screen::Height() - safeArea.YMax();
  const Vector2 size = controls.Measure(_text, style);
  controls.LabelAt({safeArea.X, top, size.x, size.y}, _text, style);
}

}  // namespace Platform
