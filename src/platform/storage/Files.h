#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/storage/FileStream.h"

namespace Platform {

struct WriteOptions {
  /// Starts the file with the UTF-8 byte-order mark.
  bool ByteOrderMark = false;
  FilePrivacy Privacy = FilePrivacy::Everyone;
  /// Makes the folders above the file when they are missing.
  bool CreateFolders = false;
};

/// What reading found. A file that is there but cannot be read must never be mistaken for a missing one.
struct FileContent {
  enum Kind { Absent, Present, Unreadable };

  Kind State = Absent;
  std::string Content;
  /// Why it is unreadable.
  std::string Problem;
};

/// In UTC. Where the file system keeps no time of creation, that of the last write stands in.
struct FileTimes {
  using Time = std::chrono::system_clock::time_point;
  Time Creation, LastAccess, LastWrite;
};

/// Whole files, from any thread. Failures are IoErrors that name the file.
namespace Files {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

bool Exists(const std::string& path);
std::int64_t Size(const std::string& path);

std::string ReadBytes(const std::string& path);
/// Skips a byte-order mark.
std::string ReadText(const std::string& path);
/// These two report failure as a value.
FileContent TryReadBytes(const std::string& path);
FileContent TryReadText(const std::string& path);

/// Replaces the file in one step: whatever fails, and whenever the power goes, it holds all of the old
/// content or all of the new. A file that only its owner could read stays so.
void Write(const std::string& path, std::string_view content, const WriteOptions& options = {});
void Append(const std::string& path, std::string_view content);

/// Without `overwrite`, an existing target is an error.
void Copy(const std::string& source, const std::string& target, bool overwrite = false);
void Move(const std::string& source, const std::string& target, bool overwrite = false);
/// False when there was no such file.
bool Delete(const std::string& path);
/// Renames an unreadable file so that nothing overwrites it, nor one set aside earlier. Returns its new path.
std::string SetAside(const std::string& path);
/// Deletes every copy that was set aside from this path.
void DeleteSetAside(const std::string& path);
/// Deletes, at any depth, what writes left behind when their program was killed. Nobody may be writing there.
void DeleteUnfinishedWrites(const std::string& folder);

// These also take folders.
FileTimes Times(const std::string& path);
void SetLastAccessTime(const std::string& path, FileTimes::Time time);
void SetLastWriteTime(const std::string& path, FileTimes::Time time);
bool IsReadOnly(const std::string& path);
void SetReadOnly(const std::string& path, bool readOnly);

}  // namespace Files
}  // namespace Platform
