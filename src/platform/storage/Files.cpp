/*
 * Works on whole files by path, with FileStream for the content and direct system calls for names,
 * times and permissions. Write is the centre: it fills a sibling file, syncs it and renames it
 * over the target, and Copy goes through it. Move prefers a rename and falls back on Copy and
 * Delete, and SetAside is a Move to an unused name. The helpers report through errno, so it must
 * be read before another system call can change it.
 */
#include "platform/storage/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>

#include "platform/base/Errors.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Platform::Files {
namespace {

struct statx StatusOf(const std::string& path) {
  struct statx status;
  if (statx(AT_FDCWD, path.c_str(), 0, STATX_BASIC_STATS | STATX_BTIME, &status) != 0) ThrowDiskError("find", path);
  return status;
}

/// True only when the system is sure: a name in a folder that we may not enter is not known to be free.
bool IsFree(const std::string& path) {
  // Because lstat does not follow links, a link whose target is gone still counts as taken.
  struct stat status;
  return lstat(path.c_str(), &status) != 0 && (errno == ENOENT || errno == ENOTDIR);
}

bool IsOwnerOnly(const std::string& path) {
  struct stat status;
  return stat(path.c_str(), &status) == 0 && (status.st_mode & (S_IRWXG | S_IRWXO)) == 0;
}

void SkipByteOrderMark(std::string& text) {
  if (text.starts_with(ByteOrderMark)) text.erase(0, ByteOrderMark.size());
}

bool TryRename(const std::string& source, const std::string& target) {
  return DiskHook::Allows(DiskOperation::Rename, target) && rename(source.c_str(), target.c_str()) == 0;
}

void RefuseExisting(const std::string& target) {
  if (!IsFree(target)) throw IoError("'" + target + "' exists already.");
}

/// A new name lasts through a power cut only once its folder is on the disk.
void SyncFolderOf(const std::string& path) {
  // Full comes first because Parent of a bare name such as "a.txt" is empty and could not be
  // opened.
  FileStream(Path::Parent(Path::Full(path)), FileMode::Open, FileAccess::Read).Sync();
}

FileTimes::Time TimeOf(const statx_timestamp& stamp) {
  const auto sinceEpoch = std::chrono::seconds(stamp.tv_sec) + std::chrono::nanoseconds(stamp.tv_nsec);
  return FileTimes::Time(sinceEpoch);
}

timespec StampOf(FileTimes::Time time) {
  // Rounding down keeps the nanoseconds from 0 to 999999999, as utimensat demands, even before
  // 1970: -1.5 seconds becomes -2 seconds and 500000000 nanoseconds.
  const auto seconds = std::chrono::floor<std::chrono::seconds>(time);
  return {seconds.time_since_epoch().count(), std::chrono::nanoseconds(time - seconds).count()};
}

// UTIME_OMIT tells utimensat to leave this one of the two times alone, so setting one needs no
// reading of the other.
constexpr timespec Unchanged{0, UTIME_OMIT};

void SetTimes(const std::string& path, timespec lastAccess, timespec lastWrite) {
  const timespec times[] = {lastAccess, lastWrite};
  if (utimensat(AT_FDCWD, path.c_str(), times, 0) != 0) ThrowDiskError("set the time of", path);
}

}  // namespace

bool Exists(const std::string& path) {
  struct stat status;
  return stat(path.c_str(), &status) == 0 && !S_ISDIR(status.st_mode);
}

std::int64_t Size(const std::string& path) { return static_cast<std::int64_t>(StatusOf(path).stx_size); }

std::string ReadBytes(const std::string& path) {
  return FileStream(path, FileMode::Open, FileAccess::Read).ReadToEnd();
}

std::string ReadText(const std::string& path) {
  std::string text = ReadBytes(path);
  SkipByteOrderMark(text);
  return text;
}

FileContent TryReadBytes(const std::string& path) {
  // Only a name known to be free is Absent. A file that vanishes between this check and the read
  // comes back as Unreadable.
  if (IsFree(path)) return {};
  try {
    return {.State = FileContent::Present, .Content = ReadBytes(path)};
  } catch (const IoError& error) {
    return {.State = FileContent::Unreadable, .Problem = error.what()};
  }
}

FileContent TryReadText(const std::string& path) {
  FileContent file = TryReadBytes(path);
  SkipByteOrderMark(file.Content);
  return file;
}

void Write(const std::string& path, std::string_view content, const WriteOptions& options) {
  if (options.CreateFolders) Folders::Create(Path::Parent(Path::Full(path)));
  // The rename swaps in a new file with its own permissions, so the old file's privacy has to be
  // read beforehand and carried over.
  const FilePrivacy privacy = IsOwnerOnly(path) ? FilePrivacy::OwnerOnly : options.Privacy;
  // The sibling lies in the target's folder because a rename cannot cross file systems.
  // DeleteUnfinishedWrites recognizes this form of name, so the two must change together.
  const std::string sibling = path + "." + Path::RandomName() + ".part";
  FileStream file(sibling, FileMode::CreateNew, FileAccess::Write, privacy);
  try {
    if (options.ByteOrderMark) file.Write(ByteOrderMark);
    file.Write(content);
    // The content must be on the disk before the rename, or a power cut could leave the new name
    // on an incomplete file.
    file.Sync();
    file.Close();
    if (!TryRename(sibling, path)) ThrowDiskError("replace", path);
  } catch (const IoError&) {
    unlink(sibling.c_str());
    throw;
  }
  // This stands outside the try because the sibling's name is gone by now. If it throws, the new
  // content is already in place.
  SyncFolderOf(path);
}

void Append(const std::string& path, std::string_view content) {
  FileStream file(path, FileMode::Append, FileAccess::Write);
  file.Write(content);
  file.Close();
}

void Copy(const std::string& source, const std::string& target, bool overwrite) {
  if (!overwrite) RefuseExisting(target);
  // The source's privacy goes along, and Write also keeps that of an owner-only target. The whole
  // content passes through memory.
  Write(target, ReadBytes(source), {.Privacy = IsOwnerOnly(source) ? FilePrivacy::OwnerOnly : FilePrivacy::Everyone});
}

void Move(const std::string& source, const std::string& target, bool overwrite) {
  // A rename replaces an existing target without a word, so the check has to come first.
  if (!overwrite) RefuseExisting(target);
  if (TryRename(source, target)) return;
  if (errno != EXDEV) ThrowDiskError("move", source);
  // EXDEV means another file system, where a rename is impossible. The source is deleted last, so
  // a failed copy leaves it whole.
  Copy(source, target, overwrite);
  Delete(source);
}

bool Delete(const std::string& path) {
  if (DiskHook::Allows(DiskOperation::Delete, path) && unlink(path.c_str()) == 0) return true;
  if (errno != ENOENT) ThrowDiskError("delete", path);
  return false;
}

std::string SetAside(const std::string& path) {
  std::string aside = path + ".unreadable";
  // The names tried are "a.unreadable", then "a.unreadable-2", "a.unreadable-3" and so on. Folders
  // count as taken too.
  for (int number = 2; Exists(aside) || Folders::Exists(aside); ++number)
    aside = path + ".unreadable-" + std::to_string(number);
  Move(path, aside);
  return aside;
}

void DeleteSetAside(const std::string& path) {
  const std::string folder = Path::Parent(Path::Full(path));
  if (!Folders::Exists(folder)) return;
  // The file's own name stays out of the pattern, where a `*` or `?` in it would act as a
  // wildcard. The prefix test then spares the copies of other files.
  for (const std::string& copy : Folders::ListFiles(folder, "*.unreadable*"))
    if (Path::Name(copy).starts_with(Path::Name(path) + ".unreadable")) Delete(copy);
}

void DeleteUnfinishedWrites(const std::string& folder) {
  const std::size_t digitCount = Path::RandomName().size();
  for (const std::string& file : Folders::ListFiles(folder, "*.part", SearchDepth::AllBelow)) {
    // For "a.json.0123456789abcdef.part" the mark is ".0123456789abcdef": a dot and as many
    // hexadecimal digits as RandomName gives. Other files ending in ".part", such as "song.part",
    // are left alone.
    const std::string mark = Path::Extension(file.substr(0, file.rfind('.')));
    if (mark.size() == digitCount + 1 && mark.find_first_not_of("0123456789abcdef", 1) == mark.npos) Delete(file);
  }
}

FileTimes Times(const std::string& path) {
  const struct statx status = StatusOf(path);
  // The mask tells whether the file system supplied a time of creation; without that bit the field
  // must not be used.
  return {.Creation = TimeOf(status.stx_mask & STATX_BTIME ? status.stx_btime : status.stx_mtime),
          .LastAccess = TimeOf(status.stx_atime),
          .LastWrite = TimeOf(status.stx_mtime)};
}

void SetLastAccessTime(const std::string& path, FileTimes::Time time) { SetTimes(path, StampOf(time), Unchanged); }

void SetLastWriteTime(const std::string& path, FileTimes::Time time) { SetTimes(path, Unchanged, StampOf(time)); }

bool IsReadOnly(const std::string& path) { return (StatusOf(path).stx_mode & S_IWUSR) == 0; }

void SetReadOnly(const std::string& path, bool readOnly) {
  const mode_t mode = StatusOf(path).stx_mode & ALLPERMS;
  // Protecting takes the write bits from everyone, but lifting it gives back only the owner's:
  // 0664 becomes 0444, then 0644.
  if (chmod(path.c_str(), readOnly ? mode & ~(S_IWUSR | S_IWGRP | S_IWOTH) : mode | S_IWUSR) != 0)
    ThrowDiskError("protect", path);
}

}  // namespace Platform::Files
