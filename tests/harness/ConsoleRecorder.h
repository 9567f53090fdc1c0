#pragma once

#include <initializer_list>
#include <mutex>
#include <string>
#include <vector>

#include "platform/console/Console.h"

namespace Harness {

/// Keeps the console's lines, from any thread, instead of printing them. With SUNDASH_TEST_ECHO set it prints them too.
class ConsoleRecorder {
 public:
  ConsoleRecorder();
  ~ConsoleRecorder();

  /// Each hands out its lines once. Errors are also failed assertions and exceptions.
  std::vector<std::string> TakeErrors();
  std::vector<std::string> TakeWarnings();
  std::vector<std::string> TakeInfos();

 private:
  struct Line {
    Platform::MessageType Type;
    std::string Text;
  };
  std::vector<std::string> Take(std::initializer_list<Platform::MessageType> types);

  std::mutex _mutex;
  std::vector<Line> _lines;
};

}  // namespace Harness
