/*
 * Runs one revive offer from showing to hiding. `PrepareShow` resets the state and wires the ad
 * button, `UpdateSlice` counts the time, and the offer ends in a revive or in `Dismiss`. Advert
 * and purchase results come back later through callbacks, so the methods that could settle the
 * offer check `IsSettled` first. `_countdownPaused` stops the clock while an advert or a key
 * purchase is under way, and the callbacks release it.
 */
#include "run/revive/RunReviveScreen.h"

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "core/channels/EventChannel.h"
#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/data/ReviveCostsData.h"
#include "meta/profile/ProfileState.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "reporting/AnalyticsEventController.h"
#include "reporting/events/ProgressEvents.h"
#include "run/revive/ReviveSystem.h"

namespace Tevo::Vaskor {

void RunReviveScreen::Describe(TypeBuilder<RunReviveScreen>& type) {
  type.Base<Slice>();
  type.Field("_analyticsEventController", &RunReviveScreen::_analyticsEventController);
  type.Field("_timerImage", &RunReviveScreen::_timerImage);
  type.Field("_useKeysButtonText", &RunReviveScreen::_useKeysButtonText);
  type.Field("_keyCountText", &RunReviveScreen::_keyCountText);
  type.Field("_keysButton", &RunReviveScreen::_keysButton);
  type.Field("_watchAdButton", &RunReviveScreen::_watchAdButton);
  type.Field("_adStatusButton", &RunReviveScreen::_adStatusButton);
  type.Field("_reviveEvent", &RunReviveScreen::_reviveEvent);
  type.Field("_playerStartedReviveAdEvent", &RunReviveScreen::_playerStartedReviveAdEvent);
  type.Field("_gameReviveAdWatchSuccessEvent", &RunReviveScreen::_gameReviveAdWatchSuccessEvent);
  type.Field("_gameReviveAdWatchFailureEvent", &RunReviveScreen::_gameReviveAdWatchFailureEvent);
  type.Field("_endRunEvent", &RunReviveScreen::_endRunEvent);
  type.Field("_backHandlingEvent", &RunReviveScreen::_backHandlingEvent);
  type.Field("_reviveSystem", &RunReviveScreen::_reviveSystem);
  type.Field("_saveMeGroup", &RunReviveScreen::_saveMeGroup);
  type.Field("_adLoadingGroup", &RunReviveScreen::_adLoadingGroup);
  type.Field("_notEnoughCoinsOrKeysSystem", &RunReviveScreen::_notEnoughCoinsOrKeysSystem);
  type.Operation("ReviveWithKeys", &RunReviveScreen::ReviveWithKeys);
  type.Operation("ReviveWithAd", &RunReviveScreen::ReviveWithAd);
  type.Operation("OnCloseAdLoading", &RunReviveScreen::OnCloseAdLoading);
  type.Operation("Dismiss", &RunReviveScreen::Dismiss);
  type.Operation("ForceDismiss", &RunReviveScreen::ForceDismiss);
}

void RunReviveScreen::PrepareShow() {
  Slice::PrepareShow();
  _timerImage->SetFillAmount(1);
  _time = 0;
  // The same screen can be shown again, so the outcome of the last offer has to go, or `IsSettled`
  // would block this one from the start.
  _revived = _dismissed = _countdownPaused = _isBuyingKeys = false;
  _backHandlingEvent->AddListener(this, &RunReviveScreen::HandleBackKey);
  SetGroupState(GroupState::SaveMe);

  // Without state info the buttons and texts stay as they are, the ad button is still set up, and
  // `ReviveWithKeys` does nothing.
  _stateInfo = NavigationContext()->TryGet<RunReviveStateInfo>();
  if (_stateInfo) {
    _keysButton->SetActive(_stateInfo->ReviveForKeys);
    _watchAdButton->SetActive(_stateInfo->ReviveForAds);
    _keyCountText->SetText(std::to_string(_stateInfo->CurrentKeys));
    _useKeysButtonText->SetText(std::to_string(_stateInfo->KeyCost));
    // With no advert on offer, the ad button is neither initialized nor listened to.
    if (!_stateInfo->ReviveForAds) return;
  }
  _adStatusButton->Initialize(YelkoAdPlacements::ReviveWithAds, RewardedAdRequest::RequestType::Single);
  _adStatusButton->OnWatchedAdSuccess.Add(this, &RunReviveScreen::OnAdWatchedSuccess);
  _adStatusButton->OnWatchedAdFailure.Add(this, &RunReviveScreen::OnAdWatchedFailure);
  _adStatusButton->OnAdStarted.Add(this, &RunReviveScreen::OnAdStarted);
}

void RunReviveScreen::UpdateSlice() {
  Slice::UpdateSlice();
  // A settled offer must not run out as well, which would end a run that has just been revived.
  if (_countdownPaused || IsSettled()) return;
  const float reviveTime = Meta::GameDataManager::Instance().ReviveCosts()->ReviveTime;
  // The fill uses the time before this frame is added: 1 second into an offer of 4 gives 0.75. The
  // offer therefore runs out on the first update that finds the full time already counted.
  _timerImage->SetFillAmount(1 - _time / reviveTime);
  if (_time >= reviveTime) Dismiss();
  _time += Time::DeltaTime();
}

void RunReviveScreen::PrepareHide() {
  Slice::PrepareHide();
  _dismissed = true;  // It is still updated while it fades.
  DismissAdButton();
  // Pairs with the listener added in `PrepareShow`, so that showing the screen again doesn't leave
  // two.
  _backHandlingEvent->RemoveListener(this, &RunReviveScreen::HandleBackKey);
}

// Shows one group and hides the other. The state is also kept, because `ForceDismiss` reads it to
// tell closing the loading view from declining the offer.
void RunReviveScreen::SetGroupState(GroupState state) {
  _groupState = state;
  _adLoadingGroup->SetActive(state == GroupState::AdLoading);
  _saveMeGroup->SetActive(state == GroupState::SaveMe);
}

// Keys

void RunReviveScreen::ReviveWithKeys() {
  // The price comes from the state info, so without it there is nothing to charge. While more keys
  // are being bought, a second tap is ignored.
  if (IsSettled() || _isBuyingKeys || !_stateInfo) return;
  constexpr auto Keys = CurrencyType::Keys;
  ProfileState& profile = *IGameState::CurrentProfile();
  const int cost = _stateInfo->KeyCost;
  // Keys picked up in this run are spent first, and the profile's wallet pays the rest. At a cost
  // of 10 with 3 keys from the run, the wallet has to pay 7.
  const int fromRun = std::min(profile.TemporaryRunWallet.GetCurrency(Keys), cost);

  if (profile.Wallet.CanAfford(Keys, cost - fromRun)) {
    // Settled before anything is paid or raised, so that a call back into this screen can't charge
    // twice or end the run.
    _revived = true;
    profile.TemporaryRunWallet.RemoveCurrency(Keys, fromRun);
    profile.Wallet.RemoveCurrency(Keys, cost - fromRun);
    // Raises the price of the next revive. This one was charged from `_stateInfo`, which doesn't
    // change here.
    _reviveSystem->IncreaseCurrentReviveCost();
    _reviveEvent->Raise();
    _analyticsEventController->NotifyGameContinued(Analytics::RevivalType::Purchase);
  } else {
    // Set before the call, because `HandlePurchaseFlowComplete` clears both flags and must find
    // them already set, however soon it comes.
    _countdownPaused = _isBuyingKeys = true;
    // Asks for just the missing keys: at a cost of 10, with 3 from the run and 5 in the wallet,
    // that is 2. Nothing has been taken from either wallet yet.
    _notEnoughCoinsOrKeysSystem->Show(Keys, cost - fromRun - profile.Wallet.GetCurrency(Keys),
                                      {this, &RunReviveScreen::HandlePurchaseFlowComplete});
  }
}

void RunReviveScreen::HandlePurchaseFlowComplete(bool success) {
  // Has to come first, since `ReviveWithKeys` returns at once while `_isBuyingKeys` is set.
  _countdownPaused = _isBuyingKeys = false;
  // Giving up the purchase declines the whole offer and ends the run; it doesn't go back to the
  // countdown.
  if (!success) return Dismiss();
  _notEnoughCoinsOrKeysSystem->Dismiss();
  // Works out the split again from the current balances, so if keys are still missing, the
  // purchase offer opens once more.
  ReviveWithKeys();
}

// The advert

void RunReviveScreen::ReviveWithAd() {
  // A paused countdown means that an advert or a key purchase is already under way, so a second
  // tap does nothing.
  if (IsSettled() || _countdownPaused) return;
  _countdownPaused = true;
  // A ready advert plays straight away. Otherwise the loading group takes the place of the offer,
  // and the clock stands until an ad result or `OnCloseAdLoading`.
  if (_adStatusButton->IsAdReady()) return _adStatusButton->ForcePlayAd();
  SetGroupState(GroupState::AdLoading);
  _adStatusButton->ForceClicked();
}

void RunReviveScreen::OnCloseAdLoading() {
  _countdownPaused = false;
  SetGroupState(GroupState::SaveMe);
  // Withdraws the waiting request, as the player has gone back to the offer and its countdown is
  // running again.
  _adStatusButton->PendingAdWatch = false;
}

void RunReviveScreen::OnAdStarted() {
  // Pauses again, in case `OnCloseAdLoading` had let the clock run before the advert began.
  _countdownPaused = true;
  _playerStartedReviveAdEvent->Raise();
}

void RunReviveScreen::OnAdWatchedSuccess() {
  // A result that arrives after the offer was settled must not revive the player or add to the
  // count.
  if (IsSettled()) return;
  _revived = true;
  _gameReviveAdWatchSuccessEvent->Raise();
  _analyticsEventController->NotifyGameContinued(Analytics::RevivalType::Video);
  _reviveSystem->IncrementReviveWithAdsCount();
}

void RunReviveScreen::OnAdWatchedFailure() {
  _gameReviveAdWatchFailureEvent->Raise();
  // A failed advert doesn't decline the offer: the clock goes on from where it stood, unless a key
  // purchase is still open and needs it to wait.
  _countdownPaused = _isBuyingKeys;
  SetGroupState(GroupState::SaveMe);
}

// Can run twice for one offer, from `Dismiss` and then from `PrepareHide`. The listeners go before
// the button is dismissed, so nothing it reports while closing reaches this screen.
void RunReviveScreen::DismissAdButton() {
  _adStatusButton->OnWatchedAdSuccess.Remove(this, &RunReviveScreen::OnAdWatchedSuccess);
  _adStatusButton->OnWatchedAdFailure.Remove(this, &RunReviveScreen::OnAdWatchedFailure);
  _adStatusButton->OnAdStarted.Remove(this, &RunReviveScreen::OnAdStarted);
  _adStatusButton->Dismiss();
}

// Declining

void RunReviveScreen::Dismiss() {
  if (IsSettled()) return;
  // Set before the event is raised, so that a listener that calls back in finds the offer settled
  // and the run is ended once.
  _dismissed = true;
  _endRunEvent->Raise();
  DismissAdButton();
}

void RunReviveScreen::HandleBackKey() {
  // During a key purchase the back key must not end the run behind the purchase offer.
  if (!_isBuyingKeys) ForceDismiss();
}

// Takes one step back at a time: nothing during an advert, from the loading view to the offer, and
// from the offer to the end of the run. With a `MinTimeToDismiss` of 1, a press at 0.4 seconds is
// ignored. Paused time doesn't count towards that minimum.
void RunReviveScreen::ForceDismiss() {
  if (AdManager::Instance().IsAdActive()) return;
  if (_groupState == GroupState::AdLoading) return OnCloseAdLoading();
  if (_time >= Meta::GameDataManager::Instance().ReviveCosts()->MinTimeToDismiss) Dismiss();
}

}  // namespace Tevo::Vaskor
