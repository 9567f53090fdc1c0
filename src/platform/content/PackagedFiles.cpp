/*
 * Reads shipped files by joining their path to the package folder. Both ways of reading share
 * ReadWith, which refuses paths that leave the package and turns the state of the file into an
 * outcome. The folder is worked out on first use and kept under a lock.
 */
#include "platform/content/PackagedFiles.h"

#include <filesystem>
#include <mutex>

#include "platform/storage/Files.h"
#include "platform/storage/Path.h"

namespace Platform::PackagedFiles {
namespace {

std::mutex folderLock;
std::string chosenFolder;

std::string DefaultFolder() {
  std::error_code ignored;
  // A program at /opt/game/bin/app gives /opt/game/package. If the link cannot be read, the path
  // is empty and the result is the relative "package".
  return std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path().parent_path() / "package";
}

File ReadWith(FileContent (*read)(const std::string&), std::string_view path) {
  if (!Path::StaysInside(path)) {
    return {.Result = Outcome::Failed, .Error = "The name " + std::string(path) + " leaves the package."};
  }
  FileContent found = read(Path::Join(Folder(), path));
  // A default File already says Missing.
  if (found.State == FileContent::Absent) return {};
  if (found.State == FileContent::Unreadable) return {.Result = Outcome::Failed, .Error = std::move(found.Problem)};
  return {.Result = Outcome::Read, .Content = std::move(found.Content)};
}

}  // namespace

File Read(std::string_view path) { return ReadWith(Files::TryReadBytes, path); }

File ReadText(std::string_view path) { return ReadWith(Files::TryReadText, path); }

bool Exists(std::string_view path) { return Path::StaysInside(path) && Files::Exists(Path::Join(Folder(), path)); }

// Returns a copy, so that callers can use it after the lock is released.
std::string Folder() {
  const std::lock_guard lock(folderLock);
  if (chosenFolder.empty()) chosenFolder = DefaultFolder();
  return chosenFolder;
}

void SetFolder(std::string folder) {
  const std::lock_guard lock(folderLock);
  chosenFolder = std::move(folder);
}

}  // namespace Platform::PackagedFiles
