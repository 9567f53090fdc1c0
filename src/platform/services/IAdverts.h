#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/events/Event.h"

namespace Platform {

namespace AdUnitNames {
inline constexpr const char* RewardedVideo = "rewardedvideo";
inline constexpr const char* Interstitial = "interstitial";
inline constexpr const char* Offerwall = "offerwall";
inline constexpr const char* Banner = "banner";
}  // namespace AdUnitNames

/// What adverts are chosen by.
struct AdSegment {
  std::optional<int> Age;
  std::optional<int> Level;
  std::optional<bool> IsPaying;
  std::optional<std::int64_t> UserCreationUnixSeconds;
  std::optional<int> PurchaseCount;
  Dictionary<std::string, std::string> CustomTexts;
};

/// A reward that has been earned.
struct AdRewardPlacement {
  std::string PlacementName;
  std::string RewardName;
  int RewardAmount = 0;
};

class IAdverts {
 public:
  virtual ~IAdverts() = default;

  // In this order, and then Initialize. Only the consent may change later.
  virtual void SetUserId(const std::string& userId) = 0;
  virtual void SetAge(int age) = 0;
  virtual void SetConsent(bool isGiven) = 0;
  virtual void SetSegment(const AdSegment& segment) = 0;
  /// No advert comes before this, nor ever for a unit that it does not name.
  virtual void Initialize(const std::string& appKey, const std::vector<std::string>& adUnits) = 0;

  virtual void SetAdapterDebugging(bool isOn) = 0;
  virtual void SetNetworkTracking(bool isOn) = 0;
  virtual void ValidateIntegration() = 0;
  virtual void HandleApplicationPause(bool isPaused) = 0;

  virtual bool IsRewardedAvailable() const = 0;
  virtual bool IsRewardedCapped(const std::string& placement) const = 0;
  /// Ends with OnRewardedShowFailed or with OnRewardedClosed; OnRewarded comes before that if it was watched through.
  virtual void ShowRewarded(const std::string& placement) = 0;

  virtual void LoadInterstitial() = 0;
  virtual bool IsInterstitialReady() const = 0;
  virtual bool IsInterstitialCapped(const std::string& placement) const = 0;
  /// Uses up the loaded one. Ends with OnInterstitialShowFailed or with OnInterstitialClosed.
  virtual void ShowInterstitial(const std::string& placement) = 0;

  /// On the main thread.
  Event<bool> OnRewardedAvailabilityChanged;

  // On any thread. A failure brings its description.
  Event<AdRewardPlacement> OnRewarded;
  Event<> OnRewardedClosed;
  Event<std::string> OnRewardedShowFailed;
  Event<std::string> OnInterstitialLoadFailed;
  Event<> OnInterstitialClosed;
  Event<std::string> OnInterstitialShowFailed;
  /// The name of the segment that the service has put the player in.
  Event<std::string> OnSegmentReceived;
};

}  // namespace Platform
