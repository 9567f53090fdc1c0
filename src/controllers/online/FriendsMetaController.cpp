/*
 * Keeps the cached friends in step with the linked social providers. Befriending sends a
 * provider's ids to the backend as a complete list, and a fetch then reads back the players and
 * joins their metrics to them by uid. Unlinking first removes the provider's friends, then the
 * link at the backend, and last the entry in the profile. Methods that use the controller after a
 * wait hold a share of the manager meanwhile, and since other calls may run during a wait, Friends
 * can be different after it.
 */
#include "controllers/online/FriendsMetaController.h"

#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialManager.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor {

Task<bool> FriendsMetaController::FetchAndCacheFriendsAsync() {
  const auto hub = Manager.shared_from_this();
  Friends.clear();
  // Without a linked provider an empty list is the right result, so this counts as a success.
  if (CurrentProfile().LinkedSocialProviders.empty()) co_return true;
  const GetFriendsResponse response = co_await MetaServiceHelper::Instance().GetFriends();
  // An answer without friends ends as a success and a failed call as a failure. Neither has uids
  // to ask metrics for.
  if (!response.IsSuccess || response.friends.empty()) co_return response.IsSuccess;

  Dictionary<std::string, std::shared_ptr<FriendMetaPlayer>> byUid;
  // A uid that comes twice is kept once, with the later entry, and its metrics are asked for once.
  for (const auto& player : response.friends) byUid[player->uid] = player;
  GetFriendMetricsRequest request;
  for (const auto& entry : byUid) request.uids.push_back(entry.first);
  const GetFriendMetricsResponse measured = co_await MetaServiceHelper::Instance().GetFriendMetrics(request);
  // Metrics for an unknown uid are passed over. If the call for them fails, the friends are still
  // listed, only without new metrics.
  for (const FriendMetrics& metrics : measured.metrics)
    if (const auto player = byUid.ValueOr(metrics.uid); player && measured.IsSuccess) player->SetMetrics(metrics);

  Friends.clear();  // Another fetch may have ended meanwhile.
  for (const auto& entry : byUid) Friends.push_back(entry.second);
  // The claimed runs are kept in the profile, so a new list has to be filled in from there.
  RefreshClaimedRuns();
  co_return true;
}

void FriendsMetaController::RefreshClaimedRuns() {
  for (const auto& player : Friends) player->LastClaimedRuns = CurrentProfile().GetFriendRuns(player->uid);
}

Task<bool> FriendsMetaController::BefriendAllFriendsAsync() {
  const auto hub = Manager.shared_from_this();
  // A copy, as the loop waits between providers and the manager's own list could change under it.
  const std::vector<std::shared_ptr<SocialProvider>> providers = SocialManager::Instance().Providers;
  for (const auto& provider : providers)
    if (IsLinked(provider->SocialProviderID())) {
      // The result is not looked at, so a provider that fails does not keep the others from their
      // turn. The fetch at the end decides what is returned.
      co_await GetFriendsAndBefriendAsync(provider);
    }
  co_return co_await FetchAndCacheFriendsAsync();
}

Task<bool> FriendsMetaController::GetFriendsAndBefriendAsync(std::shared_ptr<SocialProvider> socialProvider) {
  const auto hub = Manager.shared_from_this();
  if (!socialProvider->IsConnected()) co_return false;
  SocialFriends friends;
  try {
    friends = co_await socialProvider->GetFriendsAsync();
  } catch (const CancelledError&) {
    // Only a cancelled request is turned into a failure here. Other exceptions go on to whoever
    // awaits this.
    co_return false;
  }
  if (!friends.IsComplete) co_return false;  // The backend would drop all who are missing from the list.
  const SocialProviderID provider = socialProvider->SocialProviderID();
  // No refresh after each provider, as BefriendAllFriendsAsync fetches once for all of them.
  co_return co_await BefriendPlayersAsync(friends.Profiles, provider, false);
}

Task<bool> FriendsMetaController::BefriendPlayersAsync(std::vector<SocialProfile> socialProfiles,
                                                       SocialProviderID provider, bool refreshFriends) {
  const auto hub = Manager.shared_from_this();
  // A request without ids is how RemoveFriendsFromProvider drops a provider's friends, so an empty
  // list must not get as far as the backend.
  if (socialProfiles.empty()) co_return false;
  BefriendPlayersRequest request{.provider = provider};
  for (const SocialProfile& profile : socialProfiles) request.ids.push_back(profile.UserID);
  const MetaResponse response = co_await MetaServiceHelper::Instance().BefriendPlayers(request);
  if (!response.IsSuccess || !refreshFriends) co_return response.IsSuccess;
  co_return co_await FetchAndCacheFriendsAsync();
}

Task<bool> FriendsMetaController::LinkSocialIDAsync(std::string id, SocialProviderID provider) {
  if (IsLinked(provider)) co_return true;
  const SocialIDRequest request{{provider}, id};
  const MetaResponse response = co_await MetaServiceHelper::Instance().LinkSocialID(request);
  if (response.StatusCode != HttpStatusCode::Conflict) co_return response.IsSuccess;
  // The id is taken, perhaps by this very user.
  const WhoAmIResponse me = co_await MetaServiceHelper::Instance().FriendsWhoAmI();
  const SocialID wanted{provider, id};
  // The provider and the id must both match, so the same id at another provider does not count.
  co_return Holds(me.socialIds, wanted);
}

Task<bool> FriendsMetaController::UnlinkSocialIDAsync(SocialProviderID provider) {
  const auto hub = Manager.shared_from_this();
  if (!IsLinked(provider)) co_return true;
  const bool areFriendsRemoved = co_await RemoveFriendsFromProvider(provider);
  if (!areFriendsRemoved) co_return false;
  const SocialProviderRequest request{provider};
  const MetaResponse response = co_await MetaServiceHelper::Instance().UnlinkSocialID(request);
  if (!response.IsSuccess) co_return false;
  // The profile changes only after both calls have succeeded. Until then the provider counts as
  // linked, and a later call tries again instead of ending at the first check.
  std::erase(CurrentProfile().LinkedSocialProviders, provider);
  SaveLocally();
  co_return true;
}

Task<bool> FriendsMetaController::RemoveFriendsFromProvider(SocialProviderID provider) {
  for (const auto& player : Friends) player->RemoveSocialProvider(provider);
  // A friend known through two providers loses one id and stays, while one known only through this
  // provider goes.
  std::erase_if(Friends, [](const auto& player) { return player->socialIds.empty(); });
  const BefriendPlayersRequest nobody{.provider = provider};
  const MetaResponse response = co_await MetaServiceHelper::Instance().BefriendPlayers(nobody);
  co_return response.IsSuccess;
}

bool FriendsMetaController::IsLinked(SocialProviderID provider) const {
  return Holds(CurrentProfile().LinkedSocialProviders, provider);
}

}  // namespace Tevo::Vaskor
