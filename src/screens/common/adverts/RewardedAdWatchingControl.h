#pragma once

#include <optional>
#include <string>

#include "ads/AdsButtonWidget.h"
#include "core/channels/Subscriptions.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor {

class RewardItemWidget;
class RewardViewSystem;
namespace Meta::Data {
struct FreeStuffData;
}

/// Ties an advert button to the reward that watching earns. Its screen calls Initialize as it is prepared, and Dismiss
/// as it hides.
class RewardedAdWatchingControl : public Component {
 public:
  static void Describe(TypeBuilder<RewardedAdWatchingControl>& type);

  Event<Meta::Data::RewardItemData> OnAdWatchedSuccess;
  Event<> OnAdWatchedFailed, OnAdRequestFailed;

  /// Does nothing while the button has a request. Offline, or when the placement is capped, a later call tries again.
  virtual void Initialize(std::string placementId);
  void Dismiss();

  void SetVisualsActive(bool isActive) { _visualsRoot->SetActive(isActive); }
  void SetButtonActive(bool isActive) { _watchAdButton->Owner()->SetActive(isActive); }
  void SetRewardVisualsActive(bool isActive);

  std::string PlacementId;
  /// What is on offer.
  std::optional<Meta::Data::RewardItemData> Reward;
  bool IsInitialized = false;

 protected:
  static const Meta::Data::FreeStuffData& FreeStuff();

  void HandleDisable() override { Dismiss(); }

  virtual std::optional<Meta::Data::RewardItemData> GetNextVideoReward() = 0;
  virtual void UpdateVisuals();
  virtual void WatchAdButton_OnAdStarted();
  virtual void WatchAdButton_OnWatchedAdFailure();
  virtual void WatchAdButton_OnAdRequestFailure();
  virtual void WatchAdButton_OnWatchedAdSuccess();
  virtual void WatchAdButton_OnAdAvailable() { SetButtonActive(true); }

 private:
  Handle<AdsButtonWidget> _watchAdButton;
  /// May be missing.
  Handle<RewardItemWidget> _rewardVisuals;
  /// The whole offer.
  Handle<SceneObject> _visualsRoot;
  Handle<RewardViewSystem> _rewardViewSystem;
  RewardedAdRequest::RequestType _adRequestType = RewardedAdRequest::RequestType::Single;

  std::optional<Common::Subscriptions> _whileInitialized;
};

}  // namespace Tevo::Vaskor
