#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "account/records/ServiceResponse.h"
#include "controllers/online/ConflictResolveStateInfo.h"
#include "platform/events/Event.h"
#include "platform/loop/Module.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

/// What the cloud save has done, for the analytics.
struct CloudSaveEvents : Module {
  Event<bool> OnFirstOnlineSave;
  Event<bool> OnKeepCurrentProgress;
  Event<bool> OnRestoreProgress;
  /// A device without progress has asked for the account's; false when there was none to be had.
  Event<bool> OnAutomaticRestore;
};

/// Stores the profile at the backend, and finds out when another device has stored one in between.
///
/// A save names the hash of the version that the backend acknowledged last, and is refused when the backend holds
/// another. That one is then fetched. If it is a save of this device whose answer got lost, all is well; otherwise the
/// player chooses. The caller runs one operation at a time, and installs and saves the profile that it gives at once.
class YelkoCloudSaveHelper {
 public:
  using Profile = std::shared_ptr<ProfileState>;
  using ConflictQuestion = Action<std::shared_ptr<ConflictResolveStateInfo>>;

  explicit YelkoCloudSaveHelper(YelkoLocalStorage& localStorage) : _localStorage(localStorage) {}

  static CloudSaveEvents& Events() { return ModuleOf<CloudSaveEvents>(); }
  /// The SHA-1 of the JSON text without white space, as the backend computes it.
  static std::string CalculateProfileHash(const ProfileState& profile);
  static std::string CalculateProfileHash(std::string_view profileJson);

  /// Without a view, or anybody else to ask, a conflict stays open: the device and the backend each keep their profile.
  void SetConflictViewConfig(Handle<Components::UI::ViewConfig> view);
  void SetConflictQuestion(ConflictQuestion ask) { _askAboutConflict = std::move(ask); }

  bool HasLocalSave() const;
  bool HasLocalChanges() const;
  /// The backend holds a save of this device other than the one that it acknowledged last.
  bool HasUnpromotedLocalSave(const std::string& serverHash) const;
  bool HasProfileConflict(const std::string& serverHash) const;

  // Both give the profile to go on with: the one handed in, or the backend's.
  Task<Profile> GetProfileAndResolveAnyConflict(Profile localProfile, bool ignoreConflict);
  Task<Profile> SaveProfileOnline(Profile profile, bool forceSave);

 private:
  struct Reconciliation {
    Profile Winner;
    bool FoundOwnSave = false;
  };

  Task<Reconciliation> Reconcile(Profile localProfile, bool ignoreConflict);
  Task<Profile> LetPlayerChoose(Profile localProfile, Profile remoteProfile, std::string remoteHash);
  Task<ConflictResolveResult> ResolveConflict(Profile local, Profile remote);
  /// Sends one save and keeps the hashes true. Gives the status.
  Task<int> Store(Profile profile, bool forceSave);
  Task<MetaResponse> SendProfileSaveRequest(std::string profileJson, bool forceSave) const;
  void NoteAcknowledged(const std::string& hash);
  void NotePendingAsUnanswered();

  YelkoLocalStorage& _localStorage;
  ConflictQuestion _askAboutConflict;
};

}  // namespace Tevo::Vaskor
