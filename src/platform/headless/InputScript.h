#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace Platform {

/// What a player does, frame by frame, written as text; docs/headless.md lists the commands.
class InputScript {
 public:
  using TakeScreenshot = std::function<void(const std::string& name)>;

  /// Throws FormatError, naming the file and line, for a line that makes no sense.
  InputScript(std::string_view text, std::string_view fileName, TakeScreenshot takeScreenshot);

  /// Does what is written for that frame; to be called just before it.
  void Play(std::int64_t frame) const;

 private:
  class Line;

  void Read(Line& line);
  void ReadTouch(std::string_view command, Line& line, std::int64_t frame);

  TakeScreenshot _takeScreenshot;
  std::multimap<std::int64_t, std::function<void()>> _steps;
};

}  // namespace Platform
