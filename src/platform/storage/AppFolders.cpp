#include "platform/storage/AppFolders.h"

#include <atomic>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <optional>

#include "platform/loop/Module.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Platform::AppFolders {
namespace {

struct Places : Module {
  ~Places() override {
    std::error_code ignored;
    if (!Temporary.empty()) std::filesystem::remove_all(Temporary, ignored);
  }

  const std::string& MakeTemporary() {
    if (Temporary.empty()) {
      std::string path = (std::filesystem::temp_directory_path() / program_invocation_short_name).string() + "-XXXXXX";
      if (!mkdtemp(path.data())) ThrowDiskError("create", path);
      Temporary = path;
    }
    return Temporary;
  }

  std::mutex Lock;
  std::string Persistent;
  std::string Temporary;
  std::optional<FileStream> Claim;
  std::atomic<bool> IsUnwritable = false;
};

/// A file of another user is good for a lock too, when it can be read. One that cannot be opened at all keeps nobody
/// out: to play without the saves would be worse.
std::optional<FileStream> OpenClaim(const std::string& path) try {
  if (Files::Exists(path)) return FileStream(path, FileMode::Open, FileAccess::Read);
  return FileStream(path, FileMode::OpenOrCreate);
} catch (const IoError&) {
  return std::nullopt;
}

}  // namespace

std::string Persistent() {
  Places& places = ModuleOf<Places>();
  const std::lock_guard lock(places.Lock);
  if (places.Persistent.empty()) places.Persistent = Path::Join(places.MakeTemporary(), "persistent");
  Folders::Create(places.Persistent);
  return places.Persistent;
}

std::string Persistent(std::string_view relativePath) { return Path::JoinInside(Persistent(), relativePath); }

void SetPersistent(std::string path) {
  Places& places = ModuleOf<Places>();
  const std::lock_guard lock(places.Lock);
  places.Persistent = Path::Full(path);
}

void ClaimPersistent(const std::string& path) {
  Folders::Create(path);
  std::optional<FileStream> claim = OpenClaim(Path::Join(path, "in-use"));
  if (claim && !claim->TryLock(true))
    throw FolderInUseError("The game is already running with the saves in '" + path + "'; close that copy first.");
  SetPersistent(path);  // From here on its saves are read, whatever cannot be written.
  if (claim) ModuleOf<Places>().Claim.emplace(std::move(*claim));
  Files::DeleteUnfinishedWrites(path);
  const std::string probe = Path::Join(path, "writable");
  Files::Write(probe, "yes");
  Files::Delete(probe);
}

void MarkUnwritable() { ModuleOf<Places>().IsUnwritable = true; }

bool IsUnwritable() { return ModuleOf<Places>().IsUnwritable; }

std::string ForUser(const std::string& applicationName) {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && Path::IsRooted(data))
    return Path::JoinInside(data, applicationName);
  if (const char* home = std::getenv("HOME"); home && Path::IsRooted(home))
    return Path::JoinInside(Path::Join(home, ".local/share"), applicationName);
  throw IoError("There is no home folder to keep saved games in: set HOME.");
}

std::string Temporary() {
  Places& places = ModuleOf<Places>();
  const std::lock_guard lock(places.Lock);
  return places.MakeTemporary();
}

}  // namespace Platform::AppFolders
