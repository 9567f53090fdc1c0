/*
 * Runs one offer of a rewarded video from its setup to its result. Initialize checks the cap, asks
 * the derived class for the reward through UpdateVisuals, and only then prepares the button and
 * listens to it. The button's events come back to the virtual handlers, which log and pass them on
 * to the screen. Dismiss ends all this and is also called when the component is disabled. This
 * class pays nothing itself: derived classes do so before they call its success handler, or leave
 * it to their listeners.
 */
#include "screens/common/adverts/RewardedAdWatchingControl.h"

#include "ads/AdManager.h"
#include "controllers/Hub.h"
#include "log/Log.h"
#include "meta/GameDataManager.h"
#include "meta/data/ShopData.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void RewardedAdWatchingControl::Describe(TypeBuilder<RewardedAdWatchingControl>& type) {
  type.Base<Component>();
  type.Field("_watchAdButton", &RewardedAdWatchingControl::_watchAdButton, UI::Required());
  // The only handle here without the required mark, which is why it is tested before each use.
  type.Field("_rewardVisuals", &RewardedAdWatchingControl::_rewardVisuals);
  type.Field("_visualsRoot", &RewardedAdWatchingControl::_visualsRoot, UI::Required());
  type.Field("_rewardViewSystem", &RewardedAdWatchingControl::_rewardViewSystem, UI::Required());
  type.Field("_adRequestType", &RewardedAdWatchingControl::_adRequestType);
}

void RewardedAdWatchingControl::Initialize(std::string placementId) {
  PlacementId = std::move(placementId);
  // A working request is left alone, and only a failed one is set up again. The placement has been
  // stored by then in either case.
  if (IsInitialized && !_watchAdButton->HasFailed()) return;
  // Clears the earlier state first, so that a return at the cap below leaves IsInitialized false
  // and a later call can try again.
  Dismiss();
  const bool isCapped = AdsButtonWidget::IsNetworkAvailable() && AdManager::Instance().IsRewardedAdCapped(PlacementId);
  SetVisualsActive(!isCapped);  // The daily limit may have been reset since the last call.
  if (isCapped) return;
  // Comes before the button is prepared, so that Reward is already set when the first event
  // arrives.
  UpdateVisuals();

  // Also offline: a press of the button sends a new request, and an advert that is then watched must be paid.
  _watchAdButton->Initialize(PlacementId, _adRequestType);
  // The handlers are added under this set, which is created anew for each setup and dropped by
  // Dismiss.
  Common::Subscriptions* const my = &_whileInitialized.emplace();
  _watchAdButton->OnAdStarted.Add(my, this, &RewardedAdWatchingControl::WatchAdButton_OnAdStarted);
  _watchAdButton->OnWatchedAdFailure.Add(my, this, &RewardedAdWatchingControl::WatchAdButton_OnWatchedAdFailure);
  _watchAdButton->OnAdRequestFailure.Add(my, this, &RewardedAdWatchingControl::WatchAdButton_OnAdRequestFailure);
  _watchAdButton->OnWatchedAdSuccess.Add(my, this, &RewardedAdWatchingControl::WatchAdButton_OnWatchedAdSuccess);
  _watchAdButton->OnAdAvailable.Add(my, this, &RewardedAdWatchingControl::WatchAdButton_OnAdAvailable);
  IsInitialized = true;
}

// May be called repeatedly, and before any Initialize. PlacementId and Reward keep their values,
// so a handler can still read them afterwards.
void RewardedAdWatchingControl::Dismiss() {
  IsInitialized = false;
  if (_watchAdButton) _watchAdButton->Dismiss();  // It may be destroyed before this object.
  _whileInitialized.reset();
}

void RewardedAdWatchingControl::SetRewardVisualsActive(bool isActive) {
  if (_rewardVisuals) _rewardVisuals->Owner()->SetActive(isActive);
}

const Meta::Data::FreeStuffData& RewardedAdWatchingControl::FreeStuff() {
  return Meta::GameDataManager::Instance().Shop()->FreeStuff;
}

// Replaces Reward even when there is nothing to offer. In that case the widget is not updated and
// keeps what it showed last.
void RewardedAdWatchingControl::UpdateVisuals() {
  Reward = GetNextVideoReward();
  if (Reward && _rewardVisuals) _rewardVisuals->SetData(*Reward, false, true);
}

void RewardedAdWatchingControl::WatchAdButton_OnAdStarted() {
  Log::AdSystem.LogFormat(" Rewarded Ad {0} has started", PlacementId);
}

// Leaves the offer set up: Reward and the handlers stay until Dismiss or a new setup.
void RewardedAdWatchingControl::WatchAdButton_OnWatchedAdFailure() {
  Log::AdSystem.LogErrorFormat(1, " Rewarded Ad {0} WATCH failed!", PlacementId);
  OnAdWatchedFailed.Raise();
}

// Here no advert could be obtained, while the handler above is for one that failed while being
// watched. Each has its own event, so a screen can tell them apart.
void RewardedAdWatchingControl::WatchAdButton_OnAdRequestFailure() {
  Log::AdSystem.LogErrorFormat(1, " Ad REQUEST for rewarded Ad {0} has Failed!", PlacementId);
  OnAdRequestFailed.Raise();
}

// Listeners hear of the reward before its view opens. An empty Reward ends here with an error, and
// then neither happens.
void RewardedAdWatchingControl::WatchAdButton_OnWatchedAdSuccess() {
  if (!Reward) return Log::AdSystem.LogErrorFormat("Something wrong happened while retrieving Ad reward");
  const Meta::Data::RewardItemData reward = *Reward;  // A listener may start the next offer.
  OnAdWatchedSuccess.Raise(reward);
  _rewardViewSystem->ShowRewardView(reward, RewardPlacement::Default);
}

}  // namespace Tevo::Vaskor
