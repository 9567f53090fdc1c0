/*
 * Lists, creates, deletes and moves folders, mostly through std::filesystem in its forms that
 * report an error code. Check turns such a code into the same kind of exception that failed system
 * calls give. The three listings differ only in the Search they pass to List, which lets Collect
 * walk the tree and sorts the result once at the end.
 */
#include "platform/storage/Folders.h"

#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "platform/base/Errors.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Path.h"

namespace Platform::Folders {
namespace {

namespace fs = std::filesystem;

void Check(const std::error_code& failure, const char* doing, const std::string& path) {
  if (!failure) return;
  // ThrowDiskError is handed no code, so the failure travels in errno, where a plain system call
  // would have left it.
  errno = failure.value();
  ThrowDiskError(doing, path);
}

struct Search {
  bool WantsFiles, WantsFolders;
  std::string_view Pattern;
  SearchDepth Depth;
};

void Collect(const std::string& path, const Search& search, std::vector<std::string>& found) {
  if (!DiskHook::Allows(DiskOperation::Open, path)) ThrowDiskError("list", path);
  std::error_code failure;
  // Both opening and advancing put their error in `failure`, which ends the loop and is raised
  // after it, so a listing cut short is never returned as complete.
  for (fs::directory_iterator entry(path, failure); !failure && entry != fs::directory_iterator();
       entry.increment(failure)) {
    std::error_code ignored;
    const std::string name = entry->path().filename();
    const bool isFolder = entry->is_directory(ignored);
    if ((isFolder ? search.WantsFolders : search.WantsFiles) && Path::MatchesPattern(name, search.Pattern))
      found.push_back(Path::Join(path, name));
    // A link to a folder is listed as a folder but not entered; otherwise a link to a folder above
    // it would send the search in circles.
    if (isFolder && search.Depth == SearchDepth::AllBelow && !entry->is_symlink(ignored))
      Collect(Path::Join(path, name), search, found);
  }
  Check(failure, "list", path);
}

std::vector<std::string> List(const std::string& path, const Search& search) {
  std::vector<std::string> found;
  Collect(path, search, found);
  // Whole paths are compared, so levels mix: "d/a.txt" comes before "d/a/b", because '.' sorts
  // before '/'.
  std::sort(found.begin(), found.end());
  return found;
}

}  // namespace

bool Exists(const std::string& path) {
  std::error_code ignored;
  return fs::is_directory(path, ignored);
}

void Create(const std::string& path) {
  std::error_code failure;
  // Folders that exist already are no error here, so callers need not check first.
  fs::create_directories(path, failure);
  Check(failure, "create", path);
}

void Delete(const std::string& path) {
  if (!DiskHook::Allows(DiskOperation::Delete, path) || rmdir(path.c_str()) != 0) ThrowDiskError("delete", path);
}

bool DeleteRecursively(const std::string& path) {
  if (!Exists(path)) return false;
  // The hook is asked once for the whole tree, not for each entry.
  if (!DiskHook::Allows(DiskOperation::Delete, path)) ThrowDiskError("delete", path);
  std::error_code failure;
  fs::remove_all(path, failure);
  Check(failure, "delete", path);
  return true;
}

void Move(const std::string& source, const std::string& target) {
  std::error_code failure;
  // A rename would silently replace an empty folder, so the target is checked first.
  if (fs::exists(target, failure)) throw IoError("'" + target + "' exists already.");
  if (!Exists(source)) throw IoError("There is no folder '" + source + "'.");
  fs::rename(source, target, failure);
  if (failure == std::errc::cross_device_link) {
    // The copy reuses `failure`, so Check judges the copy and no longer the rename. The source
    // goes only after a complete copy, and links are copied as links.
    fs::copy(source, target, fs::copy_options::recursive | fs::copy_options::copy_symlinks, failure);
    if (!failure) DeleteRecursively(source);
  }
  Check(failure, "move", source);
}

std::vector<std::string> ListFiles(const std::string& path, std::string_view pattern, SearchDepth depth) {
  return List(path, {.WantsFiles = true, .WantsFolders = false, .Pattern = pattern, .Depth = depth});
}

std::vector<std::string> ListFolders(const std::string& path, std::string_view pattern, SearchDepth depth) {
  return List(path, {.WantsFiles = false, .WantsFolders = true, .Pattern = pattern, .Depth = depth});
}

std::vector<std::string> ListEntries(const std::string& path, std::string_view pattern, SearchDepth depth) {
  return List(path, {.WantsFiles = true, .WantsFolders = true, .Pattern = pattern, .Depth = depth});
}

std::string Working() { return Path::Full("."); }

void SetWorking(const std::string& path) {
  // The working folder belongs to the whole process, so this changes what relative paths mean in
  // every thread.
  if (chdir(path.c_str()) != 0) ThrowDiskError("enter", path);
}

}  // namespace Platform::Folders
