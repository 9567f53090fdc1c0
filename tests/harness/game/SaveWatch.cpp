/*
 * Overhears the disk operations of the game, keeps the text of each save that is put in place, and
 * compares each with the one before. Note gathers the texts under the lock, on whichever thread
 * writes; TakeHalfDeed takes them away and reads them on the caller's thread. The last text read
 * stays from call to call as the base of the next comparison.
 */
#include "harness/game/SaveWatch.h"

#include <fstream>
#include <iterator>
#include <utility>

#include "meta/GameDataManager.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/storage/Files.h"

namespace Harness {

using namespace Tevo::Vaskor;

namespace {

/// Past the hook. Empty without a file.
std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator(file), {}};
}

}  // namespace

SaveWatch::SaveWatch()
    : _hook([this](Platform::DiskOperation operation, const std::string& path) { return Note(operation, path); }) {}

/// On any thread. A save is written beside the file, closed, and then takes its place.
int SaveWatch::Note(Platform::DiskOperation operation, const std::string& path) {
  constexpr std::string_view File = "/local_storage.json";
  const std::lock_guard lock(_lock);
  // The text is read when the part file closes, but joins the list only at the rename. A save that
  // stops between the two is not counted, as the disk still holds the older one.
  if (operation == Platform::DiskOperation::Close && path.ends_with(".part") && path.find(File) != path.npos &&
      path.find(".spare.") == path.npos) {
    _written = ReadFile(path);
  } else if (operation == Platform::DiskOperation::Rename && path.ends_with(File) && !_written.empty()) {
    // The exchange empties the text, so a second rename without a new write adds nothing.
    _texts.push_back(std::exchange(_written, {}));
  }
  return 0;
}

std::vector<std::string> SaveWatch::TakeTexts() {
  const std::lock_guard lock(_lock);
  return std::exchange(_texts, {});
}

std::optional<SaveWatch::Stored> SaveWatch::Read(const std::string& text) {
  const std::string_view mark = Platform::Files::ByteOrderMark;
  const LocalSave save = LocalSave::FromText(std::string_view(text).substr(text.starts_with(mark) ? mark.size() : 0));
  if (!save.Profile) return std::nullopt;
  return Stored{save.Profile->ProfileID, save.UnsavedLocalHash == "", Harness::Belongings(*save.Profile)};
}

void SaveWatch::ContinueFrom(const std::filesystem::path& dataFolder) {
  const std::string text = ReadFile(dataFolder / "Yelko/local_storage.json");
  const std::lock_guard lock(_lock);
  // With no save before it, the text from the disk is itself compared with nothing and only
  // becomes the base for the next.
  _last.reset();
  _texts.clear();
  if (!text.empty()) _texts.push_back(text);
}

std::string SaveWatch::TakeHalfDeed(bool hasRun) {
  std::string complaint;
  // Returns before the texts are taken, so they wait for a later call.
  if (!Meta::GameDataManager::Instance().HasData()) return complaint;  // The start-up is still under way.
  for (const std::string& text : TakeTexts()) {
    std::optional<Stored> now = Read(text);
    // The player may take over the profile of another device.
    const bool isSameGame =
        now && _last && now->ProfileId == _last->ProfileId && now->WasRestored == _last->WasRestored;
    // Only the first complaint is kept, but the loop runs on so that the last save ends up being
    // the newest. A text without a profile empties it, and then the one after goes uncompared too.
    if (isSameGame && complaint.empty()) complaint = now->Belongings.HalfDeedSince(_last->Belongings, hasRun);
    _last = std::move(now);
  }
  return complaint;
}

}  // namespace Harness
