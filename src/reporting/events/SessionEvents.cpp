#include "reporting/events/SessionEvents.h"

#include "analytics/AnalyticsHelper.h"
#include "device/rating/DeviceRatingSystem.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/device/Device.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor::Analytics {

Parameters BootstrapStepEvent::GetEventParameters() {
  return {{"sequence_id", _helper->CurrentBootstrapSequenceID()},
          {"step", Step},
          {"loading_time", LoadingTime},
          {"status", int{Status}}};
}

Parameters BootstrapCompletedEvent::GetEventParameters() {
  return {{"sequence_id", _helper->CurrentBootstrapSequenceID()},
          {"online", int{Common::OnlineState::IsAvailable()}},
          {"loading_time", LoadingTime}};
}

Parameters DailyLoginEvent::GetEventParameters() { return {{"login_timestamp", TimeStamp}}; }

Parameters AssetBundleRequestedEvent::GetEventParameters() {
  const AssetBundleRequestedEventData& request = _helper->AssetBundleRequested.value();
  return {{"placement", TextOf(request.Placement)},
          {"bundle_id", request.BundleId},
          {"outcome", request.Status},
          {"download_time", static_cast<int>(request.DownloadTime.value_or(-1))}};
}

Parameters DeviceInfoEvent::GetEventParameters() {
  const DeviceFacts facts = Device::Facts();
  return {{"device_rating", Rating->DeviceRating()},
          {"gpu_score", Rating->GpuQualityRating()},
          {"cpu_score", Rating->CpuQualityRating()},
          {"screen_height", Screen::Height()},
          {"screen_width", Screen::Width()},
          {"screen_ppi", static_cast<int>(Screen::Density())},
          {"gpu", AnalyticsHelper::GetTrimmedGPUName()},
          {"gpu_ram", facts.GraphicsMemoryMegabytes},
          {"gpu_shader_level", facts.ShaderLevel},
          {"gpu_max_texture_size", facts.LargestTexture},
          {"cpu", facts.ProcessorName},
          {"cpu_threads", facts.ProcessorCount},
          {"cpu_frequency", facts.ProcessorMegahertz},
          {"system_memory", facts.TotalMemoryMegabytes()}};
}

Parameters UIClickedEvent::GetEventParameters() {
  const ScreenIdentity screen = AnalyticsHelper::SplitViewConfig(*ViewConfig);
  return {{"screen_no", screen.Number}, {"screen_name", screen.Name}};
}

}  // namespace Tevo::Vaskor::Analytics
