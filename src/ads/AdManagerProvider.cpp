/*
 * Keeps the accepted user and the live requests, while derived providers supply the concrete
 * request objects. A rewarded request is stored under its placement, started, and removed once it
 * reports Disposed, which frees the placement for the next one. The interstitial request is
 * created on first need and then reused.
 */
#include "ads/AdManagerProvider.h"

#include <algorithm>

#include "log/Log.h"

namespace Tevo::Components::Ads {

bool BaseAdManagerProvider::AcceptUser(const AdUserData& user) {
  if (!user.Validate()) {
    Log::AdSystem.LogErrorFormat("Invalid AdUserData given. Check logs for more details.");
    return false;
  }
  // Stored only after validation, so refused data leaves UserData() as it was.
  _userData = user;
  return true;
}

void BaseAdManagerProvider::ForceUserDataSet(const std::string&) {
  Log::AdSystem.LogWarningFormat("Cannot force user data");
}

std::shared_ptr<RewardedAdRequest> BaseAdManagerProvider::RequestRewardedAd(IRewardedAdRequestListener& listener,
                                                                            const std::string& placementName,
                                                                            RewardedAdRequest::RequestType type) {
  Log::AdSystem.LogFormat(1, "Requesting a rewarded ad");
  if (_rewardedRequests.ContainsKey(placementName)) {
    Log::AdSystem.LogErrorFormat(
        1, "Cannot request another rewarded ad for the given placement ({0}), when there is already one that exists.",
        placementName);
    return nullptr;
  }
  const std::shared_ptr<RewardedAdRequest> request = CreateRewardedAdRequest({&listener, this}, placementName, type);
  // Stored before the start, which may report Disposed at once; OnRewardedAdRequestStatusChanged
  // must then find the entry to remove. The local pointer still keeps the request alive for the
  // caller.
  _rewardedRequests.Add(placementName, request);
  request->StartRequest();
  return request;
}

void BaseAdManagerProvider::OnRewardedAdRequestStatusChanged(const std::string& placementName,
                                                             RewardedAdRequest::RequestStatus status) {
  if (!_rewardedRequests.ContainsKey(placementName))
    return Log::AdSystem.LogErrorFormat("Status request for a rewardedAdRequest that doesn't exist anymore.");
  if (placementName.empty()) Log::AdSystem.LogErrorFormat("Null or empty placement given on status change");
  // A request that has timed out keeps its entry, so its placement refuses others until somebody
  // disposes of it.
  if (status != RewardedAdRequest::RequestStatus::Disposed) return;
  Log::AdSystem.LogFormat(1, "Removing request and listener references as request is disposed");
  _rewardedRequests.Remove(placementName);
}

void BaseAdManagerProvider::PrepareInterstitial(InterstitialRequest::RequestType type) {
  Log::AdSystem.LogFormat(1, "Attempting to prepare an interstitial");
  if (!_interstitialRequest) {
    Log::AdSystem.LogFormat(1, "Creating a new interstitial request");
    // The type counts only here. A later call with another type starts the existing request again,
    // unchanged.
    _interstitialRequest = CreateInterstitialRequest(type);
  }
  _interstitialRequest->StartRequest();
}

bool BaseAdManagerProvider::TryPlayInterstitial(const std::string& placementName) {
  // The check covers a missing request too, so the pointer is not followed when it is null.
  return IsInterstitialPrepared() && _interstitialRequest->TryPlayInterstitial(placementName);
}

bool BaseAdManagerProvider::IsAnyRewardedAdActive() const {
  return std::ranges::any_of(_rewardedRequests, [](const auto& entry) { return entry.second->IsAdActive(); });
}

}  // namespace Tevo::Components::Ads
