/*
 * Runs the home screen from arrival to departure. PrepareShow subscribes to the profile, advert,
 * city, focus and season events for as long as the screen is shown, and fills in labels and
 * buttons. ViewFullyShown then picks the advert placement, drops the navigation history and opens
 * at most one of the update prompt, the abandoned loot boxes and the featured city popup, trying
 * an advert only if none of them came up. Meanwhile UpdateSlice watches for the end of the
 * featured city, and UpdateContext looks at the offers again. The placement chosen on arrival is
 * shared by the interstitial and its analytics events.
 */
#include "screens/menus/home/MainMenuSlice.h"

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "core/dates/TimeLeft.h"
#include "core/time/DateTimeCache.h"
#include "core/variables/Variables.h"
#include "device/ApplicationLifecycleManager.h"
#include "device/DebugGameSettings.h"
#include "meta/profile/ProfileState.h"
#include "net/records/ClientManifest.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/network/Network.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/ShowView.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"
#include "screens/events/promotions/PromotionMenuButton.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/events/season/SeasonHuntTile.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "screens/menus/popups/StoreSettings.h"
#include "screens/menus/popups/UpdateTheAppSlice.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"
#include "startup/data/QuarnHelperAsync.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {
namespace {

using Components::Ads::Utility::ApplicationLifecycleManager;

/// After the update prompt, players of a deprecated version do not see it again for this long.
constexpr TimeSpan UpdateReminderInterval = TimeSpan::FromHours(8);

UI::NavigationManager& Navigator() { return *UI::UIManager::Instance()->NavigationManager(); }

// Sets the active state in both directions, so a button hidden by one call comes back with a later
// one, once it is on offer and has a destination.
void Offer(UI::Navigation& button, bool isOffered) { button.Owner()->SetActive(isOffered && button.HasDestination()); }

}  // namespace

// Fields without the Required mark may stay empty, and the code has to allow for it:
// _adManagerRequest, _featuredCityPopup and _updateAppView are tested before use, and an empty
// _promotionButtons simply shows no promotions.
void MainMenuSlice::Describe(TypeBuilder<MainMenuSlice>& type) {
  type.Base<Slice>();
  type.Field("_startRunEvent", &MainMenuSlice::_startRunEvent, UI::Required());
  type.Field("_interstitialAdServedEvent", &MainMenuSlice::_interstitialAdServedEvent, UI::Required());
  type.Field("_adManagerRequest", &MainMenuSlice::_adManagerRequest);
  type.Field("_highscoreText", &MainMenuSlice::_highscoreText, UI::Required());
  type.Field("_userWarningEvent", &MainMenuSlice::_userWarningEvent, UI::Required());
  type.Field("_debugSettings", &MainMenuSlice::_debugSettings, UI::Required());
  type.Field("_rewardViewSystem", &MainMenuSlice::_rewardViewSystem, UI::Required());
  type.Field("_promotionButtons", &MainMenuSlice::_promotionButtons);
  type.Field("_freeTokenBoxButton", &MainMenuSlice::_freeTokenBoxButton, UI::Required());
  type.Field("_rewardedAdWatchingControl", &MainMenuSlice::_rewardedAdWatchingControl, UI::Required());
  type.Field("_featuredCityTimerElements", &MainMenuSlice::_featuredCityTimerElements, UI::Required());
  type.Field("_featuredCityTimer", &MainMenuSlice::_featuredCityTimer, UI::Required());
  type.Field("_featuredCityPopup", &MainMenuSlice::_featuredCityPopup);
  type.Field("_seasonTokenAssetSystem", &MainMenuSlice::_seasonTokenAssetSystem, UI::Required());
  type.Field("_huntButton", &MainMenuSlice::_huntButton, UI::Required());
  type.Field("_seasonHuntImage", &MainMenuSlice::_seasonHuntImage, UI::Required());
  type.Field("_seasonHuntTokenParent", &MainMenuSlice::_seasonHuntTokenParent, UI::Required());
  type.Field("_wordHuntImage", &MainMenuSlice::_wordHuntImage, UI::Required());
  type.Field("_rateVaskorDantrelView", &MainMenuSlice::_rateVaskorDantrelView);
  type.Field("_ftuePopupItems", &MainMenuSlice::_ftuePopupItems);
  type.Field("_muteSpraycanAudio", &MainMenuSlice::_muteSpraycanAudio, UI::Required());
  type.Field("_worldMapButton", &MainMenuSlice::_worldMapButton, UI::Required());
  type.Field("_updateAppView", &MainMenuSlice::_updateAppView);
  type.Operation("StartRun", &MainMenuSlice::StartRun);
}

// Subscribes first and then calls the same handlers by hand, because the events report only later
// changes, while the labels and buttons must be right from the start.
void MainMenuSlice::PrepareShow() {
  Slice::PrepareShow();
  _muteSpraycanAudio->SetValue(false);
  GameStateManager::Instance().OnProfileLoaded.Add(WhileShown(), this, &MainMenuSlice::HandleOnProfileLoaded);
  InterstitialRequest::OnAnyInterstitialRequestStarted().Add(WhileShown(), this,
                                                             &MainMenuSlice::HandleInterstitialRequestStarted);
  Hub::Cities().OnFeaturedCityChanged.Add(WhileShown(), this, &MainMenuSlice::UpdateFeaturedCityEndTime);
  ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent.Add(WhileShown(), this,
                                                                       &MainMenuSlice::HandleApplicationFocus);

  Offer(*_worldMapButton, Hub::Cities().IsWorldMapActive());
  _huntButton->OnSeasonChanged.Add(WhileShown(), this, &MainMenuSlice::RefreshSeasonHuntTimer);
  UpdateFeaturedCityEndTime();
  RefreshSeasonHuntTimer();
  BootstrapAsync::QueueSoftRefreshIfOffline();
  HandleOnProfileLoaded();
  ShowPromotions();
  _rewardedAdWatchingControl->Initialize(YelkoAdPlacements::DailyVideoFirst);
  UpdateFreeButtons();
  // Asked before the screen is fully shown, so that IsUndisturbed can notice the rating view in
  // ViewFullyShown and hold back the loot boxes and the advert.
  CheckRateUsPopUp();
  FTUEPopupItem::ShowFirstDue(_ftuePopupItems);
}

void MainMenuSlice::ViewFullyShown() {
  Slice::ViewFullyShown();
  // Before the history is cleared, because it depends on the view before this one.
  _placementId = GetInterstitialPlacement();
  // Makes the home screen the root again: with the history gone, going back from here does not
  // lead into the loading or end-of-run view.
  if (Navigator().HasCurrentView()) {
    Navigator().ClearNavigationHistory();
    Navigator().ClearSliceCache();
  }
  // The order is the priority. Each call that gives true has opened something, and the short
  // circuit keeps the later ones from running at all.
  if (!ShouldShowUpdateNotification() && !TryShowAbandonedLootBoxes() && !TryShowFeaturedCityPopup())
    TryShowInterstitial();
}

void MainMenuSlice::UpdateSlice() {
  Slice::UpdateSlice();
  // When the featured city has run out, the states are refreshed before the end time is read
  // again, so that the new time is taken after the change of city. The check runs in every update,
  // and without a featured city it does nothing.
  if (Hub::Cities().FeaturedCity() && DateTimeCache::Now() > _featuredCityEndTime) {
    Hub::Cities().RefreshCityStates();
    UpdateFeaturedCityEndTime();
  }
  RefreshFeaturedCityTimer();
}

void MainMenuSlice::UpdateContext() {
  Slice::UpdateContext();
  UpdateFreeButtons();
  ShowPromotions();
  // Started without waiting for it, so the update does not depend on the answer.
  Start(Hub::Mailbox().FetchMail());
}

void MainMenuSlice::PrepareHide() {
  Slice::PrepareHide();
  // The counterpart of the unmuting in PrepareShow. The two must stay paired, or the audio keeps
  // the wrong state on other screens.
  _muteSpraycanAudio->SetValue(true);
  Navigator().ClearSliceCache();
  _rewardedAdWatchingControl->Dismiss();
}

void MainMenuSlice::StartRun() { _startRunEvent->Raise(); }

// What comes next

std::string MainMenuSlice::GetInterstitialPlacement() {
  // Asks for the last two screens and takes the end of the list as the view before this one. The
  // names are compared as exact text, so renaming either view means changing its constant in the
  // header too. A player who comes from "810_EndRun" gets ReturnFromRun; one who comes from a view
  // that is neither of the two gets ReturnToMain.
  const auto views = Navigator().GetLastVisitedScreens(2);
  const std::string before = views.empty() ? "" : views.back()->Name();
  if (before == LoadingViewName) return YelkoAdPlacements::AppOpen;
  return before == EndRunViewName ? YelkoAdPlacements::ReturnFromRun : YelkoAdPlacements::ReturnToMain;
}

bool MainMenuSlice::ShouldShowUpdateNotification() {
  using Quarn::ManifestLifecycle;
  const auto& manifest = QuarnHelperAsync::Instance().Manifest();
  if (!manifest || !_updateAppView) return false;
  const bool isOutdated =
      manifest->Lifecycle == ManifestLifecycle::canceled || manifest->Lifecycle == ManifestLifecycle::retired;
  // A canceled or retired version with a store page is prompted on every arrival, without regard
  // to the reminder interval. The payload leaves ShowCloseButton at false. Without a store page,
  // it falls through to the timed reminder that deprecated versions get.
  if (isOutdated && !StoreSettings::Read().PageUrl().empty()) {
    ShowView(_updateAppView, std::make_shared<UpdateAppViewInfo>());
    return true;
  }
  // Without a store to send him to, the player is told now and then, and plays on.
  if (!isOutdated && manifest->Lifecycle != ManifestLifecycle::deprecated) return false;
  // Compares the time since the last prompt with the interval. Seen 3 hours ago, 5 of the 8 hours
  // are left and nothing is shown; seen 9 hours ago, none is left and the prompt opens.
  if (TimeLeft(Clock::UtcNow() - Hub::Profile()->UpdateViewLastSeen, UpdateReminderInterval) > TimeSpan()) return false;
  ShowView(_updateAppView);
  return true;
}

// Being in front is not enough: a popup that was requested but has not opened yet shows only in
// the navigation queue.
bool MainMenuSlice::IsUndisturbed() const { return UI::IsInFront(*this) && !Navigator().HasNavigationQueued(); }

bool MainMenuSlice::TryShowAbandonedLootBoxes() {
  if (!IsUndisturbed()) return false;
  // Taken only after IsUndisturbed has agreed. While a popup is open or queued, the boxes stay
  // where they are and can be offered on a later arrival.
  const RewardList boxes = Hub::Rewards().TakeAbandonedLootBoxes();
  if (!boxes.empty()) _rewardViewSystem->ShowMultipleRewardViews(boxes, RewardPlacement::Default);
  return !boxes.empty();
}

bool MainMenuSlice::TryShowFeaturedCityPopup() {
  BaseCityMetaController& cities = Hub::Cities();
  if (!_featuredCityPopup || !cities.ShouldShowNewFeaturedCityPopup() || !IsFeaturedCityPopupShowingAllowed())
    return false;
  cities.FlagFeaturedCityPopupAsShown();
  // Only the city is filled in. ButtonCallback stays unset, so confirming in the popup just goes
  // back, here to the home screen.
  const auto featured = std::make_shared<FeaturedCityStateInfo>();
  featured->cityId = cities.FeaturedCity()->ID();
  ShowView(_featuredCityPopup, featured);
  return true;
}

bool MainMenuSlice::IsFeaturedCityPopupShowingAllowed() const {
  return _debugSettings->FeaturedCityPopupState != FeaturedCityPopupDebugState::DisallowShowing;
}

void MainMenuSlice::CheckRateUsPopUp() {
  if (Hub::Profile()->RateVaskorDantrelState.ShouldAskForRating()) ShowView(_rateVaskorDantrelView);
}

void MainMenuSlice::TryShowInterstitial() {
  if (!IsUndisturbed()) return;
  // Either an advert plays now and is reported, or one is requested so that a later arrival may
  // find it ready. The request is not followed by another attempt on this arrival.
  if (AdManager::Instance().TryPlayInterstitial(_placementId))
    _interstitialAdServedEvent->Raise({.Available = true, .PlacementID = _placementId});
  else
    AdManager::Instance().PrepareInterstitial(InterstitialRequest::RequestType::Continuous);
}

// The buttons

void MainMenuSlice::ShowPromotions() {
  // Fills the buttons from the front and moves on only when a promotion has a home button display
  // and something new to offer. With three buttons and two such promotions, the loop below hides
  // the third; with four, the last one is passed over, as the iterator has reached the end.
  auto button = _promotionButtons.begin();
  for (const auto& promotion : RunningPromotions()) {
    const auto display = promotion->GetDisplayOfType(Meta::Data::DisplayInfoType::HomeButton);
    if (button == _promotionButtons.end() || !display || !Hub::Shop().OffersSomethingNew(*promotion)) continue;
    (*button)->Owner()->SetActive(true);
    (*button++)->SetData(*display, promotion);
  }
  for (; button != _promotionButtons.end(); ++button) (*button)->Owner()->SetActive(false);
}

void MainMenuSlice::UpdateFreeButtons() { Offer(*_freeTokenBoxButton, Hub::FreeStuff().IsFreeTokenBoxOnOffer()); }

void MainMenuSlice::UpdateFeaturedCityEndTime() {
  _featuredCityEndTime = MapCities::FeaturedCityEndTime();
  // The indicator counts down by itself from here on, so it needs a new call only when the end
  // time changes.
  _featuredCityTimer->StartAutoUpdate(_featuredCityEndTime);
  RefreshFeaturedCityTimer();
}

void MainMenuSlice::RefreshFeaturedCityTimer() {
  _featuredCityTimerElements->SetActive(Hub::Cities().FeaturedCity() != nullptr);
}

void MainMenuSlice::RefreshSeasonHuntTimer() {
  // Falls back to the word hunt first. Its picture stays if no season hunt is active, and also
  // until the requested token arrives in HandleSeasonTokenLoaded, which swaps the two. A token
  // without a MenuToken leaves the picture as it is.
  _wordHuntImage->SetActive(true);
  _seasonHuntImage->SetActive(false);
  if (const auto& hunt = Hub::Hunts().ActiveSeasonHunt())
    _seasonTokenAssetSystem->RequestSeasonTokenOrDefault(hunt->SeasonTokenId,
                                                         {this, &MainMenuSlice::HandleSeasonTokenLoaded});
}

void MainMenuSlice::HandleSeasonTokenLoaded(const Handle<SeasonTokenConfiguration>& token) {
  if (!token || !token->MenuToken) return;
  _seasonHuntImage->SetActive(true);
  _wordHuntImage->SetActive(false);
  // The season can change while the screen is shown, and each refresh brings a token again, so
  // without this they would pile up under the same parent.
  if (_seasonToken) Destroy(_seasonToken);
  _seasonToken = Instantiate(token->MenuToken, _seasonHuntTokenParent);
}

// What it hears while it is shown

void MainMenuSlice::HandleOnProfileLoaded() { _highscoreText->SetText(std::to_string(Hub::Profile()->Highscore)); }

void MainMenuSlice::HandleInterstitialRequestStarted() {
  if (!_adManagerRequest) return;
  _adManagerRequest->Raise({.Placement = _placementId,
                            .Screen = AdsButtonWidget::CurrentScreenNumber(),
                            .AdType = AnalyticsAdType::Interstitial});
}

void MainMenuSlice::HandleApplicationFocus(bool hasFocus) {
  // Warns only when the game regains focus and there is no network at all; losing focus is
  // ignored.
  if (!hasFocus || Network::CurrentReachability() != Reachability::NotReachable) return;
  _userWarningEvent->Raise({.Header = LocalizationHelper::GetUIDropdownText("connectionError"),
                            .Description = LocalizationHelper::GetUIDropdownText("checkSettings")});
}

}  // namespace Tevo::Vaskor
