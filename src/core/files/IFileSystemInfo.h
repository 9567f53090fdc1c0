#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/files/TextFiles.h"
#include "platform/storage/Folders.h"
#include "platform/text/DateTime.h"

namespace Tevo::Components::Base::WrappedSystem::IO {

/// What others who open the file through these interfaces may do meanwhile.
enum class FileShare { None, ReadWrite };
enum class FileTime { Creation, LastAccess, LastWrite };

/// One file or directory, which need not exist. Whether it does is remembered until `Refresh`.
class IFileSystemInfo {
 public:
  virtual ~IFileSystemInfo() = default;

  virtual std::string Extension() const = 0;
  virtual std::string Name() const = 0;
  virtual bool Exists() const = 0;
  virtual std::string FullName() const = 0;
  virtual void Delete() = 0;
  virtual void Refresh() = 0;

  virtual DateTime GetTimeUtc(FileTime which) const = 0;
  virtual void SetTimeUtc(FileTime which, DateTime time) = 0;
  DateTime GetTime(FileTime which) const { return GetTimeUtc(which).ToLocalTime(); }
  void SetTime(FileTime which, DateTime time) { SetTimeUtc(which, time.ToUniversalTime()); }

  DateTime CreationTime() const { return GetTime(FileTime::Creation); }
  DateTime CreationTimeUtc() const { return GetTimeUtc(FileTime::Creation); }
  void SetCreationTime(DateTime time) { SetTime(FileTime::Creation, time); }
  void SetCreationTimeUtc(DateTime time) { SetTimeUtc(FileTime::Creation, time); }

  DateTime LastAccessTime() const { return GetTime(FileTime::LastAccess); }
  DateTime LastAccessTimeUtc() const { return GetTimeUtc(FileTime::LastAccess); }
  void SetLastAccessTime(DateTime time) { SetTime(FileTime::LastAccess, time); }
  void SetLastAccessTimeUtc(DateTime time) { SetTimeUtc(FileTime::LastAccess, time); }

  DateTime LastWriteTime() const { return GetTime(FileTime::LastWrite); }
  DateTime LastWriteTimeUtc() const { return GetTimeUtc(FileTime::LastWrite); }
  void SetLastWriteTime(DateTime time) { SetTime(FileTime::LastWrite, time); }
  void SetLastWriteTimeUtc(DateTime time) { SetTimeUtc(FileTime::LastWrite, time); }
};

class IDirectoryInfo;

class IFileInfo : public virtual IFileSystemInfo {
 public:
  virtual std::int64_t Length() const = 0;
  virtual std::string DirectoryName() const = 0;
  virtual std::shared_ptr<IDirectoryInfo> Directory() const = 0;
  virtual bool IsReadOnly() const = 0;
  virtual void SetIsReadOnly(bool readOnly) = 0;

  virtual std::shared_ptr<IFileInfo> CopyTo(const std::string& destFileName, bool overwrite = false) = 0;
  /// From then on this stands for the new path.
  virtual void MoveTo(const std::string& destFileName) = 0;
  /// Takes the place of the destination, and gives that. An empty backup name keeps no backup.
  virtual std::shared_ptr<IFileInfo> Replace(const std::string& destinationFileName,
                                             const std::string& destinationBackupFileName,
                                             bool ignoreMetadataErrors = false) = 0;
  virtual void Encrypt() = 0;
  virtual void Decrypt() = 0;

  virtual FileStream Open(FileMode mode, FileAccess access = FileAccess::ReadWrite,
                          FileShare share = FileShare::ReadWrite) = 0;
  virtual TextReader OpenText() = 0;
  FileStream Create() { return Open(FileMode::Create); }
  FileStream OpenRead() { return Open(FileMode::Open, FileAccess::Read); }
  FileStream OpenWrite() { return Open(FileMode::OpenOrCreate, FileAccess::Write); }
  TextWriter CreateText() { return TextWriter(Create()); }
  TextWriter AppendText() { return TextWriter(Open(FileMode::Append)); }
};

class IDirectoryInfo : public virtual IFileSystemInfo {
 public:
  /// Null for the root.
  virtual std::shared_ptr<IDirectoryInfo> Parent() const = 0;
  virtual std::shared_ptr<IDirectoryInfo> Root() const = 0;

  virtual void Create() = 0;
  virtual std::shared_ptr<IDirectoryInfo> CreateSubdirectory(const std::string& path) = 0;
  /// From then on this stands for the new path.
  virtual void MoveTo(const std::string& destDirName) = 0;
  using IFileSystemInfo::Delete;
  virtual void Delete(bool recursive) = 0;

  virtual std::vector<std::shared_ptr<IDirectoryInfo>> GetDirectories(
      std::string_view searchPattern = "*", SearchDepth depth = SearchDepth::TopOnly) const = 0;
  virtual std::vector<std::shared_ptr<IFileInfo>> GetFiles(std::string_view searchPattern = "*",
                                                           SearchDepth depth = SearchDepth::TopOnly) const = 0;
  virtual std::vector<std::shared_ptr<IFileSystemInfo>> GetFileSystemInfos(
      std::string_view searchPattern = "*") const = 0;
};

}  // namespace Tevo::Components::Base::WrappedSystem::IO
