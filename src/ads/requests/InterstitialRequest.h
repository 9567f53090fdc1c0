/*
 * Declares the life of an interstitial request, with the steps that depend on the advert service
 * left to derived classes. `RequestRoutine` waits until an advert can be shown, and
 * `CreateInterstitial` makes the object that shows it. The request is that object's listener and
 * handles its end.
 */
#pragma once

#include "ads/requests/Interstitial.h"
#include "platform/events/Event.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Ads::Interstitial {

/// Prepares an interstitial ahead of time and plays it. After a failure, and when it is continuous also after a
/// success, it prepares again once its restart delay is over.
class InterstitialRequest : public Interstitial::IListener {
 public:
  // `Available` lasts from the end of the preparation until the advert's end is reported, so it
  // also covers the time the advert is playing.
  enum class RequestStatus { Idle, Requesting, Available, Disposed };
  enum class RequestType { Single, Continuous };

  static Event<>& OnAnyInterstitialOpened();
  static Event<>& OnAnyInterstitialClosed();
  static Event<>& OnAnyInterstitialRequestStarted();

  InterstitialRequest(RequestType type, float restartDelay) : _type(type), _restartDelay(restartDelay) {}
  ~InterstitialRequest() override;

  RequestStatus Status() const { return _status; }
  // Needs both conditions: the routine runs for a frame before the status becomes `Requesting`.
  bool IsRequestRunning() const { return _requestRoutine.IsRunning() && _status == RequestStatus::Requesting; }
  bool IsInterstitialActive() const { return _interstitial && _interstitial->IsActive(); }
  // The status alone isn't enough, since it stays `Available` during play.
  bool IsInterstitialPrepared() const { return _status == RequestStatus::Available && !IsInterstitialActive(); }

  void StartRequest();
  void StopRequest();
  void RestartRequest();
  bool TryPlayInterstitial(const std::string& placementName);
  // An override has to call this version, which sets the final status, drops the interstitial and
  // cancels the routines.
  virtual void Dispose();

  void OnInterstitialClosed(Interstitial::InterstitialStatus status) override;
  void OnInterstitialWatchFailure() override;

 protected:
  // `Failed` and `TimedOut` both lead to a restart; the timeout is also logged as a warning.
  enum class Preparation { Ready, Failed, TimedOut };

  virtual Task<Preparation> RequestRoutine() = 0;
  virtual std::shared_ptr<Interstitial> CreateInterstitial(IListener& listener, const std::string& placementName) = 0;

 private:
  Task<> Prepare();
  Task<> RestartLater();
  void PrepareAnother();
  void StopRoutines();
  void DropInterstitial();

  const RequestType _type;
  const float _restartDelay;
  RequestStatus _status = RequestStatus::Idle;
  Routine _requestRoutine, _restartRoutine;
  // Empty until the first play after a preparation. Shared, because a posted report holds the
  // interstitial too.
  std::shared_ptr<Interstitial> _interstitial;
};

}  // namespace Tevo::Components::Ads::Interstitial
