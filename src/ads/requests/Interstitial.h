#pragma once

#include <memory>
#include <string>

#include "ads/fwd.h"

namespace Tevo::Components::Ads::Interstitial {

/// One advert between two screens. It is shown once, and closing it is always a success.
class Interstitial : public std::enable_shared_from_this<Interstitial> {
 public:
  enum class InterstitialStatus { Ready, Playing, Success, Failure };

  class IListener {
   public:
    virtual ~IListener() = default;
    virtual void OnInterstitialClosed(InterstitialStatus status) = 0;
    virtual void OnInterstitialWatchFailure() = 0;
  };

  /// The listener hears of the end in a later frame. It must `Dispose` the advert before it goes.
  Interstitial(IListener& listener, std::string placementName)
      : PlacementName(std::move(placementName)), _listener(&listener) {}
  virtual ~Interstitial() = default;

  const std::string PlacementName;
  InterstitialStatus Status() const { return _status; }
  bool IsActive() const { return _status == InterstitialStatus::Playing; }
  bool Play();
  void Dispose();

 protected:
  virtual void DisposeInternal() = 0;
  virtual void PresentAd() = 0;
  void OnInterstitialClosed();
  void OnInterstitialFailure();

 private:
  InterstitialStatus _status = InterstitialStatus::Ready;
  IListener* _listener;
};

}  // namespace Tevo::Components::Ads::Interstitial
