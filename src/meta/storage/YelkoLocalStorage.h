#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "meta/storage/DataConsentState.h"
#include "meta/storage/SaveFile.h"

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
  std::optional<std::string> SelectedCityID;
  std::optional<std::string> NewFeaturedCityPopupShownForID;
  bool DidShowRestoreProgressOverlay = false;
  bool MusicEnabled = true;
  bool SoundEffectsEnabled = true;
  bool TopRunFriendsVisible = true;
  bool RemindersEnabled = true;
};

/// The local save, bound to its file. Every save is written twice, so that losing either file loses nothing.
/// One thread at a time.
class YelkoLocalStorage : public LocalSave {
 public:
  YelkoLocalStorage();

  /// Takes over the stored save as a whole, or the spare's when that cannot be used. Without either it changes nothing.
  void Initialize();
  /// False, with an error line, when the disk refused; the last save is still there then.
  bool Save() { return Store(ToText()); }
  /// The slow half of Save, which waits for the disk. It reads no field, so a worker can do it while the game goes on.
  bool Store(std::string_view text);
  /// Deletes the files and keeps the values. False when there were none.
  bool Clear();
  const std::string& FilePath() const { return _file.Path(); }

 private:
  SaveFile _file;
  SaveFile _spare;
};

}  // namespace Tevo::Vaskor
