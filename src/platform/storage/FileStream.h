#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Platform {

enum class FileMode { CreateNew, Create, Open, OpenOrCreate, Truncate, Append };
enum class FileAccess { Read, Write, ReadWrite };
/// Who may read a file that is being created.
enum class FilePrivacy { Everyone, OwnerOnly };

/// An open file. Others may open it at the same time. Every failure is an IoError that names the file.
class FileStream {
 public:
  FileStream(std::string path, FileMode mode, FileAccess access = FileAccess::ReadWrite,
             FilePrivacy privacy = FilePrivacy::Everyone);
  FileStream(FileStream&& other) noexcept;
  ~FileStream();

  /// Keeps off others who ask for a lock too, until the file is closed. Throws when one of them is in the way.
  void Lock(bool exclusive);
  /// The same, but false when one of them is in the way.
  bool TryLock(bool exclusive);

  std::int64_t Length() const;
  void SetLength(std::int64_t length);
  std::int64_t Position() const;
  void SetPosition(std::int64_t position);

  /// Gives fewer than `count` bytes only at the end of the file.
  std::string Read(std::size_t count);
  std::string ReadToEnd();
  void Write(std::string_view bytes);
  /// Returns when what was written is on the disk.
  void Sync();
  /// Closing by hand reports the errors that the destructor has to swallow.
  void Close();

 private:
  std::string _path;
  int _descriptor = -1;
};

}  // namespace Platform
