/*
 * Keeps the bar's multiplier and wallet numbers up to date in two different ways. The wallet is
 * polled in every update, while the multiplier label is rewritten only on showing and when the
 * mission set, the selected character or the city multiplier changes. A city change goes through a
 * routine that waits for part of the pop animation before it rereads the value. The taps on the
 * bar open the multiplier tip or the offer of hoverboards.
 */
#include "screens/menus/home/TopMenuBarSlice.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/profile/ProfileState.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/score/ScoreMultiplier.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void TopMenuBarSlice::Describe(TypeBuilder<TopMenuBarSlice>& type) {
  type.Base<Slice>();
  type.Field("_scoreMultiplier", &TopMenuBarSlice::_scoreMultiplier, UI::Required());
  type.Field("_multiplierText", &TopMenuBarSlice::_multiplierText, UI::Required());
  type.Field("_coinsText", &TopMenuBarSlice::_coinsText, UI::Required());
  type.Field("_keysText", &TopMenuBarSlice::_keysText, UI::Required());
  type.Field("_boardsText", &TopMenuBarSlice::_boardsText, UI::Required());
  type.Field("_multiplierTip", &TopMenuBarSlice::_multiplierTip, UI::Required());
  type.Field("_notEnoughOtherCurrency", &TopMenuBarSlice::_notEnoughOtherCurrency, UI::Required());
  type.Field("_mapConfig", &TopMenuBarSlice::_mapConfig, UI::Required());
  type.Field("_updateCityMultiplierEvent", &TopMenuBarSlice::_updateCityMultiplierEvent, UI::Required());
  type.Operation("ShowMultiplierTip", &TopMenuBarSlice::ShowMultiplierTip);
  type.Operation("ShowCurrencyView", &TopMenuBarSlice::ShowCurrencyView);
}

void TopMenuBarSlice::PrepareShow() {
  Slice::PrepareShow();
  // Both are filled before the first event or update, so the bar does not open with texts from an
  // earlier showing.
  RefreshMultiplierLabel();
  RefreshWallet();
  _updateCityMultiplierEvent->AddListener(WhileShown(), this, &TopMenuBarSlice::HandleUpdateCityMultiplier);
  Hub::Missions().ActiveMissionSetUpdated.Add(WhileShown(), this, &TopMenuBarSlice::RefreshMultiplierLabel);
  Hub::Characters().OnSelectedCharacterChanged.Add(WhileShown(), this, &TopMenuBarSlice::RefreshMultiplierLabel);
}

// Read in every frame, as the whole wallet is replaced with the profile.
void TopMenuBarSlice::UpdateSlice() {
  Slice::UpdateSlice();
  RefreshWallet();
}

void TopMenuBarSlice::PrepareHide() {
  Slice::PrepareHide();
  // Ends a delayed refresh that is still waiting, so it does not write to the label of a hidden
  // bar. Nothing is lost, as PrepareShow reads the multiplier afresh.
  StopAllRoutines();
}

void TopMenuBarSlice::ShowMultiplierTip() { _multiplierTip->NavigateToHere(); }

void TopMenuBarSlice::ShowCurrencyView() {
  const auto offer = std::make_shared<NotEnoughOtherCurrencyStateInfo>();
  offer->CurrencyType = CurrencyType::Hoverboards;
  _notEnoughOtherCurrency->NavigateToHere(offer);
}

void TopMenuBarSlice::RefreshMultiplierLabel() {
  _multiplierText->SetText(Format("x{0}", _scoreMultiplier->ScoreMultiplierValue()));
}

// Several events in a row start several routines. Each reads the current value when its wait is
// over and adds nothing up, so they do not distort the number.
void TopMenuBarSlice::HandleUpdateCityMultiplier() { StartRoutine(DoDelayedRefresh()); }

// The number changes in the middle of the animation that the city counter plays.
Task<> TopMenuBarSlice::DoDelayedRefresh() {
  // RefreshMultiplierValueTime is a share of the animation's length, not a number of seconds: an
  // animation of 2 seconds and a value of 0.5 give a wait of 1 second.
  const float delay = _mapConfig->PopMultiplierAnimation.Duration() * _mapConfig->RefreshMultiplierValueTime;
  co_await Seconds(delay);
  RefreshMultiplierLabel();
}

void TopMenuBarSlice::RefreshWallet() {
  const auto profile = Hub::Profile();
  // Without a profile the texts keep their last numbers, and the next update tries again.
  if (!profile) return;
  _coinsText->SetText(std::to_string(profile->Wallet.GetCurrency(CurrencyType::Coins)));
  _keysText->SetText(std::to_string(profile->Wallet.GetCurrency(CurrencyType::Keys)));
  _boardsText->SetText(std::to_string(profile->Wallet.GetCurrency(CurrencyType::Hoverboards)));
}

}  // namespace Tevo::Vaskor
