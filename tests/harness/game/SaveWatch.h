#pragma once

#include <filesystem>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "harness/game/Belongings.h"
#include "platform/storage/DiskHook.h"

namespace Harness {

/// Reads along what goes to the disk as the player's save, and compares each text with the one before. Whatever moment
/// the game is killed at, the player then has what he paid for.
///
///     SaveWatch saves;
///     … buy a box …
///     EXPECT_EQ(saves.TakeHalfDeed(), "");
class SaveWatch {
 public:
  SaveWatch();

  /// Names the first text since the last call that holds only one side of an exchange; else nothing.
  std::string TakeHalfDeed(bool hasRun = false);
  /// For a test that has changed the data folder by itself: the next text is compared with the save that lies there.
  void ContinueFrom(const std::filesystem::path& dataFolder);
  /// All since the last call, oldest first. TakeHalfDeed does not see them any more.
  std::vector<std::string> TakeTexts();

 private:
  struct Stored {
    std::optional<std::string> ProfileId;
    bool WasRestored = false;
    Harness::Belongings Belongings;
  };

  static std::optional<Stored> Read(const std::string& text);
  int Note(Platform::DiskOperation operation, const std::string& path);

  std::mutex _lock;
  std::string _written;
  std::vector<std::string> _texts;
  std::optional<Stored> _last;
  Platform::DiskHook _hook;
};

}  // namespace Harness
