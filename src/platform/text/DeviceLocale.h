#pragma once

#include <optional>
#include <string>

namespace Platform {

/// The language that the device is set to. Each query returns `nullopt` when the device does not say.
class DeviceLocale {
 public:
  /// With the region, where there is one: "pt_BR".
  static std::optional<std::string> Identifier();
  /// "pt"
  static std::optional<std::string> LanguageCode();
};

/// Takes the place of the device's setting for as long as it lives.
class ManualLocale {
 public:
  explicit ManualLocale(std::optional<std::string> identifier);
  ManualLocale(const ManualLocale&) = delete;
  ~ManualLocale();

 private:
  friend DeviceLocale;

  const std::optional<std::string> _identifier;
};

}  // namespace Platform
