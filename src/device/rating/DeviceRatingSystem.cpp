/*
 * Obtains a device rating, keeps it in the preferences and turns it into frame rate, quality level
 * and shading settings. At start a rating is worked out when the stored version differs from the
 * game's; otherwise the stored one is applied.
 */
#include "device/rating/DeviceRatingSystem.h"

#include "core/text/GameVersion.h"
#include "device/rating/DeviceQualityConfig.h"
#include "device/rating/DeviceQualityRating.h"
#include "log/Log.h"
#include "platform/loop/Application.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common::DeviceRating {

void DeviceRatingSystem::Describe(TypeBuilder<DeviceRatingSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_config", &DeviceRatingSystem::_config);
  type.Field("_version", &DeviceRatingSystem::_version);
  type.Field("_deviceQualityRating", &DeviceRatingSystem::_deviceQualityRating);
}

void DeviceRatingSystem::Initialize() {
  SystemAsset::Initialize();
  const std::string ratedVersion = Preferences::GetString(kGameVersionKey);
  if (ratedVersion != _version->GetCleanVersion()) {
    Preferences::SetInt(kRatingKey, RateDevice());
    Preferences::SetString(kGameVersionKey, _version->GetCleanVersion());
    Preferences::Save();
  }
  // A new rating is read back from the preferences like an old one, so both take the same path.
  SetDevicePerformanceRating(Preferences::GetInt(kRatingKey));
  // `ratedVersion` still holds what was stored before this run, so going from one version to
  // another rates again without raising the event. The event comes after the profile is applied,
  // so listeners can already query it.
  _hasSetRatingThisRun = ratedVersion.empty();
  if (_hasSetRatingThisRun) OnDeviceRatingSet.Raise();
}

int DeviceRatingSystem::RateDevice() {
  // 0 stands for no forced rating; a matching table entry of 0 or less has the same effect and
  // leaves the score to decide.
  if (const int forced = TryGetForcedDeviceRating(); forced > 0) return forced;
  _deviceQualityRating->CalculateScore();
  return _deviceQualityRating->TotalScoreInInterval;
}

int DeviceRatingSystem::TryGetForcedDeviceRating() const {
  const DeviceFacts facts = Device::Facts();
  // However many cores draw in place of a graphics card, they are slower than the weakest card.
  if (facts.DrawsInSoftware()) return static_cast<int>(DeviceLevels::Low);
  if (facts.Kind != PlatformKind::Android) return 0;
  // The first entry whose text occurs in the model ends the search, so a narrow text must stand
  // before a broader one, such as "X12" before "X1".
  for (const RatedDevice& device : _config->AndroidDevices) {
    if (!Contains(facts.Model, device.Model)) continue;
    Log::DeviceRatingSystem.LogFormat("Found Android Phone Rating: {0}[{1}]", device.Model, device.Rating);
    return device.Rating;
  }
  return 0;
}

void DeviceRatingSystem::SetDevicePerformanceRating(int level) {
  // The profile must be replaced first, since `DeviceLevel()` and `HasFeature()` below read it.
  _deviceRating = level;
  _currentProfile = _config->FindQualityProfile(level);

  const FPSCap cap = _currentProfile.FPSCap();
  const int frameRate = cap == FPSCap::Uncapped ? 1000 : cap == FPSCap::CapTo60 ? 60 : 30;
  Application::Current().TargetFrameRate = frameRate;
  Log::DeviceRatingSystem.LogFormat(
      "Applying current device rating:\n -- applying {0} rating settings:\n -- the {1} profile.\n -- {2}", level,
      DeviceLevel(),
      cap == FPSCap::Uncapped ? "applying unlimited framerate." : Format("limiting framerate to {0} FPS.", frameRate));
  RenderSettings& rendering = RenderSettings::Current();
  // A profile with -1 keeps the current quality level, yet the two switches after it are set in
  // either case.
  if (_currentProfile.QualityLevel() >= 0) rendering.SetQualityLevel(_currentProfile.QualityLevel());
  rendering.Quality.SimpleShading = !HasFeature(Features::Shaders_ObjectRimlight);
  rendering.Quality.FinestMeshes = HasFeature(Features::Environment_High_Poly);
}

std::string DeviceRatingSystem::GetSystemInfo() const {
  const DeviceFacts facts = Device::Facts();
  // The placeholders are numbered, so the arguments must keep this order.
  return Format(
      "Current Device Level: {0}[{1}]\n\nModel: {2}\nGPU Name: {3}\nGPU Vendor: {4}\nGPU Version: {5}\nGPU RAM: {6}\n"
      "GPU Shader Level: {7}\nMax Texture Size: {8}\nOS: {9}\nCPU Type: {10}\nCPU Count: {11}\nRAM: {12}\n"
      "Resolution: {13} x {14}",
      DeviceLevel(), _deviceRating, facts.Model, facts.GraphicsName, facts.GraphicsVendor, facts.GraphicsVersion,
      facts.GraphicsMemoryMegabytes, facts.ShaderLevel, facts.LargestTexture, facts.System, facts.ProcessorName,
      facts.ProcessorCount, facts.TotalMemoryMegabytes(), Screen::Width(), Screen::Height());
}

}  // namespace Tevo::Common::DeviceRating
