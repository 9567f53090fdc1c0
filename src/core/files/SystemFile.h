/*
 * Declares the disk-backed implementations of IFile and IDirectory. Neither class declares a data
 * member, so a temporary such as SystemFile() does the same work as the instance from
 * GetWrapper(), and the info classes build such temporaries for single calls. Results that
 * describe a file or folder come back as interface pointers.
 */
#pragma once

#include "core/files/IDirectory.h"

// The machine's own file system. Whole files are replaced atomically. It can neither encrypt a file nor set its
// time of creation: both are a NotSupportedError.
namespace Tevo::Components::Utilities::SystemWrappers::IO {

using namespace Base::WrappedSystem::IO;

class SystemFile : public IFile {
 public:
  static const std::shared_ptr<SystemFile>& GetWrapper();

  std::shared_ptr<IFileInfo> GetInfo(const std::string& fileName) override;
  bool Exists(const std::string& path) override;
  void Delete(const std::string& path) override;
  // Default arguments are chosen by the static type of the caller's expression. A call through
  // IFile takes the defaults declared there, so keep the two in step.
  void Copy(const std::string& source, const std::string& target, bool overwrite = false) override;
  void Move(const std::string& source, const std::string& target) override;
  // Moves `source` over `target`, so `source` is gone afterwards. An empty `backup` means that the
  // old contents are not kept.
  void Replace(const std::string& source, const std::string& target, const std::string& backup,
               bool ignoreMetadataErrors = false) override;
  void Encrypt(const std::string& path) override;
  void Decrypt(const std::string& path) override;
  std::string ReadAllBytes(const std::string& path) override;
  void WriteAllBytes(const std::string& path, std::string_view bytes) override;
  // Create and Truncate empty the file only after the lock is taken. FileShare::None makes that
  // lock exclusive.
  FileStream Open(const std::string& path, FileMode mode, FileAccess access = FileAccess::ReadWrite,
                  FileShare share = FileShare::ReadWrite) override;
  DateTime GetTimeUtc(const std::string& path, FileTime which) override;
  void SetTimeUtc(const std::string& path, FileTime which, DateTime time) override;
};

class SystemDirectory : public IDirectory {
 public:
  static const std::shared_ptr<SystemDirectory>& GetWrapper();

  std::shared_ptr<IDirectoryInfo> CreateDirectory(const std::string& path) override;
  // With `recursive` set, a missing folder is an IoError.
  void Delete(const std::string& path, bool recursive = false) override;
  bool Exists(const std::string& path) override;
  void Move(const std::string& source, const std::string& target) override;
  std::vector<std::string> GetDirectories(const std::string& path, std::string_view pattern = "*",
                                          SearchDepth depth = SearchDepth::TopOnly) override;
  std::vector<std::string> GetFiles(const std::string& path, std::string_view pattern = "*",
                                    SearchDepth depth = SearchDepth::TopOnly) override;
  std::vector<std::string> GetFileSystemEntries(const std::string& path, std::string_view pattern = "*") override;
  // Null when the path has no parent.
  std::shared_ptr<IDirectoryInfo> GetParent(const std::string& path) override;
  // There is one tree, so the argument plays no part; GetLogicalDrives names the same single root.
  std::string GetDirectoryRoot(const std::string&) override { return "/"; }
  std::vector<std::string> GetLogicalDrives() override { return {"/"}; }
  std::string GetCurrentDirectory() override;
  void SetCurrentDirectory(const std::string& path) override;
  DateTime GetTimeUtc(const std::string& path, FileTime which) override;
  void SetTimeUtc(const std::string& path, FileTime which, DateTime time) override;
};

}  // namespace Tevo::Components::Utilities::SystemWrappers::IO
