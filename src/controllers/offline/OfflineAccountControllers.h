/*
 * Answers for the account controllers without a backend: each class takes over its base's
 * constructors and overrides the calls that would go out. The coroutines with a body here have
 * nothing to wait for, and callbacks run before the method that takes them returns, so a caller
 * must be ready for its answer inside its own call. The answers here are fixed values, and only
 * collecting a friend's run changes an object that was passed in.
 */
#pragma once

#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"

namespace Tevo::Vaskor {

// Offline versions of the controllers that talk to the backend. They send nothing, and answer at once.

/// One profile for the session, which is never saved.
class DummyProfileMetaController final : public BaseProfileMetaController {
 public:
  using BaseProfileMetaController::BaseProfileMetaController;

  Task<bool> LoadOrCreateProfileAsync(bool notify, bool ignoreConflict) override;
  // True although nothing is kept, so that code waiting for the save goes on as after a good one.
  Task<bool> SaveProfileOnlineAsync(bool) override { co_return true; }
  void SaveProfileLocally(bool) override {}
  void SaveMigratedProfile(std::shared_ptr<ProfileState>) override {}
  void SetConflictViewConfig(Handle<Components::UI::ViewConfig>) override {}
};

/// Asks for no consent, and refuses every request.
class DummyDataProtectionMetaController final : public BaseDataProtectionMetaController {
 public:
  using BaseDataProtectionMetaController::BaseDataProtectionMetaController;

  bool ShouldAskForDataConsent() const override { return false; }
  bool AreSocialProvidersAllowed() const override { return true; }
  Task<bool> HasDataProcessingJobPending() override { co_return false; }
  // Gives no job, just as the online version does for a player who has asked for none.
  void GetDataProcessingJobStatus(Action<std::optional<DataProcessingJob>> onDone) override { onDone(std::nullopt); }
  // The status None sets this apart from the online refusals, which come with ServersBusy or
  // Error.
  void RequestDataDeletion(Action<bool, JobRequestStatus> onDone) override { onDone(false, JobRequestStatus::None); }
  void RequestDataDownload(Action<bool> onDone) override { onDone(false); }
};

/// Makes up fifty friends at each fetch.
class DummyFriendsMetaController final : public BaseFriendsMetaController {
 public:
  using BaseFriendsMetaController::BaseFriendsMetaController;

  Task<bool> FetchAndCacheFriendsAsync() override;
  Task<bool> BefriendAllFriendsAsync() override { co_return true; }
  // True for an empty list too, which the online version refuses.
  Task<bool> BefriendPlayersAsync(std::vector<SocialProfile>, SocialProviderID, bool) override { co_return true; }
  Task<bool> LinkSocialIDAsync(std::string, SocialProviderID) override { co_return true; }
  // The profile keeps its linked providers, while the online version takes the provider out.
  Task<bool> UnlinkSocialIDAsync(SocialProviderID) override { co_return true; }
};

/// A friend's runs pay nothing.
class DummyLeaderboardsMetaController final : public BaseLeaderboardsMetaController {
 public:
  using BaseLeaderboardsMetaController::BaseLeaderboardsMetaController;

  int FriendRunsNeeded() const override { return 15; }
  // Does not ask whether enough runs are there. With Runs at 20 and LastClaimedRuns at 12, the
  // latter becomes 20 although only 8 are new, and the profile hears nothing of it.
  void CollectFriendRun(FriendMetaPlayer& player) override { player.LastClaimedRuns = player.Runs; }
};

class DummyMailboxMetaController final : public BaseMailboxMetaController {
 public:
  using BaseMailboxMetaController::BaseMailboxMetaController;

  // Zero is also the online answer when a fetch is skipped or fails.
  Task<int> FetchMail() override { co_return 0; }
  Task<> MarkRead(std::shared_ptr<Mail>) override { co_return; }
  Task<bool> ClaimMail(std::shared_ptr<Mail> mail) override;
};

/// Declines every code as if the backend were out of reach.
class DummyPromoCodesMetaController final : public BasePromoCodesMetaController {
 public:
  using BasePromoCodesMetaController::BasePromoCodesMetaController;

  Task<> Redeem(std::string code) override;
};

}  // namespace Tevo::Vaskor
