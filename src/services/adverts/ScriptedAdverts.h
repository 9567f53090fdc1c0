#pragma once

#include <functional>

#include "platform/services/IAdverts.h"
#include "services/adverts/AdvertScript.h"

namespace Tevo::Vaskor::StandIns {

/// Adverts that draw nothing, take their time and end as the script says. It must last as long as the engine.
class ScriptedAdverts final : public IAdverts {
 public:
  explicit ScriptedAdverts(AdvertScript script) : Script(std::move(script)) {}

  void SetUserId(const std::string& userId) override;
  void SetAge(int age) override;
  void SetConsent(bool isGiven) override;
  void SetSegment(const AdSegment& segment) override;
  void Initialize(const std::string& appKey, const std::vector<std::string>& adUnits) override;

  void SetAdapterDebugging(bool isOn) override;
  void SetNetworkTracking(bool isOn) override;
  void ValidateIntegration() override;
  void HandleApplicationPause(bool isPaused) override;

  bool IsRewardedAvailable() const override { return _isRewardedAvailable; }
  bool IsRewardedCapped(const std::string& placement) const override { return IsCapped(placement); }
  void ShowRewarded(const std::string& placement) override;

  void LoadInterstitial() override;
  bool IsInterstitialReady() const override { return _isInterstitialReady; }
  bool IsInterstitialCapped(const std::string& placement) const override { return IsCapped(placement); }
  void ShowInterstitial(const std::string& placement) override;

  /// Lets the adverts run out or come back, with the event of a changed availability.
  void SetHasAdverts(bool hasAdverts);
  /// It is left out of the noted calls.
  const std::string& AppKey() const { return _appKey; }

  /// A test may change it at any time.
  AdvertScript Script;

 private:
  bool Serves(const char* adUnit) const;
  bool IsCapped(const std::string& placement) const;
  void UpdateAvailability();
  /// Why an advert is not shown; nothing when it is, and then `_outcome` tells how it will end.
  std::optional<std::string> TryBeginShow(bool isLoaded, const std::string& placement);
  void Fail(const Event<std::string>& event, std::string description);
  void EndShowLater(std::function<void()> raiseEvents);
  void Raise(std::function<void()> raiseEvents) const;

  std::string _appKey;
  std::vector<std::string> _adUnits;
  bool _isRewardedAvailable = false;
  bool _isInterstitialReady = false;
  bool _isShowing = false;
  AdvertOutcome _outcome = AdvertOutcome::Watched;
};

}  // namespace Tevo::Vaskor::StandIns
