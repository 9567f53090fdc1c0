#pragma once

#include <string>
#include <string_view>

#include "meta/fwd.h"
#include "platform/base/FunctionRef.h"

namespace Tevo::Vaskor {

/// A file that holds progress. What it held and could not be used is moved aside, never overwritten.
class SaveFile {
 public:
  explicit SaveFile(std::string path) : _path(std::move(path)) {}

  const std::string& Path() const { return _path; }
  /// Hands the text to `use`, which throws when it cannot. False when that happened, or there is no file.
  bool Load(FunctionRef<void(std::string_view text)> use);
  /// All or nothing, readable by the owner only.
  bool Store(std::string_view text);
  bool Delete();

 private:
  std::string Read() const;
  void SetAsideUnusedText();

  std::string _path;
  bool _holdsUnusedText = false;
};

}  // namespace Tevo::Vaskor
