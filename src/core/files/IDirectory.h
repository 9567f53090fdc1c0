#pragma once

#include "core/files/IFile.h"

namespace Tevo::Components::Base::WrappedSystem::IO {

/// Directories by path. Listings give `path` joined with each name.
class IDirectory : public IFileTimes {
 public:
  /// Makes every missing level.
  virtual std::shared_ptr<IDirectoryInfo> CreateDirectory(const std::string& path) = 0;
  /// Unless `recursive`, it must be empty.
  virtual void Delete(const std::string& path, bool recursive = false) = 0;
  virtual bool Exists(const std::string& path) = 0;
  virtual void Move(const std::string& sourceDirName, const std::string& destDirName) = 0;

  virtual std::vector<std::string> GetDirectories(const std::string& path, std::string_view searchPattern = "*",
                                                  SearchDepth depth = SearchDepth::TopOnly) = 0;
  virtual std::vector<std::string> GetFiles(const std::string& path, std::string_view searchPattern = "*",
                                            SearchDepth depth = SearchDepth::TopOnly) = 0;
  virtual std::vector<std::string> GetFileSystemEntries(const std::string& path,
                                                        std::string_view searchPattern = "*") = 0;

  /// Null for the root.
  virtual std::shared_ptr<IDirectoryInfo> GetParent(const std::string& path) = 0;
  virtual std::string GetDirectoryRoot(const std::string& path) = 0;
  virtual std::vector<std::string> GetLogicalDrives() = 0;
  virtual std::string GetCurrentDirectory() = 0;
  virtual void SetCurrentDirectory(const std::string& path) = 0;
};

}  // namespace Tevo::Components::Base::WrappedSystem::IO
