#include "platform/storage/DiskHook.h"

#include <atomic>
#include <cerrno>
#include <system_error>

#include "platform/base/Errors.h"

namespace Platform {
namespace {
std::atomic<const DiskHook*> installedHook;
}

DiskHook::DiskHook(Decision decide) : _decide(std::move(decide)) { installedHook = this; }

DiskHook::~DiskHook() { installedHook = nullptr; }

bool DiskHook::Allows(DiskOperation operation, const std::string& path) {
  // The system would read such a path only up to the NUL, and so reach another file.
  int failure = path.find('\0') == std::string::npos ? 0 : EINVAL;
  if (const DiskHook* hook = installedHook; hook && failure == 0) failure = hook->_decide(operation, path);
  if (failure != 0) errno = failure;
  return failure == 0;
}

void ThrowDiskError(const char* doing, const std::string& path) {
  const std::string reason = std::generic_category().message(errno);
  throw IoError(std::string("Could not ") + doing + " '" + path + "': " + reason + ".");
}

}  // namespace Platform
