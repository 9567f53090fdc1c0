/*
 * Builds the parameters of the start-up, login, device and interface events. Little is stored in
 * the events themselves: the sequence id and the bundle request come from the helper, and screen,
 * device and online state are queried at the call.
 */
#include "reporting/events/SessionEvents.h"

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "device/rating/DeviceRatingSystem.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/device/Device.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor::Analytics {

Parameters BootstrapStepEvent::GetEventParameters() {
  return {{Key::SequenceID, _helper->CurrentBootstrapSequenceID()},
          {Key::Step, Step},
          {Key::LoadingTime, LoadingTime},
          {Key::Status, int{Status}}};
}

// Online is the state when the parameters are built, sent as 1 or 0.
Parameters BootstrapCompletedEvent::GetEventParameters() {
  return {{Key::SequenceID, _helper->CurrentBootstrapSequenceID()},
          {Key::Online, int{Common::OnlineState::IsAvailable()}},
          {Key::LoadingTime, LoadingTime}};
}

Parameters DailyLoginEvent::GetEventParameters() { return {{Key::LoginTimestamp, TimeStamp}}; }

// The helper must hold a request by now. A missing download time is sent as -1, which keeps it
// apart from a time of 0.
Parameters AssetBundleRequestedEvent::GetEventParameters() {
  const AssetBundleRequestedEventData& request = _helper->AssetBundleRequested.value();
  return {{Key::Placement, TextOf(request.Placement)},
          {Key::BundleId, request.BundleId},
          {Key::Outcome, request.Status},
          {Key::DownloadTime, static_cast<int>(request.DownloadTime.value_or(-1))}};
}

// `Rating` must be set, since three of the scores are read through it. The device facts are
// fetched once and used for all the entries on graphics, processor and memory. The cast drops any
// fraction of the screen density.
Parameters DeviceInfoEvent::GetEventParameters() {
  const DeviceFacts facts = Device::Facts();
  return {{Key::DeviceRating, Rating->DeviceRating()},
          {Key::GpuScore, Rating->GpuQualityRating()},
          {Key::CpuScore, Rating->CpuQualityRating()},
          {Key::ScreenHeight, Screen::Height()},
          {Key::ScreenWidth, Screen::Width()},
          {Key::ScreenPpi, static_cast<int>(Screen::Density())},
          {Key::Gpu, AnalyticsHelper::GetTrimmedGPUName()},
          {Key::GpuRam, facts.GraphicsMemoryMegabytes},
          {Key::GpuShaderLevel, facts.ShaderLevel},
          {Key::GpuMaxTextureSize, facts.LargestTexture},
          {Key::CpuName, facts.ProcessorName},
          {Key::CpuThreads, facts.ProcessorCount},
          {Key::CpuFrequency, facts.ProcessorMegahertz},
          {Key::SystemMemory, facts.TotalMemoryMegabytes()}};
}

// `ViewConfig` must be set; SendUIClickedEvent sends nothing without one. The helper splits the
// view into the number and the name that are reported.
Parameters UIClickedEvent::GetEventParameters() {
  const ScreenIdentity screen = AnalyticsHelper::SplitViewConfig(*ViewConfig);
  return {{Key::ScreenNumber, screen.Number}, {Key::ScreenName, screen.Name}};
}

}  // namespace Tevo::Vaskor::Analytics
