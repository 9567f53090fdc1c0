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

std::optional<FileStream> TryClaim(const std::string& folder, FileMode mode, FileAccess access) try {
  FileStream claim(Path::Join(folder, "in-use"), mode, access);
  if (claim.TryLock(true)) return claim;
  throw FolderInUseError("The game is already running with the saves in '" + folder + "'; close that copy first.");
} catch (const IoError&) {
  return std::nullopt;
}

/// A network folder locks only what is open for writing, but a file of another user may at best be read. One that
/// cannot be locked at all keeps nobody out: to play without the saves would be worse.
std::optional<FileStream> Claim(const std::string& folder) {
  std::optional<FileStream> claim = TryClaim(folder, FileMode::OpenOrCreate, FileAccess::ReadWrite);
  return claim ? std::move(claim) : TryClaim(folder, FileMode::Open, FileAccess::Read);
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
  std::optional<FileStream> claim = Claim(path);
  SetPersistent(path);  // From here on its saves are read, whatever cannot be written.
  if (claim) ModuleOf<Places>().Claim.emplace(std::move(*claim));
  try {
    Files::DeleteUnfinishedWrites(path);
  } catch (const IoError&) {
    // They only take room. A foreign folder that cannot be entered does not keep the game from saving beside it.
  }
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
