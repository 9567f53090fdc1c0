/*
 * Takes the place of the console's printer and stores each line with its type under a mutex. The
 * Take methods remove and return the lines of the types they ask for, and leave the rest for a
 * later call.
 */
#include "harness/ConsoleRecorder.h"

#include <algorithm>
#include <cstdlib>
#include <iostream>

namespace Harness {

using Platform::MessageType;

ConsoleRecorder::ConsoleRecorder() {
  const bool echoes = std::getenv("SUNDASH_TEST_ECHO") != nullptr;
  // The printer captures this object's address, so the destructor has to detach it.
  Platform::Console::SetPrinter([this, echoes](std::string_view text, MessageType type) {
    const std::lock_guard lock(_mutex);
    _lines.push_back({type, std::string(text)});
    if (echoes) std::cerr << text << '\n';
  });
}

ConsoleRecorder::~ConsoleRecorder() { Platform::Console::SetPrinter(nullptr); }

std::vector<std::string> ConsoleRecorder::TakeErrors() {
  return Take({MessageType::Error, MessageType::Assert, MessageType::Exception});
}

std::vector<std::string> ConsoleRecorder::TakeWarnings() { return Take({MessageType::Warning}); }

std::vector<std::string> ConsoleRecorder::TakeInfos() { return Take({MessageType::Info}); }

std::vector<std::string> ConsoleRecorder::Take(std::initializer_list<MessageType> types) {
  const std::lock_guard lock(_mutex);
  std::vector<std::string> taken;
  // The predicate copies a line as it marks it for removal: from Error, Info, Assert, TakeErrors
  // returns two texts and leaves the Info.
  std::erase_if(_lines, [&](const Line& line) {
    const bool isWanted = std::find(types.begin(), types.end(), line.Type) != types.end();
    if (isWanted) taken.push_back(line.Text);
    return isWanted;
  });
  return taken;
}

}  // namespace Harness
