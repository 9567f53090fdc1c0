#pragma once

#include <string>
#include <string_view>

namespace Tevo::Components::Utilities::IO {

/// Places the game's own files in subdirectories of one parent. A subdirectory or file name that would lead out of
/// the parent is an ArgumentError.
class PersistentDataPathUtility {
 public:
  /// Below the game's persistent folder.
  PersistentDataPathUtility();
  explicit PersistentDataPathUtility(std::string fullPath) : _parentPath(std::move(fullPath)) {}

  const std::string& ParentPath() const { return _parentPath; }
  std::string GetStorageLocationDirectory(std::string_view subdirectory) const;
  /// Makes the directory, not the file, and returns the file's path.
  std::string CreateStorageLocation(std::string_view subdirectory, std::string_view filename) const;
  /// With everything in it. False when it did not exist.
  bool DeleteStorageLocation(std::string_view subdirectory) const;

 private:
  std::string _parentPath;
};

}  // namespace Tevo::Components::Utilities::IO
