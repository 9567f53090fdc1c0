#pragma once

#include "platform/content/Document.h"
#include "platform/device/Device.h"
#include "platform/maths/Rect.h"
#include "platform/network/Network.h"

namespace Platform {

/// Makes the game believe that it runs on another device. What is left out stays as it is.
struct DeviceSettings {
  /// Starts as the device's present facts, so that a text names only those that differ.
  struct ChangedFacts : DeviceFacts {
    static void Describe(TypeBuilder<ChangedFacts>& type);
    ChangedFacts() : DeviceFacts(Device::Facts()) {}
  };

  static void Describe(TypeBuilder<DeviceSettings>& type);
  /// From the text "Settings/Device".
  static DeviceSettings Read(const DocumentReader& reader);

  /// Holds until the engine ends. A zone that does not exist is an error line.
  void Apply() const;

  std::optional<ChangedFacts> Facts;
  /// Dots per inch.
  std::optional<float> ScreenDensity;
  /// In pixels, from the bottom left.
  std::optional<Rect> SafeArea;
  /// Such as "pt_BR"; empty for a device that does not say.
  std::optional<std::string> Locale;
  /// Such as "Europe/Copenhagen".
  std::optional<std::string> Zone;
  std::optional<Platform::Reachability> Reachability;
};

}  // namespace Platform
