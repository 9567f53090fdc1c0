/*
 * Tracks by hashes in the local storage which save the backend holds, and settles which profile
 * goes on when it holds another. SavedRemoteHash is the save acknowledged last, TempRemoteHash the
 * one under way, and UnansweredHashes lists others that the backend may still hold. Store sends
 * and updates them; Reconcile fetches the backend's profile and judges it by them. Some of these
 * changes are made in memory only, so the caller has to save the storage afterwards.
 */
#include "controllers/online/YelkoCloudSaveHelper.h"

#include "account/Completion.h"
#include "account/client/MetaServiceHelper.h"
#include "json/JsonApi.h"
#include "meta/Lookup.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/crypto/Digest.h"
#include "platform/loop/Application.h"
#include "platform/text/Text.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

constexpr std::size_t MostUnansweredHashes = 256;
/// So many false acknowledgements in a row are borne.
constexpr std::size_t HashesKeptAfterAcknowledgement = 8;

// Store hashes and sends the same string from here. A single extra space would give another hash.
std::string WriteProfileText(const ProfileState& profile) {
  Components::Json::JsonContext context;
  context.RemoveWhitespace = true;
  return Components::Json::JsonApi::Serialize(profile, &context);
}

/// Null when the text is no profile.
std::shared_ptr<ProfileState> ReadProfileText(std::string_view text) try {
  return Components::Json::JsonApi::Deserialize<std::shared_ptr<ProfileState>>(text);
} catch (const Error&) {
  return nullptr;
}

}  // namespace

std::string YelkoCloudSaveHelper::CalculateProfileHash(const ProfileState& profile) {
  return CalculateProfileHash(WriteProfileText(profile));
}

std::string YelkoCloudSaveHelper::CalculateProfileHash(std::string_view profileJson) {
  return Digest::Sha1Hex(profileJson);
}

void YelkoCloudSaveHelper::SetConflictViewConfig(Handle<Components::UI::ViewConfig> view) {
  // Without a question to ask, LetPlayerChoose goes on with the local profile.
  if (!view) return SetConflictQuestion(nullptr);
  SetConflictQuestion([view](const std::shared_ptr<ConflictResolveStateInfo>& conflict) {
    const auto context = std::make_shared<Components::UI::NavigationContext>(view);
    context->Set(conflict);
    // Queued: a plain navigation is dropped while another runs, and the save would wait for ever.
    Components::UI::UIManager::Instance()->NavigationManager()->QueueNavigation(context);
  });
}

bool YelkoCloudSaveHelper::HasLocalSave() const {
  // A stored profile without progress does not count, so a new device can take the backend's
  // without asking.
  return _localStorage.Profile && _localStorage.Profile->HasMadeProgress();
}

bool YelkoCloudSaveHelper::HasLocalChanges() const { return !IsNullOrEmpty(_localStorage.UnsavedLocalHash); }

bool YelkoCloudSaveHelper::HasUnpromotedLocalSave(const std::string& serverHash) const {
  // An empty TempRemoteHash means that nothing is under way, so an empty hash from the backend
  // must not match it.
  return !serverHash.empty() &&
         (_localStorage.TempRemoteHash == serverHash || Holds(_localStorage.UnansweredHashes, serverHash));
}

bool YelkoCloudSaveHelper::HasProfileConflict(const std::string& serverHash) const {
  // A device that has had nothing acknowledged differs from whatever the backend holds. Reconcile
  // tells a new device from a real conflict.
  return _localStorage.SavedRemoteHash != serverHash;
}

Task<YelkoCloudSaveHelper::Profile> YelkoCloudSaveHelper::GetProfileAndResolveAnyConflict(Profile localProfile,
                                                                                          bool ignoreConflict) {
  const Reconciliation outcome = co_await Reconcile(localProfile, ignoreConflict);
  co_return outcome.Winner;
}

Task<YelkoCloudSaveHelper::Profile> YelkoCloudSaveHelper::SaveProfileOnline(Profile profile, bool forceSave) {
  const int status = co_await Store(profile, forceSave);
  // Other failures give the caller's profile back as well; it stays on the device for a later
  // save. A forced save is never reconciled.
  if (status != HttpStatusCode::Conflict || forceSave) co_return profile;
  const Reconciliation outcome = co_await Reconcile(profile, false);
  if (outcome.FoundOwnSave) {
    // Reconcile has noted the backend's hash as acknowledged, so this request names it. If it
    // fails too, that is left to the next save.
    co_await Store(profile, false);  // Now that it can name the right version.
  }
  co_return outcome.Winner;
}

Task<ConflictResolveResult> YelkoCloudSaveHelper::ResolveConflict(Profile local, Profile remote) {
  const Completion<ConflictResolveResult> choice;
  const auto conflict = std::make_shared<ConflictResolveStateInfo>();
  conflict->OnConflictResolved = choice.Callback();
  conflict->LocalProfile = local;
  conflict->RemoteProfile = remote;
  _askAboutConflict(conflict);
  co_return co_await choice;
}

Task<YelkoCloudSaveHelper::Reconciliation> YelkoCloudSaveHelper::Reconcile(Profile localProfile, bool ignoreConflict) {
  const GetProfileResponse response = co_await MetaServiceHelper::Instance().GetProfile();
  const bool hasLocalData = HasLocalSave() || HasLocalChanges();
  if (!response.IsSuccess) {
    if (!hasLocalData) Events().OnAutomaticRestore.Raise(false);
    co_return Reconciliation{localProfile};
  }
  const Profile remoteProfile = ReadProfileText(response.profile);
  if (!remoteProfile) {
    Console::WriteWarning("Failed to load remote profile");
    co_return Reconciliation{localProfile};
  }
  // Has to come before the check for a conflict. Say A was acknowledged, B was sent and its answer
  // got lost: the backend holds B while SavedRemoteHash is still A, and the player would be asked
  // to choose against their own save.
  if (HasUnpromotedLocalSave(response.hash)) {
    NoteAcknowledged(response.hash);
    co_return Reconciliation{localProfile, true};
  }
  if (!HasProfileConflict(response.hash)) co_return Reconciliation{localProfile};
  if (!hasLocalData) {
    // The next save then names the version that was just restored.
    _localStorage.SavedRemoteHash = response.hash;
    Events().OnAutomaticRestore.Raise(true);
    co_return Reconciliation{remoteProfile};
  }
  // The hashes stay as they are, so the next save meets the conflict again.
  if (ignoreConflict) co_return Reconciliation{localProfile};
  const Profile winner = co_await LetPlayerChoose(localProfile, remoteProfile, response.hash);
  co_return Reconciliation{winner};
}

Task<YelkoCloudSaveHelper::Profile> YelkoCloudSaveHelper::LetPlayerChoose(Profile localProfile, Profile remoteProfile,
                                                                          std::string remoteHash) {
  Console::WriteWarning("Save conflict detected");
  if (!_askAboutConflict) co_return localProfile;  // The hashes stay, so the next save finds the conflict again.
  const ConflictResolveResult choice = co_await ResolveConflict(localProfile, remoteProfile);
  if (choice == ConflictResolveResult::Remote) {
    Events().OnRestoreProgress.Raise(true);
    _localStorage.SavedRemoteHash = remoteHash;
    // The local changes are given up with the local profile.
    _localStorage.UnsavedLocalHash = "";
    co_return remoteProfile;
  }
  Events().OnKeepCurrentProgress.Raise(true);
  // Store replaces SavedRemoteHash when it succeeds, so an unchanged value is taken below as a
  // failure.
  const std::optional<std::string> acknowledged = _localStorage.SavedRemoteHash;
  co_await Store(localProfile, true);
  // Should that have failed, the next save may replace the version that the player has turned down.
  if (_localStorage.SavedRemoteHash == acknowledged) _localStorage.SavedRemoteHash = remoteHash;
  co_return localProfile;
}

Task<int> YelkoCloudSaveHelper::Store(Profile profile, bool forceSave) {
  const CompletionSource<> underWay;
  Application::Current().MarkAsVital(underWay.GetFuture());
  // Runs on each way out, also by an exception, so that the vital task does not stay open.
  const ScopeExit ended([&] { underWay.TrySetResult(); });

  const std::string text = WriteProfileText(*profile);
  const std::string hash = CalculateProfileHash(text);
  // Has to come before the next line, which overwrites the pending hash.
  NotePendingAsUnanswered();  // The program may have ended during the last save.
  _localStorage.TempRemoteHash = hash;
  const Future<bool> isOnDisk = _localStorage.Save();
  // The hash is to be on the disk before the request leaves. If the program ends before the
  // answer, the next start can still recognise the save as its own.
  co_await isOnDisk;

  const MetaResponse response = co_await SendProfileSaveRequest(text, forceSave);
  if (response.IsSuccess) {
    // Asked before NoteAcknowledged fills in the hash.
    if (IsNullOrEmpty(_localStorage.SavedRemoteHash)) Events().OnFirstOnlineSave.Raise(true);
    NoteAcknowledged(hash);
    _localStorage.Save();
  } else if (response.StatusCode >= 500) {
    // After a 503, say, the save may have been stored or not, so its hash is kept for recognition.
    NotePendingAsUnanswered();
  } else {
    // Other statuses count as a refusal that stored nothing, so the hash is forgotten.
    _localStorage.TempRemoteHash = "";
  }
  co_return response.StatusCode;
}

Task<MetaResponse> YelkoCloudSaveHelper::SendProfileSaveRequest(std::string profileJson, bool forceSave) const {
  MetaServiceHelper& backend = MetaServiceHelper::Instance();
  // A forced save names no earlier version, so it can replace whatever the backend holds.
  if (forceSave) return backend.StoreProfile({std::move(profileJson)});
  return backend.StoreProfileSafe(
      {_localStorage.UnsavedLocalHash, _localStorage.SavedRemoteHash, std::move(profileJson)});
}

void YelkoCloudSaveHelper::NoteAcknowledged(const std::string& hash) {
  // A 200 may come from something on the way that stored nothing. The backend then still holds an earlier save.
  std::vector<std::string>& earlier = _localStorage.UnansweredHashes;
  if (!IsNullOrEmpty(_localStorage.SavedRemoteHash)) earlier.push_back(*_localStorage.SavedRemoteHash);
  // The newest are at the end, so the oldest go: of ten hashes the first two are dropped.
  if (earlier.size() > HashesKeptAfterAcknowledgement)
    earlier.erase(earlier.begin(), earlier.end() - HashesKeptAfterAcknowledgement);
  _localStorage.SavedRemoteHash = hash;
  _localStorage.TempRemoteHash = "";
}

void YelkoCloudSaveHelper::NotePendingAsUnanswered() {
  if (IsNullOrEmpty(_localStorage.TempRemoteHash)) return;
  std::vector<std::string>& hashes = _localStorage.UnansweredHashes;
  // Makes room first, so the list stays at 256 however many saves go unanswered.
  if (hashes.size() >= MostUnansweredHashes) hashes.erase(hashes.begin());
  // Emptying the pending hash keeps it from being listed twice.
  hashes.push_back(std::exchange(*_localStorage.TempRemoteHash, ""));
}

}  // namespace Tevo::Vaskor
