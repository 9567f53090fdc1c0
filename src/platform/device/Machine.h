#pragma once

#include <string_view>

#include "platform/device/Device.h"

namespace Platform {

/// Reads facts from the running system's own files. What they do not tell is "Unknown" or 0.
class Machine {
 public:
  /// The folder that holds `proc`, `sys` and `etc`.
  explicit Machine(std::string root = "/") : _root(std::move(root)) {}

  DeviceFacts Facts() const;
  std::optional<std::int64_t> FreeMemoryBytes() const { return MemoryBytes("MemAvailable"); }

 private:
  std::optional<std::string> Read(std::string_view file) const;
  /// From the first line of the form "key: value" or "key=value".
  std::optional<std::string> Lookup(std::string_view file, std::string_view key) const;
  std::optional<std::int64_t> MemoryBytes(std::string_view key) const;
  int ProcessorMegahertz() const;
  void AddGraphics(DeviceFacts& facts) const;

  std::string _root;
};

}  // namespace Platform
