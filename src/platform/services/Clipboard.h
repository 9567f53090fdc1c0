#pragma once

#include <string>

namespace Platform {

class IClipboard {
 public:
  virtual ~IClipboard() = default;
  /// An empty text empties it.
  virtual void Write(const std::string& text) = 0;
};

/// Leaves the player's clipboard alone, and notes the call.
class RecordingClipboard final : public IClipboard {
 public:
  void Write(const std::string& text) override;
};

/// The desktop's. It needs the window; a failure is a warning.
class DesktopClipboard final : public IClipboard {
 public:
  void Write(const std::string& text) override;
};

}  // namespace Platform
