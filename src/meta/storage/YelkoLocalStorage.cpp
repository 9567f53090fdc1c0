/*
 * Keeps the game's progress as JSON in a main file and a spare beside it. Save only notes that a
 * text is due; StoreWhatIsDue takes the text when the frame ends and gives it to the queue, whose
 * callback writes both files and leaves the outcome in _isStored. Initialize reads both files and
 * chooses between them by profile and save number. Initialize, Clear and the destructor flush the
 * queue before they touch the files themselves, so that no queued write gets in their way.
 */
#include "meta/storage/YelkoLocalStorage.h"

#include <algorithm>
#include <utility>

#include "json/JsonApi.h"
#include "meta/profile/ProfileState.h"
#include "platform/loop/Application.h"
#include "platform/storage/AppFolders.h"
#include "platform/tasks/Wait.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {
namespace {

using namespace Components::Json;

std::size_t CountKeysOf(const TypeInfo& type, const JsonDict& json) {
  return std::count_if(json.begin(), json.end(), [&](const auto& entry) { return type.FindField(entry.first); });
}

/// Unknown keys are ignored and missing ones have defaults, so any object at all would read as a new game.
bool IsLocalSave(const JsonDict* json) {
  if (!json || json->empty()) return false;
  // One known key in the profile is enough, so a save with additional keys from a later game is
  // still recognised.
  if (const JsonDict* profile = json->ValueOr("Profile").AsDict())
    return CountKeysOf(TypeOf<ProfileState>(), *profile) > 0;
  // Made before there was a profile: then it has at least the switches, which are never left out.
  return CountKeysOf(TypeOf<LocalSave>(), *json) == json->size() && json->ContainsKey("MusicEnabled") &&
         json->ContainsKey("SoundEffectsEnabled");
}

/// A later game may have written keys that this one does not know, and would not write again.
bool HasKeysBeyond(const JsonValue& stored, const JsonValue& ours) {
  if (const JsonDict* dict = stored.AsDict(), *known = ours.AsDict(); dict && known)
    return std::ranges::any_of(*dict, [&](const auto& entry) {
      // Stored {"a": 1, "b": 2} against ours {"a": 1} gives true because of "b"; differing values
      // under the same key do not count.
      return !known->ContainsKey(entry.first) || HasKeysBeyond(entry.second, known->ValueOr(entry.first));
    });
  const JsonList *list = stored.AsList(), *known = ours.AsList();
  // Lists are compared up to the shorter length: with three stored elements and two of ours, the
  // third is not looked at.
  for (std::size_t index = 0; list && known && index < std::min(list->size(), known->size()); ++index)
    if (HasKeysBeyond((*list)[index], (*known)[index])) return true;
  return false;
}

/// The spare may hold a game that was begun while the file could not be read.
bool IsAnotherGame(const LocalSave& save, const LocalSave& spare) {
  return spare.Profile && (!save.Profile || save.Profile->ProfileID != spare.Profile->ProfileID);
}

/// The spare goes on alone while the file itself cannot be written.
bool IsContinuedBy(const LocalSave& save, const LocalSave& spare) {
  // With equal numbers the main file is preferred; a save numbered 41 gives way to a spare
  // numbered 42.
  return spare.Profile && !IsAnotherGame(save, spare) && save.SaveNumber < spare.SaveNumber;
}

}  // namespace

LocalSave LocalSave::FromText(std::string_view text, bool* isOfLaterGame) {
  const JsonValue json = JsonApi::DeserializeDom(text);
  // This asks about the latest decoding, so it has to come directly after it.
  if (!JsonApi::LastDecodeSuccessful())
    throw FormatError(Format("It is malformed at byte {0} of {1}.", JsonApi::GetLastErrorIndex(), text.size()));
  if (!IsLocalSave(json.AsDict())) throw FormatError(Format("Its {0} bytes are no save of this game.", text.size()));
  try {
    LocalSave save = JsonApi::ReflectionDeserializeDom<LocalSave>(json);
    // What was read is turned back into JSON and compared with what was stored, which shows the
    // keys that would be lost on the next write.
    if (isOfLaterGame) *isOfLaterGame = HasKeysBeyond(json, JsonApi::ReflectionSerializeDom(save));
    return save;
  } catch (const Error&) {
    // The caught error is replaced, not passed on, so that nothing of the save gets into the
    // message.
    throw FormatError(Format("A value among its {0} bytes does not fit its field.", text.size()));
  }
}

std::string LocalSave::ToText() const { return JsonApi::Serialize(*this); }

// These names are the keys in the file. IsLocalSave looks them up too: without a profile, a save
// that has a key no longer listed here is rejected as a whole.
void LocalSave::Describe(TypeBuilder<LocalSave>& type) {
  type.Field("UserID", &LocalSave::UserID);
  type.Field("Profile", &LocalSave::Profile);
  type.Field("DataConsent", &LocalSave::DataConsent);
  type.Field("Region", &LocalSave::Region);
  type.Field("UnsavedLocalHash", &LocalSave::UnsavedLocalHash);
  type.Field("SavedRemoteHash", &LocalSave::SavedRemoteHash);
  type.Field("TempRemoteHash", &LocalSave::TempRemoteHash);
  type.Field("SelectedCityID", &LocalSave::SelectedCityID);
  type.Field("NewFeaturedCityPopupShownForID", &LocalSave::NewFeaturedCityPopupShownForID);
  type.Field("DidShowRestoreProgressOverlay", &LocalSave::DidShowRestoreProgressOverlay);
  type.Field("MusicEnabled", &LocalSave::MusicEnabled);
  type.Field("SoundEffectsEnabled", &LocalSave::SoundEffectsEnabled);
  type.Field("TopRunFriendsVisible", &LocalSave::TopRunFriendsVisible);
  type.Field("RemindersEnabled", &LocalSave::RemindersEnabled);
  type.Field("UnansweredHashes", &LocalSave::UnansweredHashes);
  type.Field("OpenClaimIds", &LocalSave::OpenClaimIds);
  type.Field("SaveNumber", &LocalSave::SaveNumber);
}

// The queue's callback uses both files and _isStored. The queue is declared after them and so is
// destroyed before them.
YelkoLocalStorage::YelkoLocalStorage()
    : _file(AppFolders::Persistent("Yelko/local_storage.json")),
      _spare(_file.Path() + ".spare"),
      _queue([this](std::string_view text) { _isStored = Store(text); }) {}

YelkoLocalStorage::~YelkoLocalStorage() {
  _storing.Cancel();
  _tryingAgain.Cancel();
  _queue.Flush();
  // A due text has not been taken yet, and a refused one is not on the disk; both are covered by
  // writing the present values here, without the queue.
  if (_due || !_isStored) Store(ToText());
}

void YelkoLocalStorage::Initialize() {
  _queue.Flush();
  std::optional<LocalSave> save, spare;
  bool isLater = false, isSpareLater = false;
  // When FromText throws, the optional stays empty, so below it tells whether this file gave a
  // usable save.
  _file.Load([&](std::string_view text) { save = LocalSave::FromText(text, &isLater); });
  _spare.Load([&](std::string_view text) { spare = LocalSave::FromText(text, &isSpareLater); });
  // Store refuses every text while the spare counts as unread. A fresh object for the same path
  // ends that, which is acceptable only because the main save was read.
  if (save && _spare.IsUnread())
    _spare = FileStringStorage(_spare.Path());  // It holds nothing that is not there already.
  _hasUnreadSave = !save && !spare && (_file.IsUnread() || _spare.IsUnread());
  if (!save && !spare) return;
  const bool usesSpare = spare && (!save || IsContinuedBy(*save, *spare));
  // The next Store would replace the spare, and with it the only copy of the other game.
  if (save && spare && IsAnotherGame(*save, *spare)) _spare.KeepCopy();
  // The file whose save is taken over has keys that our next text would lack.
  if (usesSpare ? isSpareLater : isLater) (usesSpare ? _spare : _file).KeepCopy();
  // Only the LocalSave part is assigned; the files, the queue and the pending tasks stay.
  static_cast<LocalSave&>(*this) = *std::move(usesSpare ? spare : save);
}

Future<bool> YelkoLocalStorage::Save() {
  ++SaveNumber;
  // All calls until the text is taken share one promise, though each raises SaveNumber. A
  // StoreWhatIsDue that is still running finds the new promise in its loop, so no second one is
  // started.
  if (!_due) _due.emplace();
  const Future<bool> result = _due->GetFuture();
  if (!_storing.IsRunning()) Application::Current().MarkAsVital(_storing = Start(StoreWhatIsDue()));
  return result;
}

Task<> YelkoLocalStorage::StoreWhatIsDue() {
  while (_due) {
    co_await EndOfFrame();
    // The promise is taken out before the write, so a Save during the write gets a new one and
    // another round.
    const CompletionSource<bool> result = *std::exchange(_due, std::nullopt);
    const Future<> stored = _queue.Add(ToText());
    co_await stored;
    SetIsFailing(!_isStored);
    result.TrySetResult(!_isFailing);
  }
  // Looked at only after the last round: a failure followed by a success needs no further try.
  if (_isFailing && !_tryingAgain.IsRunning()) _tryingAgain = Start(TryAgainLater());
}

Task<> YelkoLocalStorage::TryAgainLater() {
  constexpr double secondsBetweenTries = 5;
  co_await RealSeconds(secondsBetweenTries);
  // The write waits for the end of the frame, so this task is over before a new failure asks
  // whether it is running.
  Save();
}

void YelkoLocalStorage::SetIsFailing(bool isFailing) {
  if (std::exchange(_isFailing, isFailing) != isFailing) OnFailingChanged.Raise(isFailing);
}

bool YelkoLocalStorage::Clear() {
  _storing.Cancel();
  _tryingAgain.Cancel();
  // Their text will not be written any more, so whoever waits for it is told false.
  if (_due) std::exchange(_due, std::nullopt)->TrySetResult(false);
  _queue.Flush();
  // Otherwise a refusal from before would make the destructor write the deleted save again.
  _isStored = true;
  // Deleted in a statement of its own, since || could skip the second deletion.
  const bool hadSpare = _spare.Delete();
  return _file.Delete() || hadSpare;
}

bool YelkoLocalStorage::Store(std::string_view text) {
  if (_spare.IsUnread()) return _spare.Store(text);  // Refused: it may hold the only progress there is.
  const bool isStored = _file.Store(text);
  // The spare is written even when the main file succeeded, hence its place before ||. One
  // successful write is enough for true.
  return _spare.Store(text) || isStored;
}

}  // namespace Tevo::Vaskor
