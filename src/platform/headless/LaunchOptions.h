#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>

#include "platform/text/DateTime.h"

namespace Platform {

/// What the command line asks for.
struct LaunchOptions {
  /// Throws ArgumentError, with one sentence, for an option that is unknown or has a bad value.
  static LaunchOptions Parse(std::span<const std::string> arguments);
  static std::string Help();

  bool WantsHelp = false;
  bool IsVerbose = false;
  bool IsHeadless = false;
  bool DrawsPixels = true;
  int Frames = 600;
  int FramesPerSecond = 60;
  std::optional<std::uint64_t> Seed;
  int Workers = 2;
  /// Without a size of its own, a window is as high as the desktop allows.
  bool HasSize = false;
  int Width = 540;
  int Height = 960;
  int ScreenshotEvery = 0;
  /// Unless told otherwise, every headless run begins at the same time.
  DateTime UtcNow{2027, 1, 4, 12, 0, 0, DateTimeKind::Utc};
  std::optional<std::string> Locale;
  std::string Scene;
  std::string InputFile;
  std::string ScreenshotFolder;
  std::string SoundFile;
  std::string DataFolder;
  std::string SettingsFolder;
};

}  // namespace Platform
