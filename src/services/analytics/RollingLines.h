#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "platform/storage/FileStream.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

/// A file of lines that only the player can read. When it is full it takes the place of "<path>.1" and starts anew, so
/// the newest lines are kept, and never more than twice its size.
class RollingLines {
 public:
  RollingLines(std::string path, std::int64_t mostBytes) : _path(std::move(path)), _mostBytes(mostBytes) {}

  /// Hands the line to the system, so it outlasts a crash of the game. Throws IoError.
  void Append(std::string line);

 private:
  void Open();

  std::string _path;
  std::int64_t _mostBytes;
  std::optional<FileStream> _file;
};

}  // namespace Tevo::Vaskor::StandIns
