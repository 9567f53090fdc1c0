#pragma once

#include <array>
#include <string>
#include <string_view>

namespace Platform {

/// Tells one version of a bundle from another. All zeros stands for "not known".
struct Hash128 {
  std::array<char, 16> Bytes{};

  static Hash128 Of(std::string_view content);
  /// From 32 hexadecimal digits; any other text gives the zero hash.
  static Hash128 Parse(std::string_view text);

  bool IsValid() const { return *this != Hash128(); }
  std::string ToString() const;

  bool operator==(const Hash128&) const = default;
};

}  // namespace Platform
