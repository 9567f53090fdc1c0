#pragma once

#include "core/files/IFileSystemInfo.h"
#include "core/text/TextEncoding.h"

namespace Tevo::Components::Base::WrappedSystem::IO {

/// The times of entries by path, in UTC or in local time.
class IFileTimes {
 public:
  virtual ~IFileTimes() = default;

  virtual DateTime GetTimeUtc(const std::string& path, FileTime which) = 0;
  virtual void SetTimeUtc(const std::string& path, FileTime which, DateTime time) = 0;
  DateTime GetTime(const std::string& path, FileTime which) { return GetTimeUtc(path, which).ToLocalTime(); }
  void SetTime(const std::string& path, FileTime which, DateTime time) {
    SetTimeUtc(path, which, time.ToUniversalTime());
  }

  DateTime GetCreationTime(const std::string& path) { return GetTime(path, FileTime::Creation); }
  DateTime GetCreationTimeUtc(const std::string& path) { return GetTimeUtc(path, FileTime::Creation); }
  void SetCreationTime(const std::string& path, DateTime time) { SetTime(path, FileTime::Creation, time); }
  void SetCreationTimeUtc(const std::string& path, DateTime time) { SetTimeUtc(path, FileTime::Creation, time); }

  DateTime GetLastAccessTime(const std::string& path) { return GetTime(path, FileTime::LastAccess); }
  DateTime GetLastAccessTimeUtc(const std::string& path) { return GetTimeUtc(path, FileTime::LastAccess); }
  void SetLastAccessTime(const std::string& path, DateTime time) { SetTime(path, FileTime::LastAccess, time); }
  void SetLastAccessTimeUtc(const std::string& path, DateTime time) { SetTimeUtc(path, FileTime::LastAccess, time); }

  DateTime GetLastWriteTime(const std::string& path) { return GetTime(path, FileTime::LastWrite); }
  DateTime GetLastWriteTimeUtc(const std::string& path) { return GetTimeUtc(path, FileTime::LastWrite); }
  void SetLastWriteTime(const std::string& path, DateTime time) { SetTime(path, FileTime::LastWrite, time); }
  void SetLastWriteTimeUtc(const std::string& path, DateTime time) { SetTimeUtc(path, FileTime::LastWrite, time); }
};

/// Files by path, for code that must also run against another file system. Texts, lines and streams are built on
/// the few operations that a file system has to supply.
class IFile : public IFileTimes {
 public:
  /// The file need not exist.
  virtual std::shared_ptr<IFileInfo> GetInfo(const std::string& fileName) = 0;
  virtual bool Exists(const std::string& path) = 0;
  virtual void Delete(const std::string& path) = 0;
  virtual void Copy(const std::string& sourceFileName, const std::string& destFileName, bool overwrite = false) = 0;
  virtual void Move(const std::string& sourceFileName, const std::string& destFileName) = 0;
  /// The source takes the place of the destination, which must exist. An empty backup name keeps no backup.
  /// `ignoreMetadataErrors` matters only where a file system carries the old file's attributes over.
  virtual void Replace(const std::string& sourceFileName, const std::string& destinationFileName,
                       const std::string& destinationBackupFileName, bool ignoreMetadataErrors = false) = 0;
  virtual void Encrypt(const std::string& path) = 0;
  virtual void Decrypt(const std::string& path) = 0;

  virtual std::string ReadAllBytes(const std::string& path) = 0;
  virtual void WriteAllBytes(const std::string& path, std::string_view bytes) = 0;
  std::string ReadAllText(const std::string& path, TextEncoding encoding = TextEncoding::Utf8);
  std::vector<std::string> ReadAllLines(const std::string& path, TextEncoding encoding = TextEncoding::Utf8);
  void WriteAllText(const std::string& path, std::string_view contents, TextEncoding encoding = TextEncoding::Utf8);
  void WriteAllLines(const std::string& path, const std::vector<std::string>& contents,
                     TextEncoding encoding = TextEncoding::Utf8);
  void AppendAllText(const std::string& path, std::string_view contents, TextEncoding encoding = TextEncoding::Utf8);

  virtual FileStream Open(const std::string& path, FileMode mode, FileAccess access = FileAccess::ReadWrite,
                          FileShare share = FileShare::ReadWrite) = 0;
  /// Streams do not buffer, so the size changes nothing.
  FileStream Create(const std::string& path, int /*bufferSize*/ = 0) { return GetInfo(path)->Create(); }
  FileStream OpenRead(const std::string& path) { return GetInfo(path)->OpenRead(); }
  FileStream OpenWrite(const std::string& path) { return GetInfo(path)->OpenWrite(); }
  TextReader OpenText(const std::string& path) { return TextReader(ReadAllText(path)); }
  TextWriter CreateText(const std::string& path) { return GetInfo(path)->CreateText(); }
  TextWriter AppendText(const std::string& path) { return GetInfo(path)->AppendText(); }
};

}  // namespace Tevo::Components::Base::WrappedSystem::IO
