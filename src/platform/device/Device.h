#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "platform/fwd.h"

namespace Platform {

enum class PlatformKind { Desktop, Android, IPhone };
enum class DeviceType { Unknown, Handheld, Console, Desktop };

/// What the game knows of the machine. The defaults are those of a made-up device of middling power.
/// Its screen is told by `Screen`, its language by `DeviceLocale`.
struct DeviceFacts {
  static void Describe(TypeBuilder<DeviceFacts>& type);

  PlatformKind Kind = PlatformKind::Desktop;
  DeviceType Type = DeviceType::Desktop;
  std::string Model = "Stand-in";
  std::string Name = "stand-in";
  std::string System = "Linux";
  /// The store that installed the game; empty when none did.
  std::string Installer;
  /// Two letters; empty when unknown.
  std::string Region = "US";
  /// Nothing on a device that has none.
  std::optional<std::string> AdvertisingId;

  std::string GraphicsName = "Stand-in graphics";
  std::string GraphicsVendor = "Stand-in";
  std::string GraphicsVersion = "OpenGL ES 3.0";
  int GraphicsMemoryMegabytes = 1024;
  /// Ten times the generation of shaders that it runs.
  int ShaderLevel = 35;
  int LargestTexture = 4096;

  std::string ProcessorName = "Stand-in processor";
  int ProcessorCount = 4;
  int ProcessorMegahertz = 2000;

  std::int64_t TotalMemoryBytes = std::int64_t(4) << 30;
  std::int64_t FreeMemoryBytes = std::int64_t(2) << 30;

  int TotalMemoryMegabytes() const { return static_cast<int>(TotalMemoryBytes >> 20); }
  /// The processor does the work of a graphics card.
  bool DrawsInSoftware() const { return GraphicsName.starts_with("llvmpipe") || GraphicsName.starts_with("softpipe"); }
};

/// Main thread only.
namespace Device {

/// Those that were set; else the machine's. A stepped run, which must not depend on the machine, gets the defaults.
DeviceFacts Facts();
/// Holds until the engine ends.
void SetFacts(DeviceFacts facts);
/// As Facts tells it, but a machine that does not say is an IoError rather than 0.
std::int64_t FreeMemoryBytes();

/// False at once when the device has no advertising identifier; else the answer comes in a later frame.
bool RequestAdvertisingId(std::function<void(const std::string&)> receive);

}  // namespace Device

void RegisterDeviceTypes();

}  // namespace Platform
