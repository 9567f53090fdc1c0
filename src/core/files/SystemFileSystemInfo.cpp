/*
 * Implements objects that stand for one path and act on it through Files, Folders and the two
 * system classes. The base class stores the full path and remembers whether it exists. Methods
 * that may change what is at their own path drop that answer with Refresh(), while the moves call
 * PointAt(), which drops it and follows the file or folder to its new place. Listings turn paths
 * into infos through WrapAll.
 */
#include "core/files/SystemFileSystemInfo.h"

#include "platform/storage/Files.h"
#include "platform/storage/Path.h"

namespace Tevo::Components::Utilities::SystemWrappers::IO {
namespace {

template <class Info>
auto WrapAll(const std::vector<std::string>& paths) {
  // The element type is whatever Wrap returns, so the vector holds interface pointers. The call
  // inside decltype is not evaluated and builds nothing.
  std::vector<decltype(Info::Wrap({}))> infos;
  for (const std::string& path : paths) infos.push_back(Info::Wrap(path));
  return infos;
}

}  // namespace

std::shared_ptr<IFileSystemInfo> SystemFileSystemInfo::Wrap(const std::string& path) {
  return std::make_shared<SystemFileSystemInfo>(path);
}

std::string SystemFileSystemInfo::Extension() const { return Path::Extension(_fullName); }

std::string SystemFileSystemInfo::Name() const { return Path::Name(_fullName); }

bool SystemFileSystemInfo::Exists() const {
  // The disk is asked once and the answer kept, so a change made elsewhere goes unseen until
  // Refresh().
  if (!_exists) _exists = IsOnDisk();
  return *_exists;
}

void SystemFileSystemInfo::Delete() {
  // Asks the disk rather than the remembered answer, because an info of the base class may stand
  // for either a file or a folder.
  if (Folders::Exists(_fullName))
    Folders::Delete(_fullName);
  else
    Files::Delete(_fullName);
  Refresh();
}

void SystemFileSystemInfo::PointAt(const std::string& path) {
  // The path is resolved once, so a later change of the working directory does not alter what this
  // info stands for.
  _fullName = Path::Full(path);
  _exists.reset();
}

bool SystemFileSystemInfo::IsOnDisk() const { return Files::Exists(_fullName) || Folders::Exists(_fullName); }

std::shared_ptr<IFileInfo> SystemFileInfo::Wrap(const std::string& path) {
  return std::make_shared<SystemFileInfo>(path);
}

std::int64_t SystemFileInfo::Length() const { return Files::Size(FullName()); }

std::string SystemFileInfo::DirectoryName() const { return Path::Parent(FullName()); }

bool SystemFileInfo::IsReadOnly() const { return Files::IsReadOnly(FullName()); }

void SystemFileInfo::SetIsReadOnly(bool readOnly) { Files::SetReadOnly(FullName(), readOnly); }

std::shared_ptr<IFileInfo> SystemFileInfo::CopyTo(const std::string& target, bool overwrite) {
  Files::Copy(FullName(), target, overwrite);
  // This info keeps standing for the source; the copy gets an info of its own.
  return Wrap(target);
}

void SystemFileInfo::MoveTo(const std::string& target) {
  Files::Move(FullName(), target);
  // Reached only if the move did not throw, so after a failure the info still names the old path.
  PointAt(target);
}

std::shared_ptr<IFileInfo> SystemFileInfo::Replace(const std::string& target, const std::string& backup,
                                                   bool ignoreMetadataErrors) {
  SystemFile().Replace(FullName(), target, backup, ignoreMetadataErrors);
  // The file has moved away from this path, so a remembered "exists" would be wrong. This info
  // stays on the old path, and the returned one stands for the target.
  Refresh();
  return Wrap(target);
}

FileStream SystemFileInfo::Open(FileMode mode, FileAccess access, FileShare share) {
  // Opening may create the file. Forgetting the answer beforehand keeps it from going stale even
  // if the open throws halfway.
  Refresh();
  return SystemFile().Open(FullName(), mode, access, share);
}

std::shared_ptr<IDirectoryInfo> SystemDirectoryInfo::Wrap(const std::string& path) {
  return std::make_shared<SystemDirectoryInfo>(path);
}

void SystemDirectoryInfo::Create() {
  Folders::Create(FullName());
  Refresh();
}

std::shared_ptr<IDirectoryInfo> SystemDirectoryInfo::CreateSubdirectory(const std::string& path) {
  // JoinInside ties the new folder to this one, where a plain join is used for paths that were
  // checked separately.
  return SystemDirectory().CreateDirectory(Path::JoinInside(FullName(), path));
}

void SystemDirectoryInfo::MoveTo(const std::string& target) {
  Folders::Move(FullName(), target);
  PointAt(target);
}

void SystemDirectoryInfo::Delete(bool recursive) {
  SystemDirectory().Delete(FullName(), recursive);
  Refresh();
}

std::vector<std::shared_ptr<IDirectoryInfo>> SystemDirectoryInfo::GetDirectories(std::string_view pattern,
                                                                                 SearchDepth depth) const {
  return WrapAll<SystemDirectoryInfo>(Folders::ListFolders(FullName(), pattern, depth));
}

std::vector<std::shared_ptr<IFileInfo>> SystemDirectoryInfo::GetFiles(std::string_view pattern,
                                                                      SearchDepth depth) const {
  return WrapAll<SystemFileInfo>(Folders::ListFiles(FullName(), pattern, depth));
}

std::vector<std::shared_ptr<IFileSystemInfo>> SystemDirectoryInfo::GetFileSystemInfos(std::string_view pattern) const {
  // Entries may be files or folders, so they get the base type, whose Exists() and Delete() cope
  // with both.
  return WrapAll<SystemFileSystemInfo>(Folders::ListEntries(FullName(), pattern));
}

}  // namespace Tevo::Components::Utilities::SystemWrappers::IO
