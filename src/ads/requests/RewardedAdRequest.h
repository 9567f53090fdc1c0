#pragma once

#include "ads/requests/RewardedAd.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Ads::RewardedAd {

class IRewardedAdRequestStatusListener;

/// Fetches adverts for one placement and plays them, and tells its requester and the provider of every step.
/// A requester must `Dispose` its request before it goes; it may do so inside any callback.
class RewardedAdRequest : public RewardedAd::IListener, public std::enable_shared_from_this<RewardedAdRequest> {
 public:
  enum class RequestStatus { Idle, Requesting, Available, Timeout, Disposed };
  /// What follows a watched advert: the next one, or the end.
  enum class RequestType { UntilCapped, Single };

  struct Parties {
    IRewardedAdRequestListener* Requester;
    IRewardedAdRequestStatusListener* Provider;
  };

  // Every opening is followed by one closing.
  static Event<>& OnAnyRewardedAdOpened();
  static Event<>& OnAnyRewardedAdClosed();

  RewardedAdRequest(Parties parties, std::string placementName, RequestType type)
      : _placementName(std::move(placementName)), _parties(parties), _type(type) {}
  ~RewardedAdRequest() override { _routine.Cancel(); }

  RequestStatus Status() const { return _status; }
  bool IsAdAvailable() const {
    return _status == RequestStatus::Available && AdIs(RewardedAd::RewardedAdStatus::Ready);
  }
  bool IsAdActive() const { return _ad && _ad->IsActive(); }
  bool IsAdWatchSuccessful() const { return AdIs(RewardedAd::RewardedAdStatus::Success); }
  bool IsRequestRunning() const { return _routine.IsRunning() && _status == RequestStatus::Requesting; }

  /// A capped placement disposes the request at once.
  void StartRequest();
  void StopRequest();
  void RestartRequest();
  /// False, with an error line, when no advert is available or another one is on the screen.
  bool PlayAd();
  virtual void Dispose();

  void OnRewardedAdClosed(RewardedAd::RewardedAdStatus status,
                          const std::optional<AdRewardPlacement>& placement) override;
  void OnRewardedAdWatchFailure() override;

 protected:
  /// Ends with `Available` or `Timeout`.
  virtual Task<RequestStatus> RequestRoutine() = 0;
  virtual bool IsPlacementCapped() const = 0;
  virtual std::shared_ptr<RewardedAd> CreateNewAd() = 0;
  /// The advert that was available is not any more.
  void HandleAdWithdrawn();

  const std::string _placementName;

 private:
  bool AdIs(RewardedAd::RewardedAdStatus status) const { return _ad && _ad->Status() == status; }
  Task<> RunRequest();
  void OnRequestStatusChanged(RequestStatus status);
  void DropAd();
  void ReportClosed();

  Parties _parties;
  const RequestType _type;
  RequestStatus _status = RequestStatus::Idle;
  Routine _routine;
  std::shared_ptr<RewardedAd> _ad;
  bool _isOpen = false;
};

class IRewardedAdRequestStatusListener {
 public:
  virtual ~IRewardedAdRequestStatusListener() = default;
  virtual void OnRewardedAdRequestStatusChanged(const std::string& placementName,
                                                RewardedAdRequest::RequestStatus status) = 0;
};

/// Whoever asks for rewarded adverts. It grants the reward when one is closed with `Success`.
class IRewardedAdRequestListener : public IRewardedAdRequestStatusListener, public RewardedAd::IListener {};

}  // namespace Tevo::Components::Ads::RewardedAd
