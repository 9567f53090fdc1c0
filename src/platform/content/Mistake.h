#pragma once

#include <string>
#include <vector>

namespace Platform {

/// Something wrong in an authored file.
struct Mistake {
  std::string File;
  int Line = 0;
  std::string Message;

  /// "file:line: message", as editors follow it.
  std::string Text() const { return File + ":" + std::to_string(Line) + ": " + Message; }

  auto operator<=>(const Mistake&) const = default;
};

using Mistakes = std::vector<Mistake>;

/// One line for each mistake, ordered by file and line. A template that is used often still shows each mistake once.
std::string ListMistakes(Mistakes mistakes);

}  // namespace Platform
