/*
 * Shows the week's tournament, or a connection notice in its place, and fetches a new group when
 * one is due. A fetch starts on enabling, from the frame handler once the week has expired, or
 * after a reconnect, and it ends in HandleFetched. UpdateTopRun then chooses what to display from
 * the active group. The fetch and the reconnect share _isRefreshingTopRun, so one of them keeps
 * the other from starting. List rows find their template and parent through the player's current
 * bracket.
 */
#include "screens/events/contests/TopRunPanel.h"

#include <utility>

#include "account/players/TournamentMetaPlayer.h"
#include "account/records/TopRunGroup.h"
#include "controllers/Hub.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/ShowView.h"
#include "screens/events/contests/GetResultSlice.h"
#include "screens/events/contests/TopRunHeader.h"
#include "screens/events/contests/TopRunScoreWidget.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/UIRecycleScrolling.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

/// So that the player sees that his press did something.
constexpr double ShortestSearchSeconds = .8;

}  // namespace

void TopRunBracketConfig::Describe(TypeBuilder<TopRunBracketConfig>& type) {
  type.Field("PlayerWidget", &TopRunBracketConfig::PlayerWidget, UI::Required());
  type.Field("TopScoreText", &TopRunBracketConfig::TopScoreText, UI::Required());
  type.Field("Root", &TopRunBracketConfig::Root, UI::Required());
}

void TopRunPanel::Describe(TypeBuilder<TopRunPanel>& type) {
  type.Base<RankingPanel>();
  type.Field("_getResultsScreen", &TopRunPanel::_getResultsScreen, UI::Required());
  type.Field("_topRunHeader", &TopRunPanel::_topRunHeader, UI::Required());
  type.Field("_topRunWidgets", &TopRunPanel::_topRunWidgets, UI::Required());
  type.Field("_weekFinishedGroup", &TopRunPanel::_weekFinishedGroup, UI::Required());
  type.Field("_lastWeekLabel", &TopRunPanel::_lastWeekLabel, UI::Required());
  type.Field("_lastWeekMedal", &TopRunPanel::_lastWeekMedal, UI::Required());
  type.Field("_topRunInternetConnectionInfoGroup", &TopRunPanel::_topRunInternetConnectionInfoGroup, UI::Required());
  type.Field("_topRunInternetConnectingOverlay", &TopRunPanel::_topRunInternetConnectingOverlay, UI::Required());
  type.Field("_topRunInternetDisconnectedOverlay", &TopRunPanel::_topRunInternetDisconnectedOverlay, UI::Required());
  type.Field("_bracketConfigs", &TopRunPanel::_bracketConfigs);
  type.Operation("HandleTopRunInternetReconnect", &TopRunPanel::HandleTopRunInternetReconnect);
  type.Operation("HandleGetResultsClicked", &TopRunPanel::HandleGetResultsClicked);
}

// The two branches are alternatives, because a fetch updates the panel itself when it ends.
void TopRunPanel::HandleEnable() {
  RefreshFacebookWidget();
  if (Hub::TopRun().ShouldUpdateTopRun())
    TryRefreshTopRun(false);
  else
    UpdateDataIfDue();
}

void TopRunPanel::HandleFrame() {
  // _nextRetry starts at 0, so the first fetch after the week's end need not wait. If a fetch that
  // ends at second 100 still leaves an expired group, the next one starts at 130 at the earliest.
  const bool hasExpired = Hub::TopRun().ActiveTopRun && Hub::TopRun().ActiveTopRun->HasExpired();
  if (hasExpired && Time::RealTime() >= _nextRetry) TryRefreshTopRun(false);
}

void TopRunPanel::TryRefreshTopRun(bool forceUpdate) {
  // The exchange tests and sets the flag in one step. It is set before the fetch is started, so
  // that HandleFetched has it to clear however soon it is called.
  if (std::exchange(_isRefreshingTopRun, true)) return;
  SetDisplay(Display::Connecting);
  Hub::TopRun().FetchAndSetTournament(forceUpdate, {this, &TopRunPanel::HandleFetched});
}

void TopRunPanel::HandleFetched() {
  // This has to come first, since UpdateTopRun returns at once while the flag is set.
  _isRefreshingTopRun = false;
  // The delay matters only for an expired group. With no group at all, HandleFrame does not ask
  // for another fetch.
  if (Hub::TopRun().ActiveTopRun && Hub::TopRun().ActiveTopRun->HasExpired())
    _nextRetry = Time::RealTime() + RetrySeconds;
  UpdateTopRun();
}

void TopRunPanel::HandleTopRunInternetReconnect() {
  // The flag is taken for the whole wait, so neither another press nor an expired week can start a
  // second request meanwhile.
  if (std::exchange(_isRefreshingTopRun, true)) return;
  SetDisplay(Display::Connecting);
  Start(this, Reconnect());
}

Task<> TopRunPanel::Reconnect() {
  co_await RealSeconds(ShortestSearchSeconds);  // A network that is known to be down answers at once.
  // Without a helper the check is skipped, and the decision below rests on the state known so far.
  if (const auto online = Common::OnlineStateHelperAsync::Instance()) {
    co_await online->UpdateNetworkReachability();
  }
  // Both ways on from here need the flag released: UpdateTopRun and TryRefreshTopRun each return
  // at once while it is set.
  _isRefreshingTopRun = false;
  // Still offline, the panel goes back to a tournament it already holds, and to the notice only
  // when there is none.
  if (!Common::OnlineState::IsAvailable()) co_return UpdateTopRun();
  BootstrapAsync::QueueSoftRefreshIfOffline();
  TryRefreshTopRun(true);
}

void TopRunPanel::UpdateTopRun() {
  if (_isRefreshingTopRun) return;  // The refresh updates the panel when it ends.
  // A group without players counts as no tournament. Being offline is not asked about here, so a
  // group that was loaded earlier stays visible.
  if (Hub::TopRun().ActiveTopRun && !Hub::TopRun().ActiveTopRun->players.empty()) return ShowTopRun();
  SetDisplay(Display::NoConnection);
  _topRunHeader->HideTimeInfo();
}

void TopRunPanel::ShowTopRun() {
  // The local pointer keeps this group alive and the same throughout, even if the controller's
  // active group is replaced.
  const std::shared_ptr<TopRunGroup> group = Hub::TopRun().ActiveTopRun;
  SetDisplay(Display::Tournament);
  _topRunHeader->SetHeaderInfo(group);
  for (int bracket = 0; bracket < std::ssize(_bracketConfigs); ++bracket) {
    // The index doubles as the enum value, so configuration 0 shows the top score of the bracket
    // with value 0.
    const std::int64_t topScore = group->brackets.current.GetBracketTopScore(static_cast<TopRunBracket>(bracket));
    _bracketConfigs[bracket].TopScoreText->SetText(std::to_string(topScore));
  }

  // The check for Me also guards the block below, which reads the player's past bracket through
  // it.
  const bool hasResult = Hub::TopRun().HasUnclaimedTopRunReward() && Hub::TopRun().CanBeInTopRun() && group->Me;
  _weekFinishedGroup->SetActive(hasResult);
  if (hasResult) {
    _lastWeekLabel->SetText(Localization::Instance().FormatString("ui.toprun.week", group->pastWeek));
    _lastWeekMedal->SetBracket(group->Me->PastBracket);
  }
  // BracketOf later casts these players back, so the list may hold nothing but
  // TournamentMetaPlayer entries.
  ShowPlayers({group->players.begin(), group->players.end()});
}

// The displays exclude each other. Connecting, for example, hides the widgets, shows the info
// group and its connecting overlay, and hides the disconnected one.
void TopRunPanel::SetDisplay(Display display) {
  _topRunWidgets->SetActive(display == Display::Tournament);
  _topRunInternetConnectionInfoGroup->SetActive(display != Display::Tournament);
  _topRunInternetConnectingOverlay->SetActive(display == Display::Connecting);
  _topRunInternetDisconnectedOverlay->SetActive(display == Display::NoConnection);
}

void TopRunPanel::HandleGetResultsClicked() {
  const std::shared_ptr<TopRunGroup> group = Hub::TopRun().ActiveTopRun;
  if (!group || !group->Me) return;
  // The result is filled in before the reward is collected, so the screen gets last week's values
  // as they stood before the claim.
  const auto result = std::make_shared<GetResultStateInfo>();
  result->Week = group->pastWeek;
  result->CountryID = group->tournamentId;
  result->Score = group->Me->scores.past;
  result->Bracket = group->Me->PastBracket;
  Hub::TopRun().CollectTopRunReward(result->Bracket);
  ShowView(_getResultsScreen, result);
}

UI::UIRecycleScrollingElement* TopRunPanel::GetElementTemplate(UI::UIRecycleScrolling&, int index) {
  return BracketOf(index).PlayerWidget.Get();
}

const TopRunBracketConfig& TopRunPanel::BracketOf(int index) const {
  // The cast is unchecked and relies on ShowTopRun as the source of the players. `at` throws when
  // a bracket has no configuration, so the list needs an entry for every bracket that occurs.
  return _bracketConfigs.at(static_cast<int>(static_cast<const TournamentMetaPlayer&>(PlayerAt(index)).CurrentBracket));
}

}  // namespace Tevo::Vaskor
