/*
 * Declares the info classes: a base that pairs a full path with a remembered existence, and one
 * derived class each for files and folders. The derived classes narrow IsOnDisk() to their own
 * kind, and Exists() in the base calls it when no answer is remembered. Sizes, times and the
 * read-only flag are not remembered but asked for on each call.
 */
#pragma once

#include "core/files/SystemFile.h"

namespace Tevo::Components::Utilities::SystemWrappers::IO {

// Virtual inheritance lets a derived class that also receives IFileSystemInfo virtually through
// another interface share one such base, served by the overrides here.
class SystemFileSystemInfo : public virtual IFileSystemInfo {
 public:
  explicit SystemFileSystemInfo(const std::string& path) { PointAt(path); }
  static std::shared_ptr<IFileSystemInfo> Wrap(const std::string& path);

  std::string Extension() const override;
  std::string Name() const override;
  bool Exists() const override;
  std::string FullName() const override { return _fullName; }
  void Delete() override;
  // Only forgets; the disk is next asked by Exists().
  void Refresh() override { _exists.reset(); }
  DateTime GetTimeUtc(FileTime which) const override { return SystemFile().GetTimeUtc(_fullName, which); }
  void SetTimeUtc(FileTime which, DateTime time) override { SystemFile().SetTimeUtc(_fullName, which, time); }

 protected:
  // Changes the path and forgets the old answer together. As the fields are private, derived
  // classes must come through here to change the path.
  void PointAt(const std::string& path);
  // The base accepts a file or a folder.
  virtual bool IsOnDisk() const;

 private:
  std::string _fullName;
  // Empty means not asked yet. It is mutable because Exists() is const but fills it in.
  mutable std::optional<bool> _exists;
};

class SystemFileInfo : public SystemFileSystemInfo, public IFileInfo {
 public:
  using SystemFileSystemInfo::SystemFileSystemInfo;
  static std::shared_ptr<IFileInfo> Wrap(const std::string& path);

  std::int64_t Length() const override;
  std::string DirectoryName() const override;
  // Null when the path has no parent.
  std::shared_ptr<IDirectoryInfo> Directory() const override { return SystemDirectory().GetParent(FullName()); }
  bool IsReadOnly() const override;
  void SetIsReadOnly(bool readOnly) override;
  std::shared_ptr<IFileInfo> CopyTo(const std::string& target, bool overwrite = false) override;
  void MoveTo(const std::string& target) override;
  std::shared_ptr<IFileInfo> Replace(const std::string& target, const std::string& backup,
                                     bool ignoreMetadataErrors = false) override;
  void Encrypt() override { SystemFile().Encrypt(FullName()); }
  void Decrypt() override { SystemFile().Decrypt(FullName()); }
  FileStream Open(FileMode mode, FileAccess access = FileAccess::ReadWrite,
                  FileShare share = FileShare::ReadWrite) override;
  TextReader OpenText() override { return SystemFile().OpenText(FullName()); }

 private:
  // A folder at this path does not count as the file existing.
  bool IsOnDisk() const override { return SystemFile().Exists(FullName()); }
};

class SystemDirectoryInfo : public SystemFileSystemInfo, public IDirectoryInfo {
 public:
  using SystemFileSystemInfo::SystemFileSystemInfo;
  static std::shared_ptr<IDirectoryInfo> Wrap(const std::string& path);

  std::shared_ptr<IDirectoryInfo> Parent() const override { return SystemDirectory().GetParent(FullName()); }
  std::shared_ptr<IDirectoryInfo> Root() const override { return Wrap(SystemDirectory().GetDirectoryRoot(FullName())); }
  void Create() override;
  std::shared_ptr<IDirectoryInfo> CreateSubdirectory(const std::string& path) override;
  void MoveTo(const std::string& target) override;
  // This info stands for a folder, so the base's choice between file and folder is skipped. A call
  // without an argument does not delete recursively.
  void Delete() override { Delete(false); }
  void Delete(bool recursive) override;
  std::vector<std::shared_ptr<IDirectoryInfo>> GetDirectories(std::string_view pattern = "*",
                                                              SearchDepth depth = SearchDepth::TopOnly) const override;
  std::vector<std::shared_ptr<IFileInfo>> GetFiles(std::string_view pattern = "*",
                                                   SearchDepth depth = SearchDepth::TopOnly) const override;
  std::vector<std::shared_ptr<IFileSystemInfo>> GetFileSystemInfos(std::string_view pattern = "*") const override;

 private:
  // A file at this path does not count as the folder existing.
  bool IsOnDisk() const override { return Folders::Exists(FullName()); }
};

}  // namespace Tevo::Components::Utilities::SystemWrappers::IO
