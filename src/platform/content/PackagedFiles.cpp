#include "platform/content/PackagedFiles.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <mutex>
#include <system_error>

namespace Platform::PackagedFiles {
namespace {

constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";

std::mutex folderLock;
std::string chosenFolder;

std::string DefaultFolder() {
  std::error_code ignored;
  return std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path().parent_path() / "package";
}

std::string FullPath(std::string_view path) { return Folder() + "/" + std::string(path); }

File Failure(std::string_view path, const std::string& reason) {
  return {.Result = Outcome::Failed, .Error = "Cannot read the packaged file " + std::string(path) + ": " + reason};
}

File SystemFailure(std::string_view path) { return Failure(path, std::generic_category().message(errno)); }

}  // namespace

File Read(std::string_view path) {
  if (!IsSafeName(path)) return Failure(path, "its name leaves the package");
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> stream(std::fopen(FullPath(path).c_str(), "rb"), std::fclose);
  if (!stream) return errno == ENOENT || errno == ENOTDIR ? File{} : SystemFailure(path);

  File file{.Result = Outcome::Read};
  char block[1 << 16];
  while (const std::size_t count = std::fread(block, 1, sizeof block, stream.get())) file.Content.append(block, count);
  if (std::ferror(stream.get())) return SystemFailure(path);
  return file;
}

File ReadText(std::string_view path) {
  File file = Read(path);
  if (file.Content.starts_with(kByteOrderMark)) file.Content.erase(0, kByteOrderMark.size());
  return file;
}

bool Exists(std::string_view path) {
  std::error_code ignored;
  return IsSafeName(path) && std::filesystem::is_regular_file(FullPath(path), ignored);
}

std::string Folder() {
  const std::lock_guard lock(folderLock);
  if (chosenFolder.empty()) chosenFolder = DefaultFolder();
  return chosenFolder;
}

void SetFolder(std::string folder) {
  const std::lock_guard lock(folderLock);
  chosenFolder = std::move(folder);
}

bool IsSafeName(std::string_view name) {
  return !name.empty() && name.front() != '/' && name.find("..") == name.npos && name.find('\0') == name.npos;
}

}  // namespace Platform::PackagedFiles
