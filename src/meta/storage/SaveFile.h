#pragma once

#include <string>
#include <string_view>

#include "meta/fwd.h"
#include "platform/base/FunctionRef.h"
#include "platform/storage/GuardedFile.h"

namespace Tevo::Vaskor {

/// A guarded file that holds progress. Failures are logged, those of several writes in a row once.
class SaveFile {
 public:
  explicit SaveFile(std::string path) : _file(std::move(path)) {}

  const std::string& Path() const { return _file.Path(); }
  /// Hands the text to `use`, which throws when it cannot. False when that happened, or there is no file.
  bool Load(FunctionRef<void(std::string_view text)> use);
  /// All or nothing, readable by the owner only.
  bool Store(std::string_view text);
  /// The next Store sets the present text aside instead of replacing it.
  void KeepCopy();
  /// Also what was set aside. False when there was no file.
  bool Delete();
  bool IsUnread() const { return _file.IsUnread(); }

 private:
  GuardedFile _file;
  bool _isRefusing = false;
};

}  // namespace Tevo::Vaskor
