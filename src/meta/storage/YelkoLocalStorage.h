#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "json/storage/SaveQueue.h"
#include "json/storage/StringStorage.h"
#include "meta/storage/DataConsentState.h"
#include "platform/base/Dictionary.h"
#include "platform/events/Event.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

/// What the game keeps on the device.
struct LocalSave {
  /// Throws when the text is cut, is not ours, or has a value that does not fit. The message never quotes the text.
  /// `isOfLaterGame` hears whether it has keys that we do not know, and would not write again.
  static LocalSave FromText(std::string_view text, bool* isOfLaterGame = nullptr);
  std::string ToText() const;
  static void Describe(TypeBuilder<LocalSave>& type);

  /// Of the last save that was made while signed in.
  std::optional<std::string> UserID;
  std::shared_ptr<ProfileState> Profile;
  /// Missing until the age gate has asked.
  std::optional<DataConsentState> DataConsent;
  std::optional<std::string> Region;
  // Hashes of the profile: as last changed here, as last acknowledged by the backend, and as sent but not yet answered.
  std::optional<std::string> UnsavedLocalHash;
  std::optional<std::string> SavedRemoteHash;
  std::optional<std::string> TempRemoteHash;
  /// Of earlier saves that the backend may still hold, oldest first: the unanswered, and the last few acknowledged.
  std::vector<std::string> UnansweredHashes;
  /// Of the mails and codes whose rewards were asked for and have not come; see GiftClaim.
  Dictionary<std::string, std::string> OpenClaimIds;
  /// Grows with every save, and tells which of two files is the newer, whatever the clock says.
  std::int64_t SaveNumber = 0;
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
  /// Stores first what was asked for, and what the disk has refused.
  ~YelkoLocalStorage();

  /// Takes over the stored save as a whole, or the spare's when that is newer or the only one that can be used. Without
  /// either it changes nothing.
  void Initialize();
  /// Asks for a save, however often in a frame. The text for the disk is taken when the frame is over, so it never has
  /// a price without what was bought. The result comes from the disk, and is false when that refused. Then it is tried
  /// again every few seconds.
  Future<bool> Save();
  /// Deletes the files and keeps the values. False when there were none.
  bool Clear();
  const std::string& FilePath() const { return _file.Path(); }

  /// The last save did not reach the disk.
  bool IsFailing() const { return _isFailing; }
  Event<bool> OnFailingChanged;
  /// There is a save, and Initialize could not read it: this is another game. The old save stays as it is.
  bool HasUnreadSave() const { return _hasUnreadSave; }

 private:
  Task<> StoreWhatIsDue();
  Task<> TryAgainLater();
  void SetIsFailing(bool isFailing);
  bool Store(std::string_view text);

  Components::Json::FileStringStorage _file;
  Components::Json::FileStringStorage _spare;
  /// What the last text met on the disk. Set by the worker.
  std::atomic<bool> _isStored = true;
  bool _isFailing = false;
  bool _hasUnreadSave = false;
  Components::Json::SaveQueue _queue;
  /// Of the text that is yet to be taken.
  std::optional<CompletionSource<bool>> _due;
  Future<> _storing;
  Future<> _tryingAgain;
};

}  // namespace Tevo::Vaskor
