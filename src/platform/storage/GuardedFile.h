#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

#include "platform/storage/Files.h"

namespace Platform {

/// A file whose text must not get lost. One that could not be read may well be healthy: nothing is written over it
/// until it has been read. One that was read and cannot be used is set aside.
class GuardedFile {
 public:
  explicit GuardedFile(std::string path) : _path(std::move(path)) {}

  const std::string& Path() const { return _path; }
  /// Skips a byte-order mark. `nullopt` when there is no file, a FormatError when it is larger than `mostBytes`, an
  /// IoError when it cannot be read.
  std::optional<std::string> Read(std::int64_t mostBytes = std::numeric_limits<std::int64_t>::max());
  bool IsUnread() const { return _isUnread; }
  /// For a text that cannot be used. When the disk refuses it, the next Write tries again.
  void SetAside();
  /// The next Write sets the present text aside instead of replacing it.
  void KeepCopy() { _holdsUnusedText = true; }
  /// As Files::Write. Throws an IoError where it would lose a text.
  void Write(std::string_view text, const WriteOptions& options = {});
  /// Also what was set aside. False when there was no file.
  bool Delete();

 private:
  void SetAsideUnusedText();

  std::string _path;
  bool _isUnread = false;
  bool _holdsUnusedText = false;
};

}  // namespace Platform
