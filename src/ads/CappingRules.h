#pragma once

#include <string>

#include "ads/RewardedAdSummary.h"
#include "ads/configuration/ClientCappingConditionalList.h"
#include "core/fwd.h"

namespace Tevo::Vaskor {

/// Caps once the run has had as many revives for adverts as the game data allows.
class ReviveWithAdsConditional : public Components::Ads::Conditionals::ClientCappingConditional {
 public:
  static void Describe(TypeBuilder<ReviveWithAdsConditional>& type);

  bool IsPlacementCapped() const override;

 private:
  Handle<Common::IntVariable> _reviveWithAdsCount;
};

/// Caps for a player who has spent money.
class IsPayingUserConditional : public Components::Ads::Conditionals::ClientCappingConditional {
 public:
  static void Describe(TypeBuilder<IsPayingUserConditional>& type);

  bool IsPlacementCapped() const override;
};

/// Caps once a placement's advert has been watched so many times today. The profile keeps the count beside what the
/// advert has paid, and both are saved together.
class DailyLimitConditional : public Components::Ads::Conditionals::ClientCappingConditional {
 public:
  static void Describe(TypeBuilder<DailyLimitConditional>& type);

  bool IsPlacementCapped() const override { return ViewsToday() >= Limit(); }

 protected:
  virtual int Limit() const { return _limit; }

 private:
  void HandleEnable() override;
  void HandleServed(const RewardedAdSummary& advert);
  int ViewsToday() const;

  std::string _placementName;
  int _limit = 1;
  Handle<EventChannelRewardedAdSummary> _rewardedAdServed;
};

/// The same with the limit that the game data sets for free coins.
class FreeCoinsConditional : public DailyLimitConditional {
 public:
  static void Describe(TypeBuilder<FreeCoinsConditional>& type);

 private:
  int Limit() const override;
};

/// Keeps interstitials rare: caps for a while after the start of the program, and again after each one that was shown.
class InterstitialIntervalConditional : public Components::Ads::Conditionals::ClientCappingConditional {
 public:
  static void Describe(TypeBuilder<InterstitialIntervalConditional>& type);

  bool IsPlacementCapped() const override;

 private:
  void HandleEnable() override;
  void HandleShown(const InterstitialEventData& advert);

  float _seconds = 600;
  Handle<EventChannelInterstitial> _interstitialShown;
  double _lastShownAt = 0;
};

}  // namespace Tevo::Vaskor
