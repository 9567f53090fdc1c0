#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "meta/fwd.h"
#include "platform/base/FunctionRef.h"

namespace Tevo::Vaskor {

/// A file that holds progress. A text that was read and could not be used is moved aside. A file that could not be read
/// may well be healthy: it stays where it is, and nothing is stored over it until a later Load has read it.
class SaveFile {
 public:
  explicit SaveFile(std::string path) : _path(std::move(path)) {}

  const std::string& Path() const { return _path; }
  /// Hands the text to `use`, which throws when it cannot. False when that happened, or there is no file.
  bool Load(FunctionRef<void(std::string_view text)> use);
  /// All or nothing, readable by the owner only.
  bool Store(std::string_view text);
  /// Also what was set aside. False when there was no file.
  bool Delete();
  bool IsUnread() const { return _isUnread; }

 private:
  std::optional<std::string> Read() const;
  void SetAsideUnusedText();

  std::string _path;
  bool _holdsUnusedText = false;
  bool _isUnread = false;
};

}  // namespace Tevo::Vaskor
