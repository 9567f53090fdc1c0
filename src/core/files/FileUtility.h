#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/files/IFileSystemInfo.h"

namespace Tevo::Components::Utilities {

namespace FileUtility {

inline constexpr std::string_view LocalPathPrefix = "file://";

std::string ConvertToPathWithBackSlashes(std::string_view path);
std::string ConvertToPathWithForwardSlashes(std::string_view path);
/// This system has one separator only, so nothing changes.
std::string ConvertSlashesToSystemSeperatorChar(std::string_view path);
/// False for http, https and ftp addresses whose scheme is in lower case.
bool IsLocalPath(std::string_view path);
std::string CombinePaths(std::string_view pathA, std::string_view pathB, bool fixSlashesToMatchSystem = true);

/// The way from the working directory, written as a relative address: "../My%20Folder/a.png".
std::string ConvertAbsolutePathToAssetFolderRelativePath(std::string_view absolutePath,
                                                         bool fixSlashesToMatchSystem = true);
std::string ConvertAssetFolderRelativePathToAbsolutePath(std::string_view assetFolderRelativePath,
                                                         bool fixSlashesToMatchSystem = true);

/// The matching files of a tree, breadth first. A directory is listed only when a loop reaches it, and every loop
/// starts afresh. One that cannot be listed is logged and skipped.
class FileSequence {
 public:
  class Iterator {
   public:
    Iterator(std::string directory, std::string pattern);

    const std::string& operator*() const { return _files[_nextFile]; }
    Iterator& operator++();
    bool operator==(std::default_sentinel_t) const { return _nextFile == _files.size(); }

   private:
    void ListUntilAFileIsFound();

    std::string _pattern;
    std::vector<std::string> _directories, _files;
    std::size_t _nextDirectory = 0, _nextFile = 0;
  };

  FileSequence(std::string directory, std::string pattern)
      : _directory(std::move(directory)), _pattern(std::move(pattern)) {}

  Iterator begin() const { return {_directory, _pattern}; }
  std::default_sentinel_t end() const { return {}; }

 private:
  std::string _directory, _pattern;
};

FileSequence GetFiles(std::string directoryPath, std::string fileSearchPattern);
/// Empty when there is no such directory.
std::vector<std::shared_ptr<Base::WrappedSystem::IO::IFileInfo>> GetAllFilesInDirectoryRecursive(
    const std::string& path);
/// Can also change nothing but the case of a name, where the file system ignores case.
void MoveDirectory(const std::string& path, const std::string& newPath);

}  // namespace FileUtility

namespace PathUtility {
std::string CombinePaths(const std::vector<std::string>& paths);
}

/// Only authoring tools copy folders; in the game it copies nothing and says so.
namespace CopyFolderUtility {
enum class CopyMode { OverwriteParentAndKeepChildren = 0, OverwriteParentAndChildren = 2 };
inline bool CopyFolder(std::string_view /*sourcePath*/, std::string_view /*destinationPath*/, CopyMode) {
  return false;
}
}  // namespace CopyFolderUtility

}  // namespace Tevo::Components::Utilities
