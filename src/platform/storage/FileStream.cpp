/*
 * Owns one POSIX descriptor from open to close. The constructor yields an open descriptor or
 * throws; the other calls then work on it, and reads and writes share its one position. Several
 * operations ask DiskHook first and treat a refusal as a failed system call. Reads and writes
 * resume after an interruption or a partial transfer, so callers need no loop.
 */
#include "platform/storage/FileStream.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

#include "platform/storage/DiskHook.h"

namespace Platform {
namespace {

int FlagsOf(FileMode mode) {
  switch (mode) {
    case FileMode::CreateNew: return O_CREAT | O_EXCL;
    case FileMode::Create: return O_CREAT | O_TRUNC;
    case FileMode::OpenOrCreate: return O_CREAT;
    case FileMode::Truncate: return O_TRUNC;
    case FileMode::Append: return O_CREAT | O_APPEND;
    case FileMode::Open: break;
  }
  return 0;
}

int FlagsOf(FileAccess access) {
  if (access == FileAccess::ReadWrite) return O_RDWR;
  return access == FileAccess::Read ? O_RDONLY : O_WRONLY;
}

}  // namespace

FileStream::FileStream(std::string path, FileMode mode, FileAccess access, FilePrivacy privacy)
    : _path(std::move(path)) {
  // These bits count only when the call creates the file, and the umask narrows them: 0666 under
  // umask 022 gives 0644.
  const mode_t permissions = privacy == FilePrivacy::OwnerOnly ? 0600 : 0666;
  // A refusal leaves the descriptor at -1, which ends in the same throw as a failed open.
  if (DiskHook::Allows(DiskOperation::Open, _path))
    _descriptor = open(_path.c_str(), FlagsOf(mode) | FlagsOf(access) | O_CLOEXEC, permissions);
  if (_descriptor < 0) ThrowDiskError("open", _path);
}

// The moved-from stream keeps -1, so its destructor and Close do nothing.
FileStream::FileStream(FileStream&& other) noexcept
    : _path(std::move(other._path)), _descriptor(std::exchange(other._descriptor, -1)) {}

FileStream::~FileStream() {
  if (_descriptor >= 0) close(_descriptor);
}

void FileStream::Lock(bool exclusive) {
  if (!TryLock(exclusive)) ThrowDiskError("lock", _path);
}

bool FileStream::TryLock(bool exclusive) {
  const int kind = exclusive ? LOCK_EX : LOCK_SH;
  // LOCK_NB makes flock fail with EWOULDBLOCK instead of waiting; only that error becomes false.
  if (DiskHook::Allows(DiskOperation::Lock, _path) && flock(_descriptor, kind | LOCK_NB) == 0) return true;
  if (errno != EWOULDBLOCK) ThrowDiskError("lock", _path);
  return false;
}

std::int64_t FileStream::Length() const {
  struct stat status;
  if (fstat(_descriptor, &status) != 0) ThrowDiskError("measure", _path);
  return status.st_size;
}

void FileStream::SetLength(std::int64_t length) {
  if (ftruncate(_descriptor, length) != 0) ThrowDiskError("resize", _path);
}

std::int64_t FileStream::Position() const {
  const off_t position = lseek(_descriptor, 0, SEEK_CUR);
  if (position < 0) ThrowDiskError("seek in", _path);
  return position;
}

void FileStream::SetPosition(std::int64_t position) {
  if (lseek(_descriptor, position, SEEK_SET) < 0) ThrowDiskError("seek in", _path);
}

std::string FileStream::Read(std::size_t count) {
  std::string bytes(count, '\0');
  std::size_t filled = 0;
  while (filled < count) {
    if (!DiskHook::Allows(DiskOperation::Read, _path)) ThrowDiskError("read", _path);
    const ssize_t taken = read(_descriptor, bytes.data() + filled, count - filled);
    // Zero means the end of the file. The resize below cuts the unfilled tail: asking for 10 bytes
    // with 4 left gives 4.
    if (taken == 0) break;
    if (taken > 0)
      filled += taken;
    else if (errno != EINTR)
      ThrowDiskError("read", _path);
  }
  bytes.resize(filled);
  return bytes;
}

std::string FileStream::ReadToEnd() {
  // The length is only a hint: the file may grow, and the system's own files claim to be empty.
  constexpr std::size_t BlockSize = 4096;
  std::string bytes = Read(Length());
  // A file of 9000 bytes that claims 0 arrives as 4096, 4096 and 808 bytes; the empty block after
  // them ends the loop.
  for (std::string block = Read(BlockSize); !block.empty(); block = Read(BlockSize)) bytes += block;
  return bytes;
}

void FileStream::Write(std::string_view bytes) {
  while (!bytes.empty()) {
    if (!DiskHook::Allows(DiskOperation::Write, _path)) {
      // A refused write still puts down half of what remains, 5 bytes of 10, so the file is left
      // torn.
      [[maybe_unused]] const ssize_t torn = write(_descriptor, bytes.data(), bytes.size() / 2);
      ThrowDiskError("write", _path);
    }
    const ssize_t written = write(_descriptor, bytes.data(), bytes.size());
    if (written >= 0)
      bytes.remove_prefix(written);
    else if (errno != EINTR)
      ThrowDiskError("write", _path);
  }
}

void FileStream::Sync() {
  if (DiskHook::Allows(DiskOperation::Sync, _path) && fsync(_descriptor) == 0) return;
  // EINVAL means that it cannot be flushed at all, like the folders of some file systems.
  if (errno != EINVAL) ThrowDiskError("flush", _path);
}

void FileStream::Close() {
  if (_descriptor < 0) return;
  // The descriptor is given up before the result of close is judged, so the destructor cannot
  // close a number that the system has handed out again. After a refusal it is still held, and the
  // destructor closes it.
  if (!DiskHook::Allows(DiskOperation::Close, _path) || close(std::exchange(_descriptor, -1)) != 0)
    ThrowDiskError("close", _path);
}

}  // namespace Platform
