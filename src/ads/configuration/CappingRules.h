#pragma once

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
