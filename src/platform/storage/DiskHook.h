#pragma once

#include <functional>
#include <string>

namespace Platform {

enum class DiskOperation { Open, Lock, Read, Write, Sync, Close, Rename, Delete };

/// Lets a test stand between storage and the disk, on all threads, for as long as it lives. One at a time.
class DiskHook {
 public:
  /// Called before each operation. Returns 0 to let it happen, or the `errno` value it is to fail with;
  /// a failing write leaves half of its bytes behind, as a full disk would.
  using Decision = std::function<int(DiskOperation, const std::string& path)>;

  explicit DiskHook(Decision decide);
  DiskHook(const DiskHook&) = delete;
  ~DiskHook();

  /// Whether the operation may happen; if not, `errno` says why.
  static bool Allows(DiskOperation operation, const std::string& path);

 private:
  Decision _decide;
};

/// Throws IoError: "Could not <doing> '<path>': <what errno says>."
[[noreturn]] void ThrowDiskError(const char* doing, const std::string& path);

}  // namespace Platform
