#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/ui/inspection/Attempts.h"

namespace Platform {

/// What a player does, frame by frame, written as text; docs/headless.md lists the commands.
/// The script counts frames of its own: while a command waits for the screen, its count stands still.
class InputScript {
 public:
  /// What the commands `screenshot` and `audit` call.
  struct Services {
    std::function<void(const std::string& name)> TakeScreenshot;
    std::function<std::vector<std::string>()> AuditScreen;
  };

  /// Throws FormatError, naming the file and line, for a line that makes no sense.
  InputScript(std::string_view text, std::string_view fileName, Services services);
  InputScript(const InputScript&) = delete;

  /// Does what is due; to be called just before each frame. A command that fails throws, naming its file and line, and
  /// ends the script.
  void PlayFrame();
  /// True while commands are left of a script whose length cannot be told from its frame numbers.
  bool MustGoOn() const { return _isPlayedToItsEnd && !_steps.empty(); }

 private:
  class Line;

  struct Step {
    int LineNumber;
    Attempt Try;
    int FramesWaited = 0;
  };

  void Read(Line& line);
  static Attempt ReadExpectation(Line& line);
  void ReadTouch(std::string_view command, Line& line);
  /// An action that takes one frame.
  void Add(std::function<void()> action);
  void AddAttempt(Attempt attempt, int frames = 0);
  void Audit() const;
  /// False while the step waits.
  bool Take(Step& step);

  std::string _fileName;
  Services _services;
  std::multimap<std::int64_t, Step> _steps;
  std::int64_t _frame = 1;
  bool _isPlayedToItsEnd = false;

  // While reading.
  int _lineNumber = 0;
  std::int64_t _frameOfLine = 1;
};

}  // namespace Platform
