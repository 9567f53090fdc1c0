/*
 * Shows the outcome of a run and guards the ways out of it. PrepareShow sets the starting numbers,
 * launches the count-up tweens, decides between advert and shop button, and requests the selected
 * character, whose figure stays hidden until its idles arrive. A watched advert pays the reward,
 * leaves a note in the navigation context and counts the coins on from where they stand; the next
 * PrepareShow reads that note. PrepareHide undoes the running parts. Quit, shop and play all pass
 * through AnnounceExpiredCity, which may keep the player here with a popup.
 */
#include "screens/menus/endrun/EndRunSlice.h"

#include "account/social/SocialManager.h"
#include "ads/YelkoAdPlacements.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/PlayerScore.h"
#include "platform/objects/Instantiate.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/UIViewController.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/widgets/AddedMultiplierWidget.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "screens/worldmap/travel/CityExpiredPopup.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// Replaces the event's own value when _characterEventActive is set, so the widget and stars can be
// seen without a live event.
constexpr int ForcedEventMultiplier = 5;
constexpr float PauseAfterCounting = .4f;

bool OwnsDoubleCoins() { return Hub::Profile()->UpgradeInfo.DoubleCoinsActive; }

/// Stays in the screen's context, so that coming back from the shop shows the advert's coins, not its offer.
struct CoinsDoubledStateInfo : UI::StateInfo {
  int ExtraCoins = 0;
};

/// What a live event adds for the selected character, if one does.
std::optional<int> EventMultiplier() {
  const BaseCharactersMetaController& characters = Hub::Characters();
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  const auto character =
      characters.CharacterDataCollection().GetCharacter(characters.SelectedCharacter().Character.value_or(""));
  // Each lookup may come up empty and then the next is skipped: no character gives no event id,
  // and no id gives no entry. The result is empty in each of these cases.
  const auto eventId = character ? events.IsEventCharacter(*character) : std::nullopt;
  const auto* entry = eventId ? events.GetMultiplierEventCharacter(*eventId) : nullptr;
  return entry ? std::optional(entry->Value) : std::nullopt;
}

}  // namespace

void EndRunSlice::Describe(TypeBuilder<EndRunSlice>& type) {
  type.Base<TopRunAndLeaderboardsSlice>();
  type.Field("_playerScoreContainer", &EndRunSlice::_playerScoreContainer, UI::Required());
  type.Field("_scoreValueText", &EndRunSlice::_scoreValueText, UI::Required());
  type.Field("_coinValueText", &EndRunSlice::_coinValueText, UI::Required());
  type.Field("_highScoreText", &EndRunSlice::_highScoreText, UI::Required());
  type.Field("_highScoreRoot", &EndRunSlice::_highScoreRoot, UI::Required());
  type.Field("_hasDoubleCoinsIndicatorRoot", &EndRunSlice::_hasDoubleCoinsIndicatorRoot, UI::Required());
  type.Field("_countUpDelay", &EndRunSlice::_countUpDelay);
  type.Field("_scoreTweenTime", &EndRunSlice::_scoreTweenTime);
  type.Field("_minCoinsEarnedToOfferDoubleCoins", &EndRunSlice::_minCoinsEarnedToOfferDoubleCoins);
  type.Field("_getDoubleCoinsForAdRoot", &EndRunSlice::_getDoubleCoinsForAdRoot, UI::Required());
  type.Field("_doubleCoinsAdWatchingControl", &EndRunSlice::_doubleCoinsAdWatchingControl, UI::Required());
  type.Field("_gotoShopRoot", &EndRunSlice::_gotoShopRoot, UI::Required());
  type.Field("_shopView", &EndRunSlice::_shopView, UI::Required());
  type.Field("_characterSystem", &EndRunSlice::_characterSystem, UI::Required());
  type.Field("_menuCharacterTemplate", &EndRunSlice::_menuCharacterTemplate, UI::Required());
  type.Field("_menuCharacteRoot", &EndRunSlice::_menuCharacteRoot, UI::Required());
  type.Field("_characterEyeFocusPoint", &EndRunSlice::_characterEyeFocusPoint, UI::Required());
  type.Field("_characterMultiplierWidget", &EndRunSlice::_characterMultiplierWidget, UI::Required());
  type.Field("_characterEventActive", &EndRunSlice::_characterEventActive);
  type.Field("_uiViewController", &EndRunSlice::_uiViewController, UI::Required());
  type.Field("_playerStartedRunEvent", &EndRunSlice::_playerStartedRunEvent, UI::Required());
  type.Field("_backButtonEvent", &EndRunSlice::_backButtonEvent, UI::Required());
  type.Field("_startCoinCountup", &EndRunSlice::_startCoinCountup, UI::Required());
  type.Field("_endSliceDisplayed", &EndRunSlice::_endSliceDisplayed);
  type.Field("_cityExpiredPopupView", &EndRunSlice::_cityExpiredPopupView);
  type.Field("_ftuePopupItems", &EndRunSlice::_ftuePopupItems);
  type.Operation("QuitButton_OnClicked", &EndRunSlice::QuitButton_OnClicked);
  type.Operation("ShopButton_OnClicked", &EndRunSlice::ShopButton_OnClicked);
  type.Operation("PlayButton_OnClicked", &EndRunSlice::PlayButton_OnClicked);
}

void EndRunSlice::PrepareShow() {
  // The call names TabbedSlice, so an override in TopRunAndLeaderboardsSlice, the direct base,
  // would not run here.
  TabbedSlice::PrepareShow();
  UpdateTabs();
  _backButtonEvent->AddListener(WhileShown(), this, &EndRunSlice::QuitButton_OnClicked);
  UpdateDoubleCoinsPanel();
  ShowCharacter();

  // The labels have to be assigned before the first Show, which writes through Text.
  _score.Text = _scoreValueText;
  _coins.Text = _coinValueText;
  // The score starts at the points earned and climbs to EndGamePoints, while coins start at zero.
  // Both calls also reset what an earlier showing left in Displayed, from which UpdateRightPanel
  // begins to count.
  _score.Show(_playerScoreContainer->PlayerScore.PointsEarned());
  _coins.Show(0);
  UpdateRightPanel(_countUpDelay);
  StartRoutine(IntroduceAfterCounting());
}

/// Waits until the player has seen the earnings. If another run starts before that, the popup comes after a later run.
Task<> EndRunSlice::IntroduceAfterCounting() {
  // With the header's defaults this is .5 + 1 + .4 = 1.9 seconds: the delay, the counting and a
  // short rest.
  co_await Seconds(_countUpDelay + _scoreTweenTime + PauseAfterCounting);
  // After the wait something else may lie on top of this screen, and then no popup is opened.
  if (UI::IsInFront(*this)) FTUEPopupItem::ShowFirstDue(_ftuePopupItems);
}

// This event sends the profile to the server. In PrepareShow the coins of the run may not be in the profile yet.
void EndRunSlice::Show() {
  Slice::Show();
  UpdateTabs();
  if (_endSliceDisplayed) _endSliceDisplayed->Raise();
}

void EndRunSlice::PrepareHide() {
  Slice::PrepareHide();
  // Ends what PrepareShow began: the advert control, the figure and both counts. ShowCharacter
  // instantiates a new figure at the next showing, so this one must not stay behind.
  _doubleCoinsAdWatchingControl->Dismiss();
  if (_menuCharacter) Destroy(_menuCharacter->Owner());
  // A running count would go on writing to the labels of a hidden screen.
  _score.Counting.Kill();
  _coins.Counting.Kill();
}

// The numbers

void EndRunSlice::CountedNumber::Show(int value) {
  // Remembered so that the next count starts from the number on screen and does not jump.
  Displayed = value;
  Text->SetText(std::to_string(value));
}

void EndRunSlice::UpdateRightPanel(float countUpDelay) {
  const PlayerScore& result = _playerScoreContainer->PlayerScore;
  CountUp(_score, result.EndGamePoints, countUpDelay);
  // Present only if an advert was already watched in this context. With 120 coins picked up and
  // 120 extra, the count then goes to 240.
  const auto doubled = NavigationContext()->TryGet<CoinsDoubledStateInfo>();
  IncrementCoinsDisplay(result.CoinsPickedUp + (doubled ? doubled->ExtraCoins : 0), countUpDelay);
  _hasDoubleCoinsIndicatorRoot->SetActive(OwnsDoubleCoins());
  const auto facebook = SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook);
  _highScoreRoot->SetActive(!facebook || !facebook->IsConnected());
  _highScoreText->SetText(std::to_string(Hub::Profile()->Highscore));
}

// Restarts the count of one number from whatever it shows now. The tween's lambda keeps a
// reference to the number, so it must outlive the tween, as the members _score and _coins do; a
// local would dangle.
const Tween& EndRunSlice::CountUp(CountedNumber& number, int target, float delay) {
  // The old tween goes first, or two of them would write to the same label.
  number.Counting.Kill();
  number.Counting =
      Tweens::FromTo(this, number.Displayed, target, _scoreTweenTime, [&number](int value) { number.Show(value); });
  return number.Counting.SetDelay(delay);
}

void EndRunSlice::IncrementCoinsDisplay(int target, float delay) {
  // Raised from the tween's start and not from this call, so that listeners begin together with
  // the counting.
  CountUp(_coins, target, delay).OnStart([this] { _startCoinCountup->Raise(_scoreTweenTime); });
}

// Doubling the coins

void EndRunSlice::UpdateDoubleCoinsPanel() {
  // Strictly more than the limit: with the default of 1, one coin brings no offer and two coins
  // do. A doubling already noted in the context also rules the offer out.
  const bool isOffered = _playerScoreContainer->PlayerScore.CoinsPickedUp > _minCoinsEarnedToOfferDoubleCoins &&
                         !NavigationContext()->TryGet<CoinsDoubledStateInfo>();
  _getDoubleCoinsForAdRoot->SetActive(isOffered);
  _gotoShopRoot->SetActive(!isOffered);
  if (!isOffered) return;
  // Subscribed only while an offer stands, and bound to the current showing, so that repeated
  // showings do not pile up listeners.
  _doubleCoinsAdWatchingControl->OnAdWatchedSuccess.Add(WhileShown(), this, &EndRunSlice::HandleAdWatchedSuccess);
  _doubleCoinsAdWatchingControl->Initialize(YelkoAdPlacements::CoinKing);
}

void EndRunSlice::HandleAdWatchedSuccess(const Meta::Data::RewardItemData& reward) {
  GameStateManager& hub = GameStateManager::Instance();
  // The reward enters the wallet and the profile is saved before anything changes on screen. The
  // display below is only a picture of it.
  hub.RewardsController().AddRewardToWallet(reward, Meta::Data::RewardOrigin::Default);
  hub.SaveProfileLocally(false);
  const auto doubled = std::make_shared<CoinsDoubledStateInfo>();
  // The reward holds the extra coins and not the doubled total, which is why both this note and
  // the count below add it to CoinsPickedUp.
  doubled->ExtraCoins = reward.Value;
  NavigationContext()->Set(doubled);
  _getDoubleCoinsForAdRoot->SetActive(false);
  _gotoShopRoot->SetActive(OwnsDoubleCoins());
  // No delay this time. If the first count is still running, CountUp stops it and goes on from the
  // number reached, for instance from 80 to 240.
  IncrementCoinsDisplay(reward.Value + _playerScoreContainer->PlayerScore.CoinsPickedUp, 0);
}

// The character

void EndRunSlice::ShowCharacter() {
  _menuCharacter = Instantiate(_menuCharacterTemplate, _menuCharacteRoot);
  _menuCharacter->AssignEyeFocusPoint(_characterEyeFocusPoint);
  // Hidden until its outfit is known, and the multiplier with it, so that neither shows a wrong
  // state in the meantime.
  _menuCharacter->Owner()->SetActive(false);
  _characterMultiplierWidget->Hide();
  _characterSystem->RequestSelectedCharacterIdles({this, &EndRunSlice::HandleCharacterOutfitIdlesLoaded});
}

void EndRunSlice::HandleCharacterOutfitIdlesLoaded(const Handle<ICharacterOutfitIdleConfig>& config) {
  // The idles may arrive after the screen was hidden and its figure destroyed.
  if (!_menuCharacter) return;
  _menuCharacter->Owner()->SetActive(true);
  _menuCharacter->ShowOutfitIdles(config);
  _menuCharacter->UnlockOutfitCelebration();
  SetCharacterEventStatus(_characterEventActive);  // Stars do not play on a hidden character.
}

void EndRunSlice::SetCharacterEventStatus(bool forceActive) {
  // The forced value wins over a real event's. Below, presence decides and not size, so an event
  // value of 0 would still show stars and widget.
  const std::optional<int> multiplier = forceActive ? ForcedEventMultiplier : EventMultiplier();
  _menuCharacter->SetStarParticlesActive(multiplier.has_value());
  if (multiplier)
    _characterMultiplierWidget->SetMultiplier(*multiplier);
  else
    _characterMultiplierWidget->Hide();
}

// Leaving

// The back key also arrives here while a popup lies on top.
void EndRunSlice::QuitButton_OnClicked() {
  // The front check comes first, so that a back key meant for a popup on top does not open the
  // expiry popup as well.
  if (UI::IsInFront(*this) && !AnnounceExpiredCity()) _uiViewController->EnterHomeScreen();
}

void EndRunSlice::ShopButton_OnClicked() {
  if (!AnnounceExpiredCity()) _shopView->NavigateToHere(true);
}

void EndRunSlice::PlayButton_OnClicked() {
  if (!AnnounceExpiredCity()) _playerStartedRunEvent->Raise();
}

// The three ways out call this first and go on only when it returns false.
bool EndRunSlice::AnnounceExpiredCity() {
  BaseCityMetaController& cities = Hub::Cities();
  // Refreshed first, so that the expiry test below judges the present state and not that of the
  // run's start.
  cities.RefreshCityStates();
  // Without a popup view the player may leave even if the city has expired.
  if (!_cityExpiredPopupView || !cities.IsWorldMapActive() || !cities.IsSelectedCityExpired()) return false;
  const auto expiration = std::make_shared<CityExpirationContext>();
  // If no city is selected, the popup still opens, with its name left empty.
  if (const auto city = cities.CurrentSelectedCity())
    expiration->CityName = LocalizationHelper::GetCityName(city->ID());
  _cityExpiredPopupView->NavigateToHere(expiration);
  return true;
}

}  // namespace Tevo::Vaskor
