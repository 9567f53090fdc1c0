#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/storage/DataConsentState.h"
#include "meta/storage/SaveFile.h"
#include "meta/storage/SaveQueue.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

/// What the game keeps on the device.
struct LocalSave {
  /// Throws when the text is cut, is not ours, or has a value that does not fit. The message never quotes the text.
  static LocalSave FromText(std::string_view text);
  std::string ToText() const;
  static void Describe(TypeBuilder<LocalSave>& type);

  /// Of the last save that was made while signed in.
  std::optional<std::string> UserID;
  std::shared_ptr<ProfileState> Profile;
  /// Missing until the age gate has asked.
  std::optional<DataConsentState> DataConsent;
  std::optional<std::string> Region;
  // Hashes of the profile: the last one sent to the backend, the last it acknowledged, and one that awaits its answer.
  std::optional<std::string> UnsavedLocalHash;
  std::optional<std::string> SavedRemoteHash;
  std::optional<std::string> TempRemoteHash;
  /// Of earlier saves that got no answer, oldest first. The backend may hold any of them.
  std::vector<std::string> UnansweredHashes;
  /// Of the mails and codes whose rewards were asked for and have not come; see GiftClaim.
  Dictionary<std::string, std::string> OpenClaimIds;
  std::optional<std::string> SelectedCityID;
  std::optional<std::string> NewFeaturedCityPopupShownForID;
  bool DidShowRestoreProgressOverlay = false;
  bool MusicEnabled = true;
  bool SoundEffectsEnabled = true;
  bool TopRunFriendsVisible = true;
  bool RemindersEnabled = true;
};

/// The local save, bound to its file. Every save is written twice, so that losing either file loses nothing.
/// Main thread only.
class YelkoLocalStorage : public LocalSave {
 public:
  YelkoLocalStorage();

  /// Takes over the stored save as a whole, or the spare's when that cannot be used. Without either it changes nothing.
  void Initialize();
  /// False, with an error line, when the disk refused or a file could not be read at the start; the last save is still
  /// there then.
  bool Save();
  /// Takes the values as they are now, and leaves the wait for the disk to a worker.
  Future<> SaveInBackground();
  /// Deletes the files and keeps the values. False when there were none.
  bool Clear();
  const std::string& FilePath() const { return _file.Path(); }

 private:
  bool Store(std::string_view text);

  SaveFile _file;
  SaveFile _spare;
  SaveQueue _queue;
};

}  // namespace Tevo::Vaskor
