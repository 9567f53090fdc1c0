/*
 * Carries out file and folder calls by passing them to Files, Folders and FileStream, adding
 * checks, time conversion and an order of steps where one call is not enough. Times cross between
 * DateTime and file time in two helpers that both count ticks from the Unix epoch. SystemDirectory
 * borrows SystemFile for its times, and wraps the folders it creates or finds as parents in
 * SystemDirectoryInfo objects. Nothing is kept between calls apart from the two shared instances.
 */
#include "core/files/SystemFile.h"

#include "core/files/SystemFileSystemInfo.h"
#include "platform/base/Errors.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"

namespace Tevo::Components::Utilities::SystemWrappers::IO {
namespace {

using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;

// A file time may be finer than a tick. Flooring rounds towards the past on both sides of the
// epoch, so half a tick before it becomes -1, not 0.
DateTime ToDateTime(FileTimes::Time time) {
  return DateTime::UnixEpoch().AddTicks(std::chrono::floor<Ticks>(time.time_since_epoch()).count());
}

FileTimes::Time ToFileTime(DateTime utc) {
  // The most whole ticks a file time can hold. Beyond it the conversion in the return would
  // overflow, so such times are refused first, on either side of the epoch.
  constexpr std::int64_t Limit = std::chrono::floor<Ticks>(FileTimes::Time::duration::max()).count();
  const std::int64_t ticks = (utc - DateTime::UnixEpoch()).Ticks();
  if (std::abs(ticks) > Limit) throw OutOfRangeError("A file cannot have the time " + utc.ToString() + ".");
  return FileTimes::Time(Ticks(ticks));
}

[[noreturn]] void RefuseEncryption() { throw NotSupportedError("This file system cannot encrypt single files."); }

}  // namespace

// The instance is built on the first call, which the language makes thread-safe for a local
// static, and lives until the program ends.
const std::shared_ptr<SystemFile>& SystemFile::GetWrapper() {
  static const auto instance = std::make_shared<SystemFile>();
  return instance;
}

// No lookup for existence happens here; the info does that when Exists() is first asked.
std::shared_ptr<IFileInfo> SystemFile::GetInfo(const std::string& fileName) { return SystemFileInfo::Wrap(fileName); }

bool SystemFile::Exists(const std::string& path) { return Files::Exists(path); }

void SystemFile::Delete(const std::string& path) { Files::Delete(path); }

void SystemFile::Copy(const std::string& source, const std::string& target, bool overwrite) {
  Files::Copy(source, target, overwrite);
}

void SystemFile::Move(const std::string& source, const std::string& target) { Files::Move(source, target); }

void SystemFile::Replace(const std::string& source, const std::string& target, const std::string& backup, bool) {
  // Both files must be there before anything is touched, so a missing one cannot leave a fresh
  // backup or a half-done replacement.
  for (const std::string& path : {source, target})
    if (!Files::Exists(path)) throw IoError("There is no file '" + path + "'.");
  // The backup has to be taken before the move, which overwrites the target's old contents. An
  // existing backup is overwritten too.
  if (!backup.empty()) Files::Copy(target, backup, true);
  Files::Move(source, target, true);
}

void SystemFile::Encrypt(const std::string&) { RefuseEncryption(); }

void SystemFile::Decrypt(const std::string&) { RefuseEncryption(); }

std::string SystemFile::ReadAllBytes(const std::string& path) { return Files::ReadBytes(path); }

void SystemFile::WriteAllBytes(const std::string& path, std::string_view bytes) { Files::Write(path, bytes); }

FileStream SystemFile::Open(const std::string& path, FileMode mode, FileAccess access, FileShare share) {
  // A file is emptied only once it is known that nobody holds it.
  const bool empties = mode == FileMode::Create || mode == FileMode::Truncate;
  // The mode is swapped for one that keeps the contents, since emptying has to wait for the lock.
  if (empties) mode = mode == FileMode::Create ? FileMode::OpenOrCreate : FileMode::Open;
  FileStream file(path, mode, access);
  // FileShare::None asks for an exclusive lock, other values for a shared one. If this throws,
  // SetLength has not run and the contents are still there.
  file.Lock(share == FileShare::None);
  if (empties) file.SetLength(0);
  return file;
}

DateTime SystemFile::GetTimeUtc(const std::string& path, FileTime which) {
  const FileTimes times = Files::Times(path);
  if (which == FileTime::Creation) return ToDateTime(times.Creation);
  return ToDateTime(which == FileTime::LastAccess ? times.LastAccess : times.LastWrite);
}

void SystemFile::SetTimeUtc(const std::string& path, FileTime which, DateTime time) {
  // Only local times are converted. A time of another kind is taken as UTC as it stands.
  if (time.Kind() == DateTimeKind::Local) time = time.ToUniversalTime();
  switch (which) {
    case FileTime::Creation: throw NotSupportedError("This file system cannot set the time of creation.");
    case FileTime::LastAccess: return Files::SetLastAccessTime(path, ToFileTime(time));
    case FileTime::LastWrite: return Files::SetLastWriteTime(path, ToFileTime(time));
  }
}

const std::shared_ptr<SystemDirectory>& SystemDirectory::GetWrapper() {
  static const auto instance = std::make_shared<SystemDirectory>();
  return instance;
}

std::shared_ptr<IDirectoryInfo> SystemDirectory::CreateDirectory(const std::string& path) {
  Folders::Create(path);
  return SystemDirectoryInfo::Wrap(path);
}

void SystemDirectory::Delete(const std::string& path, bool recursive) {
  // Without `recursive` the outcome is left to Folders::Delete. The recursive call reports a
  // missing folder by returning false, which is turned into an exception here.
  if (!recursive) return Folders::Delete(path);
  if (!Folders::DeleteRecursively(path)) throw IoError("There is no folder '" + path + "'.");
}

bool SystemDirectory::Exists(const std::string& path) { return Folders::Exists(path); }

void SystemDirectory::Move(const std::string& source, const std::string& target) { Folders::Move(source, target); }

std::vector<std::string> SystemDirectory::GetDirectories(const std::string& path, std::string_view pattern,
                                                         SearchDepth depth) {
  return Folders::ListFolders(path, pattern, depth);
}

std::vector<std::string> SystemDirectory::GetFiles(const std::string& path, std::string_view pattern,
                                                   SearchDepth depth) {
  return Folders::ListFiles(path, pattern, depth);
}

std::vector<std::string> SystemDirectory::GetFileSystemEntries(const std::string& path, std::string_view pattern) {
  return Folders::ListEntries(path, pattern);
}

std::shared_ptr<IDirectoryInfo> SystemDirectory::GetParent(const std::string& path) {
  // The path is made full first, so that a bare relative name has a parent as well. An empty
  // parent means there is none, and the caller gets null.
  const std::string parent = Path::Parent(Path::Full(path));
  return parent.empty() ? nullptr : SystemDirectoryInfo::Wrap(parent);
}

std::string SystemDirectory::GetCurrentDirectory() { return Folders::Working(); }

void SystemDirectory::SetCurrentDirectory(const std::string& path) { Folders::SetWorking(path); }

DateTime SystemDirectory::GetTimeUtc(const std::string& path, FileTime which) {
  // Folders share the file code for times, so the same conversion applies, and setting the time of
  // creation is refused here too.
  return SystemFile().GetTimeUtc(path, which);
}

void SystemDirectory::SetTimeUtc(const std::string& path, FileTime which, DateTime time) {
  SystemFile().SetTimeUtc(path, which, time);
}

}  // namespace Tevo::Components::Utilities::SystemWrappers::IO
