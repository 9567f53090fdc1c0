/*
 * Fills in the steps that RewardedAdRequest leaves open, and shows its adverts with EditorAd. Each
 * `Available` outcome makes a new EditorRewardedAd, while the withdrawal timer belongs to the
 * request and runs beside the base class's own routine.
 */
#pragma once

#include "ads/requests/RewardedAdRequest.h"
#include "ads/simulated/EditorAd.h"

namespace Tevo::Components::Ads::RewardedAd {

class EditorRewardedAd final : public RewardedAd {
 public:
  EditorRewardedAd(std::string placementName, const EditorAdConfiguration::RewardedAdRequestConfiguration& settings);
  // The screen stays until the advert is destroyed, when the destructor of `_overlay` removes it.
  void Dispose() override {}

 private:
  void PresentAd() override { _overlay.Show(); }

  Utility::EditorAd _overlay;
};

class EditorRewardedAdRequest final : public RewardedAdRequest {
 public:
  EditorRewardedAdRequest(const EditorAdConfiguration::RewardedAdRequestConfiguration& settings, Parties parties,
                          std::string placementName, RequestType type)
      : RewardedAdRequest(parties, std::move(placementName), type), _settings(settings) {}
  // The timer's routine uses this object, and the base destructor cancels only `_routine`.
  ~EditorRewardedAdRequest() override { _withdrawal.Cancel(); }
  void Dispose() override;

 private:
  Task<RequestStatus> RequestRoutine() override;
  bool IsPlacementCapped() const override { return _settings.IsAdPlacementCapped(_placementName); }
  std::shared_ptr<RewardedAd> CreateNewAd() override {
    return std::make_shared<EditorRewardedAd>(_placementName, _settings);
  }
  Task<> WithdrawLater();

  const EditorAdConfiguration::RewardedAdRequestConfiguration _settings;
  Routine _withdrawal;
};

}  // namespace Tevo::Components::Ads::RewardedAd
